/*
 * Listens for windows being shown and hidden, and reports those that muffle to the audio service.
 * The list of reported windows keeps openings and closings in pairs.
 */
#include "Scripts/GeneralServices/Audio/WindowSoundMuffler.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Sounds {

// Uses _registry, which is ready here because it is declared before the connections.
WindowSoundMuffler::WindowSoundMuffler()
    : _onShown(_registry->WindowShown.Connect(this, &WindowSoundMuffler::OnShown)),
      _onHidden(_registry->WindowHidden.Connect(this, &WindowSoundMuffler::OnHidden)) {}

void WindowSoundMuffler::OnShown(const OpenedWindow& opened) {
  const Ref<BaseWindow>& window = opened.Window;
  if (!window->MuffleSound() || Contains(_muffling, window)) return;
  _muffling.push_back(window);
  _audio->PopupFilterSounds(window->MuffleSoundInGameplay());
}

void WindowSoundMuffler::OnHidden(const OpenedWindow& opened) {
  // Goes by the list and not by MuffleSound: a window that was never reported erases nothing, and
  // so closes nothing.
  if (std::erase(_muffling, opened.Window))
    _audio->PopupDisableFilter(opened.Window->MuffleSoundInGameplay());
}

}  // namespace Game::inline Sounds
