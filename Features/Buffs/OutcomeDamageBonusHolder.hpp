#pragma once

namespace Game::inline Buffs {

// How much more all hits of the train do at this moment, in percent. Buffs that hang on its health write it.
struct OutcomeDamageBonusHolder {
  float AdditionalPercent = 0;
};

}  // namespace Game::inline Buffs
