#include "Scripts/Modules/Tutorial/TutorialHand.hpp"

#include <numbers>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Tutorial {
namespace {

constexpr float PressPeriod = 0.9f, PressedShare = 0.3f;  // seconds, and the part of them that it is down
constexpr float LargestRing = 0.55f;                      // of its drawing
constexpr Vec2 HandMiddle{28, -104};                      // from the fingertip, layout pixels
constexpr Bounds HandDrawn{{-70, -228}, {130, 16}};
// The first that fits: from the lower right, from the lower left, from the right, then from above.
constexpr float HandAngles[] = {24, -24, -60, 60, 90, 156, -156, -120};

}  // namespace

TutorialHand& AddTutorialHand(UIParent parent) {
  auto& hand = AddBox(parent, "hand").Center().Size({0, 0}).Object().Add<TutorialHand>();
  hand.Build();
  return hand;
}

void TutorialHand::Build() {
  _ring = AddPicture(Object(), "tutorial-ring");
  _wrist = AddBox(Object(), "wrist").Object();
  _hand = AddPicture(*_wrist, "tutorial-hand").Center(HandMiddle);
}

void TutorialHand::LateFrame() {
  _seconds += World::Current().Clock().WatchedFrameSeconds();
  float phase = std::fmod(_seconds, PressPeriod) / PressPeriod;
  _hand->Show(phase < PressedShare ? "tutorial-hand-pressed" : "tutorial-hand");
  _ring->Scale(LargestRing * (0.5f + 0.5f * phase));
  _ring->Tint.a = 1 - phase * phase;

  auto fitting = std::ranges::find_if(HandAngles, [this](float angle) { return FitsOnScreen(angle); });
  _wrist->SetLocalAngle(Angle.value_or(fitting != std::end(HandAngles) ? *fitting : HandAngles[0]));
}

bool TutorialHand::FitsOnScreen(float angle) const {
  float radians = angle * std::numbers::pi_v<float> / 180, cosine = std::cos(radians),
        sine = std::sin(radians);
  const Bounds screen = ScreenFit::Current().WorldArea();
  auto& tip = Object().Get<UIRect>();
  for (float x : {HandDrawn.min.x, HandDrawn.max.x})
    for (float y : {HandDrawn.min.y, HandDrawn.max.y})
      if (!screen.Contains(tip.ToWindow({x * cosine - y * sine, x * sine + y * cosine}))) return false;
  return true;
}

}  // namespace Game::inline Tutorial
