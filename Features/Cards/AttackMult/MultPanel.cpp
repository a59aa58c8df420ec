/*
 * Builds a banner with a glow and a multiplier on it, pops it in and hides it after a short stay.
 */
#include "Features/Cards/AttackMult/MultPanel.hpp"

#include <fmt/format.h>

#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Cards {
namespace {

constexpr Color Glows[] = {Paint::Brass, Color::Hex(0xE58A2F), Paint::Red};  // from the times-two on
constexpr float StaySeconds = 1.1f, FadeSeconds = 0.4f;

}  // namespace

void MultPanel::Build() {
  UIRect& banner = AddBox(Object(), "banner").Size({420, 420}).CenterY(420);
  _banner = banner.Object();
  _glowImage = AddGlow(banner, Paint::Brass, {{0, 0.9f}, {0.5f, 0.5f}, {1, 0}}).Fill(-180);
  AddPicture(banner, "burst").Fill().Turn(-10);
  _multText = AddText(banner, Style::Victory.Sized(170).Outlined(12, 8), "").Fill();
}

void MultPanel::ShowMultEffect(int mult) {
  // 2 takes the first colour, 3 the second, 4 and above the last; anything below 2 also takes the
  // first.
  _glowImage->Tint = Glows[std::clamp(mult - 2, 0, int(std::size(Glows)) - 1)];
  _multText->SetText(fmt::format("×{}", mult));
  PopIn(*_banner);
  // An earlier countdown would hide the banner too soon after a second call.
  KillTweens(*this);
  hideDuration = FadeSeconds;
  Sequence(*this).Interval(StaySeconds).Call([this] { Hide(); }).Unscaled();
}

}  // namespace Game::inline Cards
