#pragma once
#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Small parts for the templates of effects. Their public fields are set by the template.

class EffectParticleSizeComponent final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> _resizableParticles;
  std::vector<float> _defaultSizes;  // one for each

  void Resize(float newRadius) {
    if (_resizableParticles.size() != _defaultSizes.size())
      return Console::Error("Resize effect {} is impossible!", Object().Name);
    for (auto& particles : _resizableParticles) particles->Settings.size = {newRadius, newRadius};
  }
};

// For the events of a clip. An index without particles does nothing.
class ParticlePlayerFromAnimator final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> _particles;

  void PlayParticles() {
    for (int i = 0; i < int(_particles.size()); ++i) PlayParticlesAtIndex(i);
  }
  void PlayParticlesAtIndex(int index) {
    if (ParticleSystem* particles = At(index); particles && !particles->IsEmitting()) particles->Play();
  }
  void RestartParticlesAtIndex(int index) {
    StopParticlesAtIndex(index);
    PlayParticlesAtIndex(index);
  }
  void StopParticlesAtIndex(int index) {
    if (ParticleSystem* particles = At(index)) particles->StopEmitting();
  }

 private:
  ParticleSystem* At(int index) const {
    return index >= 0 && index < int(_particles.size()) ? _particles[size_t(index)].Get() : nullptr;
  }
};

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

// For a moment it pushes the bodies that touch the collider on its object.
class BlockDestroyedEffectArea final : public Component {
 public:
  float destroyTime = 0.5f;  // seconds of game time
  Vec2 force;
  LayerMask layers = LayerMask::Everything();

 protected:
  void Started() override { Run(StopLater(), "The push of a destroyed block"); }
  void PhysicsStep() override {
    std::vector<Collider*> found;
    World::Current().Physics().Overlap(Object().Get<Collider>(), layers, found);
    for (Collider* collider : found)
      if (Body* body = collider->AttachedBody()) body->AddForce(force);
  }

 private:
  Task<> StopLater() {
    co_await Seconds(destroyTime);
    SetEnabled(false);
  }
};

// What is left of somebody who died.
class DiedObject final : public Component {
 public:
  Ref<SpriteRenderer> shadowSprite;

  void SetShadow(std::string_view picture) { shadowSprite->SetPicture(picture); }
};

}  // namespace Game::inline Infrastructure
