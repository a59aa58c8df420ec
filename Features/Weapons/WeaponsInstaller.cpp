/*
 * Registers the weapon services in two sets, one by Install and one by InstallGameScene. Most are
 * bound to the interfaces under which others ask for them.
 */
#include "Features/Weapons/WeaponsInstaller.hpp"

#include "Features/Weapons/Block/BlockWeaponService.hpp"
#include "Features/Weapons/Bullets/BulletsService.hpp"
#include "Features/Weapons/Runtime/WeaponsRuntimeController.hpp"
#include "Features/Weapons/Targeting/WeaponTargetAssignmentService.hpp"
#include "Scripts/Modules/Levels/EffectsHolderProvider.hpp"

namespace Game::inline Weapons {

void WeaponsInstaller::Install(Container& container) {
  container.Bind<EffectsHolderProvider, IEffectsHolderProvider>();
  // The second interface, IInitializable, belongs to the same binding as IBulletsService.
  container.Bind<BulletsService, IBulletsService, IInitializable>();
  container.Bind<WeaponsRuntimeController, IWeaponsRuntimeController>();
}

void WeaponsInstaller::InstallGameScene(Container& container) {
  // This and the factory are bound without an interface, so users depend on the classes
  // themselves.
  container.Bind<BlockWeaponConfigService>();
  container.Bind<BlockWeaponFactory>();
  container.Bind<BlockWeaponService, IBlockWeaponService>();
  container.Bind<WeaponTargetAssignmentService, IWeaponTargetAssignmentService>();
}

}  // namespace Game::inline Weapons
