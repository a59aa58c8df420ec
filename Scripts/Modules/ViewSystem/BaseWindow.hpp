#pragma once
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"

namespace Game::inline ViewSystem {

class BaseButton;
class IWindowRegistry;

// A view that the registry of open windows knows while it is shown.
class BaseWindow : public BaseUIItem {
 public:
  BaseWindow();

  // ---- set by its template
  std::vector<Ref<BaseButton>> CloseButtons;  // they hide it
  Ref<BaseButton> escapeButton;               // what Escape presses, if not the first of those
  bool holdsEscape = false;                   // Escape reaches no other window while this one is open
  bool muffleSoundOnShow = false;             // the music is dull while it is open
  bool muffleSoundInGameplay = false;         // the same, also on the road

  enum ViewName ViewName() const { return _viewName; }
  void SetViewName(enum ViewName name) { _viewName = name; }  // done by who makes it
  bool MuffleSound() const { return muffleSoundOnShow || muffleSoundInGameplay; }
  bool MuffleSoundInGameplay() const { return muffleSoundInGameplay; }

  Wait ShowAsync() override;
  Wait HideAsync() override;
  void ShowImmediately() override;
  void HideImmediately() override;

 protected:
  void OnAwake() override { AssignCloseButtons(); }
  virtual void AssignCloseButtons();
  void Destroyed() override;  // an override calls this one too

 private:
  Ref<IWindowRegistry> _windowRegistry;  // may be gone before the window is
  enum ViewName _viewName = ViewName::Unknown;
};

// For templates that need no class of their own.
class DefaultWindow final : public BaseWindow {};

}  // namespace Game::inline ViewSystem
