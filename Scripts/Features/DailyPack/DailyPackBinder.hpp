#pragma once

#include "Features/Shop/ShopRewardPresenter.hpp"
#include "Features/Shop/Views/ShopCards.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"

namespace Game::inline Shop {

class DailyPackBinder final {
 public:
  // Called again each second, so that its timer runs.
  void Bind(ShopFreeCardView& card);

 private:
  void ShowReward();

  Inject<IDailyPackService> _pack;
  Inject<ShopRewardPresenter> _rewardPresenter;
};

}  // namespace Game::inline Shop
