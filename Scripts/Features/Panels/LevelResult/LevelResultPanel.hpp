#pragma once
#include "Engine/UI/UIText.hpp"
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Panels {

// The weeping driver over the title, in the upper half of a screen. Gives the sign.
UIPicture& AddDefeat(UIParent parent, std::string_view title);

// The last screen of a run. It has a victory and a defeat side, of which one is seen.
class LevelResultPanel final : public LocalizedWindow {
 public:
  Ref<BaseButton> ConfirmButton, SkillsButton;

  void Build();
  void SetResult(bool isWon, std::string_view route, std::string_view stops);
  // They pop in one after another. Without any there is no room for them.
  void SetRewards(const RewardItems& items);

 private:
  void BuildSide(Ref<SceneObject>& side, bool isWon);

  Ref<SceneObject> _winObject, _defeatObject, _rewards;
  Ref<RewardsViewLayoutComponent> _rewardsLayout;
  Ref<UIText> _routeText, _stopsText;
};

}  // namespace Game::inline Panels
