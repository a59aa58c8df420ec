/*
 * Declares the lender of effects, which keeps a separate pool for each pair of effect and place,
 * world or interface. Both getters go through Take, so they differ only in the key and the root of
 * the pool.
 */
#pragma once
#include <map>

#include "Engine/Data/Settings.hpp"
#include "Scripts/GeneralServices/Effects/EffectsConfig.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"

namespace Game::inline Effects {

class EffectsService final : public IEffectsService {
 public:
  explicit EffectsService(const EffectsConfig& config = LoadSettings<EffectsConfig>("Effects"));

  EffectPlayer* GetEffect(EffectName effect) override { return Take(effect, false); }
  EffectPlayer* GetUIEffect(EffectName effect) override { return Take(effect, true); }
  Task<> Initialize() override;

 private:
  using Pool = SceneObjectPool<EffectPlayer>;
  // For pools that Take creates; the warm-up passes WarmUpCount instead.
  static constexpr int DefaultPoolSize = 2;

  EffectPlayer* Take(EffectName effect, bool isUI);
  Pool* FindPool(EffectName effect, bool isUI, int count);

  // Kept from construction: pools made later are given this one, not whichever is current by then.
  Container* const _container = Container::Current();
  Inject<IUIFactory> _uiFactory;
  std::map<EffectName, EffectData> _effects;
  Ref<SceneObject> _effectsParent;
  std::map<std::pair<EffectName, bool>, Pool> _effectsPool;  // each for the world and for the interface
};

}  // namespace Game::inline Effects
