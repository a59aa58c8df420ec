/*
 * Puts a pause button near the panel's top right corner and lets the escape key's button be the
 * same one, with quarter-second fades.
 */
#include "Features/PlayerTower/KestrowGamePanel.hpp"

#include "Scripts/Features/Panels/PausePanel/PauseButtonManager.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline PlayerTower {

void KestrowGamePanel::Build() {
  showDuration = hideDuration = 0.25f;
  BaseButton& pause = AddIconButton(Object(), ButtonKind::Neutral, "icons/pause").Top(52).Right(48);
  pause.Object().Add<PauseButtonManager>();
  escapeButton = pause;
}

}  // namespace Game::inline PlayerTower
