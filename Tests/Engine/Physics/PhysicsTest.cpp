/*
 * Lets bodies fall, collide and be pushed in a small world and asks the physics what lies where.
 * Place makes a collider that stays put, Drop adds a body that moves, and both name the object
 * after its layer. Simulated results are compared with a tolerance, because they come from
 * discrete steps; results that must be exact are compared exactly. The queries are expected to see
 * changes of objects at once, without a frame in between.
 */
#include "Engine/Physics/Physics.hpp"

#include <gmock/gmock.h>

#include "Engine/Physics/SurfaceEffector.hpp"
#include "Engine/Physics/TriggerArea.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

using testing::ElementsAre;

class PhysicsTest : public testing::Test {
 protected:
  // The layers are shared by the whole program, so the destructor puts back the plain set for the
  // tests that follow. They must be defined before an object is given one by name.
  PhysicsTest() { Layers::Define({"Default", "enemy", "road", "bullet"}); }
  ~PhysicsTest() override { Layers::Define({"Default"}); }

  Collider& Place(const char* layer, Shape shape, Vec2 position) {
    SceneObject& object = world.Scenes().Permanent().AddRoot(layer);
    object.SetLayer(layer);
    object.SetPosition(position);
    Collider& collider = object.Add<Collider>();
    collider.SetShape(shape);
    return collider;
  }
  // Rotation is frozen so that bodies stay upright and the expected heights are simply half the
  // height of the shape.
  Body& Drop(const char* layer, Shape shape, Vec2 position) {
    Body& body = Place(layer, shape, position).Object().Add<Body>();
    body.SetFrozen(Body::FreezeRotation);
    return body;
  }
  std::vector<Collider*> Find(const Shape& shape, LayerMask mask = LayerMask::Everything()) {
    std::vector<Collider*> found;
    physics.Overlap(shape, mask, found);
    return found;
  }

  World world;
  Physics& physics = world.Physics();
  const Shape unitBox = Shape::Box({}, {1, 1});
  // It is 1.4 high, so its middle rests 0.7 above the road.
  const Shape capsule = Shape::Capsule({}, {0.6f, 1.4f});
};

TEST_F(PhysicsTest, BodiesFallAndRestOnTheRoad) {
  Place("road", Shape::Edge({-50, 0}, {50, 0}), {});
  Body& body = Drop("enemy", capsule, {0, 5});
  world.Run(0.5f);
  // Half of gravity times the time squared: 9.81 / 2 * 0.25 is 9.81 / 8, a fall of about 1.23.
  EXPECT_NEAR(body.Object().Position().y, 5 - 9.81f / 8, 0.1f);
  world.Run(2);
  EXPECT_NEAR(body.Object().Position().y, 0.7f, 0.03f);
  EXPECT_NEAR(body.Velocity().y, 0, 0.01f);
}

TEST_F(PhysicsTest, LayersDecideWhatTouches) {
  LayerRules rules;
  // Everything is forbidden first, so that the pair in the next line is the only one left.
  rules.TouchNothing();
  rules.LetTouch("enemy", "road");
  physics.SetRules(rules);
  Place("road", Shape::Edge({-50, 0}, {50, 0}), {});
  Body& walker = Drop("enemy", unitBox, {0, 1});
  Body& ghost = Drop("bullet", unitBox, {3, 1});
  world.Run(1);
  // The walker's box comes to rest at 0.5; the ghost falls through the road, by almost 5 in a
  // second.
  EXPECT_GT(walker.Object().Position().y, 0.4f);
  EXPECT_LT(ghost.Object().Position().y, -1);
}

TEST_F(PhysicsTest, KinematicBodyGoesExactlyWhereItIsSentAndRests) {
  Body& body = Drop("enemy", unitBox, {1, 2});
  body.SetKind(Body::Kind::Kinematic);
  world.Frame();
  body.MoveTo({1.5f, 2});
  world.Run(0.1f);
  // Compared exactly: the body must neither stop short nor overshoot, and it must not keep the
  // speed it needed to get there.
  EXPECT_EQ(body.Object().Position(), Vec3(1.5f, 2));
  EXPECT_EQ(body.Velocity(), Vec2());
}

