/*
 * Remembers created views by their row in the view list. CreateView enters a view, hides it and
 * ties it to the end of its container; FindView gives it out until its destruction begins.
 */
#include "Scripts/Modules/ViewSystem/ViewService.hpp"

namespace Game::inline ViewSystem {

BaseUIItem* ViewService::FindView(ViewName viewName) {
  auto found = _createdViews.find(_viewStorage->GetSiblingIndex(viewName));
  if (found == _createdViews.end()) return nullptr;
  BaseUIItem* view = found->second.item.Get();
  return view && !view->Object().IsBeingDestroyed() ? view : nullptr;
}

BaseUIItem& ViewService::CreateView(Container& container, ViewName viewName) {
  BaseUIItem& view = _uiFactory->Create(container, viewName);
  _createdViews[_viewStorage->GetSiblingIndex(viewName)] = {
      view, container.OnEnd.Connect([this, viewName] { DestroyView(viewName); })};
  view.HideImmediately();
  ArrangeHolder(*view.Object().Parent());
  return view;
}

void ViewService::ArrangeHolder(const SceneObject& holder) {
  // Views with the indexes 3, 7 and 12 in one holder get the places 0, 1 and 2.
  size_t place = 0;
  for (auto& [index, view] : _createdViews)
    if (view.item && view.item->Object().Parent() == &holder) view.item->Object().SetSiblingIndex(place++);
}

void ViewService::DestroyView(ViewName viewName) {
  // The extracted entry keeps its connection until the function returns, even when that connection
  // has made the call.
  auto created = _createdViews.extract(_viewStorage->GetSiblingIndex(viewName));
  if (created && created.mapped().item) created.mapped().item->Object().Destroy();
}

}  // namespace Game::inline ViewSystem
