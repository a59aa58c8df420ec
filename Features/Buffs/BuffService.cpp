/*
 * Keeps the buffs picked in the run together with their saved records, and passes them to the
 * services that make them work. A pick is stored, saved and then applied. A restore only rebuilds
 * the list and informs the passenger service; weapons and train get their share from
 * ApplyForNewWeapon and ApplyAllTowerNonDamageBuffs, so it has to come before them.
 */
#include "Features/Buffs/BuffService.hpp"

namespace Game::inline Buffs {

void BuffService::ApplySingleBuff(BuffPtr buff) {
  _currentBuffs.push_back(buff);
  const BasePassengerBuffBalanceConfig* passenger = buff->Passenger();
  // The values aren't saved: RestoreBuffsFromSave has the factory make the buff anew from this
  // record.
  _buffsProgress->Model().currentLevelBuffs.push_back(
      {buff->ID(), buff->RuntimeData->BuffType, passenger ? int(passenger->PassengerType) : 0,
       passenger ? passenger->levelIndex : buff->RuntimeData->LevelIndex});
  _buffsProgress->SaveData();
  _passengerBuffService->ApplyBuff(*buff);
  _buffInteractionService->ResolveBuff(*buff);
}

void BuffService::RemoveBuff(const BuffInstance& buff) {
  const std::string id = buff.ID();
  auto owned = std::ranges::find(_currentBuffs, id, &BuffInstance::ID);
  if (owned == _currentBuffs.end()) return;
  // The erase may drop the last owner of the buff that the parameter refers to, so from here on
  // only the copied id and this pointer are used.
  const BuffPtr removed = *owned;
  _currentBuffs.erase(owned);
  std::erase_if(_buffsProgress->Model().currentLevelBuffs, [&](auto& saved) { return saved.Id == id; });
  _buffsProgress->SaveData();
  _buffInteractionService->ShowRemoval(*removed);
}

void BuffService::ApplyForNewWeapon(Weapon& weapon) {
  for (const BuffPtr& buff : _currentBuffs) _buffInteractionService->AddToNewWeapon(*buff, weapon);
  _growth->AddToNewWeapon(weapon);
}

void BuffService::RestoreBuffsFromSave() {
  // A restore on top of buffs in memory would double them.
  if (!_currentBuffs.empty()) return;
  for (const BuffSavedData& saved : _buffsProgress->Model().currentLevelBuffs) {
    BuffPtr buff = _buffFactory->Create(saved);
    if (!buff) {
      Log::Gameplay::Warn("The saved buff {0} can't be restored. Skipping it.", saved.Id.value_or(""));
      continue;
    }
    _currentBuffs.push_back(buff);
    _passengerBuffService->ApplyBuff(*buff);
  }
}

void BuffService::ApplyAllTowerNonDamageBuffs() {
  for (const BuffPtr& buff : _currentBuffs) _buffInteractionService->AddToNewTrain(*buff);
  _growth->AddToNewTrain();
}

void BuffService::DeleteSave() {
  _currentBuffs.clear();
  _buffsProgress->ClearData();
  _buffsProgress->SaveData();
  // BuffGrowth has no state of its own outside the progress model, so it isn't among the services
  // reset here.
  _passengerBuffService->Reset();
  _blockWeaponEvoService->Reset();
  _blockWeaponCardGiveOutService->ResetUsedChips();
}

std::vector<float> BuffService::ValuesOf(AllTowerBuffType type) const {
  std::vector<float> values;
  for (auto& [first, second] : PairsOf(type)) values.push_back(first);
  return values;
}

std::vector<std::pair<float, float>> BuffService::PairsOf(AllTowerBuffType type) const {
  std::vector<std::pair<float, float>> pairs;
  // Each owned copy gives its own pair, in the order of the list. A second value that the table
  // lacks comes out as 0.
  for (const BuffPtr& buff : _currentBuffs)
    if (buff->AllTower() && buff->AllTower()->allTowerBuffType == type)
      pairs.emplace_back(buff->RuntimeData->Value(0), buff->RuntimeData->Value(1));
  return pairs;
}

}  // namespace Game::inline Buffs
