/*
 * Holds the behaviour of several small components that sit on a text, a picture or a touch area
 * and find their partners on the same object. Ornaments, drifting and blur are worked out anew
 * each frame, so they follow changes without being told. The closing area reacts to presses, and
 * the floating text runs once for each call.
 */
#include "Features/Global/UI/SharedControls/SharedWidgets.hpp"

#include "Engine/Graphics/Material.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline SharedControls {
namespace {

constexpr float FloatWay = 60, FloatSeconds = 1.5f, FloatFadeIn = 0.2f, FloatFadeOut = 0.3f;
constexpr float FloatFirstAlpha = 0.3f, FloatLastAlpha = 0.1f;

}  // namespace

void HeaderOrnamentsLayout::LateFrame() {
  auto& text = Object().Get<UIText>();
  if (text.Text().empty()) return;
  // For a text 600 wide with 400 written, half is 200 and slack 100. Aligned left, the writing's
  // middle is at -100; a left ornament 50 wide then goes to -100 - 200 - 24 - 25 = -349.
  float half = text.WrittenSize().x / 2, slack = text.Rect().Size().x / 2 - half;
  TextAlign align = text.Style().align;
  float middle = align == TextAlign::Left ? -slack : align == TextAlign::Right ? slack : 0;
  if (Left) Left->Center({middle - half - Spacing - Left->Size().x / 2, 0});
  if (Right) Right->Center({middle + half + Spacing + Right->Size().x / 2, 0});
}

void ScrollingTextureUI::EveryFrame() {
  auto& picture = Object().Get<UIPicture>();
  if (!picture.Shown()) return;
  const Clock& clock = World::Current().Clock();
  // Speed counts whole pictures, so it is multiplied by the picture's size: 0.05 of one 256 wide
  // is 12.8 a second.
  picture.Shift += Speed * picture.Shown()->box.Size() *
                   (UseUnscaledTime ? clock.UnscaledFrameSeconds() : clock.FrameSeconds());
}

// Tells the material which part of the backdrop lies behind the picture, in shares of the
// backdrop. If that reaches from 0 to 1000 and the picture from 250 to 750, X is 0.25 and the
// width 0.5.
void UIBackdropBlur::LateFrame() {
  auto& picture = Object().Get<UIPicture>();
  // The numbers are written into the material itself, so pictures in different places can't share
  // one.
  Material* material = picture.GetMaterial().get();
  if (!Backdrop || !material) return;
  Bounds own = picture.Rect().AreaInWindow(), behind = Backdrop->AreaInWindow();
  Vec2 whole = behind.Size();
  // A backdrop without extent would mean a division by zero.
  if (whole.x <= 0 || whole.y <= 0) return;
  material->SetNumber("_BackdropX", (own.min.x - behind.min.x) / whole.x);
  material->SetNumber("_BackdropY", (own.min.y - behind.min.y) / whole.y);
  material->SetNumber("_BackdropWidth", own.Size().x / whole.x);
  material->SetNumber("_BackdropHeight", own.Size().y / whole.y);
}

void CloseSpace::OnAwake() {
  Button = Object().Get<Engine::Button>();
  Object().Get<Touchable>().OnDown.Always([this](auto&) {
    // Asked at each press, so the area can be switched off through its button at any time.
    if (Button->IsInteractable()) Click();
  });
}

CloseSpace& AddCloseSpace(UIParent window) {
  // The negative insets widen the area by WorldBeside beyond the window on both sides.
  SceneObject& area = AddHitArea(window).Name("tap").FillY().FillX(-WorldBeside, -WorldBeside).Object();
  area.Add<UIGroup>();
  area.Add<Engine::Button>();
  return area.Add<CloseSpace>();
}

FloatingText& AddFloatingText(UIParent parent, const TextStyle& style) {
  SceneObject& object = AddText(parent, style, "").Object();
  object.Add<UIGroup>().Alpha = FloatFirstAlpha;
  return object.Add<FloatingText>();
}

Tween FloatingText::PlayAnimation() {
  auto& group = Object().Get<UIGroup>();
  Tween rise = TweenMoveLocalY(Object(), Object().LocalPosition().y + FloatWay, FloatSeconds);
  if (RiseCurve) rise.Ease(RiseCurve);
  Sequence motion(*this);
  // The rise sets the length; both fades are inserted at fixed times within it, the last one
  // ending together with it.
  motion.Append(rise)
      .Insert(0, TweenAlpha(group, 1, FloatFadeIn))
      .Insert(FloatSeconds - FloatFadeOut, TweenAlpha(group, FloatLastAlpha, FloatFadeOut))
      .Unscaled()
      .Speed(TweenTimeScale);
  return motion;
}

Task<> FloatingText::PlayAnimationWithSelfDestroy(std::string text, std::optional<float> timeScale) {
  if (!text.empty()) {
    TweenTimeScale = timeScale.value_or(TweenTimeScale);
    Localize(text);
    // Waits for the whole motion, as the object has to live until its tweens are done.
    co_await PlayAnimation();
  }
  Object().Destroy();
}

}  // namespace Game::inline SharedControls
