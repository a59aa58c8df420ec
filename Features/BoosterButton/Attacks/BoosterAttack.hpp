#pragma once

#include <optional>
#include <vector>

#include "Engine/Physics/Physics.hpp"
#include "Features/Buffs/ReactorBuffs.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline BoosterButton {

// What the attacks of all boosters have in common. Each goes back to its pool by itself.
class BoosterAttack : public BaseAttackObject {
 public:
  // Calls for each living enemy in the area. It stops when a kill ends the level.
  template <class Call>
  void ForEachEnemyIn(const Shape& area, Call call) {
    World::Current().Physics().Overlap(area, _contactFilterSource.Layers, contactResults);
    ForEachVictim(contactResults, {.tag = _contactFilterSource.Tag, .livingOnly = true},
                  [&](Healthable& enemy) {
                    if (IsActive()) call(enemy);
                  });
  }

 protected:
  static constexpr float CowcatcherTip = 2.4f;     // units ahead of the train
  static constexpr float ScreenSideOffset = 0.3f;  // units left free at the right edge

  // The table's value times the booster's multiplier, its buffs, and the train's bonus at this moment.
  DamagePtr MakeHit(BoosterType booster, float value, DamageType type) const;
  static DamagePtr MakeHit(float damage, DamageType type);
  // From the lowest road up to a height above the middle one.
  static Shape OverTheRoads(float left, float right, float height);

  void PlaySkillSound(SoundType sound) const { _audioService->PlaySound(sound, 0, false, MixerType::Skills); }
  // Among the enemies, and no longer than the level lasts.
  void PlayEffect(EffectName name, Vec2 place, int order) const;

  Inject<IAudioService> _audioService;
  Inject<IEffectsService> _effectsService;
  Inject<IEffectsHolderProvider> _effectsHolder;
  Inject<IVibrationService> _vibrationService;
  Inject<IShakeCameraService> _shakeCameraService;
  Inject<ICameraService> _cameraService;

 private:
  Inject<IRunBoostersService> _runBoosters;
  Inject<ReactorAbilityDamageHolder> _reactorAbilityDamageHolder;
  Inject<OutcomeDamageBonusHolder> _outcomeDamageBonusHolder;
  InGame<ILevelContext> _levelContext;
  const ContactFilterSource _contactFilterSource{WeaponLayersType::onlyEnemy};
  std::vector<Collider*> contactResults;
};

// The rows in which crystals stand and drops land, from the front of all roads to behind them.
struct RoadRow {
  float height;
  int order;
};
extern const std::array<RoadRow, 4> RoadRows;

}  // namespace Game::inline BoosterButton
