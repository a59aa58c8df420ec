/*
 * Joins a Carousel to the list of level data: it fills cells from its own copy, hands each card
 * its position, and asks the owner for more items as the row moves.
 */
#include "Features/Levels/Carousel/LevelScrollView.hpp"

#include "Features/Levels/Carousel/LevelPreviewItem.hpp"

namespace Game::inline Levels {
namespace {

constexpr float Spacing = -44;  // the cards beside the middle one are smaller

}  // namespace

void LevelScrollView::Build() {
  AddHitArea(Object()).Fill();
  _carousel =
      Object().Add<Carousel>(CarouselDefinition{.cell = [](int) { return &LevelPreviewItem::CellTemplate; },
                                                .length = [](int) { return LevelPreviewItem::Size.x; },
                                                .spacing = Spacing});
  _carousel->OnCell.Always([this](SceneObject& cell, int index) {
    cell.Get<LevelPreviewItem>().UpdateContent(_items[size_t(index)]);
  });
  _carousel->OnCellPlaced.Always(
      [](SceneObject& cell, float position) { cell.Get<LevelPreviewItem>().UpdatePosition(position); });
  _carousel->OnMoved.Always([this](float place) {
    // At place 2.3 the cards 2 and 3 are in view, and item 4 is asked for.
    if (_itemRequested) _itemRequested(int(std::ceil(place)) + 1);
  });
  _carousel->OnSelected.Always([this](int index) { OnSelectionChanged(index); });
}

void LevelScrollView::UpdateData(const std::vector<LevelPreviewItemData>& items) {
  // Copied before the count is set, because a cell filled for a new index reads _items without a
  // check.
  _items = items;
  _carousel->SetCount(int(items.size()));
}

}  // namespace Game::inline Levels
