/*
 * Builds the coin toss screen and plays what happens on it; who wins is decided by the caller and
 * passed in. Build creates the parts and keeps references to them, and PrepareView puts them back
 * to their state before a toss, so one view can serve many tosses. A round then runs through Toss,
 * ShowResult and FadeCoin in that order, each starting from what the step before left on the
 * screen. During the throw, Toss drives ShowCoin frame by frame, and the two share the coin's
 * scale.
 */
#include "Features/Stops/FlipCoin/FlipCoinPanel.hpp"

#include <cmath>
#include <numbers>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Passengers/Views/StopFigure.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Stops {
namespace {

// The platform and the ranger's feet are both placed from this height, so he stays on its edge
// when it changes.
constexpr float CoinPlatformTop = 1600;
constexpr Vec2 CoinRest = OnSheet({540, 590}), CoinInToaster = OnSheet({600, 1360}),
               CoinPeak = OnSheet({540, 420});
constexpr float CoinScale = 1.1f, CoinScaleInToaster = 0.62f;
// Seconds. The first three are the toss.
constexpr float CoinDrop = 0.3f, CoinToasting = 0.35f, CoinRise = 0.75f, CoinLanding = 0.6f, CoinFade = 0.2f;
// Toss adds the landing side to this, so the coin ends at 10 half turns for heads or 11 for tails.
// An odd number here would swap the two sides at rest.
constexpr float CoinHalfTurns = 10;     // to land on heads
// The cosine falls below 0.14 at about 82 degrees, so the edge shows for some 8 degrees on either
// side of the upright position.
constexpr float CoinEdgeWidth = 0.14f;  // of the face's height: below it the edge is seen
constexpr Color CoinDeep = Color::Hex(0x235FA8), CoinLight = Color::Hex(0xA5DBFB);

}  // namespace

void FlipCoinPanel::Build() {
  _backdrop = AddGameBackdrop(*this, 640, CoinDeep, CoinLight);
  UIRect& sheet = *_backdrop.sheet;
  _title = AddWideSign(sheet, Text(Localization::Stops::FLIP_COIN_TITLE)).Top(128);
  _winHeader = AddWideSign(sheet, Text(Localization::Stops::SUCCESS), "sign-victory").Top(128);
  _failHeader = AddWideSign(sheet, Text(Localization::Stops::FAIL), "sign-defeat").Top(128);
  _shine = AddPicture(sheet, "fx-prize-light").Center(CoinRest).Scale(1.25f);
  _coin = AddPicture(sheet, "game-coin-heads").Name("coin");

  UIPicture& platform = AddPlatform(sheet, CoinPlatformTop);
  _toaster = AddDrawing(sheet, "game-coin", {204, 646}, 0.8f);
  ShowOnly(*_toaster, {"toast", "toaster", "dial", "lever"});
  SceneObject& stage = AddStage(sheet, "ranger");
  stage.Get<UIRect>().Center(OnSheet({168, CoinPlatformTop + 4}));
  StopFigure& ranger = AddStandingFigure(stage, "crew-gunslinger");
  ranger.Object().SetLocalScale({-2.3f, 2.3f});
  SceneObject& figure = PartOf(ranger.Object(), "turned/figure");
  figure.SetLocalScale(1);
  HideParts(figure, {"torso/arm/weapon", "torso/arm-back/weapon-2"});
  _ranger = ranger.PassengerAnimator;

  UIPicture& bubble = AddPicture(sheet, "bubble").Left(48).Top(940).Size({392, 184});
  _textBubble = bubble.Object().Add<UIGroup>();
  AddPicture(bubble, "bubble-tail").Left(100).Bottom(-34);
  AddText(bubble, Style::Running.Sized(46).In(Paint::Ink), Text(Localization::Stops::RANGER)).Fill(20);

  _resultText = AddText(platform, Style::Name.Sized(60), "").FillX(48, 48).Top(124).Height(84);
  auto addSide = [&](std::string_view picture, std::string_view key) -> BaseButton& {
    BaseButton& button = AddButton(platform, ButtonKind::Neutral, Text(key), 68).Top(240).Size({480, 500});
    TextOn(button).Bottom(10).Height(100);
    SceneObject& content = button.Object().Get<Button>().Content();
    AddGlow(content, Paint::White.WithAlpha(0.4f)).CenterY(48).Size({420, 420});
    AddPicture(content, picture).CenterY(48).Scale(0.76f);
    return button;
  };
  headsButton = addSide("game-coin-heads", Localization::Stops::HEADS).Left(48);
  tailsButton = addSide("game-coin-tails", Localization::Stops::TAILS).Right(48);
  // The prizes take the coin's own resting place, which is why the coin is faded out before they
  // are played.
  rewards = AddRewards(sheet).Center(CoinRest);
  // This button and the next one have the same place and size, so no more than one of them may be
  // shown at a time.
  claimButton = AddButton(platform, ButtonKind::Primary, Text(Localization::Common::TAP_TO_CLAIM), 68)
                    .Top(360)
                    .Size({704, 184});
  continueButton = AddButton(platform, ButtonKind::Neutral, Text(Localization::MainUI::TAP_TO_CONTINUE), 60)
                       .Top(360)
                       .Size({704, 184});
  PauseOnEscape(_title->Object());  // which goes when the result comes
}

