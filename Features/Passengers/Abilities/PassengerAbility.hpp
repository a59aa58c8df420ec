#pragma once
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Passengers {

// Something that one passenger does by himself. It lives on his figure.
class PassengerAbility : public Component {
 public:
  // Once, when he boards.
  virtual void Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) {
    _passengerView = passengerView;
    _data = std::move(data);
  }
  // Something about its numbers has changed.
  virtual void Upgrade() {}
  // He leaves, or the run is over.
  virtual void CleanUp() { StopRoutines(); }

  BlockPassengerView* PassengerView() const { return _passengerView.Get(); }

 protected:
  template <class T = PassengerConfigData>
  const T& Data() const {
    return dynamic_cast<const T&>(*_data);
  }

 private:
  Ref<BlockPassengerView> _passengerView;
  std::shared_ptr<PassengerConfigData> _data;
};

// An ability that wants to know whom it can hit.
class INeedEnemiesAbility {
 public:
  virtual ~INeedEnemiesAbility() = default;
  virtual void UpdateTargets(const Targets& enemies) = 0;
};

// An ability that comes again and again while there is a battle.
class BaseFightStageAbility : public PassengerAbility {
 public:
  void OnAttackFlowStart();
  void OnAttackFlowStop();
  void CleanUp() override;

 protected:
  // Seconds, read after each use. Below 0 it comes once a battle, with 0 in each frame.
  virtual float Cooldown() const { return Data().Cooldown(); }
  // One use. A long one may still run when the next begins. The end of the battle only cancels `flow`, and
  // the use decides what it still does; CleanUp ends it where it stands.
  virtual Task<> InvokeAbility(CancelToken flow) = 0;
  // The battle is over.
  virtual void Reset() { _cts.Renew(); }

  CancelToken Flow() const { return _cts.Token(); }  // of the present battle
  // Of one shot at this moment: with the ability level's share, a copy's bonus and that at low health.
  float HitValue() const;

 private:
  Task<> UpdateCooldown();

  Inject<OutcomeDamageBonusHolder> _outcomeDamageBonusHolder;
  CancelSource _cts;
  Task<> _loop;
};

}  // namespace Game::inline Passengers