TEST_F(PhysicsTest, BodyKeepsItsMassWhenItsOutlineChanges) {
  Body& body = Drop("enemy", capsule, {0, 5});
  body.SetMass(10);
  world.Frame();
  body.Object().Get<Collider>().SetSolidScale(1.1f);
  body.AddImpulse({20, 0});
  // 20 / 10 is 2. Had the larger outline brought a new mass, the speed would differ.
  EXPECT_NEAR(body.Velocity().x, 2, 0.001f);
}

TEST_F(PhysicsTest, FreezesSingleDirections) {
  Body& body = Drop("enemy", unitBox, {0, 5});
  body.SetFrozen(Body::FreezeY | Body::FreezeRotation);
  body.AddImpulse({2, 0});
  world.Run(1);
  EXPECT_EQ(body.Object().Position().y, 5);
  EXPECT_NEAR(body.Object().Position().x, 2, 0.1f);
  // This replaces the earlier set, so the rotation has to be named again, and the height is free
  // from here on. The sideways speed of 2 would carry the body on to 3 in half a second if X
  // weren't held.
  body.SetFrozen(Body::FreezeX | Body::FreezeRotation);
  world.Run(0.5f);
  EXPECT_NEAR(body.Object().Position().x, 2, 0.1f);
  EXPECT_LT(body.Object().Position().y, 4.5f);
}

TEST_F(PhysicsTest, QueriesTestTheTrueShapeInAFixedOrder) {
  LayerRules rules;
  // The rank goes before the order of placement: the road was placed first but is found last. The
  // two enemies share a rank and come in the order they were placed.
  rules.SetRank("road", 1);
  physics.SetRules(rules);
  Collider& road = Place("road", Shape::Box({}, {20, 1}), {0, -0.4f});
  Collider& second = Place("enemy", Shape::Circle({}, 1), {0, 0});
  Collider& third = Place("enemy", unitBox, {0.2f, 0});
  third.SetTrigger(true);
  EXPECT_THAT(Find(Shape::Circle({}, 0.1f)), ElementsAre(&second, &third, &road));
  EXPECT_THAT(Find(Shape::Circle({}, 0.1f), {"road"}), ElementsAre(&road));
  EXPECT_THAT(Find(Shape::Circle({0.9f, 0.9f}, 0.1f)), ElementsAre());  // inside the circle's bounds only
  std::vector<Collider*> found;
  // Asked with a collider instead of a shape, the query leaves out that collider itself.
  physics.Overlap(third, LayerMask::Everything(), found);
  EXPECT_THAT(found, ElementsAre(&second, &road));
}

TEST_F(PhysicsTest, PausedQueriesSeeMovedObjects) {
  // No physics step runs from here on, so the queries can't rely on one to bring the colliders to
  // their objects' places.
  world.Clock().SetTimeScale(0);
  Body& body = Drop("enemy", unitBox, {0, 0});
  world.Frame();
  body.Object().SetPosition({10, 0});
  EXPECT_TRUE(Find(Shape::Circle({0, 0}, 0.1f)).empty());
  EXPECT_EQ(Find(Shape::Circle({10, 0}, 0.1f)).size(), 1u);
  body.Object().SetLocalScale(4);
  // Scaled by 4, the box reaches from 8 to 12 and so covers 11.5; unscaled it would end at 10.5.
  EXPECT_EQ(Find(Shape::Circle({11.5f, 0}, 0.1f)).size(), 1u);
  body.Object().SetActive(false);
  EXPECT_TRUE(Find(Shape::Circle({10, 0}, 0.1f)).empty());
}

TEST_F(PhysicsTest, WhoChangesTheLayerIsFoundOnTheNewOne) {
  Collider& enemy = Place("enemy", unitBox, {});
  EXPECT_THAT(Find(unitBox, {"enemy"}), ElementsAre(&enemy));
  enemy.Object().SetLayer("bullet");
  EXPECT_THAT(Find(unitBox, {"enemy"}), ElementsAre());
  EXPECT_THAT(Find(unitBox, {"bullet"}), ElementsAre(&enemy));
}

