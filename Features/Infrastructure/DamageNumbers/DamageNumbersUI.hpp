#pragma once
#include "Features/Infrastructure/DamageNumbers/DamageNumberObject.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Infrastructure {

// Shows what hits on enemies did. There are a hundred numbers, never more: who finds none free is left out.
class DamageNumbersUI final : public Component {
 public:
  void SpawnDamageNumber(const DamagePtr& hit);

 protected:
  void Created() override;

 private:
  void PlayCritEffect(Vec3 position);

  std::vector<Ref<DamageNumberObject>> _damageNumbersPool;
  Inject<EnemiesDamageNumbersService> _damageNumbersService;
  Inject<IEffectsService> _effectsService;
  Inject<IShakeCameraService> _shakeCameraService;
  Connection _numbers;
  double _nextCritEffectTime = 0;  // of the game's clock
};

}  // namespace Game::inline Infrastructure
