/*
 * Moves thrown objects to their place of impact and applies what happens there. Arc objects get a
 * velocity in StartMove, look for the road on each physics step and finish in ForceDestroyObject,
 * which places them, calls Impact and then AfterImpact. The tweened hammer follows a fixed
 * sequence instead and leaves the strike to its thrower, while the blob hurts enemies during its
 * flight. The builders at the end create the colliders, bodies and drawings that these methods use
 * without checking, so an object has to come from its template.
 */
#include "Features/Passengers/Abilities/ThrownAttacks.hpp"

#include <cmath>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Extensions/TweenExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Passengers {

namespace {

constexpr float ForwardSpeed = 1.4f;  // units a second that every arc has besides its throw
constexpr float SpinSpread = 0.05f;
constexpr float MeteorBlowHeight = -2.5f - RoadsDrop, MeteorHoleHeight = -2.7f - RoadsDrop;
constexpr float MeteorTailAngle = -49;                                    // where its drawing flies to
constexpr float LeastHammerRise = 5, MostHammerRise = 6, HammerApex = 7;  // units; the apex is above the road
constexpr float HammerFlipSeconds = 0.1f;
constexpr float BlobSpeedSpread = 0.2f, BlobDestroyDelay = 1;

}  // namespace

// ---- the arc

void ArcAttackObject::StartMove() {
  // The fixed forward part for a bottle is 2 * -0.35 + 1.4 = 0.7 units a second. For a rock it is
  // 2 * -0.7 + 1.4 = 0, so a meteor's course starts from its throw vector alone.
  _rigidbody2D->SetVelocity(Vec2{2 * _sourceVelocity + ForwardSpeed, 0} + _weaponVector * vectorPower);
  // Varies the spin by 5 percent either way: a speed of 120 becomes 114 to 126.
  _rigidbody2D->SetAngularVelocity(GetRandom(1 - SpinSpread, 1 + SpinSpread) * rotationSpeed);
}

void ArcAttackObject::OnPhysicsStep() {
  if (TouchesRoad(*_bodyCollider)) ForceDestroyObject(*this);
}

void ArcAttackObject::ForceDestroyObject(BaseAttackObject&) {
  // When EndFlight refuses, the flight is already over. This keeps Impact from running twice if
  // the road and the end of the lifetime both lead here.
  if (!EndFlight()) return;
  // Has to come before Impact, because the impacts read their place from the object.
  Object().SetPosition(ImpactPlace());
  Impact();
  if (IsActive()) AfterImpact();  // a kill may have ended the level
}

// Lifts a body that has sunk below the middle road back up to it. One whose time ran out in the
// air keeps its height.
Vec2 ArcAttackObject::ImpactPlace() const {
  Vec2 place = _rigidbody2D->Position();
  return {place.x, std::max(place.y, MiddleRoadHeight)};
}

EffectPlayer* ArcAttackObject::PlayInLevel(EffectName effect, Vec2 place) const {
  return PlayEffectUnder(_effectsService, effect, _effectsHolder->GetLevelEffectsRoot(), place);
}

// Relies on ForceDestroyObject having moved the object to the impact place. The result may be
// null, so a caller that goes on to use the effect must check it.
EffectPlayer* ArcAttackObject::Shatter(EffectName effect) const {
  Vec2 place = Object().Position().XY();
  PlayEffectUnder(_effectsService, _onDiedGroundHoleEffectName, _effectsHolder->GetRoadEffectsRoot(), place);
  _shakeCameraService->GrenadeBoomShake();
  return PlayInLevel(effect, place);
}

// ---- bottles

void MolotovAttackObject::Impact() {
  if (EffectPlayer* effect = Shatter(EffectName::MolotovGrenadeBlow)) {
    auto& fire = MolotovBoosterBlow::On(*effect);
    fire.SetGroundBurningDuration(_groundBurningDuration);
    fire.Init(_damageData);
  }
  // Stands outside the condition above, so enemies are hit even if there was no effect to show.
  ForEachVictim(FindInArea(), Victims(), [this](Healthable& enemy) { Hit(enemy, _damageData); });
}

void FrostMolotovAttackObject::Impact() {
  Shatter(EffectName::FrostMolotovBlow);
  StunEffectData ice = StunEffectData::Ice();
  ice.PreserveAspect = ice.IsFlash = true;
  // Takes over just the tag of the usual filter and asks for living enemies, since a stun is of no
  // use to dead ones.
  ForEachVictim(FindInArea(), {.tag = Victims().tag, .livingOnly = true},
                [&](Healthable& enemy) { _stunWithEffectService->Activate(enemy, _effectDuration, ice); });
}

