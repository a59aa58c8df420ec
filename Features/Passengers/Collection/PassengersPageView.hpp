#pragma once
#include "Engine/UI/ScrollView.hpp"
#include "Features/Global/UI/SharedControls/CollectionControls.hpp"
#include "Features/Passengers/Collection/PassengerLockedInfoBubble.hpp"
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// One special kind on the page: with its level and cards, or as an outline until the player has met it.
class PassengerCollectionItemView final : public BaseButton {
 public:
  Ref<PassengerPortrait> preview;
  Ref<UIPicture> rarityFrame, pips;
  Ref<SceneObject> lockedObjects, unlockedObjects, newGroup;
  Ref<UIText> lvlText, unknownText;
  Ref<CardsBar> cardsProgress;

  void SetPassenger(const PassengerConfig& passenger, bool isUnlocked);
};

class PassengersPageView final : public LocalizedWindow {
 public:
  Ref<ScrollView> cardsScroll;
  Ref<PassengerLockedInfoBubble> lockedInfoBubble;
  SummonButtons summons;

  void Build();
  PassengerCollectionItemView& AddItem();
};

}  // namespace Game::inline Passengers
