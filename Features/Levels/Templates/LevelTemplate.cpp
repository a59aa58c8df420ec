/*
 * Builds the object tree that every level starts from: three roads, parents for content and
 * buildings, pools for shadows and effects, the ceiling, the side scenery and the glow. BuildLevel
 * hangs it all below one root and enters most parts in LevelData, through which other code reaches
 * them. The order matters where one part is handed to another, as the roads are to the shadows
 * pool.
 */
#include "Features/Infrastructure/HighlightEffectService.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Levels/Objects/LevelCeiling.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/Levels/Objects/SideScenery.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Scripts/Modules/Levels/EffectsHolder.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

namespace Game::inline Levels {
namespace {

constexpr float FlyHeight = 3.6f;  // above the back edge of the road
// The roads reach beyond the start and the end of the longest route.
constexpr float RoadsFrom = -100, RoadsTo = 3000;
constexpr Vec2 Ceiling{80, 10};  // before the train, from its top up
constexpr float CeilingStart = 8;
constexpr float RoadFriction = 0.1f;  // low enough for raiders to be pushed along

// The name serves both as the object's name and as its collision layer. The edge lies at zero in
// the object's own space, so the height comes from its position alone.
Ref<Collider> AddRoad(SceneObject& roads, const char* layer, float height) {
  SceneObject& road = roads.AddChild(layer);
  road.SetLayer(layer);
  road.SetLocalPosition({0, height});
  auto& surface = road.Add<Collider>();
  surface.SetShape(Shape::Edge({RoadsFrom, 0}, {RoadsTo, 0}));
  surface.SetFriction(RoadFriction);
  return surface;
}

RoadsHolder& AddRoads(SceneObject& root) {
  SceneObject& object = root.AddChild("roads");
  auto& roads = object.Add<RoadsHolder>();
  roads.lowerRoadCollider = AddRoad(object, "lowerRoad", LowerRoadHeight);
  roads.middleRoadCollider = AddRoad(object, "middleRoad", MiddleRoadHeight);
  roads.upperRoadCollider = AddRoad(object, "upperRoad", UpperRoadHeight);
  // Only a point and no collider: nothing can stand at this height.
  roads._flyRoadPoint = object.AddChild("fly");
  roads._flyRoadPoint->SetLocalPosition({0, RoadsBackEdge + FlyHeight});
  return roads;
}

EffectsHolder& AddEffects(SceneObject& root, const char* name) {
  SceneObject& object = root.AddChild(name);
  auto& holder = object.Add<EffectsHolder>();
  holder.RoadHitBulletEffectRoot = object;
  holder.sortingGroup = object.Add<SortingGroup>();
  return holder;
}

LevelCeiling& AddCeiling(SceneObject& root) {
  SceneObject& object = root.AddChild("ceiling");
  object.SetLocalPosition({0, CeilingStart});
  object.SetLayer("towerWall");
  auto& body = object.Add<Body>();
  // A kinematic body isn't moved by gravity or by what hits it, only by code.
  body.SetKind(Body::Kind::Kinematic);
  // Centred at (40, 5), the box has its lower left corner at the object's position. It starts out
  // between heights 8 and 18 of the root.
  object.Add<Collider>().SetShape(Shape::Box({Ceiling.x / 2, Ceiling.y / 2}, Ceiling));
  auto& ceiling = object.Add<LevelCeiling>();
  ceiling._rigidbody = body;
  return ceiling;
}

void BuildLevel(SceneObject& root) {
  auto& level = root.Add<LevelData>();
  level.contentTransform = root.AddChild("content");
  level.buildingsParent = root.AddChild("buildings");
  level.roads = AddRoads(root);
  level.parallax = root.Add<ParallaxController>();
  // The content must have been created by now, since the parallax is given the same object.
  level.parallax->levelContent = level.contentTransform;

  SceneObject& shadows = root.AddChild("shadows");
  level.shadowsPool = shadows.Add<ShadowsPool>();
  level.shadowsPool->shadowsParent = shadows;
  level.shadowsPool->sortingGroup = shadows.Add<SortingGroup>();
  level.shadowsPool->roadsHolder = level.roads;

  level.roadEffectsPool = AddEffects(root, "road-effects");
  level.levelEffectsPool = AddEffects(root, "level-effects");
  level.ceiling = AddCeiling(root);
  root.AddChild("sides").Add<SideScenery>();
  root.AddChild("glow").Add<SpriteGlowOccludedFeature>(
      root.Services()->Get<IHighlightEffectService>().Settings(), OrderInLayerConstants::Glow);
}

}  // namespace

// A const at namespace scope is private to its source file unless declared extern before, so
// LevelTemplates.hpp must stay included here.
const Template LevelTemplate{"Level", BuildLevel};

}  // namespace Game::inline Levels
