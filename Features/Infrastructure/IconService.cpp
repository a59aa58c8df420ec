/*
 * Answers which picture stands for a currency, gun, passenger, buff, reward, stage or skin. Much
 * of it comes from constant tables in this file, searched by key through Find and PictureOf, or by
 * rarity through Nearest; blocks and hand guns are looked up in their own configs instead. A
 * missing entry mostly becomes an empty name or a null pointer, while a few lookups fall back to a
 * general picture. Rewards are resolved last: they pick the kind of thing granted and pass it on
 * to the lookup for that kind.
 */
#include "Features/Infrastructure/IconService.hpp"

#include "Features/BlockSelection/BlockViewConfig.hpp"
#include "Features/Infrastructure/CurrencyRarityConfig.hpp"
#include "Features/Infrastructure/PlayerWeaponIcons.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Infrastructure {
namespace {

// A row of the simple tables, with one picture for one key. PictureOf accepts any table of such
// rows, so a new kind of key needs only its table and no new search.
template <class Key>
struct Icon {
  Key key;
  std::string_view picture;
};

// Rows are found by key and not by position, so their order is free. If a key stood here twice,
// the first row would win. A currency without a row gets an empty name.
constexpr Icon<CurrencyType> Currencies[] = {
    {CurrencyType::SoftCurrency, "icons/coin"},
    {CurrencyType::Gem, "icons/gem"},
    {CurrencyType::Gears, "icons/gear"},
    {CurrencyType::Energy, "icons/energy"},
    {CurrencyType::XP, "icons/experience"},
    {CurrencyType::HP, "icons/heart"},
    {CurrencyType::Blueprints, "icons/blueprint"},
    {CurrencyType::Oiler, "icons/oil-can"},
    {CurrencyType::GrabMachineTokens, "icons/token-grab"},
    {CurrencyType::PassengerTokens, "icons/token-passenger"},
    {CurrencyType::ReactorTokens, "icons/token-reactor"},
    {CurrencyType::PlayerWeaponPart, "icons/part-any"},
    {CurrencyType::NoAds, "icons/no-ads"},
    {CurrencyType::Tickets, "icons/ticket"},
};

// One gun with two pictures: the gun itself and the sign for cards that change it. Keeping both in
// one row means that a gun added here gets both at once.
struct WeaponIcons {
  BlockWeaponType key;
  std::string_view preview, chip;
};

// GetWeaponPreview reads the second column and GetWeaponChip the third. Both are plain strings, so
// swapping them would compile and show the wrong picture.
constexpr WeaponIcons Weapons[] = {
    {BlockWeaponType::FlameThrower, "gun-flame", "icons/buff-flame-burning-effect"},
    {BlockWeaponType::MachineGun, "gun-machine", "icons/buff-machine-add-shot"},
    {BlockWeaponType::Rocket, "gun-rocket", "icons/buff-rocket-add-shot"},
    {BlockWeaponType::Laser, "gun-laser", "icons/buff-laser-add-shot"},
    {BlockWeaponType::CryoFlame, "gun-cryo", "icons/buff-cryo-slow"},
    {BlockWeaponType::PlasmaGun, "gun-plasma", "icons/buff-plasma-add-shot"},
    {BlockWeaponType::Electrogun, "gun-electro", "icons/buff-electro-discharge"},
    {BlockWeaponType::Saw, "gun-saw", "icons/buff-saw-extra-saw"},
    {BlockWeaponType::Boomerang, "gun-boomerang", "icons/buff-boomerang-extra-bullet"},
};

// The names follow the keys by habit only; nothing derives one from the other. A new buff needs
// its own row, or its card has no picture.
constexpr Icon<AllTowerBuffType> Buffs[] = {
    {AllTowerBuffType::heal, "icons/buff-heal"},
    {AllTowerBuffType::totalDamage, "icons/buff-total-damage"},
    {AllTowerBuffType::maxHp, "icons/buff-max-hp"},
    {AllTowerBuffType::softCoinsProfit, "icons/buff-soft-coins-profit"},
    {AllTowerBuffType::def, "icons/buff-def"},
    {AllTowerBuffType::blockWeaponDmg, "icons/buff-block-weapon-dmg"},
    {AllTowerBuffType::heroDmg, "icons/buff-hero-dmg"},
    {AllTowerBuffType::specialPassengerDmg, "icons/buff-special-passenger-dmg"},
    {AllTowerBuffType::socialPassengerDmg, "icons/buff-social-passenger-dmg"},
    {AllTowerBuffType::hpThresholdMinusIncomingDmg, "icons/buff-hp-threshold-minus-incoming-dmg"},
    {AllTowerBuffType::hpThresholdPlusOutcomeDmg, "icons/buff-hp-threshold-plus-outcome-dmg"},
    {AllTowerBuffType::blockWeaponCooldown, "icons/buff-block-weapon-cooldown"},
    {AllTowerBuffType::specialPassengerCooldown, "icons/buff-special-passenger-cooldown"},
    {AllTowerBuffType::socialPassengerCooldown, "icons/buff-social-passenger-cooldown"},
    {AllTowerBuffType::dmgToBoss, "icons/buff-dmg-to-boss"},
    {AllTowerBuffType::defHpDmg, "icons/buff-def-hp-dmg"},
    {AllTowerBuffType::heroCritDMG, "icons/buff-hero-crit-dmg"},
    {AllTowerBuffType::heroCritChance, "icons/buff-hero-crit-chance"},
    {AllTowerBuffType::aimDMG, "icons/buff-aim-dmg"},
    {AllTowerBuffType::aimNeighbourDMG, "icons/buff-aim-neighbour-dmg"},
    {AllTowerBuffType::aimExp, "icons/buff-aim-exp"},
    {AllTowerBuffType::reactorDMGAbility, "icons/buff-reactor-dmg-ability"},
    {AllTowerBuffType::healAfterKill, "icons/buff-heal-after-kill"},
    {AllTowerBuffType::maxHpHeartEnemy, "icons/buff-max-hp-heart-enemy"},
    {AllTowerBuffType::healRandom, "icons/buff-heal-random"},
    {AllTowerBuffType::healAfterKillWithChance, "icons/buff-heal-after-kill-with-chance"},
    {AllTowerBuffType::dodge, "icons/buff-dodge"},
    {AllTowerBuffType::defHpDmgAfterBattle, "icons/buff-def-hp-dmg-after-battle"},
    {AllTowerBuffType::heroCritChanceGuarantee, "icons/buff-hero-crit-chance-guarantee"},
    {AllTowerBuffType::heroFreeze, "icons/buff-hero-freeze"},
    {AllTowerBuffType::heroPoison, "icons/buff-hero-poison"},
    {AllTowerBuffType::poisonDmg, "icons/buff-poison-dmg"},
    {AllTowerBuffType::poisonNeighbourAfterKill, "icons/buff-poison-neighbour-after-kill"},
    {AllTowerBuffType::poisonAtStart, "icons/buff-poison-at-start"},
    {AllTowerBuffType::dmgAfterFreeze, "icons/buff-dmg-after-freeze"},
    {AllTowerBuffType::dmgAfterPoison, "icons/buff-dmg-after-poison"},
    {AllTowerBuffType::dronesCooldown, "icons/buff-drones-cooldown"},
    {AllTowerBuffType::crystalsCooldown, "icons/buff-crystals-cooldown"},
    {AllTowerBuffType::ghostCooldown, "icons/buff-ghost-cooldown"},
    {AllTowerBuffType::plasmaRainCooldown, "icons/buff-plasma-rain-cooldown"},
    {AllTowerBuffType::dronesDmg, "icons/buff-drones-dmg"},
    {AllTowerBuffType::crystalsDmg, "icons/buff-crystals-dmg"},
    {AllTowerBuffType::ghostDmg, "icons/buff-ghost-dmg"},
    {AllTowerBuffType::plasmaRainDmg, "icons/buff-plasma-rain-dmg"},
};
// The wheel has its own key type, so pictures such as "icons/coin" stand both here and in
// Currencies and must be changed in both. Several kinds may share a picture, as those that grant
// guns do. A kind left out here still gets the gift from GetFortuneWheelRewardIcon.
constexpr Icon<RewardDataType> PrizeKinds[] = {
    {RewardDataType::SoftCurrency, "icons/coin"},
    {RewardDataType::Gem, "icons/gem"},
    {RewardDataType::Gears, "icons/gear"},
    {RewardDataType::Energy, "icons/energy"},
    {RewardDataType::HP, "icons/heart"},
    {RewardDataType::Blueprints, "icons/blueprint"},
    {RewardDataType::Oiler, "icons/oil-can"},
    {RewardDataType::PassengerTokens, "icons/token-passenger"},
    {RewardDataType::ReactorTokens, "icons/token-reactor"},
    {RewardDataType::Tickets, "icons/ticket"},
    {RewardDataType::Skin, "icons/buff-type-hero"},
    {RewardDataType::Random_PassengerCard, "icons/buff-type-special"},
    {RewardDataType::Random_BlockWeaponCard, "icons/buff-type-guns"},
    {RewardDataType::EvolveInstalled_BlockWeaponCard, "icons/buff-type-guns"},
    {RewardDataType::RandomEvoluteWeapon, "icons/buff-type-guns"},
    {RewardDataType::heal_AllTowerBuffCard, "icons/buff-heal"},
    {RewardDataType::RandomBlock, "icons/buff-type-train"},
};

// "icons/buff-type-hero", "icons/buff-type-special" and "icons/buff-type-train" also stand in
// PrizeKinds, so a renamed picture has to be followed there.
constexpr Icon<BuffTarget> BuffTargets[] = {
    {BuffTarget::Train, "icons/buff-type-train"},
    {BuffTarget::Hero, "icons/buff-type-hero"},
    {BuffTarget::SpecialPassengers, "icons/buff-type-special"},
    {BuffTarget::SocialPassengers, "icons/buff-type-crew"},
};

// Here the position is the rarity, from common at 0 to mythic at 4, so the order must not change.
// It runs in step with RarityColors.
constexpr std::string_view ChestsByRarity[] = {"icons/chest-common", "icons/chest-rare", "icons/chest-epic",
                                               "icons/chest-legendary", "icons/chest-mythic"};

// The ability picture may be left out of a row. It is then empty, which GetPassengerAbilityIcon
// takes as the signal to use the face.
struct PassengerIcons {
  PassengerType key;
  std::string_view full, head, ability = {};
};

// Each row has a full figure and a face. The shooter, for one, stops there and shows
// "icons/face-shooter" as the ability, while the angel has "icons/ability-angel". A new passenger
// needs at least the first three values.
constexpr PassengerIcons Passengers[] = {
    {PassengerType::mainHero, "crew-hero", "icons/face-hero", "icons/ability-hero"},
    {PassengerType::repairman, "crew-repairman", "icons/face-repairman", "icons/ability-repairman"},
    {PassengerType::shooter, "crew-shooter", "icons/face-shooter"},
    {PassengerType::gunsmith, "crew-gunsmith", "icons/face-gunsmith"},
    {PassengerType::medic, "crew-medic", "icons/face-medic"},
    {PassengerType::armored, "crew-armored", "icons/face-armored"},
    {PassengerType::aviator, "crew-aviator", "icons/face-aviator"},
    {PassengerType::gangster, "crew-gangster", "icons/face-gangster"},
    {PassengerType::angel, "crew-angel", "icons/face-angel", "icons/ability-angel"},
    {PassengerType::barman, "crew-barman", "icons/face-barman", "icons/ability-barman"},
    {PassengerType::mysterious, "crew-mysterious", "icons/face-mysterious", "icons/ability-mysterious"},
    {PassengerType::devil, "crew-devil", "icons/face-devil"},
    {PassengerType::leprechaun, "crew-leprechaun", "icons/face-leprechaun", "icons/ability-leprechaun"},
    {PassengerType::dronePilot, "crew-dronepilot", "icons/face-dronepilot", "icons/ability-dronepilot"},
    {PassengerType::gorgon, "crew-gorgon", "icons/face-gorgon", "icons/ability-gorgon"},
    {PassengerType::thor, "crew-thor", "icons/face-thor", "icons/ability-thor"},
    {PassengerType::vampire, "crew-vampire", "icons/face-vampire"},
    {PassengerType::alchemist, "crew-alchemist", "icons/face-alchemist"},
    {PassengerType::cowboy, "crew-cowboy", "icons/face-cowboy"},
    {PassengerType::defender, "crew-defender", "icons/face-defender"},
    {PassengerType::wizard, "crew-wizard", "icons/face-wizard", "icons/ability-wizard"},
    {PassengerType::diver, "crew-diver", "icons/face-diver", "icons/ability-diver"},
    {PassengerType::ninja, "crew-ninja", "icons/face-ninja", "icons/ability-ninja"},
};

// Fills only the id and the head pictures and leaves the body fields at their defaults. All
// parameters have the same type, so the compiler won't notice names passed in the wrong order.
constexpr HeroSkinViewEntry HeadSkin(std::string_view id, std::string_view figure, std::string_view card,
                                     std::string_view large) {
  return {.Id = id, .HeadSprite = figure, .CardHeadSprite = card, .PreviewHeadSprite = large};
}
constexpr HeroSkinViewEntry BodySkin(std::string_view id, std::string_view figure, std::string_view card,
                                     std::string_view large) {
  // The figure serves for the body both in general and in a block, so the two can't differ for
  // skins made this way. The head fields keep their defaults.
  return {.Id = id,
          .BodySprite = figure,
          .BodyInBlockSprite = figure,
          .CardBodySprite = card,
          .PreviewBodySprite = large};
}
// One drawing holds head and body. Its card shows the whole figure: a face alone would pass for a passenger.
constexpr HeroSkinViewEntry FullSkin(std::string_view id, std::string_view figure, std::string_view face,
                                     std::string_view card, std::string_view large) {
  // BodySkin fills the body half first, and the lines below add the head half. The figure and the
  // large picture therefore stand in both halves, and only the cards differ: the whole figure for
  // the body, the face for the head.
  HeroSkinViewEntry skin = BodySkin(id, figure, card, large);
  skin.HeadSprite = figure;
  skin.PreviewHeadSprite = large;
  skin.CardHeadSprite = face;
  return skin;
}

// It stands apart from Skins, so GetHeroSkinView doesn't find it; GetHeroSkinDefaultView is the
// way to it. Face and card are the same picture here, unlike in the full skins below.
constexpr HeroSkinViewEntry DefaultSkin =
    FullSkin("", "crew-hero", "icons/face-hero", "icons/face-hero", "game-look-hero");
// The ids are matched letter for letter, so an id used elsewhere must be spelled as it is here.
// The helper chosen for a row decides which halves of the figure it covers.
constexpr HeroSkinViewEntry Skins[] = {
    BodySkin("body_starter", "hero-body-starter", "icons/costume-body-starter", "game-look-body-starter"),
    BodySkin("body_rank_2", "hero-body-rank-2", "icons/costume-body-rank-2", "game-look-body-rank-2"),
    BodySkin("body_boss_5", "hero-body-boss-5", "icons/costume-body-boss-5", "game-look-body-boss-5"),
    HeadSkin("head_starter", "hero-head-starter", "icons/face-head-starter", "game-look-head-starter"),
    HeadSkin("head_rank_3", "hero-head-rank-3", "icons/face-head-rank-3", "game-look-head-rank-3"),
    HeadSkin("head_passenger_gorgon", "hero-head-passenger-gorgon", "icons/face-head-passenger-gorgon",
             "game-look-head-passenger-gorgon"),
    FullSkin("full_rank_5", "hero-full-rank-5", "icons/face-full-rank-5", "icons/costume-full-rank-5",
             "game-look-full-rank-5"),
    FullSkin("full_boss_2", "hero-full-boss-2", "icons/face-full-boss-2", "icons/costume-full-boss-2",
             "game-look-full-boss-2"),
};

// The position is the rarity: common 0, rare 1, epic 2, legendary 3, mythic 4. The values are
// given without field names, so they depend on the order of the fields in RarityColorConfig; a
// field put in the middle there would shift every value after it.
constexpr RarityColorConfig RarityColors[] = {
    {"ui/rarity/common", "card-common", "tile-common", "card-art-common", "pips-common", Color::Hex(0xD5E1EA),
     Color::Hex(0x93A9BF), Color::Hex(0x5B7190), "card-common", "header-common", "header-common",
     Color::Hex(0x5B7190), "icons/rarity-common", "game-ball-common", Color::Hex(0xFFFFFF)},
    {"ui/rarity/rare", "card-rare", "tile-rare", "card-art-rare", "pips-rare", Color::Hex(0xA5DBFB),
     Color::Hex(0x3E9CE4), Color::Hex(0x235FA8), "card-rare", "header-rare", "header-rare",
     Color::Hex(0x235FA8), "icons/rarity-rare", "game-ball-rare", Color::Hex(0x7CC6F5)},
    {"ui/rarity/epic", "card-epic", "tile-epic", "card-art-epic", "pips-epic", Color::Hex(0xDDB9FA),
     Color::Hex(0xA266DB), Color::Hex(0x663E9F), "card-epic", "header-epic", "header-epic",
     Color::Hex(0x663E9F), "icons/rarity-epic", "game-ball-epic", Color::Hex(0xC792F5)},
    {"ui/rarity/legendary", "card-legendary", "tile-legendary", "card-art-legendary", "pips-legendary",
     Color::Hex(0xFFECA6), Color::Hex(0xFFBE45), Color::Hex(0xC96A2A), "card-legendary", "header-legendary",
     "header-legendary", Color::Hex(0xC96A2A), "icons/rarity-legendary", "game-ball-legendary",
     Color::Hex(0xFFC64A)},
    {"ui/rarity/mythic", "card-mythic", "tile-mythic", "card-art-mythic", "pips-mythic", Color::Hex(0xFFB3A8),
     Color::Hex(0xF0435A), Color::Hex(0x97214A), "card-mythic", "header-mythic", "header-mythic",
     Color::Hex(0x97214A), "icons/rarity-mythic", "game-ball-mythic", Color::Hex(0xFF7A66)},
};

// Searches a table from the start for the row whose given member equals the key, and returns null
// if there is none. The pointer leads into the table itself, so for the constant tables here it
// stays valid for the whole run. The key must have exactly the type of the member, since Key is
// deduced from both.
template <class Row, size_t Count, class Key>
const Row* Find(const Row (&rows)[Count], Key key, Key Row::* member) {
  auto row = std::ranges::find(rows, key, member);
  return row != std::end(rows) ? row : nullptr;
}
// Turns the null of Find into an empty name, so callers needn't check whether a row exists.
template <class Key, size_t Count>
std::string_view PictureOf(const Icon<Key> (&icons)[Count], Key key) {
  const Icon<Key>* icon = Find(icons, key, &Icon<Key>::key);
  return icon ? icon->picture : "";
}
// An index beyond the list means its nearest end.
template <class Row, size_t Count>
const Row& Nearest(const Row (&rows)[Count], int index) {
  // With five rows, -1 gives row 0 and 7 gives row 4. Count is cast to int because std::clamp
  // wants one type for all its arguments. An array has at least one row, so the upper bound can't
  // fall below the lower.
  return rows[std::clamp(index, 0, int(Count) - 1)];
}
// The passenger rows have several pictures, so the caller also names the column, for example
// &PassengerIcons::head. An empty result can mean a missing row or an empty column.
std::string_view PictureOf(PassengerType type, std::string_view PassengerIcons::* picture) {
  const PassengerIcons* icons = Find(Passengers, type, &PassengerIcons::key);
  return icons ? icons->*picture : "";
}

}  // namespace

