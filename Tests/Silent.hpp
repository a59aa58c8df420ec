/*
 * Lets small tests run game code without sound, effects, camera shakes or shop offers. The types
 * here fill the interfaces with calls that return at once, tasks that finish without waiting, and
 * answers such as no, null or 0. SilentServices binds them in one container, and a test's own
 * container names it as parent, so it has to be created first and destroyed last.
 */
#pragma once
#include <optional>

#include "Features/AbTest/IAbTestService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game {

// Both lookups give null, so code under test has to cope with an effect that isn't there.
struct NoEffects final : IEffectsService {
  EffectPlayer* GetEffect(EffectName) override { return nullptr; }
  EffectPlayer* GetUIEffect(EffectName) override { return nullptr; }
  Task<> Initialize() override { co_return; }
};

// Not final, unlike the other services here, so a test can derive from it and override the few
// calls it wants to watch.
struct NoAudio : IAudioService {
  void Initialize() override {}
  void PlaySound(SoundName, float, bool, MixerType, std::optional<float>) override {}
  void TrySoftStopSound(SoundName) override {}
  void TryFadeOutSound(SoundName, float) override {}
  void TryStopSound(SoundName) override {}
  void StopFirstAddedSound(SoundName) override {}
  void OverlapSound(SoundName, float, float, float, int) override {}
  bool IsMusicPlayed() const override { return false; }
  void PlayMusic(MusicSoundType) override {}
  void UnpauseMusic(MusicSoundType) override {}
  void PauseMusic() override {}
  void StopMusic() override {}
  void UpdateMusicVolume(bool) override {}
  void SetThemeMusicMuted(bool) override {}
  void PlayThemeMusic(MusicSoundType, bool) override {}
  Task<> PauseThemeMusic() override { co_return; }
  void SetBattle(bool) override {}
  void PlayMainMenuMusic() override {}
  Task<> PauseMainMenuMusic() override { co_return; }
  Task<> PlayFinalTrainMovement() override { co_return; }
  void PopupFilterSounds(bool) override {}
  void PopupDisableFilter(bool) override {}
  void ResetPopupFilter() override {}
  void SetGameplayState(bool) override {}
};

struct NoShakes final : IShakeCameraService {
  void GrenadeBoomShake() override {}
  void BossJumpShake() override {}
  void BossLongTrill() override {}
  void PlayerDeathShake() override {}
  void EnemyTowerDestroyShake() override {}
  void NuclearExplosionShake() override {}
  void TapAim() override {}
  void AimShockWave() override {}
  void SampleShake(float, Vec2, int, float) override {}
};

struct AbFlags final : IAbTestService {
  // Needed because the constructor below would otherwise leave the type without a default one, and
  // the binding passes no feature.
  AbFlags() = default;
  explicit AbFlags(AbFeature on) : on(on) {}
  // An empty optional equals no feature, so by default this is false for all of them; AbFlags(x)
  // makes it true for x alone.
  bool IsEnabled(AbFeature feature) override { return feature == on; }
  std::optional<AbFeature> on;
};

struct NoOffers final : IShopOffersService {
  const ShopProductConfig* GetProduct(ShopOfferType) override { return nullptr; }
  bool IsActive(ShopOfferType) override { return false; }
  bool IsVisibleInShop(ShopOfferType) override { return false; }
  bool IsHubIconVisible(ShopOfferType) override { return false; }
  bool IsOfferSkinUnavailable(std::string_view) override { return false; }
  int64_t GetTimeLeft(ShopOfferType) override { return 0; }
  bool IsNoAdsInEffect() override { return false; }
  std::optional<int64_t> NoAdsTimeLeft() override { return 0; }
  bool IsNoAdsWithoutTickets() override { return false; }
  Task<> TryAutoShow() override { co_return; }
  Task<> ShowOffer(ShopOfferType) override { co_return; }
  Task<> ShowTriggeredOffer(ShopOfferType) override { co_return; }
  void NotifyLevelStarted() override {}
  void NotifyShopOpened() override {}
  void HandleGemsShortage() override {}
};

// Effects, audio, vibration, shakes and offers that do nothing, A/B flags that are off, for small tests. What
// is made while it lives finds them, and a test's own container takes it as its parent.
struct SilentServices : Container {
  SilentServices() : Container("silent") {
    Bind<NoEffects, IEffectsService>();
    Bind<NoAudio, IAudioService>();
    Bind<VibrationService, IVibrationService>();
    Bind<NoShakes, IShakeCameraService>();
    Bind<NoOffers, IShopOffersService>();
    Bind<AbFlags, IAbTestService>();
  }

 private:
  // Opened before the binds in the constructor body and closed before the Container base is
  // destroyed, because members live inside the lifetime of their base.
  Scope _scope{this};
};

}  // namespace Game
