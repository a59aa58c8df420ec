/*
 * Builds a raider from an EnemyConfig in two recipes, each for an object of its own. One gives the
 * raider his mover, attacker, animator, health and bar; the other makes his figure, collider and
 * attack description and collects them in a WarriorVariant. The first chooses its parts by
 * EnemyBehaviour, the second mainly by whether the shot has a bullet, so a config has to be
 * consistent in both. Both recipes hold the config by reference, and it must outlive them.
 */
#include "Features/Enemies/Templates/EnemyTemplates.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Buffs/Statuses/LongDamageEffectComponent.hpp"
#include "Features/Enemies/Animation/AnimationRandomizers.hpp"
#include "Features/Enemies/Attack/MeleeAttackers.hpp"
#include "Features/Enemies/Attack/Shooters.hpp"
#include "Features/Enemies/Attack/StrikeSparks.hpp"
#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Looks/WarriorVariant.hpp"
#include "Features/Enemies/Mobs/ClosePendulumEnemies.hpp"
#include "Features/Enemies/Mobs/SimpleRigidbodyEnemy.hpp"
#include "Features/Enemies/Movement/EnemyClosePendulumAttackMover.hpp"
#include "Features/Enemies/Movement/EnemyFlyer.hpp"
#include "Features/Enemies/Movement/EnemyWalker.hpp"
#include "Features/Infrastructure/Damage/DeathEffect.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float MobBarScale = 0.7f, MobBarHeight = 0.1f;
constexpr int FlashOrder = 50;  // above all parts of a figure
// Just about holds down a walker whom the one before him lifts: the fast climb, the slow queue up. With less,
// every crowd becomes one heap.
constexpr float GravityScale = 6.7f;

// Sets up a raider moved by physics and hands back the mover, so that the caller can set what only
// that type has, as the flyers' Flight. Walkers pass GravityScale, flyers 0, which keeps them from
// falling.
template <class Mover, class Attacker>
Mover& AddRigidbodyEnemy(SceneObject& root, float gravityScale) {
  auto& body = root.Add<Body>();
  body.SetGravityScale(gravityScale);
  body.SetFrozen(Body::FreezeRotation);
  root.Add<ClimbComponent>();
  root.Add<FreezeYComponent>();
  auto& enemy = root.Add<SimpleRigidbodyEnemy>();
  auto& mover = root.Add<Mover>();
  enemy.mover = mover;
  enemy.enemyAttacker = root.Add<Attacker>();
  enemy.enemyAnimator = root.Add<EnemyAnimator>();
  return mover;
}

// The swinging kinds get no Body, ClimbComponent or FreezeYComponent here. Enemy and Attacker have
// to be a matching pair, since the attacker is stored in the enemy's own _attacker.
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
  // The bars of a crowd are small.
  bool isMob = kind.ClimbPossibility;
  view.healthBar = AddHealthBar(root, 0,
                                {.width = kind.HealthBarWidth * (isMob ? MobBarScale : 1),
                                 .height = isMob ? MobBarHeight : HealthBarLook{}.height});
  view.healthBar->SetSortingOrder(OrderInLayerConstants::HealthBars);
  root.Add<EntityDeathEffect>().onColliderPosition = true;
  root.Add<LongDamageEffectComponent>();
}

void BuildBehaviour(SceneObject& root, const EnemyConfig& kind) {
  switch (kind.EnemyBehaviour) {
    case EnemyBehaviour::Walker:
      AddRigidbodyEnemy<EnemyWalker, DefaultEnemyAttacker>(root, GravityScale);
      break;
    case EnemyBehaviour::Shooter:
    case EnemyBehaviour::AimedShooter:
      AddRigidbodyEnemy<EnemyStoppableWalker, ShootableEnemyAttacker>(root, GravityScale);
      break;
    case EnemyBehaviour::Flyer:
      AddRigidbodyEnemy<EnemyFlyer, ShootableEnemyAttacker>(root, 0).Flight = kind.Flight;
      break;
    case EnemyBehaviour::JetPackFlyer:
      AddRigidbodyEnemy<EnemyJetPackFlyer, ShootableEnemyAttacker>(root, 0).Flight = kind.Flight;
      break;
    case EnemyBehaviour::SwingsByEvent:
      AddSwinger<ClosePendulumOnEventAttackEnemy, EnemyClosePendulumOnEventAttacker>(root);
      break;
    case EnemyBehaviour::SwingsByFrame:
      AddSwinger<ClosePendulumByFrameAttackEnemy, EnemyClosePendulumByFrameAttacker>(root);
      break;
  }
  // Has to come before the lookup below, which reads the SortingGroupComponent that AddHealth puts
  // on the root. Kinds without a ShootableEnemyAttacker skip that step.
  AddHealth(root, kind);
  if (auto* shooter = root.Find<ShootableEnemyAttacker>())
    shooter->sortingGroup = root.Get<SortingGroupComponent>().SortingGroup;
}

// The chest sits at half the scaled height, so that the solid shape stands on the ground. With a
// height of 2 and a scale of 1.1 its centre is at 1.1: the solid reaches from 0 to 2.2, the hit
// shape from 0.1 to 2.1.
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

