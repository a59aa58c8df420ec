#include "Engine/Net/Http.hpp"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// Answers by path, on this machine only. "/pair" answers when two have asked, "/never" not at all.
class Server {
 public:
  Server() : _listener(::socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    ::bind(_listener, reinterpret_cast<sockaddr*>(&address), size);
    ::listen(_listener, 16);
    ::getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &size);
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    _thread = std::thread(&Server::Run, this);
  }
  ~Server() {
    ::shutdown(_listener, SHUT_RDWR);  // ends accept
    _thread.join();
    for (int client : _waiting) ::close(client);
    ::close(_listener);
  }

  std::string url;
  std::atomic<int> hungUp = 0;  // of those who asked for "/never"

 private:
  void Run() {
    for (int client; (client = ::accept(_listener, nullptr, nullptr)) >= 0;) {
      std::string request(4096, 0);
      request.resize(size_t(std::max<ssize_t>(0, ::recv(client, request.data(), request.size(), 0))));
      std::string path = request.substr(4, request.find(' ', 4) - 4);
      if (path == "/never") {
        pollfd hangUp{client, POLLRDHUP, 0};
        hungUp += ::poll(&hangUp, 1, 5000) == 1;
        ::close(client);
      } else if (path == "/pair") {
        _waiting.push_back(client);
        if (_waiting.size() < 2) continue;
        for (int waiting : std::exchange(_waiting, {})) Answer(waiting, "200 OK", "", "both");
      } else if (path == "/huge") {
        Answer(client, "200 OK", "", std::string(Http::LargestBody + 1, 'x'));
      } else if (path == "/away") {
        Answer(client, "302 Found", "Location: /hello\r\n", "");
      } else if (path == "/file") {
        Answer(client, "302 Found", "Location: file:///etc/hostname\r\n", "");
      } else if (path == "/hello") {
        Answer(client, "200 OK", "", "Grüße");
      } else {
        Answer(client, "404 Not Found", "", "nothing here");
      }
    }
  }
  static void Answer(int client, const char* status, const char* header, const std::string& body) {
    std::string answer = std::string("HTTP/1.1 ") + status + "\r\nConnection: close\r\n" + header +
                         "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    for (size_t sent = 0; sent < answer.size();) {
      ssize_t count = ::send(client, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
      if (count <= 0) break;
      sent += size_t(count);
    }
    ::close(client);
  }

  int _listener;
  std::vector<int> _waiting;
  std::thread _thread;
};

class HttpTest : public testing::Test {
 protected:
  HttpTest() { ::setenv("no_proxy", "127.0.0.1", 1); }

  // Frames in real time until it holds.
  bool Becomes(const std::function<bool()>& condition) {
    for (int i = 0; i < 5000 && !condition(); ++i) {
      world.Frame();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
  }
  static Task<> Ask(Http& http, std::string address, float timeout, HttpAnswer& answer) {
    answer = co_await http.Get(std::move(address), timeout);
  }
  HttpAnswer Get(const std::string& address, float timeout = 5) {
    HttpAnswer answer;
    Task<> task = Ask(http, address, timeout, answer);
    EXPECT_TRUE(Becomes([&] { return task.IsOver(); }));
    return answer;
  }

  World world;
  Server server;
  Http http;
};

TEST_F(HttpTest, TellsSuccessFromEachKindOfFailure) {
  const struct {
    std::string address;
    int status;
    bool success;
    size_t length;
  } cases[] = {
      {server.url + "/hello", 200, true, 7},
      {server.url + "/away", 200, true, 7},
      {server.url + "/missing", 404, false, 12},
      {server.url + "/file", 302, false, 0},
      {"http://127.0.0.1:1/", 0, false, 0},
      {"file:///etc/hostname", 0, false, 0},
      {"no address", 0, false, 0},
      {"", 0, false, 0},
  };
  for (auto& [address, status, success, length] : cases) {
    HttpAnswer answer = Get(address);
    EXPECT_EQ(answer.status, status) << address << ": " << answer.error;
    EXPECT_EQ(answer.success, success) << address;
    EXPECT_EQ(answer.body.size(), length) << address;
    EXPECT_EQ(answer.error.empty(), success) << address;
  }
  HttpAnswer huge = Get(server.url + "/huge");
  EXPECT_FALSE(huge.success);
  EXPECT_LE(huge.body.size(), Http::LargestBody);
}

TEST_F(HttpTest, SeveralRunAtOnce) {
  HttpAnswer first, second;
  Task<> one = Ask(http, server.url + "/pair", 5, first), two = Ask(http, server.url + "/pair", 5, second);
  EXPECT_TRUE(Becomes([&] { return one.IsOver() && two.IsOver(); }));
  EXPECT_EQ(first.body + second.body, "bothboth");
}

TEST_F(HttpTest, GivesUpAfterItsTime) {
  HttpAnswer answer = Get(server.url + "/never", 0.05f);
  EXPECT_FALSE(answer.success);
  EXPECT_EQ(answer.status, 0);
}

TEST_F(HttpTest, EndsWithWhoeverAsked) {
  class Asker : public Component {
   public:
    Task<> Ask(Http& http, std::string address, HttpAnswer& answer) {
      answer = co_await http.Get(address, 60);
    }
  };
  HttpAnswer answer;
  answer.error = "untouched";
  SceneObject& object = world.Scenes().Permanent().AddRoot("asker");
  Engine::Run(object.Add<Asker>().Ask(http, server.url + "/never", answer), "asking");
  world.Frame();
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  object.Destroy();
  EXPECT_TRUE(Becomes([&] { return server.hungUp == 1; }));
  EXPECT_EQ(answer.error, "untouched");
}

}  // namespace
}  // namespace Engine
