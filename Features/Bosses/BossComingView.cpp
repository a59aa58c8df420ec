/*
 * Builds a band with an icon and a title, and plays its pass across the screen. Build must run
 * before ShowAnimation, which moves the objects that it stores, and the title stays empty until
 * TitleText is given a text.
 */
#include "Features/Bosses/BossComingView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/Tween/ValueTween.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIPicture.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Bosses {
namespace {

constexpr float SweepSeconds = 0.25f, StaySeconds = 1.5f;
constexpr float SweepWay = 1200;  // pixels

}  // namespace

void BossComingView::Build() {
  UIPicture& band = AddPicture(Object(), "band-danger");
  band.FillX().Top(640).Height(220);
  UIRect& sign = AddBox(band, "sign").Size({960, 220});
  AddPicture(sign, "icons/stage-boss").Size({200, 200}).Left(0);
  TitleText = AddText(sign, Style::Amount.Sized(84).Outlined(10, 6), "").Size({740, 150}).Right(0);
  _band = band.Object();
  _sign = sign.Object();
}

void BossComingView::ShowAnimation() {
  // An earlier pass still running would otherwise hide the band in the middle of the new one.
  KillTweens(*this);
  ShowImmediately();
  CanvasGroup().Interactable = CanvasGroup().BlocksHits = false;
  auto sweep = [this](float place) {  // from 1 over 0 to -1
    // The band has its full height while place is within a third of the middle, and half of it at
    // 2/3. The clamp also keeps it steady when OutBack swings the sign past the middle.
    _band->SetLocalScale({1, Clamp01(1.5f * (1 - std::abs(place)))});
    _sign->Get<UIRect>().SetAnchoredPosition({place * SweepWay, 0});
  };
  sweep(1);
  Sequence(*this)
      .Append(TweenValue(1.0f, 0.0f, SweepSeconds, sweep).Ease(Ease::OutBack))
      .Interval(StaySeconds)
      .Append(TweenValue(0.0f, -1.0f, SweepSeconds, sweep).Ease(Ease::InQuad))
      .Call([this] { HideImmediately(); });
}

}  // namespace Game::inline Bosses
