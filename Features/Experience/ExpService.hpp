/*
 * State of the run's experience: a fraction, a level index that starts at 0, and whether the last
 * level's card is still due. Reset or Load sets all three for a run.
 */
#pragma once
#include "Features/Experience/IExpService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline Experience {

class ExpService final : public IExpService {
 public:
  float progress() const override { return _progress; }
  int LevelIndex() const override { return _levelIndex; }

  void Reset() override;
  void Load() override;
  void LevelUp() override;
  void SetCardDue(bool isDue) override;
  void ResetCurrentProgress() override { _progress = 0; }
  void AddProgress(float amount) override;

 private:
  void Save();

  Inject<IConfigService> _configService;
  Inject<IBattleProgress> _battleProgress;
  Inject<BattleAccount> _battleAccount;
  // Null when no buffs are bound; AddProgress then takes a bonus of 0.
  InjectIfBound<IPickedBuffs> _buffs;
  float _progress = 0;
  int _levelIndex = 0;
  // While true, Save writes the level before the one reached.
  bool _isCardDue = false;
};

}  // namespace Game::inline Experience
