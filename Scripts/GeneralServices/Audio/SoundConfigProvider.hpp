/*
 * Owns the catalogue's rows and finds them by name for the players.
 */
#pragma once
#include <unordered_map>

#include "Engine/Data/Settings.hpp"
#include "Scripts/GeneralServices/Audio/ISoundConfigProvider.hpp"

namespace Game::inline Sounds {

class SoundConfigProvider final : public ISoundConfigProvider {
 public:
  explicit SoundConfigProvider(SoundsConfig config = LoadSettings<SoundsConfig>("Audio/sounds"));

  SoundData* Get(SoundName sound) override;

 private:
  Task<> LoadClips(SoundData& sound);

  Inject<IAssetLoadService> _assets;
  SoundsConfig _config;
  // Keys and pointers both lead into _config, so its rows must not be added to, removed or renamed
  // after the constructor.
  std::unordered_map<std::string_view, SoundData*> _sounds;  // by name
};

}  // namespace Game::inline Sounds
