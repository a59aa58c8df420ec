#include "Scripts/GeneralServices/Ads/AdScreen.hpp"

#include "Engine/Scene/Template.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline Ads {
namespace {

constexpr float LengthOfAd = 5, LateSeconds = 0.5f;  // real seconds
constexpr int AboveAllViews = 900;                   // but below the loading screen

}  // namespace

void AdScreen::Build() {
  muffleSoundOnShow = muffleSoundInGameplay = true;
  holdsEscape = true;  // also against a lesson beneath it
  AddShade(Object(), Paint::Navy);
  AddScreen(*this, Text(Localization::Common::REWARD));
  AddRays(Object(), Paint::Brass.WithAlpha(0.22f), 12).CenterY(160).Size({1300, 1300});
  AddPicture(Object(), "icons/ad").CenterY(160).Size({320, 320});

  UIRect& below = AddBox(Object(), "below").Bottom(420).Size({640, 200});
  _bar = AddBar(below, BarKind::Brass, 60).Bottom();
  _secondsLeft = AddText(below, Style::Victory, "").Top(0).Size({300, 120});
  _close = AddIconButton(Object(), ButtonKind::Neutral, "icons/close", 108).Right(48).Top(48);
  escapeButton = _close;
}

Task<bool> AdScreen::Watch(AdKind kind) {
  if (kind == AdKind::Interstitial)
    Object().FindBelow<UIText>()->SetText(Text(Localization::Stops::AD_BREAK));
  bool closed = false;
  _close->OnClicked.Set([&closed] { closed = true; });
  auto isOver = [&] { return closed || !IsShown(); };  // whoever hides it must not leave the game paused
  float left = LengthOfAd;
  for (; left > 0 && !isOver(); left -= World::Current().Clock().UnscaledFrameSeconds()) {
    _bar->SetValue(1 - left / LengthOfAd);
    _secondsLeft->SetText(std::to_string(int(std::ceil(left))));
    co_await NextFrame();
  }
  co_return !isOver();
}

void AdScreenPresenter::Initialize() {
  _backend->SetAdScreen([this](AdKind kind, auto onClosed) { Run(Show(kind, onClosed), "Showing an ad"); });
}

Task<> AdScreenPresenter::Show(AdKind kind, std::function<void(bool earned)> onClosed) {
  GamePause pause(*_timeScale);
  Canvas& canvas = AddCanvas(World::Current().Scenes().Permanent().AddRoot("Ad"), "Ad", CanvasKind::Overlay,
                             AboveAllViews);
  auto& screen = Instantiate<AdScreen>({"AdScreen", BuildItem<AdScreen>},
                                       {.Parent = &canvas.Object(), .Services = &_container});
  screen.HideImmediately();
  screen.Show();
  ScopeGuard end([ad = Ref(canvas.Object().Parent())] {
    if (ad) ad->Destroy();
  });
  bool earned = co_await screen.Watch(kind);
  // It fades over the answer. Who reaches for its X then would press what lies below, which is the pause in a
  // battle, so its place takes all presses for a moment longer.
  screen.Hide();
  AddWideHitArea(canvas);
  pause.End();
  onClosed(earned);
  co_await RealSeconds(LateSeconds);
}

}  // namespace Game::inline Ads
