#pragma once
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>

#include "Tests/Engine/Net/TestServer.hpp"

// The three servers of docs/online.md, in memory: for the tests, and for trying things by hand with
// `test-server`.
namespace Online {

using Json = nlohmann::json;

// Every call is a POST below /v1/. Logging in yields a token, and the other calls find their
// account through it.
class GameServer {
 public:
  struct Account {
    std::string displayName;
    std::map<std::pair<std::string, std::string>, std::string> objects;  // by collection and key
  };
  struct Device {
    std::string secret, user;
  };

  // Guards the maps below. The two atomics can be read and set without it.
  std::mutex lock;
  std::map<std::string, Account> accounts;
  std::map<std::string, Device> devices;
  // The key is the whole Authorization header, "Bearer " included, so a request's header can be
  // looked up as it is.
  std::map<std::string, std::string> tokens;  // and their users
  std::atomic<bool> isDown = false;
  std::atomic<int> requests = 0;

  void Route(httplib::Server& routes) {
    routes.Post("/v1/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
      std::scoped_lock guard(lock);
      // Counted before anything is checked, so refused calls are included.
      ++requests;
      const std::string call = request.matches[1];
      const Json question = Json::parse(request.body);
      auto token = tokens.find(request.get_header_value("Authorization"));
      Json answer = Json::object();
      // The order decides: a server that is down refuses even a login, and a login needs no token.
      // A token can outlive its account, so the account is checked as well.
      response.status = isDown            ? 503
                        : call == "login" ? LogIn(question, answer)
                        : token == tokens.end() || !accounts.contains(token->second)
                            ? 401
                            : Answer(call, token->second, question, answer);
      response.set_content(answer.dump(), "application/json");
    });
  }

 private:
  // On a fresh server the first device becomes user-1 and gets token-2-of-user-1; its next login
  // gives token-3-of-user-1, and the earlier token stays valid.
  int LogIn(const Json& login, Json& answer) {
    const std::string id = login.at("device_id"), secret = login.at("device_secret");
    // Looks for the id before using the index operator, which would otherwise create a device with
    // an empty secret.
    if (secret.empty() || (devices.contains(id) && devices[id].secret != secret)) return 401;
    if (!devices.contains(id)) {
      if (!login.at("create")) return 404;
      devices[id] = {secret, "user-" + std::to_string(++_made)};
      // Naming the entry is enough to create an empty account.
      accounts[devices[id].user];
    }
    const std::string token = "token-" + std::to_string(++_made) + "-of-" + devices[id].user;
    tokens["Bearer " + token] = devices[id].user;
    answer = {{"token", token},
              {"expires", std::time(nullptr) + 3600},
              {"user_id", devices[id].user},
              {"username", devices[id].user}};
    return 200;
  }

  int Answer(const std::string& call, const std::string& user, const Json& question, Json& answer) {
    Account& account = accounts[user];
    if (call == "account/link") {
      // An existing device is left as it is, so a second link gives 409 even for the same user.
      return devices.try_emplace(question.at("device_id"), Device{question.at("device_secret"), user}).second
                 ? 200
                 : 409;
    } else if (call == "account/read") {
      answer = {{"username", user}, {"display_name", account.displayName}};
    } else if (call == "account/rename") {
      account.displayName = question.at("display_name");
    } else if (call == "account/delete") {
      // The devices go with the account, so their next login finds nothing and has to create a new
      // user.
      std::erase_if(devices, [&](auto& device) { return device.second.user == user; });
      accounts.erase(user);
    } else if (call.starts_with("objects/")) {
      answer["objects"] = Json::array();
      // Each object is copied, since the copy is completed with value and version and goes into
      // the answer.
      for (Json object : question.at("objects")) {
        const std::pair<std::string, std::string> id{object.at("collection"), object.at("key")};
        // One loop serves reading, writing and deleting. A written object comes back with its new
        // value; a deleted or unknown one is left out of the answer without an error.
        if (call == "objects/write") account.objects[id] = object.at("value");
        if (call == "objects/delete") account.objects.erase(id);
        if (!account.objects.contains(id)) continue;
        object["value"] = account.objects[id];
        // The version is a hash of the value, so it changes with the content and not with the
        // number of writes: storing the same text again keeps it.
        object["version"] = std::to_string(std::hash<std::string>()(account.objects[id]));
        answer["objects"].push_back(object);
      }
    } else {
      return 404;
    }
    return 200;
  }

  // Shared by users and tokens, so no number is given twice.
  int _made = 0;
};

struct ChatServer {
  std::mutex lock;
  // Holds interface calls and uploads together, in order of arrival.
  std::vector<httplib::Request> received;
  std::string uploadUrl;  // empty: its own
  bool givesAddress = true, takesUpload = true;

  void Route(httplib::Server& routes) {
    routes.Post("/(api/.*|upload)", [this](const httplib::Request& request, httplib::Response& response) {
      std::scoped_lock guard(lock);
      received.push_back(request);
      Json answer = {{"ok", true}};
      // A refused address is reported through "ok" with status 200, as opposed to a refused
      // upload, which gets status 500.
      if (request.path == "/api/files.getUploadURLExternal")
        answer = {{"ok", givesAddress},
                  {"file_id", "F1"},
                  {"upload_url",
                   uploadUrl.empty() ? "http://" + request.get_header_value("Host") + "/upload" : uploadUrl}};
      response.status = request.path == "/upload" && !takesUpload ? 500 : 200;
      response.set_content(answer.dump(), "application/json");
    });
  }
};

struct PromoServer {
  std::mutex lock;
  // The map is sorted, so the lines of the answer follow the ids and lines[0] is the smallest.
  std::map<std::string, std::string> creatives;  // by id
  std::function<void(Json& lines)> change;       // of the answer, before it goes out
  std::vector<std::string> received;             // path and query; and the body of the first request

  void Route(httplib::Server& routes) {
    routes.Post("/promo/v1", [this](const httplib::Request& request, httplib::Response& response) {
      std::scoped_lock guard(lock);
      received.push_back(request.target + " " + request.body);
      // Taken from the request, so the addresses are right whatever port the server has.
      const std::string self = "http://" + request.get_header_value("Host");
      Json lines = Json::array();
      for (auto& [id, bytes] : creatives)
        lines.push_back({{"external_id", id},
                         {"app_title", "The game " + id},
                         {"app_store_id", id},
                         {"creative_type", "video"},
                         {"creative_url", self + "/creative/" + id},
                         {"impression_url", self + "/impression/" + id},
                         {"click_url", self + "/click/" + id + "?from=train"},
                         {"cpm", 2.0}});
      // Runs while the lock is held, so change must not call Count, which takes the same lock.
      if (change) change(lines);
      response.set_content(Json{{"lines", lines}}.dump(), "application/json");
    });
    routes.Get("/(creative|impression|click)/(.*)",
               [this](const httplib::Request& request, httplib::Response& response) {
                 std::scoped_lock guard(lock);
                 // Recorded before the clip is looked up, so a request for an unknown id is
                 // counted although at() then throws.
                 received.push_back(request.target);
                 if (request.matches[1] == "creative")
                   response.set_content(creatives.at(request.matches[2]), "video/mp4");
               });
  }

  // Compares beginnings: "/" counts everything, "/creative/" all downloads, and "/creative/a" also
  // those of ids that merely begin with a.
  int Count(std::string_view beginning) {
    std::scoped_lock guard(lock);
    return int(std::ranges::count_if(received, [&](auto& line) { return line.starts_with(beginning); }));
  }
};

}  // namespace Online
