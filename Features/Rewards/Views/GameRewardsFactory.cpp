#include "Features/Rewards/Views/GameRewardsFactory.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Rewards {

RewardItems GameRewardsFactory::ItemsOf(const RewardData& reward) const {
  RewardItems items;
  for (const CurrencyReward& part : reward.CurrencyRewards)
    if (part.Count > 0) items.push_back(ItemOf(part));
  for (const PassengerCardReward& part : reward.PassengerCardRewards) {
    items.push_back({.icon = std::string(_iconService->GetPassengerFullIcon(part.PassengerType)),
                     .amount = std::to_string(part.Count)});
    SetRarity(items.back(), _passengerBalance->GetRarityIndex(part.PassengerType));
  }
  Grades grades;
  for (const CardPtr& card : reward.CardsRewards)
    if (std::optional<RewardItem> item = ItemOf(*card, grades)) items.push_back(*item);
  return items;
}

RewardItems GameRewardsFactory::ItemsOf(const LevelRunRewardsService& run) const {
  RewardItems items;
  for (const auto& [type, amount] : run.Amounts()) items.push_back(ItemOf(type, amount));

  OrderedMap<std::string, int> parts;
  for (const std::string& id : run.WeaponPartIds()) ++parts[id];
  for (const auto& [id, count] : parts)
    if (std::optional<RewardItem> item = ItemOfWeaponPart(id, count)) items.push_back(*item);

  for (const std::string& id : run.SkinIds())
    if (std::optional<RewardItem> item = ItemOfSkin(id)) items.push_back(*item);
  return items;
}

std::optional<RewardItem> GameRewardsFactory::ItemOfWeaponPart(const std::string& id, int count) const {
  const auto* part = _partBalanceService->GetPartData(id);
  if (!part) return std::nullopt;
  RewardItem item{.icon = _iconService->GetPlayerWeaponPart(id, PlayerWeaponPartIconSize::UI),
                  .amount = std::to_string(count)};
  SetRarity(item, part->Rarity);
  return item;
}

std::optional<RewardItem> GameRewardsFactory::ItemOfSkin(const std::string& id) const {
  RewardItem item{.icon = std::string(_heroSkinService->GetCardSprite(id))};
  if (item.icon.empty()) return std::nullopt;
  SetRarity(item, _heroSkinService->GetRarity(id));
  return item;
}

RewardItem GameRewardsFactory::OnPlainGround(RewardItem item) const {
  int rarity = int(Rarity::Mythic) - 1;
  while (rarity > 0 && _iconService->GetRarityColorConfig(rarity)->rarityBack != item.rarityBack) --rarity;
  item.rarityBack = _iconService->GetRarityColorConfig(rarity)->wideBack;
  item.studs = {};
  return item;
}

RewardItem GameRewardsFactory::ItemOf(const CurrencyReward& reward) const {
  RewardItem item = ItemOf(reward.CurrencyType, reward.Count);
  if (reward.CurrencyType == CurrencyType::PlayerWeaponPart && reward.Rarity >= 0)
    SetRarity(item, reward.Rarity);
  return item;
}

RewardItem GameRewardsFactory::ItemOf(CurrencyType type, int64_t count) const {
  std::string amount = std::to_string(count);
  return {.icon = std::string(_iconService->GetCurrencyIconForReward(type)),
          .amount = type == CurrencyType::HP ? "+" + amount + "%" : amount,
          .rarityBack = _iconService->GetRarityBack(type)};
}

std::optional<RewardItem> GameRewardsFactory::ItemOf(CardData& card, Grades& grades) const {
  if (auto* currency = dynamic_cast<const CurrencyCardData*>(&card))
    return ItemOf(currency->CurrencyType(), currency->Count);
  if (!_cardsService->Prepare(card)) return std::nullopt;
  RewardItem item{.icon = std::string(_iconService->GetRewardIcon(card))};
  SetRarity(item, card.rarityIndex);
  if (auto* buff = dynamic_cast<const AllTowerBuffCardData*>(&card)) {
    item.amount = TextOf(*buff->buffInstance);
  } else if (auto* weapon = dynamic_cast<const BlockWeaponCardData*>(&card)) {
    ShowWeapon(item, *weapon, grades);
  } else if (card.cardType() == CardType::Block) {
    const BlockCachedConfig* block = _blockConfigService->GetBlockConfigByID(card.inTypeIndex);
    if (!block) return std::nullopt;
    const BlockDataConfig& data = block->BlockDataConfig;
    SetRarity(item, int(data.RarityType) - 1);
    for (BlockSlotType slot : data.SlotType)
      item.slots.push_back(_iconService->GetBlockSlotView(data.BlockType, slot));
  } else if (auto* passenger = dynamic_cast<const PassengerCardData*>(&card)) {
    SetRarity(item, _passengerBalance->GetRarityIndex(passenger->passengerType()));
    if (passenger->Count > 1) item.amount = std::to_string(passenger->Count);
  } else {
    return std::nullopt;
  }
  return item;
}

// A card mounts a new gun at the grade that it names, and raises a mounted one by one grade whatever it
// names.
void GameRewardsFactory::ShowWeapon(RewardItem& item, const BlockWeaponCardData& card, Grades& grades) const {
  const BlockWeaponType type = card.blockWeaponType();
  if (int(type) < 1) return;
  if (!grades.contains(type) && _towerPersistentDataService->HasWeapon(type))
    grades[type] = _evolutions->GetWeaponEvoLevelIndex(type);
  const bool isNew = !grades.contains(type);
  const int first = isNew ? std::max(0, card.rarityIndex) : grades[type] + 1;
  const int grade = grades[type] =
      std::min(first + std::max(1, card.Count) - 1, IBlockWeaponEvoService::MaxEvoLevelIndex);
  item.icon = BlockWeaponPicture(type, grade);
  SetRarity(item, grade);
  item.mark = isNew ? _localizationService->Localize(Localization::Common::NEW_MARK)
                    : FillText(_localizationService->Localize(Localization::Cards::GRADE_FORMAT), grade + 1);
}

// "+15%" if one number says it all.
std::string GameRewardsFactory::TextOf(const BuffInstance& buff) const {
  if (buff.RuntimeData->Values.size() != 1) return buff.GetName(*_localizationService);
  float value = buff.RuntimeData->Value();
  return (value < 0 ? "" : "+") + FormatNumber(value, "0") + "%";
}

void GameRewardsFactory::SetRarity(RewardItem& item, int rarityIndex) const {
  const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(rarityIndex);
  item.rarityBack = rarity.rarityBack;
  item.studs = rarity.topRarityIcon;
}

}  // namespace Game::inline Rewards
