#include "Features/Infrastructure/IconService.hpp"

#include "Features/BlockSelection/BlockViewConfig.hpp"

namespace Game::inline Infrastructure {
namespace {

template <class Key>
struct Icon {
  Key key;
  std::string_view picture;
};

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
    {CurrencyType::NoAds, "icons/ad"},
    {CurrencyType::Tickets, "icons/ticket"},
};

constexpr Icon<BlockWeaponType> Weapons[] = {
    {BlockWeaponType::FlameThrower, "gun-flame"},  {BlockWeaponType::MachineGun, "gun-machine"},
    {BlockWeaponType::Rocket, "gun-rocket"},       {BlockWeaponType::Laser, "gun-laser"},
    {BlockWeaponType::CryoFlame, "gun-cryo"},      {BlockWeaponType::PlasmaGun, "gun-plasma"},
    {BlockWeaponType::Electrogun, "gun-electro"},  {BlockWeaponType::Saw, "gun-saw"},
    {BlockWeaponType::Boomerang, "gun-boomerang"},
};

constexpr Icon<PlayerWeaponType> PlayerWeapons[] = {
    {PlayerWeaponType::Revolver, "crew-hero.weapon"},
};

constexpr Icon<PlayerWeaponPartType> PlayerWeaponParts[] = {
    {PlayerWeaponPartType::Part1, "icons/part-barrel"},
    {PlayerWeaponPartType::Part2, "icons/part-magazine"},
    {PlayerWeaponPartType::Part3, "icons/part-grip"},
    {PlayerWeaponPartType::Part4, "icons/part-sight"},
};

struct PassengerIcons {
  PassengerType key;
  std::string_view full, head;
};

constexpr PassengerIcons Passengers[] = {
    {PassengerType::mainHero, "crew-hero", "icons/face-hero"},
    {PassengerType::repairman, "crew-repairman", "icons/face-repairman"},
    {PassengerType::shooter, "crew-shooter", "icons/face-shooter"},
    {PassengerType::gunsmith, "crew-gunsmith", "icons/face-gunsmith"},
    {PassengerType::medic, "crew-medic", "icons/face-medic"},
    {PassengerType::armored, "crew-armored", "icons/face-armored"},
    {PassengerType::aviator, "crew-aviator", "icons/face-aviator"},
    {PassengerType::gangster, "crew-gangster", "icons/face-gangster"},
    {PassengerType::angel, "crew-angel", "icons/face-angel"},
    {PassengerType::barman, "crew-barman", "icons/face-barman"},
    {PassengerType::mysterious, "crew-mysterious", "icons/face-mysterious"},
    {PassengerType::devil, "crew-devil", "icons/face-devil"},
    {PassengerType::leprechaun, "crew-leprechaun", "icons/face-leprechaun"},
    {PassengerType::dronePilot, "crew-dronepilot", "icons/face-dronepilot"},
    {PassengerType::gorgon, "crew-gorgon", "icons/face-gorgon"},
    {PassengerType::thor, "crew-thor", "icons/face-thor"},
    {PassengerType::vampire, "crew-vampire", "icons/face-vampire"},
    {PassengerType::alchemist, "crew-alchemist", "icons/face-alchemist"},
    {PassengerType::cowboy, "crew-cowboy", "icons/face-cowboy"},
    {PassengerType::defender, "crew-defender", "icons/face-defender"},
    {PassengerType::wizard, "crew-wizard", "icons/face-wizard"},
    {PassengerType::diver, "crew-diver", "icons/face-diver"},
    {PassengerType::ninja, "crew-ninja", "icons/face-ninja"},
};

constexpr HeroSkinViewEntry HeadSkin(std::string_view id, std::string_view figure, std::string_view card) {
  return {.Id = id, .HeadSprite = figure, .CardHeadSprite = card, .PreviewHeadSprite = figure};
}
constexpr HeroSkinViewEntry BodySkin(std::string_view id, std::string_view figure, std::string_view card) {
  return {.Id = id,
          .BodySprite = figure,
          .BodyInBlockSprite = figure,
          .CardBodySprite = card,
          .PreviewBodySprite = figure};
}
// One drawing holds head and body.
constexpr HeroSkinViewEntry FullSkin(std::string_view id, std::string_view figure, std::string_view card) {
  HeroSkinViewEntry skin = BodySkin(id, figure, card);
  skin.HeadSprite = skin.PreviewHeadSprite = figure;
  skin.CardHeadSprite = card;
  return skin;
}

constexpr HeroSkinViewEntry DefaultSkin = FullSkin("", "crew-hero", "icons/face-hero");
constexpr HeroSkinViewEntry Skins[] = {
    BodySkin("body_starter", "hero-body-starter", "icons/face-body-starter"),
    BodySkin("body_rank_2", "hero-body-rank-2", "icons/face-body-rank-2"),
    BodySkin("body_boss_5", "hero-body-boss-5", "icons/face-body-boss-5"),
    HeadSkin("head_starter", "hero-head-starter", "icons/face-head-starter"),
    HeadSkin("head_rank_3", "hero-head-rank-3", "icons/face-head-rank-3"),
    HeadSkin("head_passenger_gorgon", "hero-head-passenger-gorgon", "icons/face-head-passenger-gorgon"),
    FullSkin("full_rank_5", "hero-full-rank-5", "icons/face-full-rank-5"),
    FullSkin("full_boss_2", "hero-full-boss-2", "icons/face-full-boss-2"),
};

constexpr RarityColorConfig RarityColors[] = {
    {"ui/rarity/common", "card-common", "card-art-common", "pips-common", Color::Hex(0xD5E1EA),
     Color::Hex(0x93A9BF), Color::Hex(0x5B7190)},
    {"ui/rarity/rare", "card-rare", "card-art-rare", "pips-rare", Color::Hex(0xA5DBFB), Color::Hex(0x3E9CE4),
     Color::Hex(0x235FA8)},
    {"ui/rarity/epic", "card-epic", "card-art-epic", "pips-epic", Color::Hex(0xDDB9FA), Color::Hex(0xA266DB),
     Color::Hex(0x663E9F)},
    {"ui/rarity/legendary", "card-legendary", "card-art-legendary", "pips-legendary", Color::Hex(0xFFECA6),
     Color::Hex(0xFFBE45), Color::Hex(0xC96A2A)},
    {"ui/rarity/mythic", "card-mythic", "card-art-mythic", "pips-mythic", Color::Hex(0xFFB3A8),
     Color::Hex(0xF0435A), Color::Hex(0x97214A)},
};

template <class Row, size_t Count, class Key>
const Row* Find(const Row (&rows)[Count], Key key, Key Row::*member) {
  auto row = std::ranges::find(rows, key, member);
  return row != std::end(rows) ? row : nullptr;
}
template <class Key, size_t Count>
std::string_view PictureOf(const Icon<Key> (&icons)[Count], Key key) {
  const Icon<Key>* icon = Find(icons, key, &Icon<Key>::key);
  return icon ? icon->picture : "";
}
std::string_view PictureOf(PassengerType type, std::string_view PassengerIcons::*picture) {
  const PassengerIcons* icons = Find(Passengers, type, &PassengerIcons::key);
  return icons ? icons->*picture : "";
}

}  // namespace

