/*
 * Declares the storage that finds views and templates by name and loads the interface's pictures.
 * The maps are filled once, in the constructor, so pointers from GetTemplate stay valid as long as
 * the storage.
 */
#pragma once
#include <map>

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Scene/Template.hpp"
#include "Scripts/Modules/ViewSystem/IViewStorage.hpp"

namespace Game::inline ViewSystem {

class ViewStorage final : public IViewStorage {
 public:
  // A view that is listed twice is a programming error.
  ViewStorage();

  Wait WarmUp() override;
  const ViewData& Get(ViewName viewName) const override;
  const Template* GetTemplate(ViewTemplateName templateName) const override;
  int GetSiblingIndex(ViewName viewName) const override;

 private:
  Inject<ViewConfig> _config;
  PictureGroup _pictures;
  std::map<ViewName, int> _siblingIndexes;
  std::map<ViewTemplateName, Template> _templates;
};

}  // namespace Game::inline ViewSystem
