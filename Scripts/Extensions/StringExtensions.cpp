/*
 * Trims, strips, colours and splits texts for display. The texts are taken as UTF-8 bytes, so a
 * space may be up to three bytes long, and both Trim for white space and WithoutWhiteSpace rest on
 * one lookup that tells how many bytes to drop. The two WithColor share one format: a Color is
 * first turned into hex digits.
 */
#include "Scripts/Extensions/StringExtensions.hpp"

#include <fmt/format.h>

#include <cctype>
#include <cmath>

namespace Game {
namespace {

constexpr std::string_view WhiteSpaces[] = {
    " ",      "\t",     "\r",     "\n",     "\v",     "\f",     "\u0085", "\u00A0", "\u1680",
    "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008",
    "\u2009", "\u200A", "\u2028", "\u2029", "\u202F", "\u205F", "\u3000"};

// In bytes; 0 if the text doesn't begin, or end, with one.
size_t WhiteSpaceAt(std::string_view text, bool atEnd = false) {
  for (std::string_view space : WhiteSpaces)
    if (atEnd ? text.ends_with(space) : text.starts_with(space)) return space.size();
  return 0;
}

}  // namespace

std::string_view Trim(std::string_view text) {
  while (size_t length = WhiteSpaceAt(text)) text.remove_prefix(length);
  while (size_t length = WhiteSpaceAt(text, true)) text.remove_suffix(length);
  return text;
}

std::string WithoutWhiteSpace(std::string_view text) {
  std::string rest;
  // Moves one byte at a time and trims again after each. The later bytes of a longer character are
  // kept, since no white space begins with such a byte.
  for (text = Trim(text); !text.empty(); text = Trim(text.substr(1))) rest += text.front();
  return rest;
}

std::string_view Trim(std::string_view text, std::string_view what) {
  // With nothing but these characters the search gives npos, which is cut to the size, so the text
  // becomes empty. Below, npos + 1 is 0 and it stays empty.
  text.remove_prefix(std::min(text.find_first_not_of(what), text.size()));
  return text.substr(0, text.find_last_not_of(what) + 1);
}

std::string WithColor(std::string_view text, std::string_view hexColor) {
  if (text.empty()) return "";
  return fmt::format("<color={}{}>{}</color>", hexColor.starts_with('#') ? "" : "#", hexColor, text);
}

std::string WithColor(std::string_view text, const Color& color) {
  // The clamp keeps each channel to two hex digits: 0.2 gives 51, written 33, and 1.7 gives FF.
  auto byte = [](float channel) { return int(std::nearbyint(Clamp01(channel) * 255)); };
  return WithColor(text, fmt::format("{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b)));
}

std::string ColorMarked(std::string text, std::string_view hexColor) {
  auto replace = [&text](std::string_view mark, const std::string& by) {
    // Goes on behind what was put in, so the replacement itself isn't searched.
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
    // Each capital but the first letter gets a space, so "HPBar" becomes "H P Bar".
    if (std::isupper(uint8_t(c)) && !text.empty()) text += ' ';
    text += text.empty() ? char(std::toupper(uint8_t(c))) : c;
  }
  return text;
}

}  // namespace Game
