#pragma once

#include <map>
#include "Features/Enemies/Attack/EnemyBullet.hpp"
#include "Features/Enemies/Attack/EnemyBulletKinds.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"

namespace Game::inline Enemies {

// The shots of enemies and their hit effects, for one level. A key is GenerateIndex of a template's name.
class IEnemyBulletsPoolService {
 public:
  virtual ~IEnemyBulletsPoolService() = default;
  virtual void Initialize() = 0;                                // for all kinds of enemies
  virtual void Cleanup() = 0;                                   // also takes back what flies and what sticks
  virtual EnemyBullet& GetBullet(int key) = 0;                  // throws for a key without a pool
  virtual ReturnToPoolComponent* GetBulletEffect(int key) = 0;  // nothing for a key without a pool
  virtual void CreateBulletEffectsPool(const IEnemyBulletHolder& holder) = 0;
  virtual void CreateBulletsPool(const IEnemyBulletHolder& holder) = 0;
};

class EnemyBulletsPoolService final : public IEnemyBulletsPoolService {
 public:
  void Initialize() override;
  void Cleanup() override;
  EnemyBullet& GetBullet(int key) override { return _bulletsPool.at(key).Get(); }
  ReturnToPoolComponent* GetBulletEffect(int key) override;
  void CreateBulletEffectsPool(const IEnemyBulletHolder& holder) override;
  void CreateBulletsPool(const IEnemyBulletHolder& holder) override;

 private:
  template <class T>
  void CreatePool(std::map<int, SceneObjectPool<T>>& pools, const Template& made, int count);

  Container* const _container = Container::Current();
  const EnemyConfigList _enemyConfigList = EnemyConfigList::Load();
  std::map<int, SceneObjectPool<EnemyBullet>> _bulletsPool;
  std::map<int, SceneObjectPool<ReturnToPoolComponent>> _bulletEffectsPool;
};

}  // namespace Game::inline Enemies
