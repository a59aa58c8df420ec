#pragma once

#include <vector>

#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/BoosterButton/Attacks/BoosterAttack.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"

namespace Game::inline BoosterButton {

// One row of crystals, which grow one after the other as the front of the line passes.
class CrystalLineRoadEffect final : public Component {
 public:
  static int BigCount(float width);

  // The row in front of all roads has no big ones, or it would hide the enemies.
  void Build(int row);
  void PlayCrystalEffect(float width);

 private:
  void Grow(const std::vector<Ref<SceneObject>>& crystals, int count, float width, float size) const;

  std::vector<Ref<SceneObject>> _bigCrystals, _smallCrystals;
};

// Crystals run from the cowcatcher to the edge of the battlefield. They hit and freeze each enemy once, and
// then take a share of its full health again and again while it stands among them.
class CrystalLine final : public BoosterAttack {
 public:
  void Build();
  void Run(const SceneObject& train, const CrystalsBoosterParams& params);

 protected:
  void PhysicsStep() override;
  void Released() override;

 private:
  struct TickTimer {
    Ref<Healthable> enemy;
    float left;  // seconds
  };

  void PlayCourse(float effectWidth);
  void DamageEnemy(Healthable& enemy);
  bool HasShieldWithTimer(const Healthable& enemy) const;

  Inject<IStunWithEffectService> _stunWithEffectService;
  std::vector<Ref<CrystalLineRoadEffect>> _crystalLineRoadEffects;
  Ref<ParticleSystem> _frostWind, _frostBurst;
  CrystalsBoosterParams _params;
  DamagePtr _damageDataMain;
  float _width = 0;  // 0 while it hits nobody
  float _front = 0;  // units that it has run
  bool _isSounding = false;
  std::vector<TickTimer> _tickTimers;
};

extern const Template CrystalLineTemplate;

}  // namespace Game::inline BoosterButton
