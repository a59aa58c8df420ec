/*
 * Turns the view config into lookups by name. The constructor numbers the rows, and Get goes from
 * name to number to row. An unknown view gives -1 from GetSiblingIndex but an exception from Get.
 */
#include "Scripts/Modules/ViewSystem/ViewStorage.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline ViewSystem {

ViewStorage::ViewStorage() {
  // The size before the insertion is the number: the first view gets 0, the second 1.
  for (const ViewData& view : _config->Views)
    if (!_siblingIndexes.try_emplace(view.ViewName, int(_siblingIndexes.size())).second)
      throw std::logic_error("the view " + EnumName(view.ViewName) + " is listed twice");
  for (const TemplateViewData& item : _config->MultipleInstanceViewData)
    _templates.try_emplace(item.ViewName, Template{EnumName(item.ViewName), item.Build});
}

Wait ViewStorage::WarmUp() {
  _pictures = PictureGroup("interface");
  return _pictures.Loaded();
}

const ViewData& ViewStorage::Get(ViewName viewName) const {
  int index = GetSiblingIndex(viewName);
  // Has to come before the cast, which would turn -1 into a huge index.
  if (index < 0) throw std::out_of_range("there is no view " + EnumName(viewName));
  return _config->Views[size_t(index)];
}

const Template* ViewStorage::GetTemplate(ViewTemplateName templateName) const {
  auto found = _templates.find(templateName);
  return found != _templates.end() ? &found->second : nullptr;
}

int ViewStorage::GetSiblingIndex(ViewName viewName) const {
  auto found = _siblingIndexes.find(viewName);
  return found != _siblingIndexes.end() ? found->second : -1;
}

}  // namespace Game::inline ViewSystem
