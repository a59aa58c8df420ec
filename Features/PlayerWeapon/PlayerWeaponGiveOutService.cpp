/*
 * Gives guns and parts by writing them into the player's progress. A part's gun is given before
 * AddWeaponPart is called, because that call drops a part whose gun has no record. The random
 * variants draw from the table rows that fit, with the rarity either named by the caller or rolled
 * first.
 */
#include "Features/PlayerWeapon/PlayerWeaponGiveOutService.hpp"

#include "Features/PlayerWeapon/PlayerWeaponPartRarity.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline PlayerWeapon {

void PlayerWeaponGiveOutService::GiveWeapon(PlayerWeaponType type) {
  // An owned gun stays as it is, so this can run before each part without a second record or lost
  // levels.
  if (_weaponService->IsWeaponOpen(type)) return;
  _progress->Model().playerWeapons.push_back(_dataFactory->Create(type));
  _progress->SaveData();
}

std::optional<std::string> PlayerWeaponGiveOutService::GiveWeaponPart(PlayerWeaponType type,
                                                                      PlayerWeaponPartType part, int rarity) {
  // Comes before the search, so the gun is given even when no row fits and the result is empty.
  GiveWeapon(type);
  for (const PlayerWeaponPartBalanceConfig& row : Parts()) {
    if (row.WeaponType != type || row.PartType != part || row.Rarity != rarity) continue;
    _weaponService->AddWeaponPart(row.ID);
    return row.ID;
  }
  Log::Gameplay::Error("[PlayerWeaponGiveOutService] Part not found: weapon={0}, part={1}, rarity={2}",
                       EnumName(type), EnumName(part), rarity);
  return std::nullopt;
}

std::optional<std::string> PlayerWeaponGiveOutService::GiveRandomWeaponPart(PlayerWeaponType type,
                                                                            int rarity) {
  std::vector<const PlayerWeaponPartBalanceConfig*> candidates;
  for (const PlayerWeaponPartBalanceConfig& row : Parts())
    if (row.WeaponType == type && row.Rarity == rarity) candidates.push_back(&row);
  if (candidates.empty()) {
    Log::Gameplay::Error("[PlayerWeaponGiveOutService] No parts: weapon={0}, rarity={1}", EnumName(type),
                         rarity);
    return std::nullopt;
  }
  // Only once there is a candidate, so a draw that fails gives no gun either.
  GiveWeapon(type);
  const auto& part = *GetRandom(candidates);
  _weaponService->AddWeaponPart(part.ID);
  Log::Gameplay::Debug(
      "[PlayerWeaponGiveOutService] {0}: given {1} '{2}' (id {3}, slot {4}) — random slot out of {5}",
      EnumName(type), PlayerWeaponPartRarity::Name(part.Rarity), part.PartName, part.ID,
      EnumName(part.PartType), int(candidates.size()));
  return part.ID;
}

std::optional<std::string> PlayerWeaponGiveOutService::GiveRandomWeaponPart(PlayerWeaponType type) {
  return GiveRandomWeaponPart(type, _rarityRollService->RollRarity());
}

void PlayerWeaponGiveOutService::GiveAllParts() {
  for (const PlayerWeaponPartBalanceConfig& part : Parts()) GiveWeapon(part.WeaponType);
  // Parts go into the store without a look at what is there, so a second call adds another copy of
  // each.
  for (const PlayerWeaponPartBalanceConfig& part : Parts()) _weaponService->AddWeaponPart(part.ID);
}

}  // namespace Game::inline PlayerWeapon
