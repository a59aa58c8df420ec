// The files in KeptSaves were written by the first playable version. They never change, and always load.
#include <gmock/gmock.h>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"
#include "Tests/Pilot/Pilot.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

std::string KeptSave(const std::string& name) {
  // The project's folder is found as the parent of the assets, so the test doesn't depend on the
  // directory it is started from.
  const auto project = std::filesystem::canonical(Folders::Assets()).parent_path();
  return ReadFile(project / "Tests/Play/KeptSaves" / (name + ".json")).value();
}
int64_t KeptCoins(Player& player) {
  return player.Services().Get<ICurrencyWallet>().TryGet(CurrencyType::SoftCurrency)->Amount();
}
int KeptLevel(Player& player) { return player.Services().Get<IGeneralProgressService>().LevelShowNumber(); }

TEST(KeptSavesTest, TheLobbyHasLevelAndCoins) {
  for (auto [name, level, coins] : {std::tuple("newcomer", 1, 0), {"lobby-of-level-5", 5, 5757}}) {
    // The third argument is the save's text, so the player starts from it instead of from nothing.
    Player player({}, 500, KeptSave(name));
    WaitForLobby(player);
    EXPECT_EQ(KeptLevel(player), level);
    EXPECT_EQ(KeptCoins(player), coins);
    int stages = 0;  // of today's routes, or the carousel would show won levels as unfinished
    // Adds up the levels before the current one. For level 5 these are levels 1 to 4, each with
    // its stages and one more; for the newcomer the loop doesn't run and 0 is expected.
    for (int won = 1; won < level; ++won)
      stages +=
          int(player.Services().Get<LevelSequenceService>().GetStages(won).size()) + 1;  // the final stop
    EXPECT_EQ(player.Services().Get<IGeneralProgressService>().PassedStagesPersistent(), stages);
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
  }
}

TEST(KeptSavesTest, ARunGoesOnWithItsTrain) {
  Player player({}, 500, KeptSave("middle-of-a-run"));
  // The saved run goes on after a confirmation, so the road can't be waited for before this tap.
  player.Tap(Localization::Common::CONFIRM);
  player.WaitFor("the road", [&] { return player.Sees(Localization::Stats::EXP); });
  EXPECT_EQ(KeptLevel(player), 4);
  EXPECT_EQ(KeptCoins(player), 4999);
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->BlocksCount(), 3);
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->GetAllBlockWeapons().size(), 3u);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 10);  // the sixth fight
  EXPECT_EQ(InGame<IBuffService>()->GetExistBuffs().size(), 3u);
  // Lets the restored run play on for a while, so that errors which come up after loading are
  // caught too.
  player.Wait(5);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(KeptSavesTest, ARunAtItsFinalStopIsWonAndItsGemsAreNotPaidAgain) {
  Player player({}, 500, KeptSave("final-stop"));
  player.Tap(Localization::Common::CONFIRM);
  player.Wait(8);
  player.WaitFor("the victory", [&] { return player.Sees(Localization::LevelResult::COMPLETE); });
  EXPECT_EQ(KeptLevel(player), 6);
  // The win may add coins, so they only have to be more than 6687. The gems have to be exactly 25,
  // which a second payment would exceed.
  EXPECT_GT(KeptCoins(player), 6687);
  EXPECT_EQ(player.Services().Get<ICurrencyWallet>().TryGet(CurrencyType::Gem)->Amount(), 25);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(KeptSavesTest, ThePilotPlaysOnFromEach) {
  constexpr double Patience = 600;  // seconds of the game's time
  constexpr int NewStages = 3;
  for (const char* name : {"newcomer", "lobby-of-level-5", "middle-of-a-run", "final-stop"}) {
    SCOPED_TRACE(name);
    TemporaryFolder folder;
    // The save has to lie in the folder before the pilot is made, as the pilot gets that folder as
    // its data.
    WriteFileSafely(folder / "preferences.json", KeptSave(name));
    Pilot pilot({.lastLevel = 9, .dataFolder = folder});
    // Goes through the pilot's game anew at each call and returns a plain number, so that "before"
    // keeps its value while the game plays on.
    auto reached = [&] {
      return pilot.Game()
          .Services()
          .Get<IBattleProgress>()
          .Model()
          .GeneralProgressData.maxReachedLogicalStage;
    };
    pilot.Step();
    // Read after one step, so the count starts from what the game has made of the save.
    const int before = reached();
    while (!pilot.IsDone() && pilot.Game().Now() < Patience && reached() < before + NewStages) pilot.Step();
    // The loop also ends when the pilot is done or the time is up, and then too few stages fail
    // here. A step that jumped past the third new stage would fail as well.
    EXPECT_EQ(reached(), before + NewStages);
    EXPECT_THAT(pilot.Finish().errors, testing::IsEmpty());
  }
}

}  // namespace
}  // namespace Game
