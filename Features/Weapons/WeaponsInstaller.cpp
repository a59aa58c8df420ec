#include "Features/Weapons/WeaponsInstaller.hpp"

#include "Features/Buffs/OutcomeDamageBonusHolder.hpp"
#include "Features/Weapons/Block/BlockWeaponService.hpp"
#include "Features/Weapons/Bullets/BulletsService.hpp"
#include "Features/Weapons/Runtime/WeaponsRuntimeController.hpp"

namespace Game::inline Weapons {

void WeaponsInstaller::Install(Container& container) {
  container.Bind<OutcomeDamageBonusHolder>();
  container.Bind<BulletsService, IBulletsService, IInitializable>();
  container.Bind<WeaponsRuntimeController, IWeaponsRuntimeController>();
}

void WeaponsInstaller::InstallGameScene(Container& container) {
  container.Bind<BlockWeaponConfigService>();
  container.Bind<BlockWeaponFactory>();
  container.Bind<BlockWeaponService, IBlockWeaponService>();
}

}  // namespace Game::inline Weapons
