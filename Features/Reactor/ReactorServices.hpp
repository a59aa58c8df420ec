/*
 * Declares the services behind the reactor, which reach one another through injected interfaces.
 * The balance service answers from the config, the collection service looks after records and
 * slots, the roll and craft services turn a payment into cards, and the notification service sums
 * all this up as one yes or no. Lasting state sits in the ReactorData of the common progress, and
 * these classes keep just their event connections. Collection and notification react to events
 * only once Initialize has run.
 */
#pragma once

#include <optional>

#include "Features/AbTest/IAbTestService.hpp"
#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/Reactor/IReactorBalanceService.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/Reactor/IReactorCraftService.hpp"
#include "Features/Reactor/IReactorNotificationService.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Reactor {

// Looks its table up in the config on each call and keeps no values of its own.
class ReactorBalanceService final : public IReactorBalanceService {
 public:
  bool IsConfigured() const override { return !Table().levels.empty(); }
  const ReactorSummonOption& SummonX1() const override { return Table().summonX1; }
  const ReactorSummonOption& SummonX10() const override { return Table().summonX10; }
  int FreeSummonsPerDay() const override { return Table().freeSummonsPerDay; }
  // The cost of leaving this level, not of reaching it.
  int GetCardsToUpgrade(int level) const override { return GetLevelData(level).cards; }
  float GetDamagePercent(BoosterType type, int level) const override {
    // The row is a temporary, so this lookup can't change the table.
    return GetLevelData(level).damagePercents[type];
  }
  int GetDropWeight(BoosterType type) const override;
  float GetProbabilityK() const override { return Table().probabilityK; }

 private:
  const ReactorBalanceConfig& Table() const { return _configs->Get<ReactorBalanceConfig>(); }
  ReactorLevelData GetLevelData(int level) const;

  Inject<IConfigService> _configs;
};

// Owns the rules for levels, cards, new marks and slots. A booster without a record reads as level
// 1 with no cards and no mark, and can't receive cards until Sync has added it. Readers of the
// slots aren't const, because the first access may have to fill them.
class ReactorCollectionService final : public IReactorCollectionService, public IInitializable {
 public:
  void Initialize() override;

  bool IsReactorUnlocked() const override;
  std::vector<BoosterType> Unlocked() const override { return _unlockService->UnlockedBoosters(); }
  std::vector<BoosterType> Equipped() override;
  void Sync() override;

  int GetLevel(BoosterType type) const override { return Find(type) ? Find(type)->Level : 1; }
  int GetCards(BoosterType type) const override { return Find(type) ? Find(type)->Cards : 0; }
  int GetCardsToUpgrade(BoosterType type) const override {
    return _balance->GetCardsToUpgrade(GetLevel(type));
  }
  bool IsNew(BoosterType type) const override { return Find(type) && Find(type)->IsNew; }
  bool HasNew() const override;
  void MarkAsSeen(BoosterType type) override;
  void MarkAllAsSeen() override;

  void AddCards(const ReactorCards& cards) override;
  bool CanUpgrade(BoosterType type) const override;
  bool HasAnyUpgrade() const override;
  bool TryUpgrade(BoosterType type) override;
  std::vector<BoosterType> UpgradeAll() override;

  bool IsEquipped(BoosterType type) override;
  bool HasFreeSlot() override;
  bool CanEquipAny() override;
  std::optional<int> TryEquipToFreeSlot(BoosterType type) override;
  void Swap(BoosterType type, int slotIndex) override;
  void Unequip(BoosterType type) override;

  void Reset() override;

 private:
  // Writable even from const methods, since the data belongs to the progress and not to this
  // object.
  ReactorData& Data() const { return _commonProgress->Model().ReactorData; }
  // Null for a booster without a record, so callers check it before use.
  ReactorAbilityData* Find(BoosterType type) const { return Data().Abilities.Find(type); }
  std::vector<BoosterType>& Slots();
  // An unlocked booster still can't be equipped while the reactor itself is locked.
  bool IsEquippable(BoosterType type) const {
    return IsReactorUnlocked() && _unlockService->IsUnlocked(type);
  }
  // Returns whether anything changed and, like UpgradeOnce, leaves the saving to its caller. This
  // lets the bulk methods save once.
  bool ClearNew(BoosterType type);
  bool UpgradeOnce(BoosterType type);
  void SaveAndNotify();

