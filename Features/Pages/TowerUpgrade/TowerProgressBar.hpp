#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Pages {

enum class TowerMilestoneKind { Coins = 0, Rank = 1, Skin = 2, Booster = 3 };

// What an icon of the milestone bar shows.
struct TowerMilestoneInfo {
  TowerMilestoneKind Kind = TowerMilestoneKind::Coins;
  std::string Preview, Caption;
  std::string_view SkinRarityBack = {};
};

// What the bar shows. An icon without a milestone is hidden.
struct TowerProgress {
  float fill = 0;
  int level = 0;
  std::optional<TowerMilestoneInfo> completed, current, next;
};

class TowerProgressBarIcon final : public Component, public Placed<TowerProgressBarIcon> {
 public:
  enum class Role { Completed, Current, Next };

  void Build(Role role);
  void SetMilestone(const std::optional<TowerMilestoneInfo>& info);
  Tween SetCompletedIcon(float duration);

 private:
  Ref<UIPicture> _checkmarkImage, _skinRarityBack, _progressIconBackground;
  Ref<UIText> _globalLevelText;
  float _size = 0;
};

// The way from the last milestone to the coming one, and the one after that. It moves in real time.
class TowerProgressBarAnimator final : public Component, public Placed<TowerProgressBarAnimator> {
 public:
  void Build();
  void SetupProgressBar(const TowerProgress& progress);
  void AnimateProgressBar(const TowerProgress& progress);
  // The bar runs full, and the icons move on by one.
  void AnimateMilestoneReached(const TowerProgress& progress);

 private:
  void SetIcons(const TowerProgress& progress);
  Tween MoveFill(float to, float seconds);

  Ref<Slider> _slider;
  Ref<TowerProgressBarIcon> _completedBlock, _currentBlock, _nextBlock;
  Ref<SceneObject> _icons, _sliderTooltip, _wayOn;
  Ref<UIText> _currentLevelTooltip;
  Tween _animation;
};

}  // namespace Game::inline Pages
