/*
 * Lists the buffs that the sandbox can give, makes them and keeps a record of those given. The
 * catalogue flattens the train's buffs, the chips of the block weapons and the passengers' buffs
 * into entries of one type, and Create turns an entry and a rarity back into a real buff.
 * TryGiveBuff applies it and remembers the entry by its address, so entries have to stay where
 * they are.
 */
#include "Features/Gym/GymBuffs.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline Gym {

const std::vector<GymBuffEntry>& GymBuffs::GetBuffCatalog() {
  // Built on the first call and then left alone: _givenBuffs points into this vector, and building
  // it anew would leave those pointers dangling.
  if (!_buffCatalog.empty()) return _buffCatalog;
  for (const AllTowerBuffBalanceConfig* row : _buffFactory->GetTowerBuffs())
    _buffCatalog.push_back(
        {.DisplayName = row->DisplayName(), .BuffId = row->ID(), .Rarities = row->AvailableLevelIndexes()});
  for (const BlockWeaponKind& gun : BlockWeaponKinds())
    for (const BlockWeaponBuffBalanceConfig* row : _buffFactory->GetChips(gun.BlockWeaponType))
      _buffCatalog.push_back({.DisplayName = fmt::format("[{}] {}", EnumName(gun.BlockWeaponType),
                                                         EnumName(row->BlockWeaponBuffType)),
                              .Kind = GymBuffKind::Weapon,
                              .BuffId = row->ID(),
                              .WeaponType = gun.BlockWeaponType,
                              .Rarities = row->AvailableLevelIndexes()});
  // Each passenger type gives two entries, one for its stat and one for its ability. They have no
  // BuffId, as the type and the kind are enough to find the buff, and their four rarities are set
  // here instead of coming from a config row.
  for (PassengerType type : BuffablePassengers)
    for (auto [kind, what] :
         {std::pair(GymBuffKind::PassengerStat, "stat"), {GymBuffKind::PassengerAbility, "ability"}})
      _buffCatalog.push_back({.DisplayName = fmt::format("[{}] {} up", EnumName(type), what),
                              .Kind = kind,
                              .PassengerType = type,
                              .Rarities = {0, 1, 2, 3}});
  return _buffCatalog;
}

BuffPtr GymBuffs::Create(const GymBuffEntry& entry, int rarityIndex) const {
  // Only rarities that the entry lists go further. A passenger's entry has 0 to 3, so 4 gives null
  // here.
  if (std::ranges::count(entry.Rarities, rarityIndex) == 0) return nullptr;  // an old preset may name any
  switch (entry.Kind) {
    case GymBuffKind::Tower:
      // The entry holds just the row's ID, so the row is looked up again. If none has that ID, the
      // result is null.
      for (const auto* row : _buffFactory->GetTowerBuffs())
        if (row->ID() == entry.BuffId) return _buffFactory->Create(*row, rarityIndex);
      break;
    case GymBuffKind::Weapon:
      for (const auto* row : _buffFactory->GetChips(entry.WeaponType))
        if (row->ID() == entry.BuffId) return _buffFactory->Create(*row, rarityIndex);
      break;
    case GymBuffKind::PassengerStat:
      return _passengerBuffService->GetBuff(entry.PassengerType, rarityIndex);
    case GymBuffKind::PassengerAbility:
      return _passengerBuffService->GetAbilityBuff(entry.PassengerType, rarityIndex);
  }
  return nullptr;
}

// An empty result means success. A missing buff and a thrown exception both come back as text, so
// the caller has no exceptions derived from std::exception to handle.
GymRefusal GymBuffs::TryGiveBuff(const GymBuffEntry& entry, int rarityIndex) {
  try {
    BuffPtr buff = Create(entry, rarityIndex);
    if (!buff) return "Buff " + entry.DisplayName + " not found";
    _buffService->ApplySingleBuff(std::move(buff));
    // Recorded only after the buff has been applied, so a failure leaves no trace in the list.
    _givenBuffs.emplace_back(&entry, rarityIndex);
    return {};
  } catch (const std::exception& error) {
    Log::Gameplay::Error("[Gym] failed to give buff {0}: {1}", entry.DisplayName, error.what());
    return error.what();
  }
}

// Rarity doesn't count: the same buff at two rarities is a match.
bool GymBuffs::IsSameBuff(const GymBuffEntry& entry, const BuffInstance& buff) {
  if (entry.Kind == GymBuffKind::Tower || entry.Kind == GymBuffKind::Weapon) return buff.ID() == entry.BuffId;
  const BasePassengerBuffBalanceConfig* passenger = buff.Passenger();
  // A buff without a passenger config gives a null pointer, which dynamic_cast passes on as null;
  // the return below then rejects it.
  const bool isAbility = dynamic_cast<const PassengerAbilityBuffBalanceConfig*>(passenger) != nullptr;
  return passenger && passenger->PassengerType == entry.PassengerType &&
         isAbility == (entry.Kind == GymBuffKind::PassengerAbility);
}

bool GymBuffs::IsBuffTargetOnTrain(const GymBuffEntry& entry) const {
  if (entry.Kind == GymBuffKind::Tower) return true;
  if (entry.Kind == GymBuffKind::Weapon) return _train->HasWeapon(entry.WeaponType);
  return _train->GetFirstPassengerByType(entry.PassengerType) != nullptr;
}

void GymBuffs::DeleteAll() {
  // The catalogue is kept, since it doesn't depend on what was given.
  _buffService->DeleteSave();
  _givenBuffs.clear();
}

}  // namespace Game::inline Gym
