/*
 * Draws the booster buttons and the row that holds them. A button has three looks, ready, active
 * and cooling, and each goes through SetVisual, which sets plate, shade and glow and clears the
 * timer. During a cooldown SetCooldownRemaining is then called again and again to shrink the shade
 * and update the number. The button keeps no rules of its own about when a booster may fire: the
 * slot's presenter decides that and calls the matching setter.
 */
#include "Features/BoosterButton/BoostersPanelView.hpp"

#include <cmath>

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr float SlotSize = 208, SlotGap = 86, SlotIconSize = 124;  // layout pixels
constexpr Vec2 FingertipBesideIcon{52, -52};
constexpr float PRESS_DEPTH = 12, PRESS_SCALE = 0.95f;
constexpr float READY_PUMP_SCALE = 1.12f, READY_PUMP_IN_DURATION = 0.22f, READY_PUMP_OUT_DURATION = 0.25f;
constexpr float ReadyFlashScale = 2.2f, GlowPulseSeconds = 0.6f;
constexpr int TENTHS_THRESHOLD_SECONDS = 3;
constexpr float ActiveShade = 0.3f, CoolingShade = 0.72f;
constexpr Color NoGlow{0, 0, 0, 0};

// Gives each digit the same width, so the timer doesn't jitter as it counts down.
std::string Monospaced(int number) { return "<mspace=0.5em>" + std::to_string(number) + "</mspace>"; }

}  // namespace

void BoosterSlotButton::Build() {
  Light& glow = AddGlow(*this, NoGlow, {{0, 0.75f}, {0.6f, 0.45f}, {1, 0}}).Fill(-56);
  _glow = glow;
  TweenScale(glow.Object(), 1.12f, GlowPulseSeconds).Ease(Ease::InOutSine).Forever(Loop::BackAndForth);
  _plate = AddPicture(*this, "booster-ready").Fill();
  _well = AddPicture(*this, "booster-active-well").Fill();
  // The icon and its shade lie on the face, which is the part that moves under a press. Plate,
  // flash and timer stay where they are.
  _face = AddBox(*this, "face").Object();
  _icon = AddPicture(*_face, "icons/booster-ghost").Size({SlotIconSize, SlotIconSize});
  _blackout = AddPicture(*_face, "booster-active-well").FillAs(PictureFill::Circle).Fill();
  _readyFlash = AddPicture(*this, "icons/booster-ghost").Size({SlotIconSize, SlotIconSize});
  _readyFlash->Tint.a = 0;
  _timerPlate = AddTag(*this, TagColor::Navy, "", 38).Bottom(-24).Object();
  _timer = *_timerPlate->FindBelow<UIText>(Search::WithInactive);

  TutorialHand& hand = AddTutorialHand(*this).Center(FingertipBesideIcon).Inactive();
  Object().Add<UITutorialComponent>().tutorialObjects = {hand.Object()};
}

void BoosterSlotButton::SetBooster(std::string_view icon) {
  Object().SetActive(true);
  _icon->Show(icon);
  _readyFlash->Show(icon);
}

void BoosterSlotButton::SetSecondsSuffix(std::string suffix) {
  _secondsSuffix = std::move(suffix);
  // No real time is -1, so the next SetTimer writes the text anew, with the new suffix, even if
  // the number is the same.
  _shownTenths = -1;
}

void BoosterSlotButton::SetVisual(std::string_view plate, float shade, Color light) {
  _plate->Show(plate);
  _well->Object().SetActive(plate == "booster-active");
  _glow->Tint = light;
  _blackout->Object().SetActive(shade > 0);
  _blackout->Tint = Paint::Navy.WithAlpha(shade);
  // Starts from a full shade without a timer. SetCooldown must therefore set the visual before the
  // remaining time, or both would be lost.
  _blackout->SetAmount(1);
  HideTimer();
}

void BoosterSlotButton::SetReady(bool canActivate) {
  if (canActivate)
    SetVisual("booster-ready", 0, Paint::Brass);
  else
    SetVisual("booster-cooling", CoolingShade, NoGlow);
  Button->SetInteractable(canActivate);
}

