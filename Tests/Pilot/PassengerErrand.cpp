/*
 * Taps through the passengers' page for the pilot and reads passengers into his report.
 * TendPassengers is a step to be called repeatedly: it judges the page and pop-up anew, taps
 * accordingly, and returns false when there is nothing to do.
 */
#include "Tests/Pilot/PassengerErrand.hpp"

#include "Engine/UI/UIPicture.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"

namespace Game {

bool TendPassengers(HeadlessGame& game) {
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  auto& page = *InGame<PassengersPageController>();
  auto tap = [&](const BaseButton& button) {
    if (!button.IsVisibleAndInteractable()) return false;
    game.TapAt(button.ButtonRect().AreaInWindow().Center());
    return true;
  };
  if (lobby.CurrentPageId() != PageId::Passengers) {
    const ToolbarItemBehaviour& tab = *lobby.toolbarGroup->GetItem(PageId::Passengers);
    // Leaves the lobby for the passengers only when their tab is unlocked and carries a
    // notification.
    return lobby.CurrentPageId() == PageId::Battle && !tab.IsLocked() && tab.HasNotification() &&
           tap(tab.Button());
  }

  // Summons are made with tokens alone; when the price is in another currency, the money is left
  // untouched.
  const bool paysTokens =
      InGame<IPassengerSummonService>()->GetPaymentCurrency(
          InGame<IPassengerUpgradeBalanceService>()->GetSummonX1Count()) == CurrencyType::PassengerTokens;
  if (page.IsInfoPopUpShown()) {
    // Upgrades until the button refuses, then closes the pop-up.
    if (!tap(*page.UpgradeButton()))
      tap(*page.UpgradeButton()->Object().FindInParents<BaseWindow>()->CloseButtons.front());
  } else if (!paysTokens || !tap(*page.SummonX1Button())) {
    // With nobody to upgrade, the battle tab leads back and ends the errand.
    auto ready = page.TryGetFirstUpgradeablePassenger();
    tap(ready ? ready->button : *lobby.toolbarGroup->GetButton(PageId::Battle));
  }
  return true;
}

// The first shown picture with a known prefix decides.
PassengerCard PassengerCardOf(const Tappable& card) {
  for (const UIPicture* picture : card.object->FindAllBelow<UIPicture>()) {
    if (!picture->Shown()) continue;
    if (picture->Shown()->name.starts_with("icons/ability-")) return PassengerCard::Ability;
    if (picture->Shown()->name.starts_with("crew-")) return PassengerCard::Power;
  }
  return PassengerCard::None;
}

void NotePassengers(PilotRun& run) {
  run.passengers.clear();
  for (const auto& passenger : InGame<ITowerPersistentDataService>()->GetCurrentPassengers(false))
    run.passengers.push_back(EnumName(passenger->passengerType));
  const auto& collection = *InGame<IPassengerCollectionService>();
  // Levels count from 0 in the service and from 1 in the report.
  for (PassengerType kind : collection.GetUnlockedTypes())
    run.collection[EnumName(kind)] = collection.GetLevel(kind) + 1;
}

}  // namespace Game
