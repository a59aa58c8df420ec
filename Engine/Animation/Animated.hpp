#pragma once
#include <concepts>
#include <functional>
#include <optional>

#include "Engine/Animation/AnimationSet.hpp"
#include "Engine/Core/Event.hpp"
#include "Engine/Scene/Component.hpp"

namespace Engine {

// What plays clips on its object and the parts below it. Use an Animator where a state machine chooses the
// clips, a ClipPlayer where code does.
class Animated : public Component {
 public:
  float Speed = 1;
  bool Unscaled = false;  // runs on while the game is paused, if the player looks at it

  // Calls back whenever a clip raises this event, as long as this component lives:
  //   animator.On("AttackEvent", [this] { Strike(); });
  void On(std::string_view event, std::function<void(const ClipEvent&)> call);
  template <std::invocable F>
  void On(std::string_view event, F call) {
    On(event, std::function<void(const ClipEvent&)>([call](const ClipEvent&) { call(); }));
  }

 protected:
  explicit Animated(std::string_view set) : _set(AnimationSet::Find(set)) {}
  explicit Animated(const AnimationSet& set) : _set(set) {}

  // The parts rest as they stand when the whole template is finished.
  void Created() override;

  const AnimationSet& Animations() const { return _set; }
  // A clip of the set, or of another: "effects/shine". Logs and gives nothing when there is none.
  BoundClip Bind(std::string_view clip, const AnimationSet* instead = nullptr);
  PosedParts& Parts() { return _parts ? *_parts : _parts.emplace(Object(), _set.parts); }
  float FrameSeconds() const;
  void Raise(const ClipEvent& event);

 private:
  const AnimationSet& _set;
  std::optional<PosedParts> _parts;
  OrderedMap<const AnimationSet*, std::vector<int>> _indexes;  // of the parts of other sets
  bool _knowsOwnParts = false;
  OrderedMap<std::string, Event<const ClipEvent&>> _events;
};

}  // namespace Engine
