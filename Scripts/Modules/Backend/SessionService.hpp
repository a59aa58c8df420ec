#pragma once
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/Modules/Backend/Credentials.hpp"
#include "Scripts/Modules/Backend/GameServerClient.hpp"

namespace Game::inline Backend {

class IProgressResolverService;

// The session on the game server. Nothing opens one at the start; without one every cloud call ends at once.
class ISessionService {
 public:
  virtual ~ISessionService() = default;

  virtual bool IsAvailable() const = 0;
  virtual const std::optional<struct Session>& Session() const = 0;
  virtual const std::optional<GameServerClient>& Client() const = 0;
  // Over with the login, or after five seconds of game time; a session that comes later still counts.
  virtual Task<> Initialize(IProgressResolverService& progressResolverService) = 0;

  // Ends the session and removes its token, so that the next Initialize logs in anew.
  virtual Task<> Drop() = 0;
  // The same, and removes the device secret: this device can't open its account any more.
  virtual Task<> Forget() = 0;
};

class IAuthorization {
 public:
  virtual ~IAuthorization() = default;

  virtual const std::optional<Session>& CurrentSession() const = 0;
  virtual bool IsInitialized() const = 0;
  // Both log what goes wrong.
  virtual Task<> TryLink(Session linkToSession) = 0;
  virtual Task<std::optional<Session>> CreateSession(bool createAccount) = 0;
};

class DeviceIdAuthorization final : public IAuthorization {
 public:
  DeviceIdAuthorization(GameServerClient client, IDeviceIdService& deviceIdService, Credentials& credentials)
      : _client(std::move(client)), _deviceIdService(deviceIdService), _credentials(credentials) {}

  const std::optional<Session>& CurrentSession() const override { return _currentSession; }
  bool IsInitialized() const override { return false; }
  Task<> TryLink(Session linkToSession) override;
  Task<std::optional<Session>> CreateSession(bool createAccount) override;

 private:
  Task<> Restore();

  GameServerClient _client;
  IDeviceIdService& _deviceIdService;
  Credentials& _credentials;
  std::optional<Session> _currentSession;
};

// Chooses between the device's account and that of a social platform, which nothing offers yet.
struct AuthorizationResolver {
  GameServerClient client;
  IProgressResolverService& progressResolver;
  IAuthorization& deviceIdAuthorization;
  std::optional<Session> socialSession{};

  Task<std::optional<Session>> ChooseSession();
};

class SessionService final : public ISessionService {
 public:
  bool IsAvailable() const override { return _session && !_session->IsExpired(); }
  const std::optional<struct Session>& Session() const override { return _session; }
  const std::optional<GameServerClient>& Client() const override { return _client; }
  Task<> Initialize(IProgressResolverService& progressResolverService) override;
  Task<> Drop() override;
  Task<> Forget() override;

 private:
  Task<> Authorize(IProgressResolverService& progressResolverService);

  Inject<Http> _http;
  Inject<NetworkConnectionService> _network;
  Inject<IDeviceIdService> _deviceIdService;
  Inject<Credentials> _credentials;
  std::optional<struct Session> _session;
  std::optional<GameServerClient> _client;
  Task<> _authorization;
};

}  // namespace Game::inline Backend
