#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

#include "Engine/Core/Math.hpp"
#include "Engine/Scene/Layers.hpp"

namespace Engine {

class Drawable;
class DrawList;
class SceneObject;

// Draws what the main camera sees of all scenes. It remembers the drawing order as long as nothing changes
// it.
class SceneRenderer {
 public:
  void Draw(DrawList& list);
  // For other eyes: what stands on these layers within `seen`, in the view that the list has.
  void Draw(DrawList& list, const Bounds& seen, LayerMask layers);

  // For a drawable that works on others, within its Draw: the active ones on these layers, in their order. It
  // costs nothing while this and the last picture have shown none of them.
  static void FindOnLayers(LayerMask layers, std::vector<Drawable*>& found);

  // The drawables below an object in their order, for a canvas that shows a figure.
  static std::vector<Drawable*> OrderBelow(const SceneObject& object);

  // Some drawable or sorting group has another order than before.
  static void OrderChanged() { ++_orderVersion; }

 private:
  struct Item {
    uint64_t key;                   // the order, then the place in the tree
    Drawable* drawable;             // or none for a group:
    uint32_t first = 0, count = 0;  // its part of _grouped
  };
  void Arrange();
  void Finish();
  // Of what a canvas above draws, only canvases count, which have an order of their own.
  void Collect(const SceneObject& object, bool isDrawnAbove = false);
  void Add(int order, Drawable* drawable, uint32_t first = 0, uint32_t count = 0);
  void CloseGroup(std::size_t first, int order);
  void Append(uint32_t first, uint32_t count);

  std::vector<Item> _found, _grouped;  // while the order is being made
  std::vector<Drawable*> _inOrder;
  uint64_t _arrangedTrees = 0, _arrangedOrders = 0;
  LayerMask _shownLayers, _layersShownBefore;
  static inline const SceneRenderer* _drawing = nullptr;
  static inline uint64_t _orderVersion = 1;
};

}  // namespace Engine
