#pragma once
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// Mounts a new gun, or makes the mounted one of its kind stronger.
class BlockWeaponChoiceResolver final {
 public:
  void ApplyWeapon(const BlockWeaponCardData& card);
  // The grade that the card's gun will have, from 0. A mounted one gains one, whatever the card names.
  int GradeWith(const BlockWeaponCardData& card) const;
  // Raises the evolution of the card's gun, without any show. A chip also upgrades its mounted gun.
  void ApplyBlockWeaponEvoBuff(const BuffCardData& card);

 private:
  void Upgrade(BlockWeaponType type);
  void Mount(BlockWeaponType type, int evoLevel);
  Task<> ShowUpgrade(Ref<BlockWeapon> weapon);
  void ShowEffect(BlockWeapon& weapon, EffectName name, int arrows = 0);

  Inject<IBlockWeaponService> _weapons;
  Inject<ITowerPersistentDataService> _train;
  Inject<IBlockWeaponEvoService> _evolutions;
  Inject<IEffectsService> _effects;
  Inject<IAudioService> _audio;
};

}  // namespace Game::inline Cards
