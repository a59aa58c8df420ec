/*
 * Registers the buff services in a container, in two parts: Install binds the services and holders
 * that buffs and chips ask for, and InstallGameScene adds the resolvers of the game scene.
 */
#include "Features/Buffs/BuffsInstaller.hpp"

#include "Features/Buffs/AimNeighbourDamageResolver.hpp"
#include "Features/Buffs/AllTowerBuffGiveOutService.hpp"
#include "Features/Buffs/BlockWeaponCardGiveOutService.hpp"
#include "Features/Buffs/BlockWeaponEvoService.hpp"
#include "Features/Buffs/BuffService.hpp"
#include "Features/Buffs/ReactorBuffs.hpp"
#include "Features/Buffs/Statuses/PoisonService.hpp"
#include "Features/Buffs/Statuses/StunWithEffectService.hpp"
#include "Features/Buffs/TowerCombatBuffResolver.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"

namespace Game::inline Buffs {

void BuffsInstaller::Install(Container& container) {
  container.Bind<BuffFactory>();
  container.Bind<BuffInteractionService>();
  container.Bind<BuffGrowth>();
  // Bound once under both interfaces: the picked buffs live in this object, so users of either one
  // must reach the same instance.
  container.Bind<BuffService, IBuffService, IPickedBuffs>();
  container.Bind<AllTowerBuffGiveOutService, IAllTowerBuffGiveOutService>();
  container.Bind<BlockWeaponCardGiveOutService, IBlockWeaponCardGiveOutService>();
  container.Bind<BlockWeaponEvoService, IBlockWeaponEvoService>();
  // Chips built on ChipBuff read the train's damage bonus from this holder, so it has to be bound
  // before one is made.
  container.Bind<OutcomeDamageBonusHolder>();
  container.Bind<ReactorAbilityDamageHolder>();
  container.Bind<ReactorAbilityCooldownHolder>();
  container.Bind<PoisonService, IPoisonService>();
  container.Bind<StunWithEffectService, IStunWithEffectService>();
}

void BuffsInstaller::InstallGameScene(Container& container) {
  container.BindEager<TowerCombatBuffResolver>();
  container.BindEager<AimNeighbourDamageResolver>();
}

}  // namespace Game::inline Buffs
