#include "Features/Infrastructure/Attacks/AttackConfig.hpp"

namespace Game::inline Infrastructure {

ShippedAttackConfig::ShippedAttackConfig() {
  GeneralAttacks = {};
  PassengerAttacks = {};
}

}  // namespace Game::inline Infrastructure
