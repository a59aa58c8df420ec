#pragma once

#include "Engine/Data/DataClass.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Bosses {

// The boss of one level design.
struct BossBalanceData {
  int Level = 0;  // the design's number, from 1
  int Type = 0;
  bool IsCycled = false;  // grows with the level that players see
  int Hp = 0;
  int CloseAtk = 0, DistantAtk = 0;  // of one blow, of one bullet
};
BOOST_DESCRIBE_STRUCT(BossBalanceData, (), (Level, Type, IsCycled, Hp, CloseAtk, DistantAtk))

// From this level on, a cycled row counts 1 + K1 (level - 1) + K2 ^ (level - 1) times.
struct BossBalanceLevelUpData {
  int LevelToUp = 0;
  float HpK1 = 0, HpK2 = 0, DmgK1 = 0, DmgK2 = 0;
};
BOOST_DESCRIBE_STRUCT(BossBalanceLevelUpData, (), (LevelToUp, HpK1, HpK2, DmgK1, DmgK2))

struct BossBalanceConfig {
  std::vector<struct BossBalanceData> BossBalanceData;
  std::vector<struct BossBalanceLevelUpData> BossBalanceLevelUpData;

  // The row in force at this level, else the earliest. Nothing without rows.
  const struct BossBalanceLevelUpData* GetLevelUpDataForLevel(int level) const;
  // Beyond the table the last cycled row holds, or the last. Nothing for a gap in it.
  const struct BossBalanceData* GetBossBalanceData(int levelNumber) const;
};
BOOST_DESCRIBE_STRUCT(BossBalanceConfig, (), (BossBalanceData, BossBalanceLevelUpData))

struct BossConfig {
  struct BossBalanceConfig BossBalanceConfig;
};
BOOST_DESCRIBE_STRUCT(BossConfig, (), (BossBalanceConfig))

class IBossConfigService {
 public:
  virtual ~IBossConfigService() = default;
  // A gap in the table is logged once and gives the nearest lower row. Nothing when there is none.
  virtual const BossBalanceData* GetBossBalanceData(int levelNumber) = 0;
};

class BossConfigService final : public IBossConfigService {
 public:
  const BossBalanceData* GetBossBalanceData(int levelNumber) override;

 private:
  Inject<IConfigService> _configService;
  std::vector<int> _loggedGaps;
};

// How strong the boss of a level is. Each throws when the table has no row for it.
class IBossBalanceService {
 public:
  virtual ~IBossBalanceService() = default;
  virtual float GetHealth(int levelShowNumber) = 0;
  virtual float GetCloseAttack(int levelShowNumber) = 0;
  virtual float GetDistantAttack(int levelShowNumber) = 0;
};

class BossBalanceService final : public IBossBalanceService {
 public:
  float GetHealth(int levelShowNumber) override { return GetValue(levelShowNumber, &BossBalanceData::Hp); }
  float GetCloseAttack(int levelShowNumber) override {
    return GetValue(levelShowNumber, &BossBalanceData::CloseAtk);
  }
  float GetDistantAttack(int levelShowNumber) override {
    return GetValue(levelShowNumber, &BossBalanceData::DistantAtk);
  }

 private:
  float GetValue(int level, int BossBalanceData::* value);

  Inject<IConfigService> _configService;
  Inject<IBossConfigService> _bossConfigService;
  Inject<LevelSequenceService> _levelSequenceService;
};

}  // namespace Game::inline Bosses
