#pragma once
#include <cstdint>
#include <filesystem>
#include <fstream>

#include "Engine/Audio/AudioOutput.hpp"

namespace Engine {

// Records a run, also a fast one, exactly as long as its frames together.
class WavOutput final : public AudioOutput {
 public:
  explicit WavOutput(const std::filesystem::path& file);
  ~WavOutput() override;

  bool Advance(Mixer& mixer, float seconds) override;

 private:
  void WriteHeader();

  std::ofstream _file;
  double _seconds = 0;
  int64_t _frames = 0;
};

}  // namespace Engine
