#pragma once
#include "Features/Pages/TowerUpgrade/TowerLevelingControls.hpp"
#include "Features/Pages/TowerUpgrade/TowerPicture.hpp"
#include "Features/Pages/TowerUpgrade/TowerProgressBar.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Pages {

// The train's page. Its arrays go by TowerStatType.
class TowerLevelingPageView final : public BaseWindow {
 public:
  std::array<Ref<TowerCardView>, 3> cards;
  Ref<UpgradeAmountSelector> amountSelector;
  Ref<TowerProgressBarAnimator> progressBarAnimator;
  Ref<TowerPicture> train;
  Ref<BaseButton> reactorButton;
  Ref<UIRect> tooltipPos;

  void Build();
  void SetRank(std::string_view title, std::string_view badge);
  // The bonus, which is shown on top of 100.
  void SetPercent(TowerStatType stat, float percent);
  // The train jumps, and the stat's total counts up.
  void PlayUpgrade(TowerStatType stat, float from, float to);
  void FinishPercentAnimation() { _percentAnimation.Complete(); }

 private:
  std::array<Ref<UIText>, 3> _percents;
  Ref<UIText> _title;
  Ref<UIPicture> _badge;
  Ref<SceneObject> _trainPlace;
  Tween _percentAnimation, _upgradeAnimation;
};

}  // namespace Game::inline Pages