// Undoes what Toss, ShowResult and FadeCoin change, including a toss that was cut short. A new
// change made by one of those needs its counterpart here, or it will still be seen in the next
// round.
void FlipCoinPanel::PrepareView() {
  for (const auto& button : {headsButton, tailsButton}) button->ShowImmediately();
  for (const auto& button : {claimButton, continueButton}) button->HideImmediately();
  // Running tweens are finished before the values are set, since a live one would write over them
  // on its next step. The coin is named twice because its fade runs on the picture and its flight
  // on the scene object.
  CompleteTweens(*_coin);
  CompleteTweens(_coin->Object());
  CompleteTweens(*_textBubble);
  // The alpha of 1 brings back a coin that FadeCoin has made invisible.
  _coin->Center(CoinRest).Scale(CoinScale).Show("game-coin-heads").Tint.a = 1;
  _shine->Object().SetActive(true);
  _textBubble->Alpha = 1;
  _title->Object().SetActive(true);
  for (const auto& header : {_winHeader, _failHeader}) header->Inactive();
  _resultText->SetText(Text(Localization::Stops::CHOOSE_SIDE));
  rewards->Setup({});
  _backdrop.Paint(CoinDeep, CoinLight);
  _backdrop.confetti->Stop();
  _ranger->PlayIdleEmotion();
}

// The coin turns over its edge: heads is in front after an even number of half turns.
void FlipCoinPanel::ShowCoin(float halfTurns) {
  // The cosine gives the visible height of the face and its sign tells the side: 0 half turns give
  // 1 (heads), 0.5 gives 0 (edge), 1 gives -1 (tails).
  float face = std::cos(halfTurns * std::numbers::pi_v<float>);
  // The width holds the true size, as the squash below touches the height alone. Reading the
  // height instead would shrink the coin further with each call.
  float size = _coin->Object().LocalScale().x;
  bool isEdge = std::abs(face) < CoinEdgeWidth;
  _coin->Show(isEdge     ? "game-coin-edge"
              : face > 0 ? "game-coin-heads"
                         : "game-coin-tails")
      .Turn(isEdge ? 90 : 0);
  _coin->Object().SetLocalScale({size, isEdge ? size : size * std::abs(face)});
}

