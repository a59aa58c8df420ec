#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Weapons/Bullets/BulletType.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

struct BulletData {
  BulletType type;
  int preWarmCount;  // enough for a full fight
  Template made;
};

// All types that guns of this version fire.
const std::vector<BulletData>& BulletTemplates();

}  // namespace Game::inline Weapons
