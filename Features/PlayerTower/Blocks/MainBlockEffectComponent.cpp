/*
 * Measures the train's speed from the way its object has moved since the last frame and lets steam
 * and flag follow it, so nobody has to report the speed. Started notes the first position, or the
 * first frame would count the way from 0.
 */
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float TopSpeed = 15, Inertia = 0.2f;  // units and seconds
constexpr float PuffsAtRest = 3.5f, PuffsPerUnit = 0.9f;
constexpr float MostLean = 62;  // degrees by which the wind lays the smoke back
constexpr float WindPerUnit = 0.16f;

}  // namespace

void MainBlockEffectComponent::Started() {
  _x = Object().Position().x;
  _steam->Play();
}

void MainBlockEffectComponent::EveryFrame() {
  float seconds = World::Current().Clock().FrameSeconds();
  // Stores the new position even when no time has passed, so such a move isn't counted in a later
  // frame.
  float way = std::abs(Object().Position().x - std::exchange(_x, Object().Position().x));
  if (seconds <= 0) return;
  // Closes part of the gap each frame: with 0.02 seconds the part is 0.1, so from rest towards 10
  // the speed becomes 1. The limit of 1 keeps a long frame from overshooting.
  _speed += (std::min(way / seconds, TopSpeed) - _speed) * std::min(seconds / Inertia, 1.0f);
  _engine->Set("wind", 1 + _speed * WindPerUnit);

  Emitter& steam = _steam->Settings;
  // At full speed the lean is 62, which turns the steam from 84 to 100 degrees into 146 to 162.
  float lean = MostLean * _speed / TopSpeed;
  steam.rate = PuffsAtRest + PuffsPerUnit * _speed;
  steam.direction = {84 + lean, 100 + lean};
  steam.speed = {0.7f + _speed * 0.14f, 1.1f + _speed * 0.2f};
}

void MainBlockEffectComponent::SetWorn(bool worn) {
  _steam->Settings.pictures = {worn ? "fx-smoke.puff" : "fx-steam.puff"};
}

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
