/*
 * Offers the game server's operations in a form that callers can use without handling exceptions.
 * GameServerService takes its client and session from the session service and sends its calls
 * through Await, which reduces a failure to an empty optional. GameServerDeleteService sits on top
 * of it and fills in what a deletion needs, the owner and the list of records, so its callers need
 * to know neither.
 */
#pragma once
#include "Scripts/Modules/Backend/SessionService.hpp"
#include "Scripts/Modules/Backend/StorageData.hpp"

namespace Game::inline Backend {

// The calls to the game server. None throws: a failure is one line in the log, and gives nothing.
class IGameServerService {
 public:
  virtual ~IGameServerService() = default;

  // The version of the first object. The caller has seen to network and session.
  virtual Task<std::optional<std::string>> UploadProgress(StorageObjects storages) = 0;
  // Nothing also when none of them is stored.
  virtual Task<std::optional<StorageObjects>> LoadProgress(GameServerClient client, Session session,
                                                           StorageObjects storages) = 0;
  // Loads a single record, giving its JSON text and version, or nothing when it isn't stored.
  virtual Task<std::optional<StorageObjectModel>> LoadProgress(GameServerClient client, Session session,
                                                               StorageObject storage) = 0;

  // These do nothing without network or session.
  virtual Task<> DeleteProgress(StorageObjects storages) = 0;
  // Success also drops the session, since its account is gone.
  virtual Task<> DeleteAccount() = 0;
  virtual Task<> UpdateDisplayName(std::string name) = 0;
  // An empty result may mean no connection or a failed call; the two can't be told apart here.
  virtual Task<std::optional<std::string>> GetDisplayName() = 0;
};

class GameServerService final : public IGameServerService {
 public:
  Task<std::optional<std::string>> UploadProgress(StorageObjects storages) override;
  Task<std::optional<StorageObjects>> LoadProgress(GameServerClient client, Session session,
                                                   StorageObjects storages) override;
  Task<std::optional<StorageObjectModel>> LoadProgress(GameServerClient client, Session session,
                                                       StorageObject storage) override;
  Task<> DeleteProgress(StorageObjects storages) override;
  Task<> DeleteAccount() override;
  Task<> UpdateDisplayName(std::string name) override;
  Task<std::optional<std::string>> GetDisplayName() override;

 private:
  // The session is taken by value: the copy is compared with the current one after the call, when
  // the original may have been reset.
  template <class Answer>
  Task<std::optional<Answer>> Await(Task<Answer> call, Session session, const char* failure,
                                    bool isWarning = false);
  // Also false for an expired session. When it is true, Client() and OwnSession() have a value,
  // because the client is set before the session and is never reset.
  bool IsConnected() const { return _network->IsReachable() && _sessionService->IsAvailable(); }
  const GameServerClient& Client() const { return _sessionService->Client().value(); }
  // Refers into the session service, so the reference must not be kept across a Drop, which
  // destroys the session.
  const Session& OwnSession() const { return _sessionService->Session().value(); }

  Inject<ISessionService> _sessionService;
  Inject<NetworkConnectionService> _network;
};

class IGameServerDeleteService {
 public:
  virtual ~IGameServerDeleteService() = default;

  virtual Task<> DeleteProgress() = 0;  // all ten records
  virtual Task<> DeleteAccount() = 0;
};

class GameServerDeleteService final : public IGameServerDeleteService {
 public:
  Task<> DeleteProgress() override {
    // Without a session the owner is left empty, which does no harm: DeleteProgress then returns
    // before it sends anything.
    const std::optional<Session>& session = _sessionService->Session();
    return _gameServerService->DeleteProgress(ProgressExtensions::AllIds(session ? session->user_id : ""));
  }
  Task<> DeleteAccount() override { return _gameServerService->DeleteAccount(); }

 private:
  Inject<IGameServerService> _gameServerService;
  Inject<ISessionService> _sessionService;
};

}  // namespace Game::inline Backend