std::string_view IconService::GetCurrencyIconForReward(CurrencyType type) const {
  return PictureOf(Currencies, type);
}
std::string_view IconService::GetRarityBack(CurrencyType type) const {
  int rarity = _configs->Get<CurrencyRarityConfig>().GetRarity(type);
  // The back is read only for a rarity other than 0 and outside gameplay. The pointer needs no
  // check, because GetRarityColorConfig answers any index with a row.
  return rarity == 0 || _gameContextService->IsInGameplay() ? "" : GetRarityColorConfig(rarity)->rarityBack;
}
const RarityColorConfig* IconService::GetRarityColorConfig(int rarityIndex) const {
  // The address is that of a table row, so it is not null and callers must not free it.
  return &Nearest(RarityColors, rarityIndex);
}

std::string_view IconService::GetBlockViewSprite(BlockType type) const {
  const BlockViewConfig* view = BlockViewConfig::Find(type);
  // Blocks have no table here; their views come from BlockViewConfig, and a null view becomes an
  // empty name.
  return view ? view->Sprite : "";
}
std::string_view IconService::GetBlockSlotView(BlockType type, BlockSlotType slot) const {
  const BlockViewConfig* view = BlockViewConfig::Find(type);
  if (!view) return "";
  // Only Passenger is tested, so every other slot type gets the weapon sign. A new slot type would
  // get it too until it has a case of its own.
  return slot == BlockSlotType::Passenger ? view->passengerAttaching : view->weaponAttaching;
}