std::string_view IconService::GetCurrencyIconForReward(CurrencyType type) const {
  return PictureOf(Currencies, type);
}
std::string_view IconService::GetRarityBack(CurrencyType type) const {
  return _gameContextService->IsInGameplay() ? "" : GetRarityColorConfig(0)->rarityBack;
}
const RarityColorConfig* IconService::GetRarityColorConfig(int rarityIndex) const {
  return &RarityColors[std::clamp<int>(rarityIndex, 0, int(std::size(RarityColors)) - 1)];
}

std::string_view IconService::GetBlockViewSprite(BlockType type) const {
  const BlockViewConfig* view = BlockViewConfig::Find(type);
  return view ? view->Sprite : "";
}
std::string_view IconService::GetBlockSlotView(BlockType type, BlockSlotType slot) const {
  const BlockViewConfig* view = BlockViewConfig::Find(type);
  if (!view) return "";
  return slot == BlockSlotType::Passenger ? view->passengerAttaching : view->weaponAttaching;
}

std::string_view IconService::GetWeaponPreview(BlockWeaponType type) const {
  return PictureOf(Weapons, type);
}
std::string_view IconService::GetPlayerWeaponIcon(PlayerWeaponType type) const {
  return PictureOf(PlayerWeapons, type);
}
std::string_view IconService::GetPlayerWeaponPart(PlayerWeaponPartType type) const {
  return PictureOf(PlayerWeaponParts, type);
}

std::string_view IconService::GetPassengerFullIcon(PassengerType type) const {
  return PictureOf(type, &PassengerIcons::full);
}
std::string_view IconService::GetPassengerHeadIcon(PassengerType type) const {
  return PictureOf(type, &PassengerIcons::head);
}
std::string_view IconService::GetPassengerAbilityIcon(PassengerType type) const {
  return PictureOf(type, &PassengerIcons::head);
}

const HeroSkinViewEntry* IconService::GetHeroSkinView(std::string_view id) const {
  return Find(Skins, id, &HeroSkinViewEntry::Id);
}
const HeroSkinViewEntry* IconService::GetHeroSkinDefaultView() const { return &DefaultSkin; }

}  // namespace Game::inline Infrastructure
