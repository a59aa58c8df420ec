#pragma once
#include "Engine/Core/Task.hpp"

namespace Packages {

enum class HapticPreset {
  None = -1,
  Selection = 0,
  Success = 1,
  Warning = 2,
  Failure = 3,
  LightImpact = 4,
  MediumImpact = 5,
  HeavyImpact = 6,
  RigidImpact = 7,
  SoftImpact = 8,
};

enum class VibrationCustomType { doubleSoft = 0 };

// Haptic feedback, as far as the player wants it.
class IVibrationService {
 public:
  virtual ~IVibrationService() = default;

  virtual bool Enabled() const = 0;
  virtual void SetEnabled(bool enabled) = 0;

  virtual void VibrateLight() = 0;
  virtual void VibrateMedium() = 0;
  virtual void VibrateDouble() = 0;
  virtual void VibrateClick() = 0;
  virtual void VibrateCustom(VibrationCustomType type) = 0;
  virtual void VibratePreset(HapticPreset preset) = 0;
};

// A desktop has nothing that could vibrate: what was asked for is at most logged.
class VibrationService final : public IVibrationService {
 public:
  bool Enabled() const override { return _enabled; }
  void SetEnabled(bool enabled) override { _enabled = enabled; }

  void VibrateLight() override;
  void VibrateMedium() override;
  void VibrateDouble() override;
  void VibrateClick() override {}
  void VibrateCustom(VibrationCustomType) override {}
  void VibratePreset(HapticPreset) override {}

 private:
  Engine::Task<> PlayDouble();

  bool _enabled = true;
};

}  // namespace Packages
