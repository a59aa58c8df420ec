#pragma once
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Settings {

// Keeps the vibration service to what the player has set.
class VibrationSettingsSynchronizer {
 public:
  VibrationSettingsSynchronizer()
      : _onChange(_settings->OnVibroStateChanged.Connect(&*_vibration, &IVibrationService::SetEnabled)) {
    _vibration->SetEnabled(_settings->IsVibroOn());
  }

 private:
  Inject<GeneralSettingsService> _settings;
  Inject<IVibrationService> _vibration;
  Connection _onChange;
};

}  // namespace Game::inline Settings
