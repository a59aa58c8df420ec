#pragma once
#include "Scripts/GeneralServices/AssetManagement/AssetLoadContainer.hpp"

namespace Game::inline Sounds {

// The rules by which one sound is played. Times are seconds.
struct ExtraSoundData {
  float Delay = 0;  // before it begins
  bool LimitCount = false;
  int MaxCount = 0;              // so many at once, with LimitCount
  float DelayAfter = 0;          // so long it counts as playing after its end
  float MinPlayInterval = 0;     // between two starts, in real time
  bool MuteSame = false;         // a new one silences those that still play
  float PitchRandomPercent = 0;  // 0.1: as fast as 0.9 to 1.1
  bool LowersGuns = false;       // while it is heard
};
BOOST_DESCRIBE_STRUCT(ExtraSoundData, (),
                      (Delay, LimitCount, MaxCount, DelayAfter, MinPlayInterval, MuteSame, PitchRandomPercent,
                       LowersGuns))

// One row of the catalogue. The files lie below Assets/Audio.
struct SoundData {
  using Clip = AssetLoadContainer<Engine::AudioClip>;

  std::string Type;  // the member's name in its enumeration
  Clip AudioClip;
  std::vector<Clip> RandomClips;  // when there are any, each play takes one of them
  Clip AssetLoadContainerAudio;   // music that is there only while its place is loaded
  float Volume = 1;
  ExtraSoundData Extra;

  // Of a theme: for each of its clips the same bars, played calmly. They are heard between battles.
  struct Calm {
    Clip Clip;
    int Bars = 1;  // in the whole clip
  };
  std::vector<Calm> CalmClips;

  // One of those that ship with the game; nothing when it is missing.
  std::shared_ptr<const Engine::AudioClip> GetAudioClip() const;
};
BOOST_DESCRIBE_STRUCT(SoundData::Calm, (), (Clip, Bars))
BOOST_DESCRIBE_STRUCT(SoundData, (),
                      (Type, AudioClip, RandomClips, AssetLoadContainerAudio, Volume, Extra, CalmClips))

struct SoundsConfig {
  std::vector<SoundData> Sounds;
};
BOOST_DESCRIBE_STRUCT(SoundsConfig, (), (Sounds))

}  // namespace Game::inline Sounds