  Inject<ICommonProgress> _commonProgress;
  Inject<IBoosterUnlockService> _unlockService;
  Inject<IReactorBalanceService> _balance;
  Inject<ITowerLevelingService> _towerLevelingService;
  Inject<IConfigService> _configs;
  Inject<IAbTestService> _abTestService;
  Connection _onMilestone;
};

// Draws by table weight, corrected by how often each booster was drawn before. Each roll from a
// pool that isn't empty adds to that history.
class ReactorDropRollService final : public IReactorDropRollService {
 public:
  BoosterType Roll(const std::vector<BoosterType>& pool) override;

 private:
  Inject<IReactorBalanceService> _balance;
  Inject<ICommonProgress> _commonProgress;
};

// Sells summons for tokens or gems and gives out the daily free ones. Tokens go first, and gems
// are taken only when the tokens fall short.
class ReactorCraftService final : public IReactorCraftService {
 public:
  int FreeSummonsPerDay() const override { return _balance->FreeSummonsPerDay(); }
  int FreeSummonsLeft() override;
  // Not const, as FreeSummonsLeft may start a new day and save it.
  bool CanCraftFree() override { return FreeSummonsLeft() > 0 && HasCardsFor(_balance->SummonX1()); }
  CurrencyType GetPaymentCurrency(const ReactorSummonOption& option) const override {
    return TakesGems(option) ? CurrencyType::Gem : CurrencyType::ReactorTokens;
  }
  int64_t GetPrice(const ReactorSummonOption& option) const override {
    return TakesGems(option) ? option.gemsPrice : option.price;
  }
  bool CanCraft(const ReactorSummonOption& option) const override;
  bool CanCraftForTokens(const ReactorSummonOption& option) const override {
    return TokensCover(option) && HasCardsFor(option);
  }
  ReactorCards Craft(const ReactorSummonOption& option) override;
  ReactorCards CraftFree() override;

 private:
  std::vector<BoosterType> Pool() const;
  // Blocks the payment when no unlocked booster has a drop weight, since there would be no card to
  // give for it.
  bool HasCardsFor(const ReactorSummonOption& option) const { return option.count > 0 && !Pool().empty(); }
  // A price of 0 or less means that the option isn't sold for tokens, not that it is free.
  bool TokensCover(const ReactorSummonOption& option) const {
    return option.price > 0 && _tokens->HasEnoughCurrency(option.price);
  }
  // For a price of 10 tokens or 50 gems, a player with 12 tokens pays 10 tokens, and one with 7
  // pays 50 gems. Without a gem price the answer is no, and CanCraft then fails on the tokens.
  bool TakesGems(const ReactorSummonOption& option) const {
    return !TokensCover(option) && option.gemsPrice > 0;
  }
  ReactorCards Draw(int count);

  Inject<IReactorCollectionService> _collection;
  Inject<IReactorBalanceService> _balance;
  Inject<IReactorDropRollService> _dropRoll;
  Inject<ReactorTokensCurrencyService> _tokens;
  Inject<GemCurrencyService> _gems;
  Inject<ICommonProgress> _commonProgress;
  Inject<RichDateTime> _calendar;
};

// Joins the changes of collection, tokens and tower into one event. The event carries no value, so
// listeners ask HasAttention again.
class ReactorNotificationService final : public IReactorNotificationService, public IInitializable {
 public:
  void Initialize() override;
  bool HasAttention() override;

 private:
  Inject<IReactorCollectionService> _collection;
  Inject<IReactorCraftService> _craftService;
  Inject<IReactorBalanceService> _balance;
  Inject<ReactorTokensCurrencyService> _tokens;
  Inject<ITowerLevelingService> _towerLevelingService;
  Connections _changes;
};

}  // namespace Game::inline Reactor
