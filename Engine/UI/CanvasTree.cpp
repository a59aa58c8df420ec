/*
 * Flattens the objects below a canvas into a list of steps in drawing order, so that Walk need not
 * go through the scene each time. Read rebuilds the list only for a new tree version. Groups and
 * clipped areas become steps that hold the index where their content ends; Walk asks Enter whether
 * to go in, and otherwise jumps to that index.
 */
#include "Engine/UI/CanvasTree.hpp"

#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/ClipArea.hpp"
#include "Engine/UI/Graphic.hpp"
#include "Engine/UI/Layout.hpp"

namespace Engine {

void CanvasTree::Read(SceneObject& root) {
  if (_version == root.TreeVersion()) return;
  _version = root.TreeVersion();
  _steps.clear();
  ReadObject(root, true);
}

void CanvasTree::ReadObject(SceneObject& object, bool isRoot) {
  if (!object.IsActiveInScene() || (!isRoot && object.Find<Canvas>())) return;
  UIRect* rect = object.Find<UIRect>();
  if (rect) rect->FollowParent();  // it may have a new one
  if (Layout* layout = object.Find<Layout>()) layout->ReadChildren();

  // Indices, since _steps may move its memory while the children are read. The ends are filled in
  // once all content is there: a group at step 3 with four steps inside gets the end 8.
  size_t opened[2], count = 0;
  // The groups of the canvas itself belong to those above it.
  if (UIGroup* group = isRoot ? nullptr : object.Find<UIGroup>()) {
    opened[count++] = _steps.size();
    _steps.push_back({.group = group});
  }
  if (rect && object.Find<ClipArea>()) {
    opened[count++] = _steps.size();
    _steps.push_back({.rect = rect});
  }
  bool isFigure = false;
  for (auto& component : object.Components()) {
    if (component->IsBeingRemoved() || component.get() == rect) continue;
    if (component->GetDrawRole() == DrawRole::Group && !isRoot)
      isFigure = true;
    else if (component->GetDrawRole() == DrawRole::Drawable && !isRoot && !isFigure)
      _steps.push_back({.drawable = static_cast<Drawable*>(component.get())});
    else if (auto* graphic = rect ? dynamic_cast<Graphic*>(component.get()) : nullptr)
      _steps.push_back({.graphic = graphic, .rect = rect});
  }
  // ReadObject doesn't go below a figure; its drawables come in the renderer's order instead.
  if (isFigure)
    for (Drawable* drawable : SceneRenderer::OrderBelow(object)) _steps.push_back({.drawable = drawable});
  else
    for (size_t i = 0; i < object.ChildCount(); ++i) ReadObject(object.Child(i), false);
  while (count > 0) _steps[opened[--count]].end = _steps.size();
}

bool CanvasTree::IsOn(const Step& step) {
  return step.graphic ? step.graphic->IsActive() : step.drawable->IsActive();
}

// On false nothing has been opened. A disabled group is opened all the same, with the alpha
// unchanged. Alphas multiply, 0.5 within 0.5 giving 0.25, and a clip inside another can only
// shrink.
bool CanvasTree::Enter(Sense sense, const Step& step, Open& now) {
  Open inner{step.end, now.alpha, now.clip};
  if (step.group) {
    if (step.group->IsEnabled()) {
      inner.alpha *= step.group->Alpha;
      if (!Passes(sense, inner.alpha, step.group->BlocksHits)) return false;
    }
  } else {
    Bounds clip = step.rect->AreaInWorld();
    if (now.clip >= 0) clip = clip.Common(_clips[size_t(now.clip)]);
    if (clip.IsEmpty()) return false;
    inner.clip = int(_clips.size());
    _clips.push_back(clip);
  }
  _open.push_back(now);
  now = inner;
  return true;
}

}  // namespace Engine
