// The fullest battle of the game in its own stage, with all of its rules and windows but without drawing.
#include "Benchmarks/Bare/Crowd.hpp"
#include "Benchmarks/Measure.hpp"
#include "Tests/Play/FullestBattle.hpp"

using namespace Game;

namespace {

constexpr int Rounds = 3, BattleFrames = 1200, FramesOfBoosters = 120;

}  // namespace

Measured MeasureFull() {
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    Player player;
    WaitForLobby(player);
    StartFullestBattle(player);
    player.Wait(8);  // until the first ones have arrived
    Bare::Crowd crowd;
    for (int frame = 0; frame < BattleFrames; ++frame) {
      while (player.World().Clock().TimeScale() == 0) player.Wait(1);  // he takes a card
      if (frame % FramesOfBoosters == 0) FireThreeBoosters();
      ours.push_back(TimeOf([&] { player.World().Frame(); }));
      bare.push_back(TimeOf([&] { crowd.Step(player.World().Clock().StepSeconds()); }));
    }
  }
  return {Median(ours), Median(bare), "ms"};
}
