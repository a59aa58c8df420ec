/*
 * Binds the controllers and services of the windows in the container, all but one of them under an
 * interface. The two methods make separate sets: the pause controller bound in Install reaches the
 * skills window bound in InstallGameScene through InGame, not through Inject.
 */
#include "Scripts/Features/Panels/PanelsInstaller.hpp"

#include "Features/SkillsPopUp/SkillsPopUpController.hpp"
#include "Scripts/Features/Panels/BadConnection/BadConnectionProvider.hpp"
#include "Scripts/Features/Panels/ContinueRoute/ContinueRoutePanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanelController.hpp"
#include "Scripts/Features/Panels/PausePanel/PausePanelController.hpp"
#include "Scripts/Features/Panels/Settings/SettingsPopUpController.hpp"
#include "Scripts/Features/Panels/TroubleNotice/TroubleWatcher.hpp"
#include "Scripts/Features/Profile/PlayerProfileController.hpp"

namespace Game::inline Panels {

void PanelsInstaller::Install(Container& container) {
  container.Bind<PausePanelController, IPausePanelProvider>();
  container.Bind<SettingsPopUpController, ISettingsPopUpProvider>();
  container.Bind<ContinueRoutePanelProvider, IContinueRoutePanelProvider>();
  container.Bind<BadConnectionProvider, IBadConnectionProvider>();
  // Bound as IInitializable alone, since the watcher starts its work in Initialize and offers
  // nothing else to call.
  container.Bind<TroubleWatcher, IInitializable>();
  container.Bind<PlayerService, IPlayerService>();
  // Bound under its own type, by which PlayerProfileController injects it.
  container.Bind<InputUsernameController>();
  container.Bind<PlayerProfileController, IPlayerProfileProvider>();
}

void PanelsInstaller::InstallGameScene(Container& container) {
  container.Bind<LevelResultPanelController, ILevelResultPanelProvider>();
  container.Bind<SkillsPopUpController, ISkillsPopUpController>();
}

}  // namespace Game::inline Panels
