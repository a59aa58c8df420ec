#include "Features/Cards/EnemyDrops/EnemyDrop.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Cards {
namespace {

constexpr float IconSize = 0.55f;  // units, whatever the drawing's own size

}  // namespace

EnemyDrop& AddEnemyDrop(SceneObject& carrier, Vec2 worldPlace) {
  SceneObject& root = carrier.AddChild("drop");
  root.Add<SortingGroup>(OrderInLayerConstants::HealthBars);
  SceneObject& back = root.AddChild("back");
  back.Add<SpriteRenderer>("panel-counter", 0).SetSize({IconSize * 1.35f, IconSize * 1.35f});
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
  if (largest > 0) dropSpriteRenderer->Object().SetLocalScale(IconSize / largest);
}

bool EnemyDrop::HasHealingReward() const {
  return std::any_of(Reward.CurrencyRewards.begin(), Reward.CurrencyRewards.end(),
                     [](auto& part) { return part.CurrencyType == CurrencyType::HP && part.Count > 0; });
}

void EnemyDrop::PlayKillAnim(float distortion) {
  particleSystem->Play();
  SceneObject& icon = dropSpriteRenderer->Object();
  KillTweens(icon);
  Vec2 scale = icon.LocalScale();
  TweenPunchScale(icon,
                  {.by = {scale.x, scale.y * distortion}, .seconds = 0.3f, .vibrato = 2, .elasticity = 0.5f})
      .Ease(Ease::OutBack)
      .Unscaled();
}

}  // namespace Game::inline Cards
