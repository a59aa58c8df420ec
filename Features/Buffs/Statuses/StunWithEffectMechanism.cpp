/*
 * Puts a picture around an enemy, holds it and stops its animation, then undoes all this once.
 * Apply goes on only if the enemy can be held, and listens for its death; Remove is reached from
 * that signal or from the owner, whichever is first. The crush effect is played at the end in both
 * cases.
 */
#include "Features/Buffs/Statuses/StunWithEffectMechanism.hpp"

#include "Features/Buffs/NearestEnemies.hpp"
#include "Features/Buffs/Statuses/EffectPlaces.hpp"
#include "Features/Buffs/Statuses/EnemyHold.hpp"
#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Buffs {
namespace {

constexpr int WrappingOrder = 300;

const EnemyBuffEffectArea* AreaOf(const Healthable& enemy) {
  auto* known = dynamic_cast<const BaseEnemy*>(&enemy);
  return known ? known->EnemyBuffEffectArea.Get() : nullptr;
}

}  // namespace

StunWithEffectMechanism::StunWithEffectMechanism(Container* services, const StunEffectData& data)
    : _effectsService(services ? services->Find<IEffectsService>() : nullptr), _data(data) {}

// If the hold fails, _isApplied stays false, and a later Remove does nothing, not even the crush
// effect.
void StunWithEffectMechanism::Apply(Healthable& enemy) {
  if (!HoldEnemy(enemy, true)) return;
  StopAnimation(enemy, true);
  SpawnEffect(enemy);
  if (HealthableView* view = enemy.HealthView()) view->SetFrozenScaleEffect(true);
  _death = enemy.OnDied.Connect([this, &enemy] { Remove(enemy); });
  _isApplied = true;
}

void StunWithEffectMechanism::Remove(Healthable& enemy) {
  // Death and the end of the time can both lead here; the flag lets the first through and stops
  // the second.
  if (!std::exchange(_isApplied, false)) return;
  _death.Disconnect();
  SpawnCrushEffect(enemy);
  // A plain stun may still be running; the hold is then left for that stun to end.
  if (!IsStunned(enemy)) HoldEnemy(enemy, false);
  StopAnimation(enemy, false);
  HealthableView* view = enemy.HealthView();
  if (view) view->SetFrozenScaleEffect(false);
  if (!_spriteRenderer) return;
  // The view has to forget the sprite before its object is destroyed.
  if (view && _data.IsFlash) view->RemoveFlashSprite(*_spriteRenderer);
  _spriteRenderer->Object().Destroy();
}

// It stands on the bottom of the enemy's area.
void StunWithEffectMechanism::SpawnEffect(Healthable& enemy) {
  Bounds area = GetEffectArea(enemy);
  SceneObject& object = GetBodyObject(enemy).AddChild("StunEffect " + std::string(_data.Sprite));
  auto* known = dynamic_cast<const BaseEnemy*>(&enemy);
  if (known && known->IsHighlightNow()) object.SetLayer("enemyHighlighted");

  SpriteRenderer& sprite = object.Add<SpriteRenderer>(_data.Sprite, WrappingOrder);
  const EnemyBuffEffectArea* own = AreaOf(enemy);
  // The enemy's own order counts only if both the enemy and the effect ask for it; otherwise
  // WrappingOrder stays.
  if (own && own->IsEffectCustomSortingOrder && _data.IsCustomSortingOrder)
    sprite.SetOrder(own->BuffEffectSortingOrder);
  Vec2 natural = sprite.Size(), size = area.Size();
  // The height is kept and the width follows the picture: 100 by 200 in an area 80 high becomes 40
  // by 80.
  if (_data.PreserveAspect && natural.y > 0) size.x = size.y * natural.x / natural.y;
  sprite.SetSize(size);
  // Pictures have their pivots where their drawings want them.
  object.SetPosition(Vec2{area.Center().x, area.min.y});
  // The bounds are measured after sizing and placing, and the difference is taken out: a picture
  // drawn from 1.5 up moves down by 0.5 if the area begins at 1.
  Bounds drawn = sprite.WorldBounds();
  object.Move({area.Center().x - drawn.Center().x, area.min.y - drawn.min.y});

  PumpAnim::Pump(object, PumpData::Smooth);
  if (HealthableView* view = enemy.HealthView(); view && _data.IsFlash) view->AddFlashSprite(sprite);
  _spriteRenderer = sprite;
}

// A small enemy falls back to the common effect if the data names no small one.
void StunWithEffectMechanism::SpawnCrushEffect(const Healthable& enemy) const {
  const EnemyBuffEffectArea* area = AreaOf(enemy);
  bool small = area && area->IsEffectSmall && _data.SmallCrushEffect != EffectName::None;
  EffectName name = small ? _data.SmallCrushEffect : _data.CrushEffect;
  if (name == EffectName::None || !_effectsService) return;
  _effectsService->PlayAt(name, PlaceToHit(enemy), OrderInLayerConstants::FrontRoadEffect);
}

}  // namespace Game::inline Buffs
