/*
 * Lets one lesson at a time drive a shared tutorial window. Take enters the controller as the
 * view's Owner and GiveBack clears it; in between, View checks the ownership on each call, so a
 * controller that has lost the window changes nothing in it. The overlay controller forwards dim,
 * hand and glow, while the curtain's controller turns world places into window places and covers
 * the HUD against touches.
 */
#include "Scripts/Modules/Tutorial/TutorialPanelController.hpp"

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Tutorial {

TutorialPanel* BaseTutorialPanelController::View() const {
  return _view && _view->Owner == this ? _view.Get() : nullptr;
}

void BaseTutorialPanelController::Take() {
  _view = _services.Get<IViewService>().GetView<TutorialPanel>(_viewName);
  // The owner changes before the former lesson is closed, so its GiveBack finds no view and
  // doesn't hide the window just shown.
  Ref<BaseTutorialPanelController> former = std::exchange(_view->Owner, this);
  _onClose = _view->CloseRequested.Connect([this] { Close(); });
  _view->HidePointer();
  _view->Show();
  // A lesson that shows its window twice must not close itself.
  if (former && former != this) former->Close();
}

void BaseTutorialPanelController::GiveBack() {
  // Disconnected even when the window is lost, or this lesson would hear the next one's close
  // button. A second call finds no view and returns.
  _onClose.Disconnect();
  TutorialPanel* view = View();
  if (!view) return;
  view->Owner = nullptr;
  view->HidePointer();
  if (!view->Object().IsBeingDestroyed()) view->Hide();
}

// A listener may end the lesson, and this controller with it.
void BaseTutorialPanelController::Close() {
  Ref self(this);
  CloseRequested();
  if (self) GiveBack();
}

void BaseTutorialPanelController::HidePointer() {
  if (View()) View()->HidePointer();
}

// ---- above all windows

void OverlayTutorialPanelController::Show(float dim) {
  Take();
  BlockRaycastState(true);
  // Take may run the former lesson's listeners, so the ownership is checked again.
  if (View()) View()->SetDim(dim);
}

void OverlayTutorialPanelController::FadeDim(float strength) {
  if (View()) View()->SetDim(strength, true);
}

void OverlayTutorialPanelController::BlockRaycastState(bool state) {
  if (View()) View()->SetBlocksHits(state);
}

void OverlayTutorialPanelController::PointAt(const UIRect& target, Vec2 offset,
                                             std::optional<float> rotation) {
  if (!View()) return;
  // The place is asked in later frames, when the target may be gone; the Ref then hides the hand.
  // At a scale of 2, an offset of 10 moves it by 20.
  auto place = [target = Ref(target), offset]() -> std::optional<Vec2> {
    if (!target) return std::nullopt;
    return target->AreaInWindow().Center() + offset * ScreenFit::Current().Scale();
  };
  View()->PointAt(place, rotation);
}

void OverlayTutorialPanelController::Glow(const UIRect& target) {
  if (View()) View()->Glow(target);
}

// ---- the curtain

Task<> TutorialPanelController::Show(float delay) {
  if (delay > 0) co_await Seconds(delay);
  Take();
}

// The HUD lies above every canvas of the camera, so the curtain itself can't keep taps from it.
void TutorialPanelController::BlockRaycastState(bool state) {
  // The old block goes first, so repeated calls never stack two.
  if (_touchBlock) std::exchange(_touchBlock, {})->Destroy();
  if (!state) return;
  SceneObject& hud = _services.Get<IUIFactory>().GetHolder(ViewName::KestrowGamePanel);
  _touchBlock = AddWideHitArea(*hud.Parent()).Name("touch block").Object();
  // Directly after the HUD among its siblings: it covers the HUD, but not what comes later.
  _touchBlock->SetSiblingIndex(hud.SiblingIndex() + 1);
}

void TutorialPanelController::ShowPointer(TutorialPanel::Place worldPlace) {
  if (!View()) return;
  View()->PointAt([&canvas = View()->Object().Get<Canvas>(), worldPlace]() -> std::optional<Vec2> {
    std::optional<Vec2> place = worldPlace();
    return place ? std::optional(canvas.WorldToWindow(*place)) : std::nullopt;
  });
}

void TutorialPanelController::Finish() {
  // The block doesn't depend on owning the window, so it goes even if another lesson has taken
  // that.
  BlockRaycastState(false);
  GiveBack();
}

}  // namespace Game::inline Tutorial
