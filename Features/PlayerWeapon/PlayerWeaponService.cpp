/*
 * Keeps the player's guns and their parts in the saved progress. A method finds the gun's record,
 * looks part ids up in the part table, changes the record in place and then saves. Each record has
 * two lists of ids, one for the parts on the gun and one for its store, and equipping moves ids
 * between them. The calls that equip the best parts are built on HasBetterPartOfType and
 * ApplyWeaponPart. Initialize comes before other use, since it makes the default gun and fills in
 * slot levels.
 */
#include "Features/PlayerWeapon/PlayerWeaponService.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline PlayerWeapon {
namespace {

// The order in which EquipBestParts works through the slots and reports its changes.
constexpr PlayerWeaponPartType Slots[] = {PlayerWeaponPartType::Part1, PlayerWeaponPartType::Part2,
                                          PlayerWeaponPartType::Part3, PlayerWeaponPartType::Part4};

void EraseFirst(std::vector<std::string>& ids, const std::string& id) {
  // One copy only: an id stands in the store once for each copy owned. An id that isn't there
  // changes nothing.
  if (auto found = std::ranges::find(ids, id); found != ids.end()) ids.erase(found);
}

// The first of the best ones of a slot; nothing when there is none.
const PlayerWeaponPartBalanceConfig* FindBest(const PlayerWeaponParts& parts, PlayerWeaponPartType slot) {
  const PlayerWeaponPartBalanceConfig* best = nullptr;
  // Strictly greater, so the earlier one wins a tie: of rarities 1, 3, 3 the second part is taken.
  for (const auto* part : parts)
    if (part->PartType == slot && (!best || part->Rarity > best->Rarity)) best = part;
  return best;
}

}  // namespace

// ---- start

void PlayerWeaponService::Initialize() {
  // Has to come before the unlocks, which start from the guns owned: without a gun there would be
  // nothing to open others.
  EnsureStartingWeapon();
  EnsureSlotLevels();
  EnsureUnlockedWeapons();
}

void PlayerWeaponService::EnsureStartingWeapon() {
  // Once the default gun is owned nothing happens here, so a start doesn't reset which gun the
  // hero carries.
  if (IsWeaponOpen(defaultWeaponType)) return;
  CreateNewWeapon(defaultWeaponType);
  SetCurrentWeaponType(defaultWeaponType);
}

void PlayerWeaponService::EnsureSlotLevels() {
  bool hasAdded = false;
  for (PlayerWeaponData& weapon : _progress->Model().playerWeapons) {
    for (PlayerWeaponPartType slot : Slots) {
      // Levels already in the record stay; a slot without an entry gets the first level.
      if (weapon.SlotLevels.contains(slot)) continue;
      weapon.SlotLevels[slot] = PlayerWeaponDataFactory::DefaultSLotLevel;
      hasAdded = true;
    }
  }
  if (hasAdded) _progress->SaveData();
}

// A gun that opens may open the next one at once.
void PlayerWeaponService::EnsureUnlockedWeapons() {
  PlayerWeaponType opened;
  // By index and with the size read anew, because TryOpenNewWeapon may append to this very list.
  // An iterator could dangle, and the appended gun must get its turn: if the first gun opens a
  // second, that one is visited next and may open a third.
  for (size_t i = 0; i < _progress->Model().playerWeapons.size(); ++i)
    TryOpenNewWeapon(_progress->Model().playerWeapons[i].PlayerWeaponType, opened);
}

// ---- guns

PlayerWeaponData* PlayerWeaponService::Find(PlayerWeaponType type) const {
  auto& weapons = _progress->Model().playerWeapons;
  auto weapon = std::ranges::find(weapons, type, &PlayerWeaponData::PlayerWeaponType);
  // Points into the list of guns. Adding a gun can move the records, so don't keep the pointer
  // across CreateNewWeapon.
  return weapon != weapons.end() ? &*weapon : nullptr;
}

PlayerWeaponData* PlayerWeaponService::FindOwned(PlayerWeaponType type) const {
  PlayerWeaponData* weapon = Find(type);
  // For callers to whom a missing gun is an error. They still get null and have to check for it.
  if (!weapon) Log::Gameplay::Error("[PlayerWeaponService] Weapon with type: {0} not found", EnumName(type));
  return weapon;
}

const PassengerWeaponBaseParams& PlayerWeaponService::BaseOf(PlayerWeaponType type) const {
  // For a type that the table lacks, so callers can read the parameters without a null check.
  // Static, because a reference to it is returned.
  static const PassengerWeaponBaseParams None{.BaseBulletCount = 1};
  const auto* weapon = _balanceService->GetWeaponBaseConfig(type);
  return weapon ? weapon->BaseParams : None;
}

std::vector<PlayerWeaponType> PlayerWeaponService::GetAllOpenWeapons() const {
  std::vector<PlayerWeaponType> types;
  for (const PlayerWeaponData& weapon : _progress->Model().playerWeapons)
    types.push_back(weapon.PlayerWeaponType);
  return types;
}

