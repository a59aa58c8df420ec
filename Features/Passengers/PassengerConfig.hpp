#pragma once
#include <memory>
#include <string>

namespace Game::inline Passengers {

struct PassengerConfigData;
struct PassengerViewConfig;

// One entry of the passenger catalogue.
struct PassengerConfig {
  std::string Id;  // saves hold it
  const PassengerViewConfig* viewConfig = nullptr;
  std::shared_ptr<PassengerConfigData> ConfigData;
};

}  // namespace Game::inline Passengers
