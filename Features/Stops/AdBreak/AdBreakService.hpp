/*
 * Declares the window that shows a break's reward and the service that decides on the break and
 * runs it. The count and the cancel source belong to one level: Reset starts both afresh, and the
 * end of a run calls it.
 */
#pragma once
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Features/Stops/AdBreak/IAdBreakService.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// Announces a break and shows what it pays. It has no button.
class AdBreakPanel final : public LocalizedWindow {
 public:
  // Made by Build. TryShow fills it before the window opens.
  Ref<RewardsViewLayoutComponent> rewards;

  void Build();
};

class AdBreakService final : public IAdBreakService, public IRunListener, public Living {
 public:
  static constexpr int MAX_SHOWS_PER_LEVEL = 2;

  Task<> TryShow() override;
  void Reset() override;

  void RunEnded() override { Reset(); }

 private:
  // TryShow takes its token from here before its first wait, and renewing the source ends that
  // showing.
  CancelSource _cts;
  int _shownCount = 0;

  Inject<IConfigService> _configService;
  Inject<IAdsService> _adsService;
  Inject<IViewService> _viewService;
  Inject<TimeScaleService> _timeScaleService;
  Inject<ILevelProgressService> _levelProgressService;
};

}  // namespace Game::inline Stops
