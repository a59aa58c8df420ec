#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Passengers/Abilities/PassengerAbility.hpp"
#include "Features/Weapons/Attack/BulletsMechanism.hpp"
#include "Features/Weapons/Core/SmoothRotation.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Passengers {

// Hovers ahead of the train, on which it hangs, and flies further out for a battle.
class Drone : public BaseAttackObject {
 public:
  using Number = std::function<float()>;
  using Count = std::function<int()>;

  int DroneIndex = 0;  // so many were placed before it

  // The functions are asked until the drone is back in its pool.
  virtual void SetAbilityValues(Count) {}
  // Takes it from the train's origin to its resting place.
  virtual void Initialize(Number getHitValue, int dronesCount);

  void StartAttackFlow();
  void End();
  // Keeps to one random enemy until that one is dead.
  void UpdateTargets(const Targets& enemies);
  void Pump();

 protected:
  virtual void ActivateAttack() = 0;
  virtual void DeactivateAttack() = 0;

  // ---- set by the template
  Ref<SceneObject> attackSourcePoint;
  Ref<SmoothRotation> smoothRotation;
  std::vector<Ref<SceneObject>> rotors;

 private:
  void FlyTo(float localX, float seconds);

  Vec2 _startLocalPosition;
  Tween _flight;  // out or back
};

// Fires rows of machine gun bullets, with or without a target.
class BulletDrone final : public Drone {
 public:
  static const Template ObjectTemplate;

  void SetAbilityValues(Count getBulletsCount) override;
  void Initialize(Number getHitValue, int dronesCount) override;

 protected:
  void ActivateAttack() override;
  void DeactivateAttack() override;
  void PhysicsStep() override;
  void Released() override;

 private:
  void ApplyBulletsCount();

  Ref<BulletsMechanismComponent> _bulletsMechanismComponent;
  Count _getBulletsCount;
  int _appliedBulletsCount = -1;  // none yet
};

// The pilot has his drone from boarding to leaving. His cooldown only delays its first flight of a battle.
class DroneAbility final : public BaseFightStageAbility, public INeedEnemiesAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;
  void Upgrade() override;
  void UpdateTargets(const Targets& enemies) override;
  void CleanUp() override;

 protected:
  void Destroyed() override { ReturnDrone(); }

 private:
  Task<> InvokeAbility(CancelToken flow) override;
  void Reset() override;
  void SetAbilityValues();
  Drone* OwnDrone() const;
  void ReturnDrone();

  Inject<IAttackPoolService> _attackPoolService;
  Inject<IEffectsService> _effectsService;
  InGame<ITowerHolder> _towerHolder;
  Ref<Drone> _drone;
  Ref<SceneObject> _train;
};

}  // namespace Game::inline Passengers
