#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Infrastructure/Pools/ObjectPool.hpp"

namespace Game::inline Effects {

// One copy of an effect. It plays in game time, so it stands still while the game is paused.
class EffectPlayer final : public PoolableComponent {
 public:
  // ---- set by its template
  Ref<ParticleSystem> particleSystem;  // with others below it
  float duration = 0;                  // seconds until it goes back to its pool; 0: with its last particle

  // Goes back to its pool at the end, or at once when it isn't active. Playing again starts the wait anew.
  void Play(bool isUI = false);
  // Over when the last particle is gone or the token is cancelled. Either way it goes back to its pool.
  Task<> PlayAsync(CancelToken token = {});
  // The caller ends it with StopPlay or StopEmit, and Release.
  void PlayWithoutRelease() { particleSystem->Play(); }
  void Release() { TryToRelease(); }
  // Nothing new comes, and it goes back with its last particle.
  void ReleaseWhenGone();

  void StopPlay() { particleSystem->Stop(); }          // nothing is left
  void StopEmit() { particleSystem->StopEmitting(); }  // what flies lives on

  // Its place in the drawing order, all its particles as one thing.
  void SetOrder(int order);
  // Lets the particles come from all over this area, in the effect's own space.
  void SetSize(const Bounds& area);

  Event<EffectPlayer&> EffectFinished;  // it has played to its end, and is released next
  Event<EffectPlayer&> Released;

  void OnTake() override;
  void OnRelease() override;

 private:
  void Finish();
  Task<> ReleaseAtEnd(bool isUI);
  Task<> ReleaseAfterLast();

  Task<> _playing;
};

}  // namespace Game::inline Effects
