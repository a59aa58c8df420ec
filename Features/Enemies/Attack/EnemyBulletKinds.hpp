#pragma once

#include "Engine/Scene/Template.hpp"

namespace Game::inline Enemies {

// What a shooter needs pools for. Effects may be missing.
class IEnemyBulletHolder {
 public:
  virtual ~IEnemyBulletHolder() = default;
  virtual const Template& BulletTemplate() const = 0;
  virtual const Template* OnHeroHitEffect() const = 0;
  virtual const Template* OnRoadHitEffect() const = 0;
};

// The templates of "arrow", "spear", "bullet", "shot", "bomb" or "cannonball". Throws for any other name.
const IEnemyBulletHolder& FindEnemyBullet(std::string_view name);

}  // namespace Game::inline Enemies
