/*
 * Holds the reports of the pilot's games against a list of claims about the levels, and prints a
 * table, what was met, and a verdict for each claim. Games loads the reports of one policy and
 * picks runs from them; Judge owns five such sets and turns the runs into shares, means and middle
 * values. All verdicts pass through Claim, which remembers a failure but doesn't stop, so one pass
 * shows everything that is untrue. Runs are pointers into the reports, so they hold only while
 * their Games lives and its reports stay unchanged.
 */
#include "Tests/Pilot/Difficulty.hpp"

#include <fmt/format.h>

#include <functional>
#include <map>
#include <set>

#include "Engine/Data/Enum.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Files.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Tests/Pilot/PilotReport.hpp"

namespace Game {
namespace {

using Runs = std::vector<const PilotRun*>;

// Any other result, an empty one too, counts as not won.
bool IsWon(const PilotRun* run) { return run->result == "victory"; }
int CountWon(const Runs& runs) { return int(std::ranges::count_if(runs, IsWon)); }
// No runs give 0 instead of a division by zero, so a claim of a least share fails without data.
double ShareWon(const Runs& runs) { return runs.empty() ? 0 : double(CountWon(runs)) / double(runs.size()); }
// A lost run leaves none.
double MeanHealth(const Runs& runs) {
  double sum = 0;
  for (const PilotRun* run : runs) sum += run->healthLeft;
  return runs.empty() ? 0 : sum / double(runs.size());
}

constexpr int LastLevel = 30, LastFurtherLevel = 60;

// The games of one policy, with their runs of some levels.
struct Games {
  std::vector<PilotReport> reports;

  Games(const std::filesystem::path& folder, std::string_view policy, int firstLevel = 1,
        int lastLevel = LastLevel) {
    // Seeds are read from 1 up to the first file that is missing. With 1, 2 and 4 in the folder, 4
    // is not read.
    for (int seed = 1; auto text = ReadFile(folder / fmt::format("{}-{}.json", policy, seed)); ++seed) {
      auto report = FromJson<PilotReport>(*text, policy);
      // A report stays even if this leaves it no runs, so the number of reports is still the
      // number of seeds.
      std::erase_if(report.levels,
                    [&](const PilotRun& run) { return run.level < firstLevel || run.level > lastLevel; });
      reports.push_back(std::move(report));
    }
  }

  Runs All(int level) const {
    Runs runs;
    for (const PilotReport& report : reports)
      for (const PilotRun& run : report.levels)
        if (run.level == level) runs.push_back(&run);
    return runs;
  }
  // At most one run of each game, the earliest in its report. Games that never came to the level
  // are left out, so a share of these is a share of the games that reached it.
  Runs FirstTries(int level) const {
    Runs runs;
    for (const PilotReport& report : reports)
      if (auto run = std::ranges::find(report.levels, level, &PilotRun::level); run != report.levels.end())
        runs.push_back(&*run);
    return runs;
  }
  Runs FirstTries(int firstLevel, int lastLevel) const {
    Runs runs;
    for (int level = firstLevel; level <= lastLevel; ++level)
      std::ranges::copy(FirstTries(level), std::back_inserter(runs));
    return runs;
  }
  // The tries of the one game that needed the most, not a sum over the games.
  int MostTries(int level) const {
    std::ptrdiff_t most = 0;
    for (const PilotReport& report : reports)
      most = std::max(most, std::ranges::count(report.levels, level, &PilotRun::level));
    return int(most);
  }
  // Of each game that has one.
  std::vector<int> FirstDefeats() const {
    std::vector<int> levels;
    // IsWon takes a pointer, so the projection hands it the address of each run. A game without a
    // defeat adds nothing, and the list may be shorter than the number of seeds.
    for (const PilotReport& report : reports)
      if (auto run = std::ranges::find_if_not(report.levels, IsWon, [](auto& run) { return &run; });
          run != report.levels.end())
        levels.push_back(run->level);
    return levels;
  }
};

class Judge {
 public:
  // The careful reports are read twice, for levels 1 to 30 and for 31 to 60, so that the claims
  // about the first course don't mix with those about the further one.
  explicit Judge(const std::filesystem::path& folder)
      : _careful(folder, "careful"),
        _further(folder, "careful", LastLevel + 1, LastFurtherLevel),
        _spectator(folder, "spectator"),
        _miser(folder, "miser"),
        _patron(folder, "patron") {}

