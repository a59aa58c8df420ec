#include "packages/vibration/VibrationService.hpp"

#include "Engine/World/Waits.hpp"
#include "packages/logging/Log.hpp"

namespace Packages {

void VibrationService::VibrateLight() {
  if (_enabled) Log::Vibration::Info("Play Light");
}
void VibrationService::VibrateMedium() {
  if (_enabled) Log::Vibration::Info("Play Medium");
}
void VibrationService::VibrateDouble() {
  if (_enabled) Run(PlayDouble(), "a double vibration");
}

// Two pulses; the second comes even when the player switches them off in between.
Engine::Task<> VibrationService::PlayDouble() {
  co_await Engine::Seconds(0.05f);
  Log::Vibration::Info("Play Double");
}

}  // namespace Packages
