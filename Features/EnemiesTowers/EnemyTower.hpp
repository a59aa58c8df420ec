#pragma once

#include "Engine/Animation/Animator.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Enemies/Attack/Shooters.hpp"
#include "Features/Enemies/EnemyBalanceType.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Features/Stops/StopComponent.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"

namespace Game::inline EnemiesTowers {

// Makes a tower the stop object of its battle.
class EnemyTowerStopComponent : public StopComponent {};

// The same for a manned one.
class RaiderTowerStopComponent final : public EnemyTowerStopComponent {
 public:
  std::vector<Ref<SceneObject>> Alerts;
};

// Marks a wall with a SortingGroup of its own that stands in front of the raiders, while the rest of its
// tower stands far behind them.
class FrontWall final : public Component {};

// The shooter of a manned tower. The battle arms it and runs its attack checks.
class BarricadeEnemyTowerComponent final : public Component {
 public:
  // ---- set by the template
  Ref<Animator> WeaponAnimator;
  Ref<ShootableEnemyAttacker> ShootableAttacker;
  Ref<class AttackDescription> AttackDescription;

  // Starts or ends the clip whose events fire the shots.
  void SetShooting(bool state) { WeaponAnimator->Set("attack", state); }
};

// A barricade that bars the road. Its place is where the train stops; all that is drawn stands further on.
class EnemyTower final : public BaseEnemy {
 public:
  // ---- set by the template
  EnemyBarricadeType BarricadeType = EnemyBarricadeType::Barricade;
  Ref<SpriteRenderer> shadow;
  Ref<SortingGroup> topWall;
  Ref<SceneObject> _damage;  // shown below half its health
  std::string _wreck;        // the drawing that stays
  Ref<SceneObject> _targetExplosionFx, _lootDropSpawnTarget;
  EffectName _onDiedGroundHoleEffectName = EffectName::TowerExplosionHole;

  void Activate(float x);
  bool IsActivated() const { return Object().IsActive(); }
  void SetTopWallSortingOrder(int order) { topWall->SetOrder(order); }
  void SetShadow(std::string_view picture) { shadow->SetPicture(picture); }
  Vec3 LootPlace() const { return _lootDropSpawnTarget->Position(); }
  void RemoveTower() { Object().SetActive(false); }
  bool IsBossOrTower() const override { return true; }

 protected:
  void OnHit(const DamageData& hit) override;
  void DiedAction(const DamagePtr& lastDamage) override;

 private:
  void LeaveWreck();

  Inject<IAudioService> _audioService;
  Inject<IEffectsService> _effectsService;
  Inject<IShakeCameraService> _shakeCameraService;
  Inject<IEffectsHolderProvider> _effectsHolderProvider;
};

}  // namespace Game::inline EnemiesTowers
