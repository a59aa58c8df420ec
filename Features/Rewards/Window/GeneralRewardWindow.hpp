#pragma once
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Rewards {

// Shows a reward that the player confirms.
class GeneralRewardWindow final : public BaseWindow {
 public:
  Ref<RewardsViewLayoutComponent> rewards;
  Ref<BaseButton> confirmButton;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Rewards
