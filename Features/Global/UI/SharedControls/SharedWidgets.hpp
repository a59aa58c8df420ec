#pragma once

#include "Engine/Tween/Curve.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

// Small components that windows place where they need them.
namespace Game::inline SharedControls {

// On a text: keeps two ornaments, which are its children, beside what is written.
class HeaderOrnamentsLayout final : public Component {
 public:
  Ref<UIRect> Left, Right;
  float Spacing = 24;

 protected:
  void LateFrame() override;
};

// On a tiled picture: lets it drift.
class ScrollingTextureUI final : public Component {
 public:
  Vec2 Speed{0.05f, 0.05f};  // pictures a second
  bool UseUnscaledTime = true;

 protected:
  void EveryFrame() override;
};

// On a picture with a material of its own: tells it where the picture lies on a backdrop, from 0 to 1, as
// _BackdropX, _BackdropY, _BackdropWidth and _BackdropHeight.
class UIBackdropBlur final : public Component {
 public:
  Ref<UIRect> Backdrop;

 protected:
  void LateFrame() override;
};

// An area that clicks when it is pressed, without sound or motion.
class CloseSpace final : public BaseButton {
 protected:
  void OnAwake() override;
  void ClickSound() override {}
  void ClickVibration() override {}
};
// Over all that the window shows.
CloseSpace& AddCloseSpace(UIParent window);

// A word that rises and fades, in real time.
class FloatingText final : public Component {
 public:
  std::shared_ptr<const Curve> RiseCurve;
  float TweenTimeScale = 1;

  void Localize(std::string_view text) { Object().Get<UIText>().SetText(text); }
  Tween PlayAnimation();
  // Without a text it is destroyed at once.
  Task<> PlayAnimationWithSelfDestroy(std::string text, std::optional<float> timeScale = {});
};
FloatingText& AddFloatingText(UIParent parent, const TextStyle& style);

}  // namespace Game::inline SharedControls
