/*
 * Pays the player for a short halt between stages and then shows him an interstitial. TryShow
 * checks its conditions, waits while the game runs on, and then holds the game paused through the
 * reward window, the payment and the ad. Reset cancels a showing at the wait it has reached.
 */
#include "Features/Stops/AdBreak/AdBreakService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Stops/AdBreak/AdBreakBalanceConfig.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Stops {
namespace {

constexpr float SecondsBeforeBreak = 2;  // of game time
constexpr float REWARDS_SHOW_TIME = 2;   // real seconds

}  // namespace

void AdBreakPanel::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Stops::AD_BREAK), false);
  UIRect& row = AddRow(panel, {.spacing = 4});
  UIRect& art = AddBox(row, "art").Size({600, 400});
  AddGlow(art, Paint::Brass.WithAlpha(0.4f)).Size({600, 600});
  AddPicture(art, "ad-break").FillAs(PictureFill::KeepAspect).Size({600, 600});
  rewards = AddRewards(row);
  rewards->MostColumns = 1;
}

Task<> AdBreakService::TryShow() {
  const auto& config = _configService->Get<AdBreakBalanceConfig>();
  // The stage index counts from 0: with showOnlyAfterStage 3, index 1 gives 2 < 3 and no break,
  // while index 2 gives 3 and may have one.
  if (_shownCount >= MAX_SHOWS_PER_LEVEL ||
      _levelProgressService->CurrentStageIndex() + 1 < config.showOnlyAfterStage ||
      !_adsService->IsInterstitialAvailable(MirvexAdKeys::AD_BREAK_STOP))
    co_return;
  // Counted before the first wait, so that another call made meanwhile already sees it.
  ++_shownCount;
  CancelToken token = _cts.Token();
  co_await Seconds(SecondsBeforeBreak).With(token);

  GamePause pause(*_timeScaleService);
  RewardData reward = InGame<StopPrizes>()->Settle(RewardCellParser::Parse(config.Reward));
  auto& panel = *_viewService->GetView<AdBreakPanel>(ViewName::AdBreakPanel);
  panel.rewards->Setup(InGame<GameRewardsFactory>()->ItemsOf(reward));
  WindowShowing showing(panel);
  panel.rewards->Play();
  // Game time stands still under the pause, so this wait has to use real seconds.
  co_await RealSeconds(REWARDS_SHOW_TIME).With(token);

  InGame<IGlobalRewardsService>()->ApplyReward(reward);
  // Shared with the callback, which may outlive this coroutine when the wait is cancelled.
  auto closed = std::make_shared<Promised<bool>>();
  if (_adsService->TryShowInterstitial(MirvexAdKeys::AD_BREAK_STOP, [closed] { closed->Set(true); }))
    co_await Wait(closed->Get()).With(token);  // no battle may run behind the ad
}

void AdBreakService::Reset() {
  _cts.Renew();
  _shownCount = 0;
}

}  // namespace Game::inline Stops
