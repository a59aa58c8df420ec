#pragma once
#include "Features/Buffs/BuffInstance.hpp"

namespace Game {
inline namespace RewardSystem {
struct AllTowerBuffCardData;
}

inline namespace Buffs {

// Which buffs of the whole train can be offered.
class IAllTowerBuffGiveOutService {
 public:
  virtual ~IAllTowerBuffGiveOutService() = default;

  // Kinds (AllTowerBuffType) in the order of the table, without those already picked at this rarity and those
  // that would do nothing.
  virtual std::vector<int> GetAvailableBuffsByRarity(int rarityIndex) const = 0;
  // At the card's rarity. Nothing for a kind that the table lacks.
  virtual BuffPtr GetBuff(const AllTowerBuffCardData& card) const = 0;
  // One of CardStrategy.
  virtual int GetStrategyId(int buffType) const = 0;
};

}  // namespace Buffs
}  // namespace Game
