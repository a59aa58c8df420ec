/*
 * Looks up the preview icon of an attack type by level, from a map that is filled once in the
 * constructor.
 */
#include "Features/Infrastructure/Attacks/AttackConfig.hpp"

#include <algorithm>
#include <stdexcept>

#include "Engine/Data/Enum.hpp"

namespace Game::inline Infrastructure {

AttacksViewConfig::AttacksViewConfig(const std::vector<AttackViewSetup>& viewSetups) {
  for (const AttackViewSetup& setup : viewSetups)
    if (!_dictionary.emplace(setup.AttackType, setup.PreviewIcons).second)
      throw std::invalid_argument(EnumName(setup.AttackType) + " has two view setups");
}

// With three icons, index 5 becomes min(5, 2) = 2. For an empty list size() - 1 wraps round to the
// largest size_t, so at() throws.
const std::string& AttacksViewConfig::GetPreview(AttackType type, int levelIndex) const {
  const std::vector<std::string>& icons = _dictionary.at(type);
  return icons.at(std::min(size_t(levelIndex), icons.size() - 1));
}

}  // namespace Game::inline Infrastructure
