/*
 * Builds the elements of windows in code. Each element starts as a child object with a UIRect, and
 * the functions then add the component that they return, so the caller can chain its size and
 * place onto the call. Larger elements are put together from smaller ones: a button or a bar is a
 * picture with a content box, which is inset by the padding of the picture it shows.
 */
#include "Engine/UI/Build.hpp"

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/SortingGroup.hpp"

namespace Engine {
namespace {

constexpr float Beside = 4000;  // layout pixels on each side, more than any screen has

constexpr float ButtonSinks = 10;  // layout pixels from the normal to the pressed picture

// A child with a rectangle, which every element needs before anything else.
SceneObject& AddElement(UIParent parent, std::string_view name) {
  SceneObject& object = parent.object.AddChild(std::string(name));
  object.Add<UIRect>();
  return object;
}

UIRect& AddArranged(UIParent parent, LayoutRule rule, LayoutRule::Kind kind, std::string_view name) {
  SceneObject& object = AddElement(parent, name);
  // The rule is a copy, so the kind set here overrides the caller's without changing the rule that
  // was passed in.
  rule.kind = kind;
  object.Add<Layout>(rule);
  UIRect& rect = object.Get<UIRect>();
  rect.ContentChanged();
  return rect;
}

}  // namespace

UIRect& AddBox(UIParent parent, std::string_view name) {
  return AddElement(parent, name).Get<UIRect>().Fill();
}

UIPicture& AddPicture(UIParent parent, std::string_view picture) {
  const Picture& shown = Pictures::Find(picture);
  SceneObject& object = AddElement(parent, picture);
  object.Get<UIRect>().Size(shown.box.Size()).FitContent();
  return object.Add<UIPicture>().Show(&shown);
}

UIRect& AddContent(UIPicture& picture) {
  // A picture that shows nothing has no padding, and its content box then covers it whole.
  const Edges padding = picture.Shown() ? picture.Shown()->padding : Edges{};
  return AddBox(picture, "content").FillX(padding.left, padding.right).FillY(padding.bottom, padding.top);
}

UIPicture& AddShade(UIParent parent, const Color& color) {
  // Negative insets push the sides outwards: over a parent 1000 wide the shade becomes 1000 + 2 *
  // 4000 = 9000 wide. That also makes it wider than the layout, as CoversWindow in Canvas.cpp
  // demands of a graphic that is to show beside it.
  UIPicture& shade = AddElement(parent, "shade").Add<UIPicture>().FillX(-Beside, -Beside).FillY();
  shade.Tint = color;
  shade.TakesHits = true;
  return shade;
}

UIText& AddText(UIParent parent, const TextStyle& style, std::string_view text) {
  UIText& added = AddElement(parent, "text").Add<UIText>();
  added.SetStyle(style);
  added.SetText(text);
  return added;
}

HitArea& AddHitArea(UIParent parent) { return AddElement(parent, "hit area").Add<HitArea>().Fill(); }
HitArea& AddWideHitArea(UIParent parent) { return AddHitArea(parent).FillX(-Beside, -Beside); }

UIRect& AddClipArea(UIParent parent) {
  UIRect& rect = AddBox(parent, "clipped");
  rect.Object().Add<ClipArea>();
  return rect;
}

UIRect& AddRow(UIParent parent, const LayoutRule& rule) {
  return AddArranged(parent, rule, LayoutRule::Row, "row");
}
UIRect& AddColumn(UIParent parent, const LayoutRule& rule) {
  return AddArranged(parent, rule, LayoutRule::Column, "column");
}
UIRect& AddGrid(UIParent parent, const LayoutRule& rule) {
  return AddArranged(parent, rule, LayoutRule::Grid, "grid");
}

ButtonLook FindButtonLook(std::string_view pictures) {
  // "button-confirm" gives "button-confirm-normal" and so on. The look keeps the addresses of the
  // pictures found, so they must stay where they are for as long as a button uses it.
  auto state = [&](std::string_view ending) { return &Pictures::Find(std::string(pictures).append(ending)); };
  // The last member, light, is not given and keeps its default of 0.06.
  return {state("-normal"), state("-pressed"), state("-disabled"), ButtonSinks};
}

Button& AddButton(UIParent parent, std::string_view pictures) {
  const ButtonLook look = FindButtonLook(pictures);
  SceneObject& object = AddElement(parent, pictures);
  object.Get<UIRect>().Size(look.normal->box.Size());
  UIPicture& target = object.Add<UIPicture>().Show(look.normal);
  Button& button = object.Add<Button>();
  // AddContent reads the padding of the picture on show, so Show has to come before it. The
  // content is a child of its own, which lets it sink while the picture stays in place.
  button.SetLook(target, look, &AddContent(target).Object());
  return button;
}

Button& AddButton(UIParent parent, std::string_view pictures, const TextStyle& style, std::string_view text) {
  Button& button = AddButton(parent, pictures);
  // Inside the content the text keeps clear of the button's padding and sinks with it.
  AddText(button.Content(), style, text).Fill();
  return button;
}

Slider& AddBar(UIParent parent, std::string_view track, std::string_view filling) {
  UIPicture& picture = AddPicture(parent, track);
  Slider& slider = picture.Object().Add<Slider>();
  // Fill replaces the size that AddPicture took from the picture, so the filling takes the room
  // that the track's padding leaves.
  slider.SetFilling(AddPicture(AddContent(picture), filling).Fill());
  return slider;
}

SceneObject& AddStage(UIParent parent, std::string_view name) {
  SceneObject& stage = AddElement(parent, name);
  stage.Add<Stage>();
  stage.Add<SortingGroup>();
  // Children are placed in units: a sprite 2 units wide covers 240 layout pixels.
  stage.SetLocalScale(ScreenFit::PixelsPerUnit);
  return stage;
}

Canvas& AddCanvas(SceneObject& parent, std::string_view name, CanvasKind kind, int order) {
  SceneObject& object = AddElement(parent, name);
  Canvas& canvas = object.Add<Canvas>(kind, order);
  // A canvas in the world is scaled the other way round from a stage, so that 120 of its layout
  // pixels make one unit.
  if (kind == CanvasKind::World)
    object.SetLocalScale(1 / ScreenFit::PixelsPerUnit);
  else if (kind == CanvasKind::Below)
    object.Get<UIRect>().Fill();
  // Returns at once for World and Below, so the scale or the filling set above stays.
  canvas.FitScreen();
  return canvas;
}

}  // namespace Engine
