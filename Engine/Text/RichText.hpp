#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

// A text without its tags: what is left are its characters, '\n' for <br>, and the colour of each.
struct RichText {
  std::u32string characters;
  std::vector<uint8_t>
      colors;  // of each character: 0 for the style's own, else an index into the palette + 1
  std::vector<Color> palette;

  RichText() = default;
  explicit RichText(std::string_view text);

  void ToCapitals();  // letters that have none stay
};

// Bytes that are no UTF-8 become U+FFFD.
std::u32string DecodeUtf8(std::string_view text);
std::string EncodeUtf8(std::u32string_view characters);

// Whether a line may end between these two: at spaces, and around Japanese and Chinese characters, but never
// before a closing mark or after an opening one. "40 %" and "Oui !" stay together, too.
bool MayBreakBetween(char32_t before, char32_t after);

}  // namespace Engine
