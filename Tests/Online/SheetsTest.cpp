/*
 * Loads config tables from the CSV sheets of a local server, without the game around them, and
 * checks the resulting values and console lines. A SheetStart holds the few services a download
 * needs; a test first changes the served texts, the settings or the versions, then calls Load,
 * then reads the kept tables as JSON. A table that fails is not kept, which shows as an empty
 * string. Most tests run through a list of cases, each of which spoils one thing and gets a new
 * SheetStart, while the server is shared by the whole test.
 */
#include <gmock/gmock.h>

#include "Engine/World/World.hpp"
#include "Features/AbTest/AbTestConfig.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"
#include "Scripts/Modules/ConfigSystem/GoogleConfigService.hpp"
#include "Scripts/Modules/ConfigSystem/PrefsData.hpp"
#include "Tests/Online/SheetServer.hpp"

namespace Game {
namespace {

using testing::HasSubstr, testing::IsEmpty;

// One start's download, with version 1 chosen everywhere.
struct SheetStart {
  // Takes a copy of the server's settings and chooses version 1 for every table. Tests narrow or
  // spoil this afterwards, and what they change counts as long as it happens before Load.
  explicit SheetStart(SheetServer& server) {
    container.BindExisting<Preferences>(preferences);
    container.Bind<Http>();
    container.Bind<ConfigSheetDownloader>();
    container.Bind<GoogleConfigService>();
    container.Bind<PrefsData>();
    Settings() = server.Settings();
    for (const ConfigEntry& entry : ConfigRegistry::All()) entry.SetVersion(preferences, 1);
  }

  // A reference to the downloader's own settings, so an edit through it reaches the next Load
  // directly.
  SheetsConfig& Settings() { return container.Get<ConfigSheetDownloader>().Settings; }
  // The reset takes back the version 1 that the constructor gave to every table; without it the
  // others would load too and TablesKept would count them. Keys that a test sets itself must
  // therefore be set after this call.
  void ChooseOnly(const std::string& table, int version = 1) {
    container.Get<PrefsData>().ResetConfiguration();
    ConfigRegistry::ByName().at(table)->SetVersion(preferences, version);
  }
  // The download is a task that advances with the frames, so frames are run until it is over. A
  // failed ASSERT leaves only this function, not the test that called it.
  void Load() {
    Task<> loading = container.Get<GoogleConfigService>().Load();
    ASSERT_TRUE(RunFramesUntil([&] { return loading.IsOver(); }));
  }
  // Empty for one that is left to its JSON.
  std::string Json(const std::string& table) {
    const ConfigEntry& entry = *ConfigRegistry::ByName().at(table);
    // The service hands out an untyped pointer, so the type asked for and the Write that reads it
    // must come from the same entry.
    const void* kept = container.Get<GoogleConfigService>().Get(entry.ConfigType);
    return kept ? entry.Write(kept) : "";
  }
  // Counts the tables that came from sheets; one that fell back to its JSON gives an empty string
  // and drops out.
  int TablesKept() {
    return int(
        std::ranges::count_if(ConfigRegistry::All(), [&](auto& entry) { return !Json(entry.Name).empty(); }));
  }
  // Joins warnings and errors alike, everything but plain messages. An empty result therefore
  // means that nothing at all was complained about.
  std::string Errors() const {
    std::string all;
    for (const ConsoleLine& line : console.Lines())
      if (line.kind != ConsoleKind::Message) all += line.text + "\n";
    return all;
  }

  // The order of these members matters: the container is destroyed first, while the preferences
  // bound into it and the recorder still exist.
  ConsoleRecorder console;
  Preferences preferences{Preferences::InMemory};
  Container container{"sheets"};
};

struct SheetsTest : testing::Test {
  // Changes only the first occurrence of the old text, or the whole sheet if the old text is
  // empty. A text that isn't found fails the test, so a later edit of the sheet can't quietly turn
  // a case into one that spoils nothing.
  void Replace(const std::string& sheet, std::string_view old, std::string_view with) {
    std::string& text = server.Texts.at(sheet);
    if (old.empty()) return void(text = with);
    ASSERT_NE(text.find(old), text.npos) << old;
    text.replace(text.find(old), old.size(), with);
  }

