#pragma once
#include "Engine/Graphics/Pictures.hpp"

namespace Game::inline Levels {

// What only the pages between runs show. It comes while the player reads his result, and goes when the next
// run begins.
class LobbyPictures final {
 public:
  // While the program starts, so that they are there sooner.
  static void ReadAhead() { Pictures::ReadAhead({"lobby", "arsenal"}); }

  Wait Load() {
    if (!_isLoaded) _lobby = PictureGroup("lobby"), _arsenal = PictureGroup("arsenal");
    _isLoaded = true;
    return All(_lobby.Loaded(), _arsenal.Loaded());
  }
  void Release() {
    _lobby = {}, _arsenal = {};
    _isLoaded = false;
  }

 private:
  PictureGroup _lobby, _arsenal;
  bool _isLoaded = false;
};

}  // namespace Game::inline Levels
