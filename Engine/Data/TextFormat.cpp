/*
 * Formats numbers by patterns such as "#,##0.00" or "N0" and fills them into texts with numbered
 * places. FillText finds each "{index:pattern}" and asks the argument for its text; numbers go on
 * to FormatNumber. There the value becomes a Decimal and the pattern a Pattern, and Print joins
 * the two. Rounding and grouping work on decimal digits, not on binary fractions.
 */
#include "Engine/Data/TextFormat.hpp"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

#include "Engine/Data/ParseNumber.hpp"

namespace Engine {
namespace {

// 0.digits times ten to the power of `point`.
struct Decimal {
  bool negative;
  std::string digits;
  // 12.5 is "125" with point 2, and 0.05 is "5" with point -1.
  int point;

  // Rounds halves away from zero, as the sign is kept apart. With one decimal, 9.96 is "996" with
  // point 1: two digits stay, the 6 rounds up, both nines turn to 0, and the carry put in front
  // gives "100" with point 2, which is 10.0. A negative `keep` means the number is too small to
  // round up, and no digits remain.
  void Round(int decimals) {
    int keep = point + decimals;
    if (keep >= int(digits.size())) return;
    bool up = keep >= 0 && digits[size_t(keep)] >= '5';
    digits.resize(size_t(std::max(keep, 0)));
    for (size_t i = digits.size(); up && i-- > 0;) {
      up = digits[i] == '9';
      digits[i] = up ? '0' : char(digits[i] + 1);
    }
    if (up) digits.insert(0, "1"), ++point;
  }
  // Places outside the stored digits read as '0'; Print relies on this for padding on both sides.
  char At(int place) const { return place >= 0 && place < int(digits.size()) ? digits[size_t(place)] : '0'; }
};

struct Pattern {
  std::string before, after;
  int leastDigits = 0, leastDecimals = 0, mostDecimals = 0;
  bool groups = false, percent = false;
};

// "F1", "N0", "P2": a letter and the number of decimals.
bool ReadShortPattern(std::string_view text, Pattern& pattern) {
  if (text.empty() || std::string_view("FNP").find(text[0]) == text.npos) return false;
  // A letter alone means two decimals. If anything but a number follows it, the text is read as an
  // ordinary pattern.
  std::optional<int> decimals = text.size() > 1 ? ParseNumber<int>(text.substr(1)) : 2;
  if (!decimals) return false;
  pattern = {"", text[0] == 'P' ? " %" : "", 1, *decimals, *decimals, text[0] != 'F', text[0] == 'P'};
  return true;
}

Pattern ReadPattern(std::string_view text) {
  Pattern pattern;
  if (ReadShortPattern(text, pattern)) return pattern;
  // Without any '0' or '#', `begin` is the text's length and `end` wraps from npos to 0. The whole
  // text then goes into `before`, and the loop has nothing to read.
  size_t begin = std::min(text.find_first_of("0#"), text.size()), end = text.find_last_of("0#") + 1;
  pattern.before = text.substr(0, begin);
  pattern.after = text.substr(std::max(begin, end));
  bool decimals = false;
  for (char c : text.substr(begin, std::max(begin, end) - begin)) {
    if (c == '.') decimals = true;
    if (c == ',') pattern.groups = true;
    if (c != '0' && c != '#') continue;
    if (decimals) ++pattern.mostDecimals;
    // A '0' demands all decimals up to its own place: "0.0#" gives one digit, at least one decimal
    // and at most two.
    if (c == '0') decimals ? pattern.leastDecimals = pattern.mostDecimals : ++pattern.leastDigits;
  }
  return pattern;
}

std::string Print(Decimal number, const Pattern& pattern) {
  // Moving the point multiplies by 100 without error, and must precede the rounding: 0.256 becomes
  // 25.6.
  if (pattern.percent) number.point += 2;
  number.Round(pattern.mostDecimals);
  // What rounds to nothing loses its sign, so -0.04 with "F1" prints "0.0" and not "-0.0".
  if (number.digits.find_first_not_of('0') == std::string::npos) number = {false, "", 0};
  std::string text;
  // `left` counts the digits still to come. 1234567 takes its commas at 7 and 4 left, giving
  // "1,234,567"; with fewer digits than the pattern demands, At supplies leading zeros.
  for (int left = std::max(number.point, pattern.leastDigits); left > 0; --left) {
    text += number.At(number.point - left);
    if (pattern.groups && left > 1 && left % 3 == 1) text += ',';
  }
  size_t decimals = 0;
  std::string fraction;
  for (int i = 0; i < pattern.mostDecimals; ++i) {
    fraction += number.At(number.point + i);
    // Remembers the length up to the last decimal that is demanded or not zero, so 1.5 with "0.##"
    // loses its trailing 0.
    if (fraction.back() != '0' || i < pattern.leastDecimals) decimals = fraction.size();
  }
  if (decimals > 0) text += '.' + fraction.substr(0, decimals);
  return (number.negative ? "-" : "") + pattern.before + text + pattern.after;
}

template <class Float>
std::string FormatFloat(Float value, std::string_view pattern) {
  if (!std::isfinite(value) || pattern.empty() || pattern[0] == 'G') return fmt::format("{}", value);
  // Seven significant digits of a float and fifteen of a double are exact.
  std::string text = fmt::format("{:.{}e}", std::abs(value), std::is_same_v<Float, float> ? 6 : 14);
  size_t exponent = text.find('e');
  // "1.250000e+01" gives the digits "1250000". Its exponent counts from behind the first digit and
  // `point` from before it, hence the 1 added below: point 2, or 12.5.
  std::string digits = text.substr(0, 1) + text.substr(2, exponent - 2);
  return Print({value < 0, digits, std::stoi(text.substr(exponent + 1)) + 1}, ReadPattern(pattern));
}

}  // namespace

std::string FormatNumber(int64_t value, std::string_view pattern) {
  std::string text = std::to_string(value);
  if (pattern.empty()) return text;
  // Cutting the sign off the text avoids negating the value, which would overflow for the smallest
  // int64_t.
  std::string digits = text.substr(value < 0);
  return Print({value < 0, digits, int(digits.size())}, ReadPattern(pattern));
}
std::string FormatNumber(float value, std::string_view pattern) { return FormatFloat(value, pattern); }
std::string FormatNumber(double value, std::string_view pattern) { return FormatFloat(value, pattern); }

std::string TextArgument::Text(std::string_view pattern) const {
  if (auto text = std::get_if<std::string>(&_value)) return *text;
  if (auto whole = std::get_if<int64_t>(&_value)) return FormatNumber(*whole, pattern);
  if (auto number = std::get_if<float>(&_value)) return FormatNumber(*number, pattern);
  return FormatNumber(std::get<double>(_value), pattern);
}

// A doubled brace becomes a single one. A brace that opens no valid place, or names an index
// without an argument, stays in the text as it is.
std::string FillText(std::string_view text, std::span<const TextArgument> arguments) {
  std::string filled;
  while (!text.empty()) {
    size_t brace = text.find_first_of("{}");
    filled += text.substr(0, brace);
    if (brace == text.npos) break;
    text.remove_prefix(brace);
    size_t index, close = text.find('}');
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), index);
    size_t length = 1;
    if (text.size() > 1 && text[1] == text[0]) {
      filled += text[0];
      length = 2;
    } else if (text[0] == '{' && close != text.npos && error == std::errc() && index < arguments.size() &&
               (*end == '}' || *end == ':')) {
      // The pattern starts behind the ':' or is empty at the '}'. Reading *end above is within
      // bounds because a '}' was found, and the digits stop there at the latest.
      size_t pattern = size_t(end - text.data()) + (*end == ':');
      filled += arguments[index].Text(text.substr(pattern, close - pattern));
      length = close + 1;
    } else {
      filled += text[0];
    }
    text.remove_prefix(length);
  }
  return filled;
}

}  // namespace Engine
