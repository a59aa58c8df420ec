/*
 * Indexes the rows of the settings by name and starts to load their clips as soon as it is made.
 * Get only looks up, so it may hand out a row whose clips are still loading.
 */
#include "Scripts/GeneralServices/Audio/SoundConfigProvider.hpp"

namespace Game::inline Sounds {

SoundConfigProvider::SoundConfigProvider(SoundsConfig config) : _config(std::move(config)) {
  for (SoundData& sound : _config.Sounds) {
    // The first row of a name wins; a later one is logged, and its clips aren't loaded.
    if (_sounds.try_emplace(sound.Type, &sound).second)
      Run(LoadClips(sound), "the sound " + sound.Type);
    else
      Log::Audio::Error("Duplicate sound: {0}", sound.Type);
  }
}

Task<> SoundConfigProvider::LoadClips(SoundData& sound) {
  // A row may do without this clip, for example when it has RandomClips.
  if (sound.AudioClip.IsValid()) co_await sound.AudioClip.Load(*_assets);
  for (SoundData::Clip& clip : sound.RandomClips) co_await clip.Load(*_assets);
  for (SoundData::Calm& calm : sound.CalmClips) co_await calm.Clip.Load(*_assets);
}

SoundData* SoundConfigProvider::Get(SoundName sound) {
  auto found = _sounds.find(sound.Text());
  if (found != _sounds.end()) return found->second;
  Log::Audio::Error("Can't find sound with type: {0}", sound.Text());
  return nullptr;
}

}  // namespace Game::inline Sounds
