#pragma once
#include "Features/Weapons/Bullets/BulletType.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

class BaseBullet;

// One pool for each type of bullet, for every gun of the game.
class IBulletsService {
 public:
  virtual ~IBulletsService() = default;

  // A type without a template is a programming error.
  virtual BaseBullet& Get(BulletType type) = 0;
  // Takes all that fly back, at the end of a level.
  virtual void ReleaseAll() = 0;
};

}  // namespace Game::inline Weapons
