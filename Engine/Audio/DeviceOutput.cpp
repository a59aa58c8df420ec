#include "Engine/Audio/DeviceOutput.hpp"

#include <SDL.h>

#include "Engine/Audio/Mixer.hpp"
#include "Engine/Core/Console.hpp"

namespace Engine {
namespace {

constexpr float TryAgainAfter = 3;  // seconds
constexpr int BufferFrames = 1024;  // 23 ms; with less it crackles on a busy machine

void Fill(void* mixer, uint8_t* stream, int bytes) {
  static_cast<Mixer*>(mixer)->Render(reinterpret_cast<StereoFrame*>(stream),
                                     bytes / int(sizeof(StereoFrame)));
}

}  // namespace

bool DeviceOutput::Advance(Mixer& mixer, float seconds) {
  if (_device && SDL_GetAudioDeviceStatus(_device) == SDL_AUDIO_PLAYING) return true;
  Close();
  _untilNextTry -= seconds;
  if (_untilNextTry > 0) return false;
  _untilNextTry = TryAgainAfter;
  if (Open(mixer)) return true;
  Close();
  if (!_toldOfSilence) Console::Message("No sound device answers, so the game is silent for now");
  _toldOfSilence = true;
  return false;
}

// The sound system is started anew each time, since the device may have come with a new sound server.
bool DeviceOutput::Open(Mixer& mixer) {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  _isStarted = true;
  if (SDL_GetNumAudioDevices(0) == 0) return false;
  SDL_AudioSpec wanted{};
  wanted.freq = Mixer::Rate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = BufferFrames;
  wanted.callback = Fill;
  wanted.userdata = &mixer;
  _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (_device) SDL_PauseAudioDevice(_device, 0);
  return _device != 0;
}

void DeviceOutput::Close() {
  if (_device) SDL_CloseAudioDevice(_device);
  if (_isStarted) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  _device = 0;
  _isStarted = false;
}

}  // namespace Engine
