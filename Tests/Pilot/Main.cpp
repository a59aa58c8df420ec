// Plays the game by itself and reports how it went. See Tests/Play/pilot --help.
#include <fmt/format.h>
#include <unistd.h>

#include <charconv>

#include "Engine/Data/Enum.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Storage/Files.hpp"
#include "Features/AbTest/AbTestConfig.hpp"
#include "Tests/Online/FilledSettings.hpp"
#include "Tests/Pilot/Difficulty.hpp"
#include "Tests/Pilot/Restarts.hpp"

namespace {

// Printed as it stands. Read has its own list of the options, so a new one must be added in both
// places.
constexpr const char* Help = R"(Plays Armoured Train by itself, through its screen.

  --levels 1-3      report these; those before them are played on the way there
  --seed N          chance falls alike in all runs with the same number
  --policy NAME     careful, greedy, idle, random, spectator, miser or patron: see Pilot.hpp
  --minutes M       how long `random` plays
  --save FILE       begin with this save, such as Tests/Pilot/Saves/level-10.json
  --switches        with all A/B switches on
  --published       with every setting of the publisher filled, and his servers on 127.0.0.1
  --development     with the debug menu and the sandbox
  --report FILE     write the report there, otherwise it is printed
  --data-dir DIR    keep the save there, otherwise it is forgotten
  --pictures DIR    a picture of each new screen
  --record FILE     the sound of it all, as a WAV file
  --judge DIR       read the reports there, and tell how hard the game is: see Tests/Play/difficulty
  --restarts        afterwards go on from the save after each reward, card and stage, and compare
)";

// The pilot's options go on to the game as they are; the other fields steer main alone.
struct Request {
  Game::PilotOptions pilot;
  std::string report, judged;
  std::filesystem::path save;
  bool restarts = false, help = false, hasSwitches = false, isPublished = false;
};

// The remote document has come when it is made, and no table has been read.
struct AllSwitches {
  // The work is done in the constructor, so binding it eagerly is enough. It sets the flag of each
  // member of the enum and puts the table, as JSON, in the place of the one in the document.
  AllSwitches() {
    Game::AbTestConfig table;
    for (const Engine::EnumMember& feature : Engine::MembersOf<Game::AbFeature>())
      table.flags.push_back({std::string(feature.name), true});
    Game::DocumentOf(*Engine::Container::Current()).game_settings.ab_config = Engine::ToJson(table);
  }
};

// The whole text must be a number: "12x" stops at the x and is refused, and so are an empty text,
// a leading plus and, for an unsigned type, "-1".
template <class T>
T Number(std::string_view text) {
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size())
    throw std::invalid_argument(fmt::format("'{}' is no number", text));
  return value;
}

// Throws invalid_argument for what it can't read, which main prints. When an option comes twice,
// the later one wins.
Request Read(int count, char** words) {
  Request request;
  for (int i = 1; i < count; ++i) {
    std::string_view option = words[i];
    // Returns at once, so mistakes in the words after it don't matter.
    if (option == "--help") return request.help = true, request;
    const std::pair<std::string_view, bool*> flags[] = {{"--restarts", &request.restarts},
                                                        {"--development", &request.pilot.development},
                                                        {"--switches", &request.hasSwitches},
                                                        {"--published", &request.isPublished}};
    // Flags take no value. They must be dealt with before the next word is consumed as one.
    if (auto flag = std::ranges::find(flags, option, [](auto& row) { return row.first; });
        flag != std::end(flags)) {
      *flag->second = true;
      continue;
    }
    // The last word is no flag here. Whether it is unknown or lacks its value isn't decided yet,
    // hence the wording.
    if (i + 1 == count) throw std::invalid_argument(fmt::format("{} needs a value, or is unknown", option));
    std::string_view value = words[++i];
    if (option == "--levels") {
      // "1-3" has its dash at 1 and gives 1 and 3. "5" has none, so the first substr takes the
      // whole text and both levels become 5.
      size_t dash = value.find('-');
      request.pilot.firstLevel = Number<int>(value.substr(0, dash));
      request.pilot.lastLevel =
          dash == value.npos ? request.pilot.firstLevel : Number<int>(value.substr(dash + 1));
    } else if (option == "--seed") {
      request.pilot.seed = Number<uint64_t>(value);
    } else if (option == "--minutes") {
      request.pilot.minutes = Number<double>(value);
    } else if (option == "--policy") {
      auto policy = Engine::ParseEnum<Game::PilotPolicy>(value);
      if (!policy) throw std::invalid_argument(fmt::format("there is no policy '{}'", value));
      request.pilot.policy = *policy;
    } else if (option == "--save") {
      request.save = value;
    } else if (option == "--report") {
      request.report = value;
    } else if (option == "--judge") {
      request.judged = value;
    } else if (option == "--data-dir") {
      request.pilot.dataFolder = value;
    } else if (option == "--pictures") {
      request.pilot.pictures = value;
    } else if (option == "--record") {
      request.pilot.recording = value;
    } else {
      throw std::invalid_argument(fmt::format("there is no option {}", option));
    }
  }
  // Checked after the loop, when the levels are final. This also catches "3-1".
  if (request.pilot.firstLevel > request.pilot.lastLevel)
    throw std::invalid_argument("the first level lies behind the last one");
  return request;
}

