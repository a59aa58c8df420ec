#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

// A text without its tags: what is left are its characters, '\n' for <br>, and the look of each.
struct RichText {
  static constexpr char32_t Sprite = 0xFFFC;  // the character that stands for a picture

  struct Format {
    float size = 1;  // of the style's size
    float cell = 0;  // the width that each letter takes, in its size; 0 for its own
    bool operator==(const Format&) const = default;
  };

  std::u32string characters;
  std::vector<uint8_t>
      colors;  // of each character: 0 for the style's own, else an index into the palette + 1
  std::vector<Color> palette;
  std::vector<Format> formats;       // of each character
  std::vector<std::string> sprites;  // what the tag of each Sprite names, in their order

  RichText() = default;
  explicit RichText(std::string_view text, bool tags = true);

  void ToCapitals();  // letters that have none stay
};

// Bytes that are no UTF-8 become U+FFFD.
std::u32string DecodeUtf8(std::string_view text);
std::string EncodeUtf8(std::u32string_view characters);

}  // namespace Engine
