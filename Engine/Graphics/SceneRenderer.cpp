/*
 * Draws the drawables of all scenes, those of lower order first. Arrange flattens the object trees
 * into `_inOrder` and does so again only when a tree or an order has changed. For that, Collect
 * gathers drawables, CloseGroup sorts those of a group and puts one item in their place, and
 * Append unfolds the groups again. What is inactive, on another layer or out of sight is skipped
 * at each drawing.
 */
#include "Engine/Graphics/SceneRenderer.hpp"

#include <algorithm>

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Prefetch.hpp"
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

constexpr size_t Ahead = 6;            // so many are drawn while something is fetched
constexpr size_t UsualDrawable = 192;  // bytes

}  // namespace

void SceneRenderer::Draw(DrawList& list) {
  const Camera* camera = Camera::Main();
  if (!camera) return;
  list.SetView(camera->ToScreen());
  Draw(list, camera->Picture(), camera->Layers);
}

void SceneRenderer::Draw(DrawList& list, const Bounds& seen, LayerMask layers) {
  if (_arrangedTrees != SceneObject::AllTreesVersion() || _arrangedOrders != _orderVersion) Arrange();
  const SceneRenderer* outer = std::exchange(_drawing, this);
  // While drawing has just begun, `_shownLayers` is still nearly empty, so FindOnLayers also asks
  // what the last drawing showed.
  _layersShownBefore = std::exchange(_shownLayers, {});
  list.PushClip(seen);
  for (size_t i = 0; i < _inOrder.size(); ++i) {
    // In two steps, since Object() reads the drawable: that is fetched 12 places ahead, and its
    // object 6 places later, when the drawable should be there.
    if (i + 2 * Ahead < _inOrder.size()) Prefetch(_inOrder[i + 2 * Ahead], UsualDrawable);
    if (i + Ahead < _inOrder.size()) Prefetch(&_inOrder[i + Ahead]->Object(), sizeof(SceneObject));
    Drawable* drawable = _inOrder[i];
    if (!drawable->IsActive() || !layers.Has(drawable->Object().Layer()) ||
        !drawable->WorldBounds().Touches(seen))
      continue;
    _shownLayers.Add(drawable->Object().Layer());
    try {
      drawable->Draw(list);
    } catch (...) {
      // Caught here, so that the others are still drawn and the clip and `_drawing` are put back.
      Console::Exception("Drawing '" + drawable->Object().Name + "'", std::current_exception());
    }
  }
  list.PopClip();
  _drawing = outer;
}

// Finds something only during a Draw. The layers shown are a quick way out before the walk; what
// is found may itself be out of sight.
void SceneRenderer::FindOnLayers(LayerMask layers, std::vector<Drawable*>& found) {
  found.clear();
  if (!_drawing || !((_drawing->_shownLayers.Bits() | _drawing->_layersShownBefore.Bits()) & layers.Bits()))
    return;
  for (Drawable* drawable : _drawing->_inOrder)
    if (drawable->IsActive() && layers.Has(drawable->Object().Layer())) found.push_back(drawable);
}

void SceneRenderer::Arrange() {
  _arrangedTrees = SceneObject::AllTreesVersion();
  _arrangedOrders = _orderVersion;
  _found.clear();
  _grouped.clear();
  _inOrder.clear();
  for (auto& scene : World::Current().Scenes().All())
    for (auto& root : scene->Roots()) Collect(*root);
  Finish();
}

void SceneRenderer::Finish() {
  CloseGroup(0, 0);
  // Closing from 0 leaves exactly one item, with count 0 if nothing was found.
  Append(_found[0].first, _found[0].count);
}

std::vector<Drawable*> SceneRenderer::OrderBelow(const SceneObject& object) {
  SceneRenderer renderer;
  renderer.Collect(object);
  renderer.Finish();
  return std::move(renderer._inOrder);
}

// Below a drawable that draws its children, only those that do the same are collected, and groups
// are not closed. A group closes after the children, so it takes in everything from `first` on.
void SceneRenderer::Collect(const SceneObject& object, bool isDrawnAbove) {
  if (!object.IsActiveInScene()) return;
  size_t first = _found.size();
  const SortingGroup* group = nullptr;
  bool drawsChildren = isDrawnAbove;
  for (auto& component : object.Components()) {
    if (component->GetDrawRole() == DrawRole::None || component->IsBeingRemoved()) continue;
    if (component->GetDrawRole() == DrawRole::Group) {
      if (component->IsEnabled()) group = static_cast<const SortingGroup*>(component.get());
      continue;
    }
    auto* drawable = static_cast<Drawable*>(component.get());
    if (isDrawnAbove && !drawable->DrawsItsChildren()) continue;
    Add(drawable->Order(), drawable);
    drawsChildren |= drawable->DrawsItsChildren();
  }
  for (size_t i = 0; i < object.ChildCount(); ++i) Collect(object.Child(i), drawsChildren);
  if (group && !isDrawnAbove) CloseGroup(first, group->Order());
}

void SceneRenderer::Add(int order, Drawable* drawable, uint32_t first, uint32_t count) {
  // Of one order, what stands later in the tree is drawn later.
  uint64_t place = _found.size() + _grouped.size();
  // Flipping the top bit sorts negative orders first: -1 becomes 0x7FFFFFFF and 0 becomes
  // 0x80000000. `place` grows with each Add, since closing a group only moves items between the
  // two lists, so no two keys are equal.
  _found.push_back({uint64_t(uint32_t(order) ^ 0x80000000u) << 32 | place, drawable, first, count});
}

// What was found since `first` becomes one thing.
void SceneRenderer::CloseGroup(size_t first, int order) {
  auto begin = _found.begin() + long(first);
  std::sort(begin, _found.end(), [](const Item& a, const Item& b) { return a.key < b.key; });
  auto start = uint32_t(_grouped.size());
  _grouped.insert(_grouped.end(), begin, _found.end());
  _found.erase(begin, _found.end());
  Add(order, nullptr, start, uint32_t(_grouped.size()) - start);
}

void SceneRenderer::Append(uint32_t first, uint32_t count) {
  for (uint32_t i = first; i < first + count; ++i) {
    if (_grouped[i].drawable)
      _inOrder.push_back(_grouped[i].drawable);
    else
      Append(_grouped[i].first, _grouped[i].count);
  }
}

}  // namespace Engine
