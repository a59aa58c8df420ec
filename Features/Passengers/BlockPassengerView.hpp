#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Features/PlayerTower/BlockData.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Passengers {

// The figure of somebody who rides on the train.
class BlockPassengerView : public Component {
 public:
  std::shared_ptr<struct PassengerRuntimeData> PassengerRuntimeData;  // the very object that is saved
  Ref<class SortingGroup> SortingGroup;
};

class ShooterPassengerView : public BlockPassengerView {
 public:
  Ref<Weapon> weapon;
};

// The hero in the wheelhouse.
class MainPlayerOnTower final : public ShooterPassengerView {};

}  // namespace Game::inline Passengers
