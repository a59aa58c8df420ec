#pragma once
#include "Engine/UI/Carousel.hpp"
#include "Features/Levels/Carousel/LevelPreviewItemData.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// The cards of all levels in a row. A swipe moves one card, however far it goes.
class LevelScrollView final : public Component {
 public:
  Event<int> OnSelectionChanged;  // it has come to rest at another card

  void Build();
  void UpdateData(const std::vector<LevelPreviewItemData>& items);
  // Asked for each card before it can be seen.
  void SetItemRequestHandler(std::function<void(int index)> handler) { _itemRequested = std::move(handler); }

  void JumpTo(int index) { _carousel->JumpTo(index); }
  void ScrollTo(int index, float seconds) { _carousel->ScrollTo(index, seconds); }

 private:
  Ref<Carousel> _carousel;
  std::vector<LevelPreviewItemData> _items;
  std::function<void(int)> _itemRequested;
};

}  // namespace Game::inline Levels
