/*
 * Declares three services around the passengers a player owns: one stores them and trades cards
 * and coins for levels, one adds a special passenger on its first boarding, and one carries the
 * levels over to the passenger holder. The last two reach the store through its interface, and
 * changes travel back as events. Nothing is cached here: the queries read progress, balance,
 * wallet and train level on each call.
 */
#pragma once
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/PassengerUpgradeModel.hpp"

namespace Game::inline Passengers {

class PassengerCollectionService final : public IPassengerCollectionService {
 public:
  // Owning a passenger means having an entry, whatever its level. IsNew, GetLevel and GetCards
  // dereference Find only after this check.
  bool IsUnlocked(PassengerType type) const override { return Find(type) != nullptr; }
  int GetLevel(PassengerType type) const override;
  int GetCards(PassengerType type) const override;
  std::vector<PassengerType> GetUnlockedTypes() const override;
  bool IsNew(PassengerType type) const override { return IsUnlocked(type) && Find(type)->IsNew; }
  void Unlock(PassengerType type) override;
  void AddCards(PassengerType type, int count) override;
  void SetLevel(PassengerType type, int level) override;
  void ResetCollection() override;
  void MarkPassengerAsSeen(PassengerType type) override;
  void MarkNewPassengersAsSeen() override;
  // Asks about the current level. The private overload takes the index, so PlanMaxUpgrade can test
  // levels that aren't bought yet.
  bool IsMaxLevel(PassengerType type) const override { return IsMaxLevel(type, GetLevel(type)); }
  bool HasEnoughCards(PassengerType type) const override;
  bool HasEnoughCurrency(PassengerType type) const override;
  int GetRequiredTowerLevel(PassengerType type) const override;
  bool HasEnoughTowerLevel(PassengerType type) const override {
    // Both sides use the table's count: at a current level of 5, TowerLevel is 4, so a requirement
    // of 4 is met and one of 5 isn't.
    return TowerLevel() >= GetRequiredTowerLevel(type);
  }
  bool CanUpgrade(PassengerType type) const override;
  bool TryUpgrade(PassengerType type) override;
  // The coins that TryUpgradeMax would take now. It is 0 when not even the next level can be
  // bought.
  int64_t GetMaxUpgradeCost(PassengerType type) const override { return PlanMaxUpgrade(type).coins; }
  int TryUpgradeMax(PassengerType type) override;

 private:
  // What one purchase takes in total. As created it is the empty purchase, which TryUpgradeMax
  // doesn't carry out.
  struct Purchase {
    int levels = 0, cards = 0;
    int64_t coins = 0;
  };

  // Points into the progress model, so writing through it changes what the next SaveData stores.
  // Null when the passenger isn't owned.
  PassengerCollectionData* Find(PassengerType type) const { return _progress->Model().Passengers.Find(type); }
  // Needs a wallet that holds the soft currency.
  BaseCurrencyService& Coins() const { return *_wallet->TryGet(CurrencyType::SoftCurrency); }
  int TowerLevel() const { return _towerLeveling->CurrentLevel() - 1; }  // as the table counts it
  bool IsMaxLevel(PassengerType type, int levelIndex) const;
  Purchase PlanMaxUpgrade(PassengerType type) const;
  // Checks nothing itself: the caller has made sure that the passenger is owned and the price can
  // be paid.
  void Buy(PassengerType type, const Purchase& purchase);
  void SaveAndNotify();

  Inject<IPassengerUpgradeProgress> _progress;
  Inject<IPassengerUpgradeBalanceService> _balance;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<ICurrencyWallet> _wallet;
  Inject<ITowerLevelingService> _towerLeveling;
};

// Puts a special kind into the collection when it boards for the first time. A service of the game's scene.
class IPassengerDiscoveryService {
 public:
  virtual ~IPassengerDiscoveryService() = default;

  // Raised after the unlock, so a listener finds the kind in the collection already.
  Event<const PassengerConfig&> OnPassengerDiscovered;

  // False for a kind that is known already, or not special.
  virtual bool TryDiscover(const PassengerConfig& config) = 0;
};

class PassengerDiscoveryService final : public IPassengerDiscoveryService, public IInitializable {
 public:
  void Initialize() override;
  bool TryDiscover(const PassengerConfig& config) override;

 private:
  Inject<IPassengerService> _passengerService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerCollectionService> _collection;
  Connection _boarding;
};

// Keeps the numbers of the catalogue at the levels of the collection.
class IPassengerLevelSyncService {
 public:
  virtual ~IPassengerLevelSyncService() = default;
  // Rewrites all specials from the current levels, so an extra call does no harm.
  virtual void SyncAll() = 0;
};

class PassengerLevelSyncService final : public IPassengerLevelSyncService, public IInitializable {
 public:
  void Initialize() override;  // after the catalogue's
  void SyncAll() override;

 private:
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerCollectionService> _collection;
  Inject<IPassengerUpgradeBalanceService> _balance;
  Connections _changes;
};

}  // namespace Game::inline Passengers
