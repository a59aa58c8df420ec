#include "Features/PlayerTower/Movement/CheckPressureLogic.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float HeaviestMass = 100;  // times the train's own
constexpr float MassGrowth = 0.1f;   // the part of the difference that one step adds

}  // namespace

void CheckPressureLogic::Check(Body& body, float startMass, float& maxPassedX) {
  Vec2 place = body.Position();
  maxPassedX = std::max(maxPassedX, place.x);
  if (place.x == maxPassedX) return body.SetMass(startMass);
  body.SetVelocity({});
  body.SetMass(Lerp(body.Mass(), startMass * HeaviestMass, MassGrowth));
  body.Object().SetPosition({maxPassedX, place.y});
}

}  // namespace Game::inline PlayerTower