bool PlayerWeaponService::IsWeaponNew(PlayerWeaponType type) const {
  const PlayerWeaponData* weapon = Find(type);
  return weapon && weapon->IsNew;
}

void PlayerWeaponService::MarkWeaponAsSeen(PlayerWeaponType type) {
  if (!IsWeaponNew(type)) return;
  // Not null here: IsWeaponNew is true only for a gun that has a record.
  Find(type)->IsNew = false;
  _progress->SaveData();
}

void PlayerWeaponService::MarkNewWeaponsAsSeen() {
  auto& weapons = _progress->Model().playerWeapons;
  // Saves nothing when no gun is new.
  if (std::ranges::none_of(weapons, &PlayerWeaponData::IsNew)) return;
  for (PlayerWeaponData& weapon : weapons) weapon.IsNew = false;
  _progress->SaveData();
}

void PlayerWeaponService::SetCurrentWeaponType(PlayerWeaponType type) {
  _progress->Model().appliedWeapon = type;
  _progress->SaveData();
}

PlayerWeaponType PlayerWeaponService::GetWeaponToOpen(PlayerWeaponType type) const {
  return BaseOf(type).WeaponToOpen;
}
int PlayerWeaponService::GetWeaponToOpenRank(PlayerWeaponType type) const {
  return BaseOf(type).NewWeaponRank;
}

std::vector<PlayerWeaponType> PlayerWeaponService::GetWeaponChain() const {
  std::vector<PlayerWeaponType> chain;
  // Follows the table, whether the guns are owned or not. It ends at None or at a gun already
  // listed, so a table in which A opens B and B opens A gives A, B instead of an endless loop.
  for (PlayerWeaponType next = defaultWeaponType;
       next != PlayerWeaponType::None && std::ranges::count(chain, next) == 0; next = GetWeaponToOpen(next))
    chain.push_back(next);
  return chain;
}

bool PlayerWeaponService::TryOpenNewWeapon(PlayerWeaponType type, PlayerWeaponType& opened) {
  // Set even when the result is false, so it tells of a newly opened gun only together with true.
  opened = GetWeaponToOpen(type);
  if (opened == PlayerWeaponType::None || IsWeaponOpen(opened)) return false;
  int needed = GetWeaponToOpenRank(type);
  // A needed rank of 0 or less means that nothing is opened, not that it opens at once. With 3
  // needed, rank 2 fails and rank 3 is enough.
  if (needed <= 0 || GetWeaponRank(type) < needed) return false;
  CreateNewWeapon(opened);
  return true;
}

void PlayerWeaponService::CreateNewWeapon(PlayerWeaponType type) {
  _progress->Model().playerWeapons.push_back(_dataFactory->Create(type));
  _progress->SaveData();
}

// ---- parts

PlayerWeaponParts PlayerWeaponService::GetParts(PlayerWeaponType type,
                                                std::vector<std::string> PlayerWeaponData::* ids) const {
  PlayerWeaponParts parts;
  if (const PlayerWeaponData* weapon = Find(type)) {
    // The member pointer picks the list, on the gun or in store. Ids that the table doesn't know
    // are skipped, so the result can be shorter than the list.
    for (const std::string& id : weapon->*ids)
      if (const auto* part = _partBalanceService->GetPartData(id)) parts.push_back(part);
  } else {
    Log::Gameplay::Error("Player weapon data is null");
  }
  return parts;
}

PlayerWeaponParts PlayerWeaponService::GetAppliedWeaponParts(PlayerWeaponType type) const {
  return GetParts(type, &PlayerWeaponData::AppliedPartIDs);
}
PlayerWeaponParts PlayerWeaponService::GetNotAppliedWeaponParts(PlayerWeaponType type) const {
  return GetParts(type, &PlayerWeaponData::NotAppliedPartIDs);
}

PlayerWeaponParts PlayerWeaponService::GetDefaultWeaponParts(PlayerWeaponType type) const {
  PlayerWeaponParts parts;
  for (const std::string& id : BaseOf(type).DefaultPartsIDs)
    if (const auto* part = _partBalanceService->GetPartData(id)) parts.push_back(part);
  return parts;
}

const PlayerWeaponPartBalanceConfig* PlayerWeaponService::GetAppliedWeaponPart(
    PlayerWeaponType type, PlayerWeaponPartType slot) const {
  PlayerWeaponParts parts = GetAppliedWeaponParts(type);
  auto part = std::ranges::find(parts, slot, &PlayerWeaponPartBalanceConfig::PartType);
  return part != parts.end() ? *part : nullptr;
}

PlayerWeaponParts PlayerWeaponService::GetOwnedPartsOfType(PlayerWeaponType type,
                                                           PlayerWeaponPartType slot) const {
  PlayerWeaponParts owned;
  // The part on the gun comes first, then the store; a further copy of the same part is listed
  // again.
  if (const auto* applied = GetAppliedWeaponPart(type, slot)) owned.push_back(applied);
  for (const auto* part : GetNotAppliedWeaponParts(type))
    if (part->PartType == slot) owned.push_back(part);
  return owned;
}

