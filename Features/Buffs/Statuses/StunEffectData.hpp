#pragma once
#include <string_view>

#include "Scripts/GeneralServices/Effects/EffectName.hpp"

namespace Game::inline Buffs {

// What an enemy is wrapped in while it is stunned, and what else that does.
struct StunEffectData {
  std::string_view Sprite;      // a picture
  bool PreserveAspect = false;  // as tall as the enemy's area; otherwise it fills it
  bool IsFlash = false;         // it flashes when the enemy is hit
  bool IsCustomSortingOrder = false;
  EffectName CrushEffect = EffectName::None;       // at its end
  EffectName SmallCrushEffect = EffectName::None;  // the same for small enemies, if there is one
  float DamageAmplificationPercent = 0;
  bool IsFreeze = false;

  static StunEffectData Ice();
};

inline StunEffectData StunEffectData::Ice() {
  return {.Sprite = "fx-ice", .CrushEffect = EffectName::FrozenEnemyCrush, .IsFreeze = true};
}

}  // namespace Game::inline Buffs
