#pragma once

namespace Game::inline Passengers {

// Chance stops succeed without a draw while this holds.
class LuckService {
 public:
  bool IsMaxLuck() const { return _isMaxLuck; }
  void SetMaxLuck(bool state) { _isMaxLuck = state; }

 private:
  bool _isMaxLuck = false;
};

}  // namespace Game::inline Passengers
