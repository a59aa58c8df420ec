/*
 * Gives enumerations, optional and shared values, lists and maps their JSON forms. The containers
 * call ReadData and WriteData again for what they hold, so nested types resolve down to numbers
 * and texts. A list or map that meets the wrong kind of JSON reports it and keeps its content. Map
 * keys pass through KeyText and ParseKey, which must undo each other.
 */
#pragma once
// How JSON reads and writes enumerations, lists and maps. Include Json.hpp instead.
#include <memory>
#include <vector>

#include "Engine/Data/DataReader.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/Data/OrderedMap.hpp"

namespace Engine {

std::optional<int> ReadEnum(const DataReader& from, const EnumMembers& members);

template <class E>
  requires std::is_enum_v<E>
void ReadData(const DataReader& from, E& value) {
  if (auto number = ReadEnum(from, MembersOf<E>())) value = E(*number);
}
template <class E>
  requires std::is_enum_v<E>
void WriteData(DataWriter& to, E value) {
  // The cast picks the int32_t overload; without it this template would call itself.
  WriteData(to, int32_t(value));
}

template <class T>
void ReadData(const DataReader& from, std::optional<T>& value) {
  // Null has to be caught before emplace, which would make a value present. A bad value, by
  // contrast, leaves a default T in place, not an empty optional.
  if (from.IsNull()) return value.reset();
  ReadData(from, value.emplace());
}
template <class T>
void WriteData(DataWriter& to, const std::optional<T>& value) {
  if (!value)
    to.text += "null";
  else
    WriteData(to, *value);
}

template <class T>
void ReadData(const DataReader& from, std::shared_ptr<T>& value) {
  if (from.IsNull()) return value.reset();
  // A new object is made, so other owners of the old one don't see it change.
  value = std::make_shared<T>();
  ReadData(from, *value);
}
template <class T>
void WriteData(DataWriter& to, const std::shared_ptr<T>& value) {
  if (!value)
    to.text += "null";
  else
    WriteData(to, *value);
}

template <class T>
void ReadData(const DataReader& from, std::vector<T>& list) {
  if (!from.IsList()) return from.Expected("a list");
  // Old elements are replaced first, so a null or bad entry becomes T() and keeps its position in
  // the list.
  list.assign(from.Count(), T());
  for (size_t i = 0; i < list.size(); ++i) ReadData(from[i], list[i]);
}
template <class T>
void WriteData(DataWriter& to, const std::vector<T>& list) {
  to.text += '[';
  for (const T& element : list) {
    // Comparing addresses tells the first element, which takes no comma.
    if (&element != list.data()) to.text += ',';
    WriteData(to, element);
  }
  to.text += ']';
}

inline std::string KeyText(const std::string& key) { return key; }
inline std::string KeyText(int key) { return std::to_string(key); }
template <class E>
  requires std::is_enum_v<E>
std::string KeyText(E key) {
  return EnumName(key);
}
inline bool ParseKey(std::string_view text, std::string& key) { return key = text, true; }
bool ParseKey(std::string_view text, int& key);
template <class E>
  requires std::is_enum_v<E>
bool ParseKey(std::string_view text, E& key) {
  auto value = ParseEnum<E>(text);
  if (value) key = *value;
  return value.has_value();
}

template <class K, class V>
void ReadData(const DataReader& from, OrderedMap<K, V>& map) {
  if (!from.IsObject()) return from.Expected("an object");
  // Entries the map had by default don't mix with those read.
  map.clear();
  for (size_t i = 0; i < from.Count(); ++i) {
    K key{};
    DataReader value = from[i];
    // The entry is created only once its key is understood, so an unknown key adds nothing. Two
    // spellings of one key, such as a name and its digits, fill the same entry, and the later one
    // is read over the earlier.
    if (ParseKey(value.Key(), key))
      ReadData(value, map[key]);
    else
      value.ExpectedKey();
  }
}
template <class K, class V>
void WriteData(DataWriter& to, const OrderedMap<K, V>& map) {
  to.text += '{';
  for (auto& [key, value] : map) {
    if (&key != &map.begin()->first) to.text += ',';
    WriteData(to, KeyText(key));
    to.text += ':';
    WriteData(to, value);
  }
  to.text += '}';
}

}  // namespace Engine
