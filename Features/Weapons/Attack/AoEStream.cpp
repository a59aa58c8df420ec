#include "Features/Weapons/Attack/AoEStream.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float GrowTime = 0.12f;  // seconds
constexpr float Flicker = 0.05f;   // part of its size
constexpr float FlickersASecond = 9, FlipsASecond = 11;

}  // namespace

void AoEStream::Reach(float distance) {
  float stretch = std::max(distance / length, 1.0f);
  // The train's sway alone changes nothing.
  if (std::abs(stretch - Object().LocalScale().x) > 0.03f)
    Object().SetLocalScale({stretch, std::sqrt(stretch)});
}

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
  auto time = float(clock.GameTime());
  float breath = std::sin(time * FlickersASecond * 2 * Pi) * Flicker;
  // Upside down it is another flame: two pictures for one.
  float side = int(time * FlipsASecond) % 2 ? -1.0f : 1.0f;
  look->SetLocalScale({_grown * (1 + breath), _grown * (1 - breath) * side});
}

}  // namespace Game::inline Weapons
