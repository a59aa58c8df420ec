/*
 * Decides when a hint hand appears and which enemy it points at. Tick counts game time without a
 * useful tap; once that is long enough, a candidate must stay the first choice for a while before
 * it becomes the target the hand follows. Hide drops the choice but leaves the long timer alone,
 * and only ResetNoTapTimer starts that anew. So when a target dies, the next is shown after the
 * short delay.
 */
#include "Features/Aim/AimPointerHint.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Aim {
namespace {

constexpr float NoTapDelay = 10, PointerShowDelay = 1;  // seconds

// An enemy that already has the aim mark needs no hint.
bool IsMarked(const BaseEnemy& enemy) { return enemy.AimOnEnemy && enemy.AimOnEnemy->IsActive(); }

}  // namespace

void AimPointerHint::Tick(bool isAttackFlow, const Targets& enemies) {
  if (!isAttackFlow) return Hide();
  float frame = World::Current().Clock().FrameSeconds();
  // Game time, so a pause doesn't count. The hand comes after about 11 s at the earliest: 10
  // without a tap, then 1 for the candidate.
  _noTapTimer += frame;
  if (_noTapTimer < NoTapDelay) return;

  if (_pointerTarget && !_pointerTarget->IsAlive()) Hide();
  if (!_pointerTarget) {
    BaseEnemy* candidate = GetFirstValidEnemy(enemies);
    if (!candidate) return Hide();
    // Another first choice starts the short delay again, so the hand doesn't jump between enemies
    // whose order changes.
    if (_pendingPointerTarget != candidate) {
      _pendingPointerTarget = candidate;
      _pointerShowDelayTimer = 0;
    }
    _pointerShowDelayTimer += frame;
    if (_pointerShowDelayTimer < PointerShowDelay) return;
    _pointerTarget = std::exchange(_pendingPointerTarget, nullptr);
    Pointer().SetActive(true);
  }
  // Set at each tick, as the target moves.
  Pointer().SetPosition(_pointerTarget->DamageColliderComponent().DamageableTransform().Position());
}

// The first open shield in the list wins at once, even if a carrier stands before it. The first
// carrier is only remembered and returned when the whole list has no such shield.
BaseEnemy* AimPointerHint::GetFirstValidEnemy(const Targets& enemies) {
  BaseEnemy* carrier = nullptr;
  for (const Ref<Healthable>& target : enemies) {
    auto* enemy = dynamic_cast<BaseEnemy*>(target.Get());
    if (!enemy || !enemy->IsAlive()) continue;
    if (AimHealthable* shield = enemy->AimHealthable.Get(); shield && shield->IsShown() && !IsMarked(*shield))
      return shield;
    if (!carrier && enemy->DropType != EnemyDropType::none && !IsMarked(*enemy)) carrier = enemy;
  }
  return carrier;
}

void AimPointerHint::ResetNoTapTimer() {
  _noTapTimer = 0;
  Hide();
}

void AimPointerHint::Hide() {
  // Both are cleared, so the next Tick must choose again and wait out the short delay.
  _pendingPointerTarget = _pointerTarget = nullptr;
  _pointerShowDelayTimer = 0;
  if (_pointer) _pointer->SetActive(false);
}

// Built at first need and afterwards only switched on and off. The swaying belongs to the child,
// so Tick can place the root without disturbing the tween.
SceneObject& AimPointerHint::Pointer() {
  if (!_pointer) {
    _pointer = World::Current().Scenes().Permanent().AddRoot("AimPointer");
    SceneObject& hand = _pointer->AddChild("hand");
    hand.Add<SpriteRenderer>("icons/aim-pointer", OrderInLayerConstants::UpperScreenUI);
    hand.SetLocalPosition(Vec2{0.25f, -0.55f});
    TweenMoveLocal(hand, {0.1f, -0.25f}, 0.45f).Ease(Ease::InOutSine).Forever(Loop::BackAndForth);
  }
  return *_pointer;
}

}  // namespace Game::inline Aim
