/*
 * Enters the sandbox as a developer and walks through its sections, saves a preset, then spawns
 * mobs and a boss. Controls are found by label or by object name, so renaming one in the sandbox
 * means changing it here.
 */
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitGym(Visit& visit) {
  Player& player = visit.player;
  visit.leastTouch = 72;  // developers' tools are dense
  player.RestartAsDeveloper();
  visit.WaitForLobby();
  EnterSandbox(player);
  player.Tap("Dummy");
  visit.LookAt("gym-Mobs", 1.5f);
  player.Tap("Train");
  for (std::string section : {"Wagons", "Guns", "Passengers", "HP"}) {
    player.Tap(section);
    visit.LookAt("gym-" + section);
  }
  player.Tap("Buffs");
  visit.LookAt("gym-Buffs", 0.3f);
  player.Tap("Presets");
  player.Tap("+ Save current setup");
  visit.LookAt("gym-editor", 0.3f);
  player.Tap("Save preset");
  visit.LookAt("gym-Presets", 0.5f);
  player.Tap("Mobs");
  TapNamed(player, "Expanded");
  visit.LookAt("gym-expanded", 3);
  TapNamed(player, "Collapsed");
  player.Tap("Kill all");
  visit.LookAt("gym-collapsed");
  // Second tap on the same control, undoing the first before the move to the bosses.
  TapNamed(player, "Collapsed");
  player.Tap("Bosses");
  TapNamed(player, "gym-item");
  player.Tap("Spawn boss");
  visit.LookAt("gym-boss", 6);
}

}  // namespace Game
