#pragma once
// How JSON reads and writes described structs. Include Json.hpp instead.
#include <boost/describe.hpp>
#include <cstdlib>
#include <typeinfo>
#include <vector>

#include "Engine/Data/DataReader.hpp"

namespace Engine {

// One kind of value, for code that walks through fields without knowing their types.
struct DataType {
  void (*read)(const DataReader& from, void* value);
  void (*write)(DataWriter& to, const void* value);
};
template <class T>
inline constexpr DataType DataTypeOf = {
    [](const DataReader& from, void* value) { ReadData(from, *static_cast<T*>(value)); },
    [](DataWriter& to, const void* value) { WriteData(to, *static_cast<const T*>(value)); }};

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
    for (auto& [name, key] : T::StoredKeys)
      if (name == member) return key;
  return member;
}

// How many members T keeps to itself: `static constexpr size_t UnstoredMembers`, 0 if it doesn't say.
template <class T>
constexpr size_t UnstoredMembersOf() {
  if constexpr (requires { T::UnstoredMembers; }) return T::UnstoredMembers;
  return 0;
}

// Whether T holds as many members as there are indices: an aggregate takes no more values than it has.
struct AnyValue {
  template <class T>
  operator T() const {
    std::abort();  // it only counts
  }
};
template <class T, size_t... Index>
constexpr bool Holds(std::index_sequence<Index...>) {
  return requires { T{(void(Index), AnyValue())...}; };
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
  using Members = describe_members<T, mod_public>;
  using Bases = describe_bases<T, mod_public>;
  if constexpr (std::is_aggregate_v<T>) {
    constexpr size_t known =
        boost::mp11::mp_size<Bases>::value + boost::mp11::mp_size<Members>::value + UnstoredMembersOf<T>();
    static_assert(Holds<T>(std::make_index_sequence<known>()), "More members are named than can be counted.");
    static_assert(!Holds<T>(std::make_index_sequence<known + 1>()),
                  "A member is missing in BOOST_DESCRIBE_STRUCT, so it would never be stored.");
  }
  static const DataClass type{typeid(T), &defaults, fields(Members()), bases(Bases())};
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
