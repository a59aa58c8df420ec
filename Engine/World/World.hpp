#pragma once
#include <memory>

#include "Engine/Core/Event.hpp"
#include "Engine/Core/Random.hpp"
#include "Engine/Scene/Scene.hpp"
#include "Engine/World/Clock.hpp"
#include "Engine/World/Waits.hpp"

namespace Engine {

class Physics;
class Tweens;

// Everything that moves on with time: scenes, tasks, tweens and bodies. It needs no window and no sound, so
// a test makes one and calls Frame as often as it likes. There is one at a time.
class World {
 public:
  explicit World(uint64_t seed = 500);
  ~World();
  World(const World&) = delete;

  static World& Current();
  static bool Exists();

  // One whole frame without drawing.
  void Frame(float seconds = Clock::FrameLength) {
    Advance(seconds);
    EndFrame();
  }
  // All that happens before a frame is drawn, and what follows after it.
  void Advance(float seconds);
  void EndFrame();

  // Frames of 1/60 s until so much time has passed. For tests.
  void Run(float seconds);

  Engine::Clock& Clock() { return _clock; }
  Engine::Waits& Waits() { return _waits; }
  Engine::Scenes& Scenes() { return *_scenes; }
  Engine::Tweens& Tweens() { return *_tweens; }
  Engine::Physics& Physics() { return *_physics; }

  // What decides the game, what only looks different, and what only sounds different. None touches those
  // before it, so that another sound never changes a run.
  Random& Dice() { return _dice; }
  Random& LooksDice() { return _looksDice; }
  Random& SoundsDice() { return _soundsDice; }
  void Seed(uint64_t seed);

  // Raised when everything has its place in this frame: interfaces are laid out here.
  Event<> OnLayout;

 private:
  Engine::Clock _clock;
  Engine::Waits _waits{_clock};
  Random _dice, _looksDice, _soundsDice;
  std::unique_ptr<Engine::Tweens> _tweens;
  std::unique_ptr<Engine::Physics> _physics;
  std::unique_ptr<Engine::Scenes> _scenes;
};

}  // namespace Engine
