/*
 * Turns UTF-8 text with tags into characters and, in step with them, a colour index and a format
 * for each. The constructor eats the text from the front: at a '<' it tries a tag, otherwise it
 * decodes one character and adds it with the look that the open tags give at that moment. The
 * three arrays must stay equally long, since a character's look is found by its index.
 */
#include "Engine/Text/RichText.hpp"

#include <wctype.h>

#include <optional>
#include <utility>

#include "Engine/Data/ParseNumber.hpp"

namespace Engine {
namespace {

struct NamedColor {
  std::string_view name;
  unsigned rgb;
};
constexpr NamedColor NamedColors[] = {{"black", 0x000000},  {"blue", 0x0000FF},   {"green", 0x008000},
                                      {"orange", 0xFF8000}, {"purple", 0xA020F0}, {"red", 0xFF0000},
                                      {"white", 0xFFFFFF},  {"yellow", 0xFFFF00}};

std::optional<Color> ParseColor(std::string_view text) {
  for (const NamedColor& color : NamedColors)
    if (color.name == text) return Color::Hex(color.rgb);
  if (text.size() != 7 || text[0] != '#') return {};
  auto rgb = ParseNumber<unsigned>(text.substr(1), 16);
  return rgb ? std::optional(Color::Hex(*rgb)) : std::nullopt;
}

// The number in "size=125%", if the tag begins and ends so and the number lies above 0 and up to `most`.
std::optional<float> ParseMeasure(std::string_view tag, std::string_view name, std::string_view unit,
                                  float most) {
  if (!tag.starts_with(name) || !tag.ends_with(unit)) return {};
  auto number = ParseNumber<float>(tag.substr(name.size(), tag.size() - name.size() - unit.size()));
  return number && *number > 0 && *number <= most ? number : std::nullopt;
}

// One character and its length in bytes.
std::pair<char32_t, size_t> Decode(std::string_view text) {
  constexpr char32_t Broken = 0xFFFD;
  uint8_t first = uint8_t(text[0]);
  if (first < 0x80) return {first, 1};
  size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  // 0x80 to 0xBF continue a character, 0xC0 and 0xC1 could begin only overlong ones, and above
  // 0xF4 Unicode ends. Just one byte is given up, so that a good character right behind a broken
  // one is still read.
  if (first < 0xC2 || first > 0xF4 || text.size() < length) return {Broken, 1};
  // Keeps the payload bits of the first byte. For C3 A9, 0xC3 & 0x1F is 3, and 3 << 6 | 0x29 is
  // 0xE9, an é.
  char32_t character = first & (0xFFu >> (length + 1));
  for (size_t i = 1; i < length; ++i) {
    if ((uint8_t(text[i]) & 0xC0) != 0x80) return {Broken, 1};
    character = character << 6 | (uint8_t(text[i]) & 0x3F);
  }
  return {character, length};
}

}  // namespace

RichText::RichText(std::string_view text, bool tags) {
  // A stack of colour indices. The 0 at its bottom stays, so that back() is valid after surplus
  // closing tags.
  std::vector<uint8_t> open{0};
  std::vector<float> outerSizes;
  Format format;
  formats.reserve(text.size());
  characters.reserve(text.size());
  colors.reserve(text.size());
  auto add = [&](char32_t character) {
    characters.push_back(character);
    colors.push_back(open.back());
    formats.push_back(format);
  };
  // True when the text goes on behind a tag now.
  auto takeTag = [&] {
    size_t end = text.find('>');
    if (end == text.npos) return false;
    std::string_view tag = text.substr(1, end - 1);
    if (tag == "br") {
      add('\n');
    } else if (tag == "/color" && open.size() > 1) {
      open.pop_back();
    } else if (auto percent = ParseMeasure(tag, "size=", "%", 400)) {
      // Sizes replace each other and do not multiply: 50% within 200% is 0.5, and its end brings
      // back 2.
      outerSizes.push_back(std::exchange(format.size, *percent / 100));
    } else if (tag == "/size" && !outerSizes.empty()) {
      format.size = outerSizes.back();
      outerSizes.pop_back();
    } else if (auto cell = ParseMeasure(tag, "mspace=", "em", 4)) {
      format.cell = *cell;
    } else if (tag == "/mspace" && format.cell > 0) {
      format.cell = 0;
    } else if (tag.starts_with("sprite=")) {
      sprites.emplace_back(tag.substr(7));
      add(Sprite);
    } else {
      auto color = tag.starts_with("color=") ? ParseColor(tag.substr(6)) : std::nullopt;
      // An index is one byte and 0 is taken, so the palette ends at 255 colours; a further tag is
      // shown as text.
      if (!color || palette.size() == 255) return false;
      palette.push_back(*color);
      open.push_back(uint8_t(palette.size()));
    }
    text.remove_prefix(end + 1);
    return true;
  };
  while (!text.empty()) {
    if (tags && text[0] == '<' && takeTag()) continue;
    auto [character, length] = Decode(text);
    text.remove_prefix(length);
    // A U+FFFC in the text itself is dropped, since ShapedText counts these characters to find
    // their names in `sprites`.
    if (character != '\r' && character != Sprite) add(character == '\t' ? U' ' : character);
  }
}

void RichText::ToCapitals() {
  static const locale_t everywhere = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  if (!everywhere) return;
  for (char32_t& character : characters) character = char32_t(towupper_l(wint_t(character), everywhere));
}

std::u32string DecodeUtf8(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) {
    auto [character, length] = Decode(text);
    characters.push_back(character);
    text.remove_prefix(length);
  }
  return characters;
}

std::string EncodeUtf8(std::u32string_view characters) {
  std::string text;
  for (char32_t c : characters) {
    if (c < 0x80) {
      text += char(c);
      continue;
    }
    int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    // The shift makes the length mark: for é, 0xFF80 >> 1 & 0xFF is 0xC0, and with 0xE9 >> 6 it
    // gives 0xC3; the loop adds 0xA9.
    text += char((0xFF80 >> more & 0xFF) | c >> (6 * more));
    while (more--) text += char(0x80 | (c >> (6 * more) & 0x3F));
  }
  return text;
}

}  // namespace Engine
