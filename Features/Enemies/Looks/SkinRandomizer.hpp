#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Dresses a figure in one of several drawings that are made of the same parts.
class SkinRandomizer final : public Component {
 public:
  Ref<SceneObject> figure;  // set by the template

  // An index that there isn't means any of them.
  void SetSkin(const std::vector<std::string>& skins, int index);
  int CurrentSkinIndex() const { return _currentSkinIndex; }

 private:
  int _currentSkinIndex = 0;
};

}  // namespace Game::inline Enemies
