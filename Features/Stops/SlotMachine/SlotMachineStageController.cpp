/*
 * Runs a slot machine stop from the arrival at the station to the payout. StageFlow hands level
 * and stage to the panel controller, which asks the player, lets SlotMachineOutcomeGenerator
 * decide the result, and only then plays the spin and shows the rewards. The result is thus fixed
 * and saved before a reel moves, and the view merely displays it. What ShowPanel returns is paid
 * by StageFlow; an empty result means that no game was played.
 */
#include "Features/Stops/SlotMachine/SlotMachineStageController.hpp"

#include <numeric>

#include "Engine/Core/Console.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Stops/SlotMachine/SlotMachineView.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Stops {
namespace {

constexpr float ReelStagger = 0.35f;  // seconds by which each reel turns longer than the one before
constexpr PumpData WinnerPump{0.05f, 0.12f, 1.15f};
constexpr float SlotsLeavingSeconds = 0.5f;

}  // namespace

const Template SlotMachineTemplate = PlainStation("stop-slots", "crew-gangster");

Task<> SlotMachineStageController::StageFlow() {
  co_await DriveToStation();
  co_await _pictures.Loaded();
  // Scripted spins count stages from 1, while CurrentStageIndex starts at 0, hence the + 1.
  std::optional<RewardData> reward = co_await _panel->ShowPanel(
      _generalProgressService->LevelShowNumber(), _levelProgressService->CurrentStageIndex() + 1);
  if (!reward) co_return React(&BlockPassengerAnimator::PlaySadEmotion);
  Pay(*reward);
  _passengerEmotionService->PlayPositiveReaction();
  React(&BlockPassengerAnimator::PlayLovedEmotion);
  co_await Seconds(SlotsLeavingSeconds);
}

Task<std::optional<RewardData>> SlotMachinePanelController::ShowPanel(int level, int stage) {
  const auto& config = _configService->Get<SlotMachineBalanceConfig>();
  // RollGame needs at least one outcome and one reward row, so this is checked before the player
  // is even asked.
  if (config.outcomes.empty() || config.rewards.empty()) {
    Console::Error("[SlotMachine] balance config is missing or empty, skipping the game");
    co_return std::nullopt;
  }
  if (!co_await _prompt->Ask(ViewName::SlotMachine)) co_return std::nullopt;

  auto& view = *_viewService->GetView<SlotMachineView>(ViewName::SlotMachineContent);
  InitList(view, config);
  view.RerollPrepares();
  WindowShowing showing(view);
  // The rows that the reels showed last, from which the next spin starts. The first spin starts
  // with row 0 on all three.
  Prizes lastPrizes{};
  // The number goes up with each reroll, so a script can set the second spin of a stage separately
  // from the first.
  for (int number = 1;; ++number) {
    Prizes prizes = SlotMachineOutcomeGenerator::RollGame(config, _commonProgress->Model().SlotMachineStats,
                                                          {level, stage, number}, World::Current().Dice());
    // Saved before the animation, so the counted drops are kept even if the program is closed
    // while the reels turn.
    _commonProgress->SaveData();
    co_await Spin(view, prizes, std::exchange(lastPrizes, prizes));
    RewardData reward = co_await ShowRewards(view, config, prizes);
    // Nothing shows the reroll button at present.
    if (co_await FirstOf({&view.confirmButton->OnClicked, &view.rerollButton->OnClicked}) == 0)
      co_return reward;
    view.RerollPrepares();
  }
}

// Each slot gets the places 0 to n - 1, equal to the indexes of the reward rows. That's why a
// prize can be passed to Spin and CellOf without conversion.
void SlotMachinePanelController::InitList(SlotMachineView& view, const SlotMachineBalanceConfig& config) {
  std::vector<int> prizes(config.rewards.size());
  std::iota(prizes.begin(), prizes.end(), 0);
  for (const Ref<CasinoSlot>& slot : view.slots) {
    // The callback stays with the slot after this method returns and refers to `config`, so the
    // table has to outlive it. Only the first cell of a row supplies the picture.
    slot->OnPreviewCalled.Set([this, &config](UIPicture& cell, int place) {
      const auto& cells = config.rewards[size_t(place)].reward.Rewards;
      cell.Show(_iconService->GetSlotMachinePreview(cells.empty() ? "" : cells.begin()->first));
    });
    slot->Initialize(prizes);
  }
}

Task<> SlotMachinePanelController::Spin(SlotMachineView& view, Prizes prizes, Prizes lastPrizes) {
  co_await RealSeconds(view.showDuration);
  co_await view.PullLever();
  _audioService->PlaySound(SoundType::BonusFortuneSpinner);
  // Stops the sound however the coroutine ends, also when it is destroyed in the middle of a spin.
  ScopeGuard silence([this] { _audioService->TrySoftStopSound(SoundType::BonusFortuneSpinner); });
  // All reels are started before the first one is awaited; awaiting inside this loop would turn
  // them one after another. The extra times are 0, 0.35 and 0.7 seconds.
  std::vector<Wait> reels;
  for (size_t i = 0; i < prizes.size(); ++i)
    reels.push_back(view.slots[i]->Spin(prizes[i], lastPrizes[i], float(i) * ReelStagger));
  view.spinSkipButton->OnClicked.Set([&view] {
    for (const Ref<CasinoSlot>& slot : view.slots) slot->SkipSpin();
  });
  view.spinSkipButton->Show();
  // The reels end in this order because of their stagger, so each tap falls on the stop of its own
  // reel.
  for (const Wait& reel : reels) {
    co_await reel;
    _audioService->PlaySound(UISoundType::Tap);
  }
  view.spinSkipButton->HideImmediately();
}

Task<RewardData> SlotMachinePanelController::ShowRewards(SlotMachineView& view,
                                                         const SlotMachineBalanceConfig& config,
                                                         Prizes prizes) {
  bool isJackpot = SlotMachineOutcomeGenerator::IsJackpot(config, prizes);
  for (size_t i = 0; i < prizes.size(); ++i)
    if (UIPicture* cell = view.slots[i]->CellOf(prizes[i])) PumpAnim::Pump(cell->Object(), WinnerPump);
  view.ShowResult(prizes, isJackpot);
  _audioService->PlaySound(isJackpot ? SoundType::LuckScratchWin : SoundType::CoinWin);

  // The settled reward is what the player gets. Grouping is done on a copy, so it affects the
  // display and not the value returned.
  RewardData reward = InGame<StopPrizes>()->Settle(SlotMachineOutcomeGenerator::HandleResult(config, prizes));
  RewardData shown = reward;
  shown.GroupCurrencyData();
  view.rewards->Scale(isJackpot ? 1.4f : 1).Setup(InGame<GameRewardsFactory>()->ItemsOf(shown));
  co_await view.rewards->Play();
  // Shown only after the rewards have played, so the claim that ShowPanel waits for can't come
  // earlier.
  view.confirmButton->Show();
  co_return reward;
}

}  // namespace Game::inline Stops