  bool Tell() {
    PrintTable();
    PrintMeetings();
    JudgeCourse();
    JudgeFurtherCourse();
    JudgePlaying();
    JudgeMeans();
    JudgeGrowth();
    return _holds;
  }

 private:
  // From level 5 on a run has all that makes it one of its own.
  static constexpr int FirstFullLevel = 5, Never = 1000;

  // Once false, _holds stays false whatever holds later.
  void Claim(bool holds, const std::string& text) {
    fmt::print("{}{}\n", holds ? "ok     " : "UNTRUE ", text);
    _holds &= holds;
  }

  void PrintTable() const {
    fmt::print("level  runs  won at once  first defeats  most tries  health left  seconds of a win\n");
    const std::vector<int> defeats = _careful.FirstDefeats();
    for (int level = 1; level <= LastFurtherLevel; ++level) {
      // Each half of the table comes from the set that kept its levels.
      const Games& games = level <= LastLevel ? _careful : _further;
      const Runs runs = games.All(level), first = games.FirstTries(level);
      auto [shortest, longest] = SecondsOfWins(runs);
      fmt::print("{:5} {:5} {:12} {:14} {:11} {:10.0f} % {:10.0f} to {:3.0f}\n", level, runs.size(),
                 CountWon(first), std::ranges::count(defeats, level), games.MostTries(level),
                 MeanHealth(first) * 100, shortest, longest);
    }
  }

  // The level of the first such run in the middle one of the games.
  int UsualFirstLevel(const std::function<bool(const PilotRun&)>& isSuch) const {
    std::vector<int> levels;
    for (const PilotReport& report : _careful.reports) {
      auto run = std::ranges::find_if(report.levels, isSuch);
      levels.push_back(run == report.levels.end() ? Never : run->level);
    }
    std::ranges::sort(levels);
    return levels.empty() ? Never : levels[levels.size() / 2];
  }
  // All tries count here, not just the first, so a game that needs more of them weighs more.
  Runs FullRuns() const {
    Runs runs;
    for (int level = FirstFullLevel; level <= LastLevel; ++level)
      for (const PilotRun* run : _careful.All(level)) runs.push_back(run);
    return runs;
  }
  static double ShareOf(const Runs& runs, const std::function<bool(const PilotRun&)>& isSuch) {
    const auto such = std::ranges::count_if(runs, [&](const PilotRun* run) { return isSuch(*run); });
    return runs.empty() ? 0 : double(such) / double(runs.size());
  }
  // A kind that the run never met has no list, and that counts as not met.
  static bool HasMet(const PilotRun& run, const std::string& kind, const std::string& name) {
    const std::vector<std::string>* names = run.met.Find(kind);
    return names && std::ranges::count(*names, name) > 0;
  }

  void PrintMeetings() const {
    fmt::print("\nwhat the careful player meets{:30}first in level  in runs from level {} on\n", "",
               FirstFullLevel);
    // The loop below takes the first report's list of shipped things for all games, so there has
    // to be one.
    if (_careful.reports.empty()) return;
    const Runs runs = FullRuns();
    for (const auto& [kind, names] : _careful.reports.front().shipped)
      for (const std::string& name : names) {
        // The same test serves both columns, but the first level is sought from level 1 on and the
        // share is taken from level 5 on.
        auto isSuch = [&](const PilotRun& run) { return HasMet(run, kind, name); };
        const int first = UsualFirstLevel(isSuch);
        fmt::print("{:10} {:48} {:>14} {:21.0f} %\n", kind, name,
                   first == Never ? "-" : std::to_string(first), ShareOf(runs, isSuch) * 100);
      }
    fmt::print("\n");
  }

  // Shortest and longest win, or 0 and 0 when there is none. A shortest of 0 means that no win has
  // come yet, so the first one sets it: wins of 200 and 150 seconds give 200 to 200, then 150 to
  // 200.
  static std::pair<float, float> SecondsOfWins(const Runs& runs) {
    std::pair<float, float> range{};
    for (const PilotRun* run : runs)
      if (IsWon(run))
        range = {range.first > 0 ? std::min(range.first, run->gameSeconds) : run->gameSeconds,
                 std::max(range.second, run->gameSeconds)};
    return range;
  }

