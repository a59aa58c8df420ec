#pragma once

#include "Features/Shop/ShopPageController.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Tutorial/Lesson.hpp"

namespace Game::inline Shop {

// Leads to the Store tab and the free pack. It has no id: it comes until the pack is taken.
class DailyPackTutorialLogic final : public TutorialLogic {
 public:
  Task<bool> TutorialFlow() override;

 private:
  Inject<IDailyPackService> _pack;
  Inject<ShopRewardPresenter> _rewardPresenter;
  InGame<IGameUIHolder> _windows;
  InGame<ShopPageController> _page;
};

}  // namespace Game::inline Shop
