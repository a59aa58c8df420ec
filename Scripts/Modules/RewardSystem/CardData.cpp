/*
 * Creates the card class that belongs to a CardType and fills in the two fields that cards share.
 * CreateCard leaves the choice of class to Make and then sets index and rarity without checking
 * them. Other fields keep their defaults, so a new currency card has a Count of 0 and a buff card
 * has no buffInstance yet.
 */
#include "Scripts/Modules/RewardSystem/CardData.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline RewardSystem {
namespace {

CardPtr Make(CardType type) {
  switch (type) {
    // Gives the plain wagon card, not RandomBlockCardData, which reports the same type.
    case CardType::Block:
      return std::make_shared<BlockCardData>();
    case CardType::BlockWeapon:
      return std::make_shared<BlockWeaponCardData>();
    case CardType::AllTowerBuff:
      return std::make_shared<AllTowerBuffCardData>();
    case CardType::Currency:
      return std::make_shared<CurrencyCardData>();
    case CardType::BlockWeaponBuff:
      return std::make_shared<BlockWeaponBuffCardData>();
    case CardType::PassengerBuff:
      return std::make_shared<PassengerBuffCardData>();
    case CardType::PassengerAbilityBuff:
      return std::make_shared<PassengerAbilityBuffCardData>();
    case CardType::PremiumBlock:
      return std::make_shared<PremiumBlockCardData>();
    case CardType::Booster:
      return std::make_shared<BoosterCardData>();
    // Throwing here keeps a null pointer from CreateCard, which writes through the result without
    // a test.
    default:
      throw std::out_of_range("cardType: " + std::string(EnumName(type)));
  }
}

}  // namespace

CardPtr CardDataFactory::CreateCard(CardType cardType, int inTypeIndex, int rarity) {
  CardPtr card = Make(cardType);
  card->inTypeIndex = inTypeIndex;
  card->rarityIndex = rarity;
  return card;
}

}  // namespace Game::inline RewardSystem
