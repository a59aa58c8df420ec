/*
 * Turns the text a compiler prints for a list of enumeration values into a table of values and
 * names, and answers look-ups in it. The constructor adds members by rising value, and the binary
 * search by value depends on that order. Text and Parse rest on the two forms of Find and fall
 * back to plain digits.
 */
#include "Engine/Data/Enum.hpp"

#include "Engine/Data/ParseNumber.hpp"

namespace Engine {

// The text reads "... V = <(Kind)-1, Kind::None, Kind::First, (Kind)2>": members without a name are casts.
EnumMembers::EnumMembers(std::string_view printed, int first) {
  printed.remove_prefix(printed.rfind('<') + 1);
  for (int value = first; !printed.empty(); ++value) {
    size_t end = printed.find_first_of(",>");
    std::string_view name = printed.substr(0, end);
    name.remove_prefix(name.rfind(':') + 1);
    // An unnamed value such as "(Kind)-1" keeps its ')' after the cut at the last ':', so it's
    // left out, yet `value` still counts it.
    if (name.find(')') == name.npos) _members.push_back({value, name});
    // Steps over ", " or, at the closing '>', drops the rest and so ends the loop.
    printed.remove_prefix(std::min(printed.size(), printed[end] == ',' ? end + 2 : printed.size()));
  }
}

const EnumMember* EnumMembers::Find(int value) const {
  auto found = std::lower_bound(_members.begin(), _members.end(), value,
                                [](const EnumMember& member, int value) { return member.value < value; });
  return found != _members.end() && found->value == value ? &*found : nullptr;
}

const EnumMember* EnumMembers::Find(std::string_view name) const {
  auto found =
      std::find_if(_members.begin(), _members.end(), [&](auto& member) { return member.name == name; });
  return found != _members.end() ? &*found : nullptr;
}

std::string EnumMembers::Text(int value) const {
  const EnumMember* member = Find(value);
  return member ? std::string(member->name) : std::to_string(value);
}

std::optional<int> EnumMembers::Parse(std::string_view text) const {
  if (const EnumMember* member = Find(text)) return member->value;
  return ParseNumber<int>(text);
}

}  // namespace Engine
