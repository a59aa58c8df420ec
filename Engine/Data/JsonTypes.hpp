#pragma once
// How JSON reads and writes the kinds of fields. Include Json.hpp instead.
#include <boost/describe.hpp>
#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Engine/Data/Enum.hpp"
#include "Engine/Data/OrderedMap.hpp"

namespace Engine {

class DataError : public std::runtime_error {
  using runtime_error::runtime_error;
};

struct DataReport {
  std::string_view what;
  bool strict;
};

// One place in parsed JSON. A type with a form of its own is read and written by two functions beside it:
//
//   void ReadData(const DataReader& from, Slot& slot);
//   void WriteData(DataWriter& to, const Slot& slot);
class DataReader {
 public:
  DataReader(const nlohmann::ordered_json& json, const DataReport& report) : _json(json), _report(report) {}

  bool IsNull() const;
  bool IsList() const;
  bool IsObject() const;

  size_t Count() const;                                        // elements of a list, members of an object
  DataReader operator[](size_t index) const;                   // the same
  std::optional<DataReader> Find(std::string_view key) const;  // a member of an object
  std::string_view Key() const { return _key; }

  // Reports that something else stands here. A null isn't reported, for it stands for the default.
  void Expected(std::string_view kind) const;
  // Reports a member whose key means nothing.
  void ExpectedKey() const;

  const nlohmann::ordered_json& Json() const { return _json; }

 private:
  DataReader(const nlohmann::ordered_json& json, const DataReader& parent, std::string_view key, size_t index)
      : _json(json), _report(parent._report), _parent(&parent), _key(key), _index(index) {}
  std::string Place() const;

  const nlohmann::ordered_json& _json;
  const DataReport& _report;
  const DataReader* _parent = nullptr;
  std::string_view _key;
  size_t _index = 0;
};

struct DataWriter {
  std::string text;
};

void ReadData(const DataReader& from, bool& value);
void ReadData(const DataReader& from, int32_t& value);
void ReadData(const DataReader& from, int64_t& value);
void ReadData(const DataReader& from, float& value);
void ReadData(const DataReader& from, double& value);
void ReadData(const DataReader& from, std::string& value);
void WriteData(DataWriter& to, bool value);
void WriteData(DataWriter& to, int32_t value);
void WriteData(DataWriter& to, int64_t value);
void WriteData(DataWriter& to, float value);
void WriteData(DataWriter& to, double value);
void WriteData(DataWriter& to, const std::string& value);

std::optional<int> ReadEnum(const DataReader& from, const EnumMembers& members);

template <class E>
  requires std::is_enum_v<E>
void ReadData(const DataReader& from, E& value) {
  if (auto number = ReadEnum(from, MembersOf<E>())) value = E(*number);
}
template <class E>
  requires std::is_enum_v<E>
void WriteData(DataWriter& to, E value) {
  WriteData(to, int32_t(value));
}

template <class T>
void ReadData(const DataReader& from, std::optional<T>& value) {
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
  list.assign(from.Count(), T());
  for (size_t i = 0; i < list.size(); ++i) ReadData(from[i], list[i]);
}
template <class T>
void WriteData(DataWriter& to, const std::vector<T>& list) {
  to.text += '[';
  for (const T& element : list) {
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
  map.clear();
  for (size_t i = 0; i < from.Count(); ++i) {
    K key{};
    DataReader value = from[i];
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

// One kind of value, for code that walks through fields without knowing their types.
struct DataType {
  void (*read)(const DataReader& from, void* value);
  void (*write)(DataWriter& to, const void* value);
};
template <class T>
inline constexpr DataType DataTypeOf = {
    [](const DataReader& from, void* value) { ReadData(from, *static_cast<T*>(value)); },
    [](DataWriter& to, const void* value) { WriteData(to, *static_cast<const T*>(value)); }};

struct StoredKey {
  std::string_view member, key;
};

struct DataField {
  std::string_view key;
  size_t offset;
  const DataType* type;
};

// The fields of a described struct.
struct DataClass {
  const std::type_info& type;
  const void* defaults;
  std::vector<DataField> fields;
  std::vector<std::pair<size_t, const DataClass*>> bases;
};

void ReadFields(const DataReader& from, const DataClass& type, void* object);
void WriteFields(DataWriter& to, const DataClass& type, const void* object);

template <class T>
constexpr std::string_view KeyOfMember(std::string_view member) {
  if constexpr (requires { T::StoredKeys; })
    for (const StoredKey& stored : T::StoredKeys)
      if (stored.member == member) return stored.key;
  return member;
}

template <class T>
const DataClass& DataClassOf() {
  static const T defaults{};
  auto offset = [](const auto& part) { return size_t((const char*)&part - (const char*)&defaults); };
  auto fields = [&]<template <class...> class List, class... Field>(List<Field...>) {
    return std::vector<DataField>{{KeyOfMember<T>(Field::name), offset(defaults.*Field::pointer),
                                   &DataTypeOf<std::remove_cvref_t<decltype(defaults.*Field::pointer)>>}...};
  };
  auto bases = [&]<template <class...> class List, class... Base>(List<Base...>) {
    return std::vector<std::pair<size_t, const DataClass*>>{
        {offset(static_cast<const typename Base::type&>(defaults)), &DataClassOf<typename Base::type>()}...};
  };
  using namespace boost::describe;
  static const DataClass type{typeid(T), &defaults, fields(describe_members<T, mod_public>()),
                              bases(describe_bases<T, mod_public>())};
  return type;
}

template <class T>
  requires boost::describe::has_describe_members<T>::value
void ReadData(const DataReader& from, T& value) {
  ReadFields(from, DataClassOf<T>(), &value);
}
template <class T>
  requires boost::describe::has_describe_members<T>::value
void WriteData(DataWriter& to, const T& value) {
  WriteFields(to, DataClassOf<T>(), &value);
}

void ReadJson(std::string_view text, const DataReport& report, const DataType& type, void* value);

}  // namespace Engine
