#pragma once
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Passengers {

// Lets passengers board the train and leave it: in the save, in the scene, and with all that they do.
class IPassengerService {
 public:
  using Entry = std::shared_ptr<PassengerConfig>;
  using Passenger = std::shared_ptr<PassengerRuntimeData>;

  virtual ~IPassengerService() = default;

  Event<const PassengerConfig&> OnNewPassengerCreated;

  virtual BlockPassengerView* CreateMainPlayer() = 0;
  // Nobody boards a full train, nor does a kind that can't do anything. A mysterious passenger sends a copy
  // of somebody who is on board. Without a look, those who are drawn like the hero get a random one.
  virtual BlockPassengerView* CreateNewPassenger(const Entry& config, bool toLastBlock = false,
                                                 float mysteriousDamageBonusPercent = 0,
                                                 const std::optional<HeroLook>& look = {}) = 0;
  // Puts a saved passenger back on his seat. Nobody when there is no such passenger any more.
  virtual BlockPassengerView* CreateExistingPassenger(Passenger passenger) = 0;

  virtual void DestroyPassenger(const PassengerConfig& config) = 0;
  virtual void DestroyPassenger(const Passenger& passenger) = 0;
  // His figure stays, for somebody else to do away with.
  virtual void DestroyOnlyPassengerData(const Passenger& passenger) = 0;

  // After something about their kind has changed.
  virtual void UpgradePassengers(PassengerType type) = 0;
};

}  // namespace Game::inline Passengers
