/*
 * Runs the coin toss stop, from the arrival at the station to the payment. The stage waits for the
 * panel controller, which asks the player, draws the outcome, has the view act it out and returns
 * the reward after the last tap. The outcome is settled before the coin moves, so the animation
 * only shows it. Draws from the table are counted in the controller's statistic, which carries
 * over to later tosses.
 */
#include "Features/Stops/FlipCoin/FlipCoinStageController.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Stops/FlipCoin/FlipCoinPanel.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline Stops {
namespace {

constexpr float TossResultSeconds = 1.5f;

}  // namespace

const Template FlipCoinTemplate = PlainStation("stop-coin", "crew-gunslinger");

Task<> FlipCoinStageController::StageFlow() {
  co_await DriveToStation();
  // The panel draws from this picture group, so it isn't opened until the group is loaded.
  co_await _pictures.Loaded();
  // An empty optional stands for both a lost toss and a declined prompt. A won toss without a
  // prize still holds a value and gets the positive reaction.
  if (std::optional<RewardData> reward = co_await _panel->ShowPanel()) {
    Pay(*reward);
    _passengerEmotionService->PlayPositiveReaction();
    React(&BlockPassengerAnimator::PlayAngryEmotion);
  } else {
    _passengerEmotionService->PlayNegativeReaction();
    React(&BlockPassengerAnimator::PlayCelebrateEmotion);
  }
}

Task<std::optional<RewardData>> FlipCoinPanelController::ShowPanel() {
  if (!co_await _prompt->Ask(ViewName::FlipCoinPanel)) co_return std::nullopt;
  const auto& config = _configService->Get<FlipCoinBalanceConfig>();
  auto& view = *_viewService->GetView<FlipCoinPanel>(ViewName::FlipCoinChoiceContent);
  view.PrepareView();
  WindowShowing showing(view);

  // FirstOf gives the position of the clicked button, which is cast straight to a side: 0 is Heads
  // and 1 is Tails. The order of this list must match the enum.
  auto called =
      FlipCoinPanel::Side(co_await FirstOf({&view.headsButton->OnClicked, &view.tailsButton->OnClicked}));
  // With maximum luck RollWin isn't called at all, so such a win leaves the statistic unchanged.
  bool isWon = _luckService->IsMaxLuck() || RollWin(config, _stats, World::Current().Dice());
  _audioService->PlaySound(SoundType::CoinFlip);
  // The guard lasts until the method ends, so the sound is also stopped when the flow is abandoned
  // midway.
  ScopeGuard silence([this] { _audioService->TrySoftStopSound(SoundType::CoinFlip); });
  // On a loss 1 - called gives the other side: 1 for called heads, 0 for called tails.
  co_await view.Toss(called, isWon ? called : FlipCoinPanel::Side(1 - called));
  _audioService->PlaySound(isWon ? SoundType::CoinWin : SoundType::CoinLose);
  view.ShowResult(isWon);
  co_await Seconds(TossResultSeconds);
  co_await view.FadeCoin();

  std::optional<RewardData> reward;
  if (isWon) {
    reward = InGame<StopPrizes>()->Settle(RewardCellParser::Parse(config.reward));
    if (reward->IsEmpty()) Log::Gameplay::Warn("[FlipCoin] the table has no reward for a won toss");
    RewardItems items = InGame<GameRewardsFactory>()->ItemsOf(*reward);
    view.rewards->Scale(items.size() > 2 ? 1 : 1.6f).Setup(items);
    view.rewards->Play();
  }
  // Claiming needs something to claim, so a win with an empty reward gets the continue button just
  // like a loss.
  BaseButton& button = reward && !reward->IsEmpty() ? *view.claimButton : *view.continueButton;
  view.escapeButton = button;
  button.Show();
  co_await FirstOf({&button.OnClicked});
  co_return reward;
}

// Each row's base weight is adjusted by how often that row has come up, then one row is drawn and
// counted.
bool FlipCoinPanelController::RollWin(const FlipCoinBalanceConfig& config, CardsGiveOutStatistic& stats,
                                      Random& dice) {
  // This fair toss isn't counted, as there is no row to count it for.
  if (config.results.empty()) return dice.Index(2) == 0;
  std::vector<float> weights;
  for (const FlipCoinResultWeight& row : config.results) {
    // One weight is added per row, so the number of weights so far is the current row's index: 2
    // for the third row. History belongs to positions, and reordering the table hands it to other
    // rows.
    int drops = stats.Count(int(weights.size()));
    weights.push_back(GameplayTools::BalanceWeightByHistory(row.weight, float(drops),
                                                            float(stats.TotalCount()), config.coef));
    Console::Message("[FlipCoin] {}: base {}, dropped {}/{}, balanced {:.2f}", EnumName(row.result),
                     row.weight, drops, stats.TotalCount(), weights.back());
  }
  int picked = GameplayTools::GetRandomWeightedIndex(weights, RollWith(dice));
  stats.PlusCountForIndex(picked);
  FlipCoinResult result = config.results[size_t(picked)].result;
  Console::Message("[FlipCoin] winner -> {} (total drops {})", EnumName(result), stats.TotalCount());
  // A row marked none counts as a loss too.
  return result == FlipCoinResult::win;
}

}  // namespace Game::inline Stops
