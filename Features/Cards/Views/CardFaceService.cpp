/*
 * Turns a prepared card into the texts, pictures and colours that AddCardPlate shows. GetFace
 * picks the overload for the kind of card and then adds the rarity's colours for all of them
 * alike. Faces depend on the train: the same gun card reads as new or as an upgrade, and its rate
 * counts what is mounted. No face is kept here, so one that was made before the train changed has
 * to be asked for again.
 */
#include "Features/Cards/Views/CardFaceService.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Buffs/ReactorBuffs.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Cards {

std::optional<CardFace> CardFaceService::GetFace(const CardData& card) const {
  std::optional<CardFace> face;
  // Wagons are told by their card type, the others by their class. For a wagon inTypeIndex is its
  // ID in the block table, as RandomBlockBuilder writes it. A card that matches nothing leaves the
  // face empty.
  if (card.cardType() == CardType::Block || card.cardType() == CardType::PremiumBlock)
    face = FaceOf(_blocks->GetBlockConfigByID(card.inTypeIndex));
  else if (auto* weapon = dynamic_cast<const BlockWeaponCardData*>(&card))
    face = FaceOf(*weapon);
  else if (auto* booster = dynamic_cast<const BoosterCardData*>(&card))
    face = FaceOf(booster->boosterType());
  else if (auto* buff = dynamic_cast<const BuffCardData*>(&card))
    face = FaceOf(*buff);
  // Leaves before the colours are looked up, as the lines below need a face to write to.
  if (!face) return face;
  const RarityColorConfig& colors = *_icons->GetRarityColorConfig(card.rarityIndex);
  face->rarityIndex = card.rarityIndex;
  face->lettering = colors.titleImageGlare;
  face->dots = colors.titleImage;
  return face;
}

std::string CardFaceService::GetBlockName(BlockType type) const {
  const std::string* name = _configs->Get<BlocksConfig>().Localization.Find(type);
  // A type without a row in the table falls back to the name of its enum value.
  return _texts->Localize(ToLocalizationKey(type), name ? *name : EnumName(type));
}

std::optional<CardFace> CardFaceService::FaceOf(const BlockCachedConfig* block) const {
  if (!block) return std::nullopt;
  const BlockDataConfig& data = block->BlockDataConfig;
  // At most two decimals and no trailing zeros, so 30 reads "+30".
  auto plus = [this](float value) { return "+" + _texts->Number(value, "0.##"); };
  CardFace face{.picture = std::string(_icons->GetBlockViewSprite(data.BlockType)),
                .kind = _texts->Localize(Localization::Cards::WAGON),
                .name = GetBlockName(data.BlockType),
                .figures = {{"icons/heart", plus(data.Health)}}};
  // These pictures take the place of the description, which a wagon's face leaves empty.
  for (BlockSlotType slot : data.SlotType)
    face.slots.emplace_back(_icons->GetBlockSlotView(data.BlockType, slot));
  // Health is listed whatever its value, defence only when there is some.
  if (data.Def > 0) face.figures.push_back({"icons/defence", plus(data.Def)});
  return face;
}

CardFace CardFaceService::FaceOf(const BlockWeaponCardData& weapon) const {
  BlockWeaponType type = weapon.blockWeaponType();
  // Decides badge, stars, mark and the colour of the tag together, so they can't contradict each
  // other.
  bool isNew = !_train->HasWeapon(type);
  std::string name = ToLocalizationKey(type);
  // Has to stay ahead of FindBlockWeaponKind, whose result is dereferenced: for no gun the
  // exception comes first. A negative index counts as the lowest grade.
  const std::string picture = BlockWeaponPicture(type, std::max(0, weapon.rarityIndex));  // throws for no gun
  const std::string damage =
      _texts->Localize(FindBlockWeaponKind(type)->hitsArea ? Localization::Stats::AOE_DMG_FORMAT
                                                           : Localization::Stats::DMG_FORMAT);
  // Grades are shown from 1. For a mounted gun rarityIndex 2 gives the upgrade badge, three stars
  // and grade 3, while index 0 gives grade 1 and no stars. A new gun has neither badge nor stars.
  return {.picture = picture,
          .badge = isNew ? "" : "icons/upgrade",
          .stars = isNew || weapon.rarityIndex < 1 ? 0 : weapon.rarityIndex + 1,
          .kind = _texts->Localize(Localization::Cards::WEAPON),
          .name = _texts->Localize(name),
          .description = _texts->Localize(name + "Description") + "\n" +
                         AttackRate(type, std::max(0, weapon.rarityIndex)),
          .figures = {{"icons/attack", FillText(damage, Attack(type, weapon.rarityIndex))}},
          .mark = isNew
                      ? _texts->Localize(Localization::Common::NEW_MARK)
                      : FillText(_texts->Localize(Localization::Cards::GRADE_FORMAT), weapon.rarityIndex + 1),
          .isNew = isNew};
}

