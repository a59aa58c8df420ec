#pragma once
#include <functional>

#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Cards {

// The explosions that some raiders carry. They reach three units far.
class EnemyDropBlowService final {
 public:
  void DefaultBlow(Vec3 position);  // kills
  void CryoBlow(Vec3 position);     // takes half of the full health and freezes who is left

 private:
  void Blow(Vec2 center, EffectName effect, WeaponSoundType sound,
            const std::function<void(Healthable&)>& hit) const;

  Inject<IEffectsService> _effectsService;
  Inject<IAudioService> _audioService;
  Inject<IShakeCameraService> _shakeCameraService;
  Inject<IStunWithEffectService> _stunWithEffectService;
  Inject<IVibrationService> _vibrationService;
};

}  // namespace Game::inline Cards
