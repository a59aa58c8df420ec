#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"

namespace Game::inline ViewSystem {

class BaseWindow;

struct OpenedWindow {
  enum ViewName ViewName;  // as it was called when it opened
  Ref<BaseWindow> Window;
};

// The windows that are open now, in the order in which they opened: the last one is in front.
class IWindowRegistry {
 public:
  virtual ~IWindowRegistry() = default;

  Event<const OpenedWindow&> WindowShown, WindowHidden;

  virtual const std::vector<OpenedWindow>& OpenedWindows() const = 0;
  // Whether one that has closed can still be seen.
  virtual bool IsAnyFadingOut() const = 0;
  // Once for each show: a window that is open already isn't added again.
  virtual void Register(BaseWindow& window) = 0;
  virtual void Unregister(BaseWindow& window) = 0;
  // Hides all at once, but those that outlive scenes: before a scene ends with the services that they call.
  virtual void CloseAll() = 0;

  // What Escape does: presses the way out of the last window whose way out can be tapped now. False if there
  // is none.
  virtual bool CloseLast() = 0;
};

}  // namespace Game::inline ViewSystem
