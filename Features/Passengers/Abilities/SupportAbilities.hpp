#pragma once
#include "Engine/Graphics/Material.hpp"
#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Infrastructure/MaterialsConfig.hpp"
#include "Features/Passengers/Abilities/PassengerAbility.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Passengers {

// Lets a figure glow when its ability acts.
class PassengerActiveViewHandler {
 public:
  ~PassengerActiveViewHandler() { _fading.Kill(); }

  void PrepareView(Tower& train, BlockPassengerView& passenger);
  // Lights it at once, holds, and fades. A pulse that is asked for meanwhile is dropped.
  void SingleEffect(BlockPassengerView& passenger);
  bool IsEffectNow() const { return !_fading.IsOver(); }

 private:
  void Glow(float strength);

  Inject<MaterialsConfig> _materialsConfig;
  std::shared_ptr<Material> _material;  // of all the figure's sprites
  Tween _fading;
};

// The gorgon turns all enemies to stone, one after the other.
class GorgonAbility final : public BaseFightStageAbility, public INeedEnemiesAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;
  void UpdateTargets(const Targets& enemies) override { _allEnemies = enemies; }

 private:
  Task<> InvokeAbility(CancelToken flow) override;

  Inject<IStunWithEffectService> _stunWithEffectService;
  Inject<IIconService> _iconService;
  Inject<IAudioService> _audioService;
  Targets _allEnemies;
};

// The repairman gives the train a share of its full health.
class HealAbility final : public BaseFightStageAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;

 private:
  Task<> InvokeAbility(CancelToken flow) override;

  Inject<TowerHealthService> _towerHealthService;
};

// Once a second the vampire gives the train a share of the health that enemies have lost, by whatever means.
class VampireAbility final : public BaseFightStageAbility, public INeedEnemiesAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;
  void UpdateTargets(const Targets& enemies) override;
  void CleanUp() override;

 private:
  struct Victim {
    Ref<Healthable> enemy;
    Connection health;
  };

  float Cooldown() const override { return -1; }
  Task<> InvokeAbility(CancelToken flow) override;
  void Reset() override;
  void Forget();

  Inject<TowerHealthService> _towerHealthService;
  Inject<ITowerHolder> _towerHolder;
  PassengerActiveViewHandler _viewHandler;
  std::vector<Victim> _targets;
  float _collectedDamage = 0;
};

// Knows when it would shield the train, and glows at each hit meanwhile. Its modifier lies on no stat.
class GuardAbility : public PassengerAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;
  void CleanUp() override { _subscriptions.Clear(); }

  bool IsGuarding() const { return _isGuarding; }
  AddValueModifier Modifier() const { return AddValueModifier(-Data().Power()); }

 protected:
  Healthable& Train() const;

  Connections _subscriptions;
  bool _isGuarding = false;

 private:
  Inject<ITowerHolder> _towerHolder;
  PassengerActiveViewHandler _viewHandler;
};

// The cowboy guards while a boss is fought.
class BossDamageIgnoreAbility final : public GuardAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;

 private:
  Inject<ILevelProgressService> _levelProgressService;
};

// The defender guards while the train's health is below his threshold.
class DamageAfterThresholdAbility final : public GuardAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;
};

}  // namespace Game::inline Passengers
