#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Features/PlayerTower/TowerBlocks.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline PlayerTower {

// Effects that are played on each block of the train.
class TowerEffectsComponent final : public Component {
 public:
  // ---- set by the template
  Ref<TowerBlocks> _towerBlocks;
  Ref<SortingGroup> _contentSortingGroup;  // around the whole train, mostly off

  void PlayHealEffect();
  void PlayReviveEffect();
  // The whole train blows up behind what happens on the lower road. Over when the blasts have been seen.
  Task<> PlayTowerDestroyEffect();
  // One block after the other; they disappear, if that is wanted, until they are restored.
  Task<> PlayBlockDestroyEffect(bool withDisable);
  void RestoreBlocks();

  // Draws the train behind all that happens on the lower roads, until it is restored.
  void ReplaceTowerToLowerSortingLayer();
  void RestoreTowerSortingLayer();

 private:
  void Play(EffectName name, SceneObject& parent, Vec2 place, int order);

  Inject<IEffectsService> _effectsService;
  Inject<IAudioService> _audioService;
  struct Sorting {
    bool wasEnabled;
    int orderBefore;
  };
  std::optional<Sorting> _replaced;
};

}  // namespace Game::inline PlayerTower
