#pragma once
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game::inline Enemies {

// Lengths are units.
struct WeakPointLook {
  Vec2 Center, Size;  // of what is hit, in the world
  int Layer = 0;
  SceneObject* Shaken = nullptr;  // the drawn part, which flashes and shakes at a hit
  float BarHeight = 0;            // above the middle
  const char* Mark = "fx-boss-aim";
  float MarkHeight = 0, MarkSize = 0.6f;
  float AimSize = 1.2f;  // of the ring once it is tapped
};
// A shield or a boss's weak point, still without health and not initialised.
AimHealthable& AddWeakPoint(SceneObject& parent, const WeakPointLook& look);

// Lets an elite whose figure carries a shield hide behind it: nothing hurts him until it is broken, at most
// for a minute. The shield opens to taps shortly after he has come.
class EliteShield final : public Component {
 public:
  // Does nothing for those without a shield.
  static void TryGive(MovableEnemy& enemy);

 private:
  void Build(MovableEnemy& enemy, SceneObject& part);
  Task<> Open();
  void OnBroken();

  Ref<MovableEnemy> _owner;
  Ref<AimHealthable> _shield;
  Connection _death, _ownerDeath;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Enemies
