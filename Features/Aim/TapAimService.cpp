/*
 * Turns taps into one shared target for all weapons of the tower. A tap goes through CheckTap to
 * SetAim, which picks an enemy or, in a boss fight, the boss's open weak point, marks it, listens
 * to its events and writes it into each weapon's attack token. The target's death, another tap or
 * a reset undoes this. DropTarget also takes the mark off, while Forget only lets go of target and
 * events. With the feature switched off, Update does nothing and GetWeaponTargets offers weak
 * points to the weapons instead.
 */
#include "Features/Aim/TapAimService.hpp"

#include "Features/Aim/NearestTarget.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/EnemiesTowers/EnemyTower.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/PlayerAttackInputArea.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Aim {
namespace {

void ShowAim(BaseEnemy& enemy, bool isAim) {
  if (enemy.AimOnEnemy) enemy.AimOnEnemy->SetActiveState(isAim);
}

// Those whose fall is worth a word.
bool HasKillWord(const BaseEnemy& enemy) {
  return !dynamic_cast<const EnemyTower*>(&enemy) && enemy.DropType != EnemyDropType::none &&
         enemy.DropType != EnemyDropType::chest;
}

}  // namespace

void TapAimService::Initialize() {
  _aimPointerHint.ResetNoTapTimer();
  // Read once here, so a later change of the configuration has no effect until this runs again.
  _isTapAimDisabled = _abTestService->IsEnabled(AbFeature::NoTapAim);
}

void TapAimService::Update() {
  if (_isTapAimDisabled) return;
  CheckTap();
  // A tutorial that holds the hint counts as no attack, which hides the hand.
  _aimPointerHint.Tick(_isAttackFlow && !TutorialHintHold, _allEnemies);
  // Guns that were mounted after the tap join in.
  if (!_target || !_towerHolder->Tower) return;
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons())
    if (weapon && weapon->AimAttackToken.aimTarget != _target.Get())
      weapon->AimAttackToken.aimTarget = _target;
}

void TapAimService::CheckTap() {
  if (!_isAttackFlow || !_input || !_input->WentDown() || !_gameUIHolder->GamePanel) return;
  const Ref<PlayerAttackInputArea>& area = _gameUIHolder->GamePanel->PlayerAttackInputArea;
  if (area && area->PointerDownInArea()) SetAim(area->MousePosition());
}

// Wherever the tap lands, it goes to the open weak point. The boss takes the point's share himself.
void TapAimService::BossCheckToBlowAim(Vec2 tap) {
  AimHealthable* point = GetNearestBossWithAim(tap, _allEnemies).second;
  if (!point) return;
  _audioService->PlaySound(SoundType::CharacterChooseTarget, 0, false, MixerType::Weapons);
  // The same point may be tapped again, as nothing here checks for it. The old mark must therefore
  // go before the new one is set, or the point would end up unmarked.
  DropTarget();
  point->AimState(true);
  _target = point;
  Watch(*point);
  SetTargetToAllWeapons(point, false);
}

void TapAimService::SetAim(Vec2 tap) {
  // While there is a boss in the list, ordinary enemies can't be chosen by tap.
  if (FindBoss(_allEnemies)) return BossCheckToBlowAim(tap);
  BaseEnemy* chosen = GetNearestTarget(tap, _allEnemies);
  // A second tap on the same target changes nothing, nor does a tap on nothing while there is no
  // target.
  if (_target == chosen) return;
  DropTarget();
  // A tap inside the area that hits nobody releases the target and leaves the weapons without one.
  if (!chosen) return SetTargetToAllWeapons(nullptr, false);
  _audioService->PlaySound(SoundType::CharacterChooseTarget, 0, false, MixerType::Weapons);

  _target = chosen;
  if (chosen->DropType != EnemyDropType::none) {
    chosen->SetDefaultSpritesLayer();
    if (_enemyDropService) _enemyDropService->OnDropChosen(*chosen);
    // Only taps on a carrier or on a shield not yet marked restart the hint's timer; a tap on a
    // plain enemy doesn't count as useful.
    _aimPointerHint.ResetNoTapTimer();
  } else {
    Vibrate(HapticPreset::SoftImpact);
  }
  auto* shield = dynamic_cast<AimHealthable*>(chosen);
  // A shield whose mark is already active goes to the other branch, so AimState isn't called on it
  // again.
  if (shield && !(shield->AimOnEnemy && shield->AimOnEnemy->IsActive())) {
    shield->AimState(true);
    Vibrate(HapticPreset::RigidImpact);
    _aimPointerHint.ResetNoTapTimer();
  } else {
    ShowAim(*chosen, true);
  }
  Watch(*chosen);
  _effectsService->PlayAt(EffectName::Aim, tap);
  // The multiplier flag goes to the weapons together with the target, so the next choice without
  // such a drop clears it.
  SetTargetToAllWeapons(chosen, chosen->DropType == EnemyDropType::damageMult);
}

