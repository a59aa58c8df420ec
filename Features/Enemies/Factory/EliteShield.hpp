#pragma once
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game::inline Enemies {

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
  Connection _death;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Enemies
