#pragma once

#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Rewards/Views/RewardItem.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline DailyRewards {

// One day of the cycle, in one of its three looks.
class DailyRewardCardView final : public Component {
 public:
  struct Definition {
    int dayIndex;
    RewardItems items;
    bool isLast;
  };

  Event<> OnClicked;

  explicit DailyRewardCardView(Definition definition) : _day(std::move(definition)) {}

  DailyRewardDayState State() const { return _state; }
  void SetState(DailyRewardDayState state);
  // Turns it into a claimed one. Over when the effect has been seen.
  Task<> PlayClaimEffect();

 private:
  void AddGoods(UIRect& body);
  void AddLastDaysGoods(UIRect& body);

  const Definition _day;
  DailyRewardDayState _state = DailyRewardDayState::Future;
  Ref<SceneObject> _look, _check;
  Inject<ILocalizationService> _texts;
  Inject<GameRewardsShowAnimHandler> _showAnimHandler;
};

class DailyRewardsPanel final : public LocalizedWindow {
 public:
  bool IsClaiming = false;  // meanwhile it refuses to hide

  void Build();
  // Removes the cards, and makes room for so many days.
  void ClearCards(int daysCount);
  DailyRewardCardView& CreateCard(DailyRewardCardView::Definition definition);
  const UIRect& TooltipRoot() const { return *_lastDayRoot; }

  Wait HideAsync() override { return IsClaiming ? Wait() : BaseWindow::HideAsync(); }

 private:
  void AddHeader(UIRect& panel);

  Ref<UIRect> _daysRoot, _lastDayRoot;
  float _dayScale = 1;
  Inject<IIconService> _icons;
};

// Opens the panel from the lobby. It is there once the rewards are unlocked, with a dot while one waits.
class DailyRewardsEntryButton final : public BaseButton {
 public:
  Ref<SceneObject> notify;

 protected:
  void OnAwake() override;

 private:
  void Refresh(bool immediate);

  Connection _onChanged;
  Inject<IDailyRewardsService> _dailyRewards;
};

void AddDailyRewardsButton(UIParent battlePage, ILocalizationService& texts);

}  // namespace Game::inline DailyRewards
