#pragma once
#include "Features/Buffs/BuffInstance.hpp"

namespace Game {
inline namespace RewardSystem {
struct BlockWeaponBuffCardData;
}
inline namespace Progress {
struct CardsRunState;
}

inline namespace Buffs {

// Which chips can be offered for the guns on the train. None comes twice in a run, or twice in one offer.
class IBlockWeaponCardGiveOutService {
 public:
  static constexpr int AnyRarity = -1;

  virtual ~IBlockWeaponCardGiveOutService() = default;

  // Of this gun, by their places among all its chips.
  virtual std::vector<int> GetCandidates(BlockWeaponType type, int rarityIndex) const = 0;
  virtual int AvailableChipsCount(int rarityIndex = AnyRarity) const = 0;
  // Mounted guns (BlockWeaponType) that still have a chip.
  virtual std::vector<int> GetWeaponTypesWithChips(int rarityIndex = AnyRarity) const = 0;
  // Draws what the card leaves open, and notes it there. Nothing when no chip is left.
  virtual BuffPtr GetChipBuff(BlockWeaponBuffCardData& card) = 0;

  // A card was taken: its chip won't come again in this run.
  virtual void MarkChipAsUsed(BlockWeaponType type, int buffIndex) = 0;
  // Before each offer: what the last one showed may come again.
  virtual void ResetShown() = 0;
  // The run is over.
  virtual void ResetUsedChips() = 0;

  virtual void CaptureInto(CardsRunState& state) const = 0;
  virtual void RestoreFrom(const CardsRunState& state) = 0;
};

}  // namespace Buffs
}  // namespace Game
