/*
 * Moves and hides the figures of passengers: the hand that empties and refills, the gun put into
 * it, and the angel's flight.
 */
#include "Features/Passengers/BlockPassengerView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline Passengers {
namespace {

constexpr Vec2 FlightWay{-3, 14};  // units
constexpr float FlightTime = 1.8f;
constexpr float EmptyHandSeconds = 0.45f, RefillSeconds = 0.2f;

}  // namespace

void BlockPassengerView::EmptyHand() {
  // A second throw may come before the hand has refilled; the old tween would scale it up too
  // early.
  _refilling.Kill();
  weaponAttachPoint->SetLocalScale(0);
  _refilling = TweenScale(*weaponAttachPoint, 1, RefillSeconds).Delay(EmptyHandSeconds).Ease(Ease::OutBack);
}

void BlockPassengerView::DisableView() {
  // Only the first hider hides and only the last one shows, so calls must come in pairs.
  if (_hiders++ > 0) return;
  for (size_t i = 0; i < Object().ChildCount(); ++i)
    if (SceneObject& part = Object().Child(i); part.IsActive()) {
      // Parts already inactive aren't noted and therefore stay hidden later.
      part.SetActive(false);
      _hidden.push_back(part);
    }
}

void BlockPassengerView::EnableView() {
  if (--_hiders > 0) return;
  for (const Ref<SceneObject>& part : std::exchange(_hidden, {}))
    if (part) part->SetActive(true);
}

void ShooterPassengerView::AttachWeapon(Weapon& passengerWeapon) {
  weapon = passengerWeapon;
  SceneObject& gun = passengerWeapon.Object();
  gun.SetParent(weaponAttachPoint.Get(), Keep::LocalPlace);
  gun.SetLocalPosition({});
  gun.SetLocalScale(1);
}

void AngelPassengerView::Fly() {
  // Off the train first, so that its movement doesn't carry the figure along.
  Object().SetParent(nullptr);
  TweenMove(Object(), Object().Position().XY() + FlightWay, FlightTime).Ease(Ease::InQuad);
  Object().DestroyAfter(FlightTime);
}

}  // namespace Game::inline Passengers
