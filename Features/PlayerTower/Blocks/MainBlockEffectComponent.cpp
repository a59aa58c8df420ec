#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline PlayerTower {

void MainBlockEffectComponent::MoveEffect() {
  if (std::exchange(_isStarted, true))
    _particleSystem->Play();
  else
    Run(FirstMove(), "The train's first smoke");
}

Task<> MainBlockEffectComponent::FirstMove() {
  _startEffect->Play();
  _particleSystem->Settings.loop = true;
  _particleSystem->Play();
  co_await Seconds(1);
  _particleSystem->Settings.loop = false;
}

}  // namespace Game::inline PlayerTower
