/*
 * Plays the queued unlocks one after another. PlayPending takes the first page, marks it as
 * started and has Play show the panel and fly the icon to the tab. A scope guard then opens the
 * tab and completes the page, so this also happens when the tab is missing, an error is thrown or
 * the token is cancelled.
 */
#include "Features/Global/UI/Toolbar/ToolbarUnlockAnimationController.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Pages {
namespace {

constexpr float HoldSeconds = 0.6f, WindupDuration = 0.18f, FlightDuration = 0.5f;
constexpr float WindupScale = 1.25f;
constexpr float WindupLift = 40;                 // layout pixels
constexpr float WindupTilt = 4, FlightTilt = 8;  // degrees

// The icon's scale at which it is as wide on the screen as the target.
float GetScaleToFit(const UIRect& icon, const UIRect& target) {
  // The icon's own scale is the result, so only its parent's scale counts here. An icon 340 wide
  // under a parent of scale 1 needs 124 * 1.1 / 340, about 0.4, for a target 124 wide at scale
  // 1.1.
  float width = icon.Size().x * icon.Object().Parent()->WorldScale().x;
  return width > 0 ? target.Size().x * target.Object().WorldScale().x / width : 1;
}

}  // namespace

Task<> ToolbarUnlockAnimationController::PlayPending(Ref<ToolbarView> toolbar, CancelToken token) {
  if (_isPlaying) co_return;
  _isPlaying = true;
  ScopeGuard idle([this] { _isPlaying = false; });
  // The queue is read anew in each round. StartUnlockAnimation must remove the front page, or the
  // same one would come again.
  while (toolbar && !token.IsCancelled() && !_toolbarService->PendingUnlockAnimations().empty()) {
    const PageId page = _toolbarService->PendingUnlockAnimations().front();
    Ref<ToolbarItemBehaviour> item = toolbar->GetItem(page);
    _toolbarService->StartUnlockAnimation(page);
    // Runs at the end of each round, also after continue. The tab is opened before those who wait
    // for the page go on.
    ScopeGuard complete([&] {
      if (toolbar) toolbar->SetLocked(page, false);
      _toolbarService->CompleteUnlockAnimation(page);
    });
    if (!item) continue;
    try {
      co_await Play(item, token);
    } catch (const std::exception& error) {
      Log::ViewSystem::Error("The unlock of the page {0} can't be shown: {1}", page, error.what());
    }
    if (item && !token.IsCancelled()) item->PlayUnlockParticles();
  }
}

Task<> ToolbarUnlockAnimationController::Play(Ref<ToolbarItemBehaviour> item, CancelToken token) {
  {
    // The inner block drops this hold before the panel opens, whose skip button has to take a
    // press.
    TouchHold hold(*_uiFactory);
    if (!co_await _flights->UntilAtRest().With(token).Completed() || !item) co_return;
  }
  ScopeGuard destroy([this] { _viewService->DestroyView(ViewName::ToolbarUnlockPanel); });
  Ref panel = _viewService->GetView<ToolbarUnlockPanel>(ViewName::ToolbarUnlockPanel);
  Promised<bool> skipped;
  Connection skip = panel->SkipButton->OnClicked.Connect([&skipped] { skipped.Set(true); });
  // Ends with the step, a skip or a cancel, and gives false for a cancel. The promise stays set,
  // so one press passes all the steps that are left.
  auto play = [&](const Wait& step) { return Wait(Any(step, skipped.Get())).With(token).Completed(); };

  panel->Setup(item->Page.largeIcon, item->LocalizedName());
  _audioService->PlaySound(UISoundType::CardSpawn);
  co_await play(panel->ShowAsync());
  co_await play(Seconds(HoldSeconds));
  if (token.IsCancelled() || !panel || !item) co_return;

  panel->HideBackground();
  Tween flight = CreateFlight(panel->Icon->Rect(), item->TabIconRect());
  // After a skip the flight jumps to its end; after a cancel it is left as it is, since the panel
  // is destroyed on return.
  if (co_await play(flight)) flight.Complete();
}

Tween ToolbarUnlockAnimationController::CreateFlight(UIRect& icon, const UIRect& target) {
  SceneObject& flyer = icon.Object();
  // In the icon's own space, which keeps its measure when the window changes.
  const Vec2 goal = flyer.Parent()->ToLocal(target.Object().Position().XY());
  const float direction = goal.x >= flyer.LocalPosition().x ? 1 : -1;
  // Sideways motion starts fast and vertical motion starts slowly, so the path is a curve. For a
  // goal to the right the tilts are 4 and then -8 degrees.
  return Sequence(flyer)
      .Append(TweenMoveLocalY(flyer, flyer.LocalPosition().y + WindupLift, WindupDuration))
      .Join(TweenScale(flyer, flyer.LocalScale() * WindupScale, WindupDuration))
      .Join(TweenTurn(flyer, direction * WindupTilt, WindupDuration))
      .Append(TweenMoveLocalX(flyer, goal.x, FlightDuration).Ease(Ease::OutSine))
      .Join(TweenMoveLocalY(flyer, goal.y, FlightDuration).Ease(Ease::InCubic))
      .Join(TweenScale(flyer, GetScaleToFit(icon, target), FlightDuration).Ease(Ease::InQuad))
      .Join(TweenTurn(flyer, direction * -FlightTilt, FlightDuration).Ease(Ease::InQuad))
      .Call([&audio = *_audioService] { audio.PlaySound(UISoundType::SmallReward); })
      .Unscaled();
}

}  // namespace Game::inline Pages