int PlayerWeaponService::EquippedRarity(PlayerWeaponType type, PlayerWeaponPartType slot) const {
  const auto* equipped = GetAppliedWeaponPart(type, slot);
  // -1 is below the lowest rarity, 0, so for an empty slot even a common part counts as better.
  return equipped ? equipped->Rarity : -1;
}

void PlayerWeaponService::AddWeaponPart(const std::string& id) {
  const auto* part = _partBalanceService->GetPartData(id);
  // The table tells which gun the part belongs to. With an unknown id or a gun not owned, nothing
  // is changed or saved.
  PlayerWeaponData* weapon = part ? FindOwned(part->WeaponType) : nullptr;
  if (!weapon) return;
  weapon->NotAppliedPartIDs.push_back(part->ID);
  _progress->SaveData();
}

void PlayerWeaponService::RemoveWeaponPart(const std::string& id) {
  const auto* part = _partBalanceService->GetPartData(id);
  PlayerWeaponData* weapon = part ? FindOwned(part->WeaponType) : nullptr;
  if (!weapon) return;
  EraseFirst(weapon->NotAppliedPartIDs, part->ID);
  _progress->SaveData();
}

void PlayerWeaponService::ApplyWeaponPart(const std::string& id) {
  const auto* part = _partBalanceService->GetPartData(id);
  PlayerWeaponData* weapon = part ? FindOwned(part->WeaponType) : nullptr;
  if (!weapon) return;
  // The old part goes into the store before the new one leaves it. With A on the gun and B in
  // store, applying B passes through a store of B, A and ends with B on the gun and A in store.
  // Applying A again puts it into the store and takes it out, so no copy is gained or lost.
  if (const auto* before = GetAppliedWeaponPart(part->WeaponType, part->PartType)) {
    EraseFirst(weapon->AppliedPartIDs, before->ID);
    weapon->NotAppliedPartIDs.push_back(before->ID);
  }
  weapon->AppliedPartIDs.push_back(part->ID);
  EraseFirst(weapon->NotAppliedPartIDs, part->ID);
  // Ids that the table has lost go behind the others.
  std::ranges::stable_sort(weapon->AppliedPartIDs, {}, [this](const std::string& applied) {
    // Sorted by slot, because GetAppliedWeaponParts returns the ids in the order of this list.
    const auto* row = _partBalanceService->GetPartData(applied);
    return row ? int(row->PartType) : int(std::size(Slots));
  });
  _progress->SaveData();
}

bool PlayerWeaponService::HasBetterPartOfType(PlayerWeaponType type, PlayerWeaponPartType slot) const {
  // Ownership is checked first, since GetNotAppliedWeaponParts logs an error for a gun without a
  // record.
  const auto* best = IsWeaponOpen(type) ? FindBest(GetNotAppliedWeaponParts(type), slot) : nullptr;
  // An equal rarity isn't better, so parts of the same rarity are never swapped for one another.
  return best && best->Rarity > EquippedRarity(type, slot);
}

bool PlayerWeaponService::HasBetterPartsAvailable(PlayerWeaponType type) const {
  return std::ranges::any_of(Slots, [&](auto slot) { return HasBetterPartOfType(type, slot); });
}

bool PlayerWeaponService::EquipBestPartOfType(PlayerWeaponType type, PlayerWeaponPartType slot) {
  if (!HasBetterPartOfType(type, slot)) return false;
  // FindBest can't return null here, as HasBetterPartOfType has just found such a part in the
  // store.
  ApplyWeaponPart(FindBest(GetNotAppliedWeaponParts(type), slot)->ID);
  return true;
}

std::vector<PlayerWeaponPartType> PlayerWeaponService::EquipBestParts(PlayerWeaponType type) {
  std::vector<PlayerWeaponPartType> changed;
  // One pass is enough, because each slot gets the best part in store at once.
  for (PlayerWeaponPartType slot : Slots)
    if (EquipBestPartOfType(type, slot)) changed.push_back(slot);
  return changed;
}

// All that EquipBestParts would leave in the store.
bool PlayerWeaponService::HasRecyclableParts(PlayerWeaponType type) const {
  if (!IsWeaponOpen(type)) return false;
  PlayerWeaponParts stored = GetNotAppliedWeaponParts(type);
  return std::ranges::any_of(Slots, [&](PlayerWeaponPartType slot) {
    auto count = std::ranges::count(stored, slot, &PlayerWeaponPartBalanceConfig::PartType);
    // If the store holds a better part, one is set aside for the gun. Three stored with a better
    // one among them: 3 > 1, so some are left over. A single better one: 1 > 1 fails. A single one
    // that is no better: 1 > 0 holds.
    return count > (HasBetterPartOfType(type, slot) ? 1 : 0);
  });
}

int PlayerWeaponService::GetPartRecycleGears(int rarity) const {
  const auto* row = _balanceService->GetRarityBalanceConfig(rarity);
  // A rarity without a row in the table brings no gears.
  return row ? row->GearsCost : 0;
}

}  // namespace Game::inline PlayerWeapon