// "24", or "24 -> 31" for a gun that gets stronger.
std::string CardFaceService::Attack(BlockWeaponType type, int level) const {
  std::string now = std::to_string(_weapons->GetAttackPowerByWeapon(type, std::max(0, level)));
  // The lowest level has none below it to compare with, so it shows a single number.
  if (level < 1) return now;
  // The first number is the power one level below the card's, and only the second is coloured.
  return std::to_string(_weapons->GetAttackPowerByWeapon(type, level - 1)) + " -> " +
         WithColor(now, ViewSystem::Paint::Green);
}

// Guns with the same power differ most in this. Their pauses count, and what the mounted gun's chips changed.
std::string CardFaceService::AttackRate(BlockWeaponType type, int level) const {
  using Text = Localization::BlockWeapons;
  const WeaponUpgradeAttackConfig& attack = _weaponParams->GetWeaponAttackConfig(type, level);
  const BlockWeapon* mounted = _weapons->GetBlockWeapon(type);
  // Above 0, the whole attack counts as one shot with that many hits. At 0 the shots are counted
  // from the rate of fire.
  const int volley = FindBlockWeaponKind(type)->volleyHits;
  // Without an attack time the gun has no rate of fire to count, so the text gives the seconds
  // between hits instead of the hits per second.
  const bool isSteady = attack.AttackTime > 0;
  // The first shot comes at once, so there is room for a whole last one.
  const float shots = isSteady && volley == 0 ? std::ceil(attack.AttacksPerSecond * attack.AttackTime) : 1;
  // At 4 attacks per second for 1.1 seconds, 4.4 is rounded up to 5 shots, fired at 0, 0.25, 0.5,
  // 0.75 and 1. With one hit each and a reload of 1.4 the cycle is 2.5 seconds, which shows as 2
  // hits per second.
  const float hits = shots * float(mounted ? mounted->HitsOfShot() : std::max(volley, 1));
  // One full round of attack, volley and reload. With no attack time, a reload of 3 seconds and 3
  // hits, the card shows 1 second between hits. A gun that isn't mounted yet has no volley time to
  // add.
  const float cycle = attack.AttackTime + (mounted ? mounted->SecondsOfVolley() : 0) +
                      _weapons->GetReloadTimeByWeapon(type, level);
  return FillText(_texts->Localize(isSteady ? Text::HITS_PER_SECOND_FORMAT : Text::SHOT_INTERVAL_FORMAT),
                  _texts->Number(isSteady ? hits / cycle : cycle / hits, "0.#"));
}

CardFace CardFaceService::FaceOf(BoosterType booster) const {
  // Without a view the picture and the description stay empty, but the name still comes from the
  // booster texts.
  const BoosterViewData* view = _icons->GetBoosterView(booster);
  return {.picture = std::string(view ? view->ChoiceCardSprite() : ""),
          .kind = _texts->Localize(Localization::Cards::BOOSTER),
          .name = _boosterTexts->GetName(booster),
          .description = view ? _texts->Localize(view->descriptionLocalizationKey) : "",
          .mark = _texts->Localize(Localization::Common::NEW_MARK),
          .isNew = true};
}

std::optional<CardFace> CardFaceService::FaceOf(const BuffCardData& buff) const {
  // The texts and pictures all come from the instance, so a card without one has no face, and
  // GetFace returns nothing.
  if (!buff.buffInstance) return std::nullopt;
  // The chips of one gun would look alike with the gun in front.
  if (const BlockWeaponBuffBalanceConfig* chip = buff.buffInstance->Chip())
    return CardFace{.picture = buff.buffInstance->BuffTypePreview,
                    .badge = buff.buffInstance->Preview,
                    .kind = _texts->Localize(ToLocalizationKey(chip->blockWeaponType)),
                    .name = buff.buffInstance->GetName(*_texts),
                    .description = buff.buffInstance->GetDescription(*_texts)};
  // Stays null for a buff that isn't for the whole tower. The first line then shows the picture of
  // the buff's type instead of a booster.
  const BoosterViewData* booster = nullptr;
  if (auto* row = buff.buffInstance->AllTower())
    booster = _icons->GetBoosterView(
        ReactorCooldownBuffs::TryGetBooster(row->allTowerBuffType).value_or(BoosterType::none));
  return CardFace{
      .picture = buff.buffInstance->Preview,
      .kind = _texts->Localize(Localization::Common::IMPROVES),
      .kindIcon = booster ? std::string(booster->boosterPreview) : buff.buffInstance->BuffTypePreview,
      .name = buff.buffInstance->GetName(*_texts),
      .description = buff.buffInstance->GetDescription(*_texts)};
}

}  // namespace Game::inline Cards
