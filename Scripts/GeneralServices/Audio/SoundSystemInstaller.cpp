/*
 * Registers the parts of the sound system with the container, which gives them to each other
 * through their Inject members.
 */
#include "Scripts/GeneralServices/Audio/SoundSystemInstaller.hpp"

#include "Scripts/GeneralServices/Audio/AudioService.hpp"
#include "Scripts/GeneralServices/Audio/SoundConfigProvider.hpp"
#include "Scripts/GeneralServices/Audio/WeaponLaserAudioController.hpp"
#include "Scripts/GeneralServices/Audio/WeaponMachineGunAudioController.hpp"
#include "Scripts/GeneralServices/Audio/WindowSoundMuffler.hpp"

namespace Game::inline Sounds {

void SoundSystemInstaller::Install(Container& container) {
  // Bound with its interface, since the players ask for ISoundConfigProvider and not for the
  // class.
  container.Bind<SoundConfigProvider, ISoundConfigProvider>();
  container.Bind<AudioVolumeController>();
  container.Bind<MixerLowpassController>();
  container.Bind<PopupMusicFilter>();
  // Limits and stops reach only voices that this player began itself, so its users have to share
  // one.
  container.Bind<SfxPlayer>();
  container.Bind<MusicPlayer>();
  container.Bind<GamePauseAudioHandler>();
  container.Bind<AliveMobsLoopAudioController>();
  container.Bind<WeaponLaserAudioController>();
  container.Bind<WeaponCryoFlameAudioController>();
  container.Bind<WeaponMachineGunAudioController>();
  container.BindEager<AudioService, IAudioService>();
  // Nobody calls it: it works through the signals that its constructor connects, so it has to be
  // made unasked.
  container.BindEager<WindowSoundMuffler>();
}

}  // namespace Game::inline Sounds
