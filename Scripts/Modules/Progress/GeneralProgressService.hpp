/*
 * Reads and changes the stage and level counters inside the battle record and keeps no copy of its
 * own. Setters end in Set, which assigns one field and saves the record. Stage numbers run on
 * through the levels: the passed total is the base, and an index within the present level is added
 * to it.
 */
#pragma once
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Progress {

class GeneralProgressService final : public IGeneralProgressService {
 public:
  int LevelShowNumber() const override { return _battle->Model().LevelShowNumber; }
  void SetLevelShowNumber(int number) override { Set(_battle->Model().LevelShowNumber, number); }
  int PlayerDeathCount() const override { return _battle->Model().MaxDeathLevelCount; }
  void SetPlayerDeathCount(int count) override { Set(_battle->Model().MaxDeathLevelCount, count); }

  int PassedStagesPersistent() const override { return Stages().passedLogicalStagesPersistent; }
  int MaxReachedLogicalStage() const override { return Stages().maxReachedLogicalStage; }
  void UpdatePassedStages(int stagesPassed) override {
    Set(Stages().passedLogicalStagesPersistent, PassedStagesPersistent() + stagesPassed);
  }
  // With 10 stages passed and a highest of 12, the record within the level is 2. A recount to 14
  // passed and 2 present stages limits that to 1 and stores 15. An offset of -1 means that no
  // stage of the present level was reached. presentStages must not be negative, or the clamp's
  // bounds would cross.
  void RecountPassedStages(int passedStages, int presentStages) override {
    if (passedStages == PassedStagesPersistent()) return;
    int64_t inLevel = int64_t(MaxReachedLogicalStage()) - PassedStagesPersistent();
    // Assigned without Set, because the Set below saves both fields together. The offset has to be
    // taken before the passed total changes.
    Stages().maxReachedLogicalStage = passedStages + int(std::clamp<int64_t>(inLevel, -1, presentStages - 1));
    Set(Stages().passedLogicalStagesPersistent, passedStages);
  }
  void UpdateMaxReachedLogicalStage(int stageIndex) override {
    int reached = stageIndex + PassedStagesPersistent();
    if (reached > MaxReachedLogicalStage()) Set(Stages().maxReachedLogicalStage, reached);
  }

 private:
  GeneralProgressData& Stages() const { return _battle->Model().GeneralProgressData; }
  void Set(int& member, int value) {
    member = value;
    _battle->SaveData();
  }

  Inject<IBattleProgress> _battle;
};

}  // namespace Game::inline Progress
