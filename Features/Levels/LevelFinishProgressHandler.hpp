#pragma once
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Levels {

class LevelFinishProgressHandler final : public ILevelFinishProgressHandler {
 public:
  void ResetProgress() override;
  void SaveProgress() override;
  void StopGameLogic() override;

 private:
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<IBattleProgress> _battleProgress;
};

}  // namespace Game::inline Levels