// Needs look.animator, whose object is the figure. An ordinary shooter gets the shared component
// with its ShotEvent handler; an aimed one is put together here, with arm, aim point and
// particles. Either way the result ends in distanceAttackComponent.
void AddShot(SceneObject& root, const EnemyConfig& kind, WarriorVariant& look) {
  SceneObject& figure = look.animator->Object();
  look.attackDescription = root.Add<AttackDescription>();
  if (kind.EnemyBehaviour != EnemyBehaviour::AimedShooter) {
    look.attackDescription->distanceAttackComponent = AddShotComponent(figure, kind.Shot);
    return;
  }
  auto& gunner = figure.Add<EnemyDistanceShotIkAimedAttackComponent>();
  gunner.Shot = kind.Shot;
  gunner._shotSourcePoint = MuzzleOf(figure);
  gunner._arm = PartOf(figure, "torso/arm-front");
  gunner._ikAimTransform = root.AddChild("aim");
  gunner._shotFireParticle = AddMuzzleFlash(*gunner._shotSourcePoint);
  gunner._bulletShellParticle = AddEffect(*gunner._arm, "foe-shells", FlashOrder);
  gunner._bulletShellParticle->Object().Add<ParticleSpriteSetter>().Part = "shell";
  look.attackDescription->distanceAttackComponent = gunner;
}

// Raiders face left, so front is the left edge of the body. With BodyCenter 0.1, BodySize 0.8 by
// 1.6 and Reach 0.5, front is -0.3 and the area spans x from -0.8 to 0.5 and y from 0 to 1.6: the
// reach plus the whole body.
void AddAttack(SceneObject& root, const EnemyConfig& kind, WarriorVariant& look) {
  float front = kind.BodyCenter - kind.BodySize.x / 2;
  auto& attack = root.Add<AttackDescription>();
  if (kind.MaxRandomCenterOffset > 0)
    root.Add<RandomAttackAreaComponent>().maxRandomCenterOffset = kind.MaxRandomCenterOffset;
  else
    root.Add<AttackAreaComponent>();
  attack.attackAreaComponent = root.Get<AttackAreaComponent>();
  attack.attackAreaComponent->area = {{front - kind.Reach, 0}, {front + kind.BodySize.x, kind.BodySize.y}};
  attack.FirstImpactSound = kind.FirstImpactSound;
  look.attackDescription = attack;
  auto& sparks = look.animator->Object().Add<StrikeSparks>();
  sparks.attack = attack;
  sparks.sound = kind.StrikeSound;
  // A walker is done here. The rest gives the bulletless kinds of other behaviours their swing.
  if (kind.EnemyBehaviour == EnemyBehaviour::Walker) return;
  auto& swing = root.Add<EnemyClosePendulumAttackComponent>();
  swing.AttackPoint = root.AddChild("attack-point");
  swing.AttackPoint->SetLocalPosition(Vec2{front, 0});
  ParticleSystem& dust = AddEffect(*look.content, "charge-dust", -1);
  dust.Object().SetLocalPosition(Vec2{kind.BodyCenter, 0});
  swing._movementParticles = {dust};
  // The handlers hold the address of the event and not a copy, so listeners who join later are
  // reached too. The swing must live as long as the animator can raise these events.
  look.animator->On("AttackEvent", [event = &swing.AttackEventCalled] { (*event)(); });
  look.animator->On("ShakeCameraEvent", [&swing] { swing.ShakeCamera(); });
  attack.ClosePendulumAttack = swing;
}

// The order matters: the figure needs content, the animator needs the figure, and AddShot and
// AddAttack read look.animator. Skins must not be empty, as its first entry draws the figure.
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
  if (kind.Shot.Bullet.empty())
    AddAttack(root, kind, look);
  else
    AddShot(root, kind, look);
}

}  // namespace

SceneObject& MuzzleOf(SceneObject& figure) { return FindPart(figure, "muzzle"); }

// Searches depth first with a stack of its own, beginning with the figure itself. The last child
// is taken first: if two branches both hold a part of that name, the one under the later sibling
// wins.
SceneObject& FindPart(SceneObject& figure, std::string_view name) {
  for (std::vector<SceneObject*> open{&figure}; !open.empty();) {
    SceneObject& part = *open.back();
    open.pop_back();
    if (part.Name == name) return part;
    for (size_t i = 0; i < part.ChildCount(); ++i) open.push_back(&part.Child(i));
  }
  return PartOf(figure, name);  // which throws
}

ParticleSystem& AddMuzzleFlash(SceneObject& muzzle) {
  ParticleSystem& flash = AddEffect(muzzle, "muzzle", FlashOrder);
  flash.Object().SetLocalAngle(180);
  flash.Object().SetLocalScale(0.7f);
  return flash;
}

// The Animator must be on the figure already. The handler refers to the component, which lives on
// the same object as the Animator. The muzzle flash is left to the caller.
EnemyDistanceShotAttackComponent& AddShotComponent(SceneObject& figure, const EnemyShotConfig& shot) {
  auto& shooter = figure.Add<EnemyDistanceShotAttackComponent>();
  shooter.Shot = shot;
  shooter._shotSourcePoint = MuzzleOf(figure);
  figure.Get<Animator>().On("ShotEvent", [&shooter] { shooter.ShotEvent(); });
  return shooter;
}

// Keeps only a reference to kind, which must still exist whenever a raider is made from the
// template.
Template BehaviourTemplate(const EnemyConfig& kind) {
  return {std::string(EnumName(kind.EnemyType)), [&kind](SceneObject& root) { BuildBehaviour(root, kind); }};
}

Template LookTemplate(const EnemyConfig& kind) {
  return {"look", [&kind](SceneObject& root) { BuildLook(root, kind); }};
}

}  // namespace Game::inline Enemies
