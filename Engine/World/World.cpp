/*
 * Drives one frame in a fixed order: clock, due physics steps, components, waiting tasks, tweens,
 * late hooks and layout. The world registers itself as the current one, which the waits and other
 * code look up. After Advance the caller may draw, and EndFrame then resumes the last waits and
 * frees destroyed objects.
 */
#include "Engine/World/World.hpp"

#include <stdexcept>

#include "Engine/Physics/Physics.hpp"
#include "Engine/Tween/Tweens.hpp"

namespace Engine {
namespace {

World* current = nullptr;

}  // namespace

World::World(uint64_t seed) {
  if (current) throw std::logic_error("there is a world already");
  current = this;
  Seed(seed);
  _tweens = std::make_unique<Engine::Tweens>();
  _physics = std::make_unique<Engine::Physics>();
  _scenes = std::make_unique<Engine::Scenes>();
}

World::~World() {
  // Scenes close first, while tweens, physics and the current world still exist for whatever ends
  // with them.
  _scenes->Close();
  WaitCore::ResumeLeftBehind();
  _tweens.reset();
  _physics.reset();
  current = nullptr;
}

World& World::Current() {
  if (!current) throw std::logic_error("there is no world");
  return *current;
}

bool World::Exists() { return current != nullptr; }

void World::Advance(float seconds) {
  _clock.BeginFrame(seconds);
  _physics->UnblendBodies();
  // Runs no step, one or several, depending on the game time saved up. Tasks and scene hooks come
  // before the simulation, so what they change counts in the same step.
  while (_clock.TakeStep()) {
    float step = _clock.StepSeconds();
    _waits.Resume(Moment::Step);
    _scenes->PhysicsStep();
    _tweens->AdvanceStep(step);
    _physics->Simulate(step);
    _physics->TellContacts();
  }
  _physics->BlendBodies(_clock.StepFraction());
  _scenes->EveryFrame();
  WaitCore::ResumeLeftBehind();
  _waits.Resume(Moment::Frame);
  _tweens->AdvanceFrame(_clock);
  _scenes->LateFrame();
  _waits.Resume(Moment::LateFrame);
  OnLayout();
}

void World::EndFrame() {
  _waits.Resume(Moment::EndOfFrame);
  _scenes->FreeDestroyed();
  WaitCore::ResumeLeftBehind();
}

void World::Run(float seconds) {
  // The margin keeps rounding from adding a frame: 1 second gives 60 frames, not 61.
  for (double end = _clock.UnscaledTime() + seconds - 1e-4; _clock.UnscaledTime() < end;) Frame();
}

void World::Seed(uint64_t seed) {
  _dice.Seed(seed);
  _looksDice = _dice.Fork(1);
  _soundsDice = _dice.Fork(2);
}

}  // namespace Engine