TEST_F(PhysicsTest, ContactsAreToldOnceAndThenAsLongAsTheyLast) {
  Collider& road = Place("road", Shape::Edge({-50, 0}, {50, 0}), {});
  Body& body = Drop("enemy", unitBox, {0, 0.6f});
  int begun = 0, stayed = 0;
  // Told from the road's side: the other one is the body that landed on it.
  Connection begin = road.OnContact.Connect([&](const Contact& contact) {
    ++begun;
    EXPECT_EQ(contact.other.AttachedBody(), &body);
    EXPECT_LT(contact.normal.y, -0.9f);  // towards the road
  });
  Connection stay = road.OnContactStay.Connect([&](const Contact& contact) {
    // Destroys the body in the middle of being told about it. The world runs on, but a fourth call
    // must not come.
    if (++stayed == 3) contact.other.Object().Destroy();
  });
  world.Run(1);
  EXPECT_EQ(begun, 1);
  EXPECT_EQ(stayed, 3);
}

TEST_F(PhysicsTest, MovementLooksEvenAlthoughStepsAndFramesDiffer) {
  world.Clock().SetStepSeconds(0.025f);  // two steps in three frames
  Body& body = Drop("enemy", unitBox, {0, 0});
  body.SetGravityScale(0);
  body.SetVelocity({6, 0});
  world.Run(0.2f);
  float last = body.Object().Position().x;
  for (int i = 0; i < 30; ++i) {
    world.Frame();
    // At a speed of 6 a frame of 1/60 s covers 0.1. Showing the bare steps of 0.15 instead would
    // give 0, 0.15 and 0.15 in turn.
    EXPECT_NEAR(body.Object().Position().x - last, 0.1f, 0.002f);
    last = body.Object().Position().x;
  }
}

TEST_F(PhysicsTest, AMovingBodyGoesOnFromWhereItsObjectIsPut) {
  Body& body = Drop("enemy", unitBox, {0, 0});
  body.SetVelocity({1, 0});
  world.Run(0.2f);
  // The new place must win over the simulated one without costing the body its speed: 0.1 s later
  // it is 0.1 further on.
  body.Object().SetPosition({50, 0});
  world.Run(0.1f);
  EXPECT_NEAR(body.Object().Position().x, 50.1f, 0.03f);
}

TEST_F(PhysicsTest, CrowdClimbsOverTheFirst) {
  Place("road", Shape::Edge({-50, 0}, {50, 0}), {});
  Place("road", Shape::Box({}, {1, 10}), {-1, 5});  // the train
  std::vector<Body*> crowd;
  for (int i = 0; i < 6; ++i) {
    Body& body = Drop("enemy", capsule, {1 + i * 0.8f, 0.7f});
    body.SetMass(10);
    auto& effector = body.Object().Add<SurfaceEffector>();
    effector.Layers = {"enemy"};
    effector.Speed = -10;
    crowd.push_back(&body);
  }
  for (int frame = 0; frame < 300; ++frame) {
    // The force is added anew before each frame, to press the crowd against the train for the
    // whole run.
    for (Body* body : crowd) body->AddForce({-100, 0});
    world.Frame();
  }
  float highest = 0;
  for (Body* body : crowd) highest = std::max(highest, body->Object().Position().y);
  // On the ground a middle lies at 0.7, so anyone above 1.5 was lifted by the others.
  EXPECT_GT(highest, 1.5f);
}

