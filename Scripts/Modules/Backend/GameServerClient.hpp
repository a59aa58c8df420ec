#pragma once
#include "Engine/Net/Http.hpp"
#include "Scripts/Game.hpp"
#include "packages/builds/ServerConfig.hpp"

namespace Game::inline Backend {

// The game server's protocol, as docs/online.md has it. The members' names are those on the wire.

struct Session {
  std::string token;    // a credential: never logged or shown
  int64_t expires = 0;  // seconds since 1970
  std::string user_id, username;

  bool IsExpired() const;  // by the system's clock
};
BOOST_DESCRIBE_STRUCT(Session, (), (token, expires, user_id, username))

struct Login {
  std::string server_key, device_id, device_secret;
  bool create = false;
};
BOOST_DESCRIBE_STRUCT(Login, (), (server_key, device_id, device_secret, create))

struct Account {
  std::string username, display_name;
};
BOOST_DESCRIBE_STRUCT(Account, (), (username, display_name))

// Reading and deleting name one by its first three members.
struct StorageObject {
  std::string collection, key, user_id, value, version;
};
BOOST_DESCRIBE_STRUCT(StorageObject, (), (collection, key, user_id, value, version))

struct StorageObjects {
  std::vector<StorageObject> objects;
};
BOOST_DESCRIBE_STRUCT(StorageObjects, (), (objects))

struct NoAnswer {};
BOOST_DESCRIBE_STRUCT(NoAnswer, (), ())

// The server doesn't take the token or the login.
struct RefusedError : std::runtime_error {
  using runtime_error::runtime_error;
};

// Each call throws when it fails. A call may outlast its client.
class GameServerClient {
 public:
  GameServerClient(Http& http, std::string address, std::string serverKey)
      : _http(&http), _address(std::move(address)), _serverKey(std::move(serverKey)) {}

  Task<Session> LogIn(const std::string& deviceId, const std::string& secret, bool create) const;
  Task<NoAnswer> LinkDevice(const Session& session, const std::string& deviceId,
                            const std::string& secret) const;

  Task<Account> ReadAccount(const Session& session) const;
  Task<NoAnswer> RenameAccount(const Session& session, const Account& account) const;
  Task<NoAnswer> DeleteAccount(const Session& session) const;

  Task<StorageObjects> ReadObjects(const Session& session, const StorageObjects& ids) const;
  // All or none. The answer has their versions.
  Task<StorageObjects> WriteObjects(const Session& session, const StorageObjects& objects) const;
  Task<NoAnswer> DeleteObjects(const Session& session, const StorageObjects& ids) const;

 private:
  template <class Answer, class Question>
  Task<Answer> Call(std::string_view path, const Session* session, const Question& question) const;

  Http* _http;
  std::string _address, _serverKey;
};

struct ClientFactory {
  // For the server of the build's environment.
  static GameServerClient CreateClient(const ServerConfig& serverConfig, Http& http);
};

}  // namespace Game::inline Backend
