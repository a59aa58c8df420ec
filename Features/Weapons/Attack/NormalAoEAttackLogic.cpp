#include "Features/Weapons/Attack/NormalAoEAttackLogic.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"

namespace Game::inline Weapons {

void NormalAoEAttackLogic::StartAttackFlow() { StartRoutine(AttackCycle(), "streaming"); }

void NormalAoEAttackLogic::EndAttackFlow() {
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
  _attack = std::make_shared<CallPerSecond>([this] { DealDamageInArea(); },
                                            _weapon->Stats.AttacksPerSecond.Value(), true);
  IsAttack.SetValue(true);
}

void NormalAoEAttackLogic::EndStream() {
  if (!IsAttack) return;
  if (CurrentStream) CurrentStream->Stop();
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
  // A hit may end the flow, and with it the timer.
  if (auto attack = _attack) attack->Update(World::Current().Clock().FrameSeconds());
}

// Damage first, then buffs.
void NormalAoEAttackLogic::DealDamageInArea() {
  if (!CurrentStream || !IsAttack) return;
  ContactFilterSource filter(_weapon->Stats.IsEnemy ? WeaponLayersType::playerWithRoads
                                                    : WeaponLayersType::enemyWithRoads);
  World::Current().Physics().Overlap(*CurrentStream->attackCollider, filter.Layers, _contactResults);
  ForEachVictim(_contactResults, {}, [this](Healthable& victim) {
    Ref<Healthable> target = victim;
    victim.TakeDamage(GetDamageData(*_weapon));
    if (target) _weapon->ApplyBuffTo(*target);
  });
}

}  // namespace Game::inline Weapons
