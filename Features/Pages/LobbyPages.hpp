#pragma once
#include <span>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PageId.hpp"
#include "Scripts/Modules/ViewSystem/IPageController.hpp"

namespace Game::inline Pages {

// A tab of the toolbar, and what it leads to.
struct LobbyPage {
  PageId id;
  std::string_view icon, largeIcon;  // on the tab, and while it is being unlocked
  std::string_view nameKey;
  IPageController& (*controller)(Container&) = nullptr;  // the battle page is the lobby's own

  // From left to right.
  static std::span<const LobbyPage> All();
  // Nothing for a page that the lobby doesn't have.
  static const LobbyPage* Find(PageId id);
};

}  // namespace Game::inline Pages
