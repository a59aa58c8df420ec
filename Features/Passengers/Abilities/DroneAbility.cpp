/*
 * Lets a passenger send a gun drone ahead of the train. The ability takes a drone from the attack
 * pool, hangs it on the train and passes on its start, reset, upgrades and targets. The drone
 * flies out and back along x while it bobs along y, and the bullet drone keeps its number of
 * bullets in step with a getter from the ability. Since the pool can take the drone back first,
 * the ability checks through OwnDrone that it still hangs on the train before using it again.
 */
#include "Features/Passengers/Abilities/DroneAbility.hpp"

#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Passengers {
namespace {

// Ahead of the train, clear of the wheelhouse, and in the world's height. Each further drone adds a unit to
// both.
constexpr Vec2 FlightOffset{2.4f, 6 - RoadsDrop};
constexpr float FlightAmplitude = 3;  // units
constexpr float FlyOutSeconds = 2.5f;
constexpr float ReturnSecondsPerUnit = 2;
constexpr float BobDepth = 0.1f, BobSeconds = 1;
constexpr float RotorSeconds = 0.06f;
constexpr float DroneScale = 1.3f;
constexpr float PilotSignSeconds = 0.4f;  // until his gesture points the way

}  // namespace

// ---- Drone

void Drone::Initialize(Number, int dronesCount) {
  // The third drone of a train gets dronesCount 2 and so hangs at 2.4 + 2 = 4.4 ahead, 2 units
  // higher than the first. x is added to the drone's present place, so the caller has to put it at
  // the train's origin beforehand; y is set outright.
  const Vec2 offset = FlightOffset + Vec2{1, 1} * float(dronesCount);
  Object().SetPosition(Vec2{Object().Position().x + offset.x, offset.y});
  _startLocalPosition = Object().LocalPosition().XY();
  DroneIndex = dronesCount;
  // A drone from the pool can still have the turn and scale of its last use.
  smoothRotation->Object().SetLocalAngle(0);
  Object().SetLocalScale(1);
  Pump();
  // Both of these are tweens of the drone's component, which a pump leaves alone.
  TweenValue(offset.y, offset.y - BobDepth, BobSeconds,
             [this](float y) { Object().SetPosition(Vec2{Object().Position().x, y}); })
      .Ease(Ease::InOutSine)
      .Forever(Loop::BackAndForth)
      .Target(*this);
  TweenValue(1, 0.2f, RotorSeconds,
             [this](float width) {
               for (const Ref<SceneObject>& rotor : rotors) rotor->SetLocalScale({width, 1});
             })
      .Forever(Loop::BackAndForth)
      .Target(*this);
}

void Drone::StartAttackFlow() {
  ActivateAttack();
  FlyTo(_startLocalPosition.x + FlightAmplitude, FlyOutSeconds);
}

void Drone::End() {
  // The time goes with the distance: about 6 seconds from the full 3 units, and 3 from half way.
  // Firing stops at once, not on arrival.
  FlyTo(_startLocalPosition.x,
        Distance(Object().LocalPosition().XY(), _startLocalPosition) * ReturnSecondsPerUnit);
  DeactivateAttack();
}

void Drone::FlyTo(float localX, float seconds) {
  // An earlier flight would fight the new one over x. Only x is changed here, because the bobbing
  // tween sets y.
  _flight.Kill();
  _flight = TweenValue(Object().LocalPosition().x, localX, seconds,
                       [this](float x) { Object().SetLocalPosition({x, Object().LocalPosition().y}); })
                .Ease(Ease::InOutSine)
                .Target(*this);
}

void Drone::UpdateTargets(const Targets& enemies) {
  if (!smoothRotation->Target()) smoothRotation->TrySetTarget(GetRandom(enemies).Get());
}

void Drone::Pump() { PumpAnim::Pump(Object()); }

// ---- BulletDrone

const Template BulletDrone::ObjectTemplate{
    "Drone", [](SceneObject& root) {
      root.Add<SortingGroup>(OrderInLayerConstants::Drone);
      auto& drone = root.Add<BulletDrone>();
      SceneObject& figure = AddFigure(root, "fx-bird-box");
      figure.SetLocalScale(DroneScale);
      drone.rotors = {PartOf(figure, "drone/rotor"), PartOf(figure, "drone/rotor-2")};
      drone.smoothRotation = PartOf(figure, "gun").Add<SmoothRotation>();
      drone.attackSourcePoint = PartOf(figure, "gun/muzzle");
      drone._bulletsMechanismComponent = root.Add<BulletsMechanismComponent>();
      drone._bulletsMechanismComponent->SetEnabled(false);
    }};

void BulletDrone::Initialize(Number getHitValue, int dronesCount) {
  Drone::Initialize(getHitValue, dronesCount);
  // The hit value is asked for anew with each DamageData, so later changes of it count without
  // another Init.
  _bulletsMechanismComponent->Init(nullptr, *attackSourcePoint, [getHitValue] {
    return std::make_shared<DamageData>(getHitValue(), DamageType::DirectHit);
  });
  _bulletsMechanismComponent->SetBullets(BulletType::DefaultMachinegunBullet);
  // Counts are at least 1, so -1 matches none of them and makes the next ApplyBulletsCount build a
  // mechanism.
  _appliedBulletsCount = -1;
}

