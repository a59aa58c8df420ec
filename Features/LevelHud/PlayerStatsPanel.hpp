#pragma once
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Engine {
class UIText;
}

namespace Game::inline LevelHud {

// Health, attack and defence of the train beside a choice.
class PlayerStatsPanel final : public BaseWindow {
 public:
  Ref<UIText> HealthText, AttackText, DefenseText;

  void Build();
  Wait ShowAsync() override;
  void Refresh();

 private:
  InGame<ITowerHolder> _towerHolder;
  Inject<OutcomeDamageBonusHolder> _outcomeDamageBonusHolder;
};

}  // namespace Game::inline LevelHud
