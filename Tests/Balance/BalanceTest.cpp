/*
 * Runs the balance rules over the shipped tables, and proves on spoilt copies that both the
 * reading and the rules notice mistakes. FaultsOf reads the texts, runs each group of rules on
 * them and returns the fault lines. OtherTables looks for unknown members in further tables by
 * sending each through its type and back.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Settings.hpp"
#include "Engine/Particles/Emitter.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Features/Bosses/BossViewConfig.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Scripts/GeneralServices/Audio/SoundData.hpp"
#include "Scripts/GeneralServices/Effects/EffectsConfig.hpp"
#include "Tests/Balance/Tables.hpp"

namespace Game::BalanceRules {
namespace {

Lines FaultsOf(const Tables::Texts& texts) {
  ConsoleRecorder silence;  // the reward parser logs what becomes a fault here
  Tables tables(texts);
  // The checks share one Tables, so their faults join those that were found while the texts were
  // read.
  for (auto check : {CheckRewards, CheckRoutes, CheckWaves, CheckEnemiesAndBosses, CheckRunLevelsAndCards,
                     CheckGunsAndBlocks, CheckHeroWeapons, CheckTrainAndSkins, CheckBoostersAndReactor,
                     CheckPassengers, CheckChanceStops, CheckShopAndEconomy, CheckFirstPurchases, CheckLooks})
    check(tables);
  return tables.Faults;
}

// The tables beside Assets/Balance, by their names below Assets. The game logs their wrong values, but no
// member that it doesn't know.
class OtherTables {
 public:
  OtherTables() {
    Add<EnemyConfigList>("Enemies");
    Add<BossViewConfigList>("Bosses");
    Add<LocationsConfig>("Locations");
    Add<EffectsConfig>("Effects");
    Add<SoundsConfig>("Audio/sounds");
    for (auto& file : std::filesystem::directory_iterator(Folders::Assets() / "Effects"))
      Add<std::vector<Emitter>>("Effects/" + file.path().stem().string());
  }

  // Gives the parsed table itself, so a test can spoil it before it asks for Faults. An unknown
  // name throws instead of adding an empty table.
  Json& operator[](const std::string& name) { return _tables.at(name).json; }

  // Reading into the type and writing back loses each member that the type doesn't know. Such a
  // member then stands in the original alone and is reported with its path. The tables are
  // rewritten at each call, so changes made in between count.
  Lines Faults() const {
    Lines faults;
    for (auto& [name, table] : _tables)
      CheckMembers(table.json, Json::parse(table.rewrite(table.json.dump())), "", {name, faults});
    return faults;
  }

 private:
  struct Table {
    Json json;
    // Add makes it for its own type, so tables of different types fit into one map. The lambda
    // captures nothing and therefore converts to a plain pointer.
    std::string (*rewrite)(const std::string& text);
  };

  template <class T>
  void Add(const std::string& name) {
    _tables[name] = {Json::parse(ReadResource(name).value()),
                     [](const std::string& text) { return ToJson(FromJson<T>(text, "a table")); }};
  }

  std::map<std::string, Table> _tables;
};

// Joins all faults into one failure, so a single run shows everything that has to be mended.
TEST(BalanceTest, TheTablesAgree) {
  std::string report;
  for (const std::string& fault : FaultsOf(Tables::Shipped())) report += "\n" + fault;
  if (!report.empty()) FAIL() << "Faults in Assets/Balance:" << report;
}

TEST(BalanceTest, NoOtherTableHoldsAMisspeltMember) {
  OtherTables tables;
  // Ends the test if the shipped tables have faults already, since the exact list below would then
  // fail for a reason of its own.
  ASSERT_THAT(tables.Faults(), testing::IsEmpty());

  tables["Enemies"]["Enemies"][0]["StartMas"] = 20;
  tables["Audio/sounds"]["Sounds"][2]["Extra"]["Volum"] = 1;
  tables["Effects/dust"][0]["bursts"][0]["cont"] = 3;
  // The order is fixed, because the map is walked by sorted names: Audio/sounds, Effects/dust,
  // Enemies, whatever the order of the changes above.
  EXPECT_THAT(tables.Faults(),
              testing::ElementsAre("Audio/sounds.json: Sounds[2].Extra.Volum: unknown member",
                                   "Effects/dust.json: [0].bursts[0].cont: unknown member",
                                   "Enemies.json: Enemies[0].StartMas: unknown member"));
}

// Only reads the tables and runs no rules. The list is exact, so the untouched tables must add
// nothing, and neither may Pairs[0], which has a Step and nothing else: a left-out member is no
// fault at this stage.
TEST(BalanceTest, EachSlipOfThePenGetsItsLine) {
  Tables::Texts texts = Tables::Shipped();
  texts["conversion_config"] = R"({"Pairs": [{"Step": 1}, {"Step": 1, "Step": 2, "Prize": 3},
                                             {"Minimum": "8", "TargetCurrency": "Gold"}]})";
  texts["currency_rarity_config"] = R"({"Rarities": {"Gold": 1}})";
  // An object that never closes. What follows "the text: " is left open, so only the start of that
  // line is compared.
  texts["energy_config"] = "{";
  EXPECT_THAT(
      Tables(texts).Faults,
      testing::UnorderedElementsAre(
          "conversion_config.json: Pairs[1].Step: repeated key",
          "conversion_config.json: Pairs[1].Prize: unknown member",
          R"(conversion_config.json: Pairs[2].Minimum: should be a whole number, not "8")",
          R"(conversion_config.json: Pairs[2].TargetCurrency: should be one of its names, not "Gold")",
          "currency_rarity_config.json: Rarities.Gold: has a key that means nothing here",
          testing::StartsWith("energy_config.json: the text: ")));
}

// Each case replaces one value and names the start of the line that the rules must give for it.
TEST(BalanceTest, EachGroupOfRulesFindsItsBrokenTable) {
  // The place is a JSON pointer with indices from 0, so /Stages/1/Stages/1 is the second entry in
  // the list of the second row. The fault is compared without the file name, which is put before
  // it at the end.
  const struct {
    std::string table, place;
    Json value;
    std::string fault;
  } cases[] = {
      {"ad_break_balance_config", "/Reward/Rewards/Gold", "5", "Reward.Rewards.Gold: gives no reward"},
      {"daily_rewards_config", "/Days/0/Rewards/Rewards/HP", "5", "Days[0]: HP can't be given outside a run"},
      {"level_stages_config", "/Stages/1/Stages/1", "social_passengers",
       "Stages[1]: a block must come before"},
      {"level_enemies_config", "/Levels/1/Stages/0/Groups/0/Count", 101,
       "Levels[1].Stages[0]: needs 1 to 100"},
      {"boss_config", "/BossBalanceConfig/BossBalanceData/0/IsCycled", true,
       "BossBalanceConfig.BossBalanceData[0]: must not be cycled"},
      {"exp_level_config", "/levels/0/needExp", 0, "levels[0]: needExp must be above 0"},
      {"blocks_config", "/Blocks/0/ID", 0, "Blocks[0]: needs an ID of its own"},
      {"player_weapon_balance_config", "/Weapons/1/BaseParams/WeaponToOpen", "Revolver",
       "Weapons: the chain"},
      {"hero_skins_config", "/Items/1/Rarity", 5, "Items[1]: Rarity must be 0 to 4"},
      {"hero_skins_config", "/Items/0/Id", "nobodys", "Items[0]: needs exactly one source"},
      {"reactor_balance_config", "/levels/1/level", 3, "levels: must count from 1 without gaps"},
      {"passenger_upgrade_balance_config", "/cycleRows/0/cooldownPercent", -2, "cycleRows[0]: must leave"},
      {"slot_machine_balance_config", "/outcomes/0/reward", "Nothing", "outcomes[0]: names no reward row"},
      {"shop_config", "/DailyPackTutorialLevel", -1, "DailyPackTutorialLevel: is below UnlockLevel"},
      {"level_reward_config", "/Rewards/0/RewardConfig/Rewards/Gears", "1",
       "Rewards[0]: by level 1 there are 1 Gears"},
      {"news_stand_balance_config", "/scratchCounts/0/count", 10, "scratchCounts[0]: the board hasn't"},
      {"buff_balance_config", "/BlockWeaponBuffs/CryoFlame/2/valuesPerLevel/0/0", 20,
       "BlockWeaponBuffs.CryoFlame[2].valuesPerLevel[0]: its card promises"},
      {"buff_balance_config", "/BlockWeaponBuffs/FlameThrower/1/valuesPerLevel/0/3", 20,
       "BlockWeaponBuffs.FlameThrower[1].valuesPerLevel[0]: its card promises"},
      {"buff_balance_config", "/BlockWeaponBuffs/Laser/1/valuesPerLevel/0/1", -102,
       "BlockWeaponBuffs.Laser[1].valuesPerLevel[0]: -100 % leaves nothing"},
      {"buff_balance_config", "/BlockWeaponBuffs/PlasmaGun/1/valuesPerLevel/0/0", 150,
       "BlockWeaponBuffs.PlasmaGun[1].valuesPerLevel[0]: its card promises"},
      {"passenger_balance_config", "/gamePassengers/ninja/base_values", Json::array({110, 5, 10}),
       "gamePassengers.ninja.base_values: needs 4 values"},
      {"passenger_balance_config", "/socialPassengers/1/base_values/0", 90, "socialPassengers[1]: does "},
      {"player_weapon_balance_config", "/Parts/12/Bufs/ExplosionBullet", Json::array({10}),
       "Parts[12]: ExplosionBullet needs 3 values"},
  };
  // All at once: no fault may hide another.
  Tables::Texts texts = Tables::Shipped();
  // Several cases spoil the same table. Each parses the text that the one before has written, so
  // hero_skins_config ends up with both of its changes.
  for (auto& broken : cases) {
    Json json = Json::parse(texts.at(broken.table));
    json[Json::json_pointer(broken.place)] = broken.value;
    texts[broken.table] = json.dump();
  }
  Lines faults = FaultsOf(texts);
  // Further lines are allowed beside the expected ones, since one wrong value can break several
  // rules.
  for (auto& broken : cases)
    EXPECT_THAT(faults, testing::Contains(testing::StartsWith(broken.table + ".json: " + broken.fault)));
}

}  // namespace
}  // namespace Game::BalanceRules
