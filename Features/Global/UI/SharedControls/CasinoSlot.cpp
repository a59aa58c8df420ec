/*
 * Turns a reel by sliding an endless carousel strip backward to the winning prize. Prizes are kept
 * as a list, and PlaceOf translates a prize number into one of its repeating places on the strip.
 * Spin starts a scroll and a shake together; the scroll's end, natural or forced by SkipSpin,
 * jumps to the winner and finishes the wait. Initialize has to come before Spin, which finds no
 * goal in an empty list.
 */
#include "Features/Global/UI/SharedControls/CasinoSlot.hpp"

#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline SharedControls {
namespace {

// Places on the endless strip: a spin goes back from beyond the one to beyond the other.
constexpr int MinStartIndex = 27, MinEndIndex = 3;

constexpr Vec2 Force{0.01f, -4};    // layout pixels
constexpr float ShakenPart = 0.8f;  // of the spin

const Template Cell{"CasinoReelItem", [](SceneObject& root) {
                      root.Add<UIRect>();
                      root.Add<UIPicture>().FillAs(PictureFill::KeepAspect);
                      root.Add<CasinoReelItem>();
                    }};

}  // namespace

void CasinoReelItem::SetPreviewObject(SceneObject& preview, int i) {
  Object().Get<UIPicture>().SetEnabled(false);
  currentPreviewObject = preview;
  index = i;
  preview.SetParent(&Object());
  preview.Get<UIRect>().Size({Object().Get<UIRect>().Size().x, 0}).Center({});
  preview.SetLocalScale(1);
  preview.SetLocalAngle(0);
}

CasinoSlot& AddCasinoSlot(UIParent parent, const SlotParams& params) {
  return AddClipArea(parent).Name("reel").Object().Add<CasinoSlot>(params);
}

void CasinoSlot::Created() {
  float length = _params.Length;
  _strip = AddBox(Object(), "strip")
               .Object()
               .Add<Carousel>(CarouselDefinition{.cell = [](int) { return &Cell; },
                                                 .length = [length](int) { return length; },
                                                 .vertical = _params.Vertical,
                                                 .endless = true,
                                                 .swipe = 0});
  _strip->OnCell.Always([this, length](SceneObject& cell, int place) {
    cell.Get<UIRect>().Size({length, length});
    OnPreviewCalled(cell.Get<UIPicture>(), place);
  });
}

void CasinoSlot::Initialize(std::vector<int> prizes) {
  // Ends the old spin while _prizes still holds its winner, which the jump at the end looks up.
  SkipSpin();
  _prizes = std::move(prizes);
  _strip->SetCount(int(_prizes.size()));
  if (!_prizes.empty()) _strip->JumpTo(0);
}

// The first copy of a prize at or after a place, or -1.
int CasinoSlot::PlaceOf(int prize, int atLeast) const {
  auto found = std::find(_prizes.begin(), _prizes.end(), prize);
  if (found == _prizes.end()) return -1;
  int place = int(found - _prizes.begin()), count = int(_prizes.size());
  // Rounds the gap up to whole rounds. With the prizes 3, 5, 8 and atLeast 3, prize 5 at place 1
  // moves on by (3 - 1 + 2) / 3 * 3 = 3 to place 4.
  return place < atLeast ? place + (atLeast - place + count - 1) / count * count : place;
}

void CasinoSlot::ImmediatelyJump(int prize) {
  if (int place = PlaceOf(prize); place >= 0) _strip->JumpTo(place);
}

UIPicture* CasinoSlot::CellOf(int prize) const {
  int place = PlaceOf(prize);
  SceneObject* cell = place < 0 ? nullptr : _strip->CellOf(place);
  return cell ? &cell->Get<UIPicture>() : nullptr;
}

Wait CasinoSlot::Spin(int winner, int prevWinner, float additionalDuration) {
  SkipSpin();
  int goal = PlaceOf(winner, MinEndIndex);
  if (goal < 0) {
    Log::Gameplay::Error("A reel can't stop at the prize {0}", winner);
    return {};
  }
  _spin = Owner<WaitCore>(new WaitCore);
  Wait spin(_spin);
  // The start lies at least one full round beyond the goal. For the prizes 3, 5, 8 and winner 5
  // the goal is 4 and the start 27, or 29 if prevWinner is 8; an unknown prevWinner gives -1 and
  // leaves the start at the minimum.
  const int oneRoundAway = std::max(MinStartIndex, goal + int(_prizes.size()));
  auto start = float(std::max(PlaceOf(prevWinner, oneRoundAway), oneRoundAway));
  _strip->SetPlace(start);
  _scroll = TweenValue(start, float(goal), _params.Duration + additionalDuration,
                       [this](float place) { _strip->SetPlace(place); })
                .Ease(Ease::InOutQuart)
                .Unscaled()
                .Target(*this)
                .OnDone([this, winner] {
                  ImmediatelyJump(winner);
                  FinishSpin();
                });
  // Puts the reel back in place first, else the new shake would start from a shaken position.
  _shake.Complete();
  _shake = TweenShakeMove(
               Object(),
               {.strength = Force, .seconds = _params.Duration * ShakenPart, .vibrato = 5, .randomness = 5})
               .Ease(Ease::InOutQuad)
               .Unscaled();
  return spin;
}

void CasinoSlot::SkipSpin() {
  if (!IsSpinning()) return;
  _shake.Complete();
  _scroll.Complete();
}

void CasinoSlot::FinishSpin() {
  // The copy keeps the wait core alive through Finish, even if a woken caller starts the next spin
  // and so replaces _spin.
  if (IsSpinning()) Owner<WaitCore>(_spin)->Finish();
}

}  // namespace Game::inline SharedControls
