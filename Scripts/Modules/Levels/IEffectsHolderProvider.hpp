#pragma once
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Levels {

class EffectsHolder;

// The parents of effects in the running level. Shots outlive their level, so each may be missing.
class IEffectsHolderProvider {
 public:
  virtual ~IEffectsHolderProvider() = default;

  virtual SceneObject* GetRoadEffectsRoot() const = 0;   // what lies on the road, behind the enemies
  virtual SceneObject* GetLevelEffectsRoot() const = 0;  // all others
  virtual EffectsHolder* GetRoadEffectsHolder() const = 0;
  virtual EffectsHolder* GetLevelEffectsHolder() const = 0;
};

// Gives the playing effect. There is none for EffectName::None, and none without a root.
EffectPlayer* PlayEffectUnder(const Inject<IEffectsService>& effects, EffectName name, SceneObject* root,
                              Vec2 place, float angle = 0);

}  // namespace Game::inline Levels
