/*
 * Takes addresses apart and encodes values for them, keeping no state between calls. PartOfAddress
 * lets curl parse the text for HostOf and IsPrivateWay, and gives an empty string for what curl
 * rejects. EncodeForm joins its pairs and passes each value through PercentEncode.
 */
#include "Engine/Net/Address.hpp"

#include <curl/curl.h>
#include <fmt/format.h>

#include <memory>

namespace Engine {
namespace {

// Read by the library that will send the request, so that both see the same host.
std::string PartOfAddress(const std::string& address, CURLUPart which) {
  std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
  char* part = nullptr;
  // Without flags curl insists on a scheme, so "example.org" alone ends here.
  if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) || curl_url_get(url.get(), which, &part, 0))
    return "";
  // The string is built before the temporary owner frees curl's memory at the end of the
  // statement.
  return std::unique_ptr<char, decltype(&curl_free)>(part, curl_free).get();
}

}  // namespace

std::string PercentEncode(std::string_view text) {
  std::string encoded;
  for (char c : text) {
    bool isPlain = (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') ||
                   std::string_view("-._~").find(c) != text.npos;
    // The cast keeps bytes from 0x80 up from being formatted as negative numbers: "é" in UTF-8
    // gives "%C3%A9".
    encoded += isPlain ? std::string(1, c) : fmt::format("%{:02X}", uint8_t(c));
  }
  return encoded;
}

std::string EncodeForm(const std::vector<std::pair<std::string, std::string>>& fields) {
  std::string form;
  for (auto& [name, value] : fields) form += (form.empty() ? "" : "&") + name + "=" + PercentEncode(value);
  return form;
}

std::string HostOf(const std::string& address) { return PartOfAddress(address, CURLUPART_HOST); }

bool IsPrivateWay(const std::string& address) {
  const std::string scheme = PartOfAddress(address, CURLUPART_SCHEME);
  return scheme == "https" || (scheme == "http" && HostOf(address) == "127.0.0.1");
}

}  // namespace Engine
