#pragma once

#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Tutorial {

// The hand that presses again and again, in real time. Its fingertip is the place of its object, and it takes
// no hits. Near an edge it turns so that it stays on the screen.
class TutorialHand final : public Component, public Placed<TutorialHand> {
 public:
  // Of the ring around the fingertip at its largest, in layout pixels. A press anywhere in its bright circle
  // has to reach what the hand means.
  static constexpr float BrightRadius = 45, RingRadius = 62;

  std::optional<float> Angle;  // degrees, in place of the one that it would choose

  void Build();

 protected:
  void Enabled() override { _seconds = 0; }
  void LateFrame() override;

 private:
  bool FitsOnScreen(float angle) const;

  Ref<SceneObject> _wrist;
  Ref<UIPicture> _hand, _ring;
  float _seconds = 0;
};

TutorialHand& AddTutorialHand(UIParent parent);

}  // namespace Game::inline Tutorial
