#pragma once
#include <span>
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Progress/PassengerUpgradeModel.hpp"

namespace Game::inline Passengers {

// Each has weights and a saved history of its own.
enum class RarityRollPool { Summon = 0, InGame = 1 };

// Draws rarities by the table's weights. One that has come too seldom so far gains weight.
class IPassengerRarityRollService {
 public:
  virtual ~IPassengerRarityRollService() = default;

  // -1 when none is allowed. The result goes into the pool's history.
  virtual int RollRarity(RarityRollPool pool, std::span<const int> allowedRarities) = 0;
  // First a rarity among those of the kinds, then any kind that has it. `none` when there are no kinds.
  virtual PassengerType RollKind(RarityRollPool pool, const std::vector<PassengerType>& kinds) = 0;
};

class PassengerRarityRollService final : public IPassengerRarityRollService {
 public:
  int RollRarity(RarityRollPool pool, std::span<const int> allowedRarities) override;
  PassengerType RollKind(RarityRollPool pool, const std::vector<PassengerType>& kinds) override;

 private:
  Inject<IPassengerUpgradeProgress> _progress;
  Inject<IPassengerUpgradeBalanceService> _balance;
};

// Cards for the kinds in the collection that can still rise. A summon gives one kind for each card that it
// has granted, and none when it isn't possible. Payment and cards are saved within the call.
class IPassengerSummonService {
 public:
  using Kinds = std::vector<PassengerType>;

  virtual ~IPassengerSummonService() = default;

  // ---- one card for an ad that the caller has shown, so many times in a UTC day
  virtual int RewardSummonsLeft() const = 0;
  virtual int RewardSummonsPerDay() const = 0;
  virtual bool CanSummonForReward() const = 0;
  virtual Kinds SummonForReward() = 0;

  // ---- so many cards for passenger tokens, or for gems when the tokens don't suffice
  virtual bool CanSummon(int summonCount) const = 0;
  virtual bool CanAfford(int summonCount) const = 0;
  virtual int64_t GetPrice(int summonCount) const = 0;
  virtual CurrencyType GetPaymentCurrency(int summonCount) const = 0;
  virtual Kinds Summon(int summonCount) = 0;
};

class PassengerSummonService final : public IPassengerSummonService {
 public:
  int RewardSummonsLeft() const override;
  int RewardSummonsPerDay() const override { return _balance->GetFreeSummonsPerDay(); }
  bool CanSummonForReward() const override { return RewardSummonsLeft() >= 1 && CanGrantCards(); }
  Kinds SummonForReward() override;
  bool CanSummon(int summonCount) const override { return CanGrantCards() && CanAfford(summonCount); }
  bool CanAfford(int summonCount) const override;
  int64_t GetPrice(int summonCount) const override;
  CurrencyType GetPaymentCurrency(int summonCount) const override;
  Kinds Summon(int summonCount) override;

 private:
  int RewardSummonsUsed() const;  // today
  Kinds KindsToRaise() const;
  bool CanGrantCards() const { return _rewards && !KindsToRaise().empty(); }
  Kinds Roll(int count);

  Inject<IPassengerUpgradeProgress> _progress;
  Inject<IPassengerUpgradeBalanceService> _balance;
  Inject<IPassengerCollectionService> _collection;
  Inject<IPassengerRarityRollService> _rarityRoll;
  Inject<ICurrencyWallet> _wallet;
  Inject<RichDateTime> _dateTime;
  InGame<IGlobalRewardsService> _rewards;
};

}  // namespace Game::inline Passengers
