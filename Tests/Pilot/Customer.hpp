#pragma once

#include "Engine/UI/Seen.hpp"
#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// The pilot's part in the shop's windows and the daily rewards. He takes what is free and buys nothing by
// accident. A spender also watches the ads and buys the starter pack.
class Customer {
 public:
  Customer(HeadlessGame& game, bool isSpender) : _game(game), _isSpender(isSpender) {}

  // False when none of these windows is in front.
  bool ActInWindow(const std::vector<Tappable>& buttons);
  // Leaves the Store page for the battle page. False when it isn't open.
  bool ActInLobby(const std::vector<Tappable>& buttons);
  // At each look, to note what was bought and claimed.
  void Follow();
  void AddTo(PilotReport& report) const;

 private:
  void Note(std::vector<std::string>& list, const std::string& what);

  HeadlessGame& _game;
  const bool _isSpender;
  std::vector<std::string> _purchases, _claims;
  int64_t _lastDailyClaim = 0;
  int _energyAds = 0;
  Connections _connections;
  bool _isListening = false;
};

}  // namespace Game
