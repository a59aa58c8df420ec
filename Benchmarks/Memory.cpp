// What whole runs need of the memory.
#include <malloc.h>
#include <sys/resource.h>

#include <filesystem>

#include "Benchmarks/Measure.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Tests/Pilot/Pilot.hpp"
#include "Tests/Play/Player.hpp"

namespace {

constexpr double Megabyte = 1 << 20;
constexpr double Room = 512;  // megabytes that the game may take, with the driver's

double Heap() {
  struct mallinfo2 all = mallinfo2();
  return double(all.uordblks + all.hblkhd) / Megabyte;
}

// The most that the process has had so far.
double Peak() {
  rusage use;
  getrusage(RUSAGE_SELF, &use);
  return double(use.ru_maxrss) * 1024 / Megabyte;
}

}  // namespace

// The whole program in the first level, up to its result. Sounds that nobody hears stay packed.
Measured MeasureMemory() {
  const auto folder =
      std::filesystem::temp_directory_path() / ("armoured-train-run-" + std::to_string(getpid()));
  Game::ScopeGuard end([&] { std::filesystem::remove_all(folder); });
  Game::Pilot pilot({.dataFolder = folder});
  auto isWon = [] { return Game::Container::Game() && Game::InGame<Game::ILevelContext>()->NeedUnloadLevel; };
  while (!isWon()) pilot.Step();
  return {Peak(), Room, "MB"};
}

// Back in the lobby after twenty runs, against the second time.
Measured MeasureLeak() {
  Game::Player player;
  double second = 0;
  for (int round = 1; round <= 20; ++round) {
    player.Tap("Start");
    player.Services().Get<Game::IEnergyService>().Add(5, true);
    player.Wait(20);
    player.Press(Engine::Key::Back);
    player.Tap("Leave");
    player.Tap("Confirm");
    player.Wait(3);
    if (player.Sees("Confirm")) player.Tap("Confirm");  // the result
    player.WaitFor("the lobby", [&] { return player.Sees("Start"); });
    player.Wait(2);
    if (round == 2) second = Heap();
  }
  return {Heap(), second, "MB"};
}
