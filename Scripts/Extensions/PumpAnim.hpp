#pragma once
#include "Scripts/Game.hpp"

namespace Game {

struct PumpData {
  float InPumpDuration, OutPumpDuration;  // seconds
  float PumpStrength;                     // the scale at the peak

  static const PumpData Default, Smooth, Light;
};
inline constexpr PumpData PumpData::Default{0.035f, 0.07f, 1.2f};
inline constexpr PumpData PumpData::Smooth{0.1f, 0.1f, 1.1f};
inline constexpr PumpData PumpData::Light{0.1f, 0.15f, 1.05f};

// Short beats by which a thing draws the eye, also while the game is paused. Without `interrupt` nothing
// happens while the object has tweens.
struct PumpAnim {
  static void Pump(SceneObject& object, const PumpData& data = PumpData::Default, bool interrupt = true);
  static void Punch(SceneObject& object, float distortion, bool interrupt = true);
};

}  // namespace Game
