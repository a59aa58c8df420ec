/*
 * Writes health, damage and defence of the train into the panel, pulling the current values anew
 * at each refresh. Health is the one figure followed by signals, between Subscribe and
 * Unsubscribe; damage and defence change on screen when a refresh is called. A health refresh ends
 * with an attack refresh, so the attack figure keeps up with health as well. Each path to the
 * panel goes through View, which stands for the check of both the panel and the train.
 */
#include "Features/LevelHud/LevelInfoPanelController.hpp"

#include <fmt/format.h>

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelInfoPanelView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"

#include "Features/LevelHud/TotalAttackPower.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr int LowHealthPercent = 30;

}  // namespace

// Null unless both the game panel and the tower exist. The refreshes rely on this: once they have
// a view, they use the tower and Health() without another check.
LevelInfoPanelView* LevelInfoPanelController::View() const {
  return _gameUIHolder->GamePanel && _towerHolder->Tower ? _gameUIHolder->GamePanel->LevelInfoPanelView.Get()
                                                         : nullptr;
}

const HealthComponent* LevelInfoPanelController::Health() const {
  return _towerHolder->Tower ? &_towerHolder->Tower->TowerHealthable->HealthComponent() : nullptr;
}

// Needs the tower to be there already, or changes of its health are not followed. Both connections
// go into `_health`, so that a single Clear in Unsubscribe drops them together.
void LevelInfoPanelController::Subscribe() {
  if (auto* health = Health())
    _health += health->Health().OnValueChanged.Connect([this](float) { RefreshHealthInfo(); });
  _health += _playerDeathPendingService->OnDeathPendingChanged.Connect([this] { RefreshHealthInfo(); });
}

void LevelInfoPanelController::RefreshAllInfo() {
  Localize();
  RefreshAttackInfo();
  RefreshDefInfo();
  RefreshHealthInfo();
}

// Titles are written here and not by the single refreshes, so a change of language shows after
// RefreshAllInfo.
void LevelInfoPanelController::Localize() {
  auto* view = View();
  if (!view) return;
  auto write = [this](const Ref<UIText>& title, std::string_view key) {
    title->SetText(_localizationService->Localize(key));
  };
  write(view->healthBarView->titleText, Localization::Stats::HP);
  write(view->damageBarView->titleText, Localization::Stats::DMG);
  write(view->defBarView->titleText, Localization::Stats::DEF);
  // The experience bar belongs to the game panel, not to this view; the check of the view above
  // covers the panel too.
  write(_gameUIHolder->GamePanel->expBarView->titleText, Localization::Stats::EXP);
}

void LevelInfoPanelController::RefreshAttackInfo(bool pump, std::optional<bool> changeEffect) {
  auto* view = View();
  if (!view) return;
  float attack = TotalAttackPower(*_towerHolder->Tower, *_outcomeDamageBonusHolder);
  view->damageBarView->text->SetText(NumbersConverter::Convert(attack));
  ShowChange(*view->damageBarView, pump, changeEffect);
}

void LevelInfoPanelController::RefreshDefInfo(bool pump, std::optional<bool> changeEffect) {
  auto* view = View();
  if (!view) return;
  view->defBarView->text->SetText(NumbersConverter::Convert(Health()->Def()));
  ShowChange(*view->defBarView, pump, changeEffect);
}

void LevelInfoPanelController::ShowChange(LevelInfoBarView& bar, bool pump,
                                          std::optional<bool> changeEffect) {
  // An empty option means no arrow, while false means an arrow down, so the test is for presence
  // and not for the value.
  if (changeEffect) bar.StatChangeAnim(*changeEffect);
  if (pump) bar.Pump();
}

// A deadly hit that is held back leaves the health as it was, though the train blows up already.
void LevelInfoPanelController::RefreshHealthInfo() {
  auto* view = View();
  if (!view) return;
  const HealthComponent& health = *Health();
  // While a death is pending the health still holds its old value, so text, bar and percent are
  // all forced to zero. With 40 of 100 left the panel reads "0/100" and "0%".
  const bool isLost = _playerDeathPendingService->IsDeathPending();
  const int percent = isLost ? 0 : health.HealthPercent();
  view->healthBarView->text->SetText(NumbersConverter::Convert(isLost ? 0 : health.Health().Value()) + "/" +
                                     NumbersConverter::Convert(health.FullHealth()));
  // The bar takes a fraction: 45 percent becomes 0.45. The cast keeps the division from being one
  // of integers, which would give 0 for anything below 100.
  MoveBar(*view->healthBarView->slider, float(percent) / 100);
  // The limit itself counts as danger: 30 percent shows the danger filling, 31 the usual one.
  view->healthBarView->slider->Filling()->Show(percent <= LowHealthPercent ? "bar-fill-danger"
                                                                           : "bar-fill-health");
  view->healthPercentText->SetText(fmt::format("{}%", percent));
  view->healthBarView->Pump();
  // Called with its defaults, so the damage figure changes without a pump or an arrow of its own.
  RefreshAttackInfo();  // a bonus depends on the health
}

void LevelInfoPanelController::SetDmgMultEffectState(bool state, int mult) {
  auto* view = View();
  if (!view) return;
  if (state)
    view->damageEffect->ShowEffect(mult);
  else
    view->damageEffect->HideEffect();
}

}  // namespace Game::inline LevelHud