  void JudgeCourse() {
    const int seeds = int(_careful.reports.size());
    const Runs first = _careful.FirstTries(1);
    const auto [shortest, longest] = SecondsOfWins(first);
    // A game without a first try at level 1 makes the count fall short of the seeds, so the claim
    // fails for it too.
    Claim(seeds > 0 && CountWon(first) == seeds && shortest >= 120 && longest <= 300 &&
              std::ranges::all_of(first, [](auto* run) { return run->healthLeft > 0.5f; }),
          "careful wins level 1 at once with every seed, in 2 to 5 minutes and with most of his health");
    Claim(CountWon(_careful.FirstTries(2)) > seeds / 2 && CountWon(_careful.FirstTries(3)) > seeds / 2,
          "he wins levels 2 and 3 at once with most");

    const std::vector<int> defeats = _careful.FirstDefeats();
    const auto inTime = std::ranges::count_if(defeats, [](int level) { return level >= 4 && level <= 8; });
    // More than half of all seeds, those without a defeat included: of 5 seeds it takes 3, of 4
    // also 3.
    Claim(inTime > seeds / 2,
          fmt::format("his first defeat comes in levels 4 to 8 with most: {} of {}", inTime, seeds));

    // First tries at new levels after a game's first defeat. If he loses 4, wins 4, loses 5, wins
    // 5 and wins 6, these are the lost 5 and the won 6, a share of 50 %.
    Runs later;
    for (const PilotReport& report : _careful.reports) {
      int level = 0;
      bool hasLost = false;
      for (const PilotRun& run : report.levels) {
        // This comes before the two updates below, so the run is compared with the one before it,
        // and the first defeat itself isn't counted. A retry has the same level and is passed
        // over.
        if (hasLost && run.level > level) later.push_back(&run);
        level = run.level;
        hasLost |= !IsWon(&run);
      }
    }
    Claim(ShareWon(later) >= 0.5 && ShareWon(later) <= 0.8,
          fmt::format("from there, half to four fifths of his first tries succeed: {:.0f} %",
                      ShareWon(later) * 100));

    int mostTries = 0;
    float longestWin = 0;
    for (int level = 1; level <= LastLevel; ++level) {
      mostTries = std::max(mostTries, _careful.MostTries(level));
      longestWin = std::max(longestWin, SecondsOfWins(_careful.All(level)).second);
    }
    // Wins are counted over all tries at the level, so an early defeat there does no harm as long
    // as each game wins it once.
    Claim(CountWon(_careful.All(LastLevel)) == seeds && mostTries <= 6,
          fmt::format("he wins level {} with every seed, and no level takes more than six tries: {}",
                      LastLevel, mostTries));
    Claim(longestWin <= 7 * 60, fmt::format("no victory takes longer than 7 minutes: {:.0f} s", longestWin));
  }

  void JudgeFurtherCourse() {
    const Runs first = _further.FirstTries(LastLevel + 1, LastFurtherLevel);
    Claim(ShareWon(first) >= 0.5 && ShareWon(first) <= 0.9,
          fmt::format("from level {} on, half to nine tenths of his first tries succeed: {:.0f} %",
                      LastLevel + 1, ShareWon(first) * 100));
    // The games that go on are those with a try at level 31; the others don't weigh against him.
    const auto games = int(_further.FirstTries(LastLevel + 1).size());
    const int through = CountWon(_further.All(LastFurtherLevel));
    // Four fifths in whole numbers, without rounding: of 10 games 8 are enough, as 40 >= 40, and 7
    // are not.
    Claim(games > 0 && through * 5 >= games * 4,
          fmt::format("four of five games that go on win level {}: {} of {}", LastFurtherLevel, through,
                      games));
  }