Task<> FlipCoinPanel::Toss(Side called, Side landing) {
  // The called side stays in sight, but takes no second tap.
  (called == Heads ? tailsButton : headsButton)->HideImmediately();
  (called == Heads ? headsButton : tailsButton)->Object().Get<UIGroup>().Interactable = false;
  // From here to the end of the sequence the panel shows no text about the outcome, which
  // ShowResult fills in later.
  _resultText->SetText("");
  _shine->Inactive();
  TweenAlpha(*_textBubble, 0, CoinFade);
  _ranger->PlayFearEmotion();

  SceneObject &coin = _coin->Object(), &lever = PartOf(*_toaster, "lever"),
              &toast = PartOf(*_toaster, "toast");
  auto resize = [this](float from, float to, float seconds) {
    return TweenValue(from, to, seconds, [this](float size) { _coin->Scale(size); });
  };
  // The moment of the throw, 0.3 + 0.35 = 0.65 seconds in. Lever, toast and coin all start upwards
  // from it.
  constexpr float Thrown = CoinDrop + CoinToasting;
  // The resting heights are read before anything moves, so that both parts return to exactly where
  // they were.
  float leverUp = lever.LocalPosition().y, toastUp = toast.LocalPosition().y;
  // Drop, toasting, rise and landing follow one another for 0.3 + 0.35 + 0.75 + 0.6 = 2 seconds.
  // The turning runs beside the rise and the landing as one tween of 1.35 seconds, so the spin
  // doesn't halt at the peak.
  co_await Sequence(coin)
      .Insert(0, TweenMoveLocal(coin, CoinInToaster, CoinDrop).Ease(Ease::InBack))
      .Insert(0, resize(CoinScale, CoinScaleInToaster, CoinDrop))
      .Insert(CoinDrop / 2, TweenMoveLocalY(lever, leverUp - 1.6f, CoinDrop / 2))
      .Insert(CoinDrop / 2, TweenMoveLocalY(toast, toastUp - 2.2f, CoinDrop / 2))
      .Insert(CoinDrop,
              TweenShakeMove(
                  *_toaster,
                  {.strength = {0.07f, 0.02f}, .seconds = CoinToasting, .vibrato = 40, .fadeOut = false}))
      .Insert(Thrown, TweenMoveLocalY(lever, leverUp, 0.15f).Ease(Ease::OutBack))
      .Insert(Thrown, TweenMoveLocalY(toast, toastUp, 0.4f).Ease(Ease::OutBack, 4))
      .Insert(Thrown, TweenMoveLocal(coin, CoinPeak, CoinRise).Ease(Ease::OutCubic))
      .Insert(Thrown + CoinRise, TweenMoveLocal(coin, CoinRest, CoinLanding).Ease(Ease::InOutBack))
      .Insert(Thrown, TweenValue(0, 1, CoinRise + CoinLanding, [this, landing](float t) {
                        // Full size is reached at half of the eased progress. Scale has to come
                        // before ShowCoin, which takes the width as the size and then squashes the
                        // height.
                        _coin->Scale(Lerp(CoinScaleInToaster, CoinScale, Clamp01(t * 2)));
                        ShowCoin(t * (CoinHalfTurns + float(landing)));
                      }).Ease(Ease::OutSine));
  // The uncalled side went at the start; this takes away the called one and clears the place for
  // the claim or continue button.
  for (const auto& button : {headsButton, tailsButton}) button->HideImmediately();
}

// Expects a finished toss. The ranger plays against the player, so his emotions run the other way:
// anger at a win, celebration at a loss.
void FlipCoinPanel::ShowResult(bool isWon) {
  _title->Inactive();
  SceneObject& header = (isWon ? _winHeader : _failHeader)->Object();
  header.SetActive(true);
  DropIn(header);
  _resultText->SetText(
      Text(isWon ? Localization::Stops::FLIP_COIN_WIN : Localization::Stops::FLIP_COIN_LOSE));
  PumpAnim::Pump(_resultText->Object(), PumpData::Smooth);
  _shine->Object().SetActive(isWon);
  if (isWon) {
    _backdrop.Paint(Color::Hex(0x1F8A86), Paint::Teal);
    _backdrop.confetti->Play();
    _ranger->PlayAngryEmotion();
  } else {
    _backdrop.Paint(Color::Hex(0x6E1C3C), Color::Hex(0x97214A));
    _ranger->PlayCelebrateEmotion();
  }
}

// Returns the tween's wait, so the caller can hold the prizes back until the coin has gone.
Wait FlipCoinPanel::FadeCoin() { return TweenAlpha(*_coin, 0, CoinFade); }

}  // namespace Game::inline Stops
