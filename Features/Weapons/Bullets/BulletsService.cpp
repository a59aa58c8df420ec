/*
 * Makes a pool for each template and hands out bullets by type; Initialize has to run before the
 * first Get, which throws for a type without a pool.
 */
#include "Features/Weapons/Bullets/BulletsService.hpp"

#include "Features/Weapons/Bullets/BulletTemplates.hpp"

namespace Game::inline Weapons {

void BulletsService::Initialize() {
  for (const BulletData& data : BulletTemplates()) {
    auto [pool, isNew] = _bulletsPool.try_emplace(data.type, data.made, data.preWarmCount, _container);
    // A repeated type keeps its first pool, which must not be warmed up twice.
    if (!isNew) continue;
    pool->second.InitRoot(nullptr);
    pool->second.WarmUp();
  }
}

BaseBullet& BulletsService::Get(BulletType type) {
  auto pool = _bulletsPool.find(type);
  if (pool == _bulletsPool.end())
    throw std::logic_error("no template for bullets of type " + std::to_string(int(type)));
  return pool->second.Get();
}

void BulletsService::ReleaseAll() {
  for (auto& [type, pool] : _bulletsPool) pool.ReleaseAllElements();
}

}  // namespace Game::inline Weapons
