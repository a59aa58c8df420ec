/*
 * Builds windows, screens and celebrations, and the parts that go into them. Each kind gets a
 * Backdrop, which adjusts its shade every frame by looking at the other active backdrops in the
 * shared list _all. That way stacked windows don't darken the world twice, and a panel fades as
 * another covers it. The builders also hook into the window's events: signs drop in on showing,
 * and resting content is switched off once hidden. AddBackdrop must come before SetPanel, as
 * AddWindow does it.
 */
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/UITools.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float ShowSeconds = 0.22f, HideSeconds = 0.14f;
constexpr float PanelWidth = 984;
constexpr float StrengthOverScreen = 0.95f;
constexpr float TouchHeight = 112;
constexpr float UnreadSeconds = 0.5f;  // a second click of a double click comes sooner

// What dims the world behind a window. Windows over each other dim it once, and of their panels only the
// topmost is seen, also when one is part of another or they lie in different layers.
class Backdrop final : public Component {
 public:
  explicit Backdrop(UIPicture& shade) : _shade(shade) {}
  // The panel gets a group of its own, so that it can fade without changing the alpha of the
  // window, from which Seen tells how far the window is shown.
  void SetPanel(SceneObject& panel) { _panel = panel.Add<UIGroup>(); }
  bool HasPanel() const { return bool(_panel); }

 protected:
  void Enabled() override { _all.push_back(this); }
  void Disabled() override { std::erase(_all, this); }
  // LateFrame overwrites the tint, so the strength that was asked for is kept apart.
  void Started() override { _strength = _shade->Tint.a; }

  void LateFrame() override {
    if (Object().Get<UIGroup>().Alpha <= 0) return;
    float uncovered = 1, light = 1, strength = _strength;
    for (const Backdrop* other : _all) {
      // Only windows that are at least partly visible and on the same canvas count.
      if (other == this || other->Seen() <= 0 || other->CanvasBelow() != CanvasBelow()) continue;
      if (UITools::IsBehind(Object(), other->Object()))
        uncovered *= 1 - other->Seen();
      else if (other->_panel)
        light *= 1 - other->Seen() * other->_shade->Tint.a;
      else if (strength > 0)
        strength = std::max(strength, StrengthOverScreen);
    }
    if (strength > 0 && LiesOnScreen()) strength = std::max(strength, StrengthOverScreen);

    // The shades behind already let only `light` through, so this one adds just what is lacking.
    // For a strength of 0.8 over a window that is fully shown with 0.8, light is 0.2 and the
    // result 0. If that window is half shown, light is 0.6 and the result about 0.67, which again
    // leaves 0.2 of the world. The limits prevent a division by zero and a negative alpha where it
    // is darker already.
    _shade->Tint.a = std::max(1 - (1 - strength) / std::max(light, 0.01f), 0.0f);
    if (_panel) _panel->Alpha = uncovered;
  }

 private:
  float Seen() const { return _shade->Object().IsActiveInScene() ? Object().Get<UIGroup>().Alpha : 0; }
  const Canvas* CanvasBelow() const { return Object().FindInParents<Canvas>(); }
  // A window that dims the world by itself, such as the choice of cards.
  static bool IsShownScreen(const SceneObject& object) {
    auto* window = object.Find<BaseWindow>();
    return window && window->IsShown() && object.FindChild("shade") && !object.Find<Backdrop>();
  }
  bool LiesOnScreen() const {
    const SceneObject& layer = *Object().Parent();
    // Children before this one lie behind it. The loop needs no other end, because the object is
    // itself a child of the layer.
    for (size_t i = 0; &layer.Child(i) != &Object(); ++i)
      if (IsShownScreen(layer.Child(i))) return true;
    // The parent may be such a screen itself, when this window is a part of it.
    return IsShownScreen(layer);
  }

  static inline std::vector<const Backdrop*> _all;  // that are active
  Ref<UIPicture> _shade;
  Ref<UIGroup> _panel;  // gives way to the windows above it, as far as those are seen
  float _strength = 0;  // 0: its owner lets the world be
};

void AddTitle(BaseWindow& window, UIPicture& sign) {
  // The sign hangs over the edge and must not take up a row in the panel's column.
  sign.Rect().SetWish({.ignored = true});
  window.OnShowing.Always([&sign] { DropIn(sign.Object()); });
}

}  // namespace

UIPicture& AddBackdrop(BaseWindow& window, float strength) {
  UIPicture& shade = AddShade(window, Paint::Navy.WithAlpha(strength));
  shade.Object().Add<Touchable>().OnDown.Always([&window](auto&) { FinishMotion(window.Object()); });
  window.Object().Add<Backdrop>(shade);
  return shade;
}

UIRect& AddWindow(BaseWindow& window, std::string_view title, bool closes) {
  window.showDuration = ShowSeconds, window.hideDuration = HideSeconds;
  AddBackdrop(window);
  UIPicture& panel = AddPicture(window, "panel-window");
  panel.TakesHits = true;
  panel.Object().Add<Layout>(LayoutRule{
      .kind = LayoutRule::Column, .spacing = 24, .padding = {52, 116, 52, 72}, .align = {0.5f, 1}});
  // The height follows the rows while the width is fixed: 984 less the padding leaves 880 for
  // them.
  panel.Rect().FitContent(false, true).Width(PanelWidth);
  window.bumpScaleTarget = panel.Object();
  window.Object().Get<Backdrop>().SetPanel(panel.Object());

  AddTitle(window, AddSign(panel, title).Top(-62));
  if (closes) {
    BaseButton& close = AddIconButton(panel, ButtonKind::Danger, "icons/close", 108);
    close.Right(-24).Top(-40).Name("close");
    close.Object().Get<UIRect>().SetWish({.ignored = true});
    window.CloseButtons.push_back(close);
  }
  return panel.Rect();
}

