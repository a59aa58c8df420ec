#pragma once

#include "Scripts/Modules/Tutorial/TutorialHand.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Tutorial {

class BaseTutorialPanelController;

// The dim of a lesson, with the hand and a close button that comes after a while, so that the player can
// always leave. Lessons drive it through a controller.
class TutorialPanel : public BaseWindow {
 public:
  static constexpr float CloseButtonDelay = 5;  // real seconds
  static constexpr int CloseButtonSortingOrder = 32767;

  Event<> CloseRequested;
  Ref<BaseButton> closeButton;
  // All lessons share the window. Only the controller that showed it last may change it.
  Ref<BaseTutorialPanelController> Owner;

  int SortingOrder() const { return Object().Get<Canvas>().Order(); }
  void SetDim(float strength, bool fades = false);
  void SetBlocksHits(bool blocks) { CanvasGroup().BlocksHits = blocks; }

  // The hand follows that place of the window, which is asked in each frame. It hides when there is none.
  using Place = std::function<std::optional<Vec2>()>;
  void PointAt(Place place, std::optional<float> angle = {});
  // The glow lies behind this element, until the hand is hidden.
  void Glow(const UIRect& behind);
  void HidePointer();
  // In the window, while the hand is shown.
  std::optional<Vec2> Fingertip() const;

  Wait ShowAsync() override;
  Wait HideAsync() override;
  void HideImmediately() override;

 protected:
  void Build(int order, int handOrder, float dim);
  void LateFrame() override { Follow(); }
  void Destroyed() override;

 private:
  void Follow();
  void HideCloseButton();
  Task<> ShowCloseButtonLater();
  void PlaceCloseButton();

  Ref<UIPicture> _shade;
  Ref<UIRect> _glow;
  Ref<const UIRect> _glowing;
  Ref<TutorialHand> _hand;
  Ref<SceneObject> _closeButtonCanvasRoot;
  Place _place;
  Tween _dimFade;
  Task<> _closeButtonDelay;
  Inject<IWindowRegistry> _windows;
};

// Above all windows, for lessons about a control.
class OverlayTutorialPanel final : public TutorialPanel {
 public:
  static constexpr float MenuDim = 0.8f;
  void Build();
};

// The curtain between the world and the enemies that a lesson raises. The HUD lies above it.
class ScreenSpaceTutorialPanel final : public TutorialPanel {
 public:
  static constexpr float BattleDim = 0.72f;
  void Build();
};

}  // namespace Game::inline Tutorial
