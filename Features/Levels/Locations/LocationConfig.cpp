/*
 * Reads the table of places from the settings and looks up a row by its type; the pointer it
 * returns goes into the vector, so changing Locations can invalidate it.
 */
#include "Features/Levels/Locations/LocationConfig.hpp"

#include "Engine/Data/Settings.hpp"

namespace Game::inline Levels {

LocationsConfig LocationsConfig::Load() { return LoadSettings<LocationsConfig>("Locations"); }

const LocationConfig* LocationsConfig::Get(LocationType type) const {
  auto found = std::ranges::find(Locations, type, &LocationConfig::Type);
  return found != Locations.end() ? &*found : nullptr;
}

}  // namespace Game::inline Levels