void AlchemistAttackObject::Impact() {
  Shatter(EffectName::AlchemistBlow);
  ForEachVictim(FindInArea(), Victims(), [this](Healthable& enemy) {
    // Each enemy needs damage data of its own, as the amount depends on its full health, not on
    // what is left: 20 percent of 150 is always 30.
    Hit(enemy, std::make_shared<DamageData>(_healMultiplier * enemy.HealthComponent().FullHealth(),
                                            DamageType::AOE));
  });
}

// ---- meteors

void MeteorAttackObject::StartMove() {
  // AfterImpact hid the view at the end of the last flight, and a pooled meteor comes back hidden.
  viewObject->SetActive(true);
  ArcAttackObject::StartMove();
  trailParticle->Play();
}

void MeteorAttackObject::LateFrame() {
  Vec2 velocity = _rigidbody2D->Velocity();
  // Set anew each frame because the root keeps spinning. Subtracting the drawing's own angle lines
  // it up with the flight: straight down is -90, which gives -90 + 49 = -41 degrees.
  if (IsFlying()) tail->SetAngle(DegreesOf(velocity) - MeteorTailAngle);
}

void MeteorAttackObject::Impact() {
  // Only x comes from the landing. Both effects have fixed heights, with the hole 0.2 units below
  // the blow.
  float x = Object().Position().x;
  PlayEffectUnder(_effectsService, EffectName::WizardMeteorExplosionHole,
                  _effectsHolder->GetRoadEffectsRoot(), {x, MeteorHoleHeight});
  _shakeCameraService->BossJumpShake();
  EffectPlayer* effect = PlayInLevel(EffectName::MeteorBlow, {x, MeteorBlowHeight});
  // The damage travels with the blow, so without an effect there is none to deal.
  if (!effect) return;
  Blow* blow = effect->Object().Find<Blow>();
  // Adds a blow just when the effect has none, so an effect that is used again doesn't gather
  // several.
  if (!blow) blow = &effect->Object().Add<Blow>();
  blow->radius = attackArea->WorldShape().radius;
  blow->isPoolable = true;
  blow->Init(_damageData);
}

// Replaces the immediate return to the pool: the rock vanishes and stops moving, while the trail's
// last particles live on until HandBackLater is done.
void MeteorAttackObject::AfterImpact() {
  viewObject->SetActive(false);
  _rigidbody2D->SetSimulated(false);
  trailParticle->StopEmitting();
  StartRoutine(HandBackLater(), "The end of a meteor");
}

Task<> MeteorAttackObject::HandBackLater() {
  co_await Seconds(DESTROY_DELAY);
  // HandBack goes straight to the base class. ForceDestroyObject of the arc would stop at
  // EndFlight, as this flight has already ended.
  HandBack();
}

void StunMeteorAttackObject::InitStun(float seconds) {
  _stunDuration = seconds;
  // Built at the first call and kept, so later throws of the same object change just the duration.
  if (!_stunMechanism) _stunMechanism.emplace(&*_effectsService);
}

void StunMeteorAttackObject::Impact() {
  PlayInLevel(EffectName::MeteorStunEffect, Object().Position().XY());
  _shakeCameraService->GrenadeBoomShake();
  // The search uses the box around the circle, so its corners count too: a radius of 1.6 covers
  // 3.2 by 3.2 units.
  Bounds area = attackArea->WorldBounds();
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Box(area.Center(), area.Size()), ContactFilterSource::EnemyBase(),
                                     found);
  // value() throws if InitStun was never called.
  ForEachVictim(found, {.tag = "Enemy"},
                [this](Healthable& enemy) { _stunMechanism.value().ApplyStun(enemy, _stunDuration); });
}

// ---- the hammer

void ThorHammerAttackObjectTween::Throw() { Throw(GetRandom(MinRandomXOffset, MaxRandomXOffset)); }

