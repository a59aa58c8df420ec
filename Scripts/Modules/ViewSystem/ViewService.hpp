/*
 * Declares the service that has views made by the factory and remembers them until they are
 * destroyed. Finding, creating and destroying share one map, whose sorting also gives the order of
 * drawing within a holder.
 */
#pragma once
#include <map>

#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IViewStorage.hpp"

namespace Game::inline ViewSystem {

class ViewService final : public IViewService {
 public:
  void DestroyView(ViewName viewName) override;

 private:
  struct CreatedView {
    Ref<BaseUIItem> item;
    Connection containerEnds;
  };
  BaseUIItem* FindView(ViewName viewName) override;
  BaseUIItem& CreateView(Container& container, ViewName viewName) override;
  void ArrangeHolder(const SceneObject& holder);

  Inject<IUIFactory> _uiFactory;
  Inject<IViewStorage> _viewStorage;
  std::map<int, CreatedView> _createdViews;  // by their place in the list of views
};

}  // namespace Game::inline ViewSystem