  void JudgePlaying() {
    // Later the spectator has lost more often, and bought more before each level.
    std::string healths;
    bool playingPays = true;
    for (int level = 1; level <= 5; ++level) {
      const double played = MeanHealth(_careful.FirstTries(level));
      const double watched = MeanHealth(_spectator.FirstTries(level));
      // The margin is ten points of health at each of the five levels, so one level below it fails
      // the claim: 70 against 55 % passes, 60 against 55 % doesn't. A lost first try enters the
      // mean with 0.
      playingPays &= played >= watched + 0.1;
      healths += fmt::format(" {:.0f} against {:.0f} %,", played * 100, watched * 100);
    }
    // Cuts the last comma; the loop above has added five.
    healths.pop_back();
    Claim(playingPays, "from level 1 on, aiming and boosters leave plainly more health than none:" + healths);

    // True when each careful game has met it by that level, in whichever run.
    auto haveMet = [&](std::string_view what, int lastLevel) {
      return std::ranges::all_of(_careful.reports, [&](const PilotReport& report) {
        return std::ranges::any_of(report.levels, [&](const PilotRun& run) {
          return run.level <= lastLevel && std::ranges::count(run.enemies, what) > 0;
        });
      });
    };
    // It comes in the third battle, behind two stops, and the spectator never breaks it.
    const Runs shields = _spectator.All(3);
    const bool isHarmless =
        std::ranges::all_of(shields, [](const PilotRun* run) { return run->stops.size() > 2; });
    Claim(haveMet("carrier", 1) && haveMet("shield", 3) && !shields.empty() && isHarmless,
          "a carrier comes in level 1, and by level 3 a shield that can't kill");

    // Level 5 alone has too few runs to tell six guns apart, and a gun that seldom comes first always has.
    std::map<std::string, Runs> byGun;
    const Runs all = _careful.FirstTries(4, LastLevel);
    for (const PilotRun* run : all) byGun[run->firstGun].push_back(run);
    // A gun stays with at least two runs for each game: with 10 games it needs 20.
    std::erase_if(byGun,
                  [&](const auto& entry) { return entry.second.size() < 2 * _careful.reports.size(); });
    // Guns dropped above count against this, so it also fails when fewer than six are taken first
    // often enough.
    bool areEqual = byGun.size() >= 6;
    std::string shares;
    for (const auto& [gun, runs] : byGun) {
      // With 60 % over all, each gun has to lie between 40 and 80 %.
      areEqual &= std::abs(ShareWon(runs) - ShareWon(all)) < 0.2;
      shares += fmt::format(" {} {:.0f} %,", gun, ShareWon(runs) * 100);
    }
    // No gun may be left, and then there is no comma to cut.
    if (!shares.empty()) shares.pop_back();
    Claim(areEqual, "from level 4 on, he wins about as often whichever gun he takes first:" + shares);
  }

  void JudgeMeans() {
    int runs = 0, poor = 0, waits = 0, crowded = 0;
    for (const PilotReport& report : _careful.reports)
      for (size_t i = 1; i < report.levels.size(); ++i) {
        const PilotRun& run = report.levels[i];
        ++runs;
        // The sum of all levels has not risen since the last run, so he has bought nothing that
        // counts.
        poor += run.upgrades <= report.levels[i - 1].upgrades;
        // The start is in minutes, as the logbook writes it; waits in later runs are not counted.
        waits += run.startedAt < 30 ? run.waits : 0;
        crowded += run.popUps.size() > 2;
      }
    // Who has just spent everything may lose within a minute.
    Claim(poor * 100 <= runs,
          fmt::format("after every run he can buy something that makes him stronger: not after {} of {}",
                      poor, runs));
    const int through = CountWon(_miser.All(12));
    // Without the check for reports, a folder that lacks the miser's would pass, as nobody wins
    // there.
    Claim(!_miser.reports.empty() && through == 0,
          fmt::format("who buys nothing between runs is stuck by level 12: {} of {} win it", through,
                      _miser.reports.size()));
    // The same levels and first tries for both, so that the shares can be compared.
    const Runs paid = _patron.FirstTries(11, LastLevel), free = _careful.FirstTries(11, LastLevel);
    Claim(!paid.empty() && ShareWon(paid) < ShareWon(free) + 0.25,
          fmt::format("wagons for a ticket win less than 25 points more first tries from level 11 on: "
                      "{:.0f} against {:.0f} %",
                      ShareWon(paid) * 100, ShareWon(free) * 100));
    Claim(waits == 0, fmt::format("he never waits for energy in his first half hour: {} times", waits));
    Claim(
        crowded * 10 <= runs,
        fmt::format("seldom more than two pop-ups come between a result and START: {} of {}", crowded, runs));

    // Chips, buffs, skins and hand guns are left to chance and choice.
    std::set<std::string> unmet;
    for (const PilotReport& report : _careful.reports)
      for (const char* kind : {"place", "boss", "raider", "gun", "stop", "booster", "passenger"})
        if (const std::vector<std::string>* shipped = report.shipped.Find(kind))  // a table may be empty
          std::ranges::copy_if(*shipped, std::inserter(unmet, unmet.end()), [&](const std::string& name) {
            // Each game is held against the list in its own report.
            return std::ranges::none_of(report.levels,
                                        [&](const PilotRun& run) { return HasMet(run, kind, name); });
          });
    std::string names;
    for (const std::string& name : unmet) names += " " + name;
    Claim(unmet.empty(),
          "by level 30 he has met all that the tables ship" + (names.empty() ? "" : ", but not:" + names));
  }

