#pragma once
#include "Engine/Data/JsonMath.hpp"
#include "Features/Levels/Locations/LocationType.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Levels {

// One place: all that makes it differ from the others. The rows stand in Assets/Locations.json.
struct LocationConfig {
  LocationType Type{};
  std::string DisplayName;                 // in statistics
  std::string NameLocalizationKey;         // of the name that players see
  std::string Pictures;                    // the group that has its layers: "ruins"
  std::vector<std::string> ZombiePreview;  // who is seen on its card in the lobby, from back to front
  std::string Boss;                        // a row of Assets/Bosses.json
  Vec2 Sun;                                // pixels from the upper left of the screen at the start of a run
  // "snow" plays the effect weather-snow. Each has two emitters, so that all places weigh the same.
  std::string Weather;
  Color ShadowColor{0.23f, 0.14f, 0.22f, 0.4f};
  MusicSoundType AmbientMusic = MusicSoundType::Ambience;
  MusicSoundType ThemeMusic = MusicSoundType::Gameplay;
  SoundType AdditionalAmbient = SoundType::None;

  std::string LevelPreview() const { return "place-" + Pictures; }  // on that card
};
BOOST_DESCRIBE_STRUCT(LocationConfig, (),
                      (Type, DisplayName, NameLocalizationKey, Pictures, ZombiePreview, Boss, Sun, Weather,
                       ShadowColor, AmbientMusic, ThemeMusic, AdditionalAmbient))

// All places.
struct LocationsConfig {
  std::vector<LocationConfig> Locations;

  static LocationsConfig Load();                       // those that ship with the game
  const LocationConfig* Get(LocationType type) const;  // nothing when there is none
};
BOOST_DESCRIBE_STRUCT(LocationsConfig, (), (Locations))

}  // namespace Game::inline Levels
