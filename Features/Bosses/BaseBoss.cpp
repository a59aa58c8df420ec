/*
 * Runs a boss from his setup through his entrance and weak points to his death. Init and InitAims
 * prepare him, then Appearance starts one routine that brings him in, makes him ready and opens
 * the weak points as his health falls. A weak point's death comes back as a hit on the boss
 * himself, and the lower health in turn opens the next point. StandDown ends the routine and the
 * attack, and death goes through it too.
 */
#include "Features/Bosses/BaseBoss.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Bosses {
namespace {

constexpr int FramesBetweenNumbers = 4;
constexpr float AimHealthShare = 0.1f;   // of his own, however many he has
constexpr float ShareTolerance = 1e-5f;  // thirds of his health don't add up exactly
constexpr int DeadBackOrder = -13279, DeadFrontOrder = -1999;

}  // namespace

void BossDamagedPartHealthableView::RefreshDamageableSprites() {
  if (_bossPartPumpAndFlashRootList.empty()) return HealthableView::RefreshDamageableSprites();
  _spriteRenderers.clear();
  for (const Ref<SceneObject>& root : _bossPartPumpAndFlashRootList)
    for (SpriteRenderer* sprite : root->FindAllBelow<SpriteRenderer>(Search::WithInactive))
      _spriteRenderers.push_back(sprite);
  _spriteRenderers.insert(_spriteRenderers.end(), _anotherFlashedSpriteRenderers.begin(),
                          _anotherFlashedSpriteRenderers.end());
  // Filters after both lists are joined, so a tagged sprite stays out wherever it came from.
  // InitAims sets this tag on the weak points.
  std::erase_if(_spriteRenderers, [](auto& sprite) { return sprite->Object().Tag == "Unflashable"; });
  ResetToDefaultMaterial();
}

void BossDamagedPartHealthableView::PlayDefaultDamageTween() {
  if (_bossPartPumpAndFlashRootList.empty()) return HealthableView::PlayDefaultDamageTween();
  for (const Ref<SceneObject>& root : _bossPartPumpAndFlashRootList) ShakeScale(*root);
}

void WeakPointPulse::EveryFrame() {
  // Time stands still while the point is closed, so the pulse goes on from where it stopped. One
  // swell from 1 to 1.12 and back takes 2/3 of a second.
  if (!point->IsShown()) return;
  _seconds += World::Current().Clock().FrameSeconds();
  Object().SetLocalScale(1 + 0.12f * Swelling());
}

BaseBoss* FindBoss(const std::vector<Ref<Healthable>>& targets) {
  for (const Ref<Healthable>& target : targets)
    if (auto* boss = dynamic_cast<BaseBoss*>(target.Get())) return boss;
  return nullptr;
}

// ---- before the fight

void BaseBoss::Init(const BossViewConfig& viewConfig, float health, float closeAttack, float distantAttack) {
  _viewConfig = viewConfig;
  DeathSoundType = viewConfig.DeathSound;
  SetFullHealth(health);
  attacker->Init(closeAttack, distantAttack);
  if (gun) gun->Init(distantAttack);
  DamageNumberEffect.Init(*this, FramesBetweenNumbers);
  SetSortingOrders(OrderInLayerConstants::Boss, OrderInLayerConstants::BossFront);
  // Comes last, so a derived boss finds his health, attacker and sorting already set.
  OnInit();
}

