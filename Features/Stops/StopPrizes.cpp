#include "Features/Stops/StopPrizes.hpp"

#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Stops {

void StopPrizes::Fix(RewardData& reward, PassengerType passenger) {
  bool hasPassenger = passenger != PassengerType::none;
  for (PassengerCardReward& card : reward.PassengerCardRewards)
    if (card.PassengerType == PassengerType::Random && hasPassenger) card.PassengerType = passenger;
  for (CardPtr& card : reward.CardsRewards) {
    if (card->cardType() == CardType::Passenger) {
      if (card->inTypeIndex == int(PassengerType::Random) && hasPassenger) card->inTypeIndex = int(passenger);
      continue;
    }
    if (card->cardType() == CardType::BlockWeapon) {
      if (card->inTypeIndex == int(BlockWeaponType::EvolveInstalled))
        card = CreateBlockWeapon();
      else if (card->inTypeIndex == int(BlockWeaponType::Random) &&
               !dynamic_cast<RandomEvoluteWeaponCardData*>(card.get()))
        card->inTypeIndex = int(GetRandom(_weapons->AvailableWeaponTypes()));
    }
    if (card->cardType() != CardType::Block || !_train->IsMaxBlocksCount()) _cardsService->Prepare(*card);
  }
}

std::shared_ptr<BlockWeaponCardData> StopPrizes::CreateBlockWeapon() const {
  constexpr int Highest = IBlockWeaponEvoService::MaxEvoLevelIndex;
  auto card = std::make_shared<BlockWeaponCardData>();
  std::vector<BlockWeaponType> mounted = _train->GetCurrentBlockWeaponTypes(), growing = mounted;
  std::erase_if(growing, [this](auto type) { return _evolutions->GetWeaponEvoLevelIndex(type) >= Highest; });
  BlockWeaponType type = GetRandom(mounted.empty()   ? _weapons->AvailableWeaponTypes()
                                   : growing.empty() ? mounted
                                                     : growing);
  card->inTypeIndex = int(type);
  card->rarityIndex = mounted.empty() ? 0 : std::min(_evolutions->GetWeaponEvoLevelIndex(type) + 1, Highest);
  return card;
}

bool StopPrizes::CanGrantWeapon(BlockWeaponType type) const {
  if (int(type) < 1) return false;
  if (!_train->HasWeapon(type)) return _train->HasWeaponSlots();
  return _evolutions->GetWeaponEvoLevelIndex(type) < IBlockWeaponEvoService::MaxEvoLevelIndex;
}

bool StopPrizes::CanGrant(const CardData& card) const {
  if (auto* weapon = dynamic_cast<const BlockWeaponCardData*>(&card))
    return CanGrantWeapon(weapon->blockWeaponType());
  if (auto* buff = dynamic_cast<const BuffCardData*>(&card)) return bool(buff->buffInstance);
  if (auto* passenger = dynamic_cast<const PassengerCardData*>(&card))
    return _passengerHolder->GetSpecial(passenger->passengerType()) &&
           passenger->Count <= _train->PassengerSlotsCount();
  return card.cardType() != CardType::Block || (card.inTypeIndex > 0 && !_train->IsMaxBlocksCount());
}

RewardData StopPrizes::Settle(RewardData reward) {
  bool isOpen = !reward.CardsRewards.empty() || !reward.PassengerCardRewards.empty();
  auto passenger = isOpen ? _passengerSelector->RollRandomPassenger() : nullptr;
  Fix(reward, passenger ? passenger->ConfigData->passengerType : PassengerType::none);
  std::erase_if(reward.CardsRewards, [this](const CardPtr& card) { return !CanGrant(*card); });
  return reward;
}

}  // namespace Game::inline Stops
