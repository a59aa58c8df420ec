/*
 * Declares the controller behind the train's tab, which links the page's view to leveling,
 * currency, skins and rewards. The container's owner calls it through IPageController, while
 * lessons reach into the page through the pointers it exposes. Its own state is small: the view,
 * the last rank seen and a flag for a milestone, both of which shape the next progress animation.
 */
#pragma once
#include "Features/BoosterButton/BoosterRewardResult.hpp"
#include "Features/HeroSkins/SkinRewardResultController.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPageView.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/ViewSystem/IPageController.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Pages {

// Sells the train's upgrades. It also pays the milestones, which nobody else does.
class TowerLevelingPanelController final : public IPageController {
 public:
  // Must have set the view before Show or Hide is called, since they use it without a check.
  Task<> Initialize() override;
  void Show() override;
  void Hide() override { _view->Hide(); }

  // For lessons. Nothing before Initialize.
  TowerLevelingPageView* View() const { return _view.Get(); }
  BaseButton* ReactorButton() const { return _view ? _view->reactorButton.Get() : nullptr; }
  bool IsBoosterRewardShown() const { return _boosterRewardResult->IsShown(); }
  UIRect* GetCardRect(TowerStatType stat) const {
    return _view ? &_view->cards[size_t(stat)]->ButtonRect() : nullptr;
  }

 private:
  const TowerLevelingConfig& Config() const { return _configService->Get<TowerLevelingConfig>(); }
  // At least 1 while the stat has upgrades left, otherwise 0.
  int GetRequestedCount(TowerStatType stat, int segment) const;
  int GetPurchaseCount(TowerStatType stat, int segment) const;  // all that is requested, or none
  void Buy(TowerStatType stat);
  void ShowNote(std::string_view key);

  void Refresh();
  void RefreshOnTowerUpgraded();
  TowerMilestoneReward WithoutOwnedSkin(const TowerMilestoneReward& reward) const;
  void HandleMilestoneReached(const TowerMilestoneReward& reached);
  TowerProgress GetProgress() const;
  std::optional<TowerMilestoneInfo> GetTarget(int index) const;
  TowerMilestoneInfo RankMilestone(int rank) const;
  TowerMilestoneInfo RewardMilestone(const TowerMilestoneReward& reward) const;

  Ref<TowerLevelingPageView> _view;
  // Set by Show and by each upgrade while the page is shown.
  int _lastRank = 0;
  // Raised when a milestone is paid and lowered by the next upgrade event, shown or not.
  bool _milestoneJustReached = false;
  // The connected callbacks capture this, so they must not outlive the controller.
  Connections _connections;

  // Read during construction, so a current container has to exist at that moment; Initialize later
  // passes it on to create the view.
  Container& _container = *Container::Current();
  Inject<IViewService> _viewService;
  Inject<ITowerLevelingService> _leveling;
  Inject<SoftCurrencyService> _softCurrencyService;
  Inject<InLevelCurrencyService> _inLevelCurrencyService;
  Inject<IConfigService> _configService;
  Inject<IInfoTooltipService> _infoTooltipService;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<ICurrencyRefillService> _currencyRefillService;
  Inject<IIconService> _iconService;
  Inject<ILocalizationService> _localizationService;
  Inject<SkinRewardResultController> _skinRewardResult;
  Inject<BoosterRewardResultController> _boosterRewardResult;
  Inject<IBoosterDescriptionService> _boosterDescriptionService;
};

}  // namespace Game::inline Pages
