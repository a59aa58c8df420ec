/*
 * Loads the list of bosses from the settings and finds one by the name of his drawing.
 */
#include "Features/Bosses/BossViewConfig.hpp"

#include "Engine/Data/Settings.hpp"

namespace Game::inline Bosses {

// The result points into this list, so the list must outlive it. An unknown name throws.
const BossViewConfig& BossViewConfigList::Get(std::string_view name) const {
  auto found = std::ranges::find(Bosses, name, &BossViewConfig::Drawing);
  if (found == Bosses.end())
    throw std::runtime_error(fmt::format("The boss '{}' is missing in Assets/Bosses.json", name));
  return *found;
}

BossViewConfigList BossViewConfigList::Load() { return LoadSettings<BossViewConfigList>("Bosses"); }

}  // namespace Game::inline Bosses
