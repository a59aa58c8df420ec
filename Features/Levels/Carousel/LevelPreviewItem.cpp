/*
 * Builds and fills one card of the level carousel. Build stacks the layers once, and their order
 * decides what covers what. UpdateContent then writes the data of a level into them, and
 * UpdatePosition blends the card between its look in the middle and its look aside. The two meet
 * in `_raiders`: its active state, set from the data, tells UpdatePosition whether the level is
 * open, so content comes before position.
 */
#include "Features/Levels/Carousel/LevelPreviewItem.hpp"

#include "Engine/Graphics/Pictures.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Levels {
namespace {

// Layout pixels.
constexpr Vec2 PictureSize{648, 295}, BoardSize{648, 120};
constexpr float Edge = 26;                // of the frame, over the picture
constexpr float PixelsOfRaiders = 0.74f;  // so that their hats stay below the sign
constexpr Vec2 RaiderFeet[] = {{130, 238}, {-40, 264}, {226, 252}, {62, 276}};  // from the upper middle

constexpr float ScaleAside = 0.8f, ShadeAside = 0.5f, MarkAside = 247;

}  // namespace

const Template LevelPreviewItem::CellTemplate{"level", [](SceneObject& root) {
                                                root.Add<UIRect>().Size(LevelPreviewItem::Size);
                                                root.Add<LevelPreviewItem>().Build();
                                              }};

void LevelPreviewItem::Build() {
  auto addPlace = [&] { return Ref(AddPicture(Object(), "place-ruins").Top(Edge).Size(PictureSize)); };
  _preview = addPlace();
  // The same picture twice: the tinted copy lies over the plain one and is switched on while the
  // level is closed.
  _closePreview = addPlace();
  _closePreview->Tint = Color::Hex(0xC8CFE4);
  UIRect& raiders = AddClipArea(Object()).Top(Edge).Size(PictureSize);
  _raiders = raiders.Object();
  // Feet are measured from the top but placed from the bottom: a y of 238 in a picture 295 high
  // becomes 57. The clip area cuts off what reaches beyond the picture.
  for (Vec2 feet : RaiderFeet)
    _zombiePreview.push_back(
        AddPicture(raiders, "raider-axe").CenterX(feet.x).Bottom(PictureSize.y - feet.y));

  UIPicture& board = AddPicture(Object(), "level-board").Top(Edge + PictureSize.y).Size(BoardSize);
  UIRect& result = AddBox(board, "result");
  _result = result.Object().Add<UIGroup>();
  _bestResultText = AddText(result, Style::Label.Left(), "").FillX(40, 40).Top(10).Height(54);
  _bestResult = AddBar(result, BarKind::Brass, 30).FillX(38, 38).Bottom(18);

  AddPicture(Object(), "frame-level-side").Fill();
  _activeFrame = AddPicture(Object(), "frame-level-active").Fill();
  // Darkens what was added before it; the mark and the sign come later and stay bright.
  _shade = AddPicture(Object(), "frame-level-shade").Fill();
  _mark = AddPicture(Object(), "icons/lock").Size({120, 120});

  UIPicture& sign = AddSign(Object(), "").Width(680).Top(-66);
  _sign = sign.Object().Add<UIGroup>();
  _levelName = sign.Object().FindBelow<UIText>(Search::WithInactive);
}

void LevelPreviewItem::UpdateContent(const LevelPreviewItemData& data) {
  _preview->Show(data.preview);
  _closePreview->Show(data.preview);
  for (size_t i = 0; i < _zombiePreview.size(); ++i) {
    // There are as many places as RaiderFeet has entries. Places without data are switched off,
    // and raiders beyond the fourth are not shown.
    bool isThere = i < data.zombiePreview.size();
    _zombiePreview[i]->Object().SetActive(isThere);
    if (!isThere) continue;
    const Picture& raider = Pictures::Find(data.zombiePreview[i]);
    // Scales the raider by its own box, so different raiders keep their sizes relative to each
    // other: 200 pixels become 148.
    _zombiePreview[i]->Show(&raider).Size(raider.box.Size() * PixelsOfRaiders);
  }
  _levelName->SetText(data.levelName);
  _bestResultText->SetText(data.bestResultText);
  // At least one, so a level without stages does not give the bar an empty range.
  _bestResult->Most = float(std::max(data.stagesCount, 1));
  // A completed level fills the bar whatever its stored best result is.
  _bestResult->SetValue(data.isCompleted ? _bestResult->Most : float(data.bestResult));
  SetupView(data.isOpened);
  // A closed level shows the lock, a completed open one the star, and an open one not yet
  // completed shows no mark.
  _mark->Show(data.isOpened ? "icons/star" : "icons/lock")
      .Object()
      .SetActive(data.isCompleted || !data.isOpened);
}

void LevelPreviewItem::SetupView(bool isOpenLevel) {
  _closePreview->Object().SetActive(!isOpenLevel);
  _raiders->SetActive(isOpenLevel);
}

// Zero is the middle, and from one step aside on the look no longer changes. At -0.5 the scale is
// 0.9, the shade 0.25 and the active frame half visible.
void LevelPreviewItem::UpdatePosition(float position) {
  float aside = Clamp01(std::abs(position));
  Object().SetLocalScale(Lerp(1.0f, ScaleAside, aside));
  _shade->Tint.a = ShadeAside * aside;
  _activeFrame->Tint.a = 1 - aside;
  // Twice as fast as the rest: sign and result are gone at half a step, so those of neighbouring
  // cards do not show together with the middle one's.
  _sign->Alpha = _result->Alpha = Clamp01(1 - 2 * aside);
  // At the edge of the screen only the inner part of a card is seen.
  _mark->CenterX(std::clamp(-position, -1.0f, 1.0f) * MarkAside);
  // A lock is fully visible at any position; the star fades in as the card moves aside.
  _mark->Tint.a = _raiders->IsActive() ? aside : 1;
}

}  // namespace Game::inline Levels
