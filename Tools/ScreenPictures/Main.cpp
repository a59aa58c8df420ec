// Plays the game and takes pictures of its screens; `Tools/Screens` starts it.
#include <cstdio>
#include <set>

#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "MirvexExtensions/Texts.hpp"
#include "Tests/Play/Screens/Visit.hpp"

using namespace Game;

namespace {

namespace fs = std::filesystem;

constexpr const char* Help = R"(screen-pictures FOLDER                 the pictures of docs/pictures
screen-pictures FOLDER WIDTH HEIGHT [VISIT [LANGUAGE]]
                                       all screens in a window of this size, or those of one visit in
                                       Tests/Play/Screens; the visit All is all of them
)";

// Names of screens as the visits report them, with spaces; Save turns these into hyphens only for
// the file.
const std::set<std::string_view> Shown = {"lobby with offers", "card choice", "boss"};
constexpr int Width = 540, Height = 1200;
// Limit for each single wait of PlayOn, not for the whole run.
constexpr int LongestRun = 600;  // seconds

// Set once by main, before any player starts; only Take hands it to the game.
std::string language = "en";

// Takes the name by value to change it: "card choice" is written as card-choice.png. The picture
// shows the player's present moment.
void Save(Player& player, const fs::path& folder, std::string name) {
  std::ranges::replace(name, ' ', '-');
  WritePng((folder / (name + ".png")).string(), player.TakePicture());
}

// Plays one visit with a player of its own, so that no visit depends on what another left behind.
// The visit calls back at each screen, and the picture is taken right then. An empty set of wanted
// names means all screens.
void Take(const FeatureVisit& feature, const fs::path& folder, int width, int height,
          const std::set<std::string_view>& wanted = {}) {
  // Doubled braces are fmt's way to write single ones: the text becomes {"Language": "en"}.
  Player player({}, 500, fmt::format(R"({{"Language": "{}"}})", language));
  player.Resize(width, height);
  Visit visit{player, [&](const std::string& screen) {
                if (wanted.empty() || wanted.contains(screen)) Save(player, folder, screen);
              }};
  feature.visit(visit);
  // Errors of the game are reported under the visit's name and do not stop the visits that follow.
  for (const std::string& error : player.Errors()) fmt::print(stderr, "{}: {}\n", feature.name, error);
}

// Binds a service that fails among those initialized at the start, then waits three seconds before
// taking the picture.
void ShowFailure(const fs::path& folder, int width, int height) {
  Player player([](Container& services) { services.Bind<FailingStart, IInitializable>(); });
  player.Resize(width, height);
  player.Wait(3);
  Save(player, folder, "failed start");
}

// A train with wagons, in the thick of it.
bool IsWorthSeeing(Player& player) {
  return InGame<ITowerPersistentDataService>()->BlocksCount() >= 3 &&
         player.Services().Get<IEnemyRuntimeRegistry>().AliveEnemies().size() >= 6;
}

// The thick of the second level.
void PlayOn(const fs::path& folder) {
  // Wins the first level, goes back through the lobby and starts again, since the picture is to
  // show the next level.
  Player player;
  player.Resize(Width, Height);
  // Looks once a second, up to LongestRun times, and stops early when the condition holds. The
  // WaitFor after it checks the same condition once more under a name that tells what was awaited.
  auto wait = [&](const char* what, const std::function<bool()>& condition) {
    for (int second = 0; second < LongestRun && !condition(); ++second) player.Wait(1);
    player.WaitFor(what, condition);
  };
  player.Tap("Start");
  wait("the victory", [&] { return player.Sees("Victory!"); });
  player.Tap("Confirm");
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  player.Wait(2);
  player.Tap("Start");
  wait("a fight", [&] { return IsWorthSeeing(player); });
  Save(player, folder, "battle");
}

// Whether it is one of them. If not, says which there are.
bool IsKnown(const char* what, const std::string& wanted, const std::set<std::string>& known) {
  // The names come from a set, so the complaint lists them in alphabetical order.
  if (known.contains(wanted)) return true;
  fmt::print(stderr, "There is no {} {}, but {}\n", what, wanted, fmt::join(known, ", "));
  return false;
}

}  // namespace

int main(int count, char** words) {
  // Three words would be a width without a height. A first word with a hyphen, such as --help, is
  // no folder and brings up the help too.
  if (count == 1 || count == 3 || count > 6 || words[1][0] == '-') return fmt::print(stderr, "{}", Help), 2;
  const fs::path folder = words[1];
  const std::string name = count > 4 ? words[4] : "All";
  if (count > 5) language = words[5];
  // All is no visit itself, but must pass the same check as the names of visits.
  std::set<std::string> visits{"All"};
  for (const FeatureVisit& feature : AllVisits()) visits.insert(feature.name);
  const std::vector<std::string> languages = TextLanguages();
  // Both names are checked before the folder is created, so a mistyped one leaves nothing behind.
  if (!IsKnown("visit", name, visits) || !IsKnown("language", language, {languages.begin(), languages.end()}))
    return 2;
  fs::create_directories(folder);
  // With the folder alone, only the screens in Shown are saved, at the fixed size, and the battle
  // is added. Past this block, width and height are sure to be given.
  if (count == 2) {
    for (const FeatureVisit& feature : AllVisits()) Take(feature, folder, Width, Height, Shown);
    PlayOn(folder);
    return 0;
  }
  const int width = std::atoi(words[2]), height = std::atoi(words[3]);
  for (const FeatureVisit& feature : AllVisits())
    if (name == "All" || name == feature.name) Take(feature, folder, width, height);
  // The failed start belongs to no visit, so it comes only with all of them.
  if (name == "All") ShowFailure(folder, width, height);
}
