/*
 * Gives places and colours their short JSON forms, on top of the functions for numbers, lists and
 * texts.
 */
#include "Engine/Data/JsonMath.hpp"

#include <fmt/format.h>

#include "Engine/Data/ParseNumber.hpp"

namespace Engine {

void ReadData(const DataReader& from, Vec2& place) {
  if (from.IsList() && from.Count() != 2) return from.Expected("a place such as [1, 2]");
  ReadData(from.IsList() ? from[0] : from, place.x);
  ReadData(from.IsList() ? from[1] : from, place.y);
}

void WriteData(DataWriter& to, const Vec2& place) { WriteData(to, std::vector<float>{place.x, place.y}); }

void ReadData(const DataReader& from, Color& color) {
  std::string text;
  ReadData(from, text);
  auto bits = text.starts_with('#') ? ParseNumber<unsigned>(text.substr(1), 16) : std::nullopt;
  // The length has to be checked as well, since "#12" is a valid hexadecimal number too.
  if (bits && text.size() == 7)
    color = Color::Hex(*bits);
  else if (bits && text.size() == 9)
    color = Color::Hex(*bits >> 8).WithAlpha(float(*bits & 255) / 255);
  else
    from.Expected("a colour such as \"#FF8163\"");
}

void WriteData(DataWriter& to, const Color& color) {
  std::string text = "#";
  // Clamping keeps each part at two digits; 0.5 becomes 127.5, is rounded to 128 and written as
  // "80".
  for (float part : {color.r, color.g, color.b, color.a})
    text += fmt::format("{:02X}", int(std::lround(Clamp01(part) * 255)));
  WriteData(to, text);
}

}  // namespace Engine
