/*
 * Runs the showing of a won chest: it waits for the chest to load, sets its skin, shows the panel
 * and starts flight and opening together. The pulse and the hiding of the chest run as tasks of
 * their own, so the caller waits only for the flight.
 */
#include "Features/Cards/Choice/ChestPanelController.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline Cards {
namespace {

constexpr float FlightSeconds = 0.5f, PulseDelay = 0.15f;
constexpr float HideChestDelay = 0.5f;

}  // namespace

Task<> ChestPanelController::Fly(Vec3 from, int rarityIndex) {
  _chestPanel = _viewService->GetView<ChestFlightPanel>(ViewName::ChestFlightPanel);
  co_await _chestPanel->chestView->Loaded();
  _chestPanel->chestView->SetChestSkin(ChestType(rarityIndex + 1));
  _chestPanel->ShowImmediately();
  _chestPanel->FadeInBack();
  _chestPanel->Fly(_cameraService->WorldToScreenPoint(from.XY()), FlightSeconds);
  _chestPanel->chestView->PlayOpenChestAnimation();
  Run(Pulse(), "The pulse of an opened chest");
  Run(HideChest(), "The end of an opened chest");
  co_await RealSeconds(FlightSeconds);
}

Task<> ChestPanelController::Pulse() {
  co_await RealSeconds(PulseDelay);
  _vibrationService->VibratePreset(HapticPreset::Success);
}

Task<> ChestPanelController::HideChest() {
  // Counted from the start of the flight: 0.5 + 0.5, so the chest goes one second after take-off.
  co_await RealSeconds(FlightSeconds + HideChestDelay);
  if (_chestPanel) _chestPanel->chestView->HideChest();
}

void ChestPanelController::Hide() {
  // Ended first, or a flight that still waits for its chest to load could show the panel after
  // this.
  _flight.End();
  if (_chestPanel && _chestPanel->IsShown()) _chestPanel->Hide();
}

}  // namespace Game::inline Cards
