#pragma once
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"

namespace Game {
inline namespace Weapons {
class Weapon;
}

inline namespace Buffs {

// What the train has gained, bit by bit, by buffs that grow with each battle. It is saved with the buffs.
class BuffGrowth {
 public:
  // So many percent more defence, health and damage.
  void GrowAll(const std::vector<float>& percents);
  void GrowHealth(const std::vector<float>& percents);

  // What every weapon has gained, in percent, bit by bit.
  const std::vector<float>& Damage() const { return _buffsProgress->Model().defHpDmgAccrued; }
  void AddToNewWeapon(Weapon& weapon) const;
  void AddToNewTrain() const;

 private:
  void Raise(float percent) const;

  Inject<IBuffsProgress> _buffsProgress;
  InGame<ITowerHolder> _towerHolder;
  InGame<TowerHealthService> _towerHealthService;
  InGame<LevelInfoPanelController> _levelInfoPanelController;
};

}  // namespace Buffs
}  // namespace Game
