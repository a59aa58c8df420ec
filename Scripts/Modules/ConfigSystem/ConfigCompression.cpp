/*
 * Turns JSON text into gzip written as Base64 inside a small JSON object, and back. Unpack and
 * IsPacked both ask FindPayload, so they agree on what counts as packed, and Unpack hands back a
 * text without a payload untouched. Pack runs Gzip and then Base64; Unpack undoes them in reverse,
 * with MostBytes passed to Gunzip.
 */
#include "Scripts/Modules/ConfigSystem/ConfigCompression.hpp"

#include "Engine/Data/Gzip.hpp"
#include "Engine/Data/Json.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline ConfigSystem {
namespace {

constexpr std::string_view GzipInBase64 = "H4sI";  // how every gzip stream begins
constexpr std::string_view Base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// The Base64 of a packed text, or nothing.
std::string FindPayload(std::string_view text) {
  text = Trim(text);
  if (text.starts_with(GzipInBase64)) return std::string(text);
  // The search for the name comes first, so that a table without it skips the parse below.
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
  std::string bytes;
  uint32_t bits = 0;
  int count = 0;
  for (char letter : text.substr(0, text.find_last_not_of('=') + 1)) {
    size_t digit = Base64Digits.find(letter);
    if (digit == Base64Digits.npos) throw DataError("the packed text isn't Base64");
    // Old bits run off the top of the 32, which does no harm as fewer than 8 wait between letters.
    // "H4" gives 7 and 56, so 504 in 12 bits; shifted right by 4 that is 31, the byte 0x1F.
    bits = bits << 6 | uint32_t(digit);
    count += 6;
    if (count >= 8) bytes += char(bits >> (count -= 8));
  }
  return bytes;
}

std::string EncodeBase64(std::string_view bytes) {
  std::string text;
  uint32_t bits = 0;
  int count = 0;
  for (char byte : bytes) {
    bits = bits << 8 | uint8_t(byte);
    for (count += 8; count >= 6;) text += Base64Digits[bits >> (count -= 6) & 63];
  }
  // A single byte leaves 2 bits over, widened with four zeros to a second digit; "==" then fills
  // the group of four.
  if (count > 0) text += Base64Digits[bits << (6 - count) & 63];
  return text.append((4 - text.size() % 4) % 4, '=');
}

}  // namespace

std::string ConfigCompression::Unpack(const std::string& text) {
  std::string payload = FindPayload(text);
  return payload.empty() ? text : Gunzip(DecodeBase64(payload), MostBytes);
}

std::string ConfigCompression::Pack(std::string_view json) {
  return R"({"Packed":")" + EncodeBase64(Gzip(json)) + R"("})";
}

bool ConfigCompression::IsPacked(std::string_view text) { return !FindPayload(text).empty(); }

}  // namespace Game::inline ConfigSystem
