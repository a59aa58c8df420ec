/*
 * Dresses a figure drawn like the hero and keeps its arms in line with the gun. Wear rebuilds the
 * body, moves the front arm from the body to the hand, and notes where shoulder and fist lie.
 * LateFrame then uses these two measures to place the hand, both arms and the wrist.
 * HeroSkinApplier calls Wear again when the equipped look changes.
 */
#include "Features/Passengers/Views/ShooterFigure.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float LowestArmAngle = -8;  // degrees; a lower arm would hang through the hull

}  // namespace

void ShooterFigure::Wear(const ResolvedHeroLook& look) {
  SceneObject& hand = *view->hand;
  Ref<SceneObject> oldArm = _arm;

  body->DestroyChildren();
  SceneObject& figure = AddHeroFigure(*body, look, HeroLookPose::InBlock);
  SceneObject& arm = PartOf(figure, "torso/arm");
  // The hand visits the drawn shoulder only to have that place measured in its own parent's space;
  // LateFrame moves it on to the fist.
  hand.SetPosition(arm.Position());
  _shoulder = hand.LocalPosition().XY();
  _arm = hand.AddChild("shoulder");
  arm.SetParent(_arm.Get(), Keep::LocalPlace);
  arm.SetLocalPosition({});
  SceneObject& otherArm = PartOf(figure, "torso/arm-back");
  _otherArm = otherArm.Parent()->AddChild("shoulder");
  _otherArm->SetLocalPosition(otherArm.LocalPosition());
  otherArm.SetParent(_otherArm.Get(), Keep::LocalPlace);
  otherArm.SetLocalPosition({});
  SceneObject& fist = PartOf(arm, "weapon");
  PartOf(fist, "gun").Destroy();  // the real one takes its place

  _reach = fist.LocalPosition().XY();
  view->weaponAttachPoint = _wrist = fist.AddChild("wrist");
  if (view->weapon) view->AttachWeapon(*view->weapon);
  // The old arm goes last, since a gun in hand hangs on its wrist until AttachWeapon has passed it
  // to the new one.
  if (oldArm) oldArm->Destroy();
  KeepFromFlashing(Object());
  view->PassengerAnimator->Animate();
  LateFrame();
}

// The hand turns around the fist and points the gun at its target. The arm follows only as far as the rail
// lets it.
void ShooterFigure::LateFrame() {
  if (!_arm || !_otherArm) return;
  SceneObject& hand = *view->hand;
  // An aim of 340 becomes -20, and the arm stops at -8. The arm then gets 12 within the hand,
  // which makes -8 in all, and the wrist gets -12, so the gun still points at -20.
  const float aim = std::remainder(hand.LocalAngle(), 360.0f), arm = std::max(aim, LowestArmAngle);
  hand.SetLocalPosition(Affine::Make(_shoulder, arm, hand.LocalScale()).Point(_reach));
  _arm->SetLocalAngle(arm - aim);
  _arm->SetLocalPosition(Affine::Make({}, arm - aim, {1, 1}).Point(-_reach));
  _wrist->SetLocalAngle(aim - arm);
  _otherArm->SetLocalAngle(arm);
}

void HeroSkinApplier::Created() {
  if (_heroSkinService) _lookChanged = _heroSkinService->OnLookChanged.Connect(this, &HeroSkinApplier::Apply);
  Apply();
}

void HeroSkinApplier::Apply() {
  Object().Get<ShooterFigure>().Wear(
      _heroSkinService ? _heroSkinService->Resolve(_heroSkinService->GetEquippedLook()) : ResolvedHeroLook());
}

}  // namespace Game::inline Passengers