std::string_view IconService::GetWeaponPreview(BlockWeaponType type) const {
  const WeaponIcons* icons = Find(Weapons, type, &WeaponIcons::key);
  return icons ? icons->preview : "";
}
std::string_view IconService::GetWeaponChip(BlockWeaponType type) const {
  const WeaponIcons* icons = Find(Weapons, type, &WeaponIcons::key);
  return icons ? icons->chip : "";
}

std::string IconService::GetPlayerWeaponIcon(PlayerWeaponType type) const {
  std::string_view drawing = PlayerWeaponPartsIconConfig::Find(type).Drawing;
  // The name is put together here, which is why this returns a string of its own and not a view; a
  // view of the joined text would dangle. The check keeps a gun without a drawing from yielding
  // the bare prefix "gun-", which callers would take for a picture.
  return drawing.empty() ? "" : "gun-" + std::string(drawing);
}
std::string IconService::GetPlayerWeaponPart(std::string_view id, PartSize size) const {
  const auto& parts = _configs->Get<PlayerWeaponBalanceConfig>().Parts;
  // Only the id is known at first. The balance config turns it into the weapon, part type and
  // rarity that GetSprite needs along with the size. An unknown id ends in an empty string.
  auto part = std::ranges::find(parts, id, &PlayerWeaponPartBalanceConfig::ID);
  if (part == parts.end()) return {};
  return PlayerWeaponPartsIconConfig::GetSprite(part->WeaponType, part->PartType, part->Rarity, size);
}
std::optional<int> IconService::GetPlayerWeaponPartSortingOrder(PlayerWeaponType type,
                                                                PlayerWeaponPartType slot, PartSize) const {
  // The size is ignored: a part has the same order in every size.
  return PlayerWeaponPartsIconConfig::GetPartSortingOrder(type, slot);
}
Vec2 IconService::GetPlayerWeaponMiddle(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).Middle;
}
Vec2 IconService::GetPlayerWeaponCardPreviewOffset(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).CardPreviewOffset;
}
Vec2 IconService::GetPlayerWeaponHandsPreviewOffset(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).HandsPreviewOffset();
}
Vec2 IconService::GetPlayerWeaponPanelPreviewOffset(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).WeaponPanelPreviewOffset;
}
float IconService::GetPlayerWeaponHandsPreviewScale(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).HandsPreviewScale;
}
Vec2 IconService::GetPlayerWeaponPassengerStopOffset(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).PassengerStopOffset;
}
float IconService::GetPlayerWeaponPassengerStopRotation(PlayerWeaponType type) const {
  return PlayerWeaponPartsIconConfig::Find(type).PassengerStopRotation;
}
std::string_view IconService::GetPlayerWeaponStatsIcon(PlayerWeaponPartBufType type) const {
  return PlayerWeaponStatsIconConfig::GetSprite(type);
}
std::string_view IconService::GetPlayerWeaponRankIcon(int rank) const {
  // Ranks are looked up by range, so several ranks can share pictures. The three rank methods use
  // the same lookup and differ only in the field they read, so a rank without a range is empty in
  // all of them.
  const auto* range = PlayerWeaponRankIconConfig::Find(rank);
  return range ? range->Sprite : "";
}
std::string_view IconService::GetPlayerWeaponRankWithOutline(int rank) const {
  const auto* range = PlayerWeaponRankIconConfig::Find(rank);
  return range ? range->RankWithOutline : "";
}
std::string_view IconService::GetPlayerWeaponRankFrame(int rank) const {
  const auto* range = PlayerWeaponRankIconConfig::Find(rank);
  return range ? range->RankFrame : "";
}
std::string_view IconService::GetPlayerWeaponStatusBadge(float cleanliness) const {
  // The badge here and the indicator below read the same range, so for one value of cleanliness
  // they can't disagree.
  const auto* range = PlayerWeaponStatusBadgeConfig::FindRange(cleanliness);
  return range ? range->Sprite : "";
}
std::string_view IconService::GetPlayerWeaponCleanIndicator(float cleanliness) const {
  const auto* range = PlayerWeaponStatusBadgeConfig::FindRange(cleanliness);
  return range ? range->CleanIndicator : "";
}

