#pragma once
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Weapons {

// How much more all hits of the train do at this moment, in percent: some buffs work while its health is low.
class OutcomeDamageBonusHolder {
 public:
  float AdditionalPercent() const;

 private:
  InjectIfBound<IPickedBuffs> _buffs;
  InGame<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Weapons
