#pragma once
#include "Features/Infrastructure/ListIndexesRerollHandler.hpp"

namespace Game::inline Passengers {

// Nicknames of players who never were. All of them come before one comes again.
class SocialPassengerNames {
 public:
  SocialPassengerNames();
  std::string GetRandomName();

 private:
  ListIndexesRerollHandler _rerollHandler;
};

}  // namespace Game::inline Passengers
