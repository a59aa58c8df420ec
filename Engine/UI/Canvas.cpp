/*
 * Fits canvases to the screen, has them laid out, draws them and finds the graphic under a point.
 * Enabled canvases stand in one shared list, from which drawing of overlays and hit tests take
 * them. At each layout signal a canvas first fits itself, then reads its tree and runs the marked
 * layouts. IsOver is the one order among canvases: overlays are drawn from the lowest up, and a
 * hit goes to the highest, so both agree on what lies on top.
 */
#include "Engine/UI/Canvas.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/UI/Graphic.hpp"
#include "Engine/UI/Layout.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

constexpr float Beyond = 2;  // units that elements of a canvas in the world may stand outside its rectangle

constexpr Vec2 Overhang{200, 200};  // layout pixels that a graphic may draw outside its rectangle

// In the order of enabling, not of drawing. These are plain pointers, so Disabled must take a
// canvas out before it goes.
std::vector<Canvas*> active;

// Most of a long list is scrolled out of sight.
bool IsClippedAway(const UIRect& rect, const Bounds& clip) {
  Bounds area = rect.Area();
  // The margin is added before the change to world coordinates, so it grows and shrinks with the
  // scale of the element.
  return !rect.Object().World().Around({area.min - Overhang, area.max + Overhang}).Touches(clip);
}

// Beside the layout a wide window shows only what covers it as a whole, such as curtains and dims.
bool CoversWindow(const UIRect& rect) {
  if (rect.Size().x <= ScreenFit::LayoutSize.x) return false;
  const Bounds area = rect.AreaInWindow();
  // Two opposite corners are enough for an upright box. In a window of 1920 x 1080 they are (1, 1)
  // and (1919, 1079), so an edge that falls a fraction of a pixel short still counts.
  const Vec2 pixel{1, 1}, window = ScreenFit::Current().Window();
  return area.Contains(pixel) && area.Contains(window - pixel);
}

// Whether one object stands before another in the tree, and is drawn before it.
bool StandsBefore(const SceneObject& a, const SceneObject& b) {
  // From the root down to the object, so that two paths can be compared from their common
  // beginning.
  auto path = [](const SceneObject& object) {
    std::vector<const SceneObject*> path;
    for (const SceneObject* above = &object; above; above = above->Parent()) path.push_back(above);
    std::reverse(path.begin(), path.end());
    return path;
  };
  auto pathA = path(a), pathB = path(b);
  size_t i = 0;
  while (i < pathA.size() && i < pathB.size() && pathA[i] == pathB[i]) ++i;
  // One is an ancestor of the other, or both are the same object. The shorter path is the
  // ancestor, which stands before what is below it; for the same object the answer is false.
  if (i == pathA.size() || i == pathB.size()) return pathA.size() < pathB.size();
  // The paths part here. For root/menu/list and root/menu/popup/ok that is at i = 2, and the
  // places of list and popup among their siblings decide.
  if (&pathA[i]->GetScene() == &pathB[i]->GetScene())
    return pathA[i]->SiblingIndex() < pathB[i]->SiblingIndex();
  // Roots of different scenes have no common parent, so the scene that is listed first comes
  // first.
  for (auto& scene : World::Current().Scenes().All())
    if (scene.get() == &pathA[i]->GetScene() || scene.get() == &pathB[i]->GetScene())
      return scene.get() == &pathA[i]->GetScene();
  return false;
}

}  // namespace

CanvasKind Canvas::Kind() const {
  const Canvas* canvas = this;
  // A canvas of kind Below takes the kind of the nearest canvas above it that has another one.
  // With no canvas above, it stays Below.
  while (canvas->_kind == CanvasKind::Below && canvas->Object().Parent()) {
    const Canvas* above = canvas->Object().Parent()->FindInParents<Canvas>();
    if (!above) break;
    canvas = above;
  }
  return canvas->_kind;
}

bool Canvas::IsOver(const Canvas& other) const {
  bool overlay = Kind() == CanvasKind::Overlay;
  if (overlay != (other.Kind() == CanvasKind::Overlay)) return overlay;
  if (Order() != other.Order()) return Order() > other.Order();
  // A canvas is not over itself; std::sort needs that from its comparison.
  return this != &other && !StandsBefore(Object(), other.Object());
}

std::vector<Canvas*> Canvas::TopmostFirst() {
  std::vector<Canvas*> canvases = active;
  std::sort(canvases.begin(), canvases.end(), [](const Canvas* a, const Canvas* b) { return a->IsOver(*b); });
  return canvases;
}

// ---- its life

void Canvas::Created() {
  if (!Object().Find<UIRect>()) Object().Add<UIRect>();
  FitScreen();
}

void Canvas::Enabled() {
  active.push_back(this);
  _layout = World::Current().OnLayout.Connect(this, &Canvas::LayOut);
}

void Canvas::Disabled() {
  std::erase(active, this);
  _layout.Disconnect();
}

void Canvas::FitScreen() {
  // Asks for its own kind, not Kind(): a Below canvas inside an overlay would otherwise be given
  // the size and place of the whole screen.
  if (_kind != CanvasKind::Overlay && _kind != CanvasKind::Camera) return;
  const ScreenFit& screen = ScreenFit::Current();
  UIRect& rect = Object().Get<UIRect>();
  if (rect.Size() != screen.CanvasSize()) rect.Size(screen.CanvasSize());
  if (_kind == CanvasKind::Overlay) {
    // The world coordinates of an overlay are window pixels, so its middle in a window of 1920 x
    // 1080 is (960, 540).
    Object().SetPosition(screen.Window() / 2);
    Object().SetLocalScale(screen.Scale());
  } else {
    // Without a main camera the canvas stays where it is.
    if (const Camera* camera = Camera::Main()) Object().SetPosition(camera->Object().Position().XY());
    Object().SetLocalScale(1 / ScreenFit::PixelsPerUnit);
  }
}

