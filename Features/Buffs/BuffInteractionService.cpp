/*
 * Lets a buff act by looking up its behaviour: AllTowerBuffKind for buffs of the whole train,
 * BlockWeaponChips for chips. A fresh pick gives its one-time help, then the lasting changes, then
 * refreshes the figures. The lasting part goes through the AddToNew methods, which also serve
 * trains and weapons that come later.
 */
#include "Features/Buffs/BuffInteractionService.hpp"

#include "Features/Buffs/AllTowerBuffKinds.hpp"
#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline Buffs {
namespace {

const AllTowerBuffKind* KindOf(const BuffInstance& buff) {
  return buff.AllTower() ? AllTowerBuffKind::Find(buff.AllTower()->allTowerBuffType) : nullptr;
}

// The weapon, if the buff is a chip for it.
BlockWeapon* GunOf(const BuffInstance& buff, Weapon* weapon) {
  auto* gun = dynamic_cast<BlockWeapon*>(weapon);
  // Another type of gun, a buff that is no chip and a null weapon all give null, so callers need
  // one check.
  return gun && buff.Chip() && gun->Kind.BlockWeaponType == buff.Chip()->blockWeaponType ? gun : nullptr;
}

}  // namespace

void BuffInteractionService::ResolveBuff(const BuffInstance& buff) const {
  if (!_towerHolder || !_towerHolder->Tower) return;
  const AllTowerBuffKind* kind = KindOf(buff);
  // Called only here, so a replay on a new train doesn't help a second time.
  if (kind && kind->helpOnce) kind->helpOnce(*_towerHealthService, *buff.RuntimeData);
  AddToNewTrain(buff);
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons()) {
    if (weapon) AddToNewWeapon(buff, *weapon);
    if (BlockWeapon* gun = GunOf(buff, weapon.Get())) gun->WeaponEffectsComponent->ChipApplyEffect();
  }

  if (kind && kind->showsInDefence) _levelInfoPanelController->RefreshDefInfo(true);
  if (buff.Chip() || (kind && kind->showsInAttack)) _levelInfoPanelController->RefreshAttackInfo(true);
}

void BuffInteractionService::AddToNewWeapon(const BuffInstance& buff, Weapon& weapon) const {
  if (auto* kind = KindOf(buff); kind && kind->changeWeapon) kind->changeWeapon(weapon, *buff.RuntimeData);
  // The shared pointer is handed over and not a reference, so a chip can keep its values after the
  // buff has left the list.
  if (GunOf(buff, &weapon)) BlockWeaponChips::Find(*buff.Chip())->install(*weapon.Buffs, buff.RuntimeData);
}

void BuffInteractionService::AddToNewTrain(const BuffInstance& buff) const {
  if (auto* kind = KindOf(buff); kind && kind->changeTrain)
    kind->changeTrain(*_towerHealthService, *buff.RuntimeData);
}

void BuffInteractionService::ShowRemoval(const BuffInstance& buff) const {
  // Unlike ResolveBuff, this doesn't look for a train first, so the panel itself is checked.
  if (buff.Chip() && _levelInfoPanelController) _levelInfoPanelController->RefreshAttackInfo(true);
}

}  // namespace Game::inline Buffs
