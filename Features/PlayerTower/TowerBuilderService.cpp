/*
 * Fills the train in the scene from saved block data, or starts a new one. Each block goes through
 * the same path: its data, its view, then its share of health and defence. RestoreTower wraps this
 * in the buffs, which are read before the blocks exist and applied once they stand.
 */
#include "Features/PlayerTower/TowerBuilderService.hpp"

#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"

namespace Game::inline PlayerTower {

void TowerBuilderService::CreateNewBlock(Tower& tower, const BlockCachedConfig& config, bool isMain) {
  // One block per anchor: without a free anchor nothing is saved, shown or counted.
  if (_towerPersistentDataService->BlocksCount() >= int(tower.blockRoots.size())) return;
  auto block = _towerPersistentDataService->CreateBlockData(config, isMain);
  _towerPersistentDataService->SaveBlockData(block);
  _towerViewService->CreateBlockView(config, block, isMain, true);
  AddBaseStats(*block);
}

void TowerBuilderService::AddBaseStats(const BlockData& block) {
  _towerHealthService->AddBaseBlockHp(block);
  _towerHealthService->AddBaseMainBlockDef(block);
}

void TowerBuilderService::RestoreTower(Tower& tower) {
  // The buff service is optional, so a train can also be restored without one.
  if (_buffService) _buffService->RestoreBuffsFromSave();
  RestoreBlocks(tower);
  if (_buffService) _buffService->ApplyAllTowerNonDamageBuffs();
}

void TowerBuilderService::RestoreBlocks(Tower& tower) {
  // False means that the save can't be used: progress is cleared before the new main block is
  // saved, and the hero is created anew.
  if (!_towerPersistentDataService->RemoveUnbuildableBlocks()) {
    _towerPersistentDataService->ClearProgress();
    CreateNewBlock(tower, _blockConfigService->GetMainBlockConfig(), true);
    _playerOnTowerService->CreateNew();
    return;
  }
  auto blocks = _towerPersistentDataService->Blocks();
  for (auto& block : blocks) {
    _towerViewService->CreateBlockView(*_blockConfigService->GetBlockConfig(*block), block, block->isMain,
                                       false);
    AddBaseStats(*block);
  }
  // A second pass, so that all blocks have their views and stats before the first guest is placed.
  for (auto& block : blocks) RestoreGuests(*block);
  auto isHero = [](auto& passenger) { return passenger->passengerType == PassengerType::mainHero; };
  // A saved train may have lost its hero; then a new one is created, and otherwise RestoreGuests
  // has kept the saved one.
  if (std::ranges::none_of(_towerPersistentDataService->GetCurrentPassengers(true), isHero))
    _playerOnTowerService->CreateNew();
  tower.MainBlock->effects->MarkAsRevived();
}

void TowerBuilderService::RestoreGuests(const BlockData& block) {
  // Walks over a copy, so the loop stays valid if creating a guest changes the block's slots.
  for (auto& slot : std::vector(block.blockSlots)) {
    if (!slot->isUsing) continue;
    auto weapon = std::dynamic_pointer_cast<BlockWeaponData>(slot);
    auto passenger = std::dynamic_pointer_cast<PassengerRuntimeData>(slot);
    if (weapon && _blockWeaponService) _blockWeaponService->CreateExistingBlockWeapon(weapon);
    if (passenger && _passengerService)
      if (auto* view = _passengerService->CreateExistingPassenger(passenger);
          view && passenger->passengerType == PassengerType::mainHero)
        _playerOnTowerService->Keep(*view);
  }
}

}  // namespace Game::inline PlayerTower
