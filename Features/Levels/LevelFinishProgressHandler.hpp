/*
 * Settles what a run leaves behind, in three separate calls: one wipes the saved state of the run,
 * one records a win and moves on to the next level, and one halts camera and train. It keeps no
 * state of its own and works on the injected services.
 */
#pragma once
#include "Features/BoosterButton/EnergyGenerationService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Levels {

class LevelFinishProgressHandler final : public ILevelFinishProgressHandler {
 public:
  void ResetProgress() override;
  // The level number rises by one unless the designs are used up and there is no loop. With 30
  // designs and no loop, winning 29 leads to 30, and winning 30 stays at 30. Winning level 1 also
  // unlocks the inventory page.
  void SaveProgress() override;
  void StopGameLogic() override;

 private:
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<IBattleProgress> _battleProgress;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<LevelSequenceService> _levelSequenceService;
  Inject<IExpService> _expService;
  Inject<EnergyGenerationService> _energyGenerationService;
  Inject<IToolbarService> _toolbarService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IReviveService> _reviveService;
  Inject<IBuffService> _buffService;
  Inject<CameraFollowService> _cameraFollowService;
  Inject<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Levels
