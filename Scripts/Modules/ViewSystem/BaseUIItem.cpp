/*
 * Shows and hides an item through its group's alpha and touch flags. Fade gets to
 * SetCanvasGroupState when its tween ends, SetAtOnce directly, and that method raises OnShown or
 * OnHidden.
 */
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Modules/ViewSystem/UITools.hpp"

namespace Game::inline ViewSystem {

void BaseUIItem::Init() {
  if (_isInit) return;
  // Set before OnAwake, so an override that shows or hides the item doesn't start Init again.
  _isInit = true;
  _canvasGroup = Object().Get<UIGroup>();
  _isShown = _canvasGroup->Alpha > 0;
  OnAwake();
}

Wait BaseUIItem::UntilClosed() {
  return Until([item = Ref(this)] { return !item || !item->IsShown(); });
}

Tween BaseUIItem::Fade(bool state) {
  Init();
  _isShown = state;
  // Touches are caught from the start of a show, but Interactable waits for its end.
  _canvasGroup->BlocksHits = state;
  if (!state) _canvasGroup->Interactable = false;
  // An older hide could otherwise finish later and hide the item again.
  KillTweens(*_canvasGroup);
  float duration = state ? showDuration : hideDuration;
  if (state) OnShowing();
  if (bumpScaleTarget) (state ? UITools::BumpScale : UITools::SinkScale)(*bumpScaleTarget, duration);
  if (duration == 0) {
    SetCanvasGroupState(state);
    return {};
  }
  return TweenAlpha(*_canvasGroup, state, duration).Unscaled().OnDone([this, state] {
    SetCanvasGroupState(state);
  });
}

void BaseUIItem::SetAtOnce(bool state) {
  Init();
  KillTweens(*_canvasGroup);
  SetCanvasGroupState(state);
}

void BaseUIItem::SetCanvasGroupState(bool state) {
  _canvasGroup->Interactable = _canvasGroup->BlocksHits = state;
  _canvasGroup->Alpha = state;
  _isShown = state;
  (state ? OnShown : OnHidden)();
}

}  // namespace Game::inline ViewSystem
