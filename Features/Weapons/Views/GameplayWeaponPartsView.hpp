#pragma once
#include <array>

#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// The pieces of which a hand gun is put together, one for each kind of part.
class GameplayWeaponPartsView final : public Component {
 public:
  std::array<Ref<SceneObject>, 4> Parts;  // set by the template

  void SetParts(const std::array<bool, 4>& present) {
    for (size_t i = 0; i < Parts.size(); ++i)
      if (Parts[i]) Parts[i]->SetActive(present[i]);
  }
};

}  // namespace Game::inline Weapons
