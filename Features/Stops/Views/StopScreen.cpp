/*
 * Shared pieces for the windows of the stops and their games. Sheets, platforms, signs, backdrops
 * and drawings are laid out here, and a few helpers show, hide or blink the parts of a figure.
 * RaisedRoad changes the road's picture for as long as it lives, and FirstOf lets a coroutine wait
 * for one of several events.
 */
#include "Features/Stops/Views/StopScreen.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/Tween/ValueTween.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Stops {

// Also sets how long the window takes to show and hide, so a window that wants other times must
// set them afterwards.
UIRect& AddSheet(BaseWindow& window) {
  window.showDuration = 0.22f, window.hideDuration = 0.14f;
  return AddBox(window, "sheet").Size(ScreenFit::LayoutSize).Bottom();
}

// The top is measured down from the sheet's upper edge, and the platform fills the rest to the
// bottom.
UIPicture& AddPlatform(UIParent sheet, float top) {
  UIPicture& platform =
      AddPicture(sheet, "stop-prompt").FillX().Bottom().Height(ScreenFit::LayoutSize.y - top);
  platform.TakesHits = true;
  return platform;
}

UIPicture& AddWideSign(UIParent parent, std::string_view title, std::string_view sign) {
  constexpr float Margins = 200, Narrowest = 440, Widest = 1000;
  UIPicture& plate = AddSign(parent, title, sign);
  // The label is searched among inactive objects too, so the width comes out right for a window
  // that isn't shown yet.
  float letters = plate.Object().FindBelow<UIText>(Search::WithInactive)->ContentSize(0).x;
  // Letters 400 wide give a plate of 600; 100 would give 300 and is raised to 440, 900 would give
  // 1100 and is cut to 1000.
  return plate.Width(std::clamp(letters + Margins, Narrowest, Widest));
}

// Can be called again to recolour a finished backdrop. The rays get an alpha of 0.3, whatever the
// given colour has.
void GameBackdrop::Paint(const Color& deep, const Color& light) const {
  glow->Tint = deep;
  rays->Tint = light.WithAlpha(0.3f);
}

GameBackdrop AddGameBackdrop(BaseWindow& window, float lightY, const Color& deep, const Color& light) {
  AddShade(window, Paint::Navy.WithAlpha(0.95f));
  UIRect& sheet = AddSheet(window);
  Vec2 middle = OnSheet({540, lightY});
  GameBackdrop backdrop{.sheet = sheet};
  backdrop.glow =
      AddGlow(sheet, deep, {{0, 0.95f}, {0.55f, 0.55f}, {1, 0}}).Center(middle).Size({2000, 2000});
  backdrop.rays = AddRays(sheet, light, 18).Center(middle).Size({2600, 2600});
  backdrop.confetti = AddEffect(AddBox(sheet, "confetti").Object(), "confetti");
  // Comes after glow and rays are assigned, because it writes through both.
  backdrop.Paint(deep, light);
  return backdrop;
}

SceneObject& AddDrawing(UIParent sheet, std::string_view drawing, Vec2 place, float scale) {
  SceneObject& stage = AddStage(sheet, drawing);
  stage.Get<UIRect>().Center(OnSheet(place));
  SceneObject& figure = AddFigure(stage, drawing);
  // Scales the figure and not the stage around it, so the place on the sheet stays as given.
  figure.SetLocalScale(scale);
  return figure;
}

// Only hides: a named part that was inactive before stays so. It looks at direct children, and a
// name without a child is passed over.
void ShowOnly(SceneObject& figure, std::initializer_list<std::string_view> parts) {
  for (size_t i = 0; i < figure.ChildCount(); ++i)
    if (std::ranges::count(parts, figure.Child(i).Name) == 0) figure.Child(i).SetActive(false);
}

void HideParts(SceneObject& figure, std::initializer_list<std::string_view> parts) {
  for (std::string_view part : parts) PartOf(figure, part).SetActive(false);
}

void BlinkLights(SceneObject& figure, float seconds) {
  SceneObject& lights = PartOf(figure, "lights-a");
  auto shine = [&lights, &others = PartOf(figure, "lights-b")](bool isFirst) {
    lights.SetActive(isFirst);
    others.SetActive(!isFirst);
  };
  // The sequence is tied to this part, so a second call replaces the first blinking instead of
  // running beside it.
  KillTweens(lights);
  // The lights stay as they are for the first interval. With 0.5 seconds, the first set shines at
  // 0.5, the other at 1.0, and so on.
  Sequence(lights)
      .Interval(seconds)
      .Call([shine] { shine(true); })
      .Interval(seconds)
      .Call([shine] { shine(false); })
      .Forever()
      .On(TweenClock::Watched);
}

RaisedRoad::RaisedRoad(HudPart inTheWay) : _inTheWay(inTheWay) {
  constexpr float Units = 2;  // the longest train still fits
  MoveTo(-Units);
  (*_hud.*_inTheWay)(false);
}

// Undoes what the constructor did. The part of the HUD is brought back only if the HUD still
// exists, as a closing scene may take it down first.
RaisedRoad::~RaisedRoad() {
  MoveTo(0);
  if (_hud && !_hud->Object().IsBeingDestroyed()) (*_hud.*_inTheWay)(true);
}

void RaisedRoad::MoveTo(float offset) {
  constexpr std::string_view Id = "raised road";
  // The id is common to all moves, so a new one stops the last and goes on from the current
  // offset. A road let go at -1 returns from there without a jump.
  KillTweensById(Id);
  TweenValue(_camera.CurrentYOffset, offset, 0.3f,
             [&camera = _camera](float y) { camera.SetCustomYOffset(y); })
      .Ease(Ease::InOutSine)
      .Unscaled()
      .Id(Id);
}

// Gives the index of the event in the list, so callers depend on the order in which they name
// them.
Task<int> FirstOf(std::vector<Event<>*> events) {
  // Declared before the connections and so destroyed after them: no handler outlives the promise
  // that it sets.
  Promised<int> first;
  Connections connections;
  for (size_t i = 0; i < events.size(); ++i)
    connections += events[i]->Connect([&first, i] { first.Set(int(i)); });
  co_return co_await first.Get();
}

}  // namespace Game::inline Stops
