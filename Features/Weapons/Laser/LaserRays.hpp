#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Weapons {

enum class LaserRayType { Default = 0, Big = 1, Blue = 2 };

struct LaserRaysConfigs {
  // It has a LaserRayViewComponent. Blue has no template, and throws.
  static const Template& GetRay(LaserRayType type);
};

// A beam along its object's x axis, with a flare at either end.
class LaserRayLengthComponent final : public Component {
 public:
  // ---- set by the template
  Ref<SceneObject> beam, start, end;

  void SetLength(float length);  // units; each frame, for it also flickers
};

// One ray from the laser's muzzle to its target.
class LaserRayViewComponent final : public Component {
 public:
  // ---- set by the template
  const Template* AdditionalLaserRayViewTemplate = nullptr;  // of the ricochets
  Ref<LaserRayLengthComponent> laserRoot;

  void StartLaserVisual();
  void FinishLaserVisual() { laserRoot->Object().SetActive(false); }
  bool InAttackNow() const { return laserRoot->Object().IsActive(); }
  // Several rays fan out over the enemy.
  void UpdateTargetPosition(Healthable& enemy, int rayIndex, int raysCount);
  Vec2 AttackPoint() const { return _attackPoint; }  // it stays where an enemy died

 protected:
  void LateFrame() override { Follow(); }

 private:
  void Follow();

  Ref<Healthable> _healthable;
  Vec2 _attackPoint;
  int _rayIndex = 0, _raysCount = 1;
};

// A ricochet from one enemy to another. It is seen while its main ray is, and all three enemies live.
class AdditionalLaserRayViewComponent final : public Component {
 public:
  Ref<LaserRayLengthComponent> ray;  // set by the template

  Ref<LaserRayViewComponent> LaserRayView;
  Ref<Healthable> MainTarget, From, To;
  bool StartsAtMainRay = false;  // otherwise in the middle of From

  bool IsShown() const { return ray->Object().IsActive(); }

 protected:
  void LateFrame() override;
};

}  // namespace Game::inline Weapons