TEST_F(PhysicsTest, CastsFindTheFirstOutlineOnTheirWay) {
  // At 3000 neighbouring floats are about 0.00024 apart, so a cast that calculates carelessly this
  // far out would miss the tolerance of 0.002.
  constexpr float Far = 3000;  // along the road
  Collider& road = Place("road", Shape::Edge({-50, 0}, {50, 0}), {Far, 0});
  Collider& ball = Place("enemy", Shape::Circle({}, 1), {Far, 3});
  ball.SetTrigger(true);
  const LayerMask all = LayerMask::Everything();
  // Deliberately not of length 1: the distances below are in units of the world, not in multiples
  // of this vector.
  const Vec2 above{Far, 10}, down{0, -2};
  Collider& finger = Place("bullet", unitBox, {Far + 5, 10});
  // The ball's top is at 4, so the ray from 10 travels 6, and 5.9 is too short. On the flank, half
  // a unit aside, the outline is at 3 + 0.866, which leaves 6.134. A circle of radius 0.5 arrives
  // 0.5 sooner. From inside, the distance is 0 and the normal points against the cast.
  const struct {
    const char* what;
    std::optional<CastHit> hit;
    Collider* collider;
    float distance = 0;
    Vec2 normal{0, 1};
  } cases[] = {
      {"the nearer one", physics.RayCast(above, down, 20, all), &ball, 6},
      {"by layer", physics.RayCast(above, down, 20, {"road"}), &road, 10},
      {"no triggers", physics.RayCast(above, down, 20, all, Triggers::LeftOut), &road, 10},
      {"too short", physics.RayCast(above, down, 5.9f, all), nullptr},
      {"away from it", physics.RayCast(above, -down, 20, all), nullptr},
      {"slanted", physics.RayCast(above, {-1, -1}, 20, all), &road, 14.142f},
      {"its flank", physics.RayCast({Far + 0.5f, 10}, down, 20, all), &ball, 6.134f, {0.5f, 0.866f}},
      {"from inside", physics.RayCast({Far, 3}, down, 20, all), &ball, 0},
      {"a shape", physics.Cast(Shape::Circle(above, 0.5f), down, 20, all), &ball, 5.5f},
      {"not itself", physics.Cast(finger, down, 20, all), &road, 9.5f},
  };
  for (auto& [what, hit, collider, distance, normal] : cases) {
    ASSERT_EQ(hit ? hit->collider : nullptr, collider) << what;
    if (!hit) continue;
    EXPECT_NEAR(hit->distance, distance, 0.002f) << what;
    EXPECT_LT(Distance(hit->normal, normal), 0.03f) << what;
  }
  // Case 5 is the slanted one, so the order of the table matters here. Falling 10 at 45 degrees
  // also leads 10 to the left.
  EXPECT_LT(Distance(cases[5].hit->point, {Far - 10, 0}), 0.002f);
}

TEST_F(PhysicsTest, ATriggerAreaTellsEachEntryOnce) {
  Collider& chute = Place("road", Shape::Box({}, {4, 2}), {});
  chute.SetTrigger(true);
  auto& area = chute.Object().Add<TriggerArea>(LayerMask{"enemy"});
  std::string told;
  area.OnEnter.Always([&](Collider& other) { told += "+" + other.Object().Name; });
  area.OnLeave.Always([&](Collider& other) { told += "-" + other.Object().Name; });
  Body& ball = Drop("enemy", unitBox, {0, 2});
  Drop("bullet", unitBox, {1.5f, 2});
  world.Run(1.5f);
  // The box fell in at the top and out at the bottom. The bullet took the same way but isn't in
  // the area's mask.
  EXPECT_EQ(told, "+enemy-enemy");
  ball.Object().SetPosition({0, 1});
  world.Run(0.05f);
  ball.Object().Destroy();
  world.Run(0.1f);
  // Put back inside, it enters anew; being destroyed there is not told as leaving.
  EXPECT_EQ(told, "+enemy-enemy+enemy");
}

TEST_F(PhysicsTest, ABodySpinsUnlessItsRotationIsFrozen) {
  Body& body = Drop("enemy", unitBox, {});
  body.SetAngularVelocity(90);
  // Drop froze the rotation, so the speed isn't taken on at all.
  EXPECT_EQ(body.AngularVelocity(), 0);
  body.SetFrozen(Body::FreezeNothing);
  body.Object().SetActive(false);  // as in a pool
  // Set while the object is inactive, the speed has to be kept until it is active again.
  body.SetAngularVelocity(-90);
  body.Object().SetActive(true);
  world.Run(1);
  // Ninety degrees a second for one second; the difference is taken as an angle so that -90 and
  // 270 count as the same.
  EXPECT_NEAR(DeltaAngle(body.Object().Angle(), -90), 0, 4);
}

}  // namespace
}  // namespace Engine
