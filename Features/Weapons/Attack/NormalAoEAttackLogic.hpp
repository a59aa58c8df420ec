#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/FrameTimers.hpp"
#include "Features/Weapons/Attack/AoEStream.hpp"
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/GeneralServices/Audio/WeaponCryoFlameAudioController.hpp"
#include "Scripts/Infrastructure/NotifiedProperty.hpp"

namespace Game::inline Weapons {

// The cycle of guns that hold a stream: on, off, and again. All in the stream are hit so often a second.
class NormalAoEAttackLogic final : public BaseAttackLogic {
 public:
  NotifiedProperty<bool> IsAttack;  // while the stream is on
  Ref<AoEStream> CurrentStream;

  // In front of the muzzle, in place of the one before.
  void SetStream(const Template& stream);

  void Initialize(Weapon& weapon) override { _weapon = &weapon; }
  void StartAttackFlow() override;
  void EndAttackFlow() override;

 protected:
  void EveryFrame() override;
  void Destroyed() override { EndStream(); }

 private:
  Task<> AttackCycle();
  void StartStream();
  void EndStream();
  void ReachTheRoad();
  void DealDamageInArea();

  Weapon* _weapon = nullptr;
  std::shared_ptr<CallPerSecond> _attack;
  std::vector<Collider*> _contactResults;
  Inject<IAudioService> _audioService;
  InjectIfBound<WeaponCryoFlameAudioController> _cryoFlameAudioController;
};

}  // namespace Game::inline Weapons
