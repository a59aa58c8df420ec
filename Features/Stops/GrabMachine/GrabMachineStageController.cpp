/*
 * Runs a stop at the claw machine from the arrival to the payout. StageFlow drives up, asks the
 * player and hands over to ShowPanel, which opens the machine's session, shows the window and
 * switches the music. Play then loops over the button presses until no grab is left or the player
 * goes back. The prizes gather in the machine's session and come back as one RewardData, which the
 * stage pays out. BoughtTries in the battle progress links the parts: it is saved with each
 * credit, and read on entry to skip the prompt and restore the tokens.
 */
#include "Features/Stops/GrabMachine/GrabMachineStageController.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/GrabMachine/GrabMachineBalanceConfig.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Stops/GrabMachine/GrabMachineGameView.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Stops {
namespace {

constexpr int GrabCost = 1;
constexpr float MaxLandingWait = 1;  // seconds of game time

// The compact card of the prize that was caught last: a wagon with its slots, a gun at the grade that it has
// after all that was `caught`.
std::optional<RewardItem> GetGrabMachineReward(const RewardData& prize, const RewardData& caught) {
  // A prize with cards is looked up among everything caught, any other prize by itself. Without
  // items there is no card to show.
  RewardItems items = InGame<GameRewardsFactory>()->ItemsOf(prize.CardsRewards.empty() ? prize : caught);
  return items.empty() ? std::nullopt : std::optional(items.back());
}

}  // namespace

const Template GrabMachineTemplate = PlainStation("stop-grab", "crew-diver");

Task<> GrabMachineStageController::StageFlow() {
  co_await DriveToStation();
  co_await _pictures.Loaded();
  // A try that was already bought means that the player had agreed before, so the prompt is
  // skipped. A refusal ends the stop here, with nothing paid.
  if (_battleProgress->Model().BoughtTries == 0 && !co_await _prompt->Ask(ViewName::GrabMachine))
    co_return React(&BlockPassengerAnimator::PlaySadEmotion);

  RewardData reward = co_await _panel->ShowPanel();
  if (reward.IsEmpty()) {
    _passengerEmotionService->PlayNegativeReaction();
    co_return React(&BlockPassengerAnimator::PlayCelebrateEmotion);
  }
  React(&BlockPassengerAnimator::PlayLovedEmotion);
  co_await ShowAndPay(reward.GroupCurrencyData());
  _passengerEmotionService->PlayPositiveReaction();
}

Task<RewardData> GrabMachineGamePanelController::ShowPanel() {
  std::shared_ptr<RenderTexture> texture = _machine->StartSession();
  if (!texture) throw std::runtime_error("there is no claw machine");
  // Made after the check, so that only a session that has started is stopped. Locals go in reverse
  // order: the music is restored first, then the window's showing ends, and the session stops
  // after both.
  ScopeGuard stop([this] { _machine->StopSession(); });
  const GrabMachineSingleParams& params = _configService->Get<GrabMachineBalanceConfig>().singleParams;
  const int bought = _battleProgress->Model().BoughtTries;  // before the program was closed
  // Sets the amount instead of adding to it, so tokens left from an earlier visit don't count.
  // With a grant of 3 and 1 bought try the player starts with 4; a negative grant counts as 0.
  _tokens->SetAmount(std::max(0, params.StartTokensGrant) + bought);

  auto& view = *_viewService->GetView<GrabMachineGameView>(ViewName::GrabMachineGame);
  view.machineImage->Show(std::move(texture));
  view.creditButton->SetKey(MirvexAdKeys::GRAB_MACHINE_CREDIT);
  view.SetBusy(false);
  WindowShowing showing(view);

  _audioService->SetThemeMusicMuted(true);
  _audioService->PlayMusic(MusicSoundType::ClawMachine);
  ScopeGuard restore([this] {
    _audioService->TryStopSound(SoundType::ClawMachineClawMovement);
    _audioService->SetThemeMusicMuted(false);
    // A run that has ended meanwhile is silent.
    if (_audioService->IsMusicPlayed()) _audioService->PlayMusic(MusicSoundType::Ambience);
  });

  int ballsInFlight = 0;
  // The handlers below refer to locals of this coroutine. Declared after ballsInFlight, the
  // connections are destroyed before it.
  Connections connections = ConnectSounds();
  connections += _machine->BallReleased.Connect([&] { ++ballsInFlight; });
  connections += _machine->BallLanded.Connect([&] { ballsInFlight = std::max(0, ballsInFlight - 1); });
  connections += _machine->RewardCaptured.Connect([&](const RewardData& prize) {
    if (auto card = GetGrabMachineReward(prize, _machine->SessionRewards())) view.ShowPrize(*card);
  });

  // Tries bought earlier use up the limit too: with a limit of 3 and 1 bought, 2 credits are left.
  co_await Play(view, params.RewardAdPlaysLimit - bought);
  // The grab button needs no hiding, as both ways out of Play leave it inactive for want of a
  // token.
  for (BaseButton* button : {view.backButton.Get(), static_cast<BaseButton*>(view.creditButton.Get())})
    button->Object().SetActive(false);
  const Clock& clock = World::Current().Clock();
  const double deadline = clock.GameTime() + MaxLandingWait;
  // Lets balls that are still falling count as caught. One that never reports its landing holds
  // the visit up for a second of game time at most.
  co_await Until([&] { return ballsInFlight == 0 || clock.GameTime() >= deadline; });
  // Read while the session is still open, since the result is made before the guards above run.
  co_return _machine->SessionRewards();
}

