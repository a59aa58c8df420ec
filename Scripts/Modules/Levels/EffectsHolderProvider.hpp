/*
 * Answers from the shared level context at each call and keeps no level of its own, so a new level
 * is found without telling this class.
 */
#pragma once
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game::inline Levels {

class EffectsHolderProvider final : public IEffectsHolderProvider {
 public:
  SceneObject* GetRoadEffectsRoot() const override;
  SceneObject* GetLevelEffectsRoot() const override;
  EffectsHolder* GetRoadEffectsHolder() const override;
  EffectsHolder* GetLevelEffectsHolder() const override;

 private:
  LevelData* CurrentLevel() const;

  // May be empty: CurrentLevel tests it before use.
  InGame<ILevelContext> _gameplayHolderService;
};

}  // namespace Game::inline Levels
