/*
 * Keeps the pools from which shooters draw their bullets and hit effects. Initialize goes through
 * the enemy configs, finds the templates for each named bullet and fills pools under the index of
 * the template's name; later requests must use that same index. Cleanup empties everything.
 */
#include "Features/Enemies/Attack/EnemyBulletsPoolService.hpp"

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"

namespace Game::inline Enemies {
namespace {
constexpr int BulletsInPool = 30, EffectsInPool = 20;
}  // namespace

void EnemyBulletsPoolService::Initialize() {
  for (const EnemyConfig& kind : _enemyConfigList.Enemies) {
    if (kind.Shot.Bullet.empty()) continue;
    // Caught for each enemy by itself, so a wrong bullet name is reported and the other enemies
    // still get their pools.
    try {
      const IEnemyBulletHolder& holder = FindEnemyBullet(kind.Shot.Bullet);
      CreateBulletsPool(holder);
      CreateBulletEffectsPool(holder);
    } catch (const std::runtime_error& error) {
      Console::Error("{0} can't shoot: {1}", EnumName(kind.EnemyType), error.what());
    }
  }
}

template <class T>
void EnemyBulletsPoolService::CreatePool(std::map<int, SceneObjectPool<T>>& pools, const Template& made,
                                         int count) {
  // Enemies may share a bullet. try_emplace makes nothing for a key that exists, so two archers
  // with "arrow" share one pool of 30 and it is filled once.
  auto [pool, isNew] = pools.try_emplace(GenerateIndex(made.Name), made, count, _container);
  if (!isNew) return;
  pool->second.InitRoot(nullptr);
  pool->second.WarmUp();
}

void EnemyBulletsPoolService::CreateBulletsPool(const IEnemyBulletHolder& holder) {
  CreatePool(_bulletsPool, holder.BulletTemplate(), BulletsInPool);
}

void EnemyBulletsPoolService::CreateBulletEffectsPool(const IEnemyBulletHolder& holder) {
  if (const Template* effect = holder.OnHeroHitEffect())
    CreatePool(_bulletEffectsPool, *effect, EffectsInPool);
  else
    Console::Error("OnHeroHitEffect is null on {0}", holder.BulletTemplate().Name);
  if (const Template* effect = holder.OnRoadHitEffect())
    CreatePool(_bulletEffectsPool, *effect, EffectsInPool);
  else
    Console::Error("OnRoadHitEffect is null on {0}", holder.BulletTemplate().Name);
}

ReturnToPoolComponent* EnemyBulletsPoolService::GetBulletEffect(int key) {
  auto pool = _bulletEffectsPool.find(key);
  return pool != _bulletEffectsPool.end() ? &pool->second.Get() : nullptr;
}

void EnemyBulletsPoolService::Cleanup() {
  for (auto& [key, pool] : _bulletsPool) pool.DisposePool();
  for (auto& [key, pool] : _bulletEffectsPool) pool.DisposePool();
  // CreatePool passes over keys that are present, so the maps must be empty before pools can be
  // made again.
  _bulletsPool.clear();
  _bulletEffectsPool.clear();
}

}  // namespace Game::inline Enemies
