/*
 * Reads from the canvases what a person could see, tap, scroll or read at this moment. FindShown
 * lists the graphics that aren't faint with their visible parts, from the lowest to the topmost,
 * and the finders filter that list. What can be tapped or scrolled is then checked with the same
 * search that real input uses, so anything in front counts. Texts are instead compared with the
 * areas of the graphics drawn after them. Each call starts afresh and keeps nothing between calls.
 */
#include "Engine/UI/Seen.hpp"

#include "Engine/UI/Button.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/HitArea.hpp"
#include "Engine/UI/Pointer.hpp"
#include "Engine/UI/ScrollView.hpp"
#include "Engine/UI/UIText.hpp"

namespace Engine {
namespace {

constexpr float Faint = 0.3f;  // what has less alpha isn't seen
constexpr float Slack = 3;     // layout pixels that letters may stick out without being cut

std::string PathOf(const SceneObject& object) {
  std::string path = object.Name;
  for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    path = above->Name + "/" + path;
  return path;
}

std::string TextOn(const SceneObject& object) {
  std::string all;
  for (UIText* text : object.FindAllBelow<UIText>()) all += (all.empty() ? "" : " ") + text->Text();
  return all;
}

struct Shown {
  Graphic* graphic;
  Bounds area;  // the part of its rectangle that can be seen
  Bounds seen;  // the window without what is clipped
  bool isClipped;
};

// All that isn't faint, in drawing order.
std::vector<Shown> FindShown(CanvasTree::Sense sense) {
  std::vector<Shown> all;
  std::vector<Canvas*> canvases = Canvas::TopmostFirst();
  // Backwards, so that later entries lie over earlier ones. FindVisibleTexts relies on this order.
  for (size_t i = canvases.size(); i-- > 0;) {
    Canvas& canvas = *canvases[i];
    canvas.Walk(sense, [&](const CanvasTree::Item& item) {
      // Both alphas count: 0.5 from the item and 0.5 from the tint make 0.25, which is too faint.
      if (!item.graphic || item.alpha * item.graphic->Tint.a < Faint) return;
      Bounds seen{{0, 0}, ScreenFit::Current().Window()};
      if (item.clip >= 0) {
        const Bounds& clip = canvas.Clips()[size_t(item.clip)];
        seen = seen.Common({canvas.WorldToWindow(clip.min), canvas.WorldToWindow(clip.max)});
      }
      Bounds area = item.rect->AreaInWindow().Common(seen);
      if (!area.IsEmpty()) all.push_back({item.graphic, area, seen, item.clip >= 0});
    });
  }
  return all;
}

// A place where a tap gets through, the middle if possible.
bool FindWayTo(const Touchable& touchable, const Bounds& area, Vec2& place) {
  // Parts of the width and height. The middle comes first and the edges last, 25 places at most. A
  // touchable whose free part lies between these places isn't found.
  constexpr float Tries[] = {0.5f, 0.25f, 0.75f, 0.05f, 0.95f};
  for (float y : Tries)
    for (float x : Tries) {
      place = area.min + area.Size() * Vec2{x, y};
      if (Pointer::FindTouchable(place) == &touchable) return true;
    }
  return false;
}

bool HasTails(const UIText& text) {
  return !text.Style().capitals && std::ranges::any_of(text.Text(), [](char letter) {
    // Bytes above 127 belong to letters outside ASCII. They count as having tails, which makes the
    // measured area rather too large than too small.
    return uint8_t(letter) > 127 || std::string_view("gjpqy,;()").find(letter) != std::string_view::npos;
  });
}

// What the letters cover, in the text's own space. Lines are higher than what is written in them.
Bounds Written(UIText& text) {
  constexpr float Above = 0.4f, Below = 0.35f, BelowWithTails = 0.58f;  // from a line's middle, in letters
  const TextStyle& style = text.Style();
  Bounds area = text.Rect().Area();
  Vec2 size = text.WrittenSize(), room = area.Size() - size;
  // Shares out the free room around the text: an align of 0, 1 or 2 puts 0, half or all of it on
  // the left, and a place of 0, 1 or 2 puts all, half or none of it below.
  Vec2 low = area.min + room * Vec2{float(int(style.align)) / 2, 1 - float(int(style.place)) / 2};
  float half = style.lineHeight / 2, letter = text.LetterSize();
  // Takes the empty part of the lowest and the highest line away. With letters of 40 and a line
  // height of 1.2, half a line is 0.6 letters: above go (0.6 - 0.4) * 40 = 8, below 10 without
  // tails and 0.8 with them.
  return {low + Vec2{0, (half - (HasTails(text) ? BelowWithTails : Below)) * letter},
          low + size - Vec2{0, (half - Above) * letter}};
}

// In layout pixels, whatever the scale of the element.
float SeenLetterSize(UIText& text) {
  UIRect& rect = text.Rect();
  // Measures how long one unit of the text's own height becomes in the window, so the scales of
  // all its parents are included.
  return text.LetterSize() * Distance(rect.ToWindow({}), rect.ToWindow({0, 1})) /
         ScreenFit::Current().Scale();
}

bool Holds(const Bounds& outer, const Bounds& inner) {
  return inner.min.x >= outer.min.x - Slack && inner.min.y >= outer.min.y - Slack &&
         inner.max.x <= outer.max.x + Slack && inner.max.y <= outer.max.y + Slack;
}

bool IsIn(const std::vector<Bounds>& areas, Vec2 point) {
  return std::any_of(areas.begin(), areas.end(), [&](const Bounds& area) { return area.Contains(point); });
}

}  // namespace

std::vector<Tappable> FindTappable() {
  std::vector<std::pair<Touchable*, Bounds>> found;
  for (const Shown& shown : FindShown(CanvasTree::Hand)) {
    Touchable* touchable = shown.graphic->TakesHits ? Pointer::ListenerTo(*shown.graphic) : nullptr;
    if (!touchable) continue;
    // Several graphics can lead to the same listener, such as a button's picture and its icon.
    // They become one entry with a common area.
    auto known =
        std::find_if(found.begin(), found.end(), [&](auto& other) { return other.first == touchable; });
    if (known == found.end())
      found.emplace_back(touchable, shown.area);
    else
      known->second.Add(shown.area);
  }
  std::vector<Tappable> all;
  for (auto& [touchable, area] : found) {
    SceneObject& object = touchable->Object();
    Button* button = object.Find<Button>();
    Vec2 place;
    if ((!button || button->IsInteractable()) && FindWayTo(*touchable, area, place))
      all.push_back({object, PathOf(object), TextOn(object), place, area});
  }
  return all;
}

std::vector<Scrollable> FindScrollable() {
  std::vector<Scrollable> all;
  for (const Shown& shown : FindShown(CanvasTree::Hand)) {
    auto* view = shown.graphic->Object().Find<ScrollView>();
    if (!view || !view->IsActive() || view->MostOffset() <= 0) continue;
    // The middle must belong to the list itself or to something in it; otherwise a window in front
    // would get the wheel.
    Graphic* front = Canvas::Find(shown.area.Center());
    if (front && front->Object().IsBelow(view->Object()))
      all.push_back({PathOf(view->Object()), shown.area.Center(), view->Offset() > 0,
                     view->Offset() < view->MostOffset()});
  }
  return all;
}

std::vector<VisibleText> FindVisibleTexts() {
  std::vector<Shown> shown = FindShown(CanvasTree::Eye);
  std::vector<VisibleText> all;
  std::vector<Bounds> covers;  // what lies above the present one
  // From the topmost down, so that covers holds only what was drawn after the present text.
  for (size_t i = shown.size(); i-- > 0;) {
    Graphic& graphic = *shown[i].graphic;
    auto* text = dynamic_cast<UIText*>(&graphic);
    if (!text) {
      // A hit area takes hits but hides nothing, so it is no cover.
      if (graphic.TakesHits && !dynamic_cast<HitArea*>(&graphic)) covers.push_back(shown[i].area);
      continue;
    }
    if (text->Text().empty()) continue;
    Bounds own = Written(*text), room = text->Rect().Area(), written;
    // All four corners, since a turned text needs the upright rectangle around them.
    for (Vec2 corner : own.Corners()) written.Add(text->Rect().ToWindow(corner));
    Bounds seen = written.Common(shown[i].seen);
    if (seen.IsEmpty() || IsIn(covers, seen.Center())) continue;
    Vec2 window = ScreenFit::Current().Window();
    // A text in a clipped area may stick out of the window, since scrolling can bring it back.
    // Beyond its own rectangle it counts as cut in either case.
    bool cut = !Holds(room, own) || (!shown[i].isClipped && !Holds({{0, 0}, window}, written));
    all.push_back({PathOf(graphic.Object()), text->Text(), seen, SeenLetterSize(*text), cut, text->Lines()});
  }
  return all;
}

std::vector<std::pair<VisibleText, VisibleText>> FindOverlappingTexts() {
  std::vector<VisibleText> texts = FindVisibleTexts();
  std::vector<std::pair<VisibleText, VisibleText>> pairs;
  for (size_t i = 0; i < texts.size(); ++i)
    for (size_t k = i + 1; k < texts.size(); ++k) {
      Vec2 common = texts[i].written.Common(texts[k].written).Size();
      float slack = Slack * ScreenFit::Current().Scale();
      // Both directions must exceed the slack: texts side by side that merely touch have a common
      // height but hardly a common width.
      if (common.x > slack && common.y > slack) pairs.emplace_back(texts[i], texts[k]);
    }
  return pairs;
}

}  // namespace Engine
