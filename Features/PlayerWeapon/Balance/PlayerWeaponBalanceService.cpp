#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceService.hpp"

#include <map>

#include "Engine/Data/Enum.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline PlayerWeapon {
namespace {

template <class Row, class Key>
const Row* FindRow(const std::vector<Row>& rows, const Key& key, Key Row::* member) {
  auto row = std::ranges::find(rows, key, member);
  return row != rows.end() ? &*row : nullptr;
}

// The text of the player's language, else that of the table, else the member's name.
template <class E>
std::string NameOf(ILocalizationService& texts, E value, const OrderedMap<E, std::string>& names) {
  std::string member = EnumName(value);
  const std::string* name = names.Find(value);
  return texts.Localize(ToLocalizationKey(value), name && !name->empty() ? *name : member);
}

}  // namespace

std::string PlayerWeaponBalanceService::GetBuffName(PlayerWeaponPartBufType type) const {
  return NameOf(*_localizationService, type, Config().BuffNames);
}

// ---- ranks

const PlayerWeaponRankBalanceConfig* PlayerWeaponBalanceService::GetRakBalanceConfig(int rank) const {
  return FindRow(Config().Ranks, rank, &PlayerWeaponRankBalanceConfig::Rank);
}

const PlayerWeaponRankBalanceConfig* PlayerWeaponBalanceService::GetEffectiveRankBalanceConfig(
    int rank) const {
  const PlayerWeaponRankBalanceConfig *lowest = nullptr, *best = nullptr;
  for (const PlayerWeaponRankBalanceConfig& row : Config().Ranks) {
    if (row.Rank <= 0) continue;
    if (!lowest || row.Rank < lowest->Rank) lowest = &row;
    if (row.Rank <= rank && (!best || row.Rank >= best->Rank)) best = &row;
  }
  return best ? best : lowest;
}

int PlayerWeaponBalanceService::GetMaxSlot(int rank) const {
  if (const auto* row = GetRakBalanceConfig(rank)) return row->MaxSlot;
  const auto* row = GetEffectiveRankBalanceConfig(rank);
  const auto* step = GetRakBalanceConfig(RepeatingRank);
  if (!row) return 0;
  return step && row->Rank < rank ? row->MaxSlot + (rank - row->Rank) * step->MaxSlot : row->MaxSlot;
}

int PlayerWeaponBalanceService::GetRankMultiplier(int rank) const {
  const auto* row = rank > 0 ? GetRakBalanceConfig(rank) : nullptr;
  if (row) return row->RankMultiplier;
  const auto* last = GetEffectiveRankBalanceConfig(std::numeric_limits<int>::max());
  const auto* step = GetRakBalanceConfig(RepeatingRank);
  if (!last) return 0;
  return step && last->Rank < rank ? last->RankMultiplier + (rank - last->Rank) * step->RankMultiplier
                                   : last->RankMultiplier;
}

// ---- guns and rarities

const PlayerWeaponRarityBalanceConfig* PlayerWeaponBalanceService::GetRarityBalanceConfig(int rarity) const {
  return FindRow(Config().Rarities, rarity, &PlayerWeaponRarityBalanceConfig::RarityNumber);
}

const PlayerWeaponBaseBalanceConfig* PlayerWeaponBalanceService::GetWeaponBaseConfig(
    PlayerWeaponType type) const {
  return FindRow(Config().Weapons, type, &PlayerWeaponBaseBalanceConfig::Type);
}

float PlayerWeaponBalanceService::GetSlotLevelCoef(PlayerWeaponType type) const {
  const auto* weapon = GetWeaponBaseConfig(type);
  return weapon ? weapon->BaseParams.SlotLevelCoef : 0;
}

// ---- dirt

std::vector<PlayerWeaponDirtinessParam> PlayerWeaponBalanceService::GetDirtinessParams() const {
  return IsDirtinessEnabled() ? Config().DirtinessParams : std::vector<PlayerWeaponDirtinessParam>();
}

float PlayerWeaponBalanceService::GetDirtinessDebuffPercent(float cleanliness) const {
  const auto& steps = Config().DirtinessParams;
  if (!IsDirtinessEnabled() || steps.empty()) return 0;
  auto step = std::ranges::find_if(steps, [&](auto& row) { return row.Range >= cleanliness; });
  return (step != steps.end() ? *step : steps.back()).DebuffPercent;
}

// ---- parts

const PlayerWeaponPartBalanceConfig* PlayerWeaponPartBalanceService::GetPartData(std::string_view id) const {
  const auto& parts = Config().Parts;
  auto part = std::ranges::find(parts, id, &PlayerWeaponPartBalanceConfig::ID);
  if (part != parts.end()) return &*part;
  Log::Gameplay::Error("[WeaponPartBalanceService] Part with ID: {0} not found", id);
  return nullptr;
}

std::vector<PlayerWeaponPartType> PlayerWeaponPartBalanceService::GetPartTypes(PlayerWeaponType type) const {
  std::vector<PlayerWeaponPartType> types;
  for (const auto* part : GetLowestRarityParts(type)) types.push_back(part->PartType);
  return types;
}

std::string PlayerWeaponPartBalanceService::GetPartTypeName(PlayerWeaponPartType type) const {
  return NameOf(*_localizationService, type, Config().PartTypeNames);
}

std::vector<const PlayerWeaponPartBalanceConfig*> PlayerWeaponPartBalanceService::GetLowestRarityParts(
    PlayerWeaponType type) const {
  std::map<PlayerWeaponPartType, const PlayerWeaponPartBalanceConfig*> lowest;
  for (const PlayerWeaponPartBalanceConfig& part : Config().Parts) {
    if (part.WeaponType != type) continue;
    auto [slot, isFirst] = lowest.try_emplace(part.PartType, &part);
    if (part.Rarity < slot->second->Rarity) slot->second = &part;
  }
  std::vector<const PlayerWeaponPartBalanceConfig*> parts;
  for (auto& [slot, part] : lowest) parts.push_back(part);
  return parts;
}

}  // namespace Game::inline PlayerWeapon
