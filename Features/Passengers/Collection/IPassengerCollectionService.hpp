#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// The special passengers that the player has met, with their levels, counted from 0, and their cards. Each
// change is saved at once. A kind that isn't unlocked has 0 of both.
class IPassengerCollectionService {
 public:
  virtual ~IPassengerCollectionService() = default;

  Event<> OnCollectionChanged;  // not for the marks of new ones

  virtual bool IsUnlocked(PassengerType type) const = 0;
  virtual int GetLevel(PassengerType type) const = 0;
  virtual int GetCards(PassengerType type) const = 0;
  virtual std::vector<PassengerType> GetUnlockedTypes() const = 0;
  virtual bool IsNew(PassengerType type) const = 0;  // not looked at on the page yet

  virtual void Unlock(PassengerType type) = 0;
  virtual void AddCards(PassengerType type, int count) = 0;  // lost for a kind that isn't unlocked
  virtual void SetLevel(PassengerType type, int level) = 0;  // unlocks the kind
  virtual void ResetCollection() = 0;
  virtual void MarkPassengerAsSeen(PassengerType type) = 0;
  virtual void MarkNewPassengersAsSeen() = 0;

  // ---- the next level
  virtual bool IsMaxLevel(PassengerType type) const = 0;  // no later one would bring anything
  virtual bool HasEnoughCards(PassengerType type) const = 0;
  virtual bool HasEnoughCurrency(PassengerType type) const = 0;
  virtual int GetRequiredTowerLevel(PassengerType type) const = 0;
  virtual bool HasEnoughTowerLevel(PassengerType type) const = 0;
  virtual bool CanUpgrade(PassengerType type) const = 0;
  virtual bool TryUpgrade(PassengerType type) = 0;

  // ---- all levels that can be paid, up to the highest or one that is free
  virtual int64_t GetMaxUpgradeCost(PassengerType type) const = 0;  // coins
  virtual int TryUpgradeMax(PassengerType type) = 0;                // gives their number
};

}  // namespace Game::inline Passengers
