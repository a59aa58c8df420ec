/*
 * When the look starts, it gives the back and front legs sorting orders far apart, so that others
 * can be drawn between them, and switches off the climb effector and, unless allowed, vertical
 * movement.
 */
#include "Features/Enemies/Looks/ElephantSpecialState.hpp"

#include "Engine/Physics/Body.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Features/Enemies/Movement/ClimbComponent.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"

namespace Game::inline Enemies {
namespace {

constexpr int ElephantBackLegs = -13280, ElephantFrontLegs = -4000, ElephantMaxFrontLegs = -2000;
constexpr int MaxElephantAdditiveIncrement = 1000;

int IncreasedAdditiveSortingOrderValue() {
  // The counter itself keeps growing; only the result wraps, into 0 to 999.
  return ++ElephantSpecialState::AdditiveSortingOrderValue % MaxElephantAdditiveIncrement;
}

}  // namespace

void ElephantSpecialState::Started() {
  // One group around the whole figure would sort all its legs together.
  if (auto* whole = Object().FindInParents<SortingGroupComponent>()) whole->SortingGroup->SetEnabled(false);
  if (auto* body = Object().FindInParents<Body>(); body && !_enableYMove)
    body->SetFrozen(Body::FreezeY | Body::FreezeRotation);
  if (auto* climb = Object().FindInParents<ClimbComponent>()) climb->EffectorEnable(false);
  // With the counter at 0, the first look gets -13281 behind and, without _maximumFront, -3998 in
  // front.
  if (BackSortingGroup) BackSortingGroup->SetOrder(ElephantBackLegs - IncreasedAdditiveSortingOrderValue());
  if (FrontSortingGroup)
    FrontSortingGroup->SetOrder((_maximumFront ? ElephantMaxFrontLegs : ElephantFrontLegs) +
                                IncreasedAdditiveSortingOrderValue());
}

}  // namespace Game::inline Enemies
