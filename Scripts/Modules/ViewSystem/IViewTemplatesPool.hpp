#pragma once
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"

namespace Game::inline ViewSystem {

// Pools of the small pieces that windows and the road show many of. They exist as long as a level.
//
//   SceneObject& item = _templates->Get(ViewTemplateName::CurrencyRewardItem);
//   ...
//   item.Get<PoolableComponent>().TryToRelease();
class IViewTemplatesPool {
 public:
  virtual ~IViewTemplatesPool() = default;

  // For each level.
  virtual void Setup() = 0;
  virtual void Cleanup() = 0;
  // Active, at scale 1. A piece without a pool, see ViewConfig, is a programming error.
  virtual SceneObject& Get(ViewTemplateName templateName) = 0;
};

}  // namespace Game::inline ViewSystem
