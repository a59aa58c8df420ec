/*
 * Writes numbers for display, either short with a unit letter or whole with grouped digits.
 */
#include "Scripts/Extensions/NumbersConverter.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Scripts/Extensions/NumberConvertExtensions.hpp"

namespace Game {

std::string NumbersConverter::Convert(double number) {
  static constexpr std::pair<double, const char*> Units[] = {
      {1e15, "Q"}, {1e12, "T"}, {1e9, "B"}, {1e6, "M"}, {1e3, "K"}};
  // Largest unit first, so the first match is the right one. Negative numbers match none and are
  // written whole.
  for (auto& [unit, letter] : Units)
    if (float(number) >= float(unit)) return FormatNumber(number / unit, "0.#") + letter;
  return std::to_string(ConvertFloatToInt(float(number)));
}

std::string NumbersConverter::ConvertDamage(float number) {
  constexpr float Largest = std::numeric_limits<float>::max();
  // Comes first because clamp would let NaN through; infinities it turns into the largest float.
  if (std::isnan(number)) return "0";
  return FormatNumber(std::nearbyint(double(std::clamp(number, -Largest, Largest))), "#,##0");
}

}  // namespace Game
