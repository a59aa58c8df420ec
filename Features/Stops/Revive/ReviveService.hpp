/*
 * Holds the state of a revive between the calls that restore, continue and save a run. The two
 * flags live only in this object, while the checkpoint is kept in the battle progress.
 * FinishReviveProcess comes last in a restore, because RestoreSavedTowerHealth does nothing once
 * the flag is off.
 */
#pragma once
#include "Features/Stops/Revive/IRevivePanelController.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline Stops {

class ReviveService final : public IReviveService, public Living {
 public:
  bool CanRestoreTower() override;
  bool TryRestoreTower() override;
  void CreateNewTower() override;

  bool IsReviveProcess() const override { return _isReviveProcess; }
  void RestoreSavedTowerHealth() override;
  void FinishReviveProcess() override { _isReviveProcess = false; }

  bool CanOfferRevive() const override;
  Task<bool> ShowRevivePanel() override;
  void SaveReviveCheckpoint() override;
  // At the start of a stage.
  void SaveStageCheckpoint(int stageIndex);

  void Reset() override;

 private:
  std::vector<StageType> Route() const;
  int ReviveStageIndex() const;  // on that route
  // Has to hold before ReviveStageIndex is called, which doesn't check the saved index itself.
  bool HasReviveStage() const;
  void ForgetCheckpoint();
  void ForgetPurchases();

  Inject<IBattleProgress> _battleProgress;
  Inject<BattleAccount> _battleAccount;
  Inject<IRevivePanelController> _revivePanelController;
  InGame<ITowerHolder> _towerHolder;
  InGame<ILevelContext> _levelContext;
  InGame<ILevelProgressService> _levelProgressService;
  // Set by CanRestoreTower from the saved index, so it can be true before any tower has been
  // restored.
  bool _isReviveProcess = false;
  bool _wasRevivedAtThisLevel = false;  // isn't saved: after a new start there is one more revive
};

}  // namespace Game::inline Stops
