/*
 * Builds a pool of view objects for each configured template and hands the objects out by name.
 * Setup has to run before Get, and Cleanup disposes the pools and forgets them.
 */
#include "Scripts/Modules/ViewSystem/ViewTemplatesPool.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline ViewSystem {

void ViewTemplatesPool::Setup() {
  for (const TemplateViewData& item : _viewConfig->MultipleInstanceViewData) {
    // Zero is a valid PoolSize, a negative one leaves the view without a pool. Of rows with the
    // same name the first wins.
    if (item.PoolSize < 0 || _pools.contains(item.ViewName)) continue;
    Template made{EnumName(item.ViewName), [build = item.Build](SceneObject& root) {
                    build(root);
                    if (!root.Find<PoolableComponent>()) root.Add<PoolableComponent>();
                  }};
    auto& pool = _pools.try_emplace(item.ViewName, made, item.PoolSize, _container).first->second;
    pool.InitRoot(nullptr);
    pool.WarmUp();
  }
}

void ViewTemplatesPool::Cleanup() {
  for (auto& [name, pool] : _pools) pool.DisposePool();
  _pools.clear();
}

SceneObject& ViewTemplatesPool::Get(ViewTemplateName templateName) {
  auto found = _pools.find(templateName);
  if (found == _pools.end()) throw std::out_of_range("there is no pool of " + EnumName(templateName));
  SceneObject& item = found->second.Get();
  // Set at each Get, so a scale left by an earlier user doesn't show.
  item.SetLocalScale(1);
  return item;
}

}  // namespace Game::inline ViewSystem
