#pragma once
#include "Engine/Data/Json.hpp"
#include "Scripts/GeneralServices/Effects/EffectName.hpp"

namespace Game::inline Effects {

// One row of Assets/Effects.json.
struct EffectData {
  enum EffectName EffectName = EffectName::None;
  std::string EffectPlayer;  // its particles: Assets/Effects/NAME.json
  float Duration = 0;        // seconds; 0: until the last particle is gone
  int WarmUpCount = 0;       // copies that are made at start-up
  bool IsUI = false;         // and whether those are for the interface
};
BOOST_DESCRIBE_STRUCT(EffectData, (), (EffectName, EffectPlayer, Duration, WarmUpCount, IsUI))

struct EffectsConfig {
  std::vector<EffectData> EffectsSetup;
};
BOOST_DESCRIBE_STRUCT(EffectsConfig, (), (EffectsSetup))

}  // namespace Game::inline Effects
