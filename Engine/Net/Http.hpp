#pragma once
#include <cstddef>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Core/Task.hpp"

namespace Engine {

// A field of a form, or with a file name an attached file.
struct HttpFormPart {
  std::string name, data;
  std::string fileName{}, contentType{};
};

struct HttpRequest {
  std::string address;
  std::string method = "GET";
  std::vector<std::pair<std::string, std::string>> headers{};
  std::string body{};
  std::vector<HttpFormPart> form{};  // in place of the body, as multipart/form-data
  float timeoutSeconds = 10;         // for all of it
  int mostRedirects = 5;             // 0 for a request that carries a secret
};

enum class HttpFailure {
  None,
  Connection,  // no server was reached, or it hung up
  Timeout,
  Status,   // it answered with an error, or with a redirect that wasn't followed
  Refused,  // by us: an address, method or header that isn't allowed, or an answer that is too long
};

struct HttpAnswer {
  bool success = false;
  HttpFailure failure = HttpFailure::None;
  int status = 0;     // 0 when the server didn't answer
  std::string error;  // what went wrong, for the log
  std::string body;
  std::string contentType;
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
  Task<HttpAnswer> Send(HttpRequest request);
  Task<HttpAnswer> Get(std::string address, float timeoutSeconds = 10);

  // Whether this machine has a way to the internet at all. Sends nothing.
  static bool IsNetworkReachable();

 private:
  std::unique_ptr<class HttpWorker> _worker;  // from the first request on
};

}  // namespace Engine