// Goes to stderr, so that the report on stdout stays pure JSON. The health is a fraction: 0.42 is
// shown as 42 %.
void Tell(const Game::PilotRun& run) {
  fmt::print(stderr,
             "level {}: {} after {:.0f} s, {:.0f} % health, {} kills, run level {}; train {}, {} {}\n",
             run.level, run.result, run.gameSeconds, run.healthLeft * 100, run.kills, run.runLevel,
             run.trainLevel, run.weapon, run.weaponRank);
}

// The pilot sits in an optional so that it can be destroyed before the end of the function.
Game::PilotReport Play(const Request& request) {
  std::optional<Game::Pilot> pilot(request.pilot);
  pilot->OnRunEnded.Always(Tell);
  if (!request.restarts) return pilot->Play();
  Engine::Pictures::UnpackWhenDrawn();  // or each start would unpack them all
  Game::Restarts restarts(request.pilot);
  Game::PilotReport report = restarts.Record(*pilot);
  // The recorded game must be gone before the restarts begin games of their own.
  pilot.reset();
  restarts.TryAll(report);
  return report;
}

}  // namespace

// Ends with 1 when the game made errors, or the last level was not won.
int main(int count, char** words) {
  namespace fs = std::filesystem;
  try {
    Request request = Read(count, words);
    if (request.help) return fmt::print("{}", Help), 0;
    // Judging reads finished reports and plays nothing, so it ends before folders are made.
    if (!request.judged.empty()) return Game::JudgeDifficulty(request.judged) ? 0 : 1;
    // Noted now, because the folder is filled in on the next line and no longer tells whether the
    // user gave it.
    bool isTemporary = request.pilot.dataFolder.empty();
    // The process id keeps pilots that run side by side out of each other's saves.
    if (isTemporary)
      request.pilot.dataFolder = fs::temp_directory_path() / fmt::format("armoured-train-pilot-{}", getpid());
    if (!request.pilot.pictures.empty()) fs::create_directories(request.pilot.pictures);
    // The save must lie in the data folder before the game starts. The copy replaces a save that
    // is there already, while the given file stays as it was.
    if (!request.save.empty()) {
      fs::create_directories(request.pilot.dataFolder);
      fs::copy_file(request.save, request.pilot.dataFolder / "preferences.json",
                    fs::copy_options::overwrite_existing);
    }
    // Lives outside the function below, which refers to it, and so lasts until the play is over.
    std::optional<Game::Publisher> publisher;
    if (request.isPublished) publisher.emplace();
    // Captures by reference. The request and the publisher must outlive each game that calls it.
    request.pilot.bind = [&](Engine::Container& services) {
      if (request.hasSwitches) services.BindEager<AllSwitches>();
      if (publisher) publisher->FillSettings(services);
    };

    Game::PilotReport report = Play(request);
    // A folder the user named is kept.
    if (isTemporary) fs::remove_all(request.pilot.dataFolder);
    std::string text = Engine::ToJson(report) + "\n";
    if (request.report.empty())
      fmt::print("{}", text);
    else
      Engine::WriteFileSafely(fs::absolute(request.report), text);
    // Random play isn't expected to win. For the other policies the last reported level decides,
    // and a report without levels counts as not won.
    bool isWon = request.pilot.policy == Game::PilotPolicy::random ||
                 (!report.levels.empty() && report.levels.back().result == "victory");
    return report.errors.empty() && isWon ? 0 : 1;
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    // Differs from 1, so that a script can tell a failure to play or to read the options from a
    // lost level.
    return 2;
  }
}
