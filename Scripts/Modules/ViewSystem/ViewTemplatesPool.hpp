/*
 * Declares the pools of view templates, held in a map by template name and filled from the view
 * config.
 */
#pragma once
#include <map>

#include "Scripts/Modules/ViewSystem/IViewTemplatesPool.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline ViewSystem {

class ViewTemplatesPool final : public IViewTemplatesPool {
 public:
  void Setup() override;
  void Cleanup() override;
  SceneObject& Get(ViewTemplateName templateName) override;

 private:
  Inject<ViewConfig> _viewConfig;
  // Taken at construction, and handed to each pool in Setup.
  Container* _container = Container::Current();
  std::map<ViewTemplateName, SceneObjectPool<SceneObject>> _pools;
};

}  // namespace Game::inline ViewSystem
