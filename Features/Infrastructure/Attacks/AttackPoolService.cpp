/*
 * Keeps a pool of scene objects for each attack type and cleans attacks on their way back. Setup
 * builds the pools from the config rows, and Cleanup disposes of them. Throw takes an object,
 * places and initialises it, and starts its routine; the callback it installs releases the object
 * to the same pool.
 */
#include "Features/Infrastructure/Attacks/AttackPoolService.hpp"

#include <stdexcept>

#include "Engine/Data/Enum.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Features/Infrastructure/Attacks/AttackObject.hpp"

namespace Game::inline Infrastructure {

void BaseAttackObject::OnRelease() {
  // Comes first, so that tweens which Released starts are killed below as well.
  Released();
  for (Component* component : Object().FindAllBelow<Component>(Search::WithInactive)) KillTweens(*component);
  auto killBelow = [](auto& self, const SceneObject& object) -> void {
    KillTweens(object);
    for (size_t i = 0; i < object.ChildCount(); ++i) self(self, object.Child(i));
  };
  killBelow(killBelow, Object());
}

void AttackPoolService::Setup() {
  // A level that is built over another one inherits its pools, but nothing that still flies.
  for (auto& [type, pool] : _pools) pool.ReleaseAllElements();
  for (const auto* rows : {&_config->GeneralAttacks, &_config->PassengerAttacks})
    for (const AttackConfig::AttackData& row : *rows) {
      auto [entry, isNew] =
          _pools.try_emplace(row.AttackType, row.AttackTemplate, row.warmUpCount, _container);
      // try_emplace leaves an existing pool as it is, so a pool inherited from the previous level
      // isn't warmed up again.
      if (!isNew) continue;
      entry->second.InitRoot(nullptr);
      entry->second.WarmUp();
    }
}

void AttackPoolService::Cleanup() {
  for (auto& [type, pool] : _pools) pool.DisposePool();
  _pools.clear();
}

void AttackPoolService::Throw(AttackType type, const AttackThrow& attack) {
  auto& thrown = Get<AttackObject>(type);
  // Captures the service and the type but nothing of the thrower, so the service has to outlive
  // the flight.
  thrown.OnWantDestroy = [this, type](BaseAttackObject& ended) { Release(type, ended); };
  thrown.Object().SetPosition(attack.Position);
  thrown.Object().SetAngle(attack.Angle);
  thrown.Init(attack.Power, attack.Direction, type, {});
  Run(thrown.ThrowBooster(), "A thrown attack");
}

AttackPoolService::Pool& AttackPoolService::PoolOf(AttackType type) {
  auto found = _pools.find(type);
  if (found == _pools.end()) throw std::out_of_range("there is no pool of " + EnumName(type));
  return found->second;
}

}  // namespace Game::inline Infrastructure
