#pragma once
#include <memory>

#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/PlayerCharacteristic/IModifier.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace Weapons {
class Weapon;
}

inline namespace Passengers {

// What passengers add to the train's numbers: one modifier each.
class PassengerModifiers {
 public:
  static bool Handles(PassengerType type);

  void Add(const PassengerConfigData& passenger);
  void Refresh(const PassengerConfigData& passenger);  // all of his kind
  // The oldest of his kind, whoever of them leaves.
  void Remove(PassengerType type);
  void RemoveAll();

  // What those on board do for a gun that comes after them.
  void AddTo(Weapon& weapon);

 private:
  using Modifier = std::shared_ptr<IModifier>;

  // On whatever stands now: nothing to do without a train.
  void Apply(PassengerType type, const Modifier& modifier, bool isDelete);

  OrderedMap<PassengerType, std::vector<Modifier>> _modifiers;
  InGame<ITowerHolder> _towerHolder;
  InGame<TowerHealthService> _towerHealthService;
  InGame<InLevelCurrencyService> _inLevelCurrencyService;
  InGame<LevelInfoPanelController> _levelInfoPanelController;
};

}  // namespace Passengers
}  // namespace Game
