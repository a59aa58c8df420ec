/*
 * Registers the services around the hero's guns in the container. Most are bound together with an
 * interface, through which other code can ask for them without knowing the class.
 */
#include "Features/PlayerWeapon/PlayerWeaponInstaller.hpp"

#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceService.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponPartBuffService.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponPartCombatApplier.hpp"
#include "Features/PlayerWeapon/PlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/PlayerWeaponService.hpp"
#include "Features/PlayerWeapon/Render/PlayerWeaponPreviewService.hpp"

namespace Game::inline PlayerWeapon {

void PlayerWeaponInstaller::Install(Container& container) {
  container.Bind<PlayerWeaponBalanceService, IPlayerWeaponBalanceService>();
  container.Bind<PlayerWeaponPartBalanceService, IPlayerWeaponPartBalanceService>();
  container.Bind<PlayerWeaponPartBuffService, IPlayerWeaponPartBuffService>();
  // Bound without an interface, as is the rarity roll below: PlayerWeaponGiveOutService injects
  // both by their class.
  container.Bind<PlayerWeaponDataFactory>();
  container.Bind<PlayerWeaponPartRarityRollService>();
  container.Bind<PlayerWeaponGiveOutService, IPlayerWeaponGiveOutService>();
  container.Bind<PlayerWeaponPartCombatApplier>();
  container.Bind<PlayerWeaponPreviewService, IPlayerWeaponPreviewService>();
  // Bound as IInitializable too, for its Initialize, which gives the starting gun and completes
  // older records.
  container.Bind<PlayerWeaponService, IPlayerWeaponService, IInitializable>();
}

}  // namespace Game::inline PlayerWeapon
