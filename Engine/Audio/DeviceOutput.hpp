#pragma once
#include <cstdint>

#include "Engine/Audio/AudioOutput.hpp"

namespace Engine {

// The system's default sound device. While there is none it stays silent and looks for one every few seconds.
class DeviceOutput final : public AudioOutput {
 public:
  DeviceOutput() = default;
  ~DeviceOutput() override { Close(); }
  DeviceOutput(const DeviceOutput&) = delete;

  bool Advance(Mixer& mixer, float seconds) override;

 private:
  bool Open(Mixer& mixer);
  void Close();

  bool _isStarted = false;  // the sound system
  uint32_t _device = 0;
  float _untilNextTry = 0;  // seconds
  bool _toldOfSilence = false;
};

}  // namespace Engine
