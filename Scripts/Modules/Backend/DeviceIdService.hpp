#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Backend {

class IDeviceIdService {
 public:
  virtual ~IDeviceIdService() = default;

  // A random GUID, made at the first call and kept for good. It is no secret.
  virtual std::string GetId() = 0;
};

class DeviceIdService final : public IDeviceIdService {
 public:
  std::string GetId() override;

 private:
  Inject<Preferences> _preferences;
};

}  // namespace Game::inline Backend
