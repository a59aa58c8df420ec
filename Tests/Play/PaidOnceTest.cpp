// A battle that was interrupted begins anew, with all its raiders and its barricade. Each pays once all the
// same.
#include <gmock/gmock.h>

#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/EnemiesTowers/EnemyTower.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

// By name, so that a difference can be read.
using Payments = std::map<std::string, int64_t>;
using Session = std::function<void(Player&)>;

// Plays one whole battle per call to Play and reduces the outcome to named amounts. An undisturbed
// run and an interrupted one can then be compared as two maps. A session is one stretch of play
// that ends with the game closed, by Kill or Restart.
struct PaidOnceTest : testing::Test {
  static constexpr int Stage = 2;  // has a barricade

  // Plays the battle to its end, interrupted as often as there are sessions.
  Payments Play(const std::vector<EnemiesGroup>& raiders, int firstLevel,
                const std::vector<Session>& interruptions) {
    Player player;
    WaitForLobby(player);
    // These edits go into the running game's services, so they are repeated after each
    // interruption, and before the tap that continues the run. Otherwise the continued battle
    // would be fought with other raiders and another pay.
    auto prepare = [&] {
      FixExperience(player.Services());
      for (auto& [type, row] : EditTable<BarricadeBalanceConfig>(player.Services()).DataByType) row.Gears = 8;
      InGame<ILevelContext>()->CurrentLevelStages[Stage]->stageConfig =
          std::make_shared<EnemyStageData>(BarricadeType::None, EnemySpawnConfig{raiders});
    };
    prepare();
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(1);
    while (InGame<IExpService>()->LevelIndex() < firstLevel) InGame<IExpService>()->LevelUp();
    // Applied before the stage is forced, so the buff already holds when the first raider drops
    // its loot.
    InGame<ICardsService>()->ApplyCard(
        CardDataFactory::CreateCard(CardType::AllTowerBuff, int(AllTowerBuffType::maxHpHeartEnemy), 0));
    InGame<ILevelStagesController>()->ForcePassToStage(Stage);
    // A session must leave the game closed with the run unfinished or its loot still owed. If the
    // next start does not ask whether to continue, the wait below fails.
    for (const Session& interrupt : interruptions) {
      interrupt(player);
      player.WaitFor("the question", [&] { return player.Sees(Localization::Common::CONFIRM); });
      prepare();
      player.Tap(Localization::Common::CONFIRM);
    }
    // A hundred is more than any battle here holds, so this ends when the stage index moves on. If
    // a session has already won the battle, Beat returns at once.
    Beat(player, 100);
    // Loot still lying on the road is not yet among the holdings. Counting earlier would make the
    // result depend on timing.
    player.WaitFor("all loot",
                   [&] { return player.Services().Get<IBattleProgress>().Model().LootOnRoad.empty(); });
    player.Wait(2);  // for the last card
    Payments all;
    for (auto& [what, amount] : Holdings()) all[what] = amount;
    all["levels"] = InGame<IExpService>()->LevelIndex();
    // Rounded to whole hundredths, so that float noise cannot make two equal runs differ: 120.5
    // becomes 12050.
    all["hundredths of full health"] = std::lround(TrainBody().HealthComponent().FullHealth() * 100);
    all["hearts"] = int64_t(player.Services().Get<IBuffsProgress>().Model().maxHpHeartAccrued.size());
    // Fitted and unfitted parts are added up over all guns, because only the number received
    // matters here.
    for (const PlayerWeaponData& gun : player.Services().Get<IPlayerStuffProgress>().Model().playerWeapons)
      all["parts"] += int64_t(gun.AppliedPartIDs.size() + gun.NotAppliedPartIDs.size());
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
    return all;
  }

  // So many raiders, or all and the barricade.
  static void Beat(Player& player, int count = 100) {
    auto& stages = *InGame<ILevelStagesController>();
    auto& progress = *InGame<ILevelProgressService>();
    // After a cut at the end of the battle the run continues past this stage. Waiting for its
    // battle would then fail.
    if (progress.CurrentStageIndex() != Stage) return;
    auto battle = [&] { return dynamic_cast<BaseEnemyStageController*>(stages.CurrentStageController()); };
    player.WaitFor("the battle",
                   [&] { return battle() && battle()->State() != EnemyStageState::movingToPoint; });
    // The count falls only when a target was there to kill, so pauses between spawns cost time but
    // no kills. The index is checked in each round because the last kill may end the stage before
    // the count is used up.
    while (count > 0 && progress.CurrentStageIndex() == Stage) {
      if (auto targets = battle()->GetAllEnemiesList(); !targets.empty()) targets[0]->ForceKill(), --count;
      player.Wait(0.2f);
    }
  }
  // A power cut so many seconds after a kill.
  static Session Cut(int kills, float later) {
    // Captures by value, since the session runs long after Cut has returned.
    return [=](Player& player) {
      Beat(player, kills);
      player.Wait(later);
      player.Kill();
    };
  }
};

