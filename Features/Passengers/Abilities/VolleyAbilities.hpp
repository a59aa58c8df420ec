#pragma once
#include "Features/Buffs/Statuses/StunMechanism.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Features/Passengers/Abilities/PassengerAbility.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Passengers {

// One use: the figure winds up, then the shots of its ability level leave, one after each interval.
class VolleyAbility : public BaseFightStageAbility {
 public:
  void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) override;

 protected:
  struct Definition {
    BlockPassengerAnimator::AttackStyle style;
    float windUp;  // seconds
    SoundType windUpSound = SoundType::None;
    bool firesAfterStop = false;  // a battle that ends in the wind-up doesn't keep the first shot back
  };
  using Shot = std::function<void(int index)>;

  explicit VolleyAbility(const Definition& definition) : _definition(definition) {}

  // At the start of a use. Without a shot the use doesn't take place.
  virtual Shot Aim(int count, float hitValue) = 0;
  virtual float NextInterval(float interval) const { return interval; }

  // Where the hand rests. Its animation sways by the dice of looks, which must not move a shot.
  Vec2 HandPosition() const { return PassengerView()->Object().ToWorld(_restingHand); }
  float HandAngle() const { return _restingHandAngle; }
  Vec2 TrainPosition() const;

  Inject<IAttackPoolService> _attackPoolService;
  Inject<IAudioService> _audioService;

 private:
  Task<> InvokeAbility(CancelToken flow) final;

  const Definition _definition;
  Vec2 _restingHand;  // in the figure's space
  float _restingHandAngle = 0;
  InGame<ITowerHolder> _towerHolder;
};

// The barman's burning bottles.
class MolotovAbility final : public VolleyAbility {
 public:
  MolotovAbility();

 private:
  Shot Aim(int count, float hitValue) override;
};

// Thor's hammers, which call down lightning where they land.
class ThorAbility final : public VolleyAbility {
 public:
  ThorAbility();

 private:
  struct Lightning;

  Shot Aim(int count, float hitValue) override;

  std::shared_ptr<Lightning> _lightning;  // shared with the hammers in flight
};

// The wizard's meteors. They cover the road ahead evenly, but in a random order.
class BigMeteorAbility final : public VolleyAbility {
 public:
  BigMeteorAbility();

  static float GetMeteorXOffset(int index, int count);
  static std::vector<int> GetMeteorThrowOrder(int count);
  static float GetMeteorInterval(float interval);

 private:
  Shot Aim(int count, float hitValue) override;
  float NextInterval(float interval) const override { return GetMeteorInterval(interval); }
  void ThrowBooster(float power, float xOffset);
};

// The ninja's shurikens. They follow the nearest enemies, and each splits into small ones at its hit.
class NinjaAbility final : public VolleyAbility, public INeedEnemiesAbility {
 public:
  NinjaAbility();

  void UpdateTargets(const Targets& enemies) override;
  void CleanUp() override;

 private:
  struct Shurikens;

  Shot Aim(int count, float hitValue) override;

  std::shared_ptr<Shurikens> _shurikens;  // shared with those in flight
};

// The diver's geysers, which hurt and stun whoever stands on them.
class GeyserAbility final : public VolleyAbility, public INeedEnemiesAbility {
 public:
  GeyserAbility();

  void UpdateTargets(const Targets& enemies) override { _hasEnemies = !enemies.empty(); }

 private:
  Shot Aim(int count, float hitValue) override;
  void RaiseGeyser(float damagePerSecond);

  Inject<IEffectsService> _effectsService;
  Inject<IShakeCameraService> _shakeCameraService;
  std::shared_ptr<StunMechanism> _stunMechanism;  // shared with the geysers
  bool _hasEnemies = false;
};

}  // namespace Game::inline Passengers
