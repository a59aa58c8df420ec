#pragma once
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline ViewSystem {

// One thing of a collection: a part, a skin, a skill. A mark is made when it is first needed, since lists
// hold hundreds of tiles.
class TileView : public BaseButton {
 public:
  Ref<UIPicture> rarityBack, preview;

  // A picture such as "tile-epic", and the studs on its upper edge, if any.
  void SetBack(std::string_view back, std::string_view pips = {});
  // As large as fits into this share of the tile's present size. Empty: none.
  void SetPreview(std::string_view picture, Vec2 share = {0.76f, 0.76f}, float lift = 0);
  // A free place: nothing on it, and no button.
  void SetEmpty();
  void SetAsStaticPreview();

  bool IsSelected() const { return _selectedMark && _selectedMark->IsActive(); }
  void SetSelected(bool selected, bool withTick = true);
  void SetLocked(bool locked);
  // On the lower edge, such as "Equipped". Empty: none.
  void SetTag(TagColor color, std::string_view text);

  // What is added here lies on the back, below the marks.
  UIRect& Face() const { return *_face; }
  void BuildTile();

 private:
  Ref<UIRect> _face;
  Ref<UIPicture> _pips;
  Ref<SceneObject> _glow, _selectedMark, _lockObject, _tag;
};

// Makes a tile of an object that has a rectangle.
template <class Item = TileView>
Item& MakeTile(SceneObject& object) {
  Item& tile = MakeButton<Item>(object.Add<UIPicture>());
  tile.BuildTile();
  return tile;
}

template <class Item = TileView>
Item& AddTile(UIParent parent, Vec2 size) {
  return MakeTile<Item>(AddBox(parent, "tile").Size(size).Object());
}

}  // namespace Game::inline ViewSystem
