#pragma once
#include "Engine/Animation/Animated.hpp"

namespace Engine {

// Lets a state machine choose the clips of a figure. The game says how things are, by parameters:
//
//   auto& animator = AddFigure(enemy, "raider-axe", "raider").Add<Animator>("raider");
//   animator.On("AttackEvent", [this] { Strike(); });
//   animator.Set("attack", true);
class Animator final : public Animated {
 public:
  // With the clips and the machine of Assets/Animations/SET.json.
  explicit Animator(std::string_view set) : Animated(set), _values(Animations().parameters) {}
  explicit Animator(const AnimationSet& set) : Animated(set), _values(Animations().parameters) {}

  // ---- parameters. Setting one that the machine doesn't have does nothing.
  bool Has(std::string_view parameter) const { return _values.Has(parameter); }
  float Get(std::string_view parameter) const { return _values.Get(parameter); }
  void Set(std::string_view parameter, float value) { _values.Set(parameter, value); }
  // Holds until the machine has reacted to it.
  void Trigger(std::string_view parameter) { _values.Set(parameter, 1, true); }

  // ---- states, in whichever layer has them
  // At once. `progress` is a part of the clip that has passed already.
  void Play(std::string_view state, float progress = 0);

  struct Moment {
    std::string_view state;
    float length = 0;    // seconds of its clip
    float progress = 0;  // 1 at its end; goes on growing in a loop
    bool isFading = false;
  };
  // Of a layer by name; the first one if none is named.
  Moment Now(std::string_view layer = {}) const;
  bool IsIn(std::string_view state) const { return FindLayerOf(state) && FindLayerOf(state)->state == state; }

  void SetLayerWeight(std::string_view name, float weight);  // nothing if there is no such layer

  // ---- the whole
  // Takes what has been set into account now, not in the next frame. No time passes.
  void Evaluate();
  // Begins anew, and shows that at once. Parameters stay, but what was triggered is forgotten.
  void Reset();
  // Goes on where it was when its object becomes active again. Otherwise it begins anew.
  void KeepState(bool keep = true) { _keepsState = keep; }
  // Takes clips of the same names from another set, as far as that has them.
  void UseClips(std::string_view set);

 protected:
  void Created() override;
  void Enabled() override;
  void EveryFrame() override;

 private:
  struct Layer {
    const AnimationLayer* data = nullptr;
    float weight = 1;
    std::string_view state;
    const AnimationState* rules = nullptr;
    BoundClip clip;
    ClipTime time;
    float fade = 0, fadeLeft = 0;  // seconds
    Pose before;                   // when the fade began
    int entries = 0;               // counts up whenever a state is entered
    double eventAt = 0;            // of the last event, in the clip's seconds
  };

  const Layer* FindLayer(std::string_view name) const;
  const Layer* FindLayerOf(std::string_view state) const;
  void Enter(Layer& layer, std::string_view state, float fade, float progress = 0);
  void Start();
  void Advance(Layer& layer, double seconds);
  bool Change(Layer& layer);
  double Opens(const Layer& layer, const StateChange& change) const;
  const StateChange* FindChange(const Layer& layer) const;
  double NextChange(const Layer& layer, double step) const;
  float SpeedOf(const Layer& layer) const;
  void PoseLayer(const Layer& layer, Pose& pose);
  void Show();

  AnimationValues _values;
  std::pmr::vector<Layer> _layers{Memory()};
  const AnimationSet* _clipsInstead = nullptr;
  bool _keepsState = false;
};

}  // namespace Engine
