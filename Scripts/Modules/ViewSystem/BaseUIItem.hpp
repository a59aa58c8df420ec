#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// A piece of the interface that can be shown and hidden, through the UIGroup that its object must have. Fades
// run on real time, also while the game is paused.
class BaseUIItem : public Component {
 public:
  Event<> OnShowing;  // a fade in begins: what arrives on its own starts now
  Event<> OnShown;    // each time it is fully there
  Event<> OnHidden;   // each time it is fully gone

  // ---- set by its template
  float showDuration = 0, hideDuration = 0;  // seconds
  Ref<SceneObject> bumpScaleTarget;          // jumps into place at each show, if there is one

  // True from the start of a show to the start of a hide.
  bool IsShown() const { return _isShown; }
  bool IsInit() const { return _isInit; }
  // Done by itself when the template stands. Only a template that shows or hides its item calls it earlier.
  void Init();

  // They may be awaited until the fade has ended, or until another one takes its place.
  virtual Wait ShowAsync() { return Fade(true); }
  virtual Wait HideAsync() { return Fade(false); }
  virtual void ShowImmediately() { SetAtOnce(true); }
  virtual void HideImmediately() { SetAtOnce(false); }
  // The same without waiting.
  void Show() { ShowAsync(); }
  void Hide() { HideAsync(); }
  // Over when it has begun to hide, or is destroyed.
  Wait UntilClosed();

 protected:
  // Once, when the whole template stands: widgets are wired here. An override calls the base's first.
  virtual void OnAwake() {}

  void Created() final { Init(); }
  UIGroup& CanvasGroup() const { return *_canvasGroup; }

 private:
  Tween Fade(bool state);
  void SetAtOnce(bool state);
  void SetCanvasGroupState(bool state);

  Ref<UIGroup> _canvasGroup;
  bool _isShown = false, _isInit = false;
};

}  // namespace Game::inline ViewSystem