void ThorHammerAttackObjectTween::Throw(float xOffset) {
  SceneObject& train = _towerHolder->Tower->Object();
  // The path is worked out in the train's own space, so the hammer keeps its lead while the train
  // drives on.
  Vec2 start = train.ToLocal(Object().Position().XY());
  // The height is capped: from 1.5 a rise of 5.8 would reach 7.3, so the apex is set to 7.
  Vec2 apex{start.x + xOffset, std::min(start.y + GetRandom(LeastHammerRise, MostHammerRise), HammerApex)};
  // Measured from the train's origin and not from the hand. The road's height is a world value, so
  // the train's is taken off.
  Vec2 landing{xOffset, MiddleRoadHeight - train.Position().y};
  // The time grows with the apex's distance from the train's origin: for {4.5, 6} that is 7.5
  // units, and at 0.07 seconds a unit the rise takes 0.525 seconds.
  float rise = firstMoveDuration * apex.Length();

  view->SetLocalScale(0.5f);
  sparks->SetLocalScale(0.8f);
  TweenScale(*view, 1, rise / 2).Ease(Ease::OutBack);
  TweenScale(*sparks, 1.2f, 0.06f).Forever(Loop::BackAndForth);
  // Appended moves run one after the other, and each joined turn runs along with the move before
  // it. With a rotationZ of -540 the flip ends at -720, a whole number of turns, so the hammer
  // lands upright to its drawing.
  Sequence(*this)
      .Append(MoveInTargetLocalSpace(Object(), train, apex, rise).Ease(firstMoveEase))
      .Join(TweenSpin(Object(), rotationZ, rise).Ease(rotationEase))
      .Append(MoveInTargetLocalSpace(Object(), train, landing, secondMoveDuration).Ease(Ease::InBack))
      .Join(TweenTurn(Object(), rotationZ - 180, HammerFlipSeconds).Ease(Ease::InOutSine))
      .OnDone([this] {
        // The callback is moved out before it runs, because the strike releases the hammer and
        // Released clears OnHit. Otherwise the function would be destroyed while it is still
        // executing.
        if (auto strike = std::exchange(OnHit, nullptr)) strike(*this);
      });
}

// ---- the blob

void PlasmaGunAttackObject::InitPlasmaBooster(float acidDamage, float flyBubbleDamage) {
  _acidDamage = acidDamage;
  _flyBubbleDamage = flyBubbleDamage;
  Object().Get<SortingGroup>().SetOrder(OrderInLayerConstants::FrontRoadEffect);
}

void PlasmaGunAttackObject::StartMove() {
  // The factor lies between 0.8 and 1.2, so blobs of one burst spread out along the way.
  _rigidbody2D->AddImpulse(_weaponVector * vectorPower * GetRandom(1 - BlobSpeedSpread, 1 + BlobSpeedSpread));
  // Drops trail points from before the throw, which would otherwise be joined to the new path.
  _trailRend->Clear();
}

void PlasmaGunAttackObject::OnPhysicsStep() {
  // Runs on every step, so the blob meets the same enemy many times; HitOnce keeps that to one
  // hit. It comes before the road test, so enemies at the landing place are still hit.
  ForEachVictim(FindInArea(), Victims(), [this](Healthable& enemy) { HitOnce(enemy); });
  // The order matters: EndFlight changes the state of the flight and may be asked only once the
  // road is touched.
  if (!TouchesRoad(*attackArea) || !EndFlight()) return;
  SpawnBoosterHitBlow();
  _viewObject->SetActive(false);
  _rigidbody2D->SetSimulated(false);
  Object().DestroyAfter(BlobDestroyDelay);
}

void PlasmaGunAttackObject::AddDamageLogicTo(Healthable& enemy) {
  auto stun = _buffs.find(BuffIdentifiers::PlasmaGunStunBuffIdentifier);
  // The buff may be missing or hold an empty function, and calling an empty one would throw.
  if (stun != _buffs.end() && stun->second) stun->second(enemy);
}

void PlasmaGunAttackObject::SpawnBoosterHitBlow() {
  _audioService->PlaySound(WeaponSoundType::PlasmaGunBooster);
  EffectPlayer* effect = PlayEffectUnder(_effectsService, EffectName::PlasmaBoosterBlow,
                                         _effectsHolder->GetLevelEffectsRoot(), Object().Position().XY());
  if (!effect) return;
  auto& blow = PlasmaBoosterBlow::On(*effect);
  blow.SetEffectsService(_effectsHolder->GetRoadEffectsRoot());
  blow.InitPlasmaDamage(_acidDamage, _flyBubbleDamage);
  blow.Init(_damageData);
  blow.AddBuffEffects(_buffs);
}

// ---- templates

