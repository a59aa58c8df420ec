#include "Features/Infrastructure/Attacks/AttackConfig.hpp"
#include "Features/Infrastructure/Attacks/ThrownAttacks.hpp"

namespace Game::inline Infrastructure {

ShippedAttackConfig::ShippedAttackConfig() {
  GeneralAttacks = {};
  PassengerAttacks = {
      {AttackType::Molotov, MolotovTemplate},
      {AttackType::Meteor, MeteorTemplate},
      {AttackType::ThorHammer, ThorHammerTemplate},
  };
}

}  // namespace Game::inline Infrastructure
