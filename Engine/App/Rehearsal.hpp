#pragma once
#include <string>
#include <vector>

#include "Engine/App/Options.hpp"

namespace Engine {

class Input;

// Does what the command line asked for at its time: taps, and pictures of the screen.
class Rehearsal {
 public:
  explicit Rehearsal(const Options& options);

  // Feeds the presses and releases that are due.
  void Tap(double time, Input& input);
  // The files of the pictures that are due. Each is named once.
  std::vector<std::string> TakePictures(double time);
  // The last picture has been taken, and the program needn't stay.
  bool IsOver() const { return _endsAfterPictures && _pictures.empty(); }

 private:
  struct Touch {
    Vec2 place;
    double at;
    bool down;
  };
  std::vector<Touch> _touches;  // in their order, like the pictures
  std::vector<Options::Picture> _pictures;
  bool _endsAfterPictures;
};

}  // namespace Engine