namespace {

constexpr float ThrownLifetime = 4;  // seconds

// areaRadius decides who is hit and bodyRadius what touches the road. Blobs have no separate body
// circle, so their last number isn't used.
struct ThrownBody {
  float vectorPower, sourceVelocity;
  float areaRadius, bodyRadius;  // units
};
constexpr ThrownBody Bottle{4.5f, -0.35f, 2, 0.1f}, Rock{14, -0.7f, 1.6f, 0.3f}, Blob{6, 0, 0.3f, 0};

Collider& AddCircleTrigger(SceneObject& root, float radius) {
  auto& collider = root.Add<Collider>();
  collider.SetShape(Shape::Circle({}, radius));
  collider.SetTrigger(true);
  return collider;
}

// Puts together what all physics-driven objects share. The arcs get two circles on one root,
// because a bottle's area of 2 units would reach the road long before its body of 0.1 does.
template <class T>
T& AddThrown(SceneObject& root, const ThrownBody& body) {
  root.SetLayer("bullet");
  root.Add<SortingGroup>();
  T& thrown = root.Add<T>();
  thrown._rigidbody2D = root.Add<Body>();
  thrown.attackArea = AddCircleTrigger(root, body.areaRadius);
  thrown.vectorPower = body.vectorPower;
  thrown._sourceVelocity = body.sourceVelocity;
  thrown._timeToDestroy = ThrownLifetime;
  // Must be decided at compile time, as the blob's class has no _bodyCollider.
  if constexpr (std::is_base_of_v<ArcAttackObject, T>)
    thrown._bodyCollider = AddCircleTrigger(root, body.bodyRadius);
  return thrown;
}

template <class T>
T& AddBottle(SceneObject& root, std::string_view drawing) {
  T& bottle = AddThrown<T>(root, Bottle);
  bottle._onDiedGroundHoleEffectName = EffectName::GrenadeHole;
  AddFigure(root, drawing);
  return bottle;
}

// Serves both meteor classes. The view has to be there before its tail can be looked up in it.
template <class T>
void BuildMeteor(SceneObject& root) {
  T& meteor = AddThrown<T>(root, Rock);
  meteor.rotationSpeed = 120;
  meteor.viewObject = AddFigure(root, "fx-meteor");
  meteor.tail = PartOf(*meteor.viewObject, "tail");
  meteor.trailParticle = AddEffect(root, "meteor-trail", -1);
}

void BuildMolotov(SceneObject& root) {
  AddBottle<MolotovAttackObject>(root, "fx-molotov")._groundBurningDuration = 2.5f;
}

// Gets neither body nor collider, since tweens alone move it.
void BuildHammer(SceneObject& root) {
  root.Add<SortingGroup>(OrderInLayerConstants::LongDamageEffects);
  auto& hammer = root.Add<ThorHammerAttackObjectTween>();
  hammer.firstMoveDuration = 0.07f;
  hammer.secondMoveDuration = 0.35f;
  hammer.rotationZ = -540;
  hammer.view = AddFigure(root, "fx-hammer");
  hammer.view->SetLocalAngle(180);  // it falls head first
  hammer.sparks = PartOf(*hammer.view, "sparks");
}

void BuildBlob(SceneObject& root) {
  auto& blob = AddThrown<PlasmaGunAttackObject>(root, Blob);
  blob._viewObject = AddFigure(root, "fx-plasma-big");
  blob._trailRend = root.Add<Trail>(-1);
}

}  // namespace

// These constants are visible to other sources because the header declares them extern; a const at
// namespace scope is otherwise local to its own source.
const Template MolotovTemplate{"Molotov", BuildMolotov};
const Template MeteorTemplate{"Meteor", BuildMeteor<MeteorAttackObject>};
const Template ThorHammerTemplate{"ThorHammer", BuildHammer};
const Template FrostMolotovTemplate{
    "FrostMolotov", [](SceneObject& root) { AddBottle<FrostMolotovAttackObject>(root, "fx-frost-flask"); }};
const Template AlchemistTemplate{
    "Alchemist", [](SceneObject& root) { AddBottle<AlchemistAttackObject>(root, "fx-flask"); }};
const Template StunMeteorTemplate{"StunMeteor", BuildMeteor<StunMeteorAttackObject>};
const Template PhysicsHammerTemplate{
    "PhysicsHammer", [](SceneObject& root) { AddBottle<ThorHammerAttackObject>(root, "fx-hammer"); }};
const Template PlasmaBlobTemplate{"PlasmaBlob", BuildBlob};

}  // namespace Game::inline Passengers
