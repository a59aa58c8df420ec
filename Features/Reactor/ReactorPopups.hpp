#pragma once

#include <vector>

#include "Features/BoosterButton/IBoosterDescriptionService.hpp"
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Reactor/IReactorBalanceService.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/Reactor/ReactorViews.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Reactor {

struct ReactorLevelUpEntry {
  BoosterType Type;
  int OldLevel, NewLevel;
};

// One booster with its level and damage. It is equipped, taken off and upgraded here.
class ReactorAbilityCardPopupController final {
 public:
  Event<BoosterType> EquipRequested;
  Event<const ReactorLevelUpEntry&> Upgraded;

  void Show(BoosterType type);
  void Hide();
  bool IsShown() const { return _view && _view->IsShown(); }
  // Nothing before the first show.
  BaseButton* UpgradeButton() const { return _view ? _view->upgradeButton.Get() : nullptr; }
  BaseButton* EquipButton() const { return _view ? _view->equipButton.Get() : nullptr; }

 private:
  void Refresh(bool animate);
  std::string DamageAt(int level) const;
  void OnEquipClicked();
  void OnUpgradeClicked();

  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  Inject<IBoosterDescriptionService> _descriptionService;
  Inject<IConfigService> _configs;
  Inject<IReactorCollectionService> _collection;
  Inject<IReactorBalanceService> _balance;
  Inject<IInfoTooltipService> _infoTooltipService;
  Inject<ILocalizationService> _localizationService;
  Ref<ReactorAbilityCardPopupView> _view;
  BoosterType _type = BoosterType::none;
  Connections _buttons;
  Connection _onChanged;
};

// The cards of a summon pop up one by one, and then they can be claimed.
class ReactorCraftResultController final : public Living {
 public:
  // Over when its window is closed.
  Task<> Show(ReactorCards result);
  bool IsShown() const { return _view && _view->IsShown(); }
  BaseButton* ClaimButton() const { return _view ? _view->claimButton.Get() : nullptr; }

 private:
  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  GameRewardsShowAnimHandler _showAnimHandler;
  Ref<ReactorAbilityResultPanelView> _view;
};

class ReactorLevelUpController final {
 public:
  // Over when its window is closed. Without entries it doesn't open.
  Wait Show(const std::vector<ReactorLevelUpEntry>& entries);
  bool IsShown() const { return _view && _view->IsShown(); }

 private:
  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  Inject<IBoosterDescriptionService> _descriptionService;
  Inject<ILocalizationService> _localizationService;
  GameRewardsShowAnimHandler _showAnimHandler;
  Ref<ReactorLevelUpPanelView> _view;
};

// "Lv. 3".
std::string AbilityLevelText(ILocalizationService& texts, int level);

}  // namespace Game::inline Reactor
