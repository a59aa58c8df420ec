/*
 * Holds the fixed tables behind the hand guns' pictures and the searches through them. A weapon
 * leads to its row, whose drawing name is joined with slot, rarity and size into a sprite name;
 * ranks, part buffs and cleanliness each lead to a row of their own table. The tables are
 * constant, so pointers and references to rows stay valid for the whole run.
 */
#include "Features/Infrastructure/PlayerWeaponIcons.hpp"

namespace Game::inline Infrastructure {
namespace {

// HandsPreviewOffset multiplies the middle by this: the revolver's (231, 50) becomes about (154,
// 33.3).
constexpr float InHands = 4.0f / 6;  // the large hero is drawn four times as large as in battle, his gun six

// Values are matched by position: weapon, drawing, middle, card offset, panel offset, passenger
// stop offset, its rotation, hands scale. A new field in the struct must keep that order.
constexpr PlayerWeaponPartOffsets HandGuns[] = {
    {PlayerWeaponType::Revolver, "revolver", {231, 50}, {12, 0}, {}, {-0.1f, 0}, -12, InHands},
    {PlayerWeaponType::Shotgun, "shotgun", {171, 52}, {12, 0}, {}, {}, -12, InHands},
    {PlayerWeaponType::Uzi, "uzi", {171, 13}, {12, 0}, {}, {}, -12, InHands},
    {PlayerWeaponType::Sniper, "sniper", {199, 46}, {12, 0}, {}, {}, -12, InHands},
    {PlayerWeaponType::AssaultRifle, "assault", {172, 11}, {12, 0}, {}, {}, -12, InHands},
};
// Its empty Drawing is how GetSprite and GetPartSortingOrder recognise a weapon without a row.
constexpr PlayerWeaponPartOffsets NoHandGun;

// Needs an entry for each of Slots, because the index is checked against that array's size only.
constexpr int PartOrders[] = {1, 2, 0, 3};  // by slot: the grip lies behind all, the sight in front
// Rarities 0 and 1 share the plain drawing, 3 and 4 the last one.
constexpr std::string_view PartEndings[] = {"", "", "-2", "-3", "-3"};  // by rarity

// The ranges follow on without a gap, so every rank from 1 up has a row.
constexpr PlayerWeaponRankIconConfig RankIcons[] = {
    {1, 3, "icons/rank-bronze", "frame-rank-bronze", "icons/rank-bronze-outlined"},
    {4, 6, "icons/rank-silver", "frame-rank-silver", "icons/rank-silver-outlined"},
    {7, std::numeric_limits<int>::max(), "icons/rank-gold", "frame-rank-gold", "icons/rank-gold-outlined"},
};

constexpr PlayerWeaponStatsIconConfig PartBuffIcons[] = {
    {PlayerWeaponPartBufType::DMG, "icons/attack"},
    {PlayerWeaponPartBufType::RicocheteBullet, "icons/stat-ricochet"},
    {PlayerWeaponPartBufType::BreakArmor, "icons/stat-break-armour"},
    {PlayerWeaponPartBufType::OneShot, "icons/stat-one-shot"},
    {PlayerWeaponPartBufType::CritDamage, "icons/stat-crit-damage"},
    {PlayerWeaponPartBufType::CritChance, "icons/stat-crit-chance"},
    {PlayerWeaponPartBufType::DoubleDamage, "icons/stat-double"},
    {PlayerWeaponPartBufType::ShootBulletCount, "icons/stat-rate"},
    {PlayerWeaponPartBufType::AdditionalBullet, "icons/stat-magazine"},
    {PlayerWeaponPartBufType::BossDamage, "icons/stat-boss"},
    {PlayerWeaponPartBufType::ReloadSpeed, "icons/stat-reload"},
    {PlayerWeaponPartBufType::ExplosionBullet, "icons/stat-explosion"},
    {PlayerWeaponPartBufType::Bleeding, "icons/stat-bleeding"},
};

// They follow the steps of dirt in player_weapon_balance_config.
constexpr PlayerWeaponStatusBadgeConfig DirtBadges[] = {
    {0, 30, "icons/clean-dirty", "icons/clean-dirty"},
    {30, 60, "icons/clean-worn", "icons/clean-worn"},
    {60, 100, "icons/clean-good", "icons/clean-good"},
};

// The first matching row wins, so the order of a table matters where rows overlap; null means none
// fits.
template <class Row, size_t Count, class Fits>
const Row* FirstThatFits(const Row (&rows)[Count], Fits fits) {
  auto row = std::ranges::find_if(rows, fits);
  return row != std::end(rows) ? row : nullptr;
}

}  // namespace

const PlayerWeaponPartOffsets& PlayerWeaponPartsIconConfig::Find(PlayerWeaponType weapon) {
  auto* row = FirstThatFits(HandGuns, [&](auto& row) { return row.Weapon == weapon; });
  return row ? *row : NoHandGun;
}

std::string PlayerWeaponPartsIconConfig::GetSprite(PlayerWeaponType weapon, PlayerWeaponPartType slot,
                                                   int rarity, PlayerWeaponPartIconSize size) {
  std::string_view gun = Find(weapon).Drawing;
  // The cast turns a negative slot into a huge number, so one comparison covers both ends.
  if (gun.empty() || size_t(slot) >= Slots.size()) return {};
  std::string_view part = Slots[size_t(slot)];
  // Out of range rarities take the nearest ending: -1 counts as 0, and 9 as 4.
  std::string_view ending = PartEndings[std::clamp(rarity, 0, int(std::size(PartEndings)) - 1)];
  // The ending goes after the gun, but after the slot for UI. A revolver's barrel of rarity 2
  // gives "game-weapon-revolver-2.barrel", "icons/part-revolver-barrel-2" and
  // "gun-revolver-2.barrel".
  switch (size) {
    case PlayerWeaponPartIconSize::Full:
      return FillText("game-weapon-{0}{1}.{2}", gun, ending, part);
    case PlayerWeaponPartIconSize::UI:
      return FillText("icons/part-{0}-{2}{1}", gun, ending, part);
    case PlayerWeaponPartIconSize::Small:
      return FillText("gun-{0}{1}.{2}", gun, ending, part);
  }
  return {};
}

std::optional<int> PlayerWeaponPartsIconConfig::GetPartSortingOrder(PlayerWeaponType weapon,
                                                                    PlayerWeaponPartType slot) {
  // No value rather than 0, which would place the part with the grip.
  if (Find(weapon).Drawing.empty() || size_t(slot) >= Slots.size()) return std::nullopt;
  return PartOrders[size_t(slot)];
}

const PlayerWeaponRankIconConfig* PlayerWeaponRankIconConfig::Find(int rank) {
  // Both ends count, so rank 6 is still silver and 7 is gold; rank 0 or less gives null.
  return FirstThatFits(RankIcons, [&](auto& row) { return row.MinRank <= rank && rank <= row.MaxRank; });
}

std::string_view PlayerWeaponStatsIconConfig::GetSprite(PlayerWeaponPartBufType type) {
  auto* row = FirstThatFits(PartBuffIcons, [&](auto& row) { return row.buffType == type; });
  // A buff without a row gives an empty name.
  return row ? row->icon : "";
}

const PlayerWeaponStatusBadgeConfig* PlayerWeaponStatusBadgeConfig::FindRange(float cleanliness) {
  // Neighbouring rows share their border and the earlier one takes it: 30 is still dirty, 60 still
  // worn. Below 0 or above 100 the result is null.
  return FirstThatFits(DirtBadges, [&](auto& row) {
    return row.MinDirtiness <= cleanliness && cleanliness <= row.MaxDirtiness;
  });
}

}  // namespace Game::inline Infrastructure