  // At least so many of the runs.
  void ClaimShare(const Runs& runs, double least, const std::string& text,
                  const std::function<bool(const PilotRun&)>& isSuch) {
    // Without runs the share is 0, so a claim with a least share above 0 fails.
    const double share = ShareOf(runs, isSuch);
    Claim(share >= least, fmt::format("{}: {:.0f} %, at least {:.0f}", text, share * 100, least * 100));
  }

  void JudgeGrowth() {
    const Runs runs = FullRuns();
    // Taken from the full runs, so wins in levels 1 to 4 don't enter the claims about blocks, guns
    // and passengers.
    Runs won;
    std::ranges::copy_if(runs, std::back_inserter(won), IsWon);
    auto special = [](const PilotRun& run) {
      return std::ranges::count_if(run.passengers, [](const std::string& name) {
        // Reports hold names, so each is turned back into its type, and one that is unknown counts
        // as none. Two passengers of the same kind count twice.
        return IsSpecial(ParseEnum<PassengerType>(name).value_or(PassengerType::none));
      });
    };
    // Makes a test for one grade. The logbook notes every grade from 2 up to the one reached, so a
    // run that saw grade 4 passes the test for 3 as well.
    auto hasGrade = [](const char* grade) {
      return [grade](const PilotRun& run) { return HasMet(run, "grade", grade); };
    };
    auto hasAbility = [](const PilotRun& run) { return run.met.contains("ability"); };

    ClaimShare(won, 0.9, "won runs end with four blocks or more", [](auto& run) { return run.blocks >= 4; });
    ClaimShare(won, 0.25, "... with five", [](auto& run) { return run.blocks >= 5; });
    ClaimShare(won, 0.2, "... with four guns or more", [](auto& run) { return run.guns.size() >= 4; });
    ClaimShare(won, 0.75, "... with somebody special on board", [&](auto& run) { return special(run) >= 1; });
    ClaimShare(won, 0.3, "... with two of them", [&](auto& run) { return special(run) >= 2; });
    ClaimShare(runs, 0.25, "runs bring a gun to grade 3", hasGrade("3"));
    const auto games = std::ranges::count_if(_careful.reports, [&](const PilotReport& report) {
      return std::ranges::any_of(report.levels, hasGrade("4"));
    });
    const size_t all = _careful.reports.size();
    // Nine tenths in whole numbers: 9 of 10 pass, but of 5 games all have to, as 4 gives 40
    // against 45.
    Claim(all > 0 && size_t(games) * 10 >= all * 9,
          fmt::format("nine games of ten see grade 4: {} of {}", games, all));
    ClaimShare(runs, 2 / 3.0, "runs see a chip", [](auto& run) { return !run.chips.empty(); });
    ClaimShare(runs, 0.4, "... and a second one", [](auto& run) { return run.chips.size() >= 2; });
    ClaimShare(runs, 0.1, "runs take a card for a passenger's ability", hasAbility);
    // The middle game decides. If at least half take none, the level is Never and the claim fails.
    Claim(UsualFirstLevel(hasAbility) <= 10, "most games take the first one by level 10");

    // The levels on which each route was driven. Retries add the same level again and leave one
    // entry; a route that comes back on another level gets two and breaks the claim.
    std::map<int, std::set<int>> levelsOfRoute;
    for (int level = 1; level <= LastLevel; ++level)
      for (const PilotRun* run : _careful.All(level)) levelsOfRoute[run->route].insert(level);
    Claim(!levelsOfRoute.empty() &&
              std::ranges::all_of(levelsOfRoute, [](auto& entry) { return entry.second.size() == 1; }),
          "no route comes back before level 31");
  }

  const Games _careful, _further, _spectator, _miser, _patron;
  bool _holds = true;
};

}  // namespace

// The Judge lives for this one call: its constructor reads all reports, and Tell does the rest.
bool JudgeDifficulty(const std::filesystem::path& folder) { return Judge(folder).Tell(); }

}  // namespace Game
