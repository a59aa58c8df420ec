/*
 * Hands out this device's id, storing a new GUID in the preferences first when the text there is
 * empty, so later calls return the same one.
 */
#include "Scripts/Modules/Backend/DeviceIdService.hpp"

#include "Engine/Core/SystemRandom.hpp"

namespace Game::inline Backend {

std::string DeviceIdService::GetId() {
  constexpr std::string_view Key = "DeviceUniqueIdentifier";
  if (_preferences->GetText(Key).empty()) _preferences->SetText(Key, NewGuid());
  std::string id = _preferences->GetText(Key);
  Log::Authorization::Info("Device id: {0}", id);
  return id;
}

}  // namespace Game::inline Backend
