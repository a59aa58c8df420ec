#pragma once

#include <string_view>

namespace Game {

__extension__ using Int128 = __int128;

// A number that holds tenths exactly: Digits / 10 ^ Scale.
struct Decimal {
  Int128 Digits = 0;
  int Scale = 0;  // 0 or more

  // Rounded to the seven digits that a float has, so 0.1f is one tenth. For values from 1e-20 to 1e20.
  static Decimal FromFloat(float value);
  Int128 Divisor() const;
};

// A cell of a sheet, with a point or a comma and without an exponent. Empty and "-" are 0; what can't be read
// throws. Decimals beyond 28 digits are dropped.
Decimal TryParseToDecimal(std::string_view field);

}  // namespace Game
