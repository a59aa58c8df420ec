/*
 * Keeps the pools of bullets by type behind two interfaces, one that fills them and one that guns
 * use.
 */
#pragma once
#include <map>

#include "Features/Weapons/Bullets/BaseBullet.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"

namespace Game::inline Weapons {

class BulletsService final : public IBulletsService, public IInitializable {
 public:
  void Initialize() override;
  BaseBullet& Get(BulletType type) override;
  void ReleaseAll() override;

 private:
  // Read when the service is constructed, so the right container has to be current then.
  Container* const _container = Container::Current();
  std::map<BulletType, SceneObjectPool<BaseBullet>> _bulletsPool;
};

}  // namespace Game::inline Weapons
