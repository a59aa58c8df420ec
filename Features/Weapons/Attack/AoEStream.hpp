#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// The stream of a flamethrower or cryo gun, and the area in which it hurts.
class AoEStream final : public Component {
 public:
  // ---- set by the template
  Ref<Collider> attackCollider;
  Ref<SceneObject> look;  // grows out of the muzzle
  Ref<ParticleSystem> particles;
  float length = 1;  // units, as area and look are made

  // Stretches it to so many units. It never gets shorter than it was made.
  void Reach(float distance);
  void Play();
  void Stop();

 protected:
  void EveryFrame() override;

 private:
  float _grown = 0;  // 0 to 1
  bool _playing = false;
};

}  // namespace Game::inline Weapons
