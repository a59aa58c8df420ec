/*
 * Keeps the open windows in the order in which they registered and tells about each that comes or
 * goes. A window that leaves the list while still visible is remembered apart, so others can ask
 * whether something is fading. CloseAll and CloseLast only ask the windows to close.
 */
#include "Scripts/Modules/ViewSystem/WindowRegistry.hpp"

#include "Engine/UI/Pointer.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"
#include "Scripts/Modules/ViewSystem/OutlivesScenes.hpp"

namespace Game::inline ViewSystem {
namespace {

BaseButton* WayOut(const BaseWindow& window) {
  if (window.escapeButton) return window.escapeButton.Get();
  return window.CloseButtons.empty() ? nullptr : window.CloseButtons.front().Get();
}

// Seen, and with nothing in front of it.
bool CanBeTapped(const BaseButton& button) {
  if (!button.IsVisibleAndInteractable()) return false;
  Touchable* hit = Pointer::FindTouchable(button.ButtonRect().AreaInWindow().Center());
  return hit && &hit->Object() == &button.Object();
}

// A window counts while it is no longer shown but its group still has some alpha. An empty
// reference or a window without a group counts as gone.
bool IsFadingOut(const Ref<BaseWindow>& window) {
  auto* group = window && !window->IsShown() ? window->Object().Find<UIGroup>() : nullptr;
  return group && group->Alpha > 0;
}

}  // namespace

bool WindowRegistry::IsAnyFadingOut() const { return std::ranges::any_of(_fadingOut, IsFadingOut); }

std::vector<OpenedWindow>::iterator WindowRegistry::Find(const BaseWindow& window) {
  return std::ranges::find_if(_openedWindows, [&](auto& opened) { return opened.Window == &window; });
}

void WindowRegistry::Register(BaseWindow& window) {
  if (Find(window) != _openedWindows.end()) return;
  OpenedWindow opened{window.ViewName(), window};
  _openedWindows.push_back(opened);
  WindowShown(opened);
}

void WindowRegistry::Unregister(BaseWindow& window) {
  auto found = Find(window);
  if (found == _openedWindows.end()) return;
  // Copied, since erase invalidates the iterator and WindowHidden needs the entry afterwards.
  OpenedWindow closed = *found;
  _openedWindows.erase(found);
  // Drops the finished ones first, so the list doesn't grow with each closed window.
  std::erase_if(_fadingOut, std::not_fn(IsFadingOut));
  if (IsFadingOut(closed.Window)) _fadingOut.push_back(closed.Window);
  WindowHidden(closed);
}

void WindowRegistry::CloseAll() {
  // Goes through a copy, since hiding a window may unregister it and change the list meanwhile.
  for (const OpenedWindow& opened : std::vector(_openedWindows))
    if (opened.Window && !opened.Window->Object().Find<OutlivesScenes>()) opened.Window->HideImmediately();
}

bool WindowRegistry::CloseLast() {
  bool isHeld = std::ranges::any_of(_openedWindows, [](auto& opened) { return opened.Window->holdsEscape; });
  // Newest first. While some window holds escape, those that don't are passed over.
  for (size_t i = _openedWindows.size(); i-- > 0;) {
    if (isHeld && !_openedWindows[i].Window->holdsEscape) continue;
    if (auto* inner = _openedWindows[i].Window->Object().FindBelow<ClosesOnEscape>())
      return inner->Close(), true;
    BaseButton* button = WayOut(*_openedWindows[i].Window);
    // A missing or covered button doesn't end the search, the next window behind gets its turn.
    if (!button || !CanBeTapped(*button)) continue;
    button->Click();
    return true;
  }
  return false;
}

}  // namespace Game::inline ViewSystem
