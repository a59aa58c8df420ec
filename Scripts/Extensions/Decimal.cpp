/*
 * Makes decimals, held as an integer and a power of ten, from floats and from the text of cells.
 */
#include "Scripts/Extensions/Decimal.hpp"

#include <cmath>
#include <stdexcept>
#include <string>
#include <utility>

namespace Game {
namespace {

constexpr int FloatDigits = 7, MostDecimalDigits = 28;

}  // namespace

Decimal Decimal::FromFloat(float value) {
  if (value == 0) return {};
  // Places seven digits before the point: 0.1f has the exponent -1, so the scale is 7 and the
  // digits are 1000000.
  int scale = FloatDigits - 1 - int(std::floor(std::log10(std::abs(double(value)))));
  Decimal result{std::llround(double(value) * std::pow(10.0, scale)), scale};
  // Large values get a negative scale, which is not allowed: 1.5e8 gives 1500000 at -2 and becomes
  // 150000000 at 0.
  for (; result.Scale < 0; ++result.Scale) result.Digits *= 10;
  return result;
}

Int128 Decimal::Divisor() const {
  Int128 divisor = 1;
  for (int i = 0; i < Scale; ++i) divisor *= 10;
  return divisor;
}

Decimal TryParseToDecimal(std::string_view field) {
  if (field.empty() || field == "-") return {};
  auto refuse = [&] { return std::invalid_argument("'" + std::string(field) + "' is no decimal number"); };
  constexpr std::string_view Blanks = " \t\r\n";
  size_t first = field.find_first_not_of(Blanks);
  if (first == std::string_view::npos) throw refuse();
  std::string_view text = field.substr(first, field.find_last_not_of(Blanks) + 1 - first);
  bool isNegative = text.starts_with('-');
  if (isNegative || text.starts_with('+')) text.remove_prefix(1);

  Decimal result;
  bool hasPoint = false, hasDigit = false;
  int digits = 0;
  for (char c : text) {
    // Only the first separator passes. A second one fails the digit check, so "1,234.5" throws.
    if ((c == '.' || c == ',') && !std::exchange(hasPoint, true)) continue;
    if (c < '0' || c > '9') throw refuse();
    hasDigit = true;
    // A digit too many before the point would change the size of the number, so it is refused;
    // behind the point it only costs precision.
    if (digits == MostDecimalDigits) {
      if (!hasPoint) throw refuse();
      continue;
    }
    result.Digits = result.Digits * 10 + (c - '0');
    result.Scale += hasPoint;
    // Leading zeros before the point don't count: "0.05" has two digits.
    digits += hasPoint || result.Digits != 0;
  }
  if (!hasDigit) throw refuse();
  if (isNegative) result.Digits = -result.Digits;
  return result;
}

}  // namespace Game
