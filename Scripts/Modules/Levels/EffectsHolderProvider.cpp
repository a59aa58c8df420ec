/*
 * Finds the object in the running level that an effect is hung under, and starts the effect there.
 * The four getters go through CurrentLevel, so they answer null while no level stands or its
 * object is being destroyed. PlayEffectUnder accepts that null as a root and then plays nothing,
 * so callers can pass a getter's result straight on.
 */
#include "Scripts/Modules/Levels/EffectsHolderProvider.hpp"

#include "Scripts/Modules/Levels/EffectsHolder.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Levels {

// A level that is being destroyed would take pooled effects along.
LevelData* EffectsHolderProvider::CurrentLevel() const {
  LevelData* level = _gameplayHolderService ? _gameplayHolderService->CurrentLevel.Get() : nullptr;
  return level && !level->Object().IsBeingDestroyed() ? level : nullptr;
}

EffectsHolder* EffectsHolderProvider::GetRoadEffectsHolder() const {
  LevelData* level = CurrentLevel();
  return level ? level->roadEffectsPool.Get() : nullptr;
}

EffectsHolder* EffectsHolderProvider::GetLevelEffectsHolder() const {
  LevelData* level = CurrentLevel();
  return level ? level->levelEffectsPool.Get() : nullptr;
}

SceneObject* EffectsHolderProvider::GetRoadEffectsRoot() const {
  EffectsHolder* holder = GetRoadEffectsHolder();
  return holder ? holder->RoadHitBulletEffectRoot.Get() : nullptr;
}

SceneObject* EffectsHolderProvider::GetLevelEffectsRoot() const {
  EffectsHolder* holder = GetLevelEffectsHolder();
  return holder ? &holder->Object() : nullptr;
}

EffectPlayer* PlayEffectUnder(const Inject<IEffectsService>& effects, EffectName name, SceneObject* root,
                              Vec2 place, float angle) {
  // Name and root are checked before GetEffect, so no effect is fetched that would have no parent.
  EffectPlayer* effect = name != EffectName::None && root ? effects->GetEffect(name) : nullptr;
  if (!effect) return nullptr;
  // Parent, place and angle are set before Play, so the effect starts where it belongs.
  effect->Object().SetParent(root);
  effect->Object().SetPosition(place);
  effect->Object().SetAngle(angle);
  effect->Play();
  return effect;
}

}  // namespace Game::inline Levels
