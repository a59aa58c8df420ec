#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Pooled.hpp"
#include "Engine/Data/Json.hpp"

namespace Engine {

// Which clip a figure plays when, as data:
//
//   "layers": [{
//     "states": {
//       "walk": {"speedBy": ["walkSpeed"], "next": [{"state": "strike", "when": "attack"}]},
//       "strike": {"next": [{"state": "walk", "after": 1}]}
//     },
//     "always": [{"state": "fall", "when": "death & deathRandomizer < 5", "fade": 0}]
//   }]
//
// Code only sets parameters by name and lets the machine choose. Layers further down lie over those above.

// A parameter by its name, and its place among all that a set of animations asks for.
struct AnimationParameter {
  std::string name;
  size_t index = 0;
};
void ReadData(const DataReader& from, AnimationParameter& parameter);
void WriteData(DataWriter& to, const AnimationParameter& parameter);

// What parameters must be like: "attack", "!attack", "walkSpeed > 0.1", joined with "&". Numbers are compared
// by <, > and =.
struct Conditions {
  struct One {
    AnimationParameter parameter;
    char sign;
    float value;
  };
  std::string text;
  std::vector<One> all;
};
void ReadData(const DataReader& from, Conditions& conditions);
void WriteData(DataWriter& to, const Conditions& conditions);

// The way into another state, taken when all conditions hold. What was triggered is used up by it.
struct StateChange {
  std::string state;
  Conditions when;
  float after = 0;    // not before so much of the clip has passed; 1 is its end, in a loop that of any round
  float fade = 0.1f;  // seconds
};
BOOST_DESCRIBE_STRUCT(StateChange, (), (state, when, after, fade))

struct AnimationState {
  std::string clip;  // named like the state if nothing is said
  float speed = 1;
  std::vector<AnimationParameter> speedBy;  // they multiply the speed
  std::vector<StateChange> next;            // the first that fits is taken
};
BOOST_DESCRIBE_STRUCT(AnimationState, (), (clip, speed, speedBy, next))

struct AnimationLayer {
  std::string name;
  float weight = 1;
  OrderedMap<std::string, AnimationState> states;  // it begins with the first
  std::vector<StateChange> always;                 // ways from any state but the goal itself
};
BOOST_DESCRIBE_STRUCT(AnimationLayer, (), (name, weight, states, always))

// How a parameter begins: with 1 if it multiplies a speed, else with 0.
struct ParameterStart {
  std::string name;
  float value;
};
// Numbers the parameters that the layers ask for.
std::vector<ParameterStart> NumberParameters(std::vector<AnimationLayer>& layers);

// The parameters of one running machine.
class AnimationValues {
 public:
  // Those of a set of animations, which must outlive them.
  explicit AnimationValues(const std::vector<ParameterStart>& parameters);

  bool Has(std::string_view name) const { return Find(name) < _values.size(); }
  float Get(std::string_view name) const;                                // 0 for one that is missing
  void Set(std::string_view name, float value, bool isTrigger = false);  // ignores what nobody asks for
  float Get(const AnimationParameter& parameter) const { return _values[parameter.index].value; }

  bool Hold(const Conditions& conditions) const;
  bool HasTrigger(const Conditions& conditions) const;  // one of them was triggered
  void UseUpTriggers(const Conditions& conditions);
  void DropTriggers();

 private:
  struct Value {
    float value = 0;
    bool isTrigger = false;
  };
  size_t Find(std::string_view name) const;  // beyond the end when it is missing

  const std::vector<ParameterStart>& _parameters;
  std::pmr::vector<Value> _values{Pooled::Memory()};
};

}  // namespace Engine
