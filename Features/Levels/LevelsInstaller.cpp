/*
 * Tells the container which classes stand behind the interfaces for levels. The bindings come in
 * two groups: services that need no game scene, and those that belong to one, such as the level
 * factory and the holder of the running level.
 */
#include "Features/Levels/LevelsInstaller.hpp"

#include "Features/Infrastructure/HighlightEffectService.hpp"
#include "Features/LevelCamera/ShakeCameraService.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/CleanUpService.hpp"
#include "Features/Levels/EndAttemptService.hpp"
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/LevelFactory.hpp"
#include "Features/Levels/LevelFinishProgressHandler.hpp"
#include "Features/Levels/Loading/LevelLoadingService.hpp"
#include "Features/Levels/Loading/LobbyPictures.hpp"
#include "Features/Levels/Progress/LevelProgressService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"

namespace Game::inline Levels {

void LevelsInstaller::Install(Container& container) {
  container.Bind<HighlightEffectService, IHighlightEffectService>();
  container.Bind<LevelSequenceService>();
  // It is bound here, while the IGameUIHolder that it uses for the curtain is bound with the game
  // scene. That is why it checks for the holder before it shows the loading sign.
  container.Bind<LevelLoadingService, ILevelLoadingService>();
  container.Bind<EndAttemptService, IEndAttemptService>();
  container.Bind<CleanUpService, ICleanUpService>();
  container.BindEager<CameraFollowService, IInitializable>();
  container.BindEager<ShakeCameraService, IShakeCameraService>();
}

void LevelsInstaller::InstallGameScene(Container& container) {
  // One class answers to five interfaces. LevelFactory writes the level through ILevelContext, the
  // tower through ITowerHolder and the music through ILevelAudioContext, and readers ask for just
  // the part they need.
  container.Bind<GameplayHolderService, ITowerHolder, ILevelContext, IGameUIHolder, ILevelAudioContext,
                 ILevelSessionState>();
  container.Bind<LevelProgressService, ILevelProgressService>();
  container.Bind<LevelFinishProgressHandler, ILevelFinishProgressHandler>();
  container.Bind<LevelScrollPanelController>();
  container.Bind<LobbyPictures>();
  container.BindEager<TowerFactory>();
  container.Bind<LevelFactory, ILevelFactory>();
}

}  // namespace Game::inline Levels
