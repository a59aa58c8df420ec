/*
 * Offers the numbers behind passenger upgrades and summons through an interface, with one
 * implementation that reads them from the config service. Plain values are returned inline from
 * `Params()`, while level rows and summon prices need the lookups in the source file. The
 * implementation holds nothing but the injected service, so calls may come in any order.
 */
#pragma once
#include "Features/Passengers/Balance/PassengerUpgradeBalanceConfig.hpp"
#include "Features/Passengers/PassengerUpgradeState.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Passengers {

// What collection levels and summons cost and bring. A `levelIndex` counts from 0, the table's rows from 1.
// Without the table everything is 0.
class IPassengerUpgradeBalanceService {
 public:
  // The weight getters don't check against this number: they go by the length of the table's
  // lists.
  static constexpr int RarityCount = 3;

  virtual ~IPassengerUpgradeBalanceService() = default;

  virtual int GetRarityIndex(PassengerType type) const = 0;

  // ---- for the step from this level to the next
  virtual int GetCardsToUpgrade(PassengerType type, int levelIndex) const = 0;
  virtual int64_t GetCoinsToUpgrade(PassengerType type, int levelIndex) const = 0;
  // 0 when no next row exists, which looks the same as a step that demands no train level.
  virtual int GetTowerLevelToUpgrade(PassengerType type, int levelIndex) const = 0;
  // Unlike the getters above, this tells what the level itself gives, not what the next step
  // costs.
  virtual PassengerUpgradeState GetUpgradeState(PassengerType type, int levelIndex) const = 0;

  // ---- summons. Only the table's two counts of cards have a price.
  virtual int GetSummonX1Count() const = 0;
  virtual int GetSummonX10Count() const = 0;
  virtual int GetFreeSummonsPerDay() const = 0;
  // 0 for a count that isn't offered, so 0 doesn't mean a free summon.
  virtual int64_t GetSummonPrice(int summonCount) const = 0;  // passenger tokens
  // Without a fixed price it is worked out from `GetSummonPrice`, so a change to the token price
  // can move this one too.
  virtual int64_t GetSummonGemsPrice(int summonCount) const = 0;

  virtual int64_t GetBossReward() const = 0;  // gems

  // ---- rolls of a rarity; weights are percents
  virtual float GetProbabilityK() const = 0;
  virtual int GetSummonWeight(int rarityIndex) const = 0;
  virtual int GetInGameWeight(int rarityIndex) const = 0;
};

class PassengerUpgradeBalanceService final : public IPassengerUpgradeBalanceService {
 public:
  int GetRarityIndex(PassengerType type) const override;
  int GetCardsToUpgrade(PassengerType type, int levelIndex) const override;
  int64_t GetCoinsToUpgrade(PassengerType type, int levelIndex) const override;
  int GetTowerLevelToUpgrade(PassengerType type, int levelIndex) const override;
  PassengerUpgradeState GetUpgradeState(PassengerType type, int levelIndex) const override;
  int GetSummonX1Count() const override { return Params().summonX1Count; }
  int GetSummonX10Count() const override { return Params().summonX10Count; }
  int GetFreeSummonsPerDay() const override { return Params().freeSummonsPerDay; }
  int64_t GetSummonPrice(int summonCount) const override;
  int64_t GetSummonGemsPrice(int summonCount) const override;
  int64_t GetBossReward() const override { return Params().bossReward; }
  float GetProbabilityK() const override { return Params().probabilityK; }
  int GetSummonWeight(int rarityIndex) const override;
  int GetInGameWeight(int rarityIndex) const override;

 private:
  const PassengerUpgradeBalanceConfig& Table() const {
    return _configs->Get<PassengerUpgradeBalanceConfig>();
  }
  const PassengerSingleParams& Params() const { return Table().singleParams; }
  // Takes the table's level, from 1, so callers must add 1 to a `levelIndex`.
  std::optional<PassengerLevelData> FindRow(int level) const;
  bool IsOffered(int summonCount) const;

  Inject<IConfigService> _configs;
};

}  // namespace Game::inline Passengers
