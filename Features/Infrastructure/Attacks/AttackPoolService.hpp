/*
 * Declares the pool service for attacks. Get, Release and Throw all reach their pool through
 * PoolOf, which throws for a type that Setup hasn't given one.
 */
#pragma once

#include <map>

#include "Features/Infrastructure/Attacks/AttackConfig.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"

namespace Game::inline Infrastructure {

class AttackPoolService final : public IAttackPoolService {
 public:
  void Setup() override;
  void Cleanup() override;
  using IAttackPoolService::Get;
  BaseAttackObject& Get(AttackType type) override { return PoolOf(type).Get(); }
  void Release(AttackType type, BaseAttackObject& attack) override { PoolOf(type).Release(attack); }
  void Throw(AttackType type, const AttackThrow& attack) override;

 private:
  using Pool = SceneObjectPool<BaseAttackObject>;

  Pool& PoolOf(AttackType type);

  // Read when the service is constructed, so the right container must be current then.
  Container* const _container = Container::Current();
  Inject<AttackConfig> _config;
  // Map nodes don't move, so a reference from PoolOf stays valid while other types are added.
  std::map<AttackType, Pool> _pools;
};

}  // namespace Game::inline Infrastructure
