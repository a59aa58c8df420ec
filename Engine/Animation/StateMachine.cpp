/*
 * Turns the texts of animation conditions into comparisons, and keeps the named numbers that these
 * are tested against. The constructor of AnimationValues declares the names that the layers
 * mention; Set changes only declared ones. Hold then tests conditions, while UseUpTriggers and
 * DropTriggers put triggers back to 0 once they have had their effect.
 */
#include "Engine/Animation/StateMachine.hpp"

#include <charconv>

namespace Engine {
namespace {

std::string_view Trimmed(std::string_view text) {
  size_t begin = text.find_first_not_of(' '), end = text.find_last_not_of(' ');
  return begin == std::string_view::npos ? std::string_view() : text.substr(begin, end - begin + 1);
}

}  // namespace

// Cuts the text at each '&' and stores a comparison for each piece. "walkSpeed > 0.1" becomes
// walkSpeed, '>', 0.1; "!moving" becomes moving, '=', 0; a bare "moving" gets the sign '!', which
// Hold takes as unequal to 0. An empty text gives no comparisons.
void ReadData(const DataReader& from, Conditions& conditions) {
  ReadData(from, conditions.text);
  conditions.all.clear();
  for (std::string_view rest = conditions.text; !rest.empty();) {
    size_t end = std::min(rest.find('&'), rest.size());
    std::string_view one = Trimmed(rest.substr(0, end));
    // Without a further '&', end is the size already. The smaller number keeps the cut within the
    // text and ends the loop.
    rest.remove_prefix(std::min(end + 1, rest.size()));
    size_t sign = one.find_first_of("<>=");
    if (sign != std::string_view::npos) {
      std::string_view number = Trimmed(one.substr(sign + 1));
      float value = 0;
      // The number must reach to the end of its piece, so "0.1x" is reported, and so is ">=",
      // whose '=' is no digit.
      if (std::from_chars(number.begin(), number.end(), value).ptr != number.end())
        from.Expected("a condition such as walkSpeed > 0.1");
      conditions.all.push_back({std::string(Trimmed(one.substr(0, sign))), one[sign], value});
    } else if (one.starts_with('!')) {
      conditions.all.push_back({std::string(Trimmed(one.substr(1))), '=', 0});
    } else {
      conditions.all.push_back({std::string(one), '!', 0});
    }
  }
}

// Only the text is written, since reading it builds the comparisons again.
void WriteData(DataWriter& to, const Conditions& conditions) { WriteData(to, conditions.text); }

AnimationValues::AnimationValues(const std::vector<AnimationLayer>& layers) {
  auto declare = [this](const std::vector<StateChange>& changes) {
    for (const StateChange& change : changes)
      for (const Conditions::One& one : change.when.all) Declare(one.parameter, 0);
  };
  // Speeds go first because Declare keeps the value a name already has: one that is both a speed
  // and a condition starts at 1, not at 0.
  for (const AnimationLayer& layer : layers)
    for (auto& [name, state] : layer.states)
      for (const std::string& speed : state.speedBy) Declare(speed, 1);
  for (const AnimationLayer& layer : layers) {
    declare(layer.always);
    for (auto& [name, state] : layer.states) declare(state.next);
  }
}

void AnimationValues::Declare(const std::string& name, float value) {
  if (!Find(name)) _values.push_back({name, value});
}

AnimationValues::Value* AnimationValues::Find(std::string_view name) {
  for (Value& value : _values)
    if (value.name == name) return &value;
  return nullptr;
}

bool AnimationValues::Has(std::string_view name) const {
  return const_cast<AnimationValues*>(this)->Find(name) != nullptr;
}

float AnimationValues::Get(std::string_view name) const {
  const Value* value = const_cast<AnimationValues*>(this)->Find(name);
  return value ? value->value : 0;
}

// An undeclared name is ignored. Each call also decides anew whether the value is a trigger.
void AnimationValues::Set(std::string_view name, float value, bool isTrigger) {
  Value* found = Find(name);
  if (!found) return;
  found->value = value;
  found->isTrigger = isTrigger;
}

// True for an empty list. A name that isn't declared counts as 0.
bool AnimationValues::Hold(const Conditions& conditions) const {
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

// Tells whether a trigger that is named here is set, even if its own comparison fails; Hold has to
// be asked separately.
bool AnimationValues::HasTrigger(const Conditions& conditions) const {
  return std::any_of(conditions.all.begin(), conditions.all.end(), [this](const Conditions::One& one) {
    const Value* value = const_cast<AnimationValues*>(this)->Find(one.parameter);
    return value && value->isTrigger && value->value != 0;
  });
}

void AnimationValues::UseUpTriggers(const Conditions& conditions) {
  for (const Conditions::One& one : conditions.all)
    if (Value* value = Find(one.parameter); value && value->isTrigger) value->value = 0;
}

void AnimationValues::DropTriggers() {
  for (Value& value : _values)
    if (value.isTrigger) value.value = 0;
}

}  // namespace Engine
