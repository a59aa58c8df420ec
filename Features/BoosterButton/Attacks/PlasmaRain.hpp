#pragma once

#include <vector>

#include "Engine/Scene/Template.hpp"
#include "Features/BoosterButton/Attacks/BoosterAttack.hpp"
#include "Features/BoosterButton/Attacks/PlasmaRainDrops.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Buffs/Statuses/IPoisonService.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline BoosterButton {

// The pipe throws a jar over the road, and a pistol shoots it open. The burst hits every enemy below once,
// and the rain that follows poisons them until they die.
class PlasmaRain final : public BoosterAttack {
 public:
  void Build();
  void Run(const Tower& train, const PlasmaRainBoosterParams& params);

 protected:
  void PhysicsStep() override;
  void Released() override { _isZoneOpen = false; }

 private:
  void BuildDrops();
  void ThrowJar(Vec2 start, float seconds);
  void ShootJar(Vec2 pistolPlace, float jarSeconds);
  void ExplodeJar();
  Task<> AnimateAttackArea();
  Task<> DamageEnemiesInAttackArea();

  Inject<IPoisonService> _poisonService;
  Ref<SceneObject> _rainPoint, _flyJarRoot;
  Ref<SceneObject> _pistolSystemRoot, _pistolAimPivot, _bulletStartTarget;
  Ref<SceneObject> _bullet;  // only a picture
  Ref<ParticleSystem> _flyJarTrailEffect, _flyJarDestroyEffect, _muzzleFlash;
  std::vector<Ref<ParticleSystem>> _plasmaRainRoadEffects;  // the cloud, and the drops of each row
  Ref<PlasmaRainBoosterDropsCollideChecker> _drops;

  PlasmaRainBoosterParams _params;
  DamagePtr _damageDataMain;
  Shape _zone;  // of the burst and of the poison
  bool _isZoneOpen = false;
};

extern const Template PlasmaRainTemplate;

}  // namespace Game::inline BoosterButton
