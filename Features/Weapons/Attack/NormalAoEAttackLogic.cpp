/*
 * Runs a stream weapon in bursts and hurts what its area touches. AttackCycle switches the stream
 * on for AttackTime and off for ReloadTime; while it is on, EveryFrame stretches it to the road
 * and moves a timer on, which calls DealDamageInArea. IsAttack is the shared state that tells the
 * methods whether a burst is under way. Initialize must come before the flow starts.
 */
#include "Features/Weapons/Attack/NormalAoEAttackLogic.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float StreamReachAhead = 3.8f;  // units from the train's middle: the first rows at the cowcatcher

}  // namespace

void NormalAoEAttackLogic::SetStream(const Template& stream) {
  if (CurrentStream) CurrentStream->Object().Destroy();
  SceneObject& muzzle = *Object().Get<Weapon>().View->attackSourcePoint;
  CurrentStream = Instantiate<AoEStream>(stream, {.Parent = &muzzle});
  // A stream swapped in during a burst has missed StartStream and would stay dark until the next
  // one.
  if (IsAttack) CurrentStream->Play();
}

// A gun rises with each new block, so its stream grows.
void NormalAoEAttackLogic::ReachTheRoad() {
  if (!CurrentStream || !_weapon->TowerTransform) return;
  Vec2 axle = _weapon->View->rotationRootPoint().Position().XY();
  Vec2 road{_weapon->TowerTransform->Position().x + StreamReachAhead, LowerRoadHeight};
  // Measured from the axle, because the muzzle moves as the gun turns while its distance from the
  // axle stays the same. With the road 5 units away and the stream starting at 1, it must reach 4.
  CurrentStream->Reach(Distance(axle, road) - Distance(axle, CurrentStream->Object().Position().XY()));
}

void NormalAoEAttackLogic::StartAttackFlow() { StartRoutine(AttackCycle(), "streaming"); }

void NormalAoEAttackLogic::EndAttackFlow() {
  // Stopping the routine alone would leave the stream on, since a cancelled cycle never gets to
  // its own EndStream.
  EndStream();
  StopRoutines();
}

Task<> NormalAoEAttackLogic::AttackCycle() {
  for (;;) {
    StartStream();
    co_await Seconds(_weapon->Stats.AttackTime.Value());
    EndStream();
    co_await Seconds(_weapon->Stats.ReloadTime.Value());
  }
}

void NormalAoEAttackLogic::StartStream() {
  if (CurrentStream) CurrentStream->Play();
  if (_weapon->View->EffectComponent) _weapon->View->EffectComponent->PlayStartAttackEffects();
  _weapon->View->SetAttack(true);
  if (_weapon->AttackType() == AttackType::Flamethrower)
    _audioService->PlaySound(WeaponSoundType::Flamethrower);
  if (_weapon->AttackType() == AttackType::CryoFlame && _cryoFlameAudioController)
    _cryoFlameAudioController->AddAttackingFlamethrower();
  // The rate is read here, once for each burst.
  _attack = std::make_shared<CallPerSecond>([this] { DealDamageInArea(); },
                                            _weapon->Stats.AttacksPerSecond.Value(), true);
  IsAttack.SetValue(true);
}

void NormalAoEAttackLogic::EndStream() {
  // Makes a second call harmless, as when the flow ends and the component is then destroyed. It
  // also keeps the cryo sound's count balanced, with one removal for each addition.
  if (!IsAttack) return;
  if (CurrentStream) CurrentStream->Stop();
  // The view may already be gone when this is called from Destroyed.
  if (_weapon->View) {
    if (_weapon->View->EffectComponent) _weapon->View->EffectComponent->PlayStartIdleEffects();
    _weapon->View->SetAttack(false);
  }
  if (_weapon->AttackType() == AttackType::CryoFlame && _cryoFlameAudioController)
    _cryoFlameAudioController->RemoveAttackingFlamethrower();
  _attack.reset();
  IsAttack.SetValue(false);
}

void NormalAoEAttackLogic::EveryFrame() {
  if (IsAttack) ReachTheRoad();
  // A hit may end the flow, and with it the timer.
  if (auto attack = _attack) attack->Update(World::Current().Clock().FrameSeconds());
}

// Damage first, then buffs.
void NormalAoEAttackLogic::DealDamageInArea() {
  // An earlier hit may have ended the burst while the timer still had calls to make.
  if (!CurrentStream || !IsAttack) return;
  ContactFilterSource filter(_weapon->Stats.IsEnemy ? WeaponLayersType::playerWithRoads
                                                    : WeaponLayersType::enemyWithRoads);
  World::Current().Physics().Overlap(*CurrentStream->attackCollider, filter.Layers, _contactResults);
  ForEachVictim(_contactResults, {}, [this](Healthable& victim) {
    // The hit may destroy the victim. This reference then turns empty and the buff is skipped,
    // where the plain one would dangle.
    Ref<Healthable> target = victim;
    victim.TakeDamage(GetDamageData(*_weapon));
    if (target) _weapon->ApplyBuffTo(*target);
  });
}

}  // namespace Game::inline Weapons
