/*
 * Builds the slot machine window and switches it between its states. Build creates everything
 * once; RerollPrepares then sets the state before a spin, PullLever starts the spin's motion, and
 * ShowResult lights the matching reels and, for a jackpot, the sign, colours and confetti.
 * RerollPrepares has to come before each spin, because it undoes what ShowResult left behind. The
 * reels, their lights and the prizes share one index, from left to right.
 */
#include "Features/Stops/SlotMachine/SlotMachineView.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Stops {
namespace {

// Reel positions are relative to this corner: the middle reel is at x = 50 + 490 = 540, the same x
// at which the two captions are centred.
constexpr Vec2 SlotMachineCorner{50, 236};
constexpr float ReelsX[] = {262, 490, 718}, ReelsY = 470;  // in the drawing
constexpr Vec2 ReelWindow{192, 322};
constexpr float SlotsPlatformTop = 1556;
constexpr float LeverSeconds = 0.3f;
constexpr float CalmBlink = 0.45f, BusyBlink = 0.1f;  // seconds
constexpr Color SlotsDeep = Color::Hex(0x663E9F), SlotsLight = Color::Hex(0xDDB9FA);

}  // namespace

void SlotMachineView::Build() {
  _backdrop = AddGameBackdrop(*this, SlotMachineCorner.y + ReelsY, SlotsDeep, SlotsLight);
  UIRect& sheet = *_backdrop.sheet;
  UIPicture& platform = AddPlatform(sheet, SlotsPlatformTop);

  // The drawing is added twice, here with only its back and after the loop without its back and
  // reels. The turning drums lie between the two, so the machine's front frames them.
  ShowOnly(AddDrawing(sheet, "game-slots", SlotMachineCorner), {"back"});
  for (float x : ReelsX) {
    Vec2 middle = OnSheet(SlotMachineCorner + Vec2{x, ReelsY});
    UIPicture& drum = AddShade(sheet, Paint::Cream).Center(middle).Size(ReelWindow);
    // Added before the casino slot, so the light and its rays lie behind the prizes. The clip area
    // cuts the 340 wide rays down to a band of 192 by 188.
    UIRect& light = AddClipArea(drum).Center().Size({ReelWindow.x, 188});
    AddShade(light, Color::Hex(0xFFE08A)).Fill();
    AddRays(light, Paint::White, 12).Size({340, 340});
    _reelLights.push_back(light.Object());
    slots.push_back(AddCasinoSlot(drum, {.Length = 184}).Center().Size(ReelWindow));
  }
  _machine = AddDrawing(sheet, "game-slots", SlotMachineCorner);
  HideParts(*_machine, {"back", "reel-1", "reel-2", "reel-3"});
  PartOf(*_machine, "lever").SetLocalAngle(0);  // its ball stays within the phone's picture
  AddText(sheet, Style::Victory.Sized(72).Outlined(6, 3).In(Paint::Cream),
          Text(Localization::BoostLoot::FORTUNE))
      .Center(OnSheet({540, 304}))
      .Size({560, 100});
  AddText(sheet, Style::Title.Sized(62).In(Paint::Brass), Text(Localization::BoostLoot::MACHINE))
      .Center(OnSheet({540, 1028}))
      .Size({560, 90});
  _jackpotSign =
      AddWideSign(sheet, Text(Localization::Stops::JACKPOT_TITLE), "sign-victory").Top(80).Object();

  UIRect& caption = AddRow(platform, {.spacing = 28}).FillX(48, 48).Top(116).Height(72);
  AddDivider(caption);
  AddText(caption, Style::Title.Sized(56).In(Paint::Cream), Text(Localization::BoostLoot::YOU_RECEIVED));
  AddDivider(caption);
  _receivedText = caption.Object();
  rewards = AddRewards(platform).CenterY(30);

  auto addButton = [&](ButtonKind kind, std::string_view key) -> BaseButton& {
    return AddButton(platform, kind, Text(key), 68).Bottom(52).Size({704, 184});
  };
  spinSkipButton = addButton(ButtonKind::Neutral, Localization::Common::SKIP);
  confirmButton = addButton(ButtonKind::Primary, Localization::Common::TAP_TO_CLAIM);
  rerollButton = addButton(ButtonKind::Neutral, Localization::Cards::REROLL);
  escapeButton = confirmButton;
  // This box is active from RerollPrepares to ShowResult, which limits PauseOnEscape to the time
  // before the result. After that, escapeButton stands for the claim.
  _untilResult = AddBox(*this, "until the result").Object();
  PauseOnEscape(*_untilResult);
  OnHidden.Always([this] { KillTweens(PartOf(*_machine, "lights-a")); });
}

// Also needed before the first spin, since Build leaves the buttons, signs and lights as they were
// created.
void SlotMachineView::RerollPrepares() {
  for (const auto& button : {spinSkipButton, confirmButton, rerollButton}) button->HideImmediately();
  for (const auto& light : _reelLights) light->SetActive(false);
  _untilResult->SetActive(true);
  _receivedText->SetActive(false);
  _jackpotSign->SetActive(false);
  rewards->Setup({});
  _backdrop.confetti->Stop();
  _backdrop.Paint(SlotsDeep, SlotsLight);
  BlinkLights(*_machine, CalmBlink);
}

// The lever swings towards the player, so it gets shorter and turns over.
Wait SlotMachineView::PullLever() {
  SceneObject& lever = PartOf(*_machine, "lever");
  // A pull that is still swinging back would otherwise work against the new one on the same scale.
  KillTweens(lever);
  Sequence(lever)
      .Append(TweenScale(lever, {1.15f, -0.45f}, LeverSeconds).Ease(Ease::InBack))
      .Call([this] { BlinkLights(*_machine, BusyBlink); })
      .Interval(0.1f)
      .Append(TweenScale(lever, 1, 0.45f).Ease(Ease::OutBack))
      .Unscaled();
  // Covers only the downward swing. The pause of 0.1 and the return of 0.45 seconds go on while
  // the caller already starts the reels. Both the sequence and this wait ignore the game's time
  // scale, so they stay in step.
  return RealSeconds(LeverSeconds);
}

void SlotMachineView::ShowResult(std::span<const int> prizes, bool isJackpot) {
  // A reel is lit if another one shows the same row: prizes 2, 0, 2 light the first and the last,
  // and three different ones light none.
  for (size_t i = 0; i < prizes.size(); ++i)
    _reelLights[i]->SetActive(std::ranges::count(prizes, prizes[i]) > 1);
  _untilResult->SetActive(false);
  _receivedText->SetActive(true);
  BlinkLights(*_machine, isJackpot ? BusyBlink : CalmBlink);
  // From here on only the jackpot's extras follow; RerollPrepares takes each of them back.
  if (!isJackpot) return;
  _jackpotSign->SetActive(true);
  DropIn(*_jackpotSign);
  _backdrop.Paint(Color::Hex(0xC96A2A), Paint::Brass);
  _backdrop.confetti->Play();
}

}  // namespace Game::inline Stops
