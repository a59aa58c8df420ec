/*
 * Shows a scratch card: nine covered cells, a progress bar for each of three prizes, and the
 * celebration of a win. A tap locks a cell, raises ScratchStarted and runs the erosion of its
 * cover, which raises Revealed once enough of the cover is gone. The view doesn't pick prizes or
 * count towards them by itself: its owner fills the cells, adds progress to the bars and calls
 * Celebrate. ResetBoard has to come before the cells are filled, because it clears their prizes
 * and hides their pictures.
 */
#include "Features/Stops/NewsStand/NewsStandGameView.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"

namespace Game::inline Stops {
namespace {

constexpr Vec2 ScratchCardCorner{0, 560};
constexpr float ScratchPlatformTop = 2166;
constexpr int ScratchColumns = 3, ScratchRows = 3, MarksOfBar = 3;
constexpr Vec2 FirstCell{300, 338}, CellStep{240, 236}, CellSize{212, 212};  // in the drawing
constexpr float BarsX[] = {252, 540, 828}, BarsY = 1020, MarkStep = 82;
constexpr int JackpotIndex = 2;  // and all above
constexpr Color NewsDeep = Color::Hex(0x1F8A86);

constexpr float ErosionSeconds = 0.5f, RevealThreshold = 0.2f, AlphaFadeStart = 0.75f, AlphaFadeSpeed = 1.5f;
constexpr float CellWinScale = 1.2f, CellWinSeconds = 0.3f, NonWinnerAlpha = 0.3f, ShineTurnSeconds = 5;
constexpr float MarkPumpScale = 1.3f, CaptionPumpScale = 1.5f, MarkPumpSeconds = 0.15f;

// A pump that is cut short leaves the object enlarged, so the scale goes back to 1 before the
// next. One pump takes 0.15 s, two take 0.3 s.
void PumpMark(SceneObject& object, float scale, int times) {
  KillTweens(object);
  object.SetLocalScale(1);
  Sequence(object)
      .Append(TweenScale(object, scale, MarkPumpSeconds / 2))
      .Append(TweenScale(object, 1, MarkPumpSeconds / 2).Ease(Ease::OutBack))
      .Loops(times)
      .Unscaled();
}

std::string_view GetPrizeKey(int rewardIndex) {
  return rewardIndex == 0   ? Localization::Stops::SMALL_WIN
         : rewardIndex == 1 ? Localization::Stops::BIG_WIN
                            : Localization::Stops::JACKPOT;
}

}  // namespace

// ---- ErosionRevealController

void ErosionRevealController::Created() {
  // Each cover gets a material of its own, since the reveal is a number on the material and a
  // shared one would erode all the cells together.
  if (auto* cover = Object().Find<UIPicture>()) cover->SetMaterial(std::make_shared<Material>("Erosion"));
  ResetReveal();
}

void ErosionRevealController::Show(float erosion) {
  auto* cover = Object().Find<UIPicture>();
  if (!cover) return;
  if (cover->GetMaterial()) cover->GetMaterial()->SetNumber("_Reveal", erosion);
  // The cover stays opaque up to an erosion of 0.75, then fades faster than it erodes: at 0.875
  // the alpha is 1 - 0.5 * 1.5 = 0.25, and from about 0.92 it is 0.
  cover->Tint.a = 1 - Clamp01(Clamp01((erosion - AlphaFadeStart) / (1 - AlphaFadeStart)) * AlphaFadeSpeed);
}

// Plays the erosion in unscaled time and calls back once, early on: with the sine easing, 0.2 is
// passed after about 0.15 s of the 0.5 s. The task itself ends when the cover is gone.
Task<> ErosionRevealController::RevealAsync(std::function<void()> onRevealThreshold) {
  auto* cover = Object().Find<UIPicture>();
  for (float elapsed = 0; cover && cover->GetMaterial() && elapsed < ErosionSeconds;) {
    co_await NextFrame();
    elapsed += World::Current().Clock().UnscaledFrameSeconds();
    float erosion = Eased(Ease::InOutSine, Clamp01(elapsed / ErosionSeconds));
    Show(erosion);
    // The exchange empties the callback before it is called, so neither later frames nor the call
    // after the loop repeat it.
    if (erosion >= RevealThreshold && onRevealThreshold) std::exchange(onRevealThreshold, {})();
  }
  HideCompletely();
  // Without a cover or its material the loop is skipped; the callback still comes, so the cell
  // counts as revealed.
  if (onRevealThreshold) onRevealThreshold();
}

// ---- NewsStandCellView

NewsStandCellView& NewsStandCellView::Add(UIParent parent) {
  UIPicture& plate = AddShade(parent, Paint::White.WithAlpha(0)).Center().Size(CellSize).Name("cell");
  auto& cell = MakeButton<NewsStandCellView>(plate);
  // What is added later lies on top: the light, the prize, the cover, and then the gleam.
  cell._shineImage = AddPicture(plate, "fx-prize-light").Size({270, 270});
  cell._rewardImage = AddPicture(plate, "icons/coin").FillAs(PictureFill::KeepAspect).Size({156, 156});
  UIPicture& cover = AddPicture(plate, "game-news.cover-1");
  cover.TakesHits = true;
  cell._erosionController = cover.Object().Add<ErosionRevealController>();
  // A second copy of the cover's picture, because the cover itself already carries the erosion
  // material.
  cell._gleam = AddPicture(plate, "game-news.cover-1").SetMaterial(std::make_shared<Material>("Shine"));
  cell._gleam->GetMaterial()->SetNumber("_ShineOnly", 1);
  cell.OnClicked.Always([&cell] {
    if (cell._isRevealed) return;
    // Set before ScratchStarted is raised, so that its listeners already find the cell taken and a
    // second click is refused.
    cell._isRevealed = true;
    cell.Lock();
    cell.ScratchStarted(cell);
    // The task is kept in the cell so that ResetCell can end a scratch that is still running.
    Run(cell._reveal = cell.Reveal(), "A scratch");
  });
  return cell;
}

// Call it after ResetCell, which sets the index to -1 and hides the picture.
void NewsStandCellView::Initialize(int rewardIndex, std::string_view picture) {
  _selectedRewardIndex = rewardIndex;
  _rewardImage->Show(picture).Object().SetActive(true);
}

void NewsStandCellView::ResetCell() {
  // Has to come first: a scratch still running would go on eroding the cover that is restored
  // below, and could raise Revealed for a cell without a prize.
  _reveal.End();
  _selectedRewardIndex = -1, _isRevealed = false;
  for (const auto& picture : {_rewardImage, _shineImage, _gleam}) {
    // Fades and the gleam are tweens of the picture, scaling and spinning are tweens of its
    // object, so both have to be killed.
    KillTweens(*picture);
    KillTweens(picture->Object());
    picture->Scale(1).Turn(0).Inactive().Tint = Paint::White;
  }
  _erosionController->ResetReveal();
  Button->SetInteractable(true);
}

Task<> NewsStandCellView::Reveal() {
  _gleam->Inactive();
  co_await _erosionController->RevealAsync([this] { Revealed(*this); });
}

void NewsStandCellView::PlayIdleShine() {
  _gleam->GetMaterial()->SetNumber("_ShineProgress", -0.3f);
  _gleam->Object().SetActive(true);
  TweenNumber(_gleam->GetMaterial(), "_ShineProgress", 1.3f, 0.6f)
      .Ease(Ease::Linear)
      .Target(*_gleam)
      .OnDone([this] { _gleam->Inactive(); });
}

void NewsStandCellView::PlayWinAnimation() {
  _shineImage->Tint = Paint::Brass.WithAlpha(0);
  _shineImage->Object().SetActive(true);
  for (const auto& picture : {_rewardImage, _shineImage})
    TweenScale(picture->Object(), CellWinScale, CellWinSeconds).Ease(Ease::OutBack);
  TweenAlpha(*_shineImage, 1, CellWinSeconds);
  // Turns until ResetCell kills it, one round in five seconds.
  TweenSpin(_shineImage->Object(), -360, ShineTurnSeconds).Ease(Ease::Linear).Forever();
}

void NewsStandCellView::FadeOutNonWinner() { TweenAlpha(*_rewardImage, NonWinnerAlpha, CellWinSeconds); }

// ---- NewsStandRewardProgressView

NewsStandRewardProgressView& NewsStandRewardProgressView::Add(UIParent parent, Vec2 place, int rewardIndex,
                                                              int slots, std::string_view caption) {
  UIRect& box = AddBox(parent, "bar").Center(place).Size({272, 140});
  auto& bar = box.Object().Add<NewsStandRewardProgressView>();
  bar.rewardIndex = rewardIndex;
  bar._commonBackground = AddGlow(box, Paint::Brass, {{0, 1}, {0.5f, 0.7f}, {1, 0}}).Size({440, 280});
  bar._winText = AddText(box, Style::Title.Sized(30).In(Paint::White).Outlined(3.5f, 0), caption)
                     .CenterY(38)
                     .Size({228, 40});
  for (int i = 0; i < slots; ++i) {
    UIRect& mark =
        AddBox(box, "mark").Center({(float(i) - float(slots - 1) / 2) * MarkStep, -20}).Size({76, 76});
    bar._backgrounds.push_back(AddPicture(mark, "game-scratch.mark-full"));
    bar._slots.push_back(AddPicture(mark, "icons/coin").FillAs(PictureFill::KeepAspect).Size({56, 56}));
  }
  return bar;
}

void NewsStandRewardProgressView::ResetProgress(std::string_view picture) {
  _currentCount = 0;
  for (const auto& slot : _slots) slot->Show(picture);
  // A glow that is still fading in would otherwise overwrite the zero set on the next line.
  KillTweens(*_commonBackground);
  _commonBackground->Tint.a = 0;
  UpdateVisuals();
}

// Derives the whole look from _currentCount. With 2 of 3 marks the first two are bright on a
// background and the third is a dim picture without one; on completion the backgrounds and the
// caption change together.
void NewsStandRewardProgressView::UpdateVisuals() {
  _winText->Tint = IsCompleted() ? Paint::Brass : Paint::White;
  for (size_t i = 0; i < _slots.size(); ++i) {
    bool isFilled = int(i) < _currentCount;
    _slots[i]->Tint = isFilled ? Paint::White : Color(0.5f, 0.5f, 0.5f, 0.5f);
    _backgrounds[i]
        ->Show(IsCompleted() ? "game-scratch.mark-won" : "game-scratch.mark-full")
        .Object()
        .SetActive(isFilled);
  }
}

void NewsStandRewardProgressView::AddProgress() {
  // Keeps the index below inside the slots: a completed bar has no mark left to fill.
  if (IsCompleted()) return;
  // Takes the slot at the old count and then raises it: the second call fills slot 1 and leaves
  // the count at 2.
  SceneObject& mark = *_slots[size_t(_currentCount++)]->Object().Parent();
  _sparkles->Sparkle(mark);
  PumpMark(mark, MarkPumpScale, 1);
  UpdateVisuals();
  if (!IsCompleted()) return;
  PumpMark(_winText->Object(), CaptionPumpScale, 2);
  // The mark just filled is pumped again here; PumpMark drops its single pump for the double one.
  for (const auto& slot : _slots) PumpMark(*slot->Object().Parent(), MarkPumpScale, 2);
  // Lasts as long as the two pumps, 0.3 s.
  TweenAlpha(*_commonBackground, 0.8f, 2 * MarkPumpSeconds).Unscaled();
}

// ---- NewsStandGameView

void NewsStandGameView::Build() {
  _backdrop = AddGameBackdrop(*this, ScratchCardCorner.y + 360, NewsDeep, Paint::Teal);
  UIRect& sheet = *_backdrop.sheet;
  AddPlatform(sheet, ScratchPlatformTop);
  UIPicture& sign = AddWideSign(sheet, Text(Localization::Stops::NEWSSTAND)).Top(338);
  OnShowing.Always([&sign] { DropIn(sign.Object()); });

  SceneObject& figure = AddDrawing(sheet, "game-news", ScratchCardCorner);
  ShowOnly(figure, {"card", "bar-1", "bar-2", "bar-3", "lever", "roller", "machine"});
  _lever = PartOf(figure, "lever");
  AddText(sheet, Style::Name.Sized(50).In(Paint::White),
          Text(Localization::Stops::NEWSSTAND_GAME_DESCRIPTION))
      .Center(OnSheet(ScratchCardCorner + Vec2{540, 128}))
      .Size({680, 76});
  for (int i = 0; i < ScratchColumns * ScratchRows; ++i) {
    // Fills row by row: cell 5 is in column 2 of row 1, at {780, 574} in the drawing.
    Vec2 place = FirstCell + CellStep * Vec2{float(i % ScratchColumns), float(i / ScratchColumns)};
    NewsStandCellView& cell = NewsStandCellView::Add(sheet);
    cell.Center(OnSheet(ScratchCardCorner + place));
    cells.push_back(cell);
  }
  for (float x : BarsX) {
    // The size before the bar is added, so the bars get 0, 1 and 2 from left to right. This index
    // picks the caption here and the picture in ResetBoard.
    int rewardIndex = int(progressBars.size());
    progressBars.push_back(
        NewsStandRewardProgressView::Add(sheet, OnSheet(ScratchCardCorner + Vec2{x, BarsY}), rewardIndex,
                                         MarksOfBar, Text(GetPrizeKey(rewardIndex))));
  }
  PauseOnEscape(Object());
  OnHidden.Always([this] {
    for (const auto& cell : cells) cell->ResetCell();  // ends the endless shine
  });
}

// Describes the card with the constants that Build uses, so that a card drawn up from it fits the
// view: nine cells, and bars 0 to 2 with three marks each.
NewsStandBoard NewsStandGameView::Board(int rewardSprites) {
  NewsStandBoard board{.cells = ScratchColumns * ScratchRows, .rewardSprites = rewardSprites};
  for (int i = 0; i < int(std::size(BarsX)); ++i) board.bars.push_back({i, MarksOfBar});
  return board;
}

// Needs a picture for each bar's index, so at least three. Also undoes the colours and confetti of
// the last win.
void NewsStandGameView::ResetBoard(const std::vector<std::string>& rewardSprites) {
  for (const auto& cell : cells) cell->ResetCell();
  for (const auto& bar : progressBars) bar->ResetProgress(rewardSprites[size_t(bar->rewardIndex)]);
  _backdrop.Paint(NewsDeep, Paint::Teal);
  _backdrop.confetti->Stop();
}

// Grows with the prize: index 0 gets the cells and the lever, 1 adds confetti, and 2 also repaints
// the backdrop until the next ResetBoard.
void NewsStandGameView::Celebrate(int rewardIndex) {
  for (const auto& cell : cells)
    cell->SelectedRewardIndex() == rewardIndex ? cell->PlayWinAnimation() : cell->FadeOutNonWinner();
  TweenPunchAngle(*_lever, {.by = {-30, 0}, .seconds = 0.6f, .vibrato = 6});
  if (rewardIndex > 0) _backdrop.confetti->Play();
  if (rewardIndex >= JackpotIndex) _backdrop.Paint(Color::Hex(0xC96A2A), Paint::Brass);
}

}  // namespace Game::inline Stops
