#pragma once
#include "Scripts/Modules/Kinds/SkillsPopUpTab.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline SkillsPopUps {

// Shows what the run has built so far: its buffs and its train.
class ISkillsPopUpController {
 public:
  virtual ~ISkillsPopUpController() = default;

  // It closes with the window that opens it, at the latest. Without its close button it has no shade either,
  // and so becomes a part of that window's screen.
  virtual void Show(BaseWindow& opener, bool showCloseButton, SkillsPopUpTab initialTab) = 0;
  virtual void Hide() = 0;
};

}  // namespace Game::inline SkillsPopUps
