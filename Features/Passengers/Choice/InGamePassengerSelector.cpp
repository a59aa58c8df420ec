/*
 * Narrows the special passengers to those that may be offered, are unlocked or aren't on the train
 * yet, then lets the rarity roll pick a kind and the holder supply its config.
 */
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"

#include "Features/Passengers/PassengerConfigData.hpp"

namespace Game::inline Passengers {

bool InGamePassengerSelector::CanOffer(PassengerType type) const {
  if (type != PassengerType::mysterious) return true;
  // Without a free slot somebody has to give up his seat, so two must ride for one to remain.
  return _train->PassengersCount() >= (_train->HasPassengerSlots() ? 1 : 2);
}

InGamePassengerSelector::Entry InGamePassengerSelector::RollUnlockedPassenger() {
  Kinds candidates = Offerable();
  std::erase_if(candidates, [this](PassengerType kind) { return !_collection->IsUnlocked(kind); });
  // When all unlocked kinds already ride, the whole list is used again, so a duplicate can come
  // up.
  const Kinds fresh = NotOnTrain(candidates);
  return RollFromPool(fresh.empty() ? candidates : fresh);
}

InGamePassengerSelector::Entry InGamePassengerSelector::RollRandomPassenger() {
  Entry unlocked = RollUnlockedPassenger();
  return unlocked ? unlocked : _passengerHolder->GetRandomSpecial(false);
}

InGamePassengerSelector::Kinds InGamePassengerSelector::Offerable() const {
  Kinds kinds;
  for (const Entry& special : _passengerHolder->GetAllSpecials())
    if (CanOffer(special->ConfigData->passengerType)) kinds.push_back(special->ConfigData->passengerType);
  return kinds;
}

// Works on its own copy, so the caller's list stays whole for that fallback.
InGamePassengerSelector::Kinds InGamePassengerSelector::NotOnTrain(Kinds kinds) const {
  std::erase_if(kinds,
                [this](PassengerType kind) { return _train->GetFirstPassengerByType(kind) != nullptr; });
  return kinds;
}

InGamePassengerSelector::Entry InGamePassengerSelector::RollFromPool(const Kinds& pool) {
  return _passengerHolder->GetSpecial(_rarityRoll->RollKind(RarityRollPool::InGame, pool));
}

}  // namespace Game::inline Passengers
