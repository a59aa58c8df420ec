/*
 * Builds a complete enemy from a configured kind and a spawn order. Create instantiates the
 * behaviour and the look as two objects; further steps join them, set attack and health, connect
 * rewards and aim, start the movement and add mark and shield. Later steps read what earlier ones
 * stored in the enemy, such as the config, the look or the full health, so their order matters.
 * Handlers on the enemy's events do what comes later, such as paying experience or freeing his
 * halting place.
 */
#include "Features/Enemies/Factory/EnemyFactory.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Factory/EliteShield.hpp"
#include "Features/Enemies/Looks/WarriorVariant.hpp"
#include "Features/Enemies/MarkOnEnemy.hpp"
#include "Features/Enemies/Mobs/ClosePendulumEnemies.hpp"
#include "Features/Enemies/Mobs/SimpleRigidbodyEnemy.hpp"
#include "Features/Enemies/Movement/EnemyFlyer.hpp"
#include "Features/Enemies/Movement/EnemyWalker.hpp"
#include "Features/Enemies/Templates/EnemyTemplates.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/DeathEffect.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float ShakeSeconds = 0.5f;
constexpr float SpawnProtection = 0.25f;  // seconds
// The lower one is also a threshold: a configured speed must be above 1 to count, else one is
// drawn between 1 and 4.
constexpr float SlowestSpeed = 1, FastestSpeed = 4;
// With the train at x = 0 the search for a place runs from 2.5 + 1.35 = 3.85 to 2.5 + 4 = 6.5.
constexpr float StopBase = 2.5f, NearestStop = 1.35f,
                FurthestStop = 4;  // units: from the train, and from there
constexpr float MarkedHealth = 1.5f;

}  // namespace

MovableEnemy* EnemyFactory::Create(const EnemyCreateData& data) {
  const SpawnData& spawn = data.SpawnData;
  // Looked up before anything is instantiated, so an unknown kind leaves nothing behind on the
  // level.
  const EnemyConfig* kind = _enemyConfigList.GetConfig(spawn.enemyType);
  if (!kind) {
    Log::Gameplay::Error("{0} is missing in Assets/Enemies.json", EnumName(spawn.enemyType));
    return nullptr;
  }
  const Strength strength = StrengthOf(kind->EnemyType, data.LevelShowNumber);
  LevelData& level = *_levelContext->CurrentLevel;
  // A flying kind takes the Fly road, whatever road the spawn asks for.
  const Road& road = level.roads->GetRoadByType(kind->IsFlying ? RoadType::Fly : spawn.roadType);

  Vec2 place{data.SpawnXPos + kind->StartOffsetOutsideScreen, road.SpawnYPoint};
  auto& enemy = Instantiate<MovableEnemy>(
      BehaviourTemplate(*kind), {.Parent = &level.Object(), .Position = level.Object().ToLocal(place)});
  auto& look = Instantiate<WarriorVariant>(LookTemplate(*kind), {.Parent = &enemy.Object()});
  // Dress, Arm and StartMover read the config through the enemy, so it must be set before them.
  enemy.enemyConfig = kind;
  if (kind->SpawnSound != SoundType::None) _audioService->PlaySound(kind->SpawnSound);

  Dress(enemy, look, road, data);
  Arm(enemy, look, strength);
  PayForKill(enemy);
  CreateAim(enemy);
  if (_enemyDropFactory) _enemyDropFactory->TryCreateDrop(enemy, spawn.aimData);
  StartMover(enemy, look, data);
  // Comes after Arm, whose full health the mark multiplies, and before the shield, which copies
  // the result.
  CreateMark(enemy, data.MarkLevel != 0);
  if (kind->IsSpawnerForOtherEnemies)
    enemy.EnemyAttacker().SetCallbackForEnemiesSpawner(data.ManuallySpawnCallback, enemy.CurrentSkin);
  if (kind->IsShadowNeed)
    level.shadowsPool->AddShadow(enemy, nullptr, look.overridenShadowRoot.Get(), enemy.GroundY);
  if (enemy.DropType == EnemyDropType::none) enemy.SetDefaultSpritesLayer();
  // Comes before TryGive, because a shield resets this quarter of a second and starts its own,
  // longer protection.
  enemy.DamageComponent().Invulnerability().StartInvulnerability(SpawnProtection);
  EliteShield::TryGive(enemy);
  return &enemy;
}

