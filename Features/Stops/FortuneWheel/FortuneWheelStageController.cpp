/*
 * Runs the fortune wheel stop as a loop of spins, each paid before the next is offered. The stage
 * picks a passenger for the stand, builds the segments around him and hands them to the wheel; a
 * spin then asks the player, draws a winner, turns the wheel to it and pays. Since a prize can
 * change what the train is able to take, the segments are built again before a further spin. The
 * loop ends at the payment limit, on a refusal, or when no segment can be granted.
 */
#include "Features/Stops/FortuneWheel/FortuneWheelStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/Views/StopFigure.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Stops {
namespace {

constexpr float SHOW_WINNER_DELAY = 0.4f;    // seconds
constexpr float BetweenSpinsSeconds = 0.6f;  // to see what the prize does to the train

}  // namespace

Task<> FortuneWheelStageController::StageFlow() {
  EnableStation();
  // The wheel has to be known before the passenger is spawned on its stand, and the passenger
  // before the rewards, which are adapted to him.
  _wheel = Stop<FortuneWheelStopComponent>();
  SpawnStopPassenger();
  BuildRewards();
  co_await TowerMovingToPoint(0, true);
  while (Payments() < MostPayments()) {
    if (!FortuneWheelWinnerSelector::HasCandidates(_rewards)) {
      Log::Gameplay::Warn("Fortune wheel: no eligible rewards{0}",
                          Payments() > 0 ? " for another spin" : "; ending the stop without a spin");
      break;
    }
    if (!co_await SpinAndPay()) break;
  }
  if (Payments() > 0)
    _passengerEmotionService->PlayPositiveReaction();
  else
    _passengerEmotionService->PlayNegativeReaction();
}

Task<bool> FortuneWheelStageController::SpinAndPay() {
  // The first spin is asked for without an ad key and leaves the count at 0; a later one sets it
  // to 1. A count that isn't 0 skips the prompt, so a spin already bought isn't asked for twice.
  // The variable is a reference, so the assignment changes the model that is saved next.
  if (int& bought = _battleProgress->Model().BoughtTries; bought == 0) {
    const bool isForAd = Payments() > 0;
    if (!co_await _prompt->Ask(ViewName::FortuneWheel,
                               isForAd ? MirvexAdKeys::FORTUNE_WHEEL_REROLL : nullptr))
      co_return false;
    bought = isForAd;
    _battleProgress->SaveData();
  }
  // A level-up on the way here may have filled the slot or reached the grade that a segment promises.
  if (!_rewardFactory->IsUpToDate(_rewards)) BuildRewards();
  int winner = _winnerSelector->Pick(_rewards, _configService->Get<FortuneWheelBalanceConfig>().coef,
                                     World::Current().Dice());
  if (winner < 0) co_return false;
  {
    _audioService->PlaySound(SoundType::TrainWheelOfFortuneSpin);
    // The block ends before the payment, so the spinning sound stops there and doesn't run on
    // under the prize.
    ScopeGuard silence(
        [&audio = *_audioService] { audio.TrySoftStopSound(SoundType::TrainWheelOfFortuneSpin); });
    co_await _wheel->Spin(winner);
    _audioService->PlaySound(SoundType::CoinWin);
    co_await Seconds(SHOW_WINNER_DELAY);
  }
  // A copy, so the prize doesn't depend on _rewards staying the same during the waits that follow.
  const FortuneWheelReward won = _rewards[size_t(winner)];
  co_await ShowAndPay(won.Data);

  bool hasBoarded = won.BoardingPassengersCount() > 0;
  if (hasBoarded) _wheel->passengerRoot->DestroyChildren();
  // The segments are the same as before; setting them again hides the large prize preview and
  // resets the wheel for its next spin.
  _wheel->SetRewards(_rewards);
  co_await Seconds(BetweenSpinsSeconds);
  co_await Until([this] { return !_discoveredController->IsShowing(); });
  // After the last payment the old segments stay, as no spin will use them.
  if (Payments() < MostPayments()) {
    if (hasBoarded) SpawnStopPassenger();
    BuildRewards();
  }
  co_return true;
}

void FortuneWheelStageController::SpawnStopPassenger() {
  auto passenger = _passengerSelector->RollUnlockedPassenger();
  // If the fallback finds nobody either, the stand stays empty and the type is none.
  if (!passenger) passenger = GetLowestLevelPassenger();
  _passenger = passenger ? passenger->ConfigData->passengerType : PassengerType::none;
  // The qualifier is needed: without it the name would mean this method, which takes no arguments.
  if (passenger) Game::SpawnStopPassenger(*passenger->viewConfig, *_wheel->passengerRoot);
}

std::shared_ptr<PassengerConfig> FortuneWheelStageController::GetLowestLevelPassenger() const {
  const auto* levels = _configService->Find<PassengerUnlockLevelsData>();
  auto lowest = levels ? levels->FirstSkipped(INT32_MAX, [](PassengerType) { return false; }) : std::nullopt;
  auto passenger = lowest ? _passengerHolder->GetSpecial(*lowest) : nullptr;
  // Reached when there is no level table, when it names nobody, or when the holder doesn't know
  // the passenger it names.
  return passenger ? passenger : _passengerHolder->GetRandomSpecial(false);
}

void FortuneWheelStageController::BuildRewards() {
  _rewards = _rewardFactory->Create(_configService->Get<FortuneWheelBalanceConfig>(), _passenger);
  _wheel->SetRewards(_rewards);
}

}  // namespace Game::inline Stops
