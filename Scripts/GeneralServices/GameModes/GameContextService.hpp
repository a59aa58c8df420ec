/*
 * Keeps the gameplay flag and raises OnGameplayChanged only when a set changes it; std::exchange
 * stores first, so listeners already read the new value.
 */
#pragma once
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"

namespace Game::inline GameModes {

class GameContextService final : public IGameContextService {
 public:
  bool IsInGameplay() const override { return _isInGameplay; }
  void SetGameplay(bool isInGameplay) override {
    if (std::exchange(_isInGameplay, isInGameplay) != isInGameplay) OnGameplayChanged(isInGameplay);
  }

 private:
  bool _isInGameplay = false;
};

}  // namespace Game::inline GameModes
