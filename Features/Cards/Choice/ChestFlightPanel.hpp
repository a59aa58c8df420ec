#pragma once
#include "Features/Chests/RewardChestView.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Cards {

// A won chest flies to the lower edge and opens there, below the cards that come out of it.
class ChestFlightPanel final : public BaseWindow {
 public:
  Ref<UIGroup> backCanvasGroup;  // darkens the battle, also behind the cards
  Ref<RewardChestView> chestView;

  void Build();
  // From a point of the window.
  void Fly(Vec2 from, float seconds);
  void FadeInBack();
};

}  // namespace Game::inline Cards
