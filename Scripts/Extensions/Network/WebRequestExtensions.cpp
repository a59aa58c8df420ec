/*
 * Fetches a URL in a limited number of attempts. Each first logs the addresses of the host, then
 * sends the GET; a failed connection or a timeout leads to a growing wait and the next attempt.
 * The look-up serves the log alone: its addresses aren't handed to the request, and its failure
 * doesn't stop it.
 */
#include "Scripts/Extensions/Network/WebRequestExtensions.hpp"

#include <fmt/ranges.h>
#include <netdb.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/Net/Address.hpp"
#include "Engine/World/Background.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game {
namespace {

constexpr int RetryStepMilliseconds = 500;
constexpr float DnsSeconds = 1;

struct HostAddresses {
  std::vector<std::string> all;
  size_t v4 = 0;
};

// Blocks until the system has answered, so it has to run in the background.
HostAddresses ResolveHost(const std::string& host) {
  addrinfo hints{}, *found = nullptr;
  // Without a socket type the system may list the same address once for each type.
  hints.ai_socktype = SOCK_STREAM;
  if (int error = getaddrinfo(host.c_str(), nullptr, &hints, &found))
    throw std::runtime_error(gai_strerror(error));
  HostAddresses addresses;
  for (addrinfo* one = found; one; one = one->ai_next) {
    char text[NI_MAXHOST] = "";
    // The numeric form needs no reverse look-up. If it fails, the text stays empty.
    getnameinfo(one->ai_addr, one->ai_addrlen, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
    addresses.v4 += one->ai_family == AF_INET;
    addresses.all.push_back(fmt::format("{} ({})", text, one->ai_family == AF_INET ? "IPv4" : "IPv6"));
  }
  freeaddrinfo(found);
  return addresses;
}

}  // namespace

// Keeps the kind of failure beside the message, for IsRetryable to judge.
WebRequestError::WebRequestError(const HttpAnswer& answer, const std::string& url)
    : runtime_error(fmt::format("Request failed: result={0}, code={1}, error={2}, url={3}",
                                EnumName(answer.failure), answer.status, answer.error, url)),
      result(answer.failure) {}

Task<HttpAnswer> WebRequestExtensions::GetSafeAsync(Http& http, std::string url, int maxRetries,
                                                    int timeoutSeconds) {
  if (Trim(url).empty()) throw std::invalid_argument("URL is null or empty.");
  if (HostOf(url).empty()) throw std::invalid_argument("Invalid URL: " + url);
  // With 2 retries there are 3 attempts, with waits of 500 and 1000 ms between them.
  for (int attempt = 1; attempt <= maxRetries + 1; ++attempt) {
    co_await LogDnsAsync(HostOf(url));
    Console::Message("[Network] GET {0} (attempt {1}/{2})", url, attempt, maxRetries + 1);
    HttpAnswer answer = co_await http.Get(url, float(timeoutSeconds));
    if (answer.success) co_return answer;

    const WebRequestError error(answer, url);
    // Leaves the loop on the last attempt too, so the delay below is only for attempts that have a
    // successor.
    if (attempt > maxRetries || !IsRetryable(error)) throw error;
    const int delay = RetryStepMilliseconds * attempt;
    Console::Warning("[Network] Retry {}/{}. Reason: WebRequestError: {}. Next try in {} ms. URL: {}",
                     attempt, maxRetries, error.what(), delay, url);
    co_await Seconds(float(delay) / 1000);
  }
  // Reached only when `maxRetries` is negative and the loop never runs.
  throw std::runtime_error(fmt::format("GET failed after {0} attempts. URL: {1}", maxRetries + 1, url));
}

Task<> WebRequestExtensions::LogDnsAsync(std::string host) try {
  // The lambda has its own copy of the host and so doesn't depend on this coroutine's parameter.
  auto lookUp = InBackground<HostAddresses>([host] { return ResolveHost(host); });
  // Looks once per frame, so that the limit can end the wait before the look-up is done.
  for (Wait limit = Seconds(DnsSeconds); !lookUp.IsOver(); co_await NextFrame())
    if (limit.IsOver()) {
      lookUp.End();
      throw std::runtime_error("the look-up timed out");
    }
  const HostAddresses addresses = (co_await lookUp).value();
  Console::Message("[Network] DNS {} -> {}", host, fmt::join(addresses.all, ", "));
  Console::Message("[Network] DNS summary for {0}: IPv4={1}, IPv6={2}", host, addresses.v4,
                   addresses.all.size() - addresses.v4);
} catch (const std::exception& error) {
  Console::Warning("[Network] DNS warmup failed for {}: {}", host, error.what());
}

// Any other kind of error counts as final, and GetSafeAsync throws it at once.
bool WebRequestExtensions::IsRetryable(const std::exception& error) {
  auto* request = dynamic_cast<const WebRequestError*>(&error);
  return request && (request->result == HttpFailure::Connection || request->result == HttpFailure::Timeout);
}

}  // namespace Game
