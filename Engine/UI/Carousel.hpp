#pragma once
#include <functional>
#include <vector>

#include "Engine/Core/Event.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Engine/UI/UIRect.hpp"

namespace Engine {

struct CarouselDefinition {
  std::function<const Template*(int item)> cell;  // what shows an item
  std::function<float(int item)> length;          // of its cell, in layout pixels
  float spacing = 0;
  bool vertical = false;  // from top to bottom
  bool endless = false;   // after the last item comes the first again, as on a reel

  // A drag of so many layout pixels moves exactly one item, a shorter one none. 0: it is never dragged.
  float swipe = 50;
  float swipeSeconds = 0.4f;
};

// Items in a row, one of them in the middle of the rectangle. It has cells only for those that can be seen
// and uses them again. Places along it count in items.
class Carousel final : public Component, public Placed<Carousel> {
 public:
  enum class Way { Shortest, Back, Forth };  // on an endless one

  explicit Carousel(CarouselDefinition definition) : _definition(std::move(definition)) {}

  bool Draggable = true;

  Event<SceneObject&, int> OnCell;          // a cell stands for this item from now on, and is to be filled
  Event<SceneObject&, float> OnCellPlaced;  // it is so many items from the middle now
  Event<float> OnMoved;
  Event<int> OnSelected;  // it has come to rest, also where it stood before

  int Count() const { return _count; }
  // Fills all cells anew.
  void SetCount(int count);
  float Place() const { return _place; }
  void SetPlace(float place);
  int Selected() const { return _selected; }

  void JumpTo(int item);
  // Runs on unscaled time, also while the game is paused. Killed, it stays where it is.
  Tween ScrollTo(int item, float seconds, enum Ease ease = Ease::OutCubic, Way way = Way::Shortest);
  // The cell that shows an item now, if any.
  SceneObject* CellOf(int item) const;

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  struct Cell {
    Ref<SceneObject> object;
    const Template* made;
    int at;  // where it stands; on an endless one beyond the items as well
    bool used;
  };

  int ItemAt(int at) const;
  float MiddleOf(int at) const;  // in layout pixels along the row
  void PlaceCells();
  Cell& CellAt(int at);
  void Settle();
  void EndDrag();

  CarouselDefinition _definition;
  std::vector<float> _starts;  // of each cell, and the end of the last
  std::vector<Cell> _cells;
  Connections _connections;
  Tween _scroll;
  int _count = 0, _selected = -1;
  Vec2 _placedIn;  // the size that the cells were placed for
  float _place = 0, _dragStart = 0, _dragged = 0;
  bool _isDragged = false;
};

}  // namespace Engine
