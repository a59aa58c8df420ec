// Plays the game and takes pictures of its screens; `Tools/Screens` starts it.
//
//   screen-pictures FOLDER                 those of docs/pictures
//   screen-pictures FOLDER WIDTH HEIGHT    of all screens, in a window of this size
#include <cstdio>
#include <set>

#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Tests/Play/Screens.hpp"
#include "Tools/SideBySide.hpp"

using namespace Game;

namespace {

namespace fs = std::filesystem;

const std::set<std::string_view> Shown = {"card choice", "level-up", "pause", "settings"};
constexpr int Width = 540, Height = 1200;
constexpr int LongestRun = 600;  // seconds
constexpr int Moments = 12;
constexpr float MomentSeconds = 2.0f / Moments;

void Save(Player& player, const fs::path& folder, std::string name) {
  std::ranges::replace(name, ' ', '-');
  WritePng((folder / (name + ".png")).string(), player.TakePicture());
}

void VisitAll(const fs::path& folder, int width, int height, const std::set<std::string_view>& wanted) {
  Player player;
  player.Resize(width, height);
  VisitScreens(player, [&](const std::string& screen) {
    if (wanted.empty() || wanted.contains(screen)) Save(player, folder, screen);
  });
}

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

// The first level to its end, and the thick of the second.
void PlayOn(const fs::path& folder) {
  Player player;
  player.Resize(Width, Height);
  auto wait = [&](const char* what, const std::function<bool()>& condition) {
    for (int second = 0; second < LongestRun && !condition(); ++second) player.Wait(1);
    player.WaitFor(what, condition);
  };
  player.Tap("Start");
  wait("the victory", [&] { return player.Sees("Victory!"); });
  player.Wait(2);
  Save(player, folder, "result");
  player.Tap("Confirm");
  player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
  player.Wait(2);
  Save(player, folder, "lobby");

  player.Tap("Start");
  wait("a fight", [&] { return IsWorthSeeing(player); });
  Save(player, folder, "battle");
  player.Resize(Width / 2, Height / 2);
  std::vector<Image> moments;
  for (int i = 0; i < Moments; ++i) {
    player.Wait(MomentSeconds);
    moments.push_back(player.TakePicture());
  }
  WritePng((folder / "two-seconds.png").string(), SideBySide(moments));
}

}  // namespace

int main(int count, char** words) {
  if (count != 2 && count != 4) return std::fprintf(stderr, "screen-pictures FOLDER [WIDTH HEIGHT]\n"), 2;
  const fs::path folder = words[1];
  fs::create_directories(folder);
  if (count == 4) {
    int width = std::atoi(words[2]), height = std::atoi(words[3]);
    VisitAll(folder, width, height, {});
    ShowFailure(folder, width, height);
    return 0;
  }
  VisitAll(folder, Width, Height, Shown);
  PlayOn(folder);
}
