/*
 * Declares the controller that keeps one flight and its panel between the calls, so that Hide can
 * end what ChestFlightFlow began.
 */
#pragma once
#include "Features/Cards/Choice/ChestFlightPanel.hpp"
#include "Features/Cards/Choice/IChestPanelController.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Cards {

class ChestPanelController final : public IChestPanelController {
 public:
  Wait ChestFlightFlow(Vec3 from, int rarityIndex) override { return _flight = Fly(from, rarityIndex); }
  void Hide() override;

 private:
  Task<> Fly(Vec3 from, int rarityIndex);
  Task<> Pulse();
  Task<> HideChest();

  Inject<IViewService> _viewService;
  Inject<ICameraService> _cameraService;
  Inject<IVibrationService> _vibrationService;
  // Empty until the first flight fetches it, which is why Hide tests it before use.
  Ref<ChestFlightPanel> _chestPanel;
  Task<> _flight;
};

}  // namespace Game::inline Cards
