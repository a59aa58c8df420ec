#pragma once
#include <memory>
#include <string>

namespace Game {
inline namespace Passengers {
struct PassengerConfigData;
struct PassengerViewConfig;
}  // namespace Passengers

inline namespace Progress {

// One entry of the passenger catalogue.
struct PassengerConfig {
  std::string Id;  // saves hold it
  const PassengerViewConfig* viewConfig = nullptr;
  std::shared_ptr<PassengerConfigData> ConfigData;
};

}  // namespace Progress
}  // namespace Game
