/*
 * Declares the service behind the damage multiplier, which keeps the present step, the one
 * modifier in force and the countdown that ends it.
 */
#pragma once
#include "Features/Cards/AttackMult/IAttackMultService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Cards {

struct AttackMultByAimModifier final : ValueMultiplier {
  using ValueMultiplier::ValueMultiplier;
};

class AttackMultService final : public IAttackMultService {
 public:
  void ExecuteMult() override;
  void ResetMult() override;
  Task<> ShowMultEffect() override;

 private:
  Task<> Hold();
  // Null takes the present modifier away and puts none in its place.
  void ReplaceModifier(std::shared_ptr<AttackMultByAimModifier> modifier);

  Inject<IViewService> _viewService;
  Inject<IShakeCameraService> _shakeCameraService;
  InGame<ITowerHolder> _towerHolder;
  InGame<LevelInfoPanelController> _levelInfoPanelController;
  // 1 means that nothing is multiplied; ResetMult returns to it.
  int _multNow = 1;
  std::shared_ptr<AttackMultByAimModifier> _currentModifier;  // on all weapons that were there when it came
  // Ended and replaced by each new drop, so one countdown counts at a time.
  Task<> _hold;
};

}  // namespace Game::inline Cards
