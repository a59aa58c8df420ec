/*
 * Attacks by touch, in three ways that all strike through HitContacts: at each check, at each
 * check with a sound for the first hit, or when the clip reports a blow. The lists of targets are
 * ignored, since what counts is the contact with the area.
 */
#include "Features/Enemies/Attack/MeleeAttackers.hpp"

#include "Engine/Physics/Body.hpp"
#include "Features/Enemies/Attack/EnemyClosePendulumAttackComponent.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"

namespace Game::inline Enemies {

void DefaultEnemyAttacker::Init(float attackPower, AttackDescription& description) {
  EnemyAttacker::Init(attackPower, description);
  _sound = description.SoundType;
}

void DefaultEnemyAttacker::Destroyed() {
  if (_sound != SoundType::None) _audioService->TryStopSound(_sound);
}

void DefaultEnemyAttacker::Attack(const AttackList&) {
  _inAttackNow = HitContacts();
  if (!IsTotalStoppable || !_inAttackNow || _isRooted) return;
  // Rooting is done once and not undone here. It takes both steps: the body is held against
  // physics, and the mover is told to stop.
  _isRooted = true;
  if (auto* body = Object().Find<Body>()) body->SetFrozen(Body::FreezeAll);
  Object().Get<EnemyMover>().SetStopper(true);
}

void EnemyClosePendulumByFrameAttacker::Attack(const AttackList&) {
  // HitContacts stands first because it deals the damage; the other way round, blows would end
  // after the first sound.
  if (!HitContacts() || _isFirstImpactSoundPlayed) return;
  _isFirstImpactSoundPlayed = true;
  if (_description->FirstImpactSound != SoundType::None)
    _audioService->PlaySound(_description->FirstImpactSound);
}

void EnemyClosePendulumOnEventAttacker::Init(float attackPower, AttackDescription& description) {
  EnemyAttacker::Init(attackPower, description);
  // The description must have a pendulum attack, as it is used without a check.
  _attackEvent = description.ClosePendulumAttack->AttackEventCalled.Connect([this] { Attack({}); });
}

}  // namespace Game::inline Enemies
