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
  Player player({}, 500, "{broken");
  auto told = [&] {
    return player.Sees("Your progress can't be read, so the game begins anew. The damaged files are kept.");
  };
  player.WaitFor("the notice", told);
  player.Tap("OK");
  player.Tap("Start");
  player.Wait(2);
  EXPECT_FALSE(told());
}

TEST(SavesTest, ThePlayerIsToldOfADamagedRecord) {
  Player player({}, 500, R"({"Currency": "{broken"})");
  player.WaitFor("the notice", [&] {
    return player.Sees("A part of your progress can't be read and begins anew. What was damaged is kept.");
  });
  player.Kill();
  player.Tap("Start");  // once is enough
}

TEST(SavesTest, ANullAmongTheBlocksIsDropped) {
  Player player({}, 500,
                R"({"Battle": "{\"SavedCurrentStageIndex\": 2}", "Common": "{\"MigratedVersion\": \"1.2.0\"}",
      "Blocks": "{\"BlocksClassic\": {\"list\": [null, {\"isMain\": true, \"blockSlots\": [{\"blockSlotType\": 2}]}]}}"})");
  player.Tap("Confirm");
  player.WaitFor("a battle", [&] { return player.Sees("XP"); });
  EXPECT_TRUE(InGame<IPlayerOnTowerService>()->CurrentMainPlayerOnTower);
}

TEST(SavesTest, ALevelBeyondAllReachDoesNotFillTheMemory) {
  Player player({}, 500, R"({"Battle": "{\"LevelShowNumber\": 2147483647}",
                             "Common": "{\"MigratedVersion\": \"1.2.0\"}"})");
  player.Tap("Start");
  player.WaitFor("a battle", [&] { return player.Sees("XP"); });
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
  std::ofstream(folder) << "in the way";

  preferences.SetInt("Coins", 1);
  EXPECT_FALSE(preferences.Flush());
  auto told = [&] {
    return player.Sees("Your progress can't be saved at the moment. Is the disk full, or write-protected?");
  };
  player.WaitFor("the notice", told);
  player.Tap("OK");
  player.Wait(1);
  EXPECT_FALSE(told());

  fs::remove(folder);
  fs::rename(hidden, folder);
  EXPECT_TRUE(preferences.Flush());
}

}  // namespace
}  // namespace Game