TEST_F(PaidOnceTest, RaidersTheirLootAndTheBarricade) {
  // The groups make 1 + 2 + 1 + 1 + 2 + 1 = 8 raiders. So Cut(8, 0) asks for as many kills as
  // there are raiders, and Beat(player, 9) for one more.
  const std::vector<EnemiesGroup> raiders = {
      {.EnemyType = EnemyBalanceType::MediumMob,
       .Count = 1,
       .EnemyDropType = EnemyDropType::Slot_1},  // a heart
      {.EnemyType = EnemyBalanceType::MiniMobAxe, .Count = 2, .DelayBetweenSpawns = 0.5f},
      {.EnemyType = EnemyBalanceType::EliteBigPig, .Count = 1},
      {.EnemyType = EnemyBalanceType::MediumMob,
       .Count = 1,
       .EnemyDropType = EnemyDropType::Slot_2},  // coins
      {.EnemyType = EnemyBalanceType::MiniMobAxe, .DelayAfterPreviousSpawn = 2, .Count = 2},
      {.EnemyType = EnemyBalanceType::MediumMob,
       .DelayAfterPreviousSpawn = 1,
       .Count = 1,
       .EnemyDropType = EnemyDropType::chest},
  };
  // Play raises the level to this before the battle, so that no level-up with a card of its own
  // gets into the comparison.
  constexpr int NoLevelIsNear = 50;
  const Payments once = Play(raiders, NoLevelIsNear, {});
  // Fixed numbers for the undisturbed run. Without them, runs that all paid nothing would also be
  // equal.
  EXPECT_EQ(once.at("guns"), 1);  // from the chest
  EXPECT_EQ(once.at("Gears"), 8);
  EXPECT_EQ(once.at("hearts"), 1);
  struct {
    const char* when;
    std::vector<Session> interruptions;
  } cases[] = {
      {"a power cut after four kills", {Cut(4, 0)}},
      {"several, and an orderly end",
       {Cut(7, 2), Cut(8, 0),
        [](Player& player) {
          Beat(player, 8);
          player.Restart();
        }}},
      {"before a card of the last raider's chest is taken", {[](Player& player) {
         // The choice must still be open when the power goes. The flag belongs to the Player,
         // which outlives the Kill, so it is set back afterwards for the choice to be taken in the
         // next session.
         player.TakesCards = false;
         Beat(player, 9);
         player.Wait(2);
         EXPECT_TRUE(player.Sees(Localization::Cards::CHOOSE_ONE_ITEM));
         player.Kill();
         player.TakesCards = true;
       }}},
      {"after the battle, with loot on the road", {Cut(100, 0)}},
  };
  for (auto& [when, interruptions] : cases) {
    SCOPED_TRACE(when);
    EXPECT_EQ(Play(raiders, NoLevelIsNear, interruptions), once);
  }
}

TEST_F(PaidOnceTest, ExperienceCountsWithItsLevel) {
  const std::vector<EnemiesGroup> raiders = {
      {.EnemyType = EnemyBalanceType::MiniMobAxe, .Count = 18, .DelayBetweenSpawns = 0.2f}};
  const int64_t levels = Play(raiders, 0, {}).at("levels");
  EXPECT_EQ(levels, 2);
  // Three times six kills are followed by a whole battle of 18, which makes 36 raiders killed.
  // They must still give only the levels of 18.
  EXPECT_EQ(Play(raiders, 0, {Cut(6, 3), Cut(6, 3), Cut(6, 3)}).at("levels"), levels);

  // The card of a level is owed until it is taken.
  auto cutOff = [](Player& player) {
    player.TakesCards = false;
    Beat(player, 6);
    player.WaitFor("cards", [&] { return player.Sees("Level 2 reached"); });
    player.Kill();
  };
  // Kills nobody: the cards must come back by themselves once the run continues. TakesCards is
  // still false from cutOff, and only after this second cut may they be taken.
  auto takeLater = [&](Player& player) {
    player.WaitFor("the same cards", [&] { return player.Sees("Level 2 reached"); });
    player.Kill();
    player.TakesCards = true;
  };
  EXPECT_EQ(Play(raiders, 0, {cutOff, takeLater}).at("levels"), levels);
}

}  // namespace
}  // namespace Game
