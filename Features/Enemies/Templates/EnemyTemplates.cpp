#include "Features/Enemies/Templates/EnemyTemplates.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Buffs/Statuses/LongDamageEffectComponent.hpp"
#include "Features/Enemies/Animation/AnimationRandomizers.hpp"
#include "Features/Enemies/Attack/MeleeAttackers.hpp"
#include "Features/Enemies/Attack/StrikeSparks.hpp"
#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Looks/WarriorVariant.hpp"
#include "Features/Enemies/Mobs/ClosePendulumEnemies.hpp"
#include "Features/Enemies/Mobs/SimpleRigidbodyEnemy.hpp"
#include "Features/Enemies/Movement/EnemyClosePendulumAttackMover.hpp"
#include "Features/Enemies/Movement/EnemyWalker.hpp"
#include "Features/Infrastructure/Damage/DeathEffect.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float MobBarScale = 0.7f, MobBarHeight = 0.1f, MobBarSeconds = 0.9f;
constexpr float GravityScale = 2;  // walkers are lifted while they push; with less they would leave the road

void AddWalker(SceneObject& root) {
  auto& body = root.Add<Body>();
  body.SetGravityScale(GravityScale);
  body.SetFrozen(Body::FreezeRotation);
  root.Add<ClimbComponent>();
  auto& enemy = root.Add<SimpleRigidbodyEnemy>();
  enemy.mover = root.Add<EnemyWalker>();
  enemy.enemyAttacker = root.Add<DefaultEnemyAttacker>();
  enemy.enemyAnimator = root.Add<EnemyAnimator>();
}

template <class Enemy, class Attacker>
void AddSwinger(SceneObject& root) {
  auto& enemy = root.Add<Enemy>();
  enemy.mover = root.Add<EnemyClosePendulumAttackMover>();
  enemy._attacker = root.Add<Attacker>();
  enemy.enemyAnimator = root.Add<EnemyAnimator>();
}

void AddHealth(SceneObject& root, const EnemyConfig& kind) {
  AddHealthCompanions(root, nullptr);
  auto& view = root.Add<HealthableView>();
  // The group holds the body alone: the bar stays in front of all raiders.
  SceneObject& content = root.AddChild("body");
  root.Add<SortingGroupComponent>().SortingGroup = content.Add<SortingGroup>();
  view.content = content;
  // In a crowd only the bars of those who are being hit are seen.
  bool isMob = kind.ClimbPossibility;
  view.healthBar = AddHealthBar(root, 0,
                                {.width = kind.HealthBarWidth * (isMob ? MobBarScale : 1),
                                 .height = isMob ? MobBarHeight : HealthBarLook{}.height,
                                 .seconds = isMob ? MobBarSeconds : 0});
  view.healthBar->SetSortingOrder(OrderInLayerConstants::HealthBars);
  root.Add<EntityDeathEffect>().onColliderPosition = true;
  root.Add<LongDamageEffectComponent>();
}

void BuildBehaviour(SceneObject& root, const EnemyConfig& kind) {
  switch (kind.EnemyBehaviour) {
    case EnemyBehaviour::Walker:
      AddWalker(root);
      break;
    case EnemyBehaviour::SwingsByEvent:
      AddSwinger<ClosePendulumOnEventAttackEnemy, EnemyClosePendulumOnEventAttacker>(root);
      break;
    case EnemyBehaviour::SwingsByFrame:
      AddSwinger<ClosePendulumByFrameAttackEnemy, EnemyClosePendulumByFrameAttacker>(root);
      break;
  }
  AddHealth(root, kind);
}

void AddBody(SceneObject& root, const EnemyConfig& kind, WarriorVariant& look) {
  SceneObject& chest = root.AddChild("chest");
  // What others bump into is larger than what is hit, and ends at the feet.
  float scale = kind.ClimbPossibility ? ClimbComponent::SolidScale : 1;
  chest.SetLocalPosition(Vec2{kind.BodyCenter, kind.BodySize.y / 2 * scale});
  look.mainCollider = chest.Add<Collider>();
  look.mainCollider->SetShape(Shape::Capsule({}, kind.BodySize));
  look.mainCollider->SetFriction(0);
  look.mainCollider->SetSolidScale(scale);
  look.EnemyBuffEffectArea = chest.Add<EnemyBuffEffectArea>();
  look.EnemyBuffEffectArea->BuffEffectArea = Bounds::Around({}, kind.BodySize);
}

void AddAttack(SceneObject& root, const EnemyConfig& kind, WarriorVariant& look) {
  float front = kind.BodyCenter - kind.BodySize.x / 2;
  auto& attack = root.Add<AttackDescription>();
  attack.attackArea = {{front - kind.Reach, 0}, {front + kind.BodySize.x, kind.BodySize.y}};
  attack.FirstImpactSound = kind.FirstImpactSound;
  look.attackDescription = attack;
  look.animator->Object().Add<StrikeSparks>().attack = attack;
  if (kind.EnemyBehaviour == EnemyBehaviour::Walker) return;
  auto& swing = root.Add<EnemyClosePendulumAttackComponent>();
  swing.AttackPoint = root.AddChild("attack-point");
  swing.AttackPoint->SetLocalPosition(Vec2{front, 0});
  look.animator->On("AttackEvent", [event = &swing.AttackEventCalled] { (*event)(); });
  attack.ClosePendulumAttack = swing;
}

void BuildLook(SceneObject& root, const EnemyConfig& kind) {
  auto& look = root.Add<WarriorVariant>();
  look.content = root.AddChild("content");
  SceneObject& figure = AddFigure(*look.content, kind.Skins.front(), kind.Animations);
  look.animator = figure.Add<Animator>(kind.Animations);
  if (!kind.OwnClips.empty()) look.animator->UseClips(kind.OwnClips);
  figure.Add<AttackAnimationRandomizer>();
  figure.Add<EmotionAnimationRandomizer>();
  look.skinRandomizer = root.Add<SkinRandomizer>();
  look.skinRandomizer->figure = figure;
  look.healthBarPos = root.AddChild("health-bar-place");
  look.healthBarPos->SetLocalPosition(Vec2{kind.BodyCenter, kind.HealthBarHeight});
  look.overridenShadowRoot = root.AddChild("shadow-place");
  look.overridenShadowRoot->SetLocalPosition(Vec2{kind.BodyCenter, 0});
  AddBody(root, kind, look);
  AddAttack(root, kind, look);
}

}  // namespace

Template BehaviourTemplate(const EnemyConfig& kind) {
  return {std::string(EnumName(kind.EnemyType)), [&kind](SceneObject& root) { BuildBehaviour(root, kind); }};
}

Template LookTemplate(const EnemyConfig& kind) {
  return {"look", [&kind](SceneObject& root) { BuildLook(root, kind); }};
}

}  // namespace Game::inline Enemies
