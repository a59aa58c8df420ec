/*
 * Finds a feature's flag by its enum name, ignoring case; the first match decides, and without one
 * the answer is false.
 */
#include "Features/AbTest/AbTestConfig.hpp"

#include <boost/algorithm/string/predicate.hpp>

#include "Engine/Data/Enum.hpp"

namespace Game::inline AbTest {

bool AbTestConfig::IsEnabled(AbFeature feature) const {
  std::string name = EnumName(feature);
  for (const AbFlagData& flag : flags)
    if (boost::iequals(flag.name, name)) return flag.enabled;
  return false;
}

}  // namespace Game::inline AbTest
