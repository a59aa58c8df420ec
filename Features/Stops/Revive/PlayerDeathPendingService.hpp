/*
 * Declares the service that stands between a deadly hit and the end of a run. Enable and Disable
 * bracket a run, and the three flags tell other code how far a death has gone.
 */
#pragma once
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Stops/Revive/IReviveShieldService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Stops {

class PlayerDeathPendingService final : public IPlayerDeathPendingService, public Living {
 public:
  bool IsDeathPending() const override { return _isDeathPending; }
  bool WasTowerDestroyEffectPlayed() const override { return _wasTowerDestroyEffectPlayed; }
  // Lasts longer than the pending state: after a final death income stays blocked until the next
  // Enable.
  bool IsIncomeBlocked() const override { return _isDeathPending || _isTowerDead; }

  void Enable() override;
  void Disable() override;

 private:
  bool TryPendDeath();
  Task<> ResolveDeath();
  Task<bool> OfferRevive();
  Task<> PlayTowerDestroyEffect();
  void Revive();
  void RestoreTower();
  void KillForGood();

  Inject<IReviveService> _reviveService;
  Inject<IReviveShieldService> _reviveShieldService;
  Inject<IAnalyticsService> _analyticsService;
  InGame<ITowerHolder> _towerHolder;
  InGame<ILevelStagesController> _levelStagesController;
  // Null before Enable and after Disable.
  Ref<Tower> _tower;  // of this run
  Connection _onTowerDied;
  // Kept as a member so that Disable can end an offer that is still open.
  Task<> _resolving;
  bool _isDeathPending = false;
  // Cleared by a revive or the next Enable.
  bool _wasTowerDestroyEffectPlayed = false;
  bool _isTowerDead = false;
};

}  // namespace Game::inline Stops