// Until the player goes back, or the last grab that he can have is over.
Task<> GrabMachineGamePanelController::Play(GrabMachineGameView& view, int credits) {
  while (true) {
    RefreshButtons(view, credits > 0);
    // Gives the position in the list: 0 is back, 1 the credit, 2 the grab. A credit falls through
    // to the `continue` below, and the next round shows its token.
    const int pressed = co_await FirstOf(
        {&view.backButton->OnClicked, &view.creditButton->OnRewardReceived, &view.grabButton->OnClicked});
    if (pressed == 0) co_return;
    if (pressed == 1 && credits > 0) {
      --credits;
      _tokens->Add(1);
      ++_battleProgress->Model().BoughtTries;
      // Saved at once, so that a bought try outlives the closing of the program.
      _battleProgress->SaveData();
    }
    if (pressed != 2 || _machine->IsBusy() || !_tokens->HasEnoughCurrency(GrabCost)) continue;

    _audioService->PlaySound(SoundType::ClawMachineActivateButton);
    _tokens->Spend(GrabCost);
    _machine->TriggerDrop();
    view.PressButton();
    view.SetBusy(true);
    // Shows the spent token. While the claw is busy, back and credit stay hidden even if that
    // token was the last.
    RefreshButtons(view, credits > 0);
    co_await Until([this] { return !_machine->IsBusy(); });
    view.SetBusy(false);
    // With no token and no credit left there is nothing to choose, so the visit ends by itself.
    // With a credit left the loop goes on and offers it beside the back button.
    if (!_tokens->HasEnoughCurrency(GrabCost) && credits <= 0) co_return;
  }
}

// Back appears only when the tokens are spent and the claw rests, so the player uses up his tokens
// before he can leave.
void GrabMachineGamePanelController::RefreshButtons(GrabMachineGameView& view, bool hasCredit) const {
  const bool hasToken = _tokens->HasEnoughCurrency(GrabCost), isOver = !hasToken && !_machine->IsBusy();
  view.SetTokens(_tokens->Amount());
  view.grabButton->Object().SetActive(hasToken);
  view.creditButton->Object().SetActive(isOver && hasCredit);
  view.backButton->Object().SetActive(isOver);
}

Connections GrabMachineGamePanelController::ConnectSounds() {
  auto play = [this](SoundType sound, bool loop = false) {
    return [this, sound, loop] { _audioService->PlaySound(sound, 0, loop); };
  };
  Connections all;
  // This sound loops, so it needs the stop below; ShowPanel stops it as well, in case the visit
  // ends while the claw moves.
  all += _machine->ClawMovementStarted.Connect(play(SoundType::ClawMachineClawMovement, true));
  all += _machine->ClawMovementCompleted.Connect(
      [this] { _audioService->TryStopSound(SoundType::ClawMachineClawMovement); });
  all += _machine->ClawGrabStarted.Connect(play(SoundType::ClawMachineClawGrab));
  all += _machine->ClawReleaseStarted.Connect(play(SoundType::ClawMachineClawRelease));
  all += _machine->RewardCaptured.Connect(
      [this](const RewardData&) { _audioService->PlaySound(SoundType::ClawMachinePrizeDrop); });
  return all;
}

}  // namespace Game::inline Stops