void TapAimService::Watch(BaseEnemy& target) {
  // Events of the former target must go first, or its later death would release the new target.
  _targetEvents.Clear();
  _targetEvents += target.OnDied.Connect([this] { OnTargetDied(); });
  _targetEvents += target.DamageComponent().OnDamageTaken.Connect([this](const DamagePtr& hit) {
    if (_target) OnAimTargetHit(*_target, hit->Damage);
  });
}

void TapAimService::Forget() {
  _targetEvents.Clear();
  _target = nullptr;
}

// For a target that is still alive and may carry a mark. Without a target it only clears the
// events.
void TapAimService::DropTarget() {
  if (BaseEnemy* target = _target.Get()) {
    if (auto* shield = dynamic_cast<AimHealthable*>(target))
      shield->AimState(false);
    else
      ShowAim(*target, false);
  }
  Forget();
}

void TapAimService::OnTargetDied() {
  if (!_target) return;
  if (_target->AimOnEnemy) {
    // The view is taken before WasKilled, so that the balloon's place is found without asking the
    // mark again.
    Ref<AimOnEnemyView> view = _target->AimOnEnemy->View;
    _target->AimOnEnemy->WasKilled();
    if (view && HasKillWord(*_target))
      _effectsService->PlayAt(EffectName::KillSpeechBalloon, view->Object().Position());
  }
  _shakeCameraService->TapAim();
  Vibrate(HapticPreset::RigidImpact);
  // Forget and not DropTarget, since WasKilled has already dealt with the mark.
  Forget();
  SetTargetToAllWeapons(nullptr, false);
}

// Either change lets go of the target without touching its mark. A start also clears the weapons'
// target; an end hides the hand and resets the damage multiplier.
void TapAimService::SetAttackFlowFlag(bool isAttackFlow) {
  _isAttackFlow = isAttackFlow;
  Forget();
  if (isAttackFlow) return SetTargetToAllWeapons(nullptr, false);
  _aimPointerHint.Hide();  // no Update follows when the run has ended
  if (_attackMultService) _attackMultService->ResetMult();
}

// For a reset in the middle of play: unlike the two functions around it, this takes the mark off
// the target.
void TapAimService::ResetAim() {
  DropTarget();
  SetTargetToAllWeapons(nullptr, false);
  _aimPointerHint.ResetNoTapTimer();
}

void TapAimService::ResetOnLevelEnd() {
  Forget();
  // With an empty list, neither a tap nor the hint can find an enemy of the ended level.
  _allEnemies.clear();
  _aimPointerHint.Hide();
}

// Null clears the target. Without a tower nothing is written, but Update gives a target that is
// still held to weapons that come later.
void TapAimService::SetTargetToAllWeapons(BaseEnemy* target, bool isDamageMult) {
  if (!_towerHolder->Tower) return;
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons()) {
    if (!weapon) continue;
    weapon->AimAttackToken.aimTarget = target;
    weapon->AimAttackToken.isDamageMult = isDamageMult;
  }
}

// With tap aim on, the list is returned unchanged. Otherwise each weak point open to automatic
// fire is put right before its owner: an enemy and a boss with such a point become enemy, point,
// boss.
Targets TapAimService::GetWeaponTargets(const Targets& enemies) const {
  if (!_isTapAimDisabled) return enemies;
  Targets targets;
  // One place more than the enemies covers a single weak point; further ones only make the vector
  // grow.
  targets.reserve(enemies.size() + 1);
  for (const Ref<Healthable>& target : enemies) {
    AimHealthable* point = nullptr;
    if (auto* enemy = dynamic_cast<BaseEnemy*>(target.Get())) point = enemy->AimHealthable.Get();
    // For a boss the active point replaces the one found above, even when it is null.
    if (auto* boss = dynamic_cast<BaseBoss*>(target.Get())) point = boss->ActiveAim();
    if (point && point->IsAutoTarget()) targets.push_back(point);
    targets.push_back(target);
  }
  return targets;
}

void TapAimService::Vibrate(HapticPreset preset) const { _vibrationService->VibratePreset(preset); }

}  // namespace Game::inline Aim
