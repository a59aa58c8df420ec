// 200 raiders who crowd at the train on three roads, against as many capsules that Box2D alone pushes against
// a wall.
#include <box2d/box2d.h>

#include "Benchmarks/Compare.hpp"
#include "Engine/Core/Console.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

using namespace Game;

namespace {

constexpr int Raiders = 200, Roads = 3;
constexpr float Gap = 0.25f;  // between one and the next, at the start

class BareCrowd {
 public:
  BareCrowd() {
    // A b2BodyDef is static unless told otherwise, so the road and the wall stay put. Their
    // fixtures have Box2D's default category 1, which the mask of each capsule has to include.
    b2BodyDef ground;
    b2EdgeShape road, wall;
    road.SetTwoSided({-10, 0}, {1000, 0});
    wall.SetTwoSided({0, 0}, {0, 100});
    b2Body* fixed = _world.CreateBody(&ground);
    fixed->CreateFixture(&road, 0);
    fixed->CreateFixture(&wall, 0);
    // % binds tighter than <<, so the categories go 2, 4, 8 and then 2 again. Capsules of one road
    // start 0.75 apart and are about 0.55 wide, so they don't overlap at first.
    for (int i = 0; i < Raiders; ++i) Add({4 + float(i) * Gap, 0.6f}, uint16_t(2 << i % Roads));
  }

  void Step(float seconds) {
    // The push pauses once a capsule goes left at 2 m/s or faster. Its upward 50 N is far below
    // the weight of nearly 200 N.
    for (b2Body* body : _bodies)
      if (body->GetLinearVelocity().x > -2) body->ApplyForceToCenter({-120, 50}, true);
    _world.Step(seconds, 8, 3);
  }

 private:
  void Add(b2Vec2 place, uint16_t road) {
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    definition.position = place;
    definition.fixedRotation = true;
    definition.allowSleep = false;
    definition.gravityScale = 2;
    b2Vec2 corners[8];
    for (int i = 0; i < 8; ++i) {
      // The angles start at 22.5° and go on by 45°, so the first four corners belong to the upper
      // half and move up, the others down.
      float angle = (float(i) + 0.5f) * Pi / 4;
      corners[i] = {0.3f * std::cos(angle), 0.3f * std::sin(angle) + (i < 4 ? 0.28f : -0.28f)};
    }
    b2PolygonShape capsule;
    capsule.Set(corners, 8);
    b2FixtureDef fixture;
    fixture.shape = &capsule;
    fixture.friction = 0;
    fixture.density = 17;  // 10 in all
    fixture.filter.categoryBits = road;
    // Capsules collide with the ground and with their own road, and pass through those of the
    // other roads.
    fixture.filter.maskBits = uint16_t(road | 1);
    _bodies.push_back(_world.CreateBody(&definition));
    _bodies.back()->CreateFixture(&fixture);
  }

  b2World _world{{0, -9.81f}};
  std::vector<b2Body*> _bodies;
};

}  // namespace

int main() {
  Console::Print(false);
  TrainOnRoad road;
  road.Train().TowerHealthable->SetFullHealth(1e9f);
  for (int i = 0; i < Raiders; ++i)
    road.AddRaider(EnemyBalanceType::MiniMobAxe, 4 + float(i) * Gap, RoadType(1 + i % Roads))
        .SetFullHealth(1e9f);

  BareCrowd bare;
  Compare(
      "200 raiders", [&] { road.FightOneFrame(); }, [&] { bare.Step(road.world.Clock().StepSeconds()); },
      1200);
}
