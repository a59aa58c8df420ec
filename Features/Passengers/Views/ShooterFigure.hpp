#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"

namespace Game::inline Passengers {

// What is seen of somebody drawn like the hero: his body, and the hand with the gun, which moves by itself.
// He can change his clothes with the gun in his hand.
class ShooterFigure final : public Component {
 public:
  // ---- set by the template
  Ref<SceneObject> body;
  Ref<ShooterPassengerView> view;

  void Wear(const ResolvedHeroLook& look);

 protected:
  void LateFrame() override;

 private:
  Ref<SceneObject> _arm, _wrist;
  Vec2 _shoulder, _reach;      // in the figure; from there to the fist
  Ref<SceneObject> _otherArm;  // reaches for the gun, wherever that points
};

// Keeps the hero in the look that the player has equipped.
class HeroSkinApplier final : public Component {
 protected:
  void Created() override;

 private:
  void Apply();

  InjectIfBound<IHeroSkinService> _heroSkinService;
  Connection _lookChanged;
};

}  // namespace Game::inline Passengers