void BoosterSlotButton::SetActive() {
  SetVisual("booster-active", ActiveShade, Paint::Teal);
  Button->SetInteractable(false);
}

void BoosterSlotButton::SetCooldown(float seconds) {
  // Kept above 0, as the remaining time is divided by it.
  _cooldownTotal = std::max(seconds, 0.01f);
  SetVisual("booster-cooling", CoolingShade, NoGlow);
  // Presses get through during a cooldown, so the face still gives way under the finger. The
  // panel's controller then refuses the click.
  Button->SetInteractable(true);
  SetCooldownRemaining(seconds);
}

void BoosterSlotButton::SetCooldownRemaining(float seconds) {
  _blackout->SetAmount(seconds / _cooldownTotal);
  SetTimer(seconds);
}

// Rounds up, so the timer doesn't reach 0 too early. Up to 3 seconds it shows tenths: 2.34 gives
// 24 tenths and the text 2.4. Above that it shows whole seconds: 12.2 gives 13, stored as 130.
// Whole seconds are stored as 40 or more and tenths as 30 or less, so one stored number never
// stands for two texts.
void BoosterSlotButton::SetTimer(float seconds) {
  seconds = std::min(seconds, 9999.0f);
  int tenths = int(std::ceil(seconds * 10));
  if (tenths < 1) return HideTimer();
  bool showsTenths = tenths <= TENTHS_THRESHOLD_SECONDS * 10;
  if (!showsTenths) tenths = int(std::ceil(seconds)) * 10;
  _timerPlate->SetActive(true);
  // Called for each step of the tween, so the text is set only when the number changes. The plate
  // is switched on before this, as it may have been hidden.
  if (std::exchange(_shownTenths, tenths) == tenths) return;
  _timer->SetText(Monospaced(tenths / 10) + (showsTenths ? "." + Monospaced(tenths % 10) : "") +
                  _secondsSuffix);
}

void BoosterSlotButton::HideTimer() {
  _timerPlate->SetActive(false);
  _shownTenths = -1;
}

void BoosterSlotButton::PlayReadyPump() {
  // Brings a pump that is still running to its end, so that the new one starts from the icon's
  // normal size.
  _readySequence.Complete();
  SceneObject &icon = _icon->Object(), &flash = _readyFlash->Object();
  constexpr float Whole = READY_PUMP_IN_DURATION + READY_PUMP_OUT_DURATION;
  flash.SetLocalScale(1);
  _readyFlash->Tint.a = 0.8f;
  _readySequence = Sequence(icon)
                       .Append(TweenScale(icon, READY_PUMP_SCALE, READY_PUMP_IN_DURATION).Ease(Ease::OutSine))
                       .Append(TweenScale(icon, 1, READY_PUMP_OUT_DURATION).Ease(Ease::InOutSine))
                       .Insert(0, TweenScale(flash, ReadyFlashScale, Whole))
                       .Insert(0, TweenAlpha(*_readyFlash, 0, Whole))
                       .Unscaled();
}

void BoosterSlotButton::SetHoldButtonStyle() {
  if (Button->IsEnabled() && Button->IsInteractable()) SetFace(-PRESS_DEPTH, PRESS_SCALE);
}

void BoosterSlotButton::SetDefaultStyle() { SetFace(0, 1); }

// Sets offset and scale outright instead of adding to them, so repeated calls don't pile up and
// SetDefaultStyle restores the face from any state.
void BoosterSlotButton::SetFace(float offset, float scale) {
  _face->Get<UIRect>().SetAnchoredPosition({0, offset});
  _face->SetLocalScale(scale);
}

void BoostersPanelView::Build() {
  UIRect& row = AddRow(*this, {.spacing = SlotGap}).Height(SlotSize);
  for (size_t i = 0; i < ReactorData::SlotCount; ++i) {
    // The plate that is seen lies over the glow, so this one only takes the press.
    auto& button = MakeButton<BoosterSlotButton>(
        AddPicture(row, "booster-cooling").Size({SlotSize, SlotSize}).Name("booster"));
    button.Build();
    button.SetEmpty();
    // The order of Slots is that of the row, and the controller matches boosters to buttons by it.
    Slots.push_back(button);
  }
}

}  // namespace Game::inline BoosterButton
