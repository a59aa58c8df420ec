/*
 * Turns the open choices of a prize into definite cards and weighs them against what the train and
 * the player can still take. Fix rewrites the cards in place; CanGrant and Settle then pass the
 * prize through a Room, a tally of free places that shrinks with each thing taken, so earlier
 * cards can use up the place of later ones. CanGrant expects a prize that went through Fix before,
 * while Settle calls Fix itself.
 */
#include "Features/Stops/StopPrizes.hpp"

#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Stops {
namespace {

// Nothing for a card that always works once.
int* FindCount(CardData& card) {
  if (auto* passenger = dynamic_cast<PassengerCardData*>(&card)) return &passenger->Count;
  auto* countable = dynamic_cast<ICountableRewardCard*>(&card);
  return countable ? &countable->Count : nullptr;
}

// A count of zero or less stands for one: 0 gives 1, 3 gives 3.
int CountOf(CardData& card) {
  const int* count = FindCount(card);
  return count ? std::max(1, *count) : 1;
}

}  // namespace

void StopPrizes::Fix(RewardData& reward, PassengerType passenger) {
  bool hasPassenger = passenger != PassengerType::none;
  for (PassengerCardReward& card : reward.PassengerCardRewards)
    if (card.PassengerType == PassengerType::Random && hasPassenger) card.PassengerType = passenger;
  // By reference to the pointer, because a card may be exchanged for another one below and not
  // just changed.
  for (CardPtr& card : reward.CardsRewards) {
    if (card->cardType() == CardType::Passenger) {
      if (card->inTypeIndex == int(PassengerType::Random) && hasPassenger) card->inTypeIndex = int(passenger);
      continue;
    }
    if (card->cardType() == CardType::BlockWeapon) {
      // This type asks for a whole new card, with a gun and a grade that suit the train. A Random
      // one keeps its card and gets only a type, except for RandomEvoluteWeaponCardData, which
      // goes on to Prepare as it is.
      if (card->inTypeIndex == int(BlockWeaponType::EvolveInstalled))
        card = CreateBlockWeapon();
      else if (card->inTypeIndex == int(BlockWeaponType::Random) &&
               !dynamic_cast<RandomEvoluteWeaponCardData*>(card.get()))
        card->inTypeIndex = int(GetRandom(_weapons->AvailableWeaponTypes()));
    }
    // Passenger cards left the loop above, so they never get here. A block card is left unprepared
    // when the train has no place for another block.
    if (card->cardType() != CardType::Block || !_train->IsMaxBlocksCount()) _cardsService->Prepare(*card);
  }
}

std::shared_ptr<BlockWeaponCardData> StopPrizes::CreateBlockWeapon() const {
  constexpr int Highest = IBlockWeaponEvoService::MaxEvoLevelIndex;
  auto card = std::make_shared<BlockWeaponCardData>();
  std::vector<BlockWeaponType> mounted = _train->GetCurrentBlockWeaponTypes(), growing = mounted;
  // Guns at the highest grade have nothing to gain, so they are drawn only if all mounted ones are
  // there. The fallback to the full list keeps the draw from an empty one.
  std::erase_if(growing, [this](auto type) { return _evolutions->GetWeaponEvoLevelIndex(type) >= Highest; });
  BlockWeaponType type = GetRandom(mounted.empty()   ? _weapons->AvailableWeaponTypes()
                                   : growing.empty() ? mounted
                                                     : growing);
  card->inTypeIndex = int(type);
  // The card shows the grade it leads to: a gun at index 1 gives 2, and one at the highest stays
  // there. A first gun starts at 0.
  card->rarityIndex = mounted.empty() ? 0 : std::min(_evolutions->GetWeaponEvoLevelIndex(type) + 1, Highest);
  return card;
}

// ---- what the train can take

StopPrizes::Room::Room(const StopPrizes& prizes)
    : _prizes(prizes),
      _blocks(MaxBlocksCount - prizes._train->BlocksCount()),
      _seats(prizes._train->PassengerSlotsCount()),
      _mounts(int(prizes._train->GetUnusedSlotsOfType(BlockSlotType::Weapon).size())) {}

