#pragma once
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/ITowerHolder.hpp"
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
  Inject<CameraFollowService> _cameraFollowService;
  Inject<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Levels
