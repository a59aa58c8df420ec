/*
 * Supplies what booster attacks share: hits with the bonuses worked in, the area above the roads,
 * and effects that hang under the current level. It also holds the rows, which CrystalLine reads
 * by index from the front.
 */
#include "Features/BoosterButton/Attacks/BoosterAttack.hpp"

#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline BoosterButton {

const std::array<RoadRow, 4> RoadRows{{
    {LowerRoadHeight - 0.08f, -100},
    {(LowerRoadHeight + MiddleRoadHeight) / 2, OrderInLayerConstants::GetSortingOrderAfterRoad(1)},
    {(MiddleRoadHeight + UpperRoadHeight) / 2, OrderInLayerConstants::GetSortingOrderAfterRoad(2)},
    {UpperRoadHeight + 0.2f, OrderInLayerConstants::EnemyEffectsOnRoad},
}};

DamagePtr BoosterAttack::MakeHit(BoosterType booster, float value, DamageType type) const {
  float power = value * _runBoosters->GetDamageMultiplier(booster);
  // The percents build on each other: 50 with a multiplier of 2, then 10 and 20 percent, gives
  // 100, 110 and 132.
  power = PlusPercent(power, _reactorAbilityDamageHolder->GetPercent(booster));
  return MakeHit(PlusPercent(power, _outcomeDamageBonusHolder->AdditionalPercent()), type);
}

DamagePtr BoosterAttack::MakeHit(float damage, DamageType type) {
  auto hit = std::make_shared<DamageData>(damage, type);
  hit->IsBoosterDamage = true;
  return hit;
}

// With a height of 2 the box ends 2 units above the middle road, whatever the height of the upper
// one.
Shape BoosterAttack::OverTheRoads(float left, float right, float height) {
  Bounds area{{left, LowerRoadHeight}, {right, MiddleRoadHeight + height}};
  return Shape::Box(area.Center(), area.Size());
}

void BoosterAttack::PlayEffect(EffectName name, Vec2 place, int order) const {
  const Ref<LevelData>& level = _levelContext->CurrentLevel;
  if (EffectPlayer* effect =
          PlayEffectUnder(_effectsService, name, level ? &level->Object() : nullptr, place))
    effect->SetOrder(order);
}

}  // namespace Game::inline BoosterButton
