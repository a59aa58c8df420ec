/*
 * Feeds level tables to the sequence service as JSON and checks which design, location and stages
 * each level gets. The fixture puts small valid tables into a fake backend; a test may replace
 * them before its first call of Levels(), which creates the service and has it read them. Flawed
 * entries are replaced or dropped with a message in the console, while tables with nothing usable
 * throw. The last two tests call the validator directly and load the tables of the local backend.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Features/Levels/Sequence/LevelEnemiesValidator.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game {
namespace {

struct LevelSequenceTest : testing::Test {
  LevelSequenceTest() {
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.Bind<Mirvex>();
    container.Bind<RemoteConfigService, IConfigService>();
    container.Bind<LevelSequenceService>();
    json.level_sequence_config =
        R"({"Locations":["FrostValley","SilentCove"],"LevelDesigns":[{"Id":1},{"Id":2},{"Id":3}]})";
    json.level_stages_config =
        R"({"Stages":[{"Id":1,"Stages":[17]},{"Id":2,"Stages":[17]},{"Id":3,"Stages":[17]}]})";
    json.level_enemies_config = R"({"Levels":[{"Id":1,"Stages":[{"Stage":1}]},{"Id":2,"Stages":[{"Stage":1}]},
                                              {"Id":3,"Stages":[{"Stage":1}]}]})";
  }
  LevelSequenceService& Levels() { return container.Get<LevelSequenceService>(); }
  // The designs of the first levels, as long as the tables last.
  std::vector<int> Designs(int count) {
    std::vector<int> designs;
    for (int level = 1; level <= count; ++level) designs.push_back(Levels().GetLevelDesignId(level));
    return designs;
  }

  ConsoleRecorder console;
  FakeBackend backend;
  // A reference into the backend's document, so a test that assigns to it changes what the backend
  // hands out. It must be declared after the backend, and the container after both, so that the
  // services are destroyed before the backend they were given.
  MirvexGameConfig& json = backend.document.game_settings;
  Container container{"test"};
};

TEST_F(LevelSequenceTest, WithoutALoopTheLastDesignRepeats) {
  EXPECT_THAT(Designs(5), testing::ElementsAre(1, 2, 3, 3, 3));
  EXPECT_EQ(Levels().GetLocation(5).Type, LocationType::FrostValley);
  EXPECT_EQ(Levels().ClampLevelShowNumber(-4), 1);
  // Without a loop a shown number is held between 1 and the count of designs, here 3. With a loop
  // there is no upper end, and 12 stays 12 in the next test.
  EXPECT_EQ(Levels().ClampLevelShowNumber(12), 3);
  EXPECT_THROW(Levels().GetStages(0), std::out_of_range);
}

TEST_F(LevelSequenceTest, DesignsOfTheLoopComeAgain) {
  json.level_sequence_config =
      R"({"Locations":["FrostValley"],
          "LevelDesigns":[{"Id":1},{"Id":2,"IsLoop":true},{"Id":3,"IsLoop":true}]})";
  // Design 1 is outside the loop and comes once. From level 2 on the two looped designs alternate,
  // so level 7, the sixth from there, gets the second of them, design 3.
  EXPECT_THAT(Designs(7), testing::ElementsAre(1, 2, 3, 2, 3, 2, 3));
  EXPECT_EQ(Levels().ClampLevelShowNumber(12), 12);
}

TEST_F(LevelSequenceTest, WhatIsWrongInTheTablesIsReplacedAndTold) {
  json.level_sequence_config =
      R"({"Locations":["FrostValley",99],
          "LevelDesigns":[{"Id":9},{"Id":1},{"Id":2,"IsLoop":true},{"Id":4},{"Id":3}]})";
  // Each table carries flaws of its own: an unknown stage 50, a design 3 listed twice, a design 4
  // whose only stage is no stage, and in the next table a design 2 without waves for its second
  // stage.
  json.level_stages_config =
      R"({"Stages":[{"Id":1,"Stages":[17,50,17]},{"Id":2,"Stages":[17,17]},{"Id":3,"Stages":[17]},
                    {"Id":3,"Stages":[17,17]},{"Id":4,"Stages":[0]}]})";
  json.level_enemies_config =
      R"({"Levels":[{"Id":1,"Stages":[{"Stage":1},{"Stage":3,"Groups":[{"Count":7}]}]},
                    {"Id":2,"Stages":[{"Stage":1}]},
                    {"Id":3,"Stages":[{"Stage":1},{"Stage":1},{"Stage":2}]}]})";
  EXPECT_THAT(Designs(5), testing::ElementsAre(1, 1, 1, 3, 1));  // the second 1 loops in place of 2
  ASSERT_EQ(Levels().GetStages(1).size(), 2u);
  // Waves are matched by the place in the table as written. The unknown 50 is dropped but keeps
  // its number 2, so the second stage that remains takes the waves of stage 3, those with a count
  // of 7.
  auto& battle = dynamic_cast<const IEnemyStageConfig&>(*Levels().GetStages(1)[1]);
  EXPECT_EQ(battle.EnemySpawnConfig().EnemiesGroups.at(0).Count, 7);
  EXPECT_EQ(Levels().GetStages(4).size(), 1u);
  for (const char* told :
       {"Location 99 is missing", "unknown stage <50> of level design 1",
        "stage 2 of level design 2 is missing in level_enemies_config",
        "design 2 has enemy stages without waves", "stage 1 of level design 3 is duplicated",
        "level design 3 is duplicated", "stage <none>", "level design 4 has no valid stages",
        "Level design 9 is missing in level_stages_config, replaced with "})
    EXPECT_TRUE(console.Has(told)) << told;
}

TEST_F(LevelSequenceTest, MissingOrUselessTablesAreAnError) {
  json.level_stages_config = "";
  EXPECT_THROW(Levels().GetLocation(1), std::runtime_error);
  // Now the table is readable, but its only design, 7, is named nowhere in the sequence, so no
  // level can be built.
  json.level_stages_config = R"({"Stages":[{"Id":7,"Stages":[17]}]})";
  Container later("later", &container);
  // The child container has its own bindings for these two services, so they are created afresh
  // and read the changed table instead of reusing what the first container holds.
  later.Bind<RemoteConfigService, IConfigService>();
  later.Bind<LevelSequenceService>();
  EXPECT_THROW(later.Get<LevelSequenceService>().GetLocation(1), std::runtime_error);
}

TEST(LevelTablesTest, TheValidatorNamesWhatDoesNotFit) {
  LevelStagesConfig stages{{{1, {StageKey::enemy, StageKey(50), StageKey::enemy}}}};
  EnemiesGroup axe{.EnemyType = EnemyBalanceType::MiniMobAxe}, unknown = axe, knife = axe;
  unknown.Skin = "none";
  knife.Skin = "cult";
  // The first stage has one sound group and two with a wrong skin, and waves are given for a stage
  // 4 although the design has three. Stages and groups are counted from 1 in the messages, so the
  // sound group 1 is the one not mentioned.
  LevelEnemiesConfig enemies{{{1, {{.Stage = 1, .Groups = {axe, unknown, knife}}, {.Stage = 4}}}}};
  FactionSkinsConfig skins{
      {{"cult", EnemyFaction::Cultist, EnemyBalanceType::MiniMobKnife, {"raider-knife"}}}};
  EXPECT_THAT(LevelEnemiesValidator::Validate(stages, enemies, skins),
              testing::ElementsAre(
                  "level 1, stage 1, group 2: unknown skin <none>",
                  "level 1, stage 1, group 3: skin <cult> is for MiniMobKnife, not MiniMobAxe",
                  "level 1, stage 2: unknown stage <50>", "level 1, stage 3: enemy stage has no waves",
                  "level 1, stage 4: waves are not used by any enemy stage"));
}

TEST(LevelTablesTest, ThoseThatShipFitTogether) {
  ConsoleRecorder console;
  Preferences preferences(Preferences::InMemory);
  Container container("shipped");
  container.BindExisting<Preferences>(preferences);
  container.Bind<LocalBackend, MirvexBackend>();
  container.Bind<Mirvex>();
  container.Bind<RemoteConfigService, IConfigService>();
  container.Bind<LevelSequenceService>();
  container.Get<Mirvex>().init();

  auto& levels = container.Get<LevelSequenceService>();
  EXPECT_EQ(levels.Locations().size(), 15u);
  // Five levels past the last design still have stages, which holds for the shipped tables because
  // of their loop.
  EXPECT_FALSE(levels.GetStages(levels.LevelDesignsCount() + 5).empty());
  EXPECT_TRUE(levels.HasLoop());
  // The service reports the flaws it mends to the console, so an empty one means that it had
  // nothing to replace or drop.
  EXPECT_THAT(console.Lines(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
