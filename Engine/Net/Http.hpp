#pragma once
#include <cstddef>
#include <memory>
#include <string>

#include "Engine/Core/Task.hpp"

namespace Engine {

struct HttpAnswer {
  bool success = false;
  int status = 0;     // 0 when the server didn't answer
  std::string error;  // what went wrong, for the log
  std::string body;
};

// Asks servers without holding up the game. Several requests may run at once.
//
//   HttpAnswer answer = co_await _http->Get("https://example.org/runtime", 5);
class Http {
 public:
  static constexpr size_t LargestBody = 32 << 20;  // bytes; a longer answer is a failure

  Http();
  ~Http();

  // Only http and https. It never throws: whatever goes wrong stands in the answer. When the task that waits
  // for it ends, so does the request.
  Task<HttpAnswer> Get(std::string address, float timeoutSeconds = 10);

  // Whether this machine has a way to the internet at all. Sends nothing.
  static bool IsNetworkReachable();

 private:
  std::unique_ptr<class HttpWorker> _worker;  // from the first request on
};

}  // namespace Engine
