#include "Scripts/Modules/ConfigSystem/ConfigCompression.hpp"

#include <zlib.h>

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

// A few packed bytes may stand for more than the memory holds.
std::string Unzip(std::string_view zipped) {
  z_stream stream{};
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(zipped.data()));
  stream.avail_in = uInt(zipped.size());
  std::string text;
  char part[65536];
  int result = inflateInit2(&stream, 16 + MAX_WBITS);  // 16: with gzip's header
  while (result == Z_OK && text.size() <= ConfigCompression::MostBytes) {
    stream.next_out = reinterpret_cast<Bytef*>(part);
    stream.avail_out = sizeof part;
    result = inflate(&stream, Z_NO_FLUSH);
    text.append(part, sizeof part - stream.avail_out);
  }
  inflateEnd(&stream);
  if (text.size() > ConfigCompression::MostBytes) throw DataError("the packed text is too long");
  if (result != Z_STREAM_END) throw DataError("the packed text is damaged");
  return text;
}

}  // namespace

std::string ConfigCompression::Unpack(const std::string& text) {
  std::string payload = FindPayload(text);
  return payload.empty() ? text : Unzip(DecodeBase64(payload));
}

}  // namespace Game::inline ConfigSystem