std::string_view IconService::GetPassengerFullIcon(PassengerType type) const {
  return PictureOf(type, &PassengerIcons::full);
}
std::string_view IconService::GetPassengerHeadIcon(PassengerType type) const {
  return PictureOf(type, &PassengerIcons::head);
}
std::string_view IconService::GetPassengerAbilityIcon(PassengerType type) const {
  std::string_view ability = PictureOf(type, &PassengerIcons::ability);
  // For a type without a row the face is empty as well, so the result can still be empty.
  return ability.empty() ? GetPassengerHeadIcon(type) : ability;
}

std::optional<PassengerAbilityViewConfig> IconService::GetPassengerAbilityIcons(PassengerType type) const {
  std::string_view ability = GetPassengerAbilityIcon(type);
  // Every row has a face to fall back on, so this happens only for a type that has no row in
  // Passengers.
  if (ability.empty()) return std::nullopt;
  // The ability picture is used twice, for the ability itself and for the cards that raise it, so
  // the two are always the same here.
  return PassengerAbilityViewConfig{type, ability, GetPassengerBuffPreviewIcon(type), ability};
}

std::string_view IconService::GetAllTowerBuffPreview(AllTowerBuffType type) const {
  return PictureOf(Buffs, type);
}
std::string_view IconService::GetBuffTargetIcon(BuffTarget target) const {
  return PictureOf(BuffTargets, target);
}

