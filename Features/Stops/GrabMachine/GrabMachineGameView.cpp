/*
 * Lays out the claw machine's window and animates it on request. The sheet holds the session's
 * picture with the cabinet drawn over it, and the platform holds the buttons and the row of caught
 * prizes. The view keeps no count of tokens or credits: its owner hands it what to show and waits
 * on its public buttons. Animations run on named parts of the cabinet drawing, and each method
 * first stops or completes the tween still running on its part. Hiding the window clears what the
 * session left, so that the next one starts with an empty row.
 */
#include "Features/Stops/GrabMachine/GrabMachineGameView.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/GrabMachine/GrabMachineRig.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"

namespace Game::inline Stops {
namespace {

constexpr Vec2 CabinetCorner{0, 340};
constexpr float GrabPlatformTop = 1828;
constexpr Vec2 CaughtPrizeSize = PrizeSize * 0.7f;
constexpr float IdleBlink = 0.45f, GrabbingBlink = 0.14f;  // seconds
constexpr Color GrabDeep = Color::Hex(0x235FA8), GrabLight = Color::Hex(0x7CC6F5),
                DimBulb = Color::Hex(0xD88A38);

// Takes a place in the cabinet drawing's own coordinates, so moving CabinetCorner moves everything
// put on it: {540, 74} becomes {540, 414} before OnSheet.
constexpr Vec2 OnCabinet(Vec2 place) { return OnSheet(CabinetCorner + place); }

}  // namespace

void GrabMachineGameView::Build() {
  _backdrop = AddGameBackdrop(*this, CabinetCorner.y + 360, GrabDeep, GrabLight);
  UIRect& sheet = *_backdrop.sheet;
  UIPicture& platform = AddPlatform(sheet, GrabPlatformTop);

  // Added before the cabinet so that the drawing lies over it. The drawing's own inside, rail and
  // claw are hidden below, or they would cover this picture.
  machineImage = AddShade(sheet, Paint::White)
                     .Center(OnCabinet(GrabMachineRig::GlassMiddle))
                     .Size(GrabMachineRig::GlassSize);
  _cabinet = AddDrawing(sheet, "game-grab", CabinetCorner);
  HideParts(*_cabinet, {"inside", "rail", "cable", "claw", "carriage"});
  AddText(sheet, Style::Victory.Sized(72).Outlined(6, 3).In(Paint::Cream),
          Text(Localization::Stops::GRAB_MACHINE))
      .Center(OnCabinet({540, 74}))
      .Size({620, 100});
  AddPicture(sheet, "icons/token-grab").Center(OnCabinet({762, 1312})).Size({104, 104});
  _tokensText = AddText(sheet, Style::Title.Sized(84).In(Paint::Brass), "0")
                    .Center(OnCabinet({856, 1312}))
                    .Size({84, 110});
  _prizes = AddRow(platform, {.spacing = 24}).Top(96).Height(CaughtPrizeSize.y);

  grabButton = AddButton(platform, ButtonKind::Primary, "").Top(280).Size({768, 248});
  UIRect& face = AddRow(*grabButton, {.spacing = 20}).CenterY(8).Height(130);
  AddText(face, Style::Title.Sized(108).Outlined(0, 0).In(Paint::Ink), Text(Localization::Stops::GRAB));
  AddPicture(face, "icons/token-grab").Size({112, 112});
  AddText(face, Style::Title.Sized(84).Outlined(0, 0).In(Paint::Ink), "1");

  // The red button of the cabinet is drawn, and works like the one below it.
  AddHitArea(sheet)
      .Center(OnCabinet({544, 1300}))
      .Size({152, 152})
      .Object()
      .Add<Touchable>()
      .OnClick.Always([this](auto&) {
        // Forwards to grabButton only while that one can be pressed, so a tap without a token does
        // nothing and whoever awaits OnClicked hears both buttons.
        if (grabButton->IsVisibleAndInteractable()) grabButton->Click();
      });

  backButton = AddButton(platform, ButtonKind::Neutral, "").Left(48).Top(320).Size({336, 168});
  AddPicture(*backButton, "icons/back").Center({0, 6}).Size({104, 104});
  creditButton = AddRewardAction(platform, Text(Localization::Stops::CREDIT), 56);
  creditButton->Right(48).Top(320).Size({624, 168});
  GuardPresses(*creditButton);
  PauseOnEscape(Object());

  // The blinking never ends by itself, so it is killed here. The cast picks the overload of Show
  // that takes a Picture, which a bare nullptr would leave open.
  OnHidden.Always([this] {
    KillTweens(PartOf(*_cabinet, "lights-a"));
    _prizes->Object().DestroyChildren();
    _backdrop.confetti->Stop();
    machineImage->Show(static_cast<const Picture*>(nullptr));
  });
}

void GrabMachineGameView::SetTokens(int64_t count) { _tokensText->SetText(std::to_string(count)); }

// Only every other bulb is drawn lit, so those flash.
void GrabMachineGameView::SetBusy(bool busy) {
  SceneObject& lights = PartOf(*_cabinet, "lights-a");
  const float seconds = busy ? GrabbingBlink : IdleBlink;
  auto tint = [&sprite = lights.Get<SpriteRenderer>()](Color color) {
    return [&sprite, color] { sprite.SetColor(color); };
  };
  // Without this the old endless sequence would go on beside the new one, both setting the colour.
  // A full blink lasts two intervals: 0.28 s while grabbing, 0.9 s at rest.
  KillTweens(lights);
  Sequence(lights)
      .Interval(seconds)
      .Call(tint(DimBulb))
      .Interval(seconds)
      .Call(tint(Paint::White))
      .Forever()
      .On(TweenClock::Watched);
}

void GrabMachineGameView::PressButton() {
  constexpr float Sinks = 8 / ScreenFit::PixelsPerUnit;
  SceneObject& button = PartOf(*_cabinet, "button");
  // Completing, not killing, brings the button back up before its height is read. A second press
  // in mid-air would otherwise take the sunken height for the rest, and the button would creep
  // downwards.
  CompleteTweens(button);
  const float rest = button.LocalPosition().y;
  Sequence(button)
      .Append(TweenMoveLocalY(button, rest - Sinks, 0.06f))
      .Interval(0.15f)
      .Append(TweenMoveLocalY(button, rest, 0.15f))
      .Unscaled();
}

void GrabMachineGameView::ShowPrize(const RewardItem& prize) {
  SceneObject& flap = PartOf(*_cabinet, "flap");
  KillTweens(flap);
  Sequence(flap)
      .Append(TweenScale(flap, {1, 0.2f}, 0.12f))
      .Append(TweenScale(flap, 1, 0.5f).Ease(Ease::OutBack))
      .Unscaled();
  // The box takes its full width in the row at once and only the card inside it grows from zero.
  UIRect& place = AddBox(*_prizes, "prize").Size(CaughtPrizeSize);
  SceneObject& card = AddRewardItem(place, prize, CaughtPrizeSize).Center().Scale(0).Object();
  TweenScale(card, 1, 0.35f).Ease(Ease::OutBack).Unscaled();
}

}  // namespace Game::inline Stops