bool FillsScreen(const BaseWindow& window) {
  const SceneObject& object = window.Object();
  // A backdrop decides alone: with a panel the window leaves part of the screen free, without one
  // it counts as filling it. Only windows without a backdrop are judged by their children, so
  // renaming "content" or "ground" in the builders would change the answer.
  if (auto* backdrop = object.Find<Backdrop>()) return !backdrop->HasPanel();
  return object.FindChild("shade") || object.FindChild("content/ground");
}

// Takes the first text it finds, which is the title as long as the sign is added to the panel
// before other texts.
UIText& TitleOf(const UIRect& panel) { return *panel.Object().FindBelow<UIText>(Search::WithInactive); }

void AddScreen(BaseWindow& window, std::string_view title) {
  window.showDuration = ShowSeconds, window.hideDuration = HideSeconds;
  AddBackdrop(window, 0.9f);
  AddTitle(window, AddSign(window, title).Width(820).Top(168));
}

void CloseOnceRead(BaseWindow& window, BaseButton& area) {
  window.CloseButtons.push_back(area);
  auto& group = area.Object().Get<UIGroup>();
  window.OnShowing.Always([&group] {
    group.Interactable = false;
    // Stops the timer of an earlier showing, which could otherwise let presses through too soon.
    KillTweens(group);
    // Serves as a timer only: the values go nowhere, and the end makes the area pressable. Being
    // unscaled, it also runs while the game is paused.
    TweenValue(0, 1, UnreadSeconds, [](float) {}).Target(group).Unscaled().OnDone([&group] {
      group.Interactable = true;
    });
  });
}

UIRect& AddCelebration(BaseWindow& window, std::string_view title, std::string_view tap, const Color& light) {
  window.showDuration = ShowSeconds, window.hideDuration = HideSeconds;
  AddBackdrop(window, 0.95f);
  BaseButton& area = AddTapArea(AddRestingContent(window));
  CloseOnceRead(window, area);
  UIRect& box = AddBox(area, "news").Size({ScreenFit::LayoutSize.x, 1400}).CenterY(40);
  // A box without size, so that glow and rays share one middle. They come before the sign and
  // therefore lie behind it.
  UIRect& source = AddBox(box, "light").Size({0, 0}).Top(420);
  AddGlow(source, light, {{0, 0.85f}, {0.45f, 0.35f}, {1, 0}}).Size({1500, 1500});
  AddRays(source, light.WithAlpha(0.4f), 16).Size({1720, 1720});
  AddTitle(window, AddSign(box, title).Top(-64));
  AddText(box, Style::Caption.Sized(40), tap).FillX().Height(56).Bottom(-56);
  return box;
}

UIRect& AddRestingContent(BaseWindow& window) {
  UIRect& content = AddBox(window, "content");
  SceneObject& object = content.Object();
  // Either event switches the content on, so it is there whether or not the other one comes.
  window.OnShowing.Always([&object] { object.SetActive(true); });
  window.OnShown.Always([&object] { object.SetActive(true); });
  window.OnHidden.Always([&object] { object.SetActive(false); });
  return content;
}

UIText& AddParagraph(UIParent panel, std::string_view text) {
  return AddText(panel, Style::Running.Sized(40), text).FillX(24, 24);
}

UIText& AddNotice(UIParent panel, std::string_view picture, std::string_view text) {
  UIRect& box = AddBox(panel, "picture").Height(176);
  AddGlow(box, Paint::White.WithAlpha(0.25f)).Size({300, 300});
  AddPicture(box, picture).Size({152, 152});
  return AddParagraph(panel, text);
}

UIPicture& AddBoard(UIParent panel, std::string_view icon, std::string_view label, float height) {
  UIPicture& board = AddPicture(panel, "panel-board").FillX().Height(height);
  AddPicture(board, icon).Size({76, 76}).Left(36);
  // The icon ends at 112, so the label begins 24 after it and ends at 576, which leaves the right
  // part of the board for a value or a button.
  AddText(board, Style::Label.Left(), label).Left(136).Width(440).FillY();
  return board;
}

UIRect& AddActions(UIParent panel) {
  return AddRow(panel, {.spacing = 24, .padding = {0, 24, 0, 0}}).FillX();
}

BaseButton& AddToggle(UIParent parent) {
  UIPicture& off = AddPicture(parent, "toggle-off").Name("toggle");
  auto& toggle = MakeButton(off);
  AddHitArea(off).FillY().Height(TouchHeight);
  // The picture for "on" lies over the one for "off", which stays visible below, so only the upper
  // one has to be switched.
  toggle.onStateObjects = {AddPicture(off, "toggle-on").Object()};
  return toggle;
}

BaseButton& AddTickBox(UIParent parent, std::string_view label) {
  UIPicture& area = AddBox(parent, "tick box").Size({480, TouchHeight}).Object().Add<UIPicture>();
  // Invisible, but it spans label and box, so the button is as large as both.
  area.Tint.a = 0;
  auto& box = MakeButton(area);
  // Until its state is set the box looks ticked, since only the "off" picture starts inactive.
  box.offStateObjects = {AddPicture(area, "tick-box-off").Size({72, 72}).Left().Inactive().Object()};
  box.onStateObjects = {AddPicture(area, "tick-box-on").Size({72, 72}).Left().Object()};
  AddText(area, Style::Label.Sized(36).Left(), label).FillX(88).FillY();
  return box;
}

}  // namespace Game::inline ViewSystem