std::string_view IconService::GetRewardIcon(const CardData& card) const {
  // The index means nothing without the card's type: each case below casts it to a different enum,
  // or uses it as an id. Reading it under the wrong type would give a valid-looking picture of
  // something else.
  int index = card.inTypeIndex;
  switch (card.cardType()) {
    case CardType::Currency:
      return GetCurrencyIconForReward(CurrencyType(index));
    case CardType::Block: {
      // Blocks are the exception: the index is an id for the block service and not an enum value.
      // Both the config and its view may be null, so both are checked before the sprite is read.
      const BlockCachedConfig* block = _blockConfigService->GetBlockConfigByID(index);
      return block && block->BlockViewConfig ? block->BlockViewConfig->Sprite : "";
    }
    case CardType::BlockWeapon:
      return GetWeaponPreview(BlockWeaponType(index));
    case CardType::BlockWeaponBuff:
      return GetWeaponChip(BlockWeaponType(index));
    case CardType::AllTowerBuff:
      return GetAllTowerBuffPreview(AllTowerBuffType(index));
    case CardType::PassengerBuff:
      return GetPassengerBuffPreviewIcon(PassengerType(index));
    case CardType::PassengerAbilityBuff:
      return GetPassengerAbilityIcon(PassengerType(index));
    case CardType::Booster: {
      // GetBoosterView gives null for a booster that can't be fired, and such a card then has no
      // picture.
      const BoosterViewData* booster = GetBoosterView(BoosterType(index));
      return booster ? booster->boosterPreview : "";
    }
    case CardType::Passenger:
      return GetPassengerFullIcon(PassengerType(index));
    // A card type without a case has no picture, so a new type needs a case here to be seen.
    default:
      return "";
  }
}

