/*
 * Builds the sign above a carrier and keeps the signs from covering each other. Every frame a sign
 * drops dead and hidden ones from the shared list, looks for a free height above the older signs
 * and moves towards it at a limited speed. The order of that list decides who gives way: a sign
 * heeds only those before it, so two never push each other.
 */
#include "Features/Cards/EnemyDrops/EnemyDrop.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Cards {
namespace {

constexpr float IconSize = 0.55f;  // units, whatever the drawing's own size
constexpr float PlateSize = IconSize * 1.35f;
constexpr float Beside = PlateSize * 0.7f, StillBeside = PlateSize;  // so far apart two signs can be read
constexpr float RiseSpeed = 4;                                       // units a second

}  // namespace

EnemyDrop& AddEnemyDrop(SceneObject& carrier, Vec2 worldPlace) {
  SceneObject& root = carrier.AddChild("drop");
  root.Add<SortingGroup>(OrderInLayerConstants::HealthBars);
  SceneObject& back = root.AddChild("back");
  back.Add<SpriteRenderer>("panel-counter", 0).SetSize({PlateSize, PlateSize});
  SceneObject& icon = root.AddChild("icon");
  EnemyDrop& drop = root.Add<EnemyDrop>();
  drop.dropSpriteRenderer = icon.Add<SpriteRenderer>(nullptr, 1);
  drop.particleSystem = AddEffect(root, "drop-taken", -1);
  root.SetPosition(worldPlace);
  // It sways, so that nobody overlooks it.
  TweenMoveLocalY(icon, 0.06f, 0.5f).Ease(Ease::InOutSine).Forever(Loop::BackAndForth);
  return drop;
}

void EnemyDrop::Initialize(std::string_view icon, EnemyDropType type, const RewardData& reward) {
  DropType = type;
  Reward = reward;
  if (icon.empty()) return;
  dropSpriteRenderer->SetPicture(icon);
  Vec2 natural = dropSpriteRenderer->Size();
  float largest = std::max(natural.x, natural.y);
  // Scales by the longer side, so the proportions stay: a drawing of 2.2 by 1.1 units gets 0.25
  // and becomes 0.55 by 0.275.
  if (largest > 0) dropSpriteRenderer->Object().SetLocalScale(IconSize / largest);
}

Vec2 EnemyDrop::Place() const { return Object().Position().XY() + Vec2{0, _goal - _rise}; }

// The lowest height at which no older sign stands. One that has risen comes down later than it went up, or it
// would dance while raiders jostle.
float EnemyDrop::FreeHeight() const {
  const Vec2 usual = Object().Position().XY() - Vec2{0, _rise};
  // A sign at its usual height rises when another is nearer than about 0.52 units sideways, but a
  // risen one comes down only from about 0.74 on. Between the two it stays as it is.
  const float clear = _goal > 0 ? StillBeside : Beside;
  float height = 0;
  for (bool isFree = false; !isFree;) {
    isFree = true;
    for (const Ref<EnemyDrop>& other : *signs) {
      if (other == this) break;
      const Vec2 place = other->Place();
      // The 0.01 lets a sign that stands exactly one plate higher count as free. Without it,
      // rounding could find the same overlap again and again and the loop might not end.
      if (std::abs(place.x - usual.x) >= clear || std::abs(place.y - usual.y - height) >= PlateSize - 0.01f)
        continue;
      height = place.y + PlateSize - usual.y;
      // The new height may collide with a sign that was already passed, so the search starts over.
      // Each round goes higher, so it ends.
      isFree = false;
    }
  }
  return height;
}

void EnemyDrop::EveryFrame() {
  // Has to come before FreeHeight, which uses the entries without testing them.
  std::erase_if(*signs,
                [](const Ref<EnemyDrop>& sign) { return !sign || !sign->Object().IsActiveInScene(); });
  _goal = FreeHeight();
  const float step = RiseSpeed * World::Current().Clock().FrameSeconds();
  const float rise = std::clamp(_goal, _rise - step, _rise + step);
  // Moves by the difference only, so the carrier's own movement is kept. _rise must match the sum
  // of these moves, as the usual place is found by subtracting it.
  Object().Move({0, rise - _rise});
  _rise = rise;
}

bool EnemyDrop::HasHealingReward() const {
  return std::any_of(Reward.CurrencyRewards.begin(), Reward.CurrencyRewards.end(),
                     [](auto& part) { return part.CurrencyType == CurrencyType::HP && part.Count > 0; });
}

void EnemyDrop::PlayKillAnim(float distortion) {
  particleSystem->Play();
  SceneObject& icon = dropSpriteRenderer->Object();
  // Ends the endless swaying, which would otherwise go on during the punch.
  KillTweens(icon);
  Vec2 scale = icon.LocalScale();
  TweenPunchScale(icon,
                  {.by = {scale.x, scale.y * distortion}, .seconds = 0.3f, .vibrato = 2, .elasticity = 0.5f})
      .Ease(Ease::OutBack)
      .Unscaled();
}

}  // namespace Game::inline Cards
