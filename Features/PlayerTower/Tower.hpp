#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Features/PlayerTower/TowerBlocks.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Weapons {
class Weapon;
}  // namespace Weapons

inline namespace PlayerTower {

class MainBlock;
class PortalHandleComponent;
class TowerHealthable;
class TowerMover;
class TowerShield;
class TowerTowingWheels;
class TowerViewComponent;

// The armoured train: one chassis with a stack of blocks on it, the hero's on top. Others reach it through
// ITowerHolder. It lives as long as its level.
class Tower final : public Component {
 public:
  // ---- set by the template
  std::vector<Ref<SceneObject>> blockRoots;  // an anchor for each block, from the chassis up
  Ref<Collider> wallCollider;                // what raiders pile up at
  Ref<SceneObject> TowerTarget;
  Ref<class TowerHealthable> TowerHealthable;
  Ref<TowerViewComponent> View;
  Ref<TowerMover> Mover;
  Ref<TowerBlocks> Blocks;  // from old to new: the lowest is the last
  Ref<PortalHandleComponent> PortalHandle;
  Ref<TowerTowingWheels> TowingWheels;
  Ref<class TowerShield> TowerShield;

  Ref<class MainBlock> MainBlock;  // empty until it is built

  // Of all blocks in their order, the weapons of passengers included.
  std::vector<Ref<Weapon>> AllWeapons() const;
};

}  // namespace PlayerTower
}  // namespace Game