void EnemyFactory::Dress(MovableEnemy& enemy, WarriorVariant& look, const Road& road,
                         const EnemyCreateData& data) const {
  const EnemyConfig& kind = *enemy.enemyConfig;
  enemy.WarriorVariant = look;
  enemy.RoadType = road.RoadType;
  // For a flyer this is the height of the middle road instead of his own; the shadow is given this
  // value.
  enemy.GroundY = road.RoadType == RoadType::Fly ? MiddleRoadHeight : road.TopYPoint;
  enemy.AliveSoundType = kind.AliveSound;
  enemy.EnemyBuffEffectArea = look.EnemyBuffEffectArea;
  enemy.SetTimeToDestroy(kind.TimeToDestroyAfterDeath);

  enemy.DamageColliderComponent().DamageCollider = look.mainCollider;
  enemy.DamageColliderComponent().SetTag("Enemy");
  look.mainCollider->Object().SetLayer(kind.IsCollidable ? road.EnemyLayerID
                                                         : Layers::Find("enemyNonCollidable"));

  // Only the left edge moves, on the side of the train, so the area grows by the stagger instead
  // of shifting.
  if (Ref reach = look.attackDescription->attackAreaComponent;
      reach && kind.IsCollidable && road.RoadType == RoadType::Middle)
    reach->area.min.x -= MiddleRoadStagger;
  HealthableView& view = *enemy.HealthView();
  look.content->SetParent(view.content.Get(), Keep::LocalPlace);
  view.healthBar->Object().SetPosition(look.healthBarPos->Position());
  view.SetAnimationScaleFromDamageMultiplier(kind.DmgScalePower, ShakeSeconds);
  enemy.Object().Get<EntityDeathEffect>().UpdateDeathEffect(kind.DeathEffect);

  look.skinRandomizer->SetSkin(_factionSkinsConfig.GetSkin(data.SpawnData.skin, kind), data.SkinIndex);
  // Read back because SkinIndex may be -1: a spawner is given the index that was really drawn,
  // along with its callback.
  enemy.CurrentSkin = look.skinRandomizer->CurrentSkinIndex();
  enemy.EnemyAnimator().Init(*look.animator, kind.FlyHeadProbability, kind.LegsDontDependOnVelocity,
                             kind.AnimatorSpeedDontRandomize);
}

EnemyFactory::Strength EnemyFactory::StrengthOf(EnemyBalanceType type, int level) const {
  const auto& balance = _configService->Get<EnemyBalanceConfig>();
  // Without the progress and sequence services the balance is asked for stage 0 and a sequence of
  // 1 level.
  int stage = _levelProgressService ? _levelProgressService->CurrentStageIndex() : 0;
  int levels = _levelSequenceService ? _levelSequenceService->LevelDesignsCount() : 1;
  float attack = balance.GetAttack(level, levels, stage, type);
  float health = balance.GetHealth(level, levels, stage, type);
  Log::Gameplay::Info("**enemy_type: {0}, baseHP: {1}, baseDMG: {2}, Final HP: {3}, Final DMG: {4}**",
                      EnumName(type), balance.GetBaseHealth(type), balance.GetBaseAttack(type), health,
                      attack);
  return {attack, health};
}

void EnemyFactory::Arm(MovableEnemy& enemy, WarriorVariant& look, Strength strength) {
  // The look of such an enemy must have a ClosePendulumAttack, since it is dereferenced here.
  if (auto* swinger = dynamic_cast<ClosePendulumOnEventAttackEnemy*>(&enemy))
    swinger->InitAttackData(*look.attackDescription->ClosePendulumAttack);
  enemy.EnemyAttacker().Init(strength.attack, *look.attackDescription);
  enemy.EnemyAttacker().IsTotalStoppable = enemy.enemyConfig->IsTotalStoppable;
  enemy.SetFullHealth(strength.health);
  enemy.HealthView()->Construct(enemy, std::make_shared<LegacyMaterialHandler>());
  enemy.InitComponents();
}

void EnemyFactory::CreateAim(BaseEnemy& enemy) {
  // The point is found even while it is inactive. An enemy without one gets the marker on his
  // damageable object.
  auto* point = enemy.Object().FindBelow<AimPoint>(Search::WithInactive);
  AimOnEnemyView& view =
      AddAimMarker(point ? point->Object() : enemy.DamageColliderComponent().DamageableTransform());
  // Shared by the enemy and both handlers, so the aim lives as long as one of them holds it.
  auto aim = std::make_shared<AimOnEnemy>(view);
  enemy.AimOnEnemy = aim;
  enemy.DamageComponent().OnDamageTaken.Always([aim](const DamagePtr&) { aim->OnDamage(); });
  enemy.OnDied.Always([aim] { aim->WasKilled(); });
}

