#pragma once
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// What a stop asks before its game: a title, a line, skip and go. The views DeathPoint, NewsStand,
// GrabMachine, SlotMachine, FlipCoinPanel and FortuneWheel are this one, each with its row of texts.
class StopPromptView final : public LocalizedWindow {
 public:
  Ref<BaseButton> skipButton, goButton;
  Ref<RewardButton> goForAdButton;

  void Build(enum ViewName name);
};

template <ViewName Name>
void BuildStopPrompt(SceneObject& root) {
  if (!root.Find<UIRect>()) root.Add<UIRect>().Fill();
  root.Add<UIGroup>();
  root.Add<StopPromptView>().Build(Name);
}

class StopPrompt final {
 public:
  // True when the player goes on. With one of MirvexAdKeys that takes an ad. Escape answers nothing.
  Task<bool> Ask(ViewName name, const char* adKey = nullptr);

 private:
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline Stops
