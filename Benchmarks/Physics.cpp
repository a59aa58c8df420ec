// 200 bodies with components that fall onto a road and lie there in heaps, against the same bodies in Box2D
// alone.
#include <box2d/box2d.h>

#include <random>

#include "Benchmarks/Compare.hpp"
#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Engine/World/World.hpp"

using namespace Engine;

namespace {

constexpr int Bodies = 200;
constexpr float Size = 0.6f, RoadLength = 40;

// What an enemy does at least: it looks where it is and pushes on.
class Walker final : public Component {
 protected:
  // The body is looked up once and kept, so that a step costs no search.
  void Created() override { _body = Object().Get<Body>(); }
  void PhysicsStep() override {
    if (_body->Position().x > 0) _body->AddForce({-2, 0});
  }

 private:
  Ref<Body> _body;
};

}  // namespace

int main() {
  World world;
  Scene& scene = world.Scenes().Permanent();
  scene.AddRoot("road").Add<Collider>().SetShape(Shape::Edge({-RoadLength, 0}, {RoadLength, 0}));

  b2World bare({0, -9.81f});
  b2EdgeShape road;
  road.SetTwoSided({-RoadLength, 0}, {RoadLength, 0});
  b2BodyDef ground;
  bare.CreateBody(&ground)->CreateFixture(&road, 0);

  std::mt19937 dice(1);
  std::uniform_real_distribution<float> across(-9, 9), up(1, 20);
  std::vector<b2Body*> bodies;
  for (int i = 0; i < Bodies; ++i) {
    // Both worlds get the same place from the same throw of the dice, so the heaps are alike at
    // the start.
    Vec2 place{across(dice), up(dice)};
    SceneObject& object = scene.AddRoot("walker");
    object.SetPosition(place);
    object.Add<Collider>().SetShape(Shape::Box({}, {Size, Size}));
    // Walker looks up its Body in Created, so the Body is added before it.
    object.Add<Body>();
    object.Add<Walker>();

    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    definition.position = {place.x, place.y};
    // Bodies that sleep drop out of the simulation. Without this the heaps would soon cost almost
    // nothing.
    definition.allowSleep = false;
    b2PolygonShape box;
    // Box2D takes half the sides here, 0.3 for a box of 0.6.
    box.SetAsBox(Size / 2, Size / 2);
    b2FixtureDef fixture;
    fixture.shape = &box;
    fixture.friction = 0.4f;
    // Density times area gives a mass of 1, so the push of 2 accelerates a free box by 2.
    fixture.density = 1 / (Size * Size);
    bodies.push_back(bare.CreateBody(&definition));
    bodies.back()->CreateFixture(&fixture);
  }

  // A fall from 20 takes about two seconds. At 60 steps a second that is a small part of 1200
  // rounds, so the medians tell of the heaps and not of the fall.
  Compare(
      "200 bodies with components", [&] { world.Frame(); },
      [&] {
        // The same rule as in Walker::PhysicsStep. The two must change together.
        for (b2Body* body : bodies)
          if (body->GetPosition().x > 0) body->ApplyForceToCenter({-2, 0}, true);
        bare.Step(world.Clock().StepSeconds(), 8, 3);
      },
      1200);
}
