#pragma once
#include "Engine/Storage/Keyring.hpp"
#include "Scripts/Modules/Backend/DeviceIdService.hpp"

namespace Game::inline Backend {

// What opens this device's account. Neither credential is ever in the preferences or in a log.
class Credentials {
 public:
  // The last session, from the keyring. Without one a session lasts as long as the program. Empty when there
  // is none.
  Task<std::string> LoadToken();
  Task<> StoreToken(std::string token);
  Task<> RemoveToken();

  // From the keyring, or else from a file that only the user can read. Empty when there is none and none is
  // to be made. A new one is stored before it is given, and none is ever replaced: that would lock the
  // account for good.
  Task<std::string> DeviceSecret(bool create);
  Task<> RemoveDeviceSecret();
  void RemoveDeviceSecretFile();

 private:
  Keyring::Entry EntryOf(std::string name) { return {std::move(name), _deviceIdService->GetId()}; }

  Inject<Keyring> _keyring;
  Inject<Preferences> _preferences;
  Inject<IDeviceIdService> _deviceIdService;
};

}  // namespace Game::inline Backend
