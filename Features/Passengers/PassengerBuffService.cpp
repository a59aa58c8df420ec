/*
 * Decides which passenger cards can be offered and applies those that were picked. Offers start
 * from the kinds on board and lose those whose card is already owned or not yet due. Applying a
 * card changes the catalogue's shared data of a kind, and for ability cards also the abilities
 * that are already running.
 */
#include "Features/Passengers/PassengerBuffService.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Passengers {
namespace {

// barman, dronePilot, thor, wizard, diver, ninja
bool IsAttackingSpecial(PassengerType type) { return IsSpecial(type) && IsAttacker(type); }

}  // namespace

// Each kind appears once, where its first passenger sits. Those without a config are skipped.
std::vector<int> PassengerBuffService::BuffableOnBoard() const {
  std::vector<int> kinds;
  for (const auto& passenger : _train->GetCurrentPassengers(false)) {
    if (!passenger->PassengerConfig) continue;
    const PassengerType type = passenger->PassengerConfig->ConfigData->passengerType;
    if (std::ranges::count(BuffablePassengers, type) && !Contains(kinds, int(type)))
      kinds.push_back(int(type));
  }
  return kinds;
}

std::vector<int> PassengerBuffService::GetAvailableBuffablePassengers(int rarityIndex) const {
  std::vector<int> kinds = BuffableOnBoard();
  // If the run owns rarities 1 and 2 for a kind, asking for 2 drops it and asking for 3 keeps it.
  for (auto& [kind, rarities] : CapturePicked())
    if (Contains(rarities, rarityIndex)) std::erase(kinds, kind);
  return kinds;
}

std::vector<int> PassengerBuffService::GetAvailableAbilityPassengers(int rarityIndex) const {
  std::vector<int> kinds = BuffableOnBoard();
  std::erase_if(kinds, [&](int kind) {
    const PassengerConfigData& data = DataOf(PassengerType(kind));
    // Levels can't be skipped: a kind whose next level is 2 is offered for rarity 2 only, and only
    // if that is unlocked.
    return data.NextAbilityLevel() != rarityIndex || !data.IsAbilityRarityUnlocked(rarityIndex);
  });
  return kinds;
}

// Read anew from the run's buffs, so there is no second record to keep in step. The cast passes
// over ability cards and buffs without a passenger.
OrderedMap<int, std::vector<int>> PassengerBuffService::CapturePicked() const {
  OrderedMap<int, std::vector<int>> picked;
  for (const BuffPtr& buff : _buffService->GetExistBuffs())
    if (auto* row = dynamic_cast<const PassengerBuffBalanceConfig*>(buff->Passenger()))
      picked[int(row->PassengerType)].push_back(row->levelIndex);
  return picked;
}

void PassengerBuffService::ApplyBuff(const BuffInstance& buff) {
  if (auto* power = dynamic_cast<const PassengerBuffBalanceConfig*>(buff.Passenger())) {
    PassengerConfigData& data = DataOf(power->PassengerType);
    // This adds to what the kind has, so applying the same buff twice would count it twice.
    data.AddUpgradePercent(data.UpgradePercent(power->levelIndex));
  } else if (auto* ability = dynamic_cast<const PassengerAbilityBuffBalanceConfig*>(buff.Passenger())) {
    ApplyAbilityBuff(*ability);
  } else if (buff.AllTower() &&
             buff.AllTower()->allTowerBuffType == AllTowerBuffType::specialPassengerCooldown) {
    ApplyAbilityCooldownBuff();
  }
}

void PassengerBuffService::ApplyAbilityBuff(const PassengerAbilityBuffBalanceConfig& buff) {
  // The level is stored first, so that abilities upgraded on the next line can read it.
  DataOf(buff.PassengerType).SetAbilityLevel(buff.levelIndex);
  _abilities->Upgrade(buff.PassengerType);
}

void PassengerBuffService::ApplyAbilityCooldownBuff() {
  // The total of all picks is set, not added: picks of 10 and 15 give 25, however often this runs.
  // A new pick counts only once it is among the picked buffs.
  const float percent = _pickedBuffs->SumOf(AllTowerBuffType::specialPassengerCooldown);
  for (const auto& special : _passengerHolder->GetAllSpecials())
    if (IsAttackingSpecial(special->ConfigData->passengerType))
      special->ConfigData->SetAbilityCooldownPercent(percent);
}

}  // namespace Game::inline Passengers
