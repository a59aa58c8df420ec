#pragma once
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline ViewSystem {

// What the list of views says about each of them.
class IViewStorage {
 public:
  virtual ~IViewStorage() = default;

  // Loads what all views are drawn with.
  virtual Wait WarmUp() = 0;
  // An unknown name is a programming error.
  virtual const ViewData& Get(ViewName viewName) const = 0;
  // Nothing if there is none.
  virtual const Template* GetTemplate(ViewTemplateName templateName) const = 0;
  ViewHolderType GetViewHolderType(ViewName viewName) const { return Get(viewName).Holder; }
  // Its place in the list, or -1.
  virtual int GetSiblingIndex(ViewName viewName) const = 0;
};

}  // namespace Game::inline ViewSystem
