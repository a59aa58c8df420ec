#pragma once
#include "Engine/Data/DataClass.hpp"
#include "Engine/Data/JsonTypes.hpp"

namespace Engine {

// Saves, tables and settings are plain structs with one list of their fields:
//
//   struct EnergyData {
//     bool initialized = false;
//     int currentEnergy = 0;
//     OrderedMap<BoosterType, int> boosters;
//     std::optional<std::string> name;
//   };
//   BOOST_DESCRIBE_STRUCT(EnergyData, (), (initialized, currentEnergy, boosters, name))
//
// A field may be a bool, int, int64_t, float, double, text or enumeration, another such struct, or a
// std::vector, std::optional, std::shared_ptr or OrderedMap of these. The struct's own list comes first, then
// those of its bases. Where the key isn't the member's name, the struct says so:
//
//   static constexpr const char* StoredKeys[][2] = {{"Id", "_id"}};

// Compact text, in the order of the fields. Enumerations are numbers, but names as keys of a map. A float
// that isn't finite has no JSON form: the field's default is written, and logged.
template <class T>
std::string ToJson(const T& value) {
  DataWriter to;
  WriteData(to, value);
  return std::move(to.text);
}

// What is missing or null keeps its default (null empties a std::optional or shared_ptr), unknown members are
// ignored, enumerations are read from names and numbers. Bad data keeps its default too and is logged with
// its place in `what`, such as a file's name.
template <class T>
T FromJson(std::string_view text, std::string_view what) {
  T value{};
  ReadJson(text, {what, false}, DataTypeOf<T>, &value);
  return value;
}

// The same for data that is good as a whole or not at all: the first fault throws a DataError that names its
// place. Read a std::optional to know an empty text or a mere null.
template <class T>
T FromJsonStrictly(std::string_view text) {
  T value{};
  ReadJson(text, {"", true}, DataTypeOf<T>, &value);
  return value;
}

}  // namespace Engine
