#pragma once
#include "Engine/Net/Http.hpp"
#include "Scripts/Game.hpp"

namespace Game {

struct WebRequestError : std::runtime_error {
  WebRequestError(const HttpAnswer& answer, const std::string& url);
  HttpFailure result;
};

// A GET that logs its attempts and tries again where that may help. Its waits are game time.
struct WebRequestExtensions {
  // `maxRetries` counts the attempts after the first. Throws when none succeeds.
  static Task<HttpAnswer> GetSafeAsync(Http& http, std::string url, int maxRetries = 2,
                                       int timeoutSeconds = 10);
  // Never fails, and takes a second at most.
  static Task<> LogDnsAsync(std::string host);
  static bool IsRetryable(const std::exception& error);
};

}  // namespace Game
