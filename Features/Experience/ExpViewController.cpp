/*
 * Drives the experience bar and turns a full bar into a level and a card offer. AddProgressForKill
 * adds the experience and animates the slider; the end of that fill starts TryShowCards, which
 * raises the level, waits and opens the cards. The cancel source tells whether a run is on:
 * Initialize renews it, Unsubscribe cancels it, and the waits carry its token. The bar hangs on
 * the game panel and can be missing, hence the checks of Bar().
 */
#include "Features/Experience/ExpViewController.hpp"

#include "Engine/Tween/ValueTween.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelInfoBarView.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Experience {
namespace {

constexpr float FillTime = 0.3f, PauseBeforeCards = 0.5f;  // seconds

}  // namespace

ExpBarView* ExpViewController::Bar() const {
  IGameUIHolder* holder = _gameUIHolder.Get();
  return holder && holder->GamePanel ? holder->GamePanel->expBarView.Get() : nullptr;
}

// No run is on before Initialize, so calls that come earlier must find the source cancelled.
ExpViewController::ExpViewController() { _run.Cancel(); }

SceneObject* ExpViewController::GetFlightTarget() {
  return !_run.IsCancelled() && Bar() ? Bar()->flightTarget.Get() : nullptr;
}

bool ExpViewController::IsIncomeBlocked() const {
  IPlayerDeathPendingService* death = _playerDeathPendingService.Get();
  return death && death->IsIncomeBlocked();
}

void ExpViewController::Initialize() {
  _isShowingProcess = false;
  _run.Renew();
  if (!Bar()) return;
  ShowProgress();
  Bar()->titleText->SetText(_localizationService->Localize(Localization::Stats::EXP));
  ShowLevel();
}

void ExpViewController::ShowProgress() {
  Bar()->slider->SetValue(_expService->progress());
  Bar()->whiteFillImage->SetAmount(_expService->progress());
}

void ExpViewController::ShowLevel() {
  std::string format = _localizationService->Localize(Localization::Common::LEVEL_SHORT_FORMAT);
  Bar()->text->SetText(FillText(format, _expService->LevelIndex() + 1));
}

void ExpViewController::ResetProgress() {
  _filling.Complete();
  _expService->Reset();
  if (!Bar()) return;
  ShowProgress();
  ShowLevel();
}

void ExpViewController::AddProgressForKill(float amount) {
  if (_run.IsCancelled() || IsIncomeBlocked() || !Bar()) return;
  // The earlier fill is ended first, so that two tweens don't move the slider together.
  _filling.Complete();
  PumpAnim::Pump(*Bar()->flightTarget, PumpData::Smooth);
  _expService->AddProgress(amount);
  Bar()->whiteFillImage->SetAmount(_expService->progress());
  Slider& slider = *Bar()->slider;
  _filling = TweenValue(slider.Value(), _expService->progress(), FillTime,
                        [&slider](float value) { slider.SetValue(value); })
                 .Ease(Ease::InSine)
                 .Target(slider)
                 .OnDone([this] { Run(TryShowCards(), "A level of the run"); });
}

Task<> ExpViewController::TryShowCards() {
  // Fills that end while a level is being handled come here too; the flag keeps them from raising
  // another one.
  if (_isShowingProcess || _expService->progress() < 1 || _run.IsCancelled() || IsIncomeBlocked()) co_return;
  _isShowingProcess = true;
  ScopeGuard shown([this] { _isShowingProcess = false; });
  _expService->ResetCurrentProgress();
  _expService->LevelUp();
  // From here until the choice is over, the save holds the full bar before this level, so a
  // continued run gets the offer again.
  _expService->SetCardDue(true);
  ShowLevel();
  _audioService->PlaySound(SoundType::CharacterLevelUp);
  Bar()->CompleteAnim();

  co_await RealSeconds(PauseBeforeCards).With(_run.Token());
  // A death during the pause holds the cards back until income is allowed again.
  co_await Until([this] { return !IsIncomeBlocked(); }).With(_run.Token());
  try {
    co_await ShowCards();
  } catch (const std::exception& error) {
    Log::Gameplay::Error("A level of the run brings no card: {0}", error.what());
  }
  _expService->SetCardDue(false);
  // The bar may have gone during the waits, so it is looked up again.
  if (Bar()) ShowProgress();
}

Task<> ExpViewController::ShowCards() {
  // Lives in this coroutine's frame, so an offer that fails ends the pause too.
  GamePause pause(*_timeScaleService);
  if (auto* cards = _cardsRuntimeShowFlow.Get())
    co_await Wait(cards->Offer({.point = CardChoicePoint::expLevelUp})).With(_run.Token());
}

}  // namespace Game::inline Experience
