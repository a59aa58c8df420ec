#include "Features/Weapons/Attack/AoEStream.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float GrowTime = 0.12f;     // seconds
constexpr float Flicker = 0.05f;      // part of its size
constexpr float FlickersASecond = 9;

}  // namespace

void AoEStream::Play() {
  _playing = true;
  if (particles) particles->Play();
}

void AoEStream::Stop() {
  _playing = false;
  if (particles) particles->StopEmitting();
}

void AoEStream::EveryFrame() {
  const Clock& clock = World::Current().Clock();
  _grown = MoveTowards(_grown, _playing ? 1.0f : 0.0f, clock.FrameSeconds() / GrowTime);
  if (!look) return;
  look->SetActive(_grown > 0);
  float breath = std::sin(float(clock.GameTime()) * FlickersASecond * 2 * Pi) * Flicker;
  look->SetLocalScale({_grown * (1 + breath), _grown * (1 - breath)});
}

}  // namespace Game::inline Weapons
