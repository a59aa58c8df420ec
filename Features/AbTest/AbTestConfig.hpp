#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline AbTest {

// Mechanics that the remote configuration can switch. Without a flag the game plays as usual.
enum class AbFeature {
  NoTapAim = 1,         // aiming by tap, and the drops that come with it
  NoReactor = 2,        // the reactor; the run's booster cards take its place
  ThreatTargeting = 3,  // the train's guns take the most dangerous target
};

struct AbFlagData {
  std::string name;  // of the feature, in any case
  bool enabled = false;
};
BOOST_DESCRIBE_STRUCT(AbFlagData, (), (name, enabled))

struct AbTestConfig {
  std::vector<AbFlagData> flags;  // the first of a name counts

  bool IsEnabled(AbFeature feature) const;
};
BOOST_DESCRIBE_STRUCT(AbTestConfig, (), (flags))

}  // namespace Game::inline AbTest
