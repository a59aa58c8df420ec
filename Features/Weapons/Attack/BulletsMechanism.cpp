/*
 * Times a gun's shots and sends its bullets off. BulletsMechanismComponent passes physics steps to
 * its current mechanism, which counts time, takes bullets from the service and launches them
 * through the shared ShootingMechanismData. Init must come before an attack; after that the
 * component is driven either by StartAttack and StopAttack or by a property given to Follow.
 */
#include "Features/Weapons/Attack/BulletsMechanism.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Features/Weapons/Bullets/BaseBullet.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float RowDistance = 0.2f;   // units between the bullets of a volley
constexpr float SprayOffset = 0.25f;  // units up or down
constexpr int SprayTurn = 15;         // degrees to either side
constexpr float SprayScatter = 0.2f;  // part of size and speed

}  // namespace

void ShootingMechanismData::Launch(BaseBullet& bullet, const Shot& shot) const {
  float angle = BulletPoint->Angle() + shot.turn;
  bullet.Object().SetPosition(BulletPoint->Position().XY() + shot.offset);
  bullet.Object().SetAngle(angle);
  // A hit given with the shot is used as it is; otherwise DamageData is called for this bullet
  // alone, so bullets of one volley don't share a roll.
  bullet.Init(Weapon.Get(), DirectionOf(angle), shot.hit ? shot.hit : DamageData(), shot.speedScale);
}

// ---- the mechanisms

void BulletShootingMechanism::StartAttackFlow() {
  _timePassed = 0;
  Shoot();
}

void BulletShootingMechanism::Update(float seconds) {
  _timePassed += seconds;
  if (_timePassed < _data.ShootCooldown) return;
  // The surplus is dropped and one update fires at most once, so a pause rounds up to whole steps:
  // a cooldown of 0.05 at steps of 0.02 gives a shot every 0.06 seconds.
  _timePassed = 0;
  Shoot();
}

void BulletShootingMechanism::Shoot() {
  _data.Launch();
  _data.TellFired();
}

void MultipleBulletsShootingMechanism::Shoot() {
  // Told once for the whole volley, not for each bullet.
  _data.TellFired();
  Vec2 across = DirectionOf(_data.BulletPoint->Angle() + 90);
  // Offsets are centred on the muzzle: 3 bullets stand at -0.2, 0 and 0.2, and 4 at -0.3, -0.1,
  // 0.1 and 0.3.
  for (int i = 0; i < _count; ++i)
    _data.Launch(_data.BulletInstantiateFunc(),
                 {.offset = across * ((float(i) - float(_count - 1) / 2) * RowDistance)});
}

void BulletsRangeShootingMechanism::Update(float seconds) {
  _timePassed += seconds;
  if (_timePassed < _shootCooldown) return;
  _timePassed = 0;
  _data.TellFired();
  BaseBullet& bullet = _data.BulletInstantiateFunc();
  bullet.Object().SetLocalScale(GetRandom(1 - SprayScatter, 1 + SprayScatter));
  _data.Launch(bullet, {.offset = {0, GetRandom(-SprayOffset, SprayOffset)},
                        .turn = float(GetRandom(-SprayTurn, SprayTurn)),
                        .speedScale = GetRandom(1 - SprayScatter, 1 + SprayScatter)});
  // Drawn anew after each shot, which keeps the spray uneven.
  _shootCooldown = GetRandom(MinShootCooldown, MaxShootCooldown);
}

// ---- the component

void BulletsMechanismComponent::Init(Weapon* weapon, SceneObject& bulletPoint,
                                     std::function<DamagePtr()> damageData,
                                     std::function<void()> onBulletFired) {
  SetEnabled(false);
  _data = {.BulletInstantiateFunc = [this]() -> BaseBullet& { return _bulletsService->Get(_bulletType); },
           .BulletPoint = bulletPoint,
           .ShootCooldown = GetShootCooldown(weapon),
           .Weapon = weapon,
           .DamageData = std::move(damageData),
           .OnBulletFired = std::move(onBulletFired)};
  // The mechanism gets a copy of the data, so later changes to _data don't reach it.
  _mechanism = std::make_shared<BulletShootingMechanism>(_data);
}

void BulletsMechanismComponent::Follow(const NotifiedProperty<bool>& isAttack) {
  _following = isAttack.OnValueChanged.Connect([this](bool isOn) { SetEnabled(isOn); });
  // The connection reports only changes, so the present value has to be applied by hand.
  SetEnabled(isAttack);
}

float BulletsMechanismComponent::GetShootCooldown(const Weapon* weapon) {
  if (!weapon) return DefaultShootCooldown;
  // 4 attacks a second give a cooldown of 0.25 seconds. A rate of 0 or less would give no usable
  // cooldown and takes the default.
  if (float rate = weapon->Stats.AttacksPerSecond.Value(); rate > 0) return 1 / rate;
  Console::Error("Attacks_per_sec is not set for {}, fallback to {}s cooldown",
                 EnumName(weapon->AttackType()), DefaultShootCooldown);
  return DefaultShootCooldown;
}

void BulletsMechanismComponent::StartAttack() {
  _attackEnded = false;
  // A component kept on by pending shots is enabled already, and enabling it again would not start
  // the flow, so Enabled is called directly.
  if (IsEnabled())
    Enabled();
  else
    SetEnabled(true);
}

void BulletsMechanismComponent::StopAttack() {
  _attackEnded = true;
  if (_mechanism) _mechanism->EndAttackFlow();
  // With shots pending it stays enabled, and PhysicsStep switches it off once they have left.
  if (!HasPendingShots()) SetEnabled(false);
}

// Here and below, the copy outlives a replacement that a shot brings about.
void BulletsMechanismComponent::Enabled() {
  if (auto mechanism = _mechanism) mechanism->StartAttackFlow();
}

void BulletsMechanismComponent::PhysicsStep() {
  if (auto mechanism = _mechanism) mechanism->Update(World::Current().Clock().StepSeconds());
  if (_attackEnded && !HasPendingShots()) SetEnabled(false);
}

}  // namespace Game::inline Weapons
