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
    return dynamic_cast<T*>(&Get(nullptr, viewName));
  }
  // With the services of a scene, if it is made now. It ends with that container.
  template <class T>
  T* GetView(Container& container, ViewName viewName) {
    return dynamic_cast<T*>(&Get(&container, viewName));
  }
  virtual void DestroyView(ViewName viewName) = 0;

 protected:
  virtual BaseUIItem& Get(Container* container, ViewName viewName) = 0;
};

}  // namespace Game::inline ViewSystem
