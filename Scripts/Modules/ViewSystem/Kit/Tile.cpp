/*
 * Builds a collection tile in layers and changes them on demand. BuildTile has to run first, since
 * it makes the back, glow and face that the other methods use; MakeTile sees to that. Marks are
 * made on first need and afterwards only shown or hidden, while preview and tag are destroyed and
 * built anew with each change.
 */
#include "Scripts/Modules/ViewSystem/Kit/Tile.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float FullPipsWidth = 288;  // of a tile that shows its studs in full size
constexpr Color LockedTile = Color::Hex(0xA9ACBC);

}  // namespace

void TileView::BuildTile() {
  rarityBack = Object().Get<UIPicture>().Show("panel-tile");
  _glow = AddGlow(*this, Paint::White.WithAlpha(0.42f), {{0, 1}, {0.5f, 0.55f}, {1, 0}}).Fill(10).Object();
  _face = AddBox(*this, "face");
}

void TileView::SetBack(std::string_view back, std::string_view pips) {
  rarityBack->Show(back);
  if (_pips) _pips->Object().SetActive(!pips.empty());
  if (pips.empty()) return;
  if (!_pips) _pips = AddPicture(*this, pips).Top(-20);
  // The studs shrink with a narrow tile but never grow: at a width of 144 they have half their
  // size, from 288 on their full one.
  _pips->Show(pips).Scale(std::min(rarityBack->Rect().Size().x / FullPipsWidth, 1.0f));
}

void TileView::SetPreview(std::string_view picture, Vec2 share, float lift) {
  if (preview) preview->Object().Destroy();
  preview = nullptr;
  if (picture.empty()) return;
  // Measured from the size of the back at this moment, so the tile needs its size before this
  // call. A later change of size doesn't reach the preview.
  preview = AddPortrait(*_face, picture, rarityBack->Rect().Size() * share);
  preview->Rect().SetAnchoredPosition(preview->Rect().AnchoredPosition() + Vec2{0, lift});
  // Behind whatever callers have added to the face.
  preview->Object().MoveFirst();
}

void TileView::SetEmpty() {
  SetBack("tile-empty");
  SetPreview({});
  _glow->SetActive(false);
  SetAsStaticPreview();
}

void TileView::SetAsStaticPreview() {
  // The marks go as well as the button, since a preview can't be chosen.
  SetSelected(false);
  SetTag({}, {});
  rarityBack->TakesHits = false;
  Object().Get<Engine::Button>().SetEnabled(false);
}

void TileView::SetSelected(bool selected, bool withTick) {
  if (!_selectedMark && selected) {
    _selectedMark = AddPicture(*this, "tile-chosen").Fill(-8).Object();
    if (withTick) AddCheck(*_selectedMark).Size({64, 64}).Top(-10).Right(-10);
    // Directly above the face, so the frame covers the preview but stays below marks that were
    // added later, such as lock and tag.
    _selectedMark->SetSiblingIndex(_face->Object().SiblingIndex() + 1);
  }
  if (_selectedMark) _selectedMark->SetActive(selected);
}

void TileView::SetLocked(bool locked) {
  if (!_lockObject && locked)
    _lockObject = AddPicture(*this, "icons/lock").Size({84, 84}).Bottom(-8).Object();
  if (_lockObject) _lockObject->SetActive(locked);
  rarityBack->Tint = locked ? LockedTile : Paint::White;
}

void TileView::SetTag(TagColor color, std::string_view text) {
  if (_tag) _tag->Destroy();
  _tag = text.empty() ? nullptr : &AddTag(*this, color, text, 28).Bottom(-14).Object();
}

}  // namespace Game::inline ViewSystem
