#include "Features/LevelHud/LevelHudInstaller.hpp"

#include "Features/Cards/AttackMult/AttackMultService.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"

namespace Game::inline LevelHud {

void LevelHudInstaller::Install(Container& container) {
  container.Bind<LevelNotificationPanelController>();
  container.Bind<AttackMultService, IAttackMultService>();
}

void LevelHudInstaller::InstallGameScene(Container& container) { container.Bind<LevelInfoPanelController>(); }

}  // namespace Game::inline LevelHud
