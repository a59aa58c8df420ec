// The fullest battle of the game in its own stage, with all of its rules and windows but without drawing,
// against as many bodies in Box2D alone.
#include "Benchmarks/Bare/Crowd.hpp"
#include "Benchmarks/Measure.hpp"
#include "Tests/Play/FullestBattle.hpp"

using namespace Game;

namespace {

constexpr int Rounds = 3, MostFrames = 1200, FramesOfBoosters = 120;
constexpr size_t FullCrowd = 90;  // raiders: with fewer it's no full battle any more

}  // namespace

Measured MeasureFull() {
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    Player player;
    WaitForLobby(player);
    StartFullestBattle(player);
    player.Wait(8);  // until the first ones have arrived
    const auto& raiders = player.Services().Get<IEnemyRuntimeRegistry>().AliveEnemies();
    Bare::Crowd crowd(int(raiders.size()));
    for (int frame = 0; frame < MostFrames && raiders.size() >= FullCrowd; ++frame) {
      while (player.World().Clock().TimeScale() == 0) player.Wait(1);  // he takes a card
      if (frame % FramesOfBoosters == 0) FireThreeBoosters();
      ours.push_back(TimeOf([&] { player.World().Frame(); }));
      bare.push_back(TimeOf([&] { crowd.Step(player.World().Clock().StepSeconds()); }));
    }
  }
  if (ours.empty()) throw std::runtime_error("the battle was never full");
  return {Median(ours), Median(bare), "ms"};
}
