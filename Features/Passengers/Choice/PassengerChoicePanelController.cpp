/*
 * Runs the exchange of a passenger on board for a new one. ShowPanel puts a button on the seat of
 * each candidate, then loops: a tap stores the passenger in `_chosen`, the comparison asks for a
 * yes, and a no leads back to waiting for another tap. The loop ends with a confirmed exchange or
 * with the panel closed, and only the first destroys a passenger.
 */
#include "Features/Passengers/Choice/PassengerChoicePanelController.hpp"

#include "Features/PlayerTower/Blocks/BlockSlotView.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"

namespace Game::inline Passengers {
namespace {

constexpr size_t MostChosenItems = 5;

}  // namespace

Task<bool> PassengerChoicePanelController::ShowPanel(std::vector<Entry> passengersToRemove,
                                                     Entry newPassenger,
                                                     std::optional<HeroLook> newPassengerLook) {
  _panelView = _viewService->GetView<PassengerChoicePanelView>(*_container, ViewName::PassengerChoicePanel);
  const HideAtExit hiding(*_panelView);
  _panelView->newPassengerBack->Show(
      _panelView->newPassenger->Show(*newPassenger, newPassengerLook).ColorsOf(*newPassenger).rarityBack);
  _panelView->ClearItems();
  for (const Passenger& passenger : Candidates(passengersToRemove)) AddItem(passenger);
  _panelView->skipButton->OnClicked.Set([this] { Hide(); });
  // The loop may be waiting for the comparison when the panel goes away. Closing the comparison
  // too wakes it, so that it can see the closed panel and answer false.
  const Connection hidden = _panelView->OnHidden.Connect([this] { _comparePopUpController->Hide(); });
  _panelView->Show();

  auto isOpen = [this] { return _panelView && _panelView->IsShown(); };
  for (;;) {
    // Frees the choice after a refused comparison; while it is set, the items ignore taps.
    _chosen = nullptr;
    co_await Until([this, isOpen] { return _chosen || !isOpen(); });
    if (!isOpen()) co_return false;
    const bool replaces = co_await _comparePopUpController->ShowPanel(
        *_chosen->PassengerConfig, *newPassenger, _chosen->passengerLook, newPassengerLook);
    // A yes counts only while the panel is open. Otherwise the next round finds it closed and
    // answers false.
    if (replaces && isOpen()) break;
  }
  _panelView->HideImmediately();
  // The exchange empties `_chosen` before the call, so the controller doesn't keep the passenger
  // who left.
  _passengerService->DestroyPassenger(std::exchange(_chosen, nullptr));
  co_return true;
}

void PassengerChoicePanelController::Hide() {
  _comparePopUpController->Hide();
  if (_panelView && _panelView->IsShown()) _panelView->Hide();
}

// Of passengers who share an entry the first stands for all.
std::vector<PassengerChoicePanelController::Passenger> PassengerChoicePanelController::Candidates(
    const std::vector<Entry>& passengersToRemove) const {
  std::vector<Passenger> candidates;
  for (const Passenger& passenger : _towerPersistentDataService->GetCurrentPassengers(false))
    if (passenger->PassengerConfig && std::ranges::count(candidates, passenger->PassengerConfig,
                                                         &PassengerRuntimeData::PassengerConfig) == 0)
      candidates.push_back(passenger);
  // Puts those to be removed last, each group in its old order. With six candidates A to F and B
  // to be removed, the order becomes A C D E F B, and the cut to five drops B.
  std::ranges::stable_partition(
      candidates, [&](const Passenger& one) { return !Contains(passengersToRemove, one->PassengerConfig); });
  candidates.resize(std::min(candidates.size(), MostChosenItems));
  return candidates;
}

void PassengerChoicePanelController::AddItem(const Passenger& passenger) {
  BlockSlotView* seat =
      _towerViewService->GetSlot(_towerPersistentDataService->GetExistingSlotAddress(*passenger));
  // A passenger whose seat has no view gets no button, though they still count among the five.
  if (!seat) return;
  const PassengerConfig& config = *passenger->PassengerConfig;
  ChosenItem& item = _panelView->AddItem(seat->Object());
  item.ResetView();
  item.lookView->Show(config, passenger->passengerLook);
  item.SetBack(passenger->passengerType, &item.lookView->ColorsOf(config),
               PassengerChoicePanelView::defaultPassengerBack);
  item.OnClicked.Set([this, passenger] {
    if (!_chosen) _chosen = passenger;
  });
}

}  // namespace Game::inline Passengers