void EnemyFactory::CreateMark(MovableEnemy& enemy, bool isMarked) {
  // An unmarked enemy gets a mark without a view, so MarkOnEnemy is set either way.
  if (!isMarked) return void(enemy.MarkOnEnemy = std::make_shared<MarkOnEnemy>());
  SceneObject& object = enemy.HealthView()->content->AddChild("mark");
  object.SetActive(false);
  object.MoveFirst();
  object.SetPosition(enemy.DamageColliderComponent().DamageableTransform().Position());
  auto& view = object.Add<MarkOnEnemyView>();
  view._markContentSortingGroup = object.Add<SortingGroup>();
  view._particleSystem = AddEffect(object, "enemy-mark");
  view.SetView(-1);
  view.SetEffectBounds(enemy.EnemyBuffEffectArea->BuffEffectArea);
  auto mark = enemy.MarkOnEnemy = std::make_shared<MarkOnEnemy>(&view);
  mark->ShowView();
  enemy.OnDied.Always([mark] { mark->HideView(); });
  // A marked enemy with 100 health ends up with 150.
  enemy.SetFullHealth(enemy.HealthComponent().FullHealth() * MarkedHealth);
}

void EnemyFactory::StartMover(MovableEnemy& enemy, WarriorVariant& look, const EnemyCreateData& data) const {
  const EnemyConfig& kind = *enemy.enemyConfig;
  EnemyMover& mover = enemy.Mover();
  if (auto* body = dynamic_cast<SimpleRigidbodyEnemy*>(&enemy)) {
    body->Mover().GetRigidBody2D().SetMass(kind.StartMass);
    if (kind.IsCollidable) {
      mover.ClimbPossibility(kind.ClimbPossibility);
    } else {
      // The height comes first, because freezing Y holds him wherever he is at that moment. Flyers
      // keep their spawn height.
      if (!kind.IsFlying) enemy.Object().SetPosition({enemy.Object().Position().x, enemy.GroundY});
      body->SetFreezeY();
      mover.XTargetPoint = TakeStopPosition(enemy, data.SpawnData.distanceBeforeTower);
    }
  }
  if (auto* walker = dynamic_cast<EnemyWalker*>(&mover))
    walker->KeepOnField(enemy.GroundY, _towerHolder->Tower->wallCollider.Get());
  if (auto* flyer = dynamic_cast<EnemyFlyer*>(&mover))
    flyer->IsEnemyTowerActivated = data.IsCurrentEnemyTowerActivated;
  if (auto* jetPack = dynamic_cast<EnemyJetPackFlyer*>(&mover)) jetPack->_contentHolder = look.content;
  float speed = data.SpawnData.speed;
  // Comes after the steps above, so that the mover begins with its target, field and climbing
  // already set.
  mover.Init(speed > SlowestSpeed ? speed : GetRandom(SlowestSpeed, FastestSpeed), *look.mainCollider);
}

float EnemyFactory::TakeStopPosition(MovableEnemy& enemy, float distanceBeforeTower) const {
  // The enemy's address is the key of his place. Both death and loss release it, and a second
  // release does no harm, because erasing a missing key changes nothing.
  auto release = [area = &*_levelAreaService, &enemy] { area->ReleasePosition(&enemy); };
  enemy.OnDied.Always(release);
  enemy.OnAliveHealthableDestroy.Always(release);
  float base = _towerHolder->Tower->Object().Position().x + StopBase;
  if (distanceBeforeTower <= 0.01f)
    return _levelAreaService->GetBestAvailableXPos(base + NearestStop, base + FurthestStop,
                                                   enemy.enemyConfig->BodySize.x, &enemy);
  // A configured distance is taken without a look at the neighbours: 3 with the train at x = 0
  // gives 5.5. It is still entered, so that later searches count it as taken.
  _levelAreaService->AddPosition(&enemy, base + distanceBeforeTower);
  return base + distanceBeforeTower;
}

void EnemyFactory::PayForKill(MovableEnemy& enemy) {
  enemy.DamageComponent().OnDamageTaken.Always([this, &enemy](const DamagePtr& hit) {
    // A hit that doesn't kill pays nothing, and without the currency service no kill does.
    if (!hit->IsFatalDamage || !_enemyDropCurrency) return;
    float experience = _configService->Get<EnemyBalanceConfig>().GetExp(enemy.enemyConfig->EnemyType);
    _enemyDropCurrency->AddProgress(enemy.DamageColliderComponent().DamageableTransform().Position(),
                                    experience);
  });
}

}  // namespace Game::inline Enemies
