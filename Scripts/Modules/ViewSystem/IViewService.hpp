#pragma once
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"

namespace Game::inline ViewSystem {

// Where every feature gets its windows and panels from. Each exists at most once, from the first request
// until it is destroyed, and is hidden at first.
//
//   _views->GetView<BadConnectionPanel>(ViewName::BadConnection)->Show();
class IViewService {
 public:
  virtual ~IViewService() = default;

  // Nothing if it is there as another type.
  template <class T>
  T* GetView(ViewName viewName) {
    return GetView<T>(_container, viewName);
  }
  // With the services of a scene, if it is made now: then it ends with that container.
  template <class T>
  T* GetView(Container& container, ViewName viewName) {
    if (BaseUIItem* view = FindView(viewName)) return dynamic_cast<T*>(view);
    return &dynamic_cast<T&>(CreateView(container, viewName));
  }
  virtual void DestroyView(ViewName viewName) = 0;

 protected:
  virtual BaseUIItem* FindView(ViewName viewName) = 0;
  virtual BaseUIItem& CreateView(Container& container, ViewName viewName) = 0;

 private:
  Container& _container = *Container::Current();
};

}  // namespace Game::inline ViewSystem
