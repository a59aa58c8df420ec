#include "Features/Passengers/Views/ShooterFigure.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/Passengers/Views/PassengerTemplates.hpp"

namespace Game::inline Passengers {

void ShooterFigure::Wear(const ResolvedHeroLook& look) {
  SceneObject& hand = *view->hand;
  Ref<SceneObject> oldArm = hand.FindChild("arm");

  body->DestroyChildren();
  SceneObject& figure = AddHeroFigure(*body, look, HeroLookPose::InBlock);
  SceneObject& arm = PartOf(figure, "torso/arm");
  hand.SetPosition(arm.Position());
  arm.SetParent(&hand, Keep::LocalPlace);
  arm.SetLocalPosition({});
  SceneObject& otherArm = PartOf(figure, "torso/arm-back");
  _otherArm = otherArm.Parent()->AddChild("shoulder");
  _otherArm->SetLocalPosition(otherArm.LocalPosition());
  otherArm.SetParent(_otherArm.Get(), Keep::LocalPlace);
  otherArm.SetLocalPosition({});
  SceneObject& fist = PartOf(arm, "weapon");
  PartOf(fist, "gun").Destroy();  // the real one takes its place

  view->weaponAttachPoint = fist;
  if (view->weapon) view->AttachWeapon(*view->weapon);
  if (oldArm) oldArm->Destroy();
  KeepFromFlashing(Object());
  view->PassengerAnimator->Animate();
}

void ShooterFigure::LateFrame() {
  if (_otherArm) _otherArm->SetLocalAngle(view->hand->LocalAngle());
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
