/*
 * Declares the service that shields whichever tower the holder has at the moment of the call.
 */
#pragma once
#include "Features/Stops/Revive/IReviveShieldService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Stops {

class ReviveShieldService final : public IReviveShieldService {
 public:
  void Activate(float seconds) override;

 private:
  InGame<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Stops