// Either mounts a new gun, which costs a weapon slot, or raises a known one by a grade, which
// costs none. A gun that an earlier card of the same prize brought counts as mounted.
bool StopPrizes::Room::TakeWeapon(BlockWeaponCardData& card) {
  const BlockWeaponType type = card.blockWeaponType();
  if (int(type) < 1) return false;
  const bool isMounted = _grades.contains(type) || _prizes._train->HasWeapon(type);
  if (!isMounted) {
    if (_mounts == 0) return false;
    --_mounts;
    // Remembered so that further copies of this card leave its grade alone. If it counts 3 and
    // mounts at 0, the tally goes to 1 and 2, but the card still shows 0.
    _mounting = &card;
    _grades[type] = std::max(0, card.rarityIndex);
    return true;
  }
  // The service's grade is used only the first time; after that the tally's own value stands, with
  // the raises made so far.
  int& grade = _grades.try_emplace(type, _prizes._evolutions->GetWeaponEvoLevelIndex(type)).first->second;
  if (grade >= IBlockWeaponEvoService::MaxEvoLevelIndex) return false;
  ++grade;
  if (&card != _mounting) card.rarityIndex = grade;
  return true;
}

bool StopPrizes::Room::TakeOne(CardData& card) {
  // Tests before it counts down, so the number of places never falls because of a refusal.
  auto takePlace = [](int& places) { return places > 0 && places-- > 0; };
  if (auto* weapon = dynamic_cast<BlockWeaponCardData*>(&card)) return TakeWeapon(*weapon);
  if (auto* buff = dynamic_cast<const BuffCardData*>(&card)) return bool(buff->buffInstance);
  // The passenger must be known to the holder before a seat is spent on him.
  if (auto* passenger = dynamic_cast<const PassengerCardData*>(&card))
    return _prizes._passengerHolder->GetSpecial(passenger->passengerType()) && takePlace(_seats);
  // The set refuses a second booster of the same type within one prize, even if the player has
  // none yet.
  if (auto* booster = dynamic_cast<const BoosterCardData*>(&card))
    return !_prizes._runBoosters->IsReactorEnabled() && !_prizes._runBoosters->Has(booster->boosterType()) &&
           _boosters.insert(booster->boosterType()).second;
  return card.cardType() != CardType::Block || (card.inTypeIndex > 0 && takePlace(_blocks));
}

bool StopPrizes::Room::TakeSkin(const std::string& id) {
  return !_prizes._skins->IsOwned(id) && _newSkins.insert(id).second;
}

// Stops at the first copy that doesn't fit, and what was taken before stays spent. A block card
// that counts 3 with 2 places left gives 2.
int StopPrizes::Room::Take(CardData& card) {
  int taken = 0;
  while (taken < CountOf(card) && TakeOne(card)) ++taken;
  return taken;
}

// The trial spends only its own Room, but Take still writes grades into the gun cards: the const
// covers the list of pointers, not the cards behind it.
bool StopPrizes::CanGrant(const RewardData& reward) const {
  Room room(*this);
  return std::ranges::all_of(reward.CardsRewards,
                             [&](const CardPtr& card) { return room.Take(*card) == CountOf(*card); }) &&
         std::ranges::all_of(reward.SkinIds, [&](const std::string& id) { return room.TakeSkin(id); });
}

// A passenger is rolled only if there are cards that might need one. Fix has to come before the
// Room, which weighs cards by their final types.
RewardData StopPrizes::Settle(RewardData reward) {
  bool isOpen = !reward.CardsRewards.empty() || !reward.PassengerCardRewards.empty();
  auto passenger = isOpen ? _passengerSelector->RollRandomPassenger() : nullptr;
  Fix(reward, passenger ? passenger->ConfigData->passengerType : PassengerType::none);
  Room room(*this);
  std::erase_if(reward.CardsRewards, [&](const CardPtr& card) {
    const int taken = room.Take(*card);
    // The count is cut to what fitted, so 3 passengers with 2 free seats become 2. A count of 0
    // that fits becomes 1.
    if (int* count = FindCount(*card)) *count = taken;
    return taken == 0;
  });
  std::erase_if(reward.SkinIds, [&](const std::string& id) { return !room.TakeSkin(id); });
  return reward;
}

}  // namespace Game::inline Stops
