#include "Features/PlayerTower/Blocks/WaitingDriver.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Views/PassengerTemplates.hpp"

namespace Game::inline PlayerTower {

void WaitingDriver::Created() {
  if (_skins) _lookChanged = _skins->OnLookChanged.Connect(this, &WaitingDriver::Dress);
  Dress();
}

void WaitingDriver::Dress() {
  Object().DestroyChildren();
  SceneObject& figure =
      AddHeroFigure(Object(), _skins ? _skins->Resolve(_skins->GetEquippedLook()) : ResolvedHeroLook(),
                    HeroLookPose::InBlock);
  figure.Add<Animator>("crew");
  KeepFromFlashing(Object());
}

void WaitingDriver::EveryFrame() {
  if (_hero && _hero->CurrentMainPlayerOnTower) Object().Destroy();
}

}  // namespace Game::inline PlayerTower
