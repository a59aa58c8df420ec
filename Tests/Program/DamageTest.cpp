// What a machine can lack: the game neither crashes nor hangs, and says what is wrong.
#include <fmt/format.h>

#include <future>
#include <map>
#include <nlohmann/json.hpp>

#include "Tests/Program/GameProcess.hpp"

namespace {

namespace fs = std::filesystem;
using Outcome = GameProcess::Outcome;

constexpr const char* PlayALittle =
    "--headless --fast --seed 3 --size 108x240 --tap 540,2040 --at 5 --tap 800,1400 --at 9 "
    "--screenshot end.png --at 16";

// A copy of the installed game, from which each test takes something away.
class Installation : public GameProcess {
 public:
  Installation() {
    fs::path installed = fs::path(ARMOURED_TRAIN).parent_path();
    program = folder / "armoured-train";
    fs::create_hard_link(ARMOURED_TRAIN, program, _failure);
    if (_failure) fs::copy(ARMOURED_TRAIN, program);
    for (const char* part : {"Assets", "Built"}) Link(fs::canonical(installed / part), folder / part);
  }
  void Write(const fs::path& file, const std::string& content) {
    fs::remove(folder / file);
    std::ofstream(folder / file) << content;
  }

 private:
  static void Link(const fs::path& from, const fs::path& to) {
    if (!fs::is_directory(from)) return fs::create_symlink(from, to);
    fs::create_directories(to);
    for (auto& entry : fs::directory_iterator(from)) Link(entry.path(), to / entry.path().filename());
  }
  std::error_code _failure;
};

std::string Complaints(const std::string& text) {
  std::istringstream lines(text);
  std::string complaints;
  for (std::string line; std::getline(lines, line);)
    if (!line.starts_with("[Info]") && !line.starts_with("[Debug]")) complaints += line + "\n";
  return complaints;
}

// Starts an installation for each fault, some at a time.
void StartAll(const std::vector<std::string>& faults,
              const std::function<std::string(Installation&, const std::string& fault)>& damage) {
  std::atomic<size_t> next = 0;
  auto work = [&] {
    for (size_t i; (i = next++) < faults.size();) {
      Installation game;
      std::string complaint = damage(game, faults[i]);
      Outcome run = game.Start(PlayALittle);
      std::string said = Complaints(run.text);
      EXPECT_EQ(run.code, 0) << faults[i] << "\n" << said;
      EXPECT_NE(said.find(complaint), std::string::npos) << faults[i] << "\n" << said;
    }
  };
  std::vector<std::future<void>> workers;
  for (int i = 0; i < 4; ++i) workers.push_back(std::async(std::launch::async, work));
}

TEST(DamageTest, AMissingTableIsNamed) {
  fs::path document;
  for (auto& entry : fs::directory_iterator(fs::path(ARMOURED_TRAIN).parent_path() / "Built/Mirvex"))
    document = fs::path("Built/Mirvex") / entry.path().filename();
  const auto tables = nlohmann::json::parse(Installation().Read(document));
  std::vector<std::string> names;
  for (auto& [name, table] : tables.at("game_settings").items())
    if (table.is_string()) names.push_back(name);
  ASSERT_GT(names.size(), 20u);
  StartAll(names, [&](Installation& game, const std::string& name) {
    auto damaged = tables;
    damaged["game_settings"].erase(name);
    game.Write(document, damaged.dump());
    bool isLevelTable = name.starts_with("level_") && name != "level_reward_config";
    return isLevelTable ? name : "Remote config <";
  });
}

TEST(DamageTest, MissingFilesAreNamed) {
  const std::map<std::string, std::string> complaints = {
      {"Assets/Animations", "There are no animations called train"},
      {"Assets/Effects.json", "is missing in EffectsConfig"},
      {"Assets/Fonts", "Fonts"},
      {"Assets/Locations.json", "is missing in Locations"},
      {"Assets/Texts", "Assets/Texts"},
      {"Built/Builds", "Local Mirvex config <"},
      {"Built/Mirvex", "Local Mirvex config <"},
      {"Built/Pictures/index.json", "index.json"},
  };
  std::vector<std::string> names;
  for (auto& [name, complaint] : complaints) names.push_back(name);
  StartAll(names, [&](Installation& game, const std::string& name) {
    fs::remove_all(game.folder / name);
    return complaints.at(name);
  });
}

TEST(DamageTest, APageOfPicturesThatIsMissingIsNamed) {
  std::vector<std::string> pages;
  for (auto& entry : fs::directory_iterator(fs::path(ARMOURED_TRAIN).parent_path() / "Built/Pictures"))
    for (const char* seen : {"interface-", "ruins-", "figures-"})
      if (entry.path().filename().string().starts_with(seen)) pages.push_back(entry.path().filename());
  StartAll(pages, [](Installation& game, const std::string& page) {
    fs::remove(game.folder / "Built/Pictures" / page);
    return page;
  });
}

TEST(DamageTest, WithoutASoundDeviceTheGameIsSilent) {
  GameProcess game;
  Outcome run = game.Start("--screenshot end.png --at 3", "SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=none");
  EXPECT_EQ(run.code, 0) << run.text;
  EXPECT_NE(run.text.find("No sound device answers, so the game is silent for now"), std::string::npos);
}

// Not even root can write there.
TEST(DamageTest, AReadOnlyDataFolderIsToldOnce) {
  GameProcess game;
  Outcome run = game.Start(std::string("--data-dir /proc/armoured-train ") + PlayALittle);
  EXPECT_EQ(run.code, 0) << run.text;
  size_t told = run.text.find("can't be written, trying again later");
  EXPECT_NE(told, std::string::npos) << run.text;
  EXPECT_EQ(run.text.find("can't be written", told + 1), std::string::npos) << run.text;
}

}  // namespace
