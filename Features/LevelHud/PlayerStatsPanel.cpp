/*
 * Shows health, attack and defence in a row and reads them afresh each time the window opens.
 * While it is open nothing here follows the values, so whoever changes them has to call Refresh.
 */
#include "Features/LevelHud/PlayerStatsPanel.hpp"

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelHud/TotalAttackPower.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {

void PlayerStatsPanel::Build() {
  showDuration = hideDuration = 0.2f;
  UIRect& row = AddRow(Object(), {.spacing = 24}).Top(450);
  auto addValue = [&](std::string_view icon) { return AddValue(row, icon, "").Object().FindBelow<UIText>(); };
  HealthText = *addValue("icons/heart");
  AttackText = *addValue("icons/attack");
  DefenseText = *addValue("icons/defence");
}

Wait PlayerStatsPanel::ShowAsync() {
  // Comes before the base call, so the window does not appear with old figures.
  Refresh();
  return BaseWindow::ShowAsync();
}

void PlayerStatsPanel::Refresh() {
  // Without a holder or a tower the texts stay as they were.
  if (!_towerHolder || !_towerHolder->Tower) return;
  const class Tower& tower = *_towerHolder->Tower;
  const HealthComponent& health = tower.TowerHealthable->HealthComponent();
  HealthText->SetText(NumbersConverter::Convert(float(health.HealthPercent())) + "%");
  // The same sum as in LevelInfoPanelController, so both places agree.
  AttackText->SetText(NumbersConverter::Convert(TotalAttackPower(tower, *_outcomeDamageBonusHolder)));
  DefenseText->SetText(NumbersConverter::Convert(health.Def()));
}

}  // namespace Game::inline LevelHud