  World world;
  SheetServer server;
};

TEST_F(SheetsTest, AllTablesComeFromTheirSheets) {
  SheetStart start(server);
  start.Load();
  EXPECT_EQ(start.Errors(), "");
  EXPECT_THAT(start.console.Lines().back().text, HasSubstr("All configs loaded."));
  for (const ConfigEntry& entry : ConfigRegistry::All()) {
    std::string expected = ReadFile(SheetServer::Folder() / "Expected" / (entry.Name + ".json")).value();
    // The expected JSON is parsed and written again by the same entry, so spacing and number
    // format can't cause a difference; only values can.
    EXPECT_EQ(start.Json(entry.Name), entry.Write(entry.Parse(expected).get())) << entry.Name;
  }
  for (const auto& [name, text] : server.Texts) EXPECT_TRUE(server.Requests().contains(name)) << name;
  // Each served text was asked for, and ids equal names here, so each has a setting. With equal
  // counts the reverse holds as well: no setting lacks its sheet.
  EXPECT_EQ(start.Settings().Sheets.size(), server.Texts.size());
}

TEST_F(SheetsTest, AVersionChoosesTheTabTheColumnOrTheDocument) {
  // The second tab for level_stages: one level design with ID 7 whose only stage is a ticket.
  server.Texts["0"] = "ID,1\n7,ticket\n";
  SheetStart start(server);
  start.ChooseOnly("level_stages_config", 2);
  // These keys come after ChooseOnly, which would have reset them.
  for (const char* key : {"cfg_ab", "cfg_buff_balance", "cfg_energy", "cfg_conversion"})
    start.preferences.SetInt(key, 2);
  // A version picks an id by its position: the name filled in by the server is version 1, the one
  // appended here is version 2. The conversion sheet gets no second id on purpose.
  start.Settings().Sheets["level_stages"].push_back("0");
  for (const char* name : {"saw buffs", "boomerang buffs"}) start.Settings().Sheets[name].push_back(name);
  start.Load();

  EXPECT_EQ(start.Json("level_stages_config"), ToJson(LevelStagesConfig{{{7, {StageKey::ticket}}}}));
  EXPECT_EQ(start.Json("ab_config"), ToJson(AbTestConfig{{{"threattargeting", false}, {"NoReactor", true}}}));
  EXPECT_THAT(start.Json("energy_config"), HasSubstr("33"));
  // The laser buffs have just one id and yet load for version 2, because there the version chooses
  // another document.
  EXPECT_EQ(server.Requests()["laser buffs"], "BUFFS_V2");
  EXPECT_THAT(start.Errors(), HasSubstr("Sheet 'conversion' has no gid for version 2."));
  EXPECT_FALSE(server.Requests().contains("conversion"));
  // Five tables have version 2 chosen, and the one for conversion fails without even a request.
  EXPECT_EQ(start.TablesKept(), 4);
}

TEST_F(SheetsTest, ASpoiledSheetFailsItsTableAndNamesThePlace) {
  // Each case holds a value that must fail the whole table instead of being guessed at. Whole
  // numbers may be written as 8.0 but not as 8.5, and 3000000000 is beyond the Int32 limit of
  // 2147483647. Different keys can also collide: 'Elitebul' counts as 'MiniMobAxe', which already
  // has a row.
  struct {
    // The place counts the header as row 1. A message may count data rows instead, so the reward
    // 'SoftCurrency' is at row 1 in its message and at row 2 in its place. An empty place expects
    // the sheet alone, and "?" expects no place at all.
    std::string table, sheet, old, with, message, place;
  } cases[] = {
      {"exp_level_config", "exp_levels", "2,40", "\r\n2,4o", "'4o' is not a number",
       ", row 4, column 'needExp'"},
      {"ab_config", "ab_flags", "TRUE", "yes", "neither true nor false", ", row 2, column 'PARAM_VALUE'"},
      {"enemy_balance_config", "enemy_base", "start_hp", "Start_hp",
       "Enemy balance value 'start_hp' is missing.", ", row 2, column 'start_hp'"},
      {"enemy_balance_config", "enemy_base", "ShooterBow", "None",
       "Value 'None' could not be parsed to EnemyBalanceType", ", row 4, column 'enemy_type'"},
      {"enemy_balance_config", "enemy_base", "ShooterBow", "Elitebul",
       "The key 'Elitebul' counts as 'MiniMobAxe', which has a row.", ", row 4, column 'enemy_type'"},
      {"enemy_balance_config", "enemy_health_growth", "5,0.06", "1,0.06",
       "Enemy health level-up balance contains duplicate level 1.", ", row 8, column 'level'"},
      {"enemy_balance_config", "enemy_damage_growth", "", " \n",
       "Enemy damage growth balance sheet is empty.", ""},
      {"barricade_balance_config", "barricades", "8.0", "8.5",
       "Barricade balance value 'gears' must be a whole number: '8.5'.", ", row 2, column 'gears'"},
      {"barricade_balance_config", "barricades", ",5,6", ",5,3000000000",
       "is outside Int32 range: '3000000000'.", ", row 3, column 'gears'"},
      {"passenger_balance_config", "passengers_game", "barman", "mainHero", "'mainHero' has a row already",
       ", row 3, column 'passenger_type'"},
      {"level_reward_config", "level_rewards", "777", "0", "Invalid reward at row 1: 'SoftCurrency' = '0'.",
       ", row 2, column 'SoftCurrency'"},
      {"daily_rewards_config", "daily_rewards", "Gem", "Gold", "row 5: Unknown reward 'Gold' with value '5'.",
       ", row 5, column 'Value'"},
      {"blocks_config", "blocks_presets", ",Weapon,", ",weapon,", "'weapon' is not a layout",
       ", row 3, column 'SLOTS'"},
      {"weapon_param_config", "weapon_params", ",55,", ",55.5,", "'55.5' is not a number",
       ", row 4, column 'Start_Attack_Power'"},
      {"grab_machine_balance_config", "grab_machine_rewards", "2,60", "2,\"0,5\"",
       "GrabMachine: row 2: WEIGHT must be a finite non-negative number.", ", row 2, column 'WEIGHT'"},
      {"grab_machine_balance_config", "grab_machine_rewards", "2,60", ",60",
       "row 2: set PRIORITY before the first reward.", ", row 2, column 'PRIORITY'"},
      {"shop_config", "shop_settings", "DAILY_PACK_REWARD,10", "FOO,abc", "'abc' is not a number",
       ", row 6, column 'PARAM_VALUE'"},
      {"level_enemies_config", "enemy_waves", "", "", "Enemy waves sheet returned empty CSV", ""},
      {"booster_balance_config", "booster_balance", "", "BoosterType,Value\nnone,1\n",
       "Booster balance config is empty.", "?"},
  };
  for (const auto& [table, sheet, old, with, message, place] : cases) {
    SCOPED_TRACE(message);
    // Kept to be put back at the end of the round, as the server outlives the case and the next
    // one must start from a good sheet.
    const std::string good = server.Texts[sheet];
    Replace(sheet, old, with);
    SheetStart start(server);
    // Only the first case loads every table, to show that one failure leaves the others alone. The
    // comparison of addresses works because the loop binds references to the array's own elements;
    // with copies it would never be true.
    bool loadsAll = &table == &cases[0].table;
    if (!loadsAll) start.ChooseOnly(table);
    start.Load();
    // For the first case this gives " at sheet 'exp_levels', row 4, column 'needExp'".
    std::string where = place == "?" ? "" : " at sheet '" + sheet + "'" + place;
    EXPECT_THAT(start.Errors(), HasSubstr(message));
    EXPECT_THAT(start.Errors(), HasSubstr("Table " + table + " failed" + where + ": its JSON serves."));
    EXPECT_EQ(start.Json(table), "");
    // All tables but the spoiled one are kept in the first case; in the others the spoiled table
    // was the only one chosen, so none is.
    EXPECT_EQ(start.TablesKept(), loadsAll ? int(ConfigRegistry::All().size()) - 1 : 0);
    EXPECT_FALSE(start.console.Has("All configs loaded."));
    server.Texts[sheet] = good;
  }
}

TEST_F(SheetsTest, WhatIsOnlySkippedOrReplacedSpoilsNothing) {
  // Faults that cost a row, a value or nothing, while the table still comes from its sheet. Of two
  // columns with the same name, bosses take the last (HP 5, not 2) and passenger scaling the first
  // (1, not 4). Enemy drops take the first that is filled: ",7" gives 7, while "5,6" gives 5 and a
  // warning. An emptied energy sheet yields the defaults of EnergyConfig, unlike an emptied
  // enemy_waves, which fails its table.
  struct {
    // An empty message means that the load must not complain at all; an empty result leaves the
    // content of the table open.
    std::string table, sheet, old, with, message, result;
  } cases[] = {
      {"ab_config", "ab_flags", "threattargeting", "threat", "[AbTest] unknown flag 'threat', row skipped",
       R"([{"name":"NoReactor")"},
      {"exp_level_config", "exp_levels", "", "\xEF\xBB\xBF\" LEVEL \",isCycle\n3",
       "Not found value from key: needExp", R"([{"level":3,"needExp":0)"},
      {"boss_config", "bosses", "", "LEVEL,HP,CLOSE_ATK,DISTANT_ATK,HP\n1,2,3,4,5", "", R"("Hp":5)"},
      {"social_passengers_balance_config", "passengers_social_scaling", "",
       "game_level,k1,k2,game_level\n1,2,3,4", "", R"("GameLevel":1)"},
      {"level_stages_config", "level_stages", "ID", "id", "Level stages: column ID is missing",
       R"({"Stages":[]})"},
      {"level_stages_config", "level_stages", "block", "999", "unknown stage <999> of level design 1",
       "[17,17,200]"},
      {"level_enemies_config", "enemy_waves", "Кол-во", "N", "Enemy waves: columns Кол-во are missing",
       R"({"Levels":[]})"},
      {"level_enemies_config", "enemy_waves", "minimobknife", "None",
       "Enemy waves: row 4: unknown mob <None>", ""},
      {"level_enemies_config", "enemy_waves", "3,ShooterBow", "III,ShooterBow",
       "row 5: level <1> or stage <III> is not a number", ""},
      {"level_enemies_config", "enemy_waves", "Axe,3,", "Axe,3,cult", "", R"("Skin":"cult")"},
      {"level_enemies_config", "enemy_waves", "AmericanRanchLog", "None", "", R"("Stage":3,"Barricade":0)"},
      {"level_enemies_config", "enemy_waves", "upper", "3", "row 5: Дорога <3> is unknown, Random is used",
       ""},
      {"level_enemies_config", "enemy_waves", "родителя,1", "родителя,2",
       "level 1, stage 3, group 2: parent 2 is invalid", R"("ParentGroupIndex":1)"},
      {"enemy_drop_balance_config", "enemy_drops", "", "Gem,Gem\n,7\n5,6", "row 3: duplicate reward 'Gem'",
       R"([{"Rewards":{"Gem":"7"}},{"Rewards":{"Gem":"5"}}])"},
      {"fortune_wheel_balance_config", "fortune_wheel", "", "Gem,Gem,weight\n,7,1", "",
       R"({"Reward":{"Rewards":{"Gem":"7"}})"},
      {"buff_balance_config", "rocket buffs", "rocketStun", "rocketstun",
       "unknown Rocket buff type 'rocketstun'", R"("Rocket":[])"},
      {"buff_balance_config", "general buffs", "STRATEGY_ID", "NOTES", "",
       R"("buffName":"Plating","strategyId":-1)"},
      {"booster_balance_config", "booster_balance", "1.5", "x", "cant parse Value '[60, x, 6]' of drones",
       R"("value":0)"},
      {"passenger_balance_config", "passengers_game", "[1,2,75]", "[2,2,75]",
       "Bad ABILITY_VALUES entry at index 1:", R"("rarity":1,"ability_values":[])"},
      {"passenger_balance_config", "passengers_game", "[[1,5]]", "[[1,0],[2,5]]",
       "Bad ABILITY_UNLOCK_LEVELS entry:", R"("damagePercent":60.0,"unlockLevel":0)"},
      {"slot_machine_balance_config", "slot_machine_scripted_spins", "stage", "stop",
       "scripted spins sheet needs 'level' and 'stage' columns", R"("scriptedSpins":[])"},
      {"fortune_wheel_balance_config", "fortune_wheel", ",21,", ",\"2,1\",",
       "row 2: invalid or missing weight", R"("rewards":[{"Reward":{"Rewards":{"Gears")"},
      {"shop_config", "shop_cascade", "small,360", "large,360",
       "IF_NOT_BOUGHT points to unknown node <large>", R"("IfNotBought":"")"},
      {"shop_config", "shop_products", "Gems,Money", "Shop,Money",
       "rewards row <gems_40> has no matching product", R"("Products":[{"InternalId":"starter_pack")"},
      {"shop_config", "shop_products", "starter_pack,", "gems_40,,Gems,Gems,bad\nstarter_pack,",
       "product <gems_40> is duplicated", R"("ProductId":"store_gems_40")"},
      {"shop_config", "shop_cascade", "small,360", "small,360\nTicketsOffer,small,,bad\nGemOffer,+,,bad",
       "<TicketsOffer/small> is duplicated", R"("DurationMinutes":720)"},
      {"shop_config", "shop_offers", "starter_pack,,5", "gone,,bad", "points to unknown product <gone>",
       R"("StartDelayMinutes":15)"},
      {"conversion_config", "conversion", "8,4", "3,4", "<Gem -> Gears>: MINIMUM costs 0 after rounding down",
       R"({"Pairs":[]})"},
      {"hero_skins_config", "hero_skins", "", "", "", "head_passenger_gorgon"},
      {"coins_for_ads_config", "coins_for_ads", "", "", "", "1000"},
      {"energy_config", "energy", "", "", "", ToJson(EnergyConfig())},
  };
  for (const auto& [table, sheet, old, with, message, result] : cases) {
    SCOPED_TRACE(sheet + ": " + with);
    const std::string good = server.Texts[sheet];
    Replace(sheet, old, with);
    SheetStart start(server);
    start.ChooseOnly(table);
    start.Load();
    EXPECT_THAT(start.Errors(), HasSubstr(message));
    // Every text contains the empty string, so the line above proves nothing for a case without a
    // message. This one does: there are complaints exactly when one is expected.
    EXPECT_EQ(start.Errors().empty(), message.empty()) << start.Errors();
    EXPECT_EQ(start.TablesKept(), 1);
    EXPECT_THAT(start.Json(table), HasSubstr(result));
    server.Texts[sheet] = good;
  }
}

TEST_F(SheetsTest, AMissingColumnIsNamedOnceAndNoSuccessIsReported) {
  // Names of columns are compared with their case, so "id" is no "ID". In the sheet with
  // semicolons the header is a single name, so INTERNAL_ID is not found; its two data rows must
  // still give one line, not two.
  struct {
    std::string table, sheet, old, with, column;  // none for one that may be missing
  } cases[] = {
      {"shop_config", "shop_products", ",PRICE,", ",COST,", "PRICE"},
      {"shop_config", "shop_products", "", "INTERNAL_ID;PRICE\ngems;3\ngold;4\n", "INTERNAL_ID"},
      {"passenger_upgrade_balance_config", "passenger_upgrade_levels", "COINS", "COIN", "COINS"},
      {"boss_config", "bosses", "hp_k2", "hp_k3", "hp_k2"},
      {"level_stages_config", "level_stages", "ID", "id", "ID"},
      {"level_enemies_config", "enemy_waves", "Кол-во", "N", "Кол-во"},
      {"ab_config", "ab_flags", "PARAM_VALUE,", "VALUE,", "PARAM_VALUE"},
      {"reactor_balance_config", "reactor_params", "PARAM_VALUE", "VALUE", "PARAM_VALUE"},
      {"cards_rarity_balance_config", "cards_exp_scripted", "exp_level", "exp", "exp_level"},
      {"slot_machine_balance_config", "slot_machine_scripted_spins", "stage", "stop", "stage"},
      {"fortune_wheel_balance_config", "fortune_wheel", "weight", "chance", "weight"},
      {"player_weapon_balance_config", "player_weapon_base", "DAMAGE", "DMG", ""},
      {"tower_leveling_config", "tower_leveling", "ATK_final", "ATK_last", ""},
  };
  for (const auto& [table, sheet, old, with, column] : cases) {
    SCOPED_TRACE(sheet + ": " + with);
    const std::string good = server.Texts[sheet];
    Replace(sheet, old, with);
    SheetStart start(server);
    start.ChooseOnly(table);
    start.Load();
    const std::string line = "[Error] [Config] Sheet '" + sheet + "' has no column '" + column + "'.";
    // The bool on the right counts as 1 or 0: the line appears exactly once for a required column
    // and never for one that may be missing.
    EXPECT_EQ(std::ranges::count(start.console.Lines(), line, &ConsoleLine::text), !column.empty());
    // The last line decides what a reader believes, so it has to be either the success or the list
    // of sheets with missing columns, never the success after an error.
    EXPECT_THAT(start.console.Lines().back().text,
                HasSubstr(column.empty() ? "All configs loaded."
                                         : "Columns are missing in these sheets: " + sheet + "."));
    EXPECT_EQ(start.Errors().empty(), column.empty()) << start.Errors();
    server.Texts[sheet] = good;
  }
}

TEST_F(SheetsTest, OnlyOptionalSheetsMayBeMissing) {
  // Without one of these sheets the table is still built from its other sources. A new optional
  // sheet has to be added here, or the loop below expects its table to fail.
  const std::set<std::string> optional = {"blocks_names",
                                          "cards_tickets_scripted",
                                          "cards_exp_scripted",
                                          "slot_machine_scripted_spins",
                                          "reactor_migration_levels",
                                          "reactor_migration_rewards",
                                          "shop_cascade"};
  for (const ConfigEntry& entry : ConfigRegistry::All())
    for (const SheetSource& source : SheetConverter::Of(entry).Sources) {
      const std::string name(source.Name);
      SheetStart start(server);
      start.ChooseOnly(entry.Name);
      // The server has no text under this id and answers 404 for this one source, while the
      // table's other sources load as usual.
      start.Settings().Sheets[name] = {"no such tab"};
      start.Load();
      // With a single table chosen the count is 1 or 0, which is compared with whether the sheet
      // is optional. The failed request is reported in both cases.
      EXPECT_EQ(start.TablesKept(), optional.contains(name)) << name;
      EXPECT_THAT(start.Errors(), HasSubstr("Web request failed: the server answered 404")) << name;
    }
}

TEST_F(SheetsTest, AMissingSettingIsNamedBeforeAnyRequest) {
  std::pair<std::function<void(SheetsConfig&)>, std::string> cases[] = {
      {[](SheetsConfig& it) { it = LoadSettings<SheetsConfig>("Sheets/SheetsConfig"); },
       "'Origin' is not set"},
      {[](SheetsConfig& it) { it.Origin = "file:///"; }, "'Origin' is not set"},
      {[](SheetsConfig& it) { it.Documents["SHOP"] = ""; }, "the document 'SHOP' is not set"},
      {[](SheetsConfig& it) { it.Sheets["shop_offers"] = {}; },
       "Sheet 'shop_offers' has no gid for version 1."},
  };
  for (const auto& [spoil, message] : cases) {
    SheetStart start(server);
    start.ChooseOnly("shop_config");
    // Comes after the constructor, which fills in good settings, and before Load, which reads
    // them.
    spoil(start.Settings());
    start.Load();
    EXPECT_THAT(start.Errors(), HasSubstr(message));
    // One unset sheet must stop the table before its other sheets are asked for. The server's
    // record runs on through the cases, so a request made in an earlier one would show here as
    // well.
    EXPECT_THAT(server.Requests(), IsEmpty());
  }
}

TEST_F(SheetsTest, AnExportedConfigurationIsAppliedWholeOrNotAtAll) {
  SheetStart start(server);
  auto& prefs = start.container.Get<PrefsData>();
  start.ChooseOnly("blocks_config", 3);
  const std::string exported = prefs.JsonConfiguration();
  // The export lists tables without a version too, with -1, so applying it also takes back
  // versions chosen since.
  EXPECT_THAT(exported,
              testing::StartsWith(R"({"IntData":[{"Key":"cfg_ab","Value":-1},{"Key":"cfg_enemies")"));
  prefs.ResetConfiguration();
  prefs.ApplyConfiguration(exported);
  EXPECT_EQ(start.preferences.GetInt("cfg_blocks_presets"), 3);

  // Begins with a valid entry that would set cfg_ab to 2. The three endings then break the whole:
  // the text stops short, a key doesn't belong to the configuration, or cfg_ab comes twice.
  const std::string first = R"({"IntData":[{"Key":"cfg_ab","Value":2},)";
  for (std::string rest : {"", R"({"Key":"CommonModel","Value":1}]})", R"({"Key":"cfg_ab","Value":1}]})"}) {
    // Cleared so that the count below covers this ending alone: one refusal gives one error.
    start.console.Clear();
    prefs.ApplyConfiguration(first + rest);
    EXPECT_EQ(start.console.Count(ConsoleKind::Error), 1) << rest;
    // The export still equals the earlier one, with -1 for cfg_ab, so the valid first entry was
    // not applied before the fault was found.
    EXPECT_EQ(prefs.JsonConfiguration(), exported) << rest;
  }
  // An import must not write preferences outside the configuration, and the export above wouldn't
  // show such a key.
  EXPECT_FALSE(start.preferences.Has("CommonModel"));
}

}  // namespace
}  // namespace Game
