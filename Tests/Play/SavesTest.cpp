/*
 * Starts the game with damaged or extreme saved data, or takes its data folder away, and checks
 * that the player is told and can go on. The records are JSON texts inside an outer JSON text, so
 * damage can be placed at either level.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;

TEST(SavesTest, ThePlayerIsToldOnceWhenNothingCanBeRead) {
  // The outer text itself can't be parsed, so no record survives.
  Player player({}, 500, "{broken");
  auto told = [&] { return player.Sees(Localization::Saves::UNREADABLE); };
  player.WaitFor("the notice", told);
  player.Tap(Localization::Common::OK);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(2);
  EXPECT_FALSE(told());
}

TEST(SavesTest, ThePlayerIsToldOfADamagedRecord) {
  // Here the outer text is sound and only one record is broken, which calls for the milder notice.
  Player player({}, 500, R"({"Currency": "{broken"})");
  player.WaitFor("the notice", [&] { return player.Sees(Localization::Saves::PARTLY_UNREADABLE); });
  player.Kill();
  player.Tap(Localization::MainUI::PLAY);  // once is enough
}

TEST(SavesTest, ANullAmongTheBlocksIsDropped) {
  // The null comes first, so the main block must be found behind it.
  Player player({}, 500,
                R"({"Battle": "{\"SavedCurrentStageIndex\": 2}", "Common": "{\"MigratedVersion\": \"1.2.0\"}",
      "Blocks": "{\"BlocksClassic\": {\"list\": [null, {\"isMain\": true, \"blockSlots\": [{\"blockSlotType\": 2}]}]}}"})");
  player.Tap(Localization::Common::CONFIRM);
  player.WaitFor("a battle", [&] { return player.Sees(Localization::Stats::EXP); });
  EXPECT_TRUE(InGame<IPlayerOnTowerService>()->CurrentMainPlayerOnTower);
}

TEST(SavesTest, ALevelBeyondAllReachDoesNotFillTheMemory) {
  // The largest 32-bit signed number: adding one to it would overflow.
  Player player({}, 500, R"({"Battle": "{\"LevelShowNumber\": 2147483647}",
                             "Common": "{\"MigratedVersion\": \"1.2.0\"}"})");
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("a battle", [&] { return player.Sees(Localization::Stats::EXP); });
  EXPECT_EQ(player.Errors(), std::vector<std::string>());
}

TEST(SavesTest, ThePlayerIsToldWhileNothingCanBeWritten) {
  Player player;
  WaitForLobby(player);
  player.Wait(1);
  auto& preferences = player.Services().Get<Preferences>();
  ASSERT_TRUE(preferences.Flush());
  fs::path folder = Folders::Data(), hidden = folder.string() + ".hidden";
  fs::rename(folder, hidden);
  // A plain file now has the folder's name, so the folder can't simply be made again.
  std::ofstream(folder) << "in the way";

  preferences.SetInt("Coins", 1);
  EXPECT_FALSE(preferences.Flush());
  auto told = [&] { return player.Sees(Localization::Saves::CANT_SAVE); };
  player.WaitFor("the notice", told);
  player.Tap(Localization::Common::OK);
  player.Wait(1);
  EXPECT_FALSE(told());

  // The file must go first to free the name; then the waiting change can be written.
  fs::remove(folder);
  fs::rename(hidden, folder);
  EXPECT_TRUE(preferences.Flush());
}

}  // namespace
}  // namespace Game
