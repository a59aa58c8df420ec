#pragma once
#include <cstdint>
#include <memory>

namespace Engine {

class Curve;

// How a change speeds up and slows down between its start and its end. In: slow at the start, Out: slow at
// the end. Back swings out over its goal, Elastic swings about it.
// clang-format off
enum class Ease : uint8_t {
  Linear,
  InSine, OutSine, InOutSine,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InQuint, OutQuint, InOutQuint,
  InExpo, OutExpo, InOutExpo,
  InCirc, OutCirc, InOutCirc,
  InBack, OutBack, InOutBack,
  InElastic, OutElastic, InOutElastic
};
// clang-format on

// How far Back swings out, if nothing else is said: a tenth of the way.
inline constexpr float UsualOvershoot = 1.70158f;

// From 0 to 1, exactly so at both ends. `overshoot` only counts for Back.
float Eased(Ease ease, float t, float overshoot = UsualOvershoot);

// An ease together with what shapes it, or any curve in its place.
struct Easing {
  Engine::Ease ease = Ease::OutQuad;
  float overshoot = UsualOvershoot;
  std::shared_ptr<const Curve> curve;

  float operator()(float t) const;
};

}  // namespace Engine
