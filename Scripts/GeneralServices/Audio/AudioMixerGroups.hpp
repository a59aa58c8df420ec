/*
 * Finds the mixer's groups by path at compile time, so that players can pick one without a search
 * at run time.
 */
#pragma once
#include "Engine/Audio/AudioGroups.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Sounds {

struct AudioMixerGroups {
  static constexpr const Engine::AudioGroup* ThemeMusic =
      Engine::FindAudioGroup("Master/MainGroup/ThemeMusic");

  static constexpr const Engine::AudioGroup* Get(MixerType type) {
    // The enum's value is the index: a new or moved MixerType needs the same change here.
    constexpr const Engine::AudioGroup* groups[] = {
        Engine::FindAudioGroup("Master/MainGroup/Music"),  Engine::FindAudioGroup("Master/MainGroup/SFX"),
        Engine::FindAudioGroup("Master/MainGroup/UI"),     Engine::FindAudioGroup("Master/MainGroup/Weapons"),
        Engine::FindAudioGroup("Master/MainGroup/Skills"), Engine::FindAudioGroup("Master/Overlap")};
    return groups[int(type)];
  }
};

}  // namespace Game::inline Sounds
