/*
 * Plays the news stand stop: the train drives up, the player is asked, and a scratch card decides
 * the prize that is then settled and paid. ShowPanel draws the sequence before the window opens,
 * and its handlers give out the prizes in the order of the scratches, whichever cells are chosen.
 * The card is over when the cell scratched last reports its reveal.
 */
#include "Features/Stops/NewsStand/NewsStandStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Stops/NewsStand/NewsStandGameView.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline Stops {
namespace {

constexpr float WIN_TRANSITION_DELAY = 1.5f;  // real seconds
constexpr float IDLE_MIN_DELAY = 2, IDLE_MAX_DELAY = 3;

}  // namespace

const Template NewsStandStopTemplate = PlainStation("stop-news", "crew-defender");

Task<> NewsStandStageController::StageFlow() {
  co_await DriveToStation();
  co_await _pictures.Loaded();
  // Stays null when the player declines and also when no card could be built; both end in the sad
  // reaction.
  const NewsStandRewardWeight* won = nullptr;
  if (co_await _prompt->Ask(ViewName::NewsStand)) won = co_await _gamePanelController->ShowPanel();
  if (!won) co_return React(&BlockPassengerAnimator::PlaySadEmotion);

  React(&BlockPassengerAnimator::PlayLovedEmotion);
  RewardData reward = InGame<StopPrizes>()->Settle(RewardCellParser::Parse(won->reward));
  if (reward.IsEmpty()) co_return;
  co_await ShowAndPay(reward);
  _passengerEmotionService->PlayPositiveReaction();
}

Task<const NewsStandRewardWeight*> NewsStandGamePanelController::ShowPanel() {
  const auto& config = _configService->Get<NewsStandBalanceConfig>();
  auto& view = *_viewService->GetView<NewsStandGameView>(ViewName::NewsStandGamePanel);
  std::vector<std::string> sprites;
  for (const NewsStandRewardWeight& row : config.rewards)
    sprites.emplace_back(_iconService->GetFortuneWheelRewardIcon(GetRewardDataType(row.reward)));
  const std::vector<int> sequence =
      NewsStandOutcomeGenerator::DrawCard(config, view.Board(int(sprites.size())),
                                          _commonProgress->Model().NewsStandStats, World::Current().Dice());
  if (sequence.empty()) co_return nullptr;
  // The draw has already counted its drops, so they are saved before the first scratch, whether or
  // not the card gets finished.
  _commonProgress->SaveData();
  view.ResetBoard(sprites);

  size_t scratched = 0;
  const NewsStandCellView* winningCell = nullptr;
  Promised<bool> winIsSeen;
  Task<> idle = StartIdleAnimationLoop(view);
  ScopeGuard endIdle([&idle] { idle.End(); });
  auto onScratchStarted = [&](NewsStandCellView& cell) {
    int prize = sequence[std::min(scratched++, sequence.size() - 1)];
    cell.Initialize(prize, sprites[size_t(prize)]);
    _audioService->PlaySound(SoundType::LuckFieldScratch);
    // The last scratch is the winning one. The cells are locked at the start of its reveal, so
    // that no further scratch begins while it runs.
    if (scratched != sequence.size()) return;
    winningCell = &cell;
    idle.End();
    for (const auto& other : view.cells) other->Lock();
  };
  auto onCellRevealed = [&](NewsStandCellView& cell) {
    // Of two bars with the same prize the first gets the mark, as in DrawCard. The match is used
    // without a check for the end, so Board has to describe these same bars.
    auto bar = std::ranges::find(view.progressBars, cell.SelectedRewardIndex(),
                                 [](auto& one) { return one->rewardIndex; });
    (*bar)->AddProgress();
    if (&cell == winningCell) winIsSeen.Set(true);
  };
  // The handlers hold references to the locals above. Declared after them, the connections are
  // destroyed before them on every way out.
  Connections cells;
  for (const auto& cell : view.cells) {
    cells += cell->ScratchStarted.Connect(onScratchStarted);
    cells += cell->Revealed.Connect(onCellRevealed);
  }

  WindowShowing showing(view);
  co_await winIsSeen.Get();
  _audioService->PlaySound(SoundType::LuckScratchWin);
  view.Celebrate(sequence.back());
  co_await RealSeconds(WIN_TRANSITION_DELAY);
  co_return &config.rewards[size_t(sequence.back())];
}

Task<> NewsStandGamePanelController::StartIdleAnimationLoop(NewsStandGameView& view) {
  for (Random& dice = World::Current().LooksDice();;) {
    co_await Seconds(dice.Number(IDLE_MIN_DELAY, IDLE_MAX_DELAY));
    // Copied anew each time, since more cells may be revealed between two shines. The loop has no
    // end of its own: ShowPanel ends it.
    auto covered = view.cells;
    std::erase_if(covered, [](auto& cell) { return cell->IsRevealed(); });
    if (!covered.empty()) dice.Pick(covered)->PlayIdleShine();
  }
}

}  // namespace Game::inline Stops
