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
  // The place itself, or the nearest one at which no edge of the picture cuts the word.
  Vec2 WordInPicture(Vec2 place) const;
  // What a new number has to keep clear of.
  void LookWhatFlies();
  float CrowdingOf(const NumberFlight& flight) const;
  // What crosses the word goes behind it.
  void LetWordBeRead();
  void Clear();

  struct Obstacle {
    std::array<Bounds, 4> places;  // at the moments that are compared
    float weight = 1;
  };

  std::vector<Ref<DamageNumberObject>> _damageNumbersPool;
  std::vector<Obstacle> _obstacles;
  Ref<EffectPlayer> _critWord;
  Inject<EnemiesDamageNumbersService> _damageNumbersService;
  Inject<IEffectsService> _effectsService;
  InjectIfBound<ICameraService> _camera;
  Inject<IShakeCameraService> _shakeCameraService;
  Connection _numbers, _onHidden;
  double _nextCritEffectTime = 0;  // of the game's clock
  Bounds _word;                    // where "CRIT!" stands
  double _wordEnd = 0;
};

}  // namespace Game::inline Infrastructure
