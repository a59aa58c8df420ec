#pragma once
#include "Scripts/GeneralServices/Audio/MixerLowpassController.hpp"

namespace Game::inline Sounds {

// Muffles the music while windows are open that want it: in the menus all of them, on the road only those
// that muffle there, too.
class PopupMusicFilter {
 public:
  void PopupOpened(bool muffleInGameplay);
  void PopupClosed(bool muffleInGameplay);
  void SetGameplayState(bool isInGameplay);
  void Reset();  // forgets all windows and opens the filters at once

 private:
  void Update();

  Inject<MixerLowpassController> _lowpass;
  int _openedPopupsCount = 0;
  int _gameplayPopupsCount = 0;
  bool _isInGameplay = false;
  bool _isFilterApplied = false;
};

}  // namespace Game::inline Sounds
