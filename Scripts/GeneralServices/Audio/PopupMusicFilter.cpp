/*
 * Keeps two counts of open windows, of all and of those that muffle in gameplay too, and closes
 * the music's lowpass while the count that fits the present state is above zero. Openings,
 * closings and changes of state all end in Update, which decides.
 */
#include "Scripts/GeneralServices/Audio/PopupMusicFilter.hpp"

namespace Game::inline Sounds {
namespace {

constexpr float FADE_DURATION = 0.4f;  // seconds

}  // namespace

void PopupMusicFilter::PopupOpened(bool muffleInGameplay) {
  ++_openedPopupsCount;
  if (muffleInGameplay) ++_gameplayPopupsCount;
  Update();
}

void PopupMusicFilter::PopupClosed(bool muffleInGameplay) {
  _openedPopupsCount = std::max(_openedPopupsCount - 1, 0);
  if (muffleInGameplay) _gameplayPopupsCount = std::max(_gameplayPopupsCount - 1, 0);
  // Without this bound, closings that don't match their openings could leave a gameplay window
  // counted when none is open.
  _gameplayPopupsCount = std::min(_gameplayPopupsCount, _openedPopupsCount);
  Update();
}

void PopupMusicFilter::SetGameplayState(bool isInGameplay) {
  _isInGameplay = isInGameplay;
  Update();
}

void PopupMusicFilter::Update() {
  bool muffled = (_isInGameplay ? _gameplayPopupsCount : _openedPopupsCount) > 0;
  // The mixer hears only of changes: a second window, from 1 to 2, starts no new fade.
  if (std::exchange(_isFilterApplied, muffled) != muffled) _lowpass->SetMusicMuffled(muffled, FADE_DURATION);
}

void PopupMusicFilter::Reset() {
  _openedPopupsCount = _gameplayPopupsCount = 0;
  _isInGameplay = _isFilterApplied = false;
  _lowpass->SetMusicMuffled(false, 0);
}

}  // namespace Game::inline Sounds
