/*
 * Carries out the menu commands that talk to the game server, the publisher's menu and the chat.
 * Those that need the server first ask HasSession, which logs the reason when there is none.
 * Deleting the account or the progress and taking another save end the program afterwards. The
 * waiting commands are coroutines.
 */
#include "Engine/App/App.hpp"
#include "Engine/App/Device.hpp"
#include "Engine/Input/Clipboard.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "MirvexExtensions/Overlay/MirvexUI.hpp"
#include "Scripts/Modules/Backend/CloudSave.hpp"
#include "Scripts/Modules/Debug/DebugActions.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "packages/chat/Chat.hpp"

namespace Game::inline DebugTools {
namespace {

// Both say why not.
bool HasServerAddress() {
  const bool hasHost = !ServerConfig::Instance().ServerData().Host.empty();
  if (!hasHost) Console::Message("ServerConfig names no game server");
  return hasHost;
}

bool HasSession(Container& services) {
  // The address comes first, so that the log names the more basic obstacle.
  if (!HasServerAddress()) return false;
  const bool isOpen = services.Get<ISessionService>().IsAvailable();
  if (!isOpen) Console::Message("There is no session: connect in the publisher's menu first");
  return isOpen;
}

std::string PlayerId(Container& services) {
  const std::optional<Session>& session = services.Get<ISessionService>().Session();
  // Empty means no session: copying then does nothing, and the post to the chat writes "null" in
  // its place.
  return session ? session->user_id : "";
}

}  // namespace

void DebugActions::CopyPlayerIdDebugAction() {
  if (const std::string id = PlayerId(_container); !id.empty()) Clipboard::SetText(id);
}

void DebugActions::PostSlackDebugAction() {
  const std::string id = PlayerId(_container);
  Run(_container.Get<SlackPostMessage>().PostMessage(
          fmt::format("Player ID: {}\nDevice ID: {}\nDevice model: {}\nDevice name: {}\n",
                      id.empty() ? "null" : id, _deviceId->GetId(), Device::Model(), Device::Name())),
      "A post to the chat");
}

void DebugActions::MirvexDebugAction() {
  _debug->HideDebug();
  auto& publisher = _container.Get<MirvexUI>();
  // Kept in a member, since the menu reports its opening and closing after this function has
  // returned.
  _onPublisherMenu =
      publisher.OnDebugMenu.Connect([this](bool isOpen) { _debug->CoverButton(this, isOpen); });
  // Both entries go through RunInTurn, so connecting and taking a save don't overlap.
  publisher.ShowDebugMenu({{"Connect", [this] { RunInTurn("Connect", &DebugActions::Connect); }},
                           {"Take the better save", [this] {
                              RunInTurn("Take the better save", &DebugActions::TakeTheBetterSave);
                            }}});
}

Task<> DebugActions::SaveAllDebugAction() {
  if (HasSession(_container)) co_await _container.Get<ICloudSaveService>().SaveProgress();
}

Task<> DebugActions::DeleteAccountAction() {
  if (HasSession(_container)) co_await _container.Get<IGameServerDeleteService>().DeleteAccount();
  // Reached without a session too; only an exception from the deletion would skip it.
  _app->Quit();
}

Task<> DebugActions::DeleteProgressAction() {
  if (HasSession(_container)) co_await _container.Get<IGameServerDeleteService>().DeleteProgress();
  _app->Quit();
}

// The handler spans the whole coroutine, awaits included. The first failure skips the remaining
// steps, is logged and doesn't reach whoever awaits this.
Task<> DebugActions::DeleteOnServer() try {
  if (HasSession(_container)) {
    co_await _container.Get<IGameServerDeleteService>().DeleteProgress();
    co_await _container.Get<IGameServerDeleteService>().DeleteAccount();
  }
  // Outside the condition, so the session is forgotten even when the server couldn't be asked to
  // delete anything.
  co_await _container.Get<ISessionService>().Forget();
} catch (const std::exception& error) {
  Console::Error("Error delete account and progress: {}", error.what());
}

Task<> DebugActions::Connect() {
  if (!HasServerAddress()) co_return;
  co_await _container.Get<ISessionService>().Initialize(_container.Get<IProgressResolverService>());
  // Initialize may end without a session, so the result is checked again, and HasSession logs the
  // failure.
  if (HasSession(_container)) Console::Message("Connected as {}", PlayerId(_container));
}

// Running services hold parts of the old records, so the program ends and saves nothing more.
Task<> DebugActions::TakeTheBetterSave() {
  if (!HasSession(_container)) co_return;
  // A missing screen holder, a missing panel and a hidden panel all count as not being in the
  // lobby.
  if (InGame<IGameUIHolder> screens;
      !screens || !screens->PreLevelPanel || !screens->PreLevelPanel->IsShown())
    co_return Console::Message("The better save can only be taken in the lobby");
  // Lives in the coroutine's frame, so the pause lasts through the await below.
  GamePause pause(*_timeScale);
  co_await _container.Get<IProgressResolverService>().PickBestSaveBetweenLocalAndRemote();
  // Has to follow the choice, so that the chosen records are what gets written, and to precede the
  // quit. A failed write is logged and the program still ends.
  if (!_preferences->FlushAndStopSaving()) Console::Error("The save could not be written");
  _app->Quit();
}

}  // namespace Game::inline DebugTools
