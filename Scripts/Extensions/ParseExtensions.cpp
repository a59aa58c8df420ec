/*
 * Turns the text of cells into numbers, booleans, lists and enumeration values. Number cells are
 * tidied first and then share Parse, which insists on reading the text to its end. Enumeration
 * cells go through ParseEnumNames, and their callers log and replace what it can't read.
 */
#include "Scripts/Extensions/ParseExtensions.hpp"

#include <charconv>
#include <stdexcept>

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game {
namespace {

std::string Without(std::string_view what, std::string_view text) {
  std::string rest(text);
  std::erase_if(rest, [&](char c) { return what.find(c) != what.npos; });
  return rest;
}

// Keeps empty parts: "a,,b" gives three and an empty text gives one. The parts are views into
// `text`, which must outlive them.
std::vector<std::string_view> SplitAtCommas(std::string_view text) {
  std::vector<std::string_view> parts;
  for (size_t comma; (comma = text.find(',')) != text.npos; text.remove_prefix(comma + 1))
    parts.push_back(text.substr(0, comma));
  parts.push_back(text);
  return parts;
}

// Reads `text`, the tidied form, and names `field`, the original cell, in its errors.
template <class Number>
Number Parse(std::string_view field, std::string_view text) {
  // from_chars accepts a minus but no plus. The plus of "+-5" is left in place so that it is
  // refused.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  Number value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error == std::errc::result_out_of_range)
    throw std::out_of_range("'" + std::string(field) + "' is too large");
  // from_chars stops at the first character it can't use, so "12a" is caught only by comparing the
  // end.
  if (error != std::errc() || end != text.data() + text.size())
    throw std::invalid_argument("'" + std::string(field) + "' is not a number");
  return value;
}

bool IsNothing(std::string_view field) { return field.empty() || field == "-"; }

// Joins the values bit by bit: 1 and 4 give 5. One unreadable part voids the whole cell.
std::optional<int> ParseEnumNames(std::string_view text, const EnumMembers& members) {
  int joined = 0;
  for (std::string_view part : SplitAtCommas(text)) {
    auto value = members.Parse(Trim(part));
    if (!value) return std::nullopt;
    joined |= *value;
  }
  return joined;
}

// Takes the first match in the order of the members, which must therefore ascend by value to give
// the smallest. If all are negative it is the first member, so there must be one.
int FallbackOf(const EnumMembers& members) {
  for (const EnumMember& member : members)
    if (member.value >= 0) return member.value;
  return members[0].value;
}

std::string ShortName(const std::type_info& type) {
  std::string name = TypeName(type);
  // Without a colon rfind gives npos, and npos + 1 is 0, so the whole name is kept.
  return name.substr(name.rfind(':') + 1);
}

}  // namespace

int TryParseToInt(std::string_view field) {
  return IsNothing(field) ? 0 : Parse<int>(field, WithoutWhiteSpace(field));
}
int64_t TryParseToLong(std::string_view field) {
  return IsNothing(field) ? 0 : Parse<int64_t>(field, WithoutWhiteSpace(field));
}

float TryParseToFloat(std::string_view field) {
  if (IsNothing(field)) return 0;
  std::string text(Trim(field));
  // "1,5" is read as 1.5, but "1,234.5" gets two points and is refused.
  std::replace(text.begin(), text.end(), ',', '.');
  return Parse<float>(field, text);
}

bool TryParseToBool(std::string_view field) {
  if (field.empty()) return false;
  std::string text = WithoutWhiteSpace(field);
  std::transform(text.begin(), text.end(), text.begin(), [](char c) { return char(std::tolower(c)); });
  if (text != "true" && text != "false")
    throw std::invalid_argument("'" + std::string(field) + "' is neither true nor false");
  return text == "true";
}

std::vector<std::string> TryParseToStringArray(std::string_view field) {
  std::vector<std::string> texts;
  // Skipping empty parts makes "[]" an empty list rather than a list of one empty text.
  for (std::string_view part : SplitAtCommas(Trim(field, "[]")))
    if (!part.empty()) texts.emplace_back(Trim(part));
  return texts;
}

int ParseEnumCell(std::string_view field, const EnumMembers& members, const std::type_info& type) {
  if (auto value = ParseEnumNames(field, members)) return *value;
  Console::Error("Value '{}' could not be parsed to {}", field, ShortName(type));
  return FallbackOf(members);
}

std::vector<int> ParseEnumCells(std::string_view field, const EnumMembers& members,
                                const std::type_info& type) {
  // The parts below are views into this copy, so it has to live as long as the loop.
  std::string text = Without("[] ", field);
  std::vector<int> values;
  for (std::string_view part : SplitAtCommas(text)) {
    auto value = ParseEnumNames(part, members);
    if (!value) Console::Warning("Cant parse {}: {}", ShortName(type), part);
    // An unreadable element is replaced, not dropped, so the others keep their positions.
    values.push_back(value.value_or(FallbackOf(members)));
  }
  return values;
}

}  // namespace Game
