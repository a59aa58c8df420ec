#pragma once
#include "Features/Passengers/Collection/PassengerSummon.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"

namespace Game::inline Passengers {

// Draws the special passenger that a stop, a card or a prize offers. Nothing when there is nobody to offer.
class IInGamePassengerSelector {
 public:
  using Entry = std::shared_ptr<PassengerConfig>;

  virtual ~IInGamePassengerSelector() = default;

  virtual Entry RollPassenger() = 0;          // a kind that isn't on the train
  virtual Entry RollUnlockedPassenger() = 0;  // of the collection; one on the train only if all are
  virtual Entry RollRandomPassenger() = 0;    // the same, or any special while the collection has nobody
  // The mysterious passenger needs somebody to copy who keeps his own seat.
  virtual bool CanOffer(PassengerType type) const = 0;
};

class InGamePassengerSelector final : public IInGamePassengerSelector {
 public:
  Entry RollPassenger() override { return RollFromPool(NotOnTrain(Offerable())); }
  Entry RollUnlockedPassenger() override;
  Entry RollRandomPassenger() override;
  bool CanOffer(PassengerType type) const override;

 private:
  using Kinds = std::vector<PassengerType>;

  Kinds Offerable() const;
  Kinds NotOnTrain(Kinds kinds) const;
  Entry RollFromPool(const Kinds& pool);

  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerCollectionService> _collection;
  Inject<IPassengerRarityRollService> _rarityRoll;
  InGame<ITowerPersistentDataService> _train;
};

}  // namespace Game::inline Passengers