void BaseBoss::InitAims(float health, const std::shared_ptr<MaterialHandler>& materialHandler) {
  for (const Ref<AimHealthable>& aim : damageAims) {
    aim->OwnerBoss = *this;
    // Follows the health passed in, not what is left of it: 1000 gives each point 100, also in a
    // continued run.
    aim->SetFullHealth(health * AimHealthShare);
    aim->HealthView()->Construct(*aim, materialHandler);
    aim->Initialize();
    aim->Object().SetActive(false);
    aim->SetSortingOrder(OrderInLayerConstants::BossAims);
    for (SpriteRenderer* sprite : aim->Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
      sprite->Object().Tag = "Unflashable";
    _aimDeaths += aim->OnDied.Connect([this, aim] { TakeDamageFromAim(*aim); });
  }
  // In a continued run the health may already be lower. With three points and half the health
  // left, the next index is 1, so point 0 counts as passed. An index of -1 skips the loop.
  for (int passed = 0, next = GetNextAimIndex(); passed < next; ++passed)
    damageAims[size_t(passed)]->SetActiveParts();
}

// Each sprite gets the next higher order, so the order within the lists decides what covers what.
void BaseBoss::SetSortingOrders(int back, int front) {
  for (const Ref<SpriteRenderer>& sprite : _backSprites) sprite->SetOrder(back++);
  for (const Ref<SpriteRenderer>& sprite : _frontSprites) sprite->SetOrder(front++);
}

void BaseBoss::Appearance() {
  _distanceDeltaChecker->StartLegsAnimate();
  StartRoutine(Appear(), "The entrance of a boss");
}

Task<> BaseBoss::Appear() {
  co_await AppearanceMovement();
  // Readiness and the collider wait for the end of the entrance. The weak points then run in this
  // same routine, so stopping it closes the whole flow.
  _isReady = true;
  DamageColliderComponent().DamageCollider->SetEnabled(true);
  co_await AimsFlow();
}

Task<> BaseBoss::Approach(float stopDistance, std::function<float(float)> speedAt) {
  // Checked again in each frame, so the walk ends if the target goes away meanwhile.
  while (Target) {
    Vec2 way = (Target->Position() - Object().Position()).XY();
    float distance = way.Length();
    if (distance <= stopDistance) break;
    // The step is capped at the remaining distance, so a slow frame can't carry him past the
    // target. He may still end up nearer than stopDistance.
    Object().Move(way.Normalized() *
                  std::min(speedAt(distance) * World::Current().Clock().FrameSeconds(), distance));
    co_await NextFrame();
  }
}

int BaseBoss::BlocksCount() const {
  return _towerHolder->Tower ? int(_towerHolder->Tower->Blocks->List.size()) : 0;
}

// Needs a tower and an index below BlocksCount, which gives 0 when there is no tower.
Bounds BaseBoss::BlockBounds(int index) const {
  return _towerHolder->Tower->Blocks->List[size_t(index)]->Bounds();
}

// ---- weak points

AimHealthable* BaseBoss::ActiveAim() const {
  auto found = std::ranges::find_if(damageAims, [](auto& aim) { return aim->IsShown() && !aim->WasTap(); });
  return found != damageAims.end() ? found->Get() : nullptr;
}

AimHealthable* BaseBoss::VisibleAim() const {
  auto found = std::ranges::find_if(damageAims, [](auto& aim) { return aim->IsShown(); });
  return found != damageAims.end() ? found->Get() : nullptr;
}

// Three points open at full health, 2/3 and 1/3. An index equal to the number of points is allowed
// too and means practically no health left, which AimsFlow uses for the last point.
bool BaseBoss::HasFallenTo(size_t aimIndex) const {
  return HealthComponent().HealthNormalized() <=
         1 - float(aimIndex) / float(damageAims.size()) + ShareTolerance;
}

int BaseBoss::GetNextAimIndex() {
  int next = -1;
  // Goes through all points without stopping, so the last one that fits wins. A hit from full
  // health to 30% with three points gives 2 and passes over the earlier ones.
  for (size_t i = 0; i < damageAims.size(); ++i) {
    const AimHealthable& aim = *damageAims[i];
    if (HasFallenTo(i) && aim.IsAlive() && !aim.WasTap() && !aim.IsShown() && !aim.IsDisabled())
      next = int(i);
  }
  // Each new index is announced once, though AimsFlow asks in every frame. InitAims asks as well,
  // so the first notice can come before the entrance.
  if (next != -1 && std::exchange(_lastNotifiedAimIndex, next) != next) AimIndexChanged(next);
  return next;
}

Task<> BaseBoss::AimsFlow() {
  while (IsAlive()) {
    if (int next = GetNextAimIndex(); next != -1) {
      auto current = size_t(next);
      // Points that a large hit has skipped are closed for good before the new one opens.
      for (size_t passed = 0; passed < current; ++passed) DetachAim(passed);
      AimHealthable& aim = *damageAims[current];
      aim.Object().SetActive(true);
      aim.Show();
      while (aim.IsAlive() && !HasFallenTo(current + 1)) co_await NextFrame();
      DetachAim(current);
    } else {
      co_await NextFrame();
    }
  }
}

void BaseBoss::DetachAim(size_t aimIndex) {
  if (AimHealthable& aim = *damageAims[aimIndex]; !aim.IsDisabled()) aim.ForceDetach();
}

// The boss hears this himself, so a weak point pays once, however often it was tapped.
void BaseBoss::TakeDamageFromAim(const AimHealthable& aim) {
  // A point that was closed by force costs the boss nothing; his health had already moved on.
  if (!aim.WasForceDetached()) {
    // With 900 health and three points this is 300 plus 0.0009. The small extra makes the shares
    // add up to at least the full health in spite of rounding.
    float share = HealthComponent().FullHealth() * (1 / float(damageAims.size()) + ShareTolerance / 10);
    auto hit = std::make_shared<DamageData>(share, DamageType::AimBoss);
    hit->DamagePosition = aim.Object().Position();
    TakeDamage(hit);
  }
  if (IsAlive()) bossAnimator->Reel();
}

// ---- hits and the end

void BaseBoss::TakeDamage(const DamagePtr& hit) {
  if (!IsAlive()) return;
  // Must come before the number is shown, which reads the damage just dealt.
  Healthable::TakeDamage(hit);
  if (!hit->IsForcedKill) DamageNumberEffect.Handle(*hit, DamageComponent().LastDisplayDamage());
}

float BaseBoss::Amplify(float damage, const DamageData& hit) const {
  // The share of a weak point stays as it is, or buffs would make one point cost more than its
  // part.
  if (hit.CurrentDamageType == DamageType::AimBoss || hit.IsForcedKill) return damage;
  return DamageComponent().AmplifyByBuff(damage, AllTowerBuffType::dmgToBoss);
}

void BaseBoss::StandDown() {
  StopRoutines();
  StopSounds();
  attacker->SetAreaOpen(false);
  bossAnimator->BreakAttackAnimation();
  if (gun) gun->ShowMarker(false);
}

void BaseBoss::DiedAction(const DamagePtr& lastDamage) {
  Healthable::DiedAction(lastDamage);
  // Breaks off the attack before the death state is set, so the break can't follow it.
  StandDown();
  DamageColliderComponent().DamageCollider->SetEnabled(false);
  bossAnimator->PlayDeath();
  deadSmokeEffect->Play();
  _shakeCameraService->EnemyTowerDestroyShake();
  for (size_t i = 0; i < damageAims.size(); ++i) {
    DetachAim(i);
    damageAims[i]->Object().SetActive(false);
  }
  SetSortingOrders(DeadBackOrder, DeadFrontOrder);
}

void BaseBoss::Destroyed() {
  // Sounds are stopped here too, for a boss who is removed without dying.
  Healthable::Destroyed();
  StopSounds();
}

}  // namespace Game::inline Bosses
