#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game::inline Passengers {

class BlockPassengerAnimator;

// The figure of somebody who rides on the train.
class BlockPassengerView : public Component {
 public:
  std::shared_ptr<struct PassengerRuntimeData> PassengerRuntimeData;  // the very object that is saved
  Ref<class SortingGroup> SortingGroup;
  Ref<BlockPassengerAnimator> PassengerAnimator;
  Ref<SceneObject> weaponAttachPoint;  // what his hand holds

  // What he holds has just been thrown: his hand is empty for a moment.
  void EmptyHand();

  // Hides what is seen of him now, and shows the same again when everybody who hid him has asked for it.
  void DisableView();
  void EnableView();

 private:
  std::vector<Ref<SceneObject>> _hidden;
  int _hiders = 0;
  Tween _refilling;
};

// Somebody with a gun in his hand, or with an empty one.
class ShooterPassengerView : public BlockPassengerView {
 public:
  Ref<Weapon> weapon;

  // ---- set by the template
  Ref<SceneObject> hand;  // arm and gun, which turn towards the target in front of the train

  void AttachWeapon(Weapon& passengerWeapon);
};

// The hero in the wheelhouse.
class MainPlayerOnTower final : public ShooterPassengerView {};

class AngelPassengerView final : public BlockPassengerView {
 public:
  // Up and away. The figure is gone afterwards.
  void Fly();
};

}  // namespace Game::inline Passengers
