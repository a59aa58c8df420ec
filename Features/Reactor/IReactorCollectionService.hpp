#pragma once

#include <optional>
#include <vector>

#include "Engine/Data/OrderedMap.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline Reactor {

// Cards by their booster, in the order in which each was first drawn.
using ReactorCards = OrderedMap<BoosterType, int>;

// The boosters that the player owns, their levels, and the three slots that a run takes along. Each change is
// saved at once.
class IReactorCollectionService {
 public:
  virtual ~IReactorCollectionService() = default;

  Event<> OnChanged;

  // With the second booster, unless the reactor is switched off. Until then the slots can't be changed.
  virtual bool IsReactorUnlocked() const = 0;
  virtual std::vector<BoosterType> Unlocked() const = 0;
  // One entry a slot; an empty one is `none`.
  virtual std::vector<BoosterType> Equipped() = 0;
  // Takes in boosters that were unlocked since, and fills the first slot the first time.
  virtual void Sync() = 0;

  virtual int GetLevel(BoosterType type) const = 0;  // from 1
  virtual int GetCards(BoosterType type) const = 0;
  virtual int GetCardsToUpgrade(BoosterType type) const = 0;
  virtual bool IsNew(BoosterType type) const = 0;
  virtual bool HasNew() const = 0;
  virtual void MarkAsSeen(BoosterType type) = 0;
  virtual void MarkAllAsSeen() = 0;

  // Cards of a booster that isn't owned are dropped.
  virtual void AddCards(const ReactorCards& cards) = 0;
  virtual bool CanUpgrade(BoosterType type) const = 0;
  virtual bool HasAnyUpgrade() const = 0;
  virtual bool TryUpgrade(BoosterType type) = 0;
  // As far as the cards reach. Gives the boosters that rose.
  virtual std::vector<BoosterType> UpgradeAll() = 0;

  virtual bool IsEquipped(BoosterType type) = 0;
  virtual bool HasFreeSlot() = 0;
  virtual bool CanEquipAny() = 0;
  virtual std::optional<int> TryEquipToFreeSlot(BoosterType type) = 0;  // gives the slot
  // A booster that sits in another slot changes places with this slot's.
  virtual void Swap(BoosterType type, int slotIndex) = 0;
  virtual void Unequip(BoosterType type) = 0;

  virtual void Reset() = 0;
};

}  // namespace Game::inline Reactor
