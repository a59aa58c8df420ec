/*
 * Assembles the train and the portal in code: each template receives a root object and hangs child
 * objects and components on it. BuildTower calls the helpers in a fixed order, because later steps
 * use what earlier ones stored in the Tower and its view. Physics come first, then wheels and
 * chassis, then health, shield, portal and towing parts. The wheels hang on a branch of their own
 * beside the shaken body, so they stay on the road when the body moves. Places are relative to the
 * parent, and the root lies at road level.
 */
#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Health/TowerShield.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Movement/TowerTowingWheels.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/Portal.hpp"
#include "Features/PlayerTower/View/PortalHandleComponent.hpp"
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"
#include "Features/PlayerTower/View/TowerShadowComponent.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Features/PlayerTower/View/TowerWear.hpp"

namespace Game::inline PlayerTower {
namespace {

using Order = OrderInLayerConstants;

// In units, from the middle of the train and the road.
constexpr auto& Hubs = TrainMeasures::Hubs;
// The radius equals the height of the hub, so a wheel just touches the road at height 0.
constexpr float HubHeight = TrainMeasures::HubHeight, WheelRadius = HubHeight;
// Width and height. With its right edge at 2.4 the wall reaches from x = -1.6 to 2.4 and from the
// road up to 16.
constexpr Vec2 Wall{4, 16};
constexpr float WallRight = 2.4f;                  // the tip of the cowcatcher
// The hit area begins where the wall does, at -1.6, but ends 0.3 before the wall's right edge.
constexpr float HitLeft = -1.6f, HitRight = 2.1f;  // within reach of those who stand at the cowcatcher
constexpr float HealthBarAboveDeck = 0.8f;         // clear of the flag

SceneObject& AddAt(SceneObject& parent, const char* name, Vec2 place) {
  SceneObject& object = parent.AddChild(name);
  object.SetLocalPosition(place);
  return object;
}

void AddBody(SceneObject& root, Tower& tower) {
  auto& body = root.Add<Body>();
  // A kinematic body goes where code moves it and is not pushed by contacts, so a crowd at the
  // wall can't shift the train.
  body.SetKind(Body::Kind::Kinematic);
  body.SetMass(1);
  body.SetDamping(1);
  body.SetGravityScale(0);
  body.SetFrozen(Body::FreezeRotation);

  // A box is centred on its object, so the object stands half a wall left of the right edge and
  // half a wall up, at (0.4, 8).
  SceneObject& wall = AddAt(root, "wall", {WallRight - Wall.x / 2, Wall.y / 2});
  wall.SetLayer("towerWall");
  wall.Tag = "Player";
  tower.wallCollider = wall.Add<Collider>();
  tower.wallCollider->SetShape(Shape::Box({}, Wall));
  tower.wallCollider->SetFriction(0);
  // A second box of the same size on a layer of its own. As a child of the first wall it adds its
  // stagger to that wall's place and travels along.
  SceneObject& stagger = AddAt(wall, "middle-road", {MiddleRoadStagger, 0});
  stagger.SetLayer("middleRoadWall");
  stagger.Tag = "Player";
  auto& middleWall = stagger.Add<Collider>();
  middleWall.SetShape(Shape::Box({}, Wall));
  middleWall.SetFriction(0);

  tower.Mover = root.Add<TowerMover>();
  tower.Mover->_tower = tower;
  tower.Mover->_rigidbody2D = body;
  // The middle of the lowest block: 1.08 + 1.5 / 2 = 1.83 above the road.
  tower.TowerTarget = AddAt(root, "target", {0, DeckHeight + WagonHeight / 2});
}

void AddHealth(SceneObject& root, Tower& tower, SceneObject& body) {
  SceneObject& hit = AddAt(root, "hit", {(HitLeft + HitRight) / 2, 0});
  hit.SetLayer("PlayerTower");
  hit.Tag = "Player";
  // The collider's box is 1 by 1, so this scale is its size in units: 3.7 wide and, to begin with,
  // 1 high.
  hit.SetLocalScale({HitRight - HitLeft, 1});
  auto& collider = hit.Add<Collider>();
  collider.SetShape(Shape::Box({}, {1, 1}));
  // A trigger reports contacts but holds nobody back; stopping is left to the wall.
  collider.SetTrigger(true);
  AddHealthCompanions(root, &collider);

  auto& size = root.Add<TowerHealthColliderSizeComponent>();
  size.healthCollider = hit;
  size.tower = root;
  tower.TowerHealthable = root.Add<TowerHealthable>();
  tower.TowerHealthable->HealthColliderSize = size;

  auto& view = root.Add<HealthableView>();
  // The content is the shaken body alone, so the wheels, the shadow and the bar are outside of it.
  view.content = body;
  view.SetAnimationScaleFromDamageMultiplier(0.06f, 0.3f);
  SceneObject& place = AddAt(root, "bar", {0, DeckHeight + HealthBarAboveDeck});
  view.healthBar = AddHealthBar(
      place, 0, {.width = 2.08f, .height = 0.1f, .filling = Color::Hex(0x57B846), .segments = 5});
}

void AddWheels(SceneObject& root, TowerViewComponent& view) {
  SceneObject& wheels = root.AddChild("wheels");
  view.Wheels = wheels.Add<SortingGroup>(Order::TowerWheels);
  view.dust = AddEffect(root, "wheel-dust", Order::TowerWheels + 1);
  view.dust->Object().SetLocalPosition({Hubs[0], 0.05f});
  for (float x : Hubs) {
    SceneObject& place = AddAt(wheels, "wheel", {x, HubHeight});
    auto& wheel = place.Add<Wheel>();
    wheel.radius = WheelRadius;
    // The rim is the figure's child named "spin", so a figure used here must have one.
    wheel.rim = AddFigure(place, "train-wheel").FindChild("spin");
    view.wheels.push_back(wheel);
  }
}

// The chassis and all that stands on it. Hits shake the body, and what leans in it when the train sets off is
// an object of its own.
SceneObject& AddBodyAndStack(SceneObject& root, Tower& tower, TowerViewComponent& view) {
  // The origin is at hub height. The stack makes up for it with 1.08 - 0.47 = 0.61, which puts the
  // deck back at 1.08 above the road.
  SceneObject& body = AddAt(root, "shaken", {0, HubHeight});
  SceneObject& lean = body.AddChild("lean");
  view.towerRoot = lean;
  SceneObject& stack = AddAt(lean, "stack", {0, DeckHeight - HubHeight});
  SceneObject& chassis = stack.AddChild("chassis");
  view.Chassis = chassis.Add<SortingGroup>(Order::TowerChassis);
  AddFigure(chassis, "train-chassis");
  // Anchors lie 0, 1.5, 3 and so on above the deck. Their number is also the limit that
  // TowerBuilderService checks before it adds a block.
  for (int i = 0; i < MaxBlocksCount; ++i)
    tower.blockRoots.push_back(AddAt(stack, "anchor", {0, WagonHeight * float(i)}));
  return body;
}

void BuildTower(SceneObject& root) {
  auto& tower = root.Add<Tower>();
  tower.Blocks = root.Add<TowerBlocks>();
  AddBody(root, tower);

  auto& view = root.Add<TowerViewComponent>();
  // The mover was made by AddBody, which therefore has to run before this line.
  tower.View = tower.Mover->_viewComponent = view;
  view.sortingGroup = root.Add<SortingGroup>();
  // The group starts switched off. TowerEffectsComponent is given this same group below.
  view.sortingGroup->SetEnabled(false);
  AddWheels(root, view);
  SceneObject& body = AddBodyAndStack(root, tower, view);
  view.Animator = root.Add<Animator>("train");
  view._towerShadowComponent = root.Add<TowerShadowComponent>();
  view._towerShadowComponent->_shadow =
      root.AddChild("shadow").Add<SpriteRenderer>("fx-shadow-train", Order::Shadows);

  view.TowerEffectsComponent = root.Add<TowerEffectsComponent>();
  view.TowerEffectsComponent->_towerBlocks = tower.Blocks;
  view.TowerEffectsComponent->_contentSortingGroup = view.sortingGroup;

  AddHealth(root, tower, body);
  root.Add<TowerWear>().tower = tower;
  tower.TowerShield = AddTowerShield(root);
  tower.PortalHandle = root.Add<PortalHandleComponent>();
  tower.TowingWheels = root.Add<TowerTowingWheels>();
  tower.TowingWheels->_viewComponent = view;
  tower.TowingWheels->_smokeTarget = AddAt(root, "towing-smoke", {Hubs[0], 0});
}

}  // namespace

const Template TowerTemplate{"Tower", BuildTower};

// The clip player sits on the root beside the Portal, which keeps a reference to it; the ring is a
// child.
const Template PortalTemplate{"Portal", [](SceneObject& root) {
                                root.AddChild("ring").Add<SpriteRenderer>("fx-portal", Order::LevelEffects);
                                root.Add<Portal>()._animation = root.Add<ClipPlayer>("portal");
                              }};

}  // namespace Game::inline PlayerTower
