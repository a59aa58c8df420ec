#include "Scripts/Modules/ConfigSystem/ConfigCompression.hpp"

#include "Engine/Data/Gzip.hpp"
#include "Engine/Data/Json.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline ConfigSystem {
namespace {

constexpr std::string_view GzipInBase64 = "H4sI";  // how every gzip stream begins

// The Base64 of a packed text, or nothing.
std::string FindPayload(std::string_view text) {
  text = Trim(text);
  if (text.starts_with(GzipInBase64)) return std::string(text);
  if (!text.starts_with('{') || text.find("\"Packed\"") == text.npos) return "";
  try {
    auto wrapper = FromJsonStrictly<OrderedMap<std::string, std::string>>(text);
    const std::string* packed = wrapper.size() == 1 ? wrapper.Find("Packed") : nullptr;
    if (packed && Trim(*packed).starts_with(GzipInBase64)) return std::string(Trim(*packed));
  } catch (const DataError&) {  // a table that has such a member
  }
  return "";
}

std::string DecodeBase64(std::string_view text) {
  static constexpr std::string_view digits =
      "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  std::string bytes;
  uint32_t bits = 0;
  int count = 0;
  for (char letter : text.substr(0, text.find_last_not_of('=') + 1)) {
    size_t digit = digits.find(letter);
    if (digit == digits.npos) throw DataError("the packed text isn't Base64");
    bits = bits << 6 | uint32_t(digit);
    count += 6;
    if (count >= 8) bytes += char(bits >> (count -= 8));
  }
  return bytes;
}

}  // namespace

std::string ConfigCompression::Unpack(const std::string& text) {
  std::string payload = FindPayload(text);
  return payload.empty() ? text : Gunzip(DecodeBase64(payload), MostBytes);
}

}  // namespace Game::inline ConfigSystem
