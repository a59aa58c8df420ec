#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"

namespace Game::inline Effects {

// One copy of an effect, on the root of its object. It plays in game time, so it stands still while the game
// is paused.
class EffectPlayer final : public PoolableComponent {
 public:
  float duration = 0;  // seconds until it goes back to its pool; 0: when its last particle is gone

  // Plays it and releases it at its end. Playing again starts the wait anew.
  void Play(bool isUI = false);
  // The caller ends it with StopPlay or StopEmit, and Release.
  void PlayWithoutRelease();
  // Ends with the last particle, or when cancelled; releases it in both cases.
  Task<> PlayAsync(CancelToken token = {});
  void Release() { TryToRelease(); }

  void StopPlay();  // nothing is left
  void StopEmit();  // what flies lives on

  Event<EffectPlayer&> EffectFinished;  // before it is released
  Event<EffectPlayer&> Released;
  Event<EffectPlayer&> UnexpectedDestroy;

  void OnRelease() override;

 protected:
  void Destroyed() override;

 private:
  Task<> ReleaseAtEnd(bool isUI);
  void Finish();
  bool IsPlaying() const;

  Task<> _playing;
};

}  // namespace Game::inline Effects
