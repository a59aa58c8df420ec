/*
 * Finds or opens the session that the cloud calls run under. Initialize starts Authorize and waits
 * for it a limited time; Authorize makes the client and lets AuthorizationResolver choose between
 * the device's account and a social one. The device's session comes from the stored token if that
 * is still valid, or else from a login with the device secret. The client is set before the
 * session, so whoever sees a session can rely on a client.
 */
#include "Scripts/Modules/Backend/SessionService.hpp"

#include "Engine/Data/Json.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Modules/Backend/CloudSave.hpp"

namespace Game::inline Backend {
namespace {

constexpr float AuthorizationSeconds = 5;

bool HasGameServer() { return !ServerConfig::Instance().ServerData().Host.empty(); }

}  // namespace

// ---- the device's account

Task<> DeviceIdAuthorization::Restore() try {
  const std::string stored = co_await _credentials.LoadToken();
  if (stored.empty()) co_return;
  const auto session = FromJsonStrictly<Session>(stored);
  // An expired token is passed over without an error, and CreateSession goes on to log in with the
  // secret.
  if (session.IsExpired()) co_return;
  _currentSession = session;
  Log::Authorization::Info("Session was restored");
} catch (const DataError&) {  // its text would quote the token
  Log::Authorization::Error("DeviceIdAuthorization: session restore => the stored token can't be read");
}

Task<std::optional<Session>> DeviceIdAuthorization::CreateSession(bool createAccount) {
  co_await Restore();
  if (_currentSession) co_return _currentSession;
  try {
    const std::string secret = co_await _credentials.DeviceSecret(createAccount);
    // Happens when no secret exists and none may be made. The catch below turns it into a warning
    // and an empty result, which ChooseSession takes as no account.
    if (secret.empty()) throw std::runtime_error("this device has no account yet");
    const Session session = co_await _client.LogIn(_deviceIdService.GetId(), secret, createAccount);
    if (session.token.empty() || session.IsExpired())
      throw std::runtime_error("the game server gave no valid token");
    // Set before the token is stored, so that a failing store costs the restore at the next start
    // but not this session.
    _currentSession = session;
    co_await _credentials.StoreToken(ToJson(session));
  } catch (const std::exception& error) {
    Log::Authorization::Warn("DeviceIdAuthorization: create session => {0}", error.what());
  }
  co_return _currentSession;
}

Task<> DeviceIdAuthorization::TryLink(Session linkToSession) try {
  const std::string secret = co_await _credentials.DeviceSecret(true);
  co_await _client.LinkDevice(linkToSession, _deviceIdService.GetId(), secret);
} catch (const std::exception& error) {
  Log::Authorization::Error("DeviceIdAuthorization: try link => {0}", error.what());
}

Task<std::optional<Session>> AuthorizationResolver::ChooseSession() {
  // Asked without creating, so that a new account is made only after a social session has been
  // ruled out too.
  const std::optional<Session> deviceIdSession = co_await deviceIdAuthorization.CreateSession(false);
  if (deviceIdSession) {
    // Two sessions of the same user lead to the same records, so there is nothing to compare.
    if (!socialSession || socialSession->user_id == deviceIdSession->user_id) co_return deviceIdSession;
    const bool isBigger =
        co_await progressResolver.IsDeviceIdProgressBigger(client, *deviceIdSession, *socialSession);
    Log::Authorization::Info("Exists 2 accounts. DeviceID progress bigger = {0}",
                             isBigger ? "True" : "False");
    co_return isBigger ? deviceIdSession : socialSession;
  }
  if (socialSession) {
    // A failed link is just logged, and the social session is used all the same.
    co_await deviceIdAuthorization.TryLink(*socialSession);
    co_return socialSession;
  }
  Log::Authorization::Info("1th launch");
  co_return co_await deviceIdAuthorization.CreateSession(true);
}

// ---- the session

Task<> SessionService::Initialize(IProgressResolverService& progressResolverService) {
  if (IsAvailable() || !HasGameServer()) co_return;
  // A login that outlasted the wait is still running. A second Initialize waits for that one
  // instead of starting another beside it.
  if (_authorization.IsOver()) _authorization = Authorize(progressResolverService);
  co_await Any(_authorization, Seconds(AuthorizationSeconds));
  if (!_authorization.IsOver()) Log::Authorization::Warn("Authorization timeout");
}

Task<> SessionService::Authorize(IProgressResolverService& progressResolverService) try {
  if (!co_await _network->CheckNetworkAvailable()) co_return;
  _client = ClientFactory::CreateClient(ServerConfig::Instance(), *_http);
  DeviceIdAuthorization authorization(*_client, *_deviceIdService, *_credentials);
  AuthorizationResolver resolver{*_client, progressResolverService, authorization};
  // Until the choice is made _session keeps its old value, so the comparison has to use the
  // sessions passed to it.
  _session = co_await resolver.ChooseSession();
} catch (const std::exception& error) {
  Log::Authorization::Error("Authorization error {0}", error.what());
}

Task<> SessionService::Drop() {
  // Ended first, as a login still under way could set _session again after the reset.
  _authorization.End();
  _session.reset();
  co_await _credentials->RemoveToken();
}

Task<> SessionService::Forget() {
  if (!HasGameServer()) co_return _credentials->RemoveDeviceSecretFile();  // and no keyring is woken
  // Comes before the secret's removal, because a running login may still read or store that
  // secret.
  co_await Drop();
  co_await _credentials->RemoveDeviceSecret();
}

}  // namespace Game::inline Backend
