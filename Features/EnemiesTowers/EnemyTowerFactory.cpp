/*
 * Turns a table of barricades into templates and makes towers from them. BuildBarricade puts the
 * parts of one table row together; CreateTower later adds what depends on the level, such as
 * health and the shadow's colour, and the sorting orders. A tower made from a template is
 * therefore not complete until CreateTower has done its part.
 */
#include "Features/EnemiesTowers/EnemyTowerFactory.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Templates/EnemyTemplates.hpp"
#include "Features/Infrastructure/Damage/DeathEffect.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"

namespace Game::inline EnemiesTowers {
namespace {

constexpr float BeforeTheTrain = 4.9f;  // units, as for stations
constexpr int TowerHealthBarOrder = -15200;
constexpr int BackWallOrder = -30, LookoutOrder = -20, TopWallOrder = -10;  // inside the tower
constexpr int FramesBetweenNumbers = 20;

// A row names its type and drawing; the defaults make it an unmanned barricade 1.9 high with the
// common wreck, so only the exceptions spell out more.
struct BarricadeRow {
  BarricadeType type;
  const char* drawing;
  float height = 1.9f;  // units, of what is hit
  EnemyBarricadeType kind = EnemyBarricadeType::Barricade;
  const char* wreck = "prop-barricade-broken";
};

constexpr BarricadeRow BarricadeRows[] = {
    {BarricadeType::AmericanRanchBarrier, "prop-barricade-ranch-barrier"},
    {BarricadeType::AmericanRanchLog, "prop-barricade-ranch-log"},
    {BarricadeType::AmericanRanchGrid, "prop-barricade-ranch-grid"},
    {BarricadeType::AmericanRanchWall, "prop-barricade-ranch-wall"},
    {BarricadeType::AmericanRanchFence, "prop-barricade-ranch-fence"},
    {BarricadeType::FrostHollowBarrier, "prop-barricade-frost-barrier"},
    {BarricadeType::FrostHollowLog, "prop-barricade-frost-log"},
    {BarricadeType::FrostHollowGrid, "prop-barricade-frost-grid"},
    {BarricadeType::FrostHollowWall, "prop-barricade-frost-wall"},
    {BarricadeType::FrostHollowFence, "prop-barricade-frost-fence"},
    {BarricadeType::SaltFlatsBarrier, "prop-barricade-salt-barrier"},
    {BarricadeType::SaltFlatsLog, "prop-barricade-salt-log"},
    {BarricadeType::SaltFlatsGrid, "prop-barricade-salt-grid"},
    {BarricadeType::SaltFlatsWall, "prop-barricade-salt-wall"},
    {BarricadeType::SaltFlatsFence, "prop-barricade-salt-fence"},
    {BarricadeType::EnemyTower, "prop-barricade", 1.6f},
    {BarricadeType::EnemyTowerWithShooter, "prop-barricade-shooter", 3, EnemyBarricadeType::BarricadeShooter,
     "prop-barricade-shooter-broken"},
};

// The root must already carry its SortingGroupComponent. The Animator has to be added to the
// figure before AddShotComponent, which looks it up to listen for the event that fires.
void AddLookout(SceneObject& root, SceneObject& figure) {
  PartOf(figure, "shooter").Add<SortingGroup>(LookoutOrder);
  auto& barricade = root.Add<BarricadeEnemyTowerComponent>();
  barricade.WeaponAnimator = figure.Add<Animator>("lookout");
  barricade.ShootableAttacker = root.Add<ShootableEnemyAttacker>();
  barricade.ShootableAttacker->sortingGroup = root.Get<SortingGroupComponent>().SortingGroup;
  auto& shot = AddShotComponent(figure, {.Bullet = "cannonball",
                                         .Sound = SoundType::MobAttackSpear,
                                         .ParabolicTrajectory = true,
                                         .ParabolicGravityFactor = 0.8f,
                                         .CurvePowerInDegree = 15,
                                         .MaxParabolicAngleInDegree = 80});
  shot._shotFireParticle = AddMuzzleFlash(*shot._shotSourcePoint);
  barricade.AttackDescription = root.Add<AttackDescription>();
  barricade.AttackDescription->distanceAttackComponent = shot;
}

// The root marks where the train stops, and the site stands 4.9 units further along x with all
// that is drawn and hit. For a height of 1.9 the box has its centre at 0.95 and reaches from 0 to
// 1.9, and the health bar hangs at 2.35.
void BuildBarricade(SceneObject& root, const BarricadeRow& row) {
  const Vec2 size{1.8f, row.height};
  SceneObject& site = root.AddChild("site");
  site.SetLocalPosition(Vec2{BeforeTheTrain, 0});
  SceneObject& content = site.AddChild("content");
  root.Add<SortingGroupComponent>().SortingGroup = content.Add<SortingGroup>();
  SceneObject& figure = AddFigure(content, row.drawing);
  PartOf(figure, "back-wall").Add<SortingGroup>(BackWallOrder);

  SceneObject& chest = site.AddChild("chest");
  chest.SetLocalPosition(Vec2{0, size.y / 2});
  chest.SetLayer("EnemyTower");
  chest.Tag = "Enemy";
  auto& collider = chest.Add<Collider>();
  collider.SetShape(Shape::Box({}, size));
  // A trigger reports contacts but pushes nothing away.
  collider.SetTrigger(true);
  AddHealthCompanions(root, &collider);
  auto& view = root.Add<HealthableView>();
  view.content = content;
  view.healthBar = AddHealthBar(site, size.y + 0.45f, {.width = 1.2f});
  view.SetAnimationScaleFromDamageMultiplier(0.2f, 0.4f);
  auto& explosion = root.Add<EntityDeathEffect>();
  explosion.effectName = EffectName::EnemyTowerExplosionDefault;
  explosion.onColliderPosition = true;

  auto& tower = root.Add<EnemyTower>();
  tower.BarricadeType = row.kind;
  tower.EnemyBuffEffectArea = chest.Add<EnemyBuffEffectArea>();
  tower.EnemyBuffEffectArea->BuffEffectArea = Bounds::Around({}, size);
  tower.shadow = site.AddChild("shadow").Add<SpriteRenderer>("fx-shadow", OrderInLayerConstants::Shadows);
  tower.shadow->SetSize({2.4f, tower.shadow->Size().y});
  // Its order stays open here; CreateTower sets it.
  tower.topWall = PartOf(figure, "top-wall").Add<SortingGroup>();
  tower._damage = PartOf(figure, "damage");
  tower._wreck = row.wreck;
  tower._targetExplosionFx = PartOf(figure, "blast");
  tower._lootDropSpawnTarget = PartOf(figure, "loot");

  // Exactly one stop component is added, and the manned one is itself an EnemyTowerStopComponent,
  // so code that looks for the base type can serve both. The lookout comes last, since it uses the
  // SortingGroupComponent added above.
  if (row.kind == EnemyBarricadeType::BarricadeShooter) {
    root.Add<RaiderTowerStopComponent>();
    AddLookout(root, figure);
  } else {
    root.Add<EnemyTowerStopComponent>();
  }
}

}  // namespace

// The templates are built on the first call and then kept for the whole run, so the pointers stay
// valid: the static map is const and never changes. The caller gets a map of his own, which he may
// alter without touching the templates.
std::map<BarricadeType, const Template*> BarricadeTemplates() {
  static const std::map<BarricadeType, Template> templates = [] {
    std::map<BarricadeType, Template> all;
    // The recipe keeps a reference to its row, which holds because the table has static storage. A
    // type listed twice would keep the later row.
    for (const BarricadeRow& row : BarricadeRows)
      all[row.type] = {EnumName(row.type), [&row](SceneObject& root) { BuildBarricade(root, row); }};
    return all;
  }();
  std::map<BarricadeType, const Template*> byType;
  for (auto& [type, made] : templates) byType[type] = &made;
  return byType;
}

// Health is asked for only after the instantiation, because the template sets the BarricadeType it
// depends on. The tower stays inactive; EnemyTower::Activate places it and switches it on.
EnemyTower& EnemyTowerFactory::CreateTower(LevelData& levelData, const Template& made, int stageIndex,
                                           int showNumber) {
  auto& tower = Instantiate<EnemyTower>(made, {.Parent = levelData.buildingsParent.Get(), .Active = false});
  tower.SetFullHealth(_configService->Get<BarricadeBalanceConfig>().GetHealth(
      showNumber, _levelSequenceService->LevelDesignsCount(), stageIndex, tower.BarricadeType,
      _configService->Get<EnemyBalanceConfig>()));
  tower.HealthView()->Construct(tower, std::make_shared<LegacyMaterialHandler>());
  tower.DamageNumberEffect.Init(tower, FramesBetweenNumbers);
  tower.Object().Get<SortingGroupComponent>().SetSortingOrder(OrderInLayerConstants::EnemyTowerBack);
  // The bar hangs on the site, outside the sorting group of content, and so needs an order of its
  // own.
  tower.HealthView()->healthBar->SetSortingOrder(TowerHealthBarOrder);
  tower.SetTopWallSortingOrder(TopWallOrder);
  tower.shadow->SetColor(levelData.shadowsPool->CurrentShadowColor);
  _enemyFactory->CreateAim(tower);
  return tower;
}

}  // namespace Game::inline EnemiesTowers
