/*
 * Runs the game server's calls for the rest of the game and turns their exceptions into empty
 * results. The methods start a call on the client and pass it to Await, which logs a failure and
 * drops the session if its token was refused. The two loads work with a client and session handed
 * in, so they also serve a login that has not yet settled on a session; the others use the session
 * service's own.
 */
#include "Scripts/Modules/Backend/GameServerService.hpp"

namespace Game::inline Backend {

// The one place where a call's failure is logged, and where a refused token ends its session.
template <class Answer>
Task<std::optional<Answer>> GameServerService::Await(Task<Answer> call, Session session, const char* failure,
                                                     bool isWarning) {
  // Kept in a flag because a catch block can't contain co_await, and dropping the session needs
  // one.
  bool isRefused = false;
  try {
    co_return co_await std::move(call);
  } catch (const std::exception& error) {
    isRefused = dynamic_cast<const RefusedError*>(&error);
    isWarning ? Log::Server::Warn("{0}: {1}", failure, error.what())
              : Log::Server::Error("{0}: {1}", failure, error.what());
  }
  // The refused token may belong to a session that was merely being compared, or to one replaced
  // while the call ran. The current session ends only if it has that very token.
  if (isRefused && _sessionService->Session() && OwnSession().token == session.token)
    co_await _sessionService->Drop();
  co_return std::nullopt;
}

Task<std::optional<std::string>> GameServerService::UploadProgress(StorageObjects storages) {
  // Client() and OwnSession() throw on an empty optional, before Await can catch anything. That is
  // why the caller has to check the connection first.
  auto written =
      co_await Await(Client().WriteObjects(OwnSession(), storages), OwnSession(), "Upload progress", true);
  if (!written) co_return std::nullopt;
  // An empty version means the upload succeeded but the answer listed no objects; a failed upload
  // gives nullopt instead.
  co_return written->objects.empty() ? "" : written->objects.front().version;
}

Task<std::optional<StorageObjects>> GameServerService::LoadProgress(GameServerClient client, Session session,
                                                                    StorageObjects storages) {
  if (!_network->IsReachable()) co_return std::nullopt;
  auto read = co_await Await(client.ReadObjects(session, storages), session, "Load progress", true);
  co_return read && !read->objects.empty() ? read : std::nullopt;
}

Task<std::optional<StorageObjectModel>> GameServerService::LoadProgress(GameServerClient client,
                                                                        Session session,
                                                                        StorageObject storage) {
  if (!_network->IsReachable()) co_return std::nullopt;
  auto read = co_await Await(client.ReadObjects(session, {{storage}}), session, "Load progress");
  if (!read || read->objects.empty()) co_return std::nullopt;
  co_return StorageObjectModel{read->objects.front().value, read->objects.front().version};
}

Task<> GameServerService::DeleteProgress(StorageObjects storages) {
  // Has to precede Client() and OwnSession(), which need a session to be there.
  if (!IsConnected()) co_return;
  Log::Progress::Info("Start delete progress.");
  if (co_await Await(Client().DeleteObjects(OwnSession(), storages), OwnSession(), "Error delete progress"))
    Log::Progress::Info("End delete progress.");
}

Task<> GameServerService::DeleteAccount() {
  if (!IsConnected()) co_return;
  Log::Progress::Info("Start delete account.");
  // After a failure the session stays, so the deletion can be tried again, unless Await has
  // already dropped it for a refused token.
  if (!co_await Await(Client().DeleteAccount(OwnSession()), OwnSession(), "Error delete account")) co_return;
  Log::Progress::Info("End delete account.");
  co_await _sessionService->Drop();
}

Task<> GameServerService::UpdateDisplayName(std::string name) {
  // The account is sent whole, so the username goes back unchanged beside the new display name.
  if (IsConnected())
    co_await Await(Client().RenameAccount(OwnSession(), {OwnSession().username, name}), OwnSession(),
                   "Update Username");
}

Task<std::optional<std::string>> GameServerService::GetDisplayName() {
  if (!IsConnected()) co_return std::nullopt;
  auto account = co_await Await(Client().ReadAccount(OwnSession()), OwnSession(), "Update DisplayName");
  co_return account ? std::optional(account->display_name) : std::nullopt;
}

}  // namespace Game::inline Backend
