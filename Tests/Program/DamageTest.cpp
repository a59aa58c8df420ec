// What a machine can lack: the game stays playable, and says what is wrong.
#include <gmock/gmock.h>

#include <future>
#include <nlohmann/json.hpp>

#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Tests/Play/Player.hpp"
#include "Tests/Program/GameProcess.hpp"

namespace {

namespace fs = std::filesystem;
using Outcome = GameProcess::Outcome;
using testing::ContainsRegex;
using testing::HasSubstr;

const fs::path Installed = fs::path(ARMOURED_TRAIN).parent_path();

// A copy of the installed game with the pilot in it, from which each test takes something away.
class Installation : public GameProcess {
 public:
  Installation() {
    program = folder / "pilot";
    std::error_code onAnotherDisk;
    fs::create_hard_link(PILOT, program, onAnotherDisk);
    if (onAnotherDisk) fs::copy(PILOT, program);
    for (const char* part : {"Assets", "Built"}) Link(fs::canonical(Installed / part), folder / part);
  }

  // The first file whose name begins so.
  fs::path Find(const fs::path& beginning) const {
    for (auto& entry : fs::directory_iterator(folder / beginning.parent_path()))
      if (entry.path().string().starts_with((folder / beginning).string())) return entry.path();
    throw std::runtime_error("nothing begins with " + beginning.string());
  }
  void Remove(const fs::path& beginning) { fs::remove_all(Find(beginning)); }
  void Change(const fs::path& beginning, const std::function<std::string(std::string)>& change) {
    fs::path file = Find(beginning);
    std::string content = change(Read(file));
    fs::remove(file);  // it is a link to the original
    std::ofstream(file) << content;
  }
  void Cut(const fs::path& beginning) {
    Change(beginning, [](std::string content) { return content.substr(0, content.size() / 2); });
  }
  void ChangeTables(const std::function<void(nlohmann::json&)>& change) {
    Change("Built/Mirvex/mirvex", [&](std::string content) {
      auto document = nlohmann::json::parse(content);
      change(document.at("game_settings"));
      return document.dump();
    });
  }