void Canvas::LayOut() {
  // Comes first, so that the layouts work with the present size of the screen.
  FitScreen();
  _tree.Read(Object());
  Layout::DoMarked();
}

// ---- points

Vec2 Canvas::WindowToWorld(Vec2 window) const {
  // Without a camera, as in overlays, window and world points are the same.
  const Camera* camera = Kind() == CanvasKind::Overlay ? nullptr : Camera::Main();
  return camera ? camera->WindowToWorld(window) : window;
}

Vec2 Canvas::WorldToWindow(Vec2 world) const {
  const Camera* camera = Kind() == CanvasKind::Overlay ? nullptr : Camera::Main();
  return camera ? camera->WorldToWindow(world) : world;
}

// ---- drawing and hits

void Canvas::DrawOverlays(DrawList& list) {
  Vec2 window = ScreenFit::Current().Window();
  // Maps the window to -1 to 1 on both axes: at a width of 1920, x = 0 gives -1, 960 gives 0 and
  // 1920 gives 1.
  list.SetView({2 / window.x, 0, 0, 2 / window.y, -1, -1});
  std::vector<Canvas*> overlays;
  for (Canvas* canvas : active)
    if (canvas->Kind() == CanvasKind::Overlay) overlays.push_back(canvas);
  // The arguments are swapped, so the lowest comes first and the topmost is drawn last, over the
  // others.
  std::sort(overlays.begin(), overlays.end(), [](const Canvas* a, const Canvas* b) { return b->IsOver(*a); });
  for (Canvas* canvas : overlays) canvas->Draw(list);
}

Bounds Canvas::WorldBounds() const {
  if (Kind() == CanvasKind::Overlay) return {};
  Bounds bounds = Object().Get<UIRect>().AreaInWorld();
  return {bounds.min - Vec2{Beyond, Beyond}, bounds.max + Vec2{Beyond, Beyond}};
}

bool Canvas::IsCutAtTheSides() const {
  const CanvasKind kind = Kind();
  return (kind == CanvasKind::Overlay || kind == CanvasKind::Camera) && ScreenFit::Current().HasSides();
}

void Canvas::Draw(DrawList& list) {
  constexpr int None = -1, WholeWindow = -2;
  const bool isCut = IsCutAtTheSides(), cutsItself = isCut && Kind() == CanvasKind::Overlay;
  if (cutsItself) list.PushClip(ScreenFit::Current().WorldArea());
  int clip = None;
  // Keeps at most one clip pushed on top of the canvas's own, taking the old one off first. It is
  // called only when the wanted clip differs, so neighbours with the same clip share one push.
  auto change = [&](int to) {
    if (clip != None) list.PopClip();
    if (to == WholeWindow) list.PushWholeScreen();
    if (to >= 0) list.PushClip(Clips()[size_t(to)]);
    clip = to;
  };
  Walk(CanvasTree::Eye, [&](const CanvasTree::Item& item) {
    if (item.graphic && item.clip >= 0 && IsClippedAway(*item.rect, Clips()[size_t(item.clip)])) return;
    // An unclipped graphic that covers the window is let out of the cut at the sides; the next
    // ordinary item brings the cut back.
    const int wanted =
        isCut && item.graphic && item.clip < 0 && CoversWindow(*item.rect) ? WholeWindow : item.clip;
    if (wanted != clip) change(wanted);
    list.SetOpacity(item.alpha);
    // A part that throws is reported and the walk goes on, so the others are still drawn and the
    // clips below are still popped.
    try {
      if (item.graphic)
        item.graphic->Draw(list, item.rect->Object().World());
      else
        item.drawable->Draw(list);
    } catch (...) {
      const Component& part = item.graphic ? static_cast<Component&>(*item.graphic) : *item.drawable;
      Console::Exception("Drawing '" + part.Object().Name + "'", std::current_exception());
    }
  });
  list.SetOpacity(1);
  change(None);
  if (cutsItself) list.PopClip();
}

Graphic* Canvas::Find(Vec2 window) {
  Graphic* topmost = nullptr;
  Canvas* its = nullptr;
  for (Canvas* canvas : active) {
    Graphic* found = canvas->FindHere(window);
    // `its` is null until something is found, so topmost has to be tested first.
    if (found && (!topmost || canvas->IsOver(*its))) topmost = found, its = canvas;
  }
  return topmost;
}

Graphic* Canvas::FindHere(Vec2 window) {
  Vec2 world = WindowToWorld(window);
  // Beside the layout only what covers the window can be hit, the same rule by which Draw shows it
  // there.
  const bool isBeside = IsCutAtTheSides() && !ScreenFit::Current().WorldArea().Contains(window);
  Graphic* topmost = nullptr;
  // Each hit replaces the one before, so the last in the walk wins.
  Walk(CanvasTree::Hand, [&](const CanvasTree::Item& item) {
    if (!item.graphic || !item.graphic->TakesHits || (isBeside && !CoversWindow(*item.rect))) return;
    if (item.clip >= 0 && !Clips()[size_t(item.clip)].Contains(world)) return;
    const Affine& place = item.rect->Object().World();
    // The point is taken back into the element's own coordinates, which makes the test right for
    // turned and scaled elements too. An element scaled to zero has no inverse and can't be hit.
    if (place.Determinant() != 0 && item.rect->Area().Contains(place.Inverse().Point(world)))
      topmost = item.graphic;
  });
  return topmost;
}

}  // namespace Engine
