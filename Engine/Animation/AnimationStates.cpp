/*
 * Parses the conditions of state changes and holds the parameters they are checked against.
 * NumberParameters gives each parameter that the layers mention its place in one common list, and
 * AnimationValues keeps its values in the same order, so checks go by index instead of by name.
 * Conditions must therefore be numbered before they are checked, and only against values made from
 * the same list.
 */
#include "Engine/Animation/AnimationStates.hpp"

#include <algorithm>

#include "Engine/Data/ParseNumber.hpp"

namespace Engine {
namespace {

std::string_view Trimmed(std::string_view text) {
  size_t begin = text.find_first_not_of(' '), end = text.find_last_not_of(' ');
  return begin == std::string_view::npos ? std::string_view() : text.substr(begin, end - begin + 1);
}

}  // namespace

void ReadData(const DataReader& from, AnimationParameter& parameter) { ReadData(from, parameter.name); }
void WriteData(DataWriter& to, const AnimationParameter& parameter) { WriteData(to, parameter.name); }

void ReadData(const DataReader& from, Conditions& conditions) {
  ReadData(from, conditions.text);
  conditions.all.clear();
  // Example: "death & deathRandomizer < 5" gives death with the sign '!' and 0, which means not
  // equal to 0, and deathRandomizer with '<' and 5. A leading '!' in the text becomes '=' and 0
  // instead.
  for (std::string_view rest = conditions.text; !rest.empty();) {
    size_t end = std::min(rest.find('&'), rest.size());
    std::string_view one = Trimmed(rest.substr(0, end));
    // The last condition has no & behind it, and removing more than is left would be undefined.
    rest.remove_prefix(std::min(end + 1, rest.size()));
    size_t sign = one.find_first_of("<>=");
    if (sign != std::string_view::npos) {
      std::string_view number = Trimmed(one.substr(sign + 1));
      auto value = ParseNumber<float>(number);
      if (!value) from.Expected("a condition such as walkSpeed > 0.1");
      conditions.all.push_back({{std::string(Trimmed(one.substr(0, sign)))}, one[sign], value.value_or(0)});
    } else if (one.starts_with('!')) {
      conditions.all.push_back({{std::string(Trimmed(one.substr(1)))}, '=', 0});
    } else {
      conditions.all.push_back({{std::string(one)}, '!', 0});
    }
  }
}

void WriteData(DataWriter& to, const Conditions& conditions) { WriteData(to, conditions.text); }

std::vector<ParameterStart> NumberParameters(std::vector<AnimationLayer>& layers) {
  std::vector<ParameterStart> all;
  auto number = [&all](AnimationParameter& parameter, float start) {
    auto known = std::ranges::find(all, parameter.name, &ParameterStart::name);
    // For a new name this is the end of the list, just where push_back then puts it.
    parameter.index = size_t(known - all.begin());
    if (known == all.end()) all.push_back({parameter.name, start});
  };
  auto numberAll = [&](std::vector<StateChange>& changes) {
    for (StateChange& change : changes)
      for (Conditions::One& one : change.when.all) number(one.parameter, 0);
  };
  // Speeds go first, since the first mention decides the start: a parameter that also occurs in a
  // condition then begins with 1, and doesn't stop its clip by being 0.
  for (AnimationLayer& layer : layers)
    for (auto& [name, state] : layer.states)
      for (AnimationParameter& speed : state.speedBy) number(speed, 1);
  for (AnimationLayer& layer : layers) {
    numberAll(layer.always);
    for (auto& [name, state] : layer.states) numberAll(state.next);
  }
  return all;
}

AnimationValues::AnimationValues(const std::vector<ParameterStart>& parameters) : _parameters(parameters) {
  _values.reserve(parameters.size());
  for (const ParameterStart& parameter : parameters) _values.push_back({parameter.value});
}

size_t AnimationValues::Find(std::string_view name) const {
  return size_t(std::ranges::find(_parameters, name, &ParameterStart::name) - _parameters.begin());
}

float AnimationValues::Get(std::string_view name) const {
  size_t index = Find(name);
  return index < _values.size() ? _values[index].value : 0;
}

void AnimationValues::Set(std::string_view name, float value, bool isTrigger) {
  // The flag is replaced along with the value, so a plain Set turns a trigger back into an
  // ordinary parameter.
  if (size_t index = Find(name); index < _values.size()) _values[index] = {value, isTrigger};
}

bool AnimationValues::Hold(const Conditions& conditions) const {
  // With no conditions at all this is true, so a change without "when" is free to go, whereas
  // HasTrigger is then false.
  return std::all_of(conditions.all.begin(), conditions.all.end(), [this](const Conditions::One& one) {
    float value = Get(one.parameter);
    switch (one.sign) {
      case '<':
        return value < one.value;
      case '>':
        return value > one.value;
      case '=':
        return value == one.value;
      default:
        return value != one.value;
    }
  });
}

bool AnimationValues::HasTrigger(const Conditions& conditions) const {
  return std::any_of(conditions.all.begin(), conditions.all.end(), [this](const Conditions::One& one) {
    const Value& value = _values[one.parameter.index];
    return value.isTrigger && value.value != 0;
  });
}

void AnimationValues::UseUpTriggers(const Conditions& conditions) {
  // An ordinary parameter keeps its value, so its condition can hold again in the next state.
  for (const Conditions::One& one : conditions.all)
    if (Value& value = _values[one.parameter.index]; value.isTrigger) value.value = 0;
}

void AnimationValues::DropTriggers() {
  for (Value& value : _values)
    if (value.isTrigger) value.value = 0;
}

}  // namespace Engine
