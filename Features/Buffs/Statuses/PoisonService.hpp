/*
 * Declares the poison service, which holds no state: the poison lives on the enemy.
 */
#pragma once
#include "Features/Buffs/Statuses/IPoisonService.hpp"

namespace Game::inline Buffs {

class PoisonService final : public IPoisonService {
 public:
  void Activate(Healthable& enemy, const PoisonContext& context) override;
};

}  // namespace Game::inline Buffs
