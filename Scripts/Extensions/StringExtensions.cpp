#include "Scripts/Extensions/StringExtensions.hpp"

#include <fmt/format.h>

#include <cctype>
#include <cmath>

namespace Game {

std::string_view Trim(std::string_view text, std::string_view what) {
  text.remove_prefix(std::min(text.find_first_not_of(what), text.size()));
  return text.substr(0, text.find_last_not_of(what) + 1);
}

std::string WithColor(std::string_view text, std::string_view hexColor) {
  if (text.empty()) return "";
  return fmt::format("<color={}{}>{}</color>", hexColor.starts_with('#') ? "" : "#", hexColor, text);
}

std::string WithColor(std::string_view text, const Color& color) {
  auto byte = [](float channel) { return int(std::nearbyint(Clamp01(channel) * 255)); };
  return WithColor(text, fmt::format("{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b)));
}

std::string ColorMarked(std::string text, std::string_view hexColor) {
  auto replace = [&text](std::string_view mark, const std::string& by) {
    for (size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + by.size()))
      text.replace(at, mark.size(), by);
  };
  replace("<color>", hexColor.empty() ? "" : fmt::format("<color={}>", hexColor));
  if (hexColor.empty()) replace("</color>", "");
  return text;
}

std::string SplitCamelCase(std::string_view input) {
  std::string text;
  for (char c : input) {
    if (std::isupper(uint8_t(c)) && !text.empty()) text += ' ';
    text += text.empty() ? char(std::toupper(uint8_t(c))) : c;
  }
  return text;
}

}  // namespace Game
