/*
 * Computes eases from one set of formulas for the In form. Eased splits the number of an ease into
 * family and form, and gets Out and InOut by mirroring In. An Easing asks its curve instead, if it
 * has one.
 */
#include "Engine/Tween/Ease.hpp"

#include <cmath>

#include "Engine/Core/Math.hpp"
#include "Engine/Tween/Curve.hpp"

namespace Engine {
namespace {

// In the order of Ease, which has three forms a family after Linear: OutCubic is 8, so (8 - 1) / 3
// = 2 is Cubic and 7 % 3 = 1 is Out.
enum Family { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Back, Elastic };

float In(int family, float t, float overshoot, float period) {
  switch (family) {
    case Sine:
      return 1 - std::cos(t * Pi / 2);
    case Quad:
      return t * t;
    case Cubic:
      return t * t * t;
    case Quart:
      return t * t * t * t;
    case Quint:
      return t * t * t * t * t;
    case Expo:
      return std::exp2(10 * (t - 1));
    case Circ:
      return 1 - std::sqrt(1 - t * t);
    case Back:
      return t * t * ((overshoot + 1) * t - overshoot);
    default:
      return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * Pi / period);
  }
}

}  // namespace

float Eased(Ease ease, float t, float overshoot) {
  // Some formulas miss the ends: Expo would begin at 2^-10.
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  if (ease == Ease::Linear) return t;
  int family = (int(ease) - 1) / 3;
  switch ((int(ease) - 1) % 3) {
    case 0:
      return In(family, t, overshoot, 0.3f);
    case 1:
      return 1 - In(family, 1 - t, overshoot, 0.3f);
    default: {
      // Both halves have half the room, so they swing out a little further.
      float wide = overshoot * 1.525f, slow = 0.45f;
      return t < 0.5f ? In(family, 2 * t, wide, slow) / 2 : 1 - In(family, 2 - 2 * t, wide, slow) / 2;
    }
  }
}

float Easing::operator()(float t) const { return curve ? curve->At(t) : Eased(ease, t, overshoot); }

}  // namespace Engine
