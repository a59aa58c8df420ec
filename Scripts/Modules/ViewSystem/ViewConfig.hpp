#pragma once
#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIRect.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"
#include "Scripts/Modules/ViewSystem/WindowCounters.hpp"

namespace Game::inline ViewSystem {

// Builds a view or a small piece of one: its class adds the elements in its member Build().
//
//   class BadConnectionPanel final : public BaseWindow {
//    public:
//     void Build();
//   };
template <class Item>
void BuildItem(SceneObject& root) {
  if (!root.Find<UIRect>()) root.Add<UIRect>().Fill();
  root.Add<UIGroup>();
  root.Add<Item>().Build();
}

using BuildView = void (*)(SceneObject& root);

struct ViewData {
  enum ViewName ViewName;
  ViewHolderType Holder;
  BuildView Build;
  WindowCounters Counters = {};
};

struct TemplateViewData {
  ViewTemplateName ViewName;
  BuildView Build;
  int PoolSize = -1;  // so many are made in advance for each level; -1: it has no pool
};

// All views, in the order in which they are drawn within their layer, and the small pieces.
struct ViewConfig {
  std::vector<ViewData> Views;
  std::vector<TemplateViewData> MultipleInstanceViewData;
};

// The views of the game. A new one is a row in ViewConfig.cpp.
struct ShippedViewConfig : ViewConfig {
  ShippedViewConfig();
};

}  // namespace Game::inline ViewSystem
