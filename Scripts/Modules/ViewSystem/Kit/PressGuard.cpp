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
  explicit PressGuard(UIPicture& shade) : _shade(shade) {}

 protected:
  void Enabled() override { Begin(); }

  void LateFrame() override {
    const float alpha = UIGroup::Over(Object()).alpha;
    if (alpha <= 0 && _seen > 0) Begin();  // it will appear again with its window
    if (alpha <= 0 || !_isGuarding) return;
    const float frame = World::Current().Clock().UnscaledFrameSeconds();
    const Bounds area = Object().Get<UIRect>().AreaInWindow();
    const bool isStill = area.min == _area.min && area.max == _area.max && alpha == _alpha;
    const bool isPressed = _input->WentDown() || _input->IsHeld();
    _area = area, _alpha = alpha;
    _rested = isStill && !isPressed ? _rested + frame : 0;
    _seen += frame;
    if (_rested >= Rest || _seen >= Longest) End();
  }

 private:
  void Begin() {
    _isGuarding = true;
    _seen = _rested = 0;
    Object().Get<UIGroup>().Interactable = false;
    KillTweens(*_shade);
    _shade->Tint = Paint::Navy.WithAlpha(Dimmed);
  }

  void End() {
    _isGuarding = false;
    Object().Get<UIGroup>().Interactable = true;
    TweenAlpha(*_shade, 0, LightUpSeconds).Unscaled();
  }

  Inject<Input> _input;
  Ref<UIPicture> _shade;
  Bounds _area;
  float _alpha = 0;
  float _seen = 0, _rested = 0;  // seconds
  bool _isGuarding = true;
};

}  // namespace

void GuardPresses(BaseButton& button) {
  UIPicture& shade = AddPicture(button, button.Object().Get<UIPicture>().Shown()->name).Fill().Name("guard");
  shade.TakesHits = false;
  button.Object().Add<PressGuard>(shade);
}

}  // namespace Game::inline ViewSystem
