#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline LevelHud {

// A figure of the train at the top of the screen, and the ways in which it calls for attention.
class LevelInfoBarView : public Component {
 public:
  // ---- set by the template
  Ref<Slider> slider;  // not every figure has a bar
  Ref<UIText> text, titleText;
  Ref<UIPicture> statChangeEffect;            // an arrow that points up
  Ref<UIPicture> effectAnim;                  // light over the whole bar
  std::vector<Ref<SceneObject>> pumpObjects;  // itself if there are none

  void Pump();
  void StatChangeAnim(bool plus);
  void CompleteAnim();
};

// The experience of the run. Experience flies to its target.
class ExpBarView final : public LevelInfoBarView {
 public:
  Ref<UIPicture> whiteFillImage;  // what has come, before the bar itself gets there: SetAmount
  Ref<SceneObject> flightTarget;
};

}  // namespace Game::inline LevelHud
