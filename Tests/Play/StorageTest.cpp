// A session in which the disk fails, and the program may be killed at any moment.
#include <gmock/gmock.h>
#include <unistd.h>

#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;

// Fails once in each save, at the same step, and keeps what a killed program would leave before every step.
class FailingDisk final : public FileSteps {
 public:
  struct Moment {
    fs::path folder;
    size_t safe;  // so many generations had reached the disk
  };

  FailingDisk(int failingStep, fs::path root) : _failingStep(failingStep), _root(std::move(root)) {
    FileSteps::Replace(this);
  }
  ~FailingDisk() override {
    FileSteps::Replace(nullptr);
    fs::remove_all(_root);
  }

  void Write(int file, std::string_view content) override {
    if (generations.empty() || generations.back() != content) {
      generations.emplace_back(content);
      _step = 0;
    }
    FileSteps::Write(file, content.substr(0, content.size() / 2));
    Pass();
    FileSteps::Write(file, content.substr(content.size() / 2));
  }
  void Flush(int file) override {
    Pass();
    FileSteps::Flush(file);
  }
  void Rename(const fs::path& from, const fs::path& to) override {
    Pass();
    FileSteps::Rename(from, to);
  }
  void FlushFolder(const fs::path& folder) override {
    Pass();
    FileSteps::FlushFolder(folder);
    _safe = generations.size();
  }

  std::vector<std::string> generations;
  std::vector<Moment> moments;

 private:
  void Pass() {
    fs::path copy = _root / std::to_string(moments.size());
    fs::create_directories(copy);
    for (auto& entry : fs::directory_iterator(Folders::Data()))
      if (entry.path().filename() != "preferences.lock") fs::copy(entry, copy);
    moments.push_back({copy, _safe});
    if (++_step == _failingStep) throw std::system_error(EIO, std::generic_category(), "the test's disk");
  }

  const int _failingStep;
  const fs::path _root;
  int _step = 0;
  size_t _safe = 0;
};

// Rewards, purchases and a level, all of it saved at the end.
void PlaySession() {
  Player player;
  // A notice that nothing could be saved may come between at any time, as the disk has its own thread.
  auto tapUntil = [&](const char* button, const char* text) {
    for (int i = 0; i < 40 && !player.Sees(text); ++i) {
      for (const Tappable& seen : FindTappable())
        if (seen.text == "OK" || seen.text.starts_with(button)) player.TapAt(seen.place);
      player.Wait(0.5f);
    }
    EXPECT_TRUE(player.Sees(text)) << text;
  };
  auto save = [&] {
    auto& preferences = player.Services().Get<Preferences>();
    for (int tries = 0; !preferences.Flush(); ++tries) ASSERT_LT(tries, 3);
  };
  tapUntil("OK", "Start");
  save();
  auto& rewards = *InGame<IGlobalRewardsService>();
  BaseCurrencyService& gems = *player.Services().Get<ICurrencyWallet>().TryGet(CurrencyType::Gem);
  rewards.ApplyReward({.CurrencyRewards = {{CurrencyType::Gem, 50}}, .SkinIds = {"full_boss_2"}},
                      RewardFlightData::Deferred());
  save();
  gems.Spend(20);
  save();
  tapUntil("Start", "XP");
  player.Wait(2);
  save();
  for (int stage : {1, 2}) {
    InGame<ILevelProgressService>()->ChangeStageIndex(stage);
    player.Services().Get<IReviveService>().SaveReviveCheckpoint();
    save();
  }
  InGame<IEndAttemptService>()->EndAttempt();
  tapUntil("Confirm", "Start");
  save();
  EXPECT_EQ(gems.Amount(), 30);
}

TEST(StorageTest, ADiskThatFailsOnceAndAKilledProgramCostAtMostTheLastChange) {
  constexpr int Steps = 5;  // write, flush, two renames, and the flush of the folder
  int olderOnes = 0;
  for (int failing = 1; failing <= Steps; ++failing) {
    SCOPED_TRACE(failing);
    FailingDisk disk(failing,
                     fs::temp_directory_path() / ("armoured-train-moments-" + std::to_string(getpid())));
    PlaySession();
    EXPECT_GE(disk.generations.size(), 6u);
    FileSteps::Replace(nullptr);

    ConsoleRecorder console;
    for (auto& [folder, safe] : disk.moments) {
      bool hasNewest = fs::exists(folder / "preferences.json");
      auto fresh = ReadFile(folder / "preferences.json.new");
      auto trouble = Preferences(folder).TroubleAtStart();
      std::string after = ReadFile(folder / "preferences.json").value_or("");
      auto found = std::find(disk.generations.begin(), disk.generations.end(), after);
      size_t generation = size_t(found - disk.generations.begin()) + 1;
      if (safe == 0) continue;  // nothing was there to lose
      EXPECT_LE(generation, disk.generations.size()) << folder << " holds what was never saved";
      EXPECT_GE(generation, safe) << folder;
      bool isOlder = !hasNewest && after != fresh;
      EXPECT_EQ(trouble, isOlder ? Preferences::Trouble::OlderTaken : Preferences::Trouble::None) << folder;
      olderOnes += isOlder;
    }
  }
  EXPECT_GT(olderOnes, 0);
}

TEST(StorageTest, ThePlayerIsToldWhenAnOlderSaveIsTaken) {
  Player player;
  auto gems = [&] { return player.Services().Get<ICurrencyWallet>().TryGet(CurrencyType::Gem); };
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  player.Wait(1);
  for (int64_t amount : {20, 50}) {
    gems()->SetAmount(amount);
    ASSERT_TRUE(player.Services().Get<Preferences>().Flush());
  }
  fs::resize_file(Folders::Data() / "preferences.json", 100);
  player.Kill();
  player.WaitFor("the notice", [&] {
    return player.Sees("Your newest progress can't be read, so the game goes on from the save before it.");
  });
  EXPECT_EQ(gems()->Amount(), 20);
  player.Tap("OK");
  player.Tap("Start");
}

}  // namespace
}  // namespace Game
