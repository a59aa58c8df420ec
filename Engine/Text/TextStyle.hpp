#pragma once
#include <string_view>

#include "Engine/Core/Math.hpp"

namespace Engine {

enum class FontWeight { SemiBold, Bold, ExtraBold, Black };
enum class FontWidth { SemiCondensed, Condensed, ExtraCondensed };
enum class TextAlign { Left, Center, Right };
enum class TextPlace { Top, Middle, Bottom };

// How a text looks and fills its box. Lengths are pixels of the interface's layout.
struct TextStyle {
  float size = 33;  // of the letters
  FontWeight weight = FontWeight::SemiBold;
  FontWidth width = FontWidth::SemiCondensed;
  Color color = Color::Hex(0xFFF1D0);

  float outline = 0;  // width of the line around the letters
  float shadow = 0;   // the outlined letters once more in the outline's colour, lower by so much
  Color outlineColor = Color::Hex(0x1E1A2B);
  bool outlinesMarks = false;  // only letters that a tag colours get their line and shadow

  TextAlign align = TextAlign::Center;
  TextPlace place = TextPlace::Middle;
  bool wrap = false;          // into as many lines as it takes; otherwise only where the text says so
  bool capitals = false;      // where the language has them
  float lineHeight = 1.24f;   // from line to line, in sizes of the letters
  bool tags = true;           // false for what somebody has typed: it is shown as it stands
  bool fit = true;            // letters get narrower, then smaller, when the box is too small for them
  std::string_view family{};  // asked for a letter before all others: a name from Fonts::Named, or empty

  bool operator==(const TextStyle&) const = default;
};

}  // namespace Engine
