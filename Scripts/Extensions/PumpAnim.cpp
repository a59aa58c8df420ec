/*
 * Plays short scale animations on an object: a swell to a peak and back to 1, or an elastic punch.
 * Both run on unscaled time.
 */
#include "Scripts/Extensions/PumpAnim.hpp"

#include "Engine/Tween/Sequence.hpp"

namespace Game {

void PumpAnim::Pump(SceneObject& object, const PumpData& data, bool interrupt) {
  if (!interrupt && HasTweens(object)) return;
  // One that is halfway up needs less time, one beyond the peak none.
  float rest = (data.PumpStrength - object.LocalScale().x) / (data.PumpStrength - 1);
  // With a peak of 1.2, a scale of 1.1 has 0.1 of 0.2 left and gets half the time. A strength of 1
  // would divide by zero.
  float up = data.InPumpDuration * std::max(rest, 0.0f);
  Sequence(object)
      .Append(TweenScale(object, data.PumpStrength, up).Ease(Ease::OutSine))
      .Append(TweenScale(object, 1, data.OutPumpDuration).Ease(Ease::InOutSine))
      .Unscaled();
}

void PumpAnim::Punch(SceneObject& object, float distortion, bool interrupt) {
  if (!interrupt && HasTweens(object)) return;
  TweenPunchScale(object, {.by = {1, distortion}, .seconds = 0.3f, .vibrato = 2, .elasticity = 0.5f})
      .Ease(Ease::OutBack)
      .Unscaled();
}

}  // namespace Game
