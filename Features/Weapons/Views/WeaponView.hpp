#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/Weapons/Views/WeaponAnimator.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// The particles of a gun: at rest, while it fires, and at each shot.
class WeaponEffectComponent final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> idleParticles, attackParticles, shotParticles;
  Ref<SceneObject> floatingPivot;  // sways while the gun fires

  void PlayStartAttackEffects();
  void PlayStartIdleEffects();
  void PlayShotEffect();
};

// What is seen of a gun.
class WeaponView : public Component {
 public:
  // ---- set by the template
  Ref<WeaponEffectComponent> EffectComponent;
  Ref<class WeaponSprites> Sprites;    // of guns in slots
  Ref<SceneObject> attackSourcePoint;  // the muzzle: shots leave along its x axis
  Ref<SceneObject> rotationRoot;       // what turns towards the target; none: the whole view
  Ref<class SortingGroup> SortingGroup;
  Ref<SceneObject> recoiling;          // jumps back at each shot
  Ref<WeaponAnimator> weaponAnimator;  // of guns that have clips

  SceneObject& rotationRootPoint() const { return rotationRoot ? *rotationRoot : Object(); }

  void SetAttack(bool attack);
  void Shoot();  // recoil and muzzle fire
  void Reload();
  void ResetAnimationPose();
};

}  // namespace Game::inline Weapons
