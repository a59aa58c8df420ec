/*
 * Binds the module's services in the container. The first six are bound together with an
 * interface, through which other code can ask for them; the last four have none and are bound as
 * their own class.
 */
#include "Scripts/Modules/Backend/BackendInstaller.hpp"

#include "Scripts/Modules/Backend/CloudSave.hpp"
#include "packages/chat/Chat.hpp"

namespace Game::inline Backend {

void BackendInstaller::Install(Container& container) {
  container.Bind<GameServerService, IGameServerService>();
  container.Bind<CloudSaveService, ICloudSaveService>();
  container.Bind<GameServerDeleteService, IGameServerDeleteService>();
  container.Bind<DeviceIdService, IDeviceIdService>();
  container.Bind<SessionService, ISessionService>();
  container.Bind<ProgressResolverService, IProgressResolverService>();
  container.Bind<Credentials>();
  container.Bind<Keyring>();
  container.Bind<SlackPostMessage>();
  container.Bind<SlackPostFile>();
}

}  // namespace Game::inline Backend
