/*
 * Supplies the cards of an offer and carries out the chosen ones. A card goes through GetCards,
 * then Prepare, which settles what it leaves open, such as its buff or the grade of its gun.
 * ApplyCard prepares it again, sends it by its type to the service that acts on it, and reports it
 * to the give-out service, whose later draws may depend on it.
 */
#include "Features/Cards/CardsService.hpp"

#include "Engine/Data/Enum.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Cards {

void CardsService::Reset() {
  _giveOut->Reset();
  _takeAll->Reset();
}

// With a certain type the asked rarity plays no part; without one the last cards play none.
CardList CardsService::GetCards(const CardList& lastCards, CardChoicePoint point, CardType onlyType,
                                int onlyRarity) {
  return onlyType == CardType::none ? _giveOut->GetAdaptiveCardsList(point, onlyRarity)
                                    : _giveOut->GetCertainCards(onlyType, lastCards, point);
}

// Returns false when nothing suitable is found, and the caller must then drop the card. A buff
// that is already set is kept, so preparing a card again on its choice gives the player the buff
// that was shown.
bool CardsService::Prepare(CardData& card) {
  bool isReady = true;
  if (auto* block = dynamic_cast<RandomBlockCardData*>(&card))
    isReady = block->TryShuffle(*_randomBlocks);
  else if (auto* weapon = dynamic_cast<RandomEvoluteWeaponCardData*>(&card))
    isReady = weapon->TryShuffle(*_randomWeapons);
  else if (auto* gun = dynamic_cast<BlockWeaponCardData*>(&card))
    gun->rarityIndex = _weapons->GradeWith(*gun);
  else if (auto* chip = dynamic_cast<BlockWeaponBuffCardData*>(&card); chip && !chip->buffInstance)
    isReady = bool(chip->buffInstance = _chips->GetChipBuff(*chip));
  else if (auto* buff = dynamic_cast<AllTowerBuffCardData*>(&card); buff && !buff->buffInstance)
    isReady = bool(buff->buffInstance = _towerBuffs->GetBuff(*buff));
  else if (auto* power = dynamic_cast<PassengerBuffCardData*>(&card); power && !power->buffInstance)
    isReady = bool(power->buffInstance = _passengerBuffs->GetBuff(power->passengerType(), card.rarityIndex));
  else if (auto* ability = dynamic_cast<PassengerAbilityBuffCardData*>(&card);
           ability && !ability->buffInstance)
    isReady = bool(ability->buffInstance =
                       _passengerBuffs->GetAbilityBuff(ability->passengerType(), card.rarityIndex));
  if (!isReady)
    Log::Rewards::Warn("A card of the type {0} has no available target, skipped", EnumName(card.cardType()));
  return isReady;
}

void CardsService::ApplyCard(const CardPtr& card) {
  if (!Prepare(*card)) return;
  auto* countable = dynamic_cast<const ICountableRewardCard*>(card.get());
  // A countable card is applied Count times: 3 gives three rounds, while 0 or less still gives
  // one.
  for (int i = countable ? std::max(1, countable->Count) : 1; i > 0; --i) Apply(*card);
  // Reported once per card, whatever its count. A card that throws in Apply is not reported.
  _giveOut->OnApply(*card);
}

// The casts are static, so cardType() must match the real class of the card.
void CardsService::Apply(const CardData& card) {
  switch (card.cardType()) {
    case CardType::Block:
    case CardType::PremiumBlock:
      return AddBlock(card.inTypeIndex);
    case CardType::BlockWeapon:
      return _weapons->ApplyWeapon(static_cast<const BlockWeaponCardData&>(card));
    case CardType::AllTowerBuff:
    case CardType::BlockWeaponBuff:
    case CardType::PassengerBuff:
    case CardType::PassengerAbilityBuff:
      return ApplyBuff(static_cast<const BuffCardData&>(card));
    case CardType::Booster:
      return _runBoosters->Add(static_cast<const BoosterCardData&>(card).boosterType());
    case CardType::Currency: {
      auto& currency = static_cast<const CurrencyCardData&>(card);
      return _rewards->ApplyReward({.CurrencyRewards = {{currency.CurrencyType(), currency.Count}}});
    }
    case CardType::Passenger: {
      auto& passengers = static_cast<const PassengerCardData&>(card);
      return AddPassengers(passengers.passengerType(), passengers.Count);
    }
    default:
      throw std::out_of_range("a card of the type " + EnumName(card.cardType()) + " can't be taken");
  }
}

void CardsService::AddBlock(int id) {
  // An id without a config adds no block.
  if (const BlockCachedConfig* block = _blocks->GetBlockConfigByID(id))
    _builder->CreateNewBlock(*_towerHolder->Tower, *block, false);
}

void CardsService::CreateStartBlocks() {
  const std::vector<int> ids = _blocks->GetBlockIDsWithAny(BlockSlotType::Weapon);
  // Ids are drawn independently, so the same wagon can come twice.
  for (int left = GetRandom(2, 3); left > 0 && !ids.empty(); --left) AddBlock(GetRandom(ids));
}

void CardsService::AddPassengers(PassengerType type, int count) {
  if (count < 1) return;
  // Rolled once for the card: a random card with a count of 3 creates three passengers from one
  // config.
  auto config = type == PassengerType::Random ? _passengerSelector->RollRandomPassenger()
                                              : _passengerHolder->GetSpecial(type);
  if (!config)
    return Log::Gameplay::Warn("Passenger card {0} x{1}: no passenger config, nothing created",
                               EnumName(type), count);
  for (int i = 0; i < count; ++i) _passengers->CreateNewPassenger(config);
}

// Needs the buffInstance that Prepare has set. A chip is also marked as used before its buff is
// applied.
void CardsService::ApplyBuff(const BuffCardData& card) {
  if (auto* chip = dynamic_cast<const BlockWeaponBuffCardData*>(&card))
    _chips->MarkChipAsUsed(chip->blockWeaponType(), chip->buffIndex);
  _buffs->ApplySingleBuff(card.buffInstance);
}

}  // namespace Game::inline Cards
