/*
 * Keeps a button from being pressed by accident just after it appears. GuardPresses adds a
 * component that switches off the button's UIGroup, watches position, visibility and input each
 * frame, and switches the group on again after enough rest or time. HoldsPressesBack asks these
 * components for their state.
 */
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"

#include "Engine/Input/Input.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float Rest = 0.4f, Longest = 1.5f;  // seconds
constexpr float Dimmed = 0.5f, LightUpSeconds = 0.12f;

class PressGuard final : public Component {
 public:
  explicit PressGuard(Ref<UIPicture> shade) : _shade(shade) {}
  bool IsGuarding() const { return _isGuarding; }

 protected:
  void Enabled() override { Begin(); }

  void LateFrame() override {
    const float alpha = UIGroup::Over(Object()).alpha;
    // Begin sets _seen back to 0, so this happens once for each disappearance. While the button is
    // invisible no time is counted.
    if (alpha <= 0 && _seen > 0) Begin();  // it will appear again with its window
    if (alpha <= 0 || !_isGuarding) return;
    // Unscaled, so the guard also ends while the time of the game stands still.
    const float frame = World::Current().Clock().UnscaledFrameSeconds();
    const Bounds area = Object().Get<UIRect>().AreaInWindow();
    const bool isStill = area.min == _area.min && area.max == _area.max && alpha == _alpha;
    const bool isPressed = _input->WentDown() || _input->IsHeld();
    _area = area, _alpha = alpha;
    // Movement, fading or a press starts the rest anew, but _seen runs on: with a press at 1.3
    // seconds the guard still ends at 1.5.
    _rested = isStill && !isPressed ? _rested + frame : 0;
    _seen += frame;
    if (_rested >= Rest || _seen >= Longest) End();
  }

 private:
  void Begin() {
    _isGuarding = true;
    _seen = _rested = 0;
    Object().Get<UIGroup>().Interactable = false;
    if (!_shade) return;
    // A fade left over from End would go on changing the tint that is set next.
    KillTweens(*_shade);
    _shade->Tint = Paint::Navy.WithAlpha(Dimmed);
  }

  void End() {
    _isGuarding = false;
    Object().Get<UIGroup>().Interactable = true;
    if (_shade) TweenAlpha(*_shade, 0, LightUpSeconds).Unscaled();
  }

  Inject<Input> _input;
  Ref<UIPicture> _shade;  // if it darkens
  Bounds _area;
  float _alpha = 0;
  float _seen = 0, _rested = 0;  // seconds
  bool _isGuarding = true;
};

}  // namespace

void GuardPresses(BaseButton& button, bool darkens) {
  Ref<UIPicture> shade;
  if (darkens) {
    // The shade repeats the button's own picture, so it has the same outline.
    shade = AddPicture(button, button.Object().Get<UIPicture>().Shown()->name).Fill().Name("guard");
    shade->TakesHits = false;
  }
  button.Object().Add<PressGuard>(shade);
}

bool HoldsPressesBack(const SceneObject& window) {
  return std::ranges::any_of(window.FindAllBelow<PressGuard>(), &PressGuard::IsGuarding);
}

}  // namespace Game::inline ViewSystem
