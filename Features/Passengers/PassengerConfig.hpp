#pragma once
#include <memory>
#include <string>

namespace Game::inline Passengers {

struct PassengerConfigData;

// One entry of the passenger catalogue.
struct PassengerConfig {
  std::string Id;  // saves hold it
  std::shared_ptr<PassengerConfigData> ConfigData;
};

}  // namespace Game::inline Passengers
