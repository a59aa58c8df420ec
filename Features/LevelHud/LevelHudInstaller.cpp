/*
 * Binds two controllers into their containers: the one for notices for the whole program, the one
 * for the train's figures per game scene.
 */
#include "Features/LevelHud/LevelHudInstaller.hpp"

#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"

namespace Game::inline LevelHud {

void LevelHudInstaller::Install(Container& container) { container.Bind<LevelNotificationPanelController>(); }

void LevelHudInstaller::InstallGameScene(Container& container) { container.Bind<LevelInfoPanelController>(); }

}  // namespace Game::inline LevelHud
