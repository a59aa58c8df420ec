#pragma once
#include "Features/Passengers/BlockPassengerView.hpp"

namespace Game::inline Passengers {

// Lets passengers board the train.
class IPassengerService {
 public:
  virtual ~IPassengerService() = default;

  virtual BlockPassengerView* CreateMainPlayer() = 0;
  // Puts a saved passenger back on his seat. Nobody when there is no such passenger any more.
  virtual BlockPassengerView* CreateExistingPassenger(std::shared_ptr<PassengerRuntimeData> passenger) = 0;
};

}  // namespace Game::inline Passengers
