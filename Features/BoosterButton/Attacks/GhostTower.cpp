/*
 * Sweeps a translucent copy of the train forward and damages the enemies that it passes over.
 * Build makes three stacks of sprites once, each with the most wagons that can be shown. A run
 * then shows as many as the train has, fits the main block and the hit area to that height and
 * starts the sweep. Physics steps follow the moving root and deal the hits, and the end of the
 * sweep asks for the release.
 */
#include "Features/BoosterButton/Attacks/GhostTower.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Buffs/Statuses/EffectPlaces.hpp"
#include "Features/Enemies/Movement/EnemyFlyer.hpp"
#include "Features/Enemies/Movement/EnemyWalker.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline BoosterButton {

namespace {

// Units, from the road below the middle of the train.
constexpr float GhostDeck = 1.083f, GhostWagonHeight = 1.5f, GhostMainHeight = 3.2f, GhostRear = -1.6f;
constexpr float WaveGrowth = 0.35f;  // of its height, for each wagon
constexpr float SweepDistance = 25, SweepSeconds = 1.5f;
constexpr float AfterimageAlpha = 0.55f, AfterimageSeconds = 0.6f;
constexpr float GhostGlowAlpha = 0.15f;
constexpr size_t LeastWagonsThatGlow = 2;
constexpr int AboveEnemyOrder = 5, GhostHitOrder = -95;

}  // namespace

GhostTower::Look GhostTower::AddLook(SceneObject& parent, int order) {
  Look look{.root = parent.AddChild("look")};
  look.root->Add<SortingGroup>(order);
  auto add = [&](const char* part, float height) -> SceneObject& {
    SceneObject& object = look.root->AddChild(part);
    object.SetLocalPosition({0, height});
    object.Add<SpriteRenderer>(std::string("booster-ghost.") + part);
    return object;
  };
  add("chassis", 0);
  for (int i = 0; i < MaxBlocksCount - 1; ++i)
    look.blocks.push_back(add("wagon", GhostDeck + GhostWagonHeight * float(i)));
  look.mainBlock = add("main", GhostDeck);
  return look;
}

void GhostTower::Build() {
  // The drawing order from back to front is afterimage, wave, moving copy, glow. The afterimage
  // hangs on the object itself and not on moveRoot, so it stays where the train stood while the
  // rest moves away.
  constexpr int Order = OrderInLayerConstants::FrontRoadEffect;
  _afterimage = AddLook(Object(), Order - 2);
  moveRoot = Object().AddChild("sweep");
  waveView = moveRoot->AddChild("wave");
  waveView->Add<SpriteRenderer>("booster-ghost.wave", Order - 1);
  _moving = AddLook(*moveRoot, Order);
  _glow = AddLook(*moveRoot, Order + 1);
  for (SpriteRenderer* sprite : _glow.root->FindAllBelow<SpriteRenderer>(Search::WithInactive)) {
    sprite->SetMaterial(Material::Glow());
    sprite->SetAlpha(GhostGlowAlpha);
  }
}

void GhostTower::Run(const SceneObject& train, int blockCount, float attackPower) {
  _damageData = MakeHit(BoosterType::ghost, attackPower, DamageType::AOE);
  alreadyDamaged.clear();

  // One block is the main one, so 4 blocks give 3 wagons, if MaxBlocksCount allows them: the main
  // block then sits at 1.083 + 3 * 1.5 = 5.583, the height is 8.783 and the wave is stretched to
  // 2.05. A count of 0 is clamped to no wagons.
  size_t wagons = size_t(std::clamp(blockCount - 1, 0, MaxBlocksCount - 1));
  float mainBlockY = GhostDeck + GhostWagonHeight * float(wagons);
  _height = mainBlockY + GhostMainHeight;
  _glow.root->SetActive(wagons >= LeastWagonsThatGlow);
  for (const Look* look : {&_moving, &_glow, &_afterimage}) {
    for (size_t i = 0; i < look->blocks.size(); ++i) look->blocks[i]->SetActive(i < wagons);
    look->mainBlock->SetLocalPosition({0, mainBlockY});
  }
  waveView->SetLocalScale({1, 1 + WaveGrowth * float(wagons)});

  Object().SetPosition(train.Position());
  moveRoot->SetLocalPosition({});
  // It gathers speed like a train, or it would have left the picture before it is seen.
  TweenMoveLocalX(*moveRoot, SweepDistance, SweepSeconds).Ease(Ease::InSine).OnDone([this] {
    TryToRelease();
  });
  for (SpriteRenderer* sprite : _afterimage.root->FindAllBelow<SpriteRenderer>()) {
    // The alpha is set back before each fade, since an earlier run has faded these sprites to 0.
    sprite->SetAlpha(AfterimageAlpha);
    TweenAlpha(*sprite, 0, AfterimageSeconds).Ease(Ease::InSine);
  }
}

void GhostTower::PhysicsStep() {
  if (!_damageData) return;
  float x = moveRoot->Position().x;
  // The area spans the copy at its current place, so it has to be computed anew in each step.
  ForEachEnemyIn(OverTheRoads(x + GhostRear, x + CowcatcherTip, _height), [this](Healthable& enemy) {
    // An enemy can stay in the area for several steps; the list, emptied by Run, limits it to one
    // hit.
    if (Contains(alreadyDamaged, enemy)) return;
    alreadyDamaged.push_back(enemy);
    ShowHit(enemy);
    enemy.TakeDamage(_damageData);
    _vibrationService->VibratePreset(HapticPreset::RigidImpact);
  });
}

void GhostTower::ShowHit(const Healthable& enemy) const {
  auto* mover = enemy.Object().Find<EnemyRigidbodyMover>();
  // The push effect needs a mover that is neither a flyer nor a stoppable walker; an enemy without
  // a mover gets the static effect.
  bool slides = mover && !dynamic_cast<EnemyFlyer*>(mover) && !dynamic_cast<EnemyStoppableWalker*>(mover);
  auto* sorting = enemy.Object().Find<SortingGroupComponent>();
  PlayEffect(slides ? EffectName::GhostTrainPushDamage : EffectName::GhostTrainStaticDamage,
             GetEffectArea(enemy).Center(),
             sorting && sorting->SortingGroup ? sorting->GetSortingOrder() + AboveEnemyOrder : GhostHitOrder);
}

const Template GhostTowerTemplate{"GhostTower", [](SceneObject& root) { root.Add<GhostTower>().Build(); }};

}  // namespace Game::inline BoosterButton
