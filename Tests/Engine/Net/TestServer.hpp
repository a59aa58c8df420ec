#pragma once
#include <httplib.h>

#include <chrono>
#include <cstdlib>
#include <functional>
#include <string>
#include <thread>

#include "Engine/World/World.hpp"

namespace Engine {

// A real server on a free port of this machine. Its handlers run on other threads.
//
//   TestServer server([](httplib::Server& routes) {
//     routes.Get("/hello", [](auto&, httplib::Response& answer) { answer.set_content("hi", "text/plain"); });
//   });
//   http.Get(server.Address() + "/hello");
class TestServer {
 public:
  explicit TestServer(const std::function<void(httplib::Server&)>& route) {
    route(_server);
    _server.set_keep_alive_max_count(1);  // an open connection would hold up the end
    int socket = -1;
    _server.set_socket_options([&](socket_t made) { socket = made; });
    _port = _server.bind_to_any_port("127.0.0.1");
    if (_port < 0) throw std::runtime_error("no port is free for the test's server");
    ::listen(socket, SOMAXCONN);  // the library's queue is too short for many requests at once
    _thread = std::thread([this] { _server.listen_after_bind(); });
    while (!_server.is_running()) std::this_thread::yield();
  }
  ~TestServer() {
    _server.stop();
    _thread.join();
  }

  std::string Address() const { return "http://127.0.0.1:" + std::to_string(_port); }

 private:
  httplib::Server _server;
  int _port = 0;
  std::thread _thread;
};

// Frames of the current world, a millisecond of real time apart, until it holds; false after 5000 of them.
inline bool RunFramesUntil(const std::function<bool()>& condition) {
  for (int i = 0; i < 5000 && !condition(); ++i) {
    World::Current().Frame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return condition();
}

}  // namespace Engine