std::string_view IconService::GetRewardIcon(const RewardData& reward) const {
  // The order of these checks decides what represents a mixed bundle: currencies, then cards, then
  // passengers, then skins. A bundle with gems and a card shows the gem, however rare the card is.
  // Within a list only the first entry counts.
  if (!reward.CurrencyRewards.empty())
    return GetCurrencyIconForReward(reward.CurrencyRewards[0].CurrencyType);
  // The entry is dereferenced without a check, so a list of cards must not start with a null.
  if (!reward.CardsRewards.empty()) return GetRewardIcon(*reward.CardsRewards[0]);
  if (!reward.PassengerCardRewards.empty())
    return GetPassengerFullIcon(reward.PassengerCardRewards[0].PassengerType);
  // The id is read only when the list has one. An empty bundle and an unknown skin both leave the
  // pointer null, and both end in an empty name.
  const HeroSkinViewEntry* skin = reward.SkinIds.empty() ? nullptr : GetHeroSkinView(reward.SkinIds[0]);
  return skin ? skin->CardHeadSprite : "";
}

std::string_view IconService::GetFortuneWheelRewardIcon(RewardDataType type) const {
  std::string_view icon = PictureOf(PrizeKinds, type);
  // The gift stands in for kinds without a row, so the wheel always has something to draw.
  return icon.empty() ? "icons/gift" : icon;
}

