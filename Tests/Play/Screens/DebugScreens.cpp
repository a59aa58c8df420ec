/*
 * Restarts the game as a developer and, inside a run, looks at the debug pages, the configuration
 * window and the overlays. Rows and pages are found by the text passed here, so these strings must
 * match the menu's.
 */
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitDebug(Visit& visit) {
  Player& player = visit.player;
  visit.leastTouch = 72;  // developers' tools are dense
  player.RestartAsDeveloper();
  visit.StartRun();
  TapDebugRow(player, "Stages", "Pause");
  for (std::string page : {"Build", "Giveout", "PlayerWeapon", "Passengers", "Buffs", "Stages"}) {
    OpenDebugPage(player, page);
    visit.LookAt("debug-" + page, 0.2f);
  }
  player.Services().Get<Preferences>().SetInt("cfg_boss", 2);
  TapDebugRow(player, "Build", "Configuration");
  visit.LookAt("debug-configuration");
  player.ScrollTo("grab_machine_pattern_balance");
  visit.LookAt("debug-configuration-end");
  player.Tap("Accept");
  player.Wait(0.3f);
  // The overlays are switched on from the menu and looked at only after Back.
  TapDebugRow(player, "Stages", "Pin");
  for (const char* row : {"FPS", "Profiler", "Console"}) TapDebugRow(player, "Build", row);
  player.Press(Key::Back);
  visit.LookAt("debug-overlays");
}

}  // namespace Game
