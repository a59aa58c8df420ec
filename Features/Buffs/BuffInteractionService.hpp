#pragma once
#include "Features/Buffs/BuffInstance.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Buffs {

// Lets buffs work on the train of the running level, and shows it in the figures.
class BuffInteractionService {
 public:
  // Just picked. Without a train nothing happens.
  void ResolveBuff(const BuffInstance& buff) const;
  void ShowRemoval(const BuffInstance& buff) const;
  // Picked before.
  void AddToNewWeapon(const BuffInstance& buff, Weapon& weapon) const;
  void AddToNewTrain(const BuffInstance& buff) const;

 private:
  InGame<ITowerHolder> _towerHolder;
  InGame<TowerHealthService> _towerHealthService;
  InGame<LevelInfoPanelController> _levelInfoPanelController;
};

}  // namespace Game::inline Buffs
