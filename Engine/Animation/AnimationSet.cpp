/*
 * Turns JSON into animation sets and keeps those asked for by name until the program ends. Find
 * reads a file on first use and passes its text to Read, which fills the set through ReadSet,
 * repairs the layers in CheckLayers and only then numbers their parameters. That order matters:
 * changes that CheckLayers drops leave no parameters behind.
 */
#include "Engine/Animation/AnimationSet.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/JsonMath.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/ShippedFiles.hpp"

namespace Engine {
namespace {

void ReadJoints(const DataReader& from, std::vector<FigureJoint>& joints) {
  for (size_t i = 0; i < from.Count(); ++i) {
    DataReader member = from[i];
    FigureJoint joint{std::string(member.Key()), {}, {}, {}};
    if (auto at = member.Find("at")) ReadData(*at, joint.at);
    if (auto parts = member.Find("parts")) ReadData(*parts, joint.parts);
    if (auto others = member.Find("allBut")) ReadData(*others, joint.allBut);
    joints.push_back(std::move(joint));
  }
}

void ReadSet(const DataReader& from, void* value) {
  auto& set = *static_cast<AnimationSet*>(value);
  if (!from.IsObject()) return from.Expected("a set of animations");
  // The rules are read ahead of the clips, wherever they stand in the text, because ReadClip needs
  // them.
  ClipRules rules;
  if (auto mirrored = from.Find("mirrored")) ReadData(*mirrored, rules.mirrored);
  if (auto upright = from.Find("upright")) ReadData(*upright, rules.upright);
  if (auto joints = from.Find("joints")) ReadJoints(*joints, set.joints);
  if (auto layers = from.Find("layers")) ReadData(*layers, set.layers);
  if (auto clips = from.Find("clips"))
    for (size_t i = 0; i < clips->Count(); ++i) {
      DataReader clip = (*clips)[i];
      std::string name(clip.Key());
      set.clips.insert_or_assign(name, ReadClip(clip, name, rules, set.parts));
    }
}

// What the layers name and nobody has is logged here, once, and then does nothing.
void CheckLayers(AnimationSet& set) {
  for (AnimationLayer& layer : set.layers) {
    auto check = [&](std::vector<StateChange>& changes) {
      // Animator::Enter takes for granted that the target exists, so a change to an unknown state
      // is removed rather than kept.
      std::erase_if(changes, [&](const StateChange& change) {
        if (layer.states.contains(change.state)) return false;
        Console::Error("The animations {} have no state called {}", set.name, change.state);
        return true;
      });
    };
    check(layer.always);
    for (auto& [name, state] : layer.states) {
      check(state.next);
      if (state.clip.empty()) state.clip = name;
      // A clip of another set, such as "raider/walk", is looked up when it is played.
      if (set.FindClip(state.clip) || state.clip.find('/') != std::string::npos) continue;
      Console::Error("The animations {} have no clip called {}", set.name, state.clip);
      // An empty clip of one second takes the place of the missing one: later lookups find it and
      // log nothing more, and a division by its length still works.
      set.clips[state.clip] = {.name = state.clip, .length = 1};
    }
  }
}

}  // namespace

const Clip* AnimationSet::FindClip(std::string_view clip) const {
  auto found = clips.find(clip);
  return found == clips.end() ? nullptr : &found->second;
}

AnimationSet AnimationSet::Read(std::string_view text, std::string name) {
  AnimationSet set;
  set.name = std::move(name);
  const DataType type{ReadSet, nullptr};
  ReadJson(text, {set.name, false}, type, &set);
  CheckLayers(set);
  set.parameters = NumberParameters(set.layers);
  return set;
}

const AnimationSet& AnimationSet::Find(std::string_view name) {
  // References into a std::map stay valid while others are added. The Animated components rely on
  // that, as they hold their set by reference.
  static std::map<std::string, AnimationSet, std::less<>> sets;
  auto found = sets.find(name);
  if (found != sets.end()) return found->second;
  auto text = ShippedFiles::Read(Folders::Assets() / "Animations" / fmt::format("{}.json", name));
  if (!text) Console::Error("There are no animations called {}", name);
  return sets.emplace(name, Read(text.value_or("{}"), std::string(name))).first->second;
}

}  // namespace Engine
