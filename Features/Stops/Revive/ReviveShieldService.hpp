#pragma once
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/Stops/Revive/IReviveShieldService.hpp"

namespace Game::inline Stops {

class ReviveShieldService final : public IReviveShieldService {
 public:
  void Activate(float seconds) override;

 private:
  InGame<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Stops
