#pragma once
#include <algorithm>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

struct EnumMember {
  int value;
  std::string_view name;
};

// The members of one enumeration, ordered by value. The compiler prints their names, so no list of them has
// to be kept: any `enum class` with values from -8 to 511 has them.
class EnumMembers {
 public:
  EnumMembers(std::string_view printed, int first);

  const EnumMember* Find(int value) const;
  const EnumMember* Find(std::string_view name) const;

  auto begin() const { return _members.begin(); }
  auto end() const { return _members.end(); }
  size_t size() const { return _members.size(); }
  const EnumMember& operator[](size_t index) const { return _members[index]; }

  std::string Text(int value) const;                      // its name, or its digits when it has none
  std::optional<int> Parse(std::string_view text) const;  // of a name or of digits

 private:
  std::vector<EnumMember> _members;
};

template <class E, E... Values>
constexpr std::string_view PrintedEnum() {
  return __PRETTY_FUNCTION__;
}

template <class E>
const EnumMembers& MembersOf() {
  using Limits = std::numeric_limits<std::underlying_type_t<E>>;
  constexpr int first = std::max<long>(-8, Limits::min()), last = std::min<long>(511, Limits::max());
  static const EnumMembers members = []<int... I>(std::integer_sequence<int, I...>) {
    return EnumMembers(PrintedEnum<E, E(first + I)...>(), first);
  }(std::make_integer_sequence<int, last - first + 1>());
  return members;
}

template <class E>
std::string EnumName(E value) {
  return MembersOf<E>().Text(int(value));
}

// Nothing for a text that is neither a member's name nor a number.
template <class E>
std::optional<E> ParseEnum(std::string_view text) {
  auto value = MembersOf<E>().Parse(text);
  return value ? std::optional<E>(E(*value)) : std::nullopt;
}

}  // namespace Engine
