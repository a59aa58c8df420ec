/*
 * Builds the laser's beams and stretches them from muzzle to target or from enemy to enemy. A main
 * ray is fed its target from outside and follows it in LateFrame; a ricochet reads the main ray's
 * state and shows itself only while that one is firing. Both leave the drawing to
 * LaserRayLengthComponent, and whether the beam's root is active serves as the firing state.
 */
#include "Features/Weapons/Laser/LaserRays.hpp"

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float DrawnBeamLength = 100 / ScreenFit::PixelsPerUnit;
constexpr float RaysFan = 0.5f;  // units between the lowest and the highest ray
constexpr float BeamPulse = 0.16f, BeamPulsesASecond = 11,
                FlareSpin = 520;  // part, a second, degrees a second
constexpr int RayOrder = 20;      // within the gun: above its parts

bool IsLiving(const Ref<Healthable>& enemy) { return enemy && enemy->IsAlive(); }

Vec2 MiddleOf(const Healthable& enemy) {
  return enemy.DamageColliderComponent().DamageableTransform().Position().XY();
}

// Hidden at first. The train's hit flash leaves it out.
LaserRayLengthComponent& AddBeam(SceneObject& parent, const std::string& drawing) {
  // The beam gets a child of its own, so it can be hidden while the component on the parent goes
  // on running.
  SceneObject& root = parent.AddChild("laser");
  root.SetActive(false);
  auto add = [&](const char* part, int order) -> SceneObject& {
    SceneObject& object = root.AddChild(part);
    object.Tag = "Unflashable";
    object.Add<SpriteRenderer>(drawing + "." + part, RayOrder + order);
    return object;
  };
  auto& length = root.Add<LaserRayLengthComponent>();
  length.beam = add("ray", 0);
  length.start = add("start", 1);
  length.end = add("end", 2);
  return length;
}

const Template RicochetRay{"RicochetRay", [](SceneObject& root) {
                             root.Add<SortingGroup>(OrderInLayerConstants::EffectUnderWeapon);
                             root.Add<AdditionalLaserRayViewComponent>().ray =
                                 AddBeam(root, "fx-laser-ricochet");
                           }};

// The lambda keeps the bare pointer, so the name has to outlive the template, as a string literal
// does.
Template MainRay(const char* drawing) {
  return {"LaserRay", [drawing](SceneObject& root) {
            auto& view = root.Add<LaserRayViewComponent>();
            view.AdditionalLaserRayViewTemplate = &RicochetRay;
            view.laserRoot = AddBeam(root, drawing);
          }};
}

}  // namespace

const Template& LaserRaysConfigs::GetRay(LaserRayType type) {
  // Made once and kept, so the returned references stay valid, also for rays made later.
  static const std::map<LaserRayType, Template> rays{{LaserRayType::Default, MainRay("fx-laser")},
                                                     {LaserRayType::Big, MainRay("fx-laser-big")}};
  return rays.at(type);
}

void LaserRayLengthComponent::SetLength(float length) {
  auto time = float(World::Current().Clock().GameTime());
  float pulse = 1 + BeamPulse * std::sin(time * BeamPulsesASecond * 2 * Pi);
  // Undoes the scale of the parents: 6 units under a scale of 1.5 are 4 local ones. The lower
  // bound keeps a scale of zero from dividing.
  float local = length / std::max(Object().WorldScale().x, 0.01f);  // a gun swells when it is new
  beam->SetLocalScale({local / DrawnBeamLength, pulse});
  start->SetLocalScale(pulse);
  end->SetLocalPosition({local, 0});
  // Runs against the pulse: while the start goes from 0.84 to 1.16, the end goes from 1.36 to
  // 1.04.
  end->SetLocalScale(2.2f - pulse);
  end->SetLocalAngle(std::fmod(time * FlareSpin, 360.0f));
}

// ---- the main ray

void LaserRayViewComponent::StartLaserVisual() {
  laserRoot->Object().SetActive(true);
  // Follow does nothing while the root is inactive, so it comes after. It places the beam before
  // the first LateFrame.
  Follow();
}

void LaserRayViewComponent::UpdateTargetPosition(Healthable& enemy, int rayIndex, int raysCount) {
  _healthable = enemy;
  _rayIndex = rayIndex;
  _raysCount = raysCount;
}

void LaserRayViewComponent::Follow() {
  // Runs for a hidden ray too, so the point is fresh when firing starts. Without a living enemy
  // the last point stays.
  if (IsLiving(_healthable)) {
    _attackPoint = MiddleOf(*_healthable);
    // Three rays end 0.25 below the middle, on it and 0.25 above. One ray is left out, as it would
    // divide by zero.
    if (_raysCount > 1) _attackPoint.y += RaysFan * (float(_rayIndex) / float(_raysCount - 1) - 0.5f);
  }
  if (!InAttackNow()) return;
  Vec2 way = _attackPoint - Object().Position().XY();
  // Rays of a fan each turn to their own point; a single one lies along the barrel.
  if (_raysCount > 1)
    Object().SetAngle(DegreesOf(way));
  else
    Object().SetLocalAngle(0);
  laserRoot->SetLength(way.Length());
}

// ---- ricochets

void AdditionalLaserRayViewComponent::LateFrame() {
  // Decided anew each frame, so a ricochet vanishes as soon as one of its enemies dies or the main
  // ray stops.
  ray->Object().SetActive(LaserRayView && LaserRayView->InAttackNow() && IsLiving(MainTarget) &&
                          IsLiving(From) && IsLiving(To));
  if (!IsShown()) return;
  // The main ray's point includes its offset in the fan, so the two beams meet.
  Vec2 start = StartsAtMainRay ? LaserRayView->AttackPoint() : MiddleOf(*From), way = MiddleOf(*To) - start;
  Object().SetPosition(start);
  Object().SetAngle(DegreesOf(way));
  ray->SetLength(way.Length());
}

}  // namespace Game::inline Weapons
