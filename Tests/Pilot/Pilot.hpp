#pragma once
#include <filesystem>
#include <set>

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Random.hpp"
#include "Engine/UI/Seen.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Infrastructure/Entry/Program.hpp"

namespace Game {

enum class PilotPolicy {
  careful,  // fires at whoever is nearest to the train, and takes what the train lacks
  greedy,   // hunts those who carry something, and takes the rarest
  idle,     // taps only what it must to go on
  random,   // taps, drags, leaves, comes back: whatever a cat on the table might do
};

struct PilotOptions {
  int firstLevel = 1, lastLevel = 1;
  uint64_t seed = 1;
  PilotPolicy policy = PilotPolicy::careful;
  double minutes = 10;    // of the game's time, for `random`
  int mostTries = 8;      // at one level
  bool restarts = false;  // after each card, reward and stage, to see whether anything gets lost
  std::filesystem::path dataFolder, pictures, recording;
};

// One run, from the lobby to its end.
struct PilotRun {
  int level = 0;
  std::string result = "abandoned";
  float gameSeconds = 0;
  float healthLeft = 0;  // 0 to 1
  int runLevel = 0;
  int kills = 0;
  std::vector<std::string> cards;
  OrderedMap<std::string, int64_t> rewards;
};
BOOST_DESCRIBE_STRUCT(PilotRun, (), (level, result, gameSeconds, healthLeft, runLevel, kills, cards, rewards))

struct PilotReport {
  std::vector<PilotRun> levels;
  std::vector<std::string> errors;
  std::string stateHash;
};
BOOST_DESCRIBE_STRUCT(PilotReport, (), (levels, errors, stateHash))

// Plays the game by itself, through the same input as a person: it looks at the screen and taps what is
// there. Of the game's state it only reads.
class Pilot {
 public:
  explicit Pilot(const PilotOptions& options);
  ~Pilot();

  PilotReport Play();

 private:
  enum class Place { Elsewhere, Lobby, Road, Result };

  void Open();
  bool IsDone() const;
  void Wait(double seconds);
  void Tap(Vec2 place);
  void Press(const Tappable& button);

  Place Where() const;
  void FollowRun(Place place);
  void BeginRun();
  void CountKills();
  void EndRun();

  void Act(Place place);
  void ActInWindow(const std::vector<Tappable>& buttons);
  int ValueOf(const Tappable& card) const;
  void ChooseCard(const std::vector<Tappable>& cards);
  void ActInLobby(const std::vector<Tappable>& buttons);
  void Fight();
  void ActAtRandom(const std::vector<Tappable>& buttons);
  void LookAway();
  void Resize();

  void RestartAfterNews(Place place);
  OrderedMap<CurrencyType, int64_t> Wallet() const;
  OrderedMap<std::string, std::string> Belongings() const;

  void WatchForStandstill(const std::vector<Tappable>& buttons);
  void SavePictureOfNewScreen(const std::vector<Tappable>& buttons);
  void Note(const std::string& error);

  const PilotOptions _options;
  Random _dice;
  ConsoleRecorder _console;
  std::unique_ptr<App> _app;
  Container* _services = nullptr;

  PilotReport _report;
  std::optional<PilotRun> _run;
  double _runStart = 0;
  Connection _kills;

  std::string _news;  // what was there at the last restart
  std::string _lastSight;
  double _sightSince = 0;
  int _standstills = 0;
  bool _isStuck = false;
  std::set<std::string> _screens;
  size_t _pressedInWindow = 0;
  bool _isPlayful = true;  // `random` also plays sensibly for a while, to get further
  double _moodUntil = 0;
};

}  // namespace Game
