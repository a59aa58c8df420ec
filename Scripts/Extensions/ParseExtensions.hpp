#pragma once
#include <typeinfo>

#include "Engine/Data/Json.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// Cells of balance sheets. An empty cell and "-" stand for nothing: 0, or an empty list. What can't be read
// throws, but for enumerations, which are logged and replaced.

int TryParseToInt(std::string_view field);  // blanks may stand anywhere: "1 000"
int64_t TryParseToLong(std::string_view field);
float TryParseToFloat(std::string_view field);  // with a point or a comma
bool TryParseToBool(std::string_view field);    // empty is false; "-" can't be read

// "[a, b]", with or without brackets. "-" is a text like any other.
std::vector<std::string> TryParseToStringArray(std::string_view field);

template <class T>
T TryParseToJson(std::string_view field) {
  return field.empty() ? T() : FromJsonStrictly<T>(field);
}
inline std::vector<int> TryParseToIntArray(std::string_view field) {
  return TryParseToJson<std::vector<int>>(field == "-" ? "" : field);
}
inline std::vector<float> TryParseToFloatArray(std::string_view field) {
  return TryParseToJson<std::vector<float>>(field == "-" ? "" : field);
}

int ParseEnumCell(std::string_view field, const EnumMembers& members, const std::type_info& type);
std::vector<int> ParseEnumCells(std::string_view field, const EnumMembers& members,
                                const std::type_info& type);

// A name, a number, or names with commas, whose values are joined. An unreadable cell gives the member with
// the smallest value that isn't negative.
template <class E>
E TryParseToEnumType(std::string_view field) {
  return E(ParseEnumCell(field, MembersOf<E>(), typeid(E)));
}
// "[A, B]", with or without brackets. An empty cell is one unreadable element.
template <class E>
std::vector<E> TryParseToEnumArray(std::string_view field) {
  std::vector<E> values;
  for (int value : ParseEnumCells(field, MembersOf<E>(), typeid(E))) values.push_back(E(value));
  return values;
}

}  // namespace Game
