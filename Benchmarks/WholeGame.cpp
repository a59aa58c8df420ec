// What whole runs need: time, and memory.
#include <malloc.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <thread>

#include "Benchmarks/LoadedPages.hpp"
#include "Benchmarks/Measure.hpp"
#include "Engine/App/Window.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Tests/Pilot/Pilot.hpp"
#include "Tests/Play/Player.hpp"

namespace {

constexpr double Megabyte = 1 << 20;

struct Run {
  Run() {
    std::filesystem::remove_all(folder);
    pilot.emplace(Game::PilotOptions{.dataFolder = folder});
  }
  ~Run() {
    pilot.reset();
    std::filesystem::remove_all(folder);
  }
  std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("armoured-train-run-" + std::to_string(getpid()));
  std::optional<Game::Pilot> pilot;
};

size_t Heap() {
  struct mallinfo2 all = mallinfo2();
  return all.uordblks + all.hblkhd;
}

// Looks at the heap again and again while something else happens.
class PeakHeap {
 public:
  size_t Bytes() {
    _isOver = true;
    _watch.join();
    return _peak;
  }

 private:
  std::atomic<bool> _isOver = false;
  size_t _peak = 0;
  std::thread _watch{[this] {
    while (!_isOver) {
      _peak = std::max(_peak, Heap());
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
  }};
};

size_t DriversHeap() {
  size_t before = Heap();
  Engine::Window window({.headless = true});
  Engine::Renderer renderer;
  return Heap() - before;
}

}  // namespace

// Against a fiftieth of the time that the run takes a player.
Measured MeasureHeadless() {
  std::vector<double> ours, reference;
  for (int round = 0; round < 5; ++round) {
    Run run;
    ours.push_back(WallTimeOf([&] { run.pilot->Play(); }) / 1000);
    reference.push_back(Engine::World::Current().Clock().UnscaledTime() / 50);
  }
  return {Median(ours), Median(reference), "s"};
}

// The first level up to its result, against the pictures that are unpacked then. Sounds that nobody hears
// stay packed.
Measured MeasureMemory() {
  const size_t driver = DriversHeap();
  Run run;
  PeakHeap peak;
  auto isWon = [] { return Game::Container::Game() && Game::InGame<Game::ILevelContext>()->NeedUnloadLevel; };
  while (!isWon()) run.pilot->Step();
  size_t assets = 0;
  for (const Bare::PackedFile& page : LoadedPages()) assets += page.bytes;
  return {double(peak.Bytes() - driver) / Megabyte, double(assets) / Megabyte, "MB"};
}

// Back in the lobby after twenty runs, against the second time.
Measured MeasureLeak() {
  Game::Player player;
  size_t second = 0;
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
  return {double(Heap()) / Megabyte, double(second) / Megabyte, "MB"};
}