 private:
  static void Link(const fs::path& from, const fs::path& to) {
    if (!fs::is_directory(from)) return fs::create_symlink(from, to);
    fs::create_directories(to);
    for (auto& entry : fs::directory_iterator(from)) Link(entry.path(), to / entry.path().filename());
  }
};

struct Damage {
  std::string told;  // a part of the notice on the screen
  std::function<void(Installation&)> cause;
  std::string options = "";
};

// The pilot reads the notice, wins level 1 and is back in the lobby. Some play at a time.
void ExpectPlayable(const std::vector<Damage>& cases) {
  std::atomic<size_t> next = 0;
  auto work = [&] {
    for (size_t i; (i = next++) < cases.size();) {
      SCOPED_TRACE(cases[i].told);
      Installation game;
      if (cases[i].cause) cases[i].cause(game);
      Outcome run = game.Start(cases[i].options);
      EXPECT_THAT(run.text, ContainsRegex("on the screen: [^\n]*" + cases[i].told));
      EXPECT_THAT(run.text, HasSubstr("level 1: victory"));
      EXPECT_THAT(run.text, testing::Not(ContainsRegex("nothing happens|no way out")));
    }
  };
  std::vector<std::future<void>> workers;
  for (int i = 0; i < 4; ++i) workers.push_back(std::async(std::launch::async, work));
  for (std::future<void>& worker : workers) worker.get();
}

Damage Missing(const std::string& beginning) {
  return {beginning, [=](Installation& game) { game.Remove(beginning); }};
}
Damage Cut(const std::string& beginning) {
  return {beginning, [=](Installation& game) { game.Cut(beginning); }};
}

TEST(DamageTest, MissingTables) {
  auto without = [](const std::string& table) {
    return Damage{table,
                  [=](Installation& game) { game.ChangeTables([&](auto& all) { all.erase(table); }); }};
  };
  ExpectPlayable({without("level_stages_config"), without("enemy_balance_config"), Missing("Built/Mirvex"),
                  Cut("Built/Mirvex/mirvex")});
}

TEST(DamageTest, MissingPictures) {
  ExpectPlayable({Missing("Built/Pictures/interface-"), Missing("Built/Pictures/ruins-"),
                  Cut("Built/Pictures/figures-"), Missing("Built/Pictures/index.json")});
}

TEST(DamageTest, OtherMissingFiles) {
  ExpectPlayable({Missing("Assets/Animations"), Missing("Assets/Audio"), Missing("Assets/Effects.json"),
                  Cut("Assets/Enemies.json"), Missing("Assets/Fonts"), Missing("Assets/Locations.json"),
                  Missing("Assets/Texts"), Missing("Built/Builds")});
}

TEST(DamageTest, AFullDiskAndAReadOnlyDataFolder) {
  const std::string told = "Your progress can't be saved";
  auto fillDisk = [](Installation& game) {
    fs::create_directories(game.folder / "data");
    std::ofstream(game.folder / "data/preferences.json") << "{}";
    fs::create_symlink("/dev/full", game.folder / "data/preferences.json.new");
  };
  // Not even root can write to /proc.
  ExpectPlayable({{told, fillDisk}, {told, nullptr, "--data-dir /proc/armoured-train"}});
}

// A table that says nothing has its defaults. They make no good game, and of the levels' tables no game at
// all, but nothing crashes or hangs.
TEST(DamageTest, EveryTableMayBeNull) {
  Installation game;
  game.ChangeTables([](nlohmann::json& all) {
    for (auto& [name, table] : all.items())
      if (table.is_string() && (!name.starts_with("level_") || name == "level_reward_config")) table = "null";
  });
  Outcome run = game.Start("--policy random --minutes 1");
  EXPECT_EQ(run.code, 1) << run.text;
  EXPECT_THAT(run.text, HasSubstr("Remote config <EnergyConfig> is null"));
}

// A newcomer's first run starts by itself.
TEST(DamageTest, WithoutASoundDeviceTheGameIsSilent) {
  GameProcess game;
  Outcome run = game.Start("--screenshot end.png --at 3", "SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=none");
  EXPECT_EQ(run.code, 0) << run.text;
  EXPECT_THAT(run.text, HasSubstr("No sound device answers, so the game is silent for now"));
  EXPECT_THAT(run.text, HasSubstr("level_stage_started"));
}

// Wherever the clock is set, the wait for the next start is never longer than it is with a true one.
TEST(DamageTest, AClockThatIsSetBackAndForth) {
  using namespace Game;
  Player player;
  constexpr int64_t Year = 365 * 86400;  // seconds
  auto energy = [&]() -> IEnergyService& { return player.Services().Get<IEnergyService>(); };
  auto moveClock = [&](int64_t seconds) {
    Clock& clock = player.World().Clock();
    clock.SetCalendar(clock.UtcTicks() + seconds * Clock::TicksPerSecond);
    player.Wait(1.5f);
  };
  for (int64_t years : {-1, 80, -130, 1}) {
    SCOPED_TRACE(years);
    player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
    const auto& table = player.Services().Get<IConfigService>().Get<EnergyConfig>();
    const int64_t usualWait = table.EnergyForStart * table.TimeToRegenerate;
    while (energy().TrySpend(1)) continue;
    moveClock(years * Year);
    if (years > 10) {  // the next start finds a save from the future
      while (energy().TrySpend(1)) continue;
      player.Kill();
      player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
    }
    EXPECT_EQ(energy().HasEnoughToStart(), years == 1);
    EXPECT_LE(energy().SecondsUntilStart(), usualWait);

    moveClock(usualWait);
    player.Tap(Localization::MainUI::PLAY);
    player.WaitFor("a battle", [&] { return player.Sees("XP"); });
    moveClock(-years * Year);
    player.Press(Key::Back);
    player.Tap(Localization::Pause::LEAVE);
    player.Tap(Localization::Common::CONFIRM);
  }
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
