/*
 * Runs the row of booster buttons. Initialize fills the buttons from the run's slots,
 * AttackFlowState shows the panel for a battle and hides it afterwards, and a click fires the
 * booster and starts its slot's cycle. In that cycle one tween, _phase, serves first as the
 * effect's delay and then as the cooldown, and the slot is ready when it is over. Initialize reads
 * the buttons from the game panel, so that must exist by then.
 */
#include "Features/BoosterButton/BoostersPanelController.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/Tween/ValueTween.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Weapons/WeaponBoostersConverter.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/Tutorial/TutorialIDs.hpp"

namespace Game::inline BoosterButton {

// ---- a slot

BoosterSlotPresenter::BoosterSlotPresenter(BoosterType type, std::function<float()> cooldown,
                                           BoosterSlotButton& button, std::string_view icon)
    : Type(type), Button(button), _cooldown(std::move(cooldown)) {
  button.SetBooster(icon);
  Refresh();
}

bool BoosterSlotPresenter::CanActivate() const {
  return IsReady() && (_inBattle || !WeaponBoostersConverter::IsAttackFlowBooster(Type));
}

// Leaves the button alone while a phase runs, as it then shows the effect or the timer.
void BoosterSlotPresenter::Refresh() {
  if (IsReady() && Button) Button->SetReady(CanActivate());
}

void BoosterSlotPresenter::SetBattle(bool inBattle) {
  _inBattle = inBattle;
  // Only the cooldown stands still between battles. The effect's delay runs on.
  if (_isCooldown) _phase.Pause(!inBattle);
  Refresh();
}

void BoosterSlotPresenter::Activate(float effectSeconds) {
  if (!CanActivate()) return;
  Button->SetActive();
  if (effectSeconds <= 0) return StartCooldown();
  _phase = Sequence(*this).Interval(effectSeconds).Tie(*Button).OnDone([this] { StartCooldown(); });
}

void BoosterSlotPresenter::StartCooldown() {
  float seconds = _cooldown();
  // A cooldown of 0 or less skips the timer, and the slot is ready again at once.
  if (seconds <= 0) return Finish();
  Button->SetCooldown(seconds);
  _isCooldown = true;
  _phase = TweenValue(seconds, 0, seconds, [this](float left) { Button->SetCooldownRemaining(left); })
               .Ease(Ease::Linear)
               .Target(*this)
               .Tie(*Button)
               .OnDone([this] { Finish(); });
  // The effect may have ended after the battle did. The cooldown then starts paused, and SetBattle
  // lets it go on.
  _phase.Pause(!_inBattle);
}

void BoosterSlotPresenter::Finish() {
  // Has to come before Refresh, which does nothing until the phase is over.
  _phase = {};
  _isCooldown = false;
  Refresh();
  Button->PlayReadyPump();
}

// ---- the panel

BoostersPanelView* BoostersPanelController::Panel() const {
  return _gameUIHolder && _gameUIHolder->GamePanel ? _gameUIHolder->GamePanel->BoostersPanel.Get() : nullptr;
}

void BoostersPanelController::Initialize() {
  Unsubscribe();
  _isAttackFlow = _introRevealed = false;
  _reactorCollection->Sync();
  std::vector<BoosterType> types = _runBoosters->Slots();
  const std::vector<Ref<BoosterSlotButton>>& buttons = Panel()->Slots;
  // Gives each button a type. With 2 boosters and 3 buttons the third gets none and is emptied,
  // and boosters beyond the last button are cut off.
  types.resize(buttons.size(), BoosterType::none);
  for (size_t i = 0; i < buttons.size(); ++i) Bind(*buttons[i], types[i]);
  _onAdded = _runBoosters->OnAdded.Connect(this, &BoostersPanelController::OnAdded);
  Hide();
}

void BoostersPanelController::Unsubscribe() {
  _onAdded.Disconnect();
  _slots.clear();
}

void BoostersPanelController::Bind(BoosterSlotButton& button, BoosterType type) {
  button.SetEmpty();
  if (type == BoosterType::none) return;
  const BoosterViewData* view = _iconService->GetBoosterView(type);
  if (!view)
    return Log::Gameplay::Error("Booster {0} has no preview in {1}, slot stays empty.", EnumName(type),
                                "BoosterButtonViewConfig");
  button.SetSecondsSuffix(_localizationService->Localize(Localization::Time::SECONDS));
  BoosterSlotPresenter& slot =
      _slots.emplace_back(type, [this, type] { return GetCooldown(type); }, button, view->boosterPreview);
  slot.Click = button.OnClicked.Connect([this, &slot] { OnClicked(slot); });
  // A slot starts out of battle, so one that is added during a battle must be told, or its
  // cooldown would never run.
  slot.SetBattle(_isAttackFlow);
}

// The reduction is clamped to between 0 and 100 percent. With 20 percent, 30 seconds become 24.
// With 150 percent they become 0, not a negative time.
float BoostersPanelController::GetCooldown(BoosterType type) const {
  return (1 - Clamp01(_cooldownHolder->GetPercent(type) / 100)) *
         _configs->Get<BoosterBalanceConfig>().GetCooldown(type);
}

void BoostersPanelController::OnAdded(BoosterType type) {
  std::vector<BoosterType> types = _runBoosters->Slots();
  const std::vector<Ref<BoosterSlotButton>>& buttons = Panel()->Slots;
  // A booster's place among the run's slots is also the number of its button, just as in
  // Initialize.
  size_t index = size_t(std::ranges::find(types, type) - types.begin());
  if (index >= buttons.size())
    return Log::Gameplay::Error("Booster {0} has no free slot button (index {1}, buttons {2}).",
                                EnumName(type), index, buttons.size());
  Bind(*buttons[index], type);
  Show();
}

void BoostersPanelController::OnClicked(BoosterSlotPresenter& slot) {
  // The button still takes presses while it cools down, so this check is what refuses them.
  if (!slot.CanActivate()) return;
  _vibrationService->VibrateCustom(VibrationCustomType::doubleSoft);
  PumpAnim::Pump(slot.Button->Object(), PumpData::Smooth);
  // The booster fires first, and the seconds that this returns become the effect's delay.
  slot.Activate(_activator->Activate(slot.Type));
  OnBoosterActivated();
}

void BoostersPanelController::AttackFlowState(bool isRunning) {
  _isAttackFlow = isRunning;
  for (BoosterSlotPresenter& slot : _slots) slot.SetBattle(isRunning);
  isRunning ? Show() : Hide();
}

void BoostersPanelController::Show() {
  if (!_slots.empty() && _isAttackFlow && !IsHiddenOnFirstGameIntro() && Panel()) Panel()->ShowImmediately();
}

void BoostersPanelController::Hide() {
  if (Panel()) Panel()->HideImmediately();
}

// All four conditions must hold: not revealed yet, the first level, the reactor enabled and the
// tutorial not passed. While they do, Show has no effect.
bool BoostersPanelController::IsHiddenOnFirstGameIntro() const {
  return !_introRevealed && _battleProgress->Model().LevelShowNumber == FirstGameLevelShowNumber &&
         _runBoosters->IsReactorEnabled() && !_passedTutorials->IsPassed(TutorialIDs::FirstBattleBooster);
}

void BoostersPanelController::RevealFirstGameIntro() {
  // The flag is set before Show, which would otherwise still hold the panel back. Further calls do
  // nothing until Initialize resets it.
  if (!std::exchange(_introRevealed, true)) Show();
}

BoosterSlotButton* BoostersPanelController::TryGetReadyButton() const {
  for (const BoosterSlotPresenter& slot : _slots)
    if (slot.CanActivate() && slot.Button && slot.Button->IsVisibleAndInteractable())
      return slot.Button.Get();
  return nullptr;
}

}  // namespace Game::inline BoosterButton
