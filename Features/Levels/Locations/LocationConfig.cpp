#include "Features/Levels/Locations/LocationConfig.hpp"

namespace Game::inline Levels {

const LocationConfig* LocationsConfig::Get(LocationType type) const {
  auto found = std::ranges::find(Locations, type, &LocationConfig::Type);
  return found != Locations.end() ? &*found : nullptr;
}

}  // namespace Game::inline Levels
