/*
 * Leads a tower from its activation to its wreck. A hit that leaves less than half the health
 * shows the damage drawing. Death turns the collider off, marks the road, leaves a wreck and fades
 * the walls, and only when the fade is over is the tower switched off.
 */
#include "Features/EnemiesTowers/EnemyTower.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/Tween/ValueTween.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline EnemiesTowers {
namespace {
constexpr float WallsFadeSeconds = 0.1f;
}  // namespace

void EnemyTower::Activate(float x) {
  Object().SetPosition({x, Object().Position().y});
  Object().SetActive(true);
}

void EnemyTower::OnHit(const DamageData& hit) {
  BaseEnemy::OnHit(hit);
  if (HealthComponent().HealthNormalized() < 0.5f) _damage->SetActive(true);
}

void EnemyTower::DiedAction(const DamagePtr& lastDamage) {
  // Both are set before the base class handles the death, which would otherwise still see the old
  // values.
  DeathSoundType = SoundType::MobBaseExplosion;
  PlayAdditionalDeathSound = false;
  BaseEnemy::DiedAction(lastDamage);
  DamageColliderComponent().DamageCollider->SetEnabled(false);
  PlayEffectUnder(_effectsService, _onDiedGroundHoleEffectName, _effectsHolderProvider->GetRoadEffectsRoot(),
                  _targetExplosionFx->Position().XY());
  LeaveWreck();
  TweenValue(1.0f, 0.0f, WallsFadeSeconds,
             [this](float alpha) {
               for (SpriteRenderer* sprite : HealthView()->content->FindAllBelow<SpriteRenderer>())
                 sprite->SetAlpha(alpha);
             })
      .Tie(*this)
      .OnDone([this] { RemoveTower(); });
  _shakeCameraService->EnemyTowerDestroyShake();
}

void EnemyTower::LeaveWreck() {
  // Hung beside the tower and not below it, or RemoveTower would hide the wreck as well.
  SceneObject& wreck = AddFigure(*Object().Parent(), _wreck);
  wreck.Name = "wreck";
  wreck.Add<SortingGroup>(OrderInLayerConstants::EnemyEffectsOnRoad);
  wreck.SetPosition(_targetExplosionFx->Position());
  TweenPunchScale(wreck, {.by = {-0.1f, 0.35f}, .seconds = 0.4f, .vibrato = 6});
}

}  // namespace Game::inline EnemiesTowers
