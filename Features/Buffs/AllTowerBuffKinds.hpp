#pragma once
#include "Features/Buffs/BuffInstance.hpp"
#include "Scripts/Modules/Kinds/BuffTarget.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game {
inline namespace PlayerTower {
class ITowerPersistentDataService;
class TowerHealthService;
}  // namespace PlayerTower
inline namespace RunBoosters {
class IRunBoostersService;
}
inline namespace Weapons {
class Weapon;
}

inline namespace Buffs {

// All that one kind of buff does. Many do nothing here: whoever reckons with them asks IPickedBuffs when it
// counts.
struct AllTowerBuffKind {
  AllTowerBuffType type;
  BuffTarget target = BuffTarget::Train;  // shown on its card
  size_t valuesCount = 1;
  bool replacesEarlier = false;  // so it is offered only above the best rarity that is owned

  // To every weapon: those on the train when it is picked, and each that comes later.
  void (*changeWeapon)(Weapon& weapon, const BuffData& data) = nullptr;
  // To the train when it is picked, and again whenever the train is built anew.
  void (*changeTrain)(TowerHealthService& train, const BuffData& data) = nullptr;
  // Only when it is picked.
  void (*helpOnce)(TowerHealthService& train, const BuffData& data) = nullptr;

  // The figures at the top of the road that show it.
  bool showsInDefence = false;
  bool showsInAttack = false;

  bool needsRaiders = false;  // it does nothing against a boss

  // Whether it would do anything for this train. Nothing: always.
  bool (*isUseful)(const ITowerPersistentDataService& train, const IPickedBuffs& picked) = nullptr;
  bool (*isUsefulWith)(const IRunBoostersService& boosters, AllTowerBuffType type) = nullptr;

  // Nothing for a kind that doesn't work yet.
  static const AllTowerBuffKind* Find(AllTowerBuffType type);
};

}  // namespace Buffs
}  // namespace Game
