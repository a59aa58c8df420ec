#pragma once
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Passengers/Views/IPassengerEmotionService.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Stops {

// Runs one stage: made for it, entered once, exited once. What it leaves in the scene stays until CleanUp,
// which comes when the next stage is over. Its waits take the stage's token, which ends them with the stage.
class StageController : public Living {
 public:
  Event<> OnStageCompleted;  // once; whoever raised it may touch nothing afterwards

  virtual enum StageType StageType() const = 0;
  virtual void CleanUp() {}
  virtual void Enter(std::shared_ptr<StageData> stageData);
  virtual void Exit() { _cts.Cancel(); }
  // The train is lost for good.
  virtual void OnPlayerDied() { _cts.Cancel(); }
  // It may yet be saved: everything holds still until one of the other two.
  virtual void OnPlayerDeathPending() {}
  virtual void OnPlayerRevived() {}

 protected:
  // The train has arrived.
  virtual void OnMovedToPoint() {}

  CancelToken Token() const { return _cts.Token(); }
  Vec3 TowerPos() const;
  // How far the train drives to this stage, from where it stood when the stage began.
  float DistanceToStop() const { return _distanceToStop; }
  bool IsPlayerAlive() const;
  bool IsDeathPending() const {
    return _playerDeathPendingService && _playerDeathPendingService->IsDeathPending();
  }

  // The panels of a battle.
  void MainInfoState(bool state);

  // With a distance of 0 the train drives to the stop.
  Task<> TowerMovingToPoint(float customDistance, bool playMovementSound);

  // Raises the event, unless the run is lost or given up meanwhile.
  void OnComplete();
  // False when the stage was cancelled or the train wasn't saved.
  Task<bool> WaitForDeathResolved();

  std::shared_ptr<StageData> _stageData;
  Inject<IBoostersPanelController> _boostersPanelController;
  Inject<ITowerHolder> _towerHolder;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelContext> _levelContext;
  Inject<IAudioService> _audioService;
  InjectIfBound<IPassengerEmotionService> _passengerEmotionService;
  InjectIfBound<IPlayerDeathPendingService> _playerDeathPendingService;

 private:
  float FindDistance() const;
  Task<> CompleteWhenDeathResolved();

  CancelSource _cts;
  float _distanceToStop = 0;
};

}  // namespace Game::inline Stops
