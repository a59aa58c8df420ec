/*
 * Writes the mix to a 16-bit stereo WAV file, driven by the game's frame lengths instead of a
 * sound device. Each Advance renders and appends as many frames as the time calls for.
 */
#include "Engine/Audio/WavOutput.hpp"

#include <cmath>
#include <stdexcept>
#include <vector>

#include "Engine/Audio/Mixer.hpp"

namespace Engine {

WavOutput::WavOutput(const std::filesystem::path& file) : _file(file, std::ios::binary) {
  if (!_file) throw std::runtime_error("cannot write " + file.string());
  // Holds the place of the real header, so that the samples begin behind it.
  WriteHeader();
}

// The header says how long the sound is, so it is written once more in the end.
WavOutput::~WavOutput() {
  _file.seekp(0);
  WriteHeader();
}

bool WavOutput::Advance(Mixer& mixer, float seconds) {
  _seconds += seconds;
  // Counted from the total time, so rounding never adds up: 64 steps of 1/64 s give 44100 frames,
  // not 64 times 689, which is 44096.
  std::vector<StereoFrame> frames(size_t(std::llround(_seconds * Mixer::Rate) - _frames));
  mixer.Render(frames.data(), int(frames.size()));
  _frames += int64_t(frames.size());
  std::vector<int16_t> samples;
  for (StereoFrame frame : frames)
    for (float side : {frame.left, frame.right}) samples.push_back(int16_t(std::lround(side * 32767)));
  _file.write(reinterpret_cast<const char*>(samples.data()),
              std::streamsize(samples.size() * sizeof(int16_t)));
  return true;
}

void WavOutput::WriteHeader() {
  constexpr uint32_t FrameBytes = 4;
  // The fields fall on their natural alignment, so there is no padding and the header has 44
  // bytes.
  struct {
    char riff[4] = {'R', 'I', 'F', 'F'};
    uint32_t rest;
    char wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    uint32_t formatBytes = 16;
    uint16_t plain = 1, channels = 2;
    uint32_t rate = Mixer::Rate, bytesASecond = Mixer::Rate * FrameBytes;
    uint16_t frameBytes = FrameBytes, bits = 16;
    char data[4] = {'d', 'a', 't', 'a'};
    uint32_t dataBytes;
  } header;
  header.dataBytes = uint32_t(_frames) * FrameBytes;
  // The size leaves out the first 8 bytes, the RIFF mark and the size itself: 735 frames make 2940
  // bytes of data and 2976 here.
  header.rest = header.dataBytes + sizeof header - 8;
  _file.write(reinterpret_cast<const char*>(&header), sizeof header);
}

}  // namespace Engine
