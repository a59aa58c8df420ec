/*
 * Burns enemies in two ways: by a status that counts the power of all flamethrowers, and by a
 * patch of burning road. FireGroundBuff takes the patch from the pool, places it and calls Play.
 * From then on it runs by itself: its routine times the fire, and its physics steps deal the
 * damage.
 */
#include "Features/Buffs/Chips/Flamethrower/FlamethrowerChips.hpp"

#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Buffs {
namespace {

constexpr float FireGroundAhead = 4.5f;  // units from the train's middle to its own
constexpr Vec2 FireGroundSize{4, 1.4f};  // around the middle road: it covers all three

}  // namespace

// Adds up the power at the time of the hit: guns of 10 and 15 with a bonus of 20 percent give 30.
// Empty slots and other weapons fail the cast or the type check.
float FlamethrowerFireToEnemyBuff::GetDamage() const {
  float power = 0;
  for (const Ref<Weapon>& weapon : _gameplayHolder->Tower->AllWeapons())
    if (auto* gun = dynamic_cast<BlockWeapon*>(weapon.Get());
        gun && gun->Kind.BlockWeaponType == BlockWeaponType::FlameThrower)
      power += gun->Stats.AttackPower.Value();
  return WithBonus(power);
}

void FireGroundBuff::ApplyBuff(Healthable&) {
  const double now = World::Current().Clock().GameTime();
  // The burning time is checked before the roll, so hits during a fire neither prolong it nor
  // start another. A duration of 0 or less starts none.
  if (now < _burnsUntil || !_weapon->TowerTransform || !RollPercent(Value(1)) || Value(2) <= 0) return;
  _burnsUntil = now + Value(2);
  auto& fire = _attackPoolService->Get<FireGround>(AttackType::FireGround);
  fire.Object().SetPosition({_weapon->TowerTransform->Position().x + FireGroundAhead, MiddleRoadHeight});
  fire.Play(Value(2), Value(0) * OutgoingPower());
}

const Template FireGround::Made{
    "FireGround", [](SceneObject& root) {
      root.Add<FireGround>()._particles = {
          AddEffect(root, "fire-ground-back", OrderInLayerConstants::RoadEffects + 1),
          AddEffect(root, "fire-ground-front", OrderInLayerConstants::FrontRoadEffect)};
    }};

void FireGround::Play(float duration, float damagePerSecond) {
  // One hit carries the share of one physics step: 100 a second at steps of 0.02 seconds makes 2.
  _damageData =
      std::make_shared<DamageData>(damagePerSecond * World::Current().Clock().StepSeconds(), DamageType::AOE);
  StartRoutine(BurnFor(duration), "The burning road");
}

Task<> FireGround::BurnFor(float duration) {
  MolotovBurnParticlesDurationSetter::On(*this).SetParticlesDuration(duration);
  for (const Ref<ParticleSystem>& flames : _particles) flames->Play();
  co_await Seconds(duration);
  // Damage ends here, but the object is kept until the last particles have faded, or they would be
  // cut off.
  _damageData.reset();
  co_await Until(
      [this] { return std::ranges::none_of(_particles, [](auto& one) { return one->IsPlaying(); }); });
  TryToRelease();
}

void FireGround::PhysicsStep() {
  if (!IsBurning()) return;
  World::Current().Physics().Overlap(Shape::Box(Object().Position().XY(), FireGroundSize),
                                     ContactFilterSource::EnemyBase(), _contactResults);
  // The hit is captured by value, so it stays valid even if the member is reset while victims are
  // being struck.
  ForEachVictim(_contactResults, {.tag = "Enemy"},
                [hit = _damageData](Healthable& enemy) { enemy.TakeDamage(hit); });
}

}  // namespace Game::inline Buffs