std::string_view IconService::GetSlotMachinePreview(std::string_view rewardKey) const {
  // The key is first turned into a kind of prize, so the reels show the same pictures as the
  // wheel, the gift included.
  return GetFortuneWheelRewardIcon(GetRewardDataType(rewardKey));
}

std::string_view IconService::GetStageIcon(StageType type) const {
  switch (type) {
    case StageType::enemy:
      return "icons/stage-fight";
    case StageType::boss:
      return "icons/stage-boss";
    case StageType::deathPoint:
      return "icons/stage-death";
    // Every stage that is neither a fight, a boss nor a death point counts as a station, so a new
    // type shows up as one until it gets a case.
    default:
      return "icons/stage-station";
  }
}

std::string_view IconService::GetEnemyDropIcon(EnemyDropType type, int rarityIndex) const {
  switch (type) {
    case EnemyDropType::chest:
      // Only this case uses the rarity. The default of 0 gives the common chest, and an index of 9
      // the mythic one.
      return Nearest(ChestsByRarity, rarityIndex);
    case EnemyDropType::blow:
      return "icons/drop-bomb";
    case EnemyDropType::damageMult:
      return "icons/drop-double";
    case EnemyDropType::cryoBlow:
      return "icons/drop-frost";
    // This is the same heart that stands for HP in Currencies and PrizeKinds.
    case EnemyDropType::Slot_3:
      return "icons/heart";
    default:
      return "";
  }
}

const HeroSkinViewEntry* IconService::GetHeroSkinView(std::string_view id) const {
  // An unknown id gives null and not the default skin, so the caller has to check and can then ask
  // GetHeroSkinDefaultView, whose answer is not null.
  return Find(Skins, id, &HeroSkinViewEntry::Id);
}
const HeroSkinViewEntry* IconService::GetHeroSkinDefaultView() const { return &DefaultSkin; }

}  // namespace Game::inline Infrastructure
