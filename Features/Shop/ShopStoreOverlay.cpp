/*
 * Covers the screen while a store request runs and gives it a limited time. Run starts a timer
 * beside the request; if the timer wins, it cancels the request's token, and Run still waits for
 * the request to end before it returns. The panel is hidden on success, failure and exceptions
 * alike.
 */
#include "Features/Shop/ShopStoreOverlay.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Shop {
namespace {

constexpr float WheelTurnSeconds = 1.6f;

}  // namespace

void ShopLoadingPanel::Build() {
  hideDuration = 0.14f;
  AddShade(Object(), Paint::Navy.WithAlpha(0.9f));
  UIPicture& board = AddPicture(Object(), "panel-board").Size({416, 416});
  AddPicture(board, "countdown-ring").Size({300, 300});
  UIRect& turning = AddBox(board, "turning");
  AddPicture(turning, "countdown-fill").FillAs(PictureFill::Circle, 0.28f).Size({300, 300});
  AddPortrait(turning, "train-wheel", {172, 172});
  // Unscaled, so the wheel keeps turning while the game is paused.
  TweenSpin(turning.Object(), -360, WheelTurnSeconds).Ease(Ease::Linear).Forever().Unscaled();
}

Task<bool> ShopStoreOverlay::Run(std::function<Task<bool>(CancelToken)> request) {
  Ref panel = _views->GetView<ShopLoadingPanel>(ViewName::ShopLoadingPanel);
  panel->ShowImmediately();
  CancelSource timeout;
  Task<> timer = CancelLater(timeout);
  // Declared after the timer and its source, so it stops the timer while the source it would
  // cancel still exists.
  ScopeGuard end([&] {
    timer.End();
    if (panel) panel->Hide();
  });

  Task<bool> running = request(timeout.Token());
  // A request that was cancelled doesn't complete and counts as false; the second await only
  // fetches the result.
  bool result = co_await running.Completed() && co_await running;
  if (!result && timeout.IsCancelled()) Log::Shop::Warn("Store request timed out after {0}s", Timeout);
  co_return result;
}

Task<> ShopStoreOverlay::CancelLater(CancelSource& source) {
  co_await RealSeconds(Timeout);
  source.Cancel();
}

}  // namespace Game::inline Shop