void BulletDrone::SetAbilityValues(Count getBulletsCount) {
  _getBulletsCount = std::move(getBulletsCount);
  _appliedBulletsCount = -1;
  ApplyBulletsCount();
}

// Runs on each physics step while the gun is on, so an unchanged count returns early. Going from 3
// to 4 stores 4 and makes a new mechanism, which has to be started here if the gun is on, because
// the attack began with the old one.
void BulletDrone::ApplyBulletsCount() {
  const int count = _getBulletsCount ? std::max(_getBulletsCount(), 1) : 1;
  if (std::exchange(_appliedBulletsCount, count) == count) return;
  BulletsMechanismComponent& gun = *_bulletsMechanismComponent;
  gun.ReplaceMechanism(
      std::make_shared<MultipleBulletsShootingMechanism>(gun.ShootingMechanismData(), count));
  if (gun.IsEnabled()) gun.ShootingMechanism().StartAttackFlow();
}

void BulletDrone::ActivateAttack() {
  ApplyBulletsCount();
  _bulletsMechanismComponent->SetEnabled(true);
}

void BulletDrone::DeactivateAttack() {
  _bulletsMechanismComponent->SetEnabled(false);
  smoothRotation->DisposeAndReset();
}

void BulletDrone::PhysicsStep() {
  if (_bulletsMechanismComponent->IsEnabled()) ApplyBulletsCount();
}

void BulletDrone::Released() {
  _bulletsMechanismComponent->SetEnabled(false);
  smoothRotation->ResetTarget();
  // The getter holds a pointer to the ability, so a drone in the pool mustn't keep it.
  _getBulletsCount = nullptr;
}

// ---- DroneAbility

void DroneAbility::Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) {
  BaseFightStageAbility::Initialize(passengerView, std::move(data));
  passengerView.PassengerAnimator->SetAttackStyle(BlockPassengerAnimator::AttackStyle::Cast,
                                                  PilotSignSeconds);
  if (SceneObject* drawn = passengerView.Object().FindChild("body/figure/torso/drone"))
    drawn->SetActive(false);

  // Drones are counted where they hang, so each train begins without any.
  _train = _towerHolder->Tower->Object();
  // Counted before the new drone joins the train, or it would count itself: the first gets 0, the
  // second 1.
  const int dronesCount = int(_train->FindAllBelow<Drone>(Search::WithInactive).size());
  _drone = _attackPoolService->Get<Drone>(AttackType::BulletDrone);
  _drone->Object().SetParent(_train.Get(), Keep::LocalPlace);
  _drone->Object().SetLocalPosition({});
  _drone->Initialize([this] { return HitValue(); }, dronesCount);
  SetAbilityValues();
}

void DroneAbility::SetAbilityValues() {
  _drone->SetAbilityValues([this] { return Data().CurrentAbilityCount(); });
}

// The end of a level takes the drone back to its pool before the ability is cleaned up.
Drone* DroneAbility::OwnDrone() const {
  return _drone && _train && _drone->Object().Parent() == _train.Get() ? _drone.Get() : nullptr;
}

// Finishes at once; the drone goes on attacking until Reset calls it home.
Task<> DroneAbility::InvokeAbility(CancelToken) {
  PassengerView()->PassengerAnimator->PlayAttack();
  if (Drone* drone = OwnDrone()) drone->StartAttackFlow();
  co_return;
}

void DroneAbility::Reset() {
  BaseFightStageAbility::Reset();
  if (Drone* drone = OwnDrone()) drone->End();
}

void DroneAbility::Upgrade() {
  if (!OwnDrone()) return;
  SetAbilityValues();
  _drone->Pump();
}

void DroneAbility::UpdateTargets(const Targets& enemies) {
  if (Drone* drone = OwnDrone()) drone->UpdateTargets(enemies);
}

void DroneAbility::CleanUp() {
  BaseFightStageAbility::CleanUp();
  ReturnDrone();
}

void DroneAbility::ReturnDrone() {
  Drone* drone = OwnDrone();
  // Cleared even if the drone is no longer the ability's own, so a second call finds nothing to
  // return.
  _drone = nullptr;
  if (!drone) return;
  // A train that is hidden or being destroyed gets no blast. It's played before the release, while
  // the drone's position is still the one where it hung.
  if (_train->IsActiveInScene() && !_train->IsBeingDestroyed())
    if (EffectPlayer* blast = PlayEffectUnder(_effectsService, EffectName::DestroyBlock, _train.Get(),
                                              drone->Object().Position().XY()))
      blast->SetOrder(OrderInLayerConstants::EnemyDiedEffect);
  drone->TryToRelease();
}

}  // namespace Game::inline Passengers
