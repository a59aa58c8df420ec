/*
 * Reads the effect rows into a map and lends players from pools that are made on first demand.
 * Initialize creates the parent of the world's pools and warms up the rows that ask for it. Take
 * gets its pool from FindPool, which builds a lacking one. World pools take _effectsParent as
 * their root, so Initialize belongs before the first GetEffect.
 */
#include "Scripts/GeneralServices/Effects/EffectsService.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Effects {
namespace {

Template TemplateOf(const EffectData& effect) {
  // The row is captured by value, as the pool may build further copies long after this call.
  return {EnumName(effect.EffectName), [effect](SceneObject& root) {
            auto& player = root.Add<EffectPlayer>();
            player.particleSystem = AddEffect(root, effect.EffectPlayer);
            player.duration = effect.Duration;
          }};
}

}  // namespace

EffectsService::EffectsService(const EffectsConfig& config) {
  for (const EffectData& effect : config.EffectsSetup) {
    if (FindEffect(effect.EffectPlayer).empty()) continue;  // which has been logged
    // The first row of a name stays; a later one is only logged.
    if (!_effects.try_emplace(effect.EffectName, effect).second)
      Console::Error("[Effects] {0} has two rows", EnumName(effect.EffectName));
  }
}

Task<> EffectsService::Initialize() {
  if (_effectsParent) co_return;
  _effectsParent = World::Current().Scenes().Permanent().AddRoot("EffectsParent");
  for (auto& [name, effect] : _effects)
    if (effect.WarmUpCount > 0) FindPool(name, effect.IsUI, effect.WarmUpCount)->WarmUp();
}

EffectPlayer* EffectsService::Take(EffectName effect, bool isUI) {
  Pool* pool = FindPool(effect, isUI, DefaultPoolSize);
  return pool ? &pool->Get() : nullptr;
}

EffectsService::Pool* EffectsService::FindPool(EffectName name, bool isUI, int count) {
  auto found = _effectsPool.find({name, isUI});
  // The count matters only to the call that creates the pool: after a warm-up with 5, the 2 from
  // Take changes nothing.
  if (found != _effectsPool.end()) return &found->second;
  auto effect = _effects.find(name);
  if (effect == _effects.end()) {
    Console::Error("[Effects] {0} is missing in {1}", EnumName(name), "EffectsConfig");
    return nullptr;
  }
  // Built in place. A std::map doesn't move its elements when it grows, so the pointer returned
  // here outlasts later insertions.
  Pool& pool = _effectsPool
                   .emplace(std::piecewise_construct, std::tuple(name, isUI),
                            std::tuple(TemplateOf(effect->second), count, _container))
                   .first->second;
  pool.InitRoot(isUI ? &_uiFactory->UIScreenSpaceRoot() : _effectsParent.Get());
  return &pool;
}

}  // namespace Game::inline Effects
