/*
 * Destroys its own object once the set time has passed, counted from Started, so the time has to
 * be set before that.
 */
#pragma once
#include "Engine/World/Waits.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

class EffectDestroyTimer final : public Component {
 public:
  float _timeToDestroy = 0;  // seconds of game time

 protected:
  void Started() override { Run(DestroyLater(), "The end of an effect"); }

 private:
  Task<> DestroyLater() {
    co_await Seconds(_timeToDestroy);
    Object().Destroy();
  }
};

}  // namespace Game::inline Infrastructure
