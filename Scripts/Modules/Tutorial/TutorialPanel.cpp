/*
 * Draws a lesson's dim, glow and hand, and brings up the close button later. PointAt and Glow only
 * store what to follow; Follow places the parts, at once and again in each LateFrame. The close
 * button stands on a root outside the panel, so showing, hiding and destroying each have to deal
 * with it separately. A press on it only raises CloseRequested, and a listener has to hide the
 * panel.
 */
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanelController.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Tutorial {
namespace {

constexpr float DimFadeSeconds = 0.15f;
// Added on each side: a control of 200 by 100 gets a glow of 460 by 360.
constexpr float GlowBeyond = 130;  // layout pixels around the lifted control
constexpr float CloseButtonMargin = 48;
constexpr int OverlayOrder = 100;  // above the holders, below the ad screen
constexpr int CurtainOrder = 0, AboveRaisedEnemies = 9'999;

}  // namespace

// The dim takes order 100 and the hand 102, which leaves 101 free for the lifted control.
void OverlayTutorialPanel::Build() { TutorialPanel::Build(OverlayOrder, OverlayOrder + 2, MenuDim); }

void ScreenSpaceTutorialPanel::Build() { TutorialPanel::Build(CurtainOrder, AboveRaisedEnemies, BattleDim); }

void TutorialPanel::Build(int order, int handOrder, float dim) {
  showDuration = hideDuration = DimFadeSeconds;
  holdsEscape = true;
  Object().Add<Canvas>(CanvasKind::Below, order);
  _shade = AddShade(Object(), Paint::Navy.WithAlpha(dim));
  _glow =
      AddGlow(Object(), Paint::Brass, {{0, 0.8f}, {0.5f, 0.4f}, {1, 0}}).Inactive().Object().Get<UIRect>();
  UIRect& pointer = AddBox(Object(), EnumName(ViewName::TutorialPointer));
  pointer.Object().Add<Canvas>(CanvasKind::Below, handOrder);
  _hand = AddTutorialHand(pointer).Inactive();

  // A canvas of its own keeps it above everything, and out of the panel's group.
  _closeButtonCanvasRoot = World::Current().Scenes().Permanent().AddRoot("Tutorial Close Canvas");
  // The root is not in the panel's tree, so it is handed the panel's services.
  _closeButtonCanvasRoot->SetServices(Object().Services());
  // As a window's, it lets hits through from the moment when the lesson closes.
  _closeButtonCanvasRoot->Add<UIGroup>();
  Canvas& canvas =
      AddCanvas(*_closeButtonCanvasRoot, "Overlay", CanvasKind::Overlay, CloseButtonSortingOrder);
  // Build keeps it out of CloseButtons, whose clicks hide the window directly without asking the
  // lesson.
  escapeButton = closeButton = AddIconButton(canvas, ButtonKind::Neutral, "icons/close").Top(164);
  closeButton->Name("close lesson").showDuration = DimFadeSeconds;
  closeButton->OnClicked.Always([this] { CloseRequested(); });
}

void TutorialPanel::Destroyed() {
  BaseWindow::Destroyed();
  // It is no child of the panel and would otherwise outlive it.
  if (_closeButtonCanvasRoot) _closeButtonCanvasRoot->Destroy();
}

// ---- showing

Wait TutorialPanel::ShowAsync() {
  // Each show starts the wait anew, so a lesson that takes over an open panel also begins without
  // the button.
  HideCloseButton();
  _closeButtonDelay = ShowCloseButtonLater();
  Run(_closeButtonDelay, "The way out of a lesson");
  return BaseWindow::ShowAsync();
}

Wait TutorialPanel::HideAsync() {
  HideCloseButton();
  return BaseWindow::HideAsync();
}

void TutorialPanel::HideImmediately() {
  HideCloseButton();
  BaseWindow::HideImmediately();
}

void TutorialPanel::HideCloseButton() {
  // The delay ends first, or it could still bring the button up over a hidden panel.
  _closeButtonDelay.End();
  if (!closeButton) return;
  closeButton->HideImmediately();
  _closeButtonCanvasRoot->Get<UIGroup>().BlocksHits = false;
}

Task<> TutorialPanel::ShowCloseButtonLater() {
  co_await RealSeconds(CloseButtonDelay);
  // The button may have been destroyed during the wait.
  if (!closeButton) co_return;
  PlaceCloseButton();
  _closeButtonCanvasRoot->Get<UIGroup>().BlocksHits = true;
  closeButton->Show();
}

// On the right, or on the left where a page has its own there.
void TutorialPanel::PlaceCloseButton() {
  closeButton->Right(CloseButtonMargin);
  // Measured once at the right-hand spot, so the outcome doesn't depend on the order of the
  // windows.
  const Bounds area = closeButton->ButtonRect().AreaInWindow();
  for (const OpenedWindow& opened : _windows->OpenedWindows())
    for (const Ref<BaseButton>& other : opened.Window->CloseButtons)
      if (other && other->IsActive() && other->ButtonRect().AreaInWindow().Touches(area))
        closeButton->Left(CloseButtonMargin);
}

void TutorialPanel::SetDim(float strength, bool fades) {
  // A fade still running would go on overwriting the new strength.
  _dimFade.Kill();
  if (fades)
    _dimFade = TweenAlpha(*_shade, strength, DimFadeSeconds).Unscaled();
  else
    _shade->Tint.a = strength;
}

// ---- the hand

void TutorialPanel::PointAt(Place place, std::optional<float> angle) {
  _place = std::move(place);
  _hand->Angle = angle;
  Follow();
}

void TutorialPanel::Glow(const UIRect& behind) {
  _glowing = behind;
  Follow();
}

void TutorialPanel::HidePointer() {
  _place = {};
  _glowing = nullptr;
  Follow();
}

std::optional<Vec2> TutorialPanel::Fingertip() const {
  if (!IsShown() || !_hand->Object().IsActive()) return std::nullopt;
  return _hand->Object().Get<UIRect>().ToWindow({});
}

void TutorialPanel::Follow() {
  auto& panel = Object().Get<UIRect>();
  // Asked anew each time, so the hand keeps up with a moving target and hides once there is no
  // place.
  std::optional<Vec2> place = _place ? _place() : std::nullopt;
  _hand->Object().SetActive(place.has_value());
  if (place) _hand->Center(panel.FromWindow(*place));

  _glow->Object().SetActive(bool(_glowing));
  if (!_glowing) return;
  Bounds area = _glowing->AreaInWindow();
  // Both corners are converted before subtracting, so the panel's origin cancels out and a size in
  // its own units remains.
  Vec2 size = panel.FromWindow(area.max) - panel.FromWindow(area.min);
  _glow->Size(size + Vec2{GlowBeyond, GlowBeyond} * 2).Center(panel.FromWindow(area.Center()));
}

}  // namespace Game::inline Tutorial
