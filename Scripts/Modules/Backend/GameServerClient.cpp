/*
 * Turns the game server's operations into gzipped JSON POST requests and their answers into typed
 * values. The public methods pick a path, a session and a question; Call builds the request from
 * them, and Exchange sends it, sorts the failures and parses the body. A failure leaves as an
 * exception, and a 401 as RefusedError, so that callers can tell a refused token from a lost
 * connection.
 */
#include "Scripts/Modules/Backend/GameServerClient.hpp"

#include <ctime>

#include "Engine/Data/Gzip.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Net/Address.hpp"

namespace Game::inline Backend {
namespace {

constexpr float CallSeconds = 10;

// No error names what was sent or answered: both may hold credentials.
template <class Answer>
Task<Answer> Exchange(Http& http, HttpRequest request) {
  // Checked before sending, because the header may carry the token and the body the device secret.
  if (!IsPrivateWay(request.address)) throw std::runtime_error("the game server's address is not https");
  HttpAnswer answer = co_await http.Send(std::move(request));
  // Tested ahead of the general failure, so that GameServerService::Await gets the type that makes
  // it drop the session.
  if (answer.status == 401) throw RefusedError("the game server refuses the credentials");
  if (!answer.success) throw std::runtime_error(answer.error);
  try {
    // A JSON null parses to an empty optional, and value() then throws. So it ends in the same
    // catch as a malformed body, which replaces the parser's text.
    co_return FromJsonStrictly<std::optional<Answer>>(answer.body).value();
  } catch (const std::exception&) {
    throw std::runtime_error("the game server's answer can't be read");
  }
}

}  // namespace

bool Session::IsExpired() const { return std::time(nullptr) >= expires; }

// Not a coroutine: the request is complete before this returns, so session, question and the
// client itself may go while the answer is awaited. The Http object must live on, as Exchange
// keeps a reference to it.
template <class Answer, class Question>
Task<Answer> GameServerClient::Call(std::string_view path, const Session* session,
                                    const Question& question) const {
  // The path "login" becomes the address followed by "/v1/login". No redirect is followed, so the
  // credentials go to no address but the one Exchange has checked.
  HttpRequest request{.address = fmt::format("{}/v1/{}", _address, path),
                      .method = "POST",
                      .headers = {{"Content-Type", "application/json"}, {"Content-Encoding", "gzip"}},
                      .body = Gzip(ToJson(question)),
                      .timeoutSeconds = CallSeconds,
                      .mostRedirects = 0};
  if (session) request.headers.emplace_back("Authorization", "Bearer " + session->token);
  return Exchange<Answer>(*_http, std::move(request));
}

Task<Session> GameServerClient::LogIn(const std::string& deviceId, const std::string& secret,
                                      bool create) const {
  // No session yet, hence no Authorization header: the secret in the body is the proof.
  return Call<Session>("login", nullptr, Login{_serverKey, deviceId, secret, create});
}

Task<NoAnswer> GameServerClient::LinkDevice(const Session& session, const std::string& deviceId,
                                            const std::string& secret) const {
  return Call<NoAnswer>("account/link", &session, Login{_serverKey, deviceId, secret});
}

Task<Account> GameServerClient::ReadAccount(const Session& session) const {
  return Call<Account>("account/read", &session, NoAnswer());
}

Task<NoAnswer> GameServerClient::RenameAccount(const Session& session, const Account& account) const {
  return Call<NoAnswer>("account/rename", &session, account);
}

Task<NoAnswer> GameServerClient::DeleteAccount(const Session& session) const {
  return Call<NoAnswer>("account/delete", &session, NoAnswer());
}

Task<StorageObjects> GameServerClient::ReadObjects(const Session& session, const StorageObjects& ids) const {
  return Call<StorageObjects>("objects/read", &session, ids);
}

Task<StorageObjects> GameServerClient::WriteObjects(const Session& session,
                                                    const StorageObjects& objects) const {
  return Call<StorageObjects>("objects/write", &session, objects);
}

Task<NoAnswer> GameServerClient::DeleteObjects(const Session& session, const StorageObjects& ids) const {
  return Call<NoAnswer>("objects/delete", &session, ids);
}

GameServerClient ClientFactory::CreateClient(const ServerConfig& serverConfig, Http& http) {
  const ServerData server = serverConfig.ServerData();
  // A port of 8443 gives ":8443"; 0 or less adds nothing and leaves the scheme's default.
  const std::string port = server.Port > 0 ? ":" + std::to_string(server.Port) : "";
  return {http, server.Scheme + "://" + server.Host + port, server.ServerKey};
}

}  // namespace Game::inline Backend
