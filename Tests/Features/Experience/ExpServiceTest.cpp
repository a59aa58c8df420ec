/*
 * Checks how much experience a level needs, and how the service fills its bar, applies picked
 * buffs and finds its level again after a restart.
 */
#include "Features/Experience/ExpLevelConfig.hpp"
#include "Features/Experience/ExpService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

TEST(ExpLevelConfigTest, LevelsBeyondTheTableNeedAStepMoreEach) {
  // Level 7 has an entry of its own, which wins over counting on from level 3. Level 5 has none
  // and gets 40, 10 more than level 3.
  ExpLevelConfig table{{{1, 10}, {2, 20}, {3, 30}, {0, 9, true}, {7, 5, true}}};
  struct {
    int level;
    float need;
  } cases[] = {{2, 20}, {3, 30}, {5, 40}, {7, 5}};
  for (auto [level, need] : cases) EXPECT_EQ(table.GetNeedExpForLevel(level), need) << "level " << level;
  EXPECT_EQ((ExpLevelConfig{{{1, 10}}}).GetNeedExpForLevel(2), 1);
}

struct FastLearner final : IPickedBuffs {
  // The two values add up to 50 percent: 2 points count as 3, which is 0.3 of the 10 that the
  // first level needs.
  std::vector<float> ValuesOf(AllTowerBuffType type) const override {
    return type == AllTowerBuffType::aimExp ? std::vector{20.0f, 30.0f} : std::vector<float>();
  }
  std::vector<std::pair<float, float>> PairsOf(AllTowerBuffType) const override { return {}; }
};

struct ExpServiceTest : TrainTest {};

TEST_F(ExpServiceTest, KillsFillTheBarAndLevelsAreSaved) {
  container->Bind<FastLearner, IPickedBuffs>();
  container->Bind<ExpService, IExpService>();
  EditTable<ExpLevelConfig>(*container).levels = {{1, 10}, {2, 14}};
  auto& exp = Get<IExpService>();
  exp.AddProgress(2);
  EXPECT_FLOAT_EQ(exp.progress(), 0.3f);
  // Far more than the level needs, yet the bar stops at 1.
  exp.AddProgress(100);
  EXPECT_EQ(exp.progress(), 1);
  exp.ResetCurrentProgress();
  exp.LevelUp();

  Restart();
  container->Bind<ExpService, IExpService>();
  auto& continued = Get<IExpService>();
  continued.Load();
  EXPECT_EQ(continued.LevelIndex(), 1);
  // Index 1 is level 2, as the index starts at 0. The buffs are not bound again after the restart,
  // so half the need fills exactly half the bar.
  continued.AddProgress(Get<IConfigService>().Get<ExpLevelConfig>().GetNeedExpForLevel(2) / 2);
  EXPECT_FLOAT_EQ(continued.progress(), 0.5f);
}

}  // namespace
}  // namespace Game
