#pragma once
#include "Features/Aim/TapAimService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline Buffs {

// With its buff, hits on the tapped raider also hurt those next to it.
class AimNeighbourDamageResolver final : public Living {
 public:
  AimNeighbourDamageResolver();

 private:
  void OnAimTargetHit(Healthable& target, float damage);
  void ShowWave(SceneObject& marker);
  Task<> PlayWave(Ref<SceneObject> marker);

  Inject<TapAimService> _tapAimService;
  Inject<IPickedBuffs> _pickedBuffs;
  Inject<IEffectsService> _effectsService;
  Inject<IShakeCameraService> _shakeCameraService;

  Connection _hits;
  Ref<SceneObject> _waveMarker;
  double _nextWave = 0, _nextShake = 0;  // game time; another raider's wave doesn't wait
};

}  // namespace Game::inline Buffs
