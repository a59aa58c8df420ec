/*
 * Puts together small interface elements from named pictures, texts and layout rules. Most
 * functions add a back first and lay icons and text over it, so the order of calls decides what
 * covers what. Pictures that depend on a kind, colour or rarity are found through PictureOf, which
 * ties the enumerators to the names of the pictures. Nothing is kept here between calls: the
 * caller gets the new element and may go on placing it.
 */
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Data/Enum.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline ViewSystem {
namespace {

// "bar-fill-" and BarKind::Health make "bar-fill-health".
template <class Kind>
std::string PictureOf(std::string_view part, Kind kind) {
  // Only the first letter is lowered, so an enumerator must begin with a capital. Renaming one
  // changes the picture that is asked for.
  std::string name = EnumName(kind);
  name[0] = char(name[0] - 'A' + 'a');
  return std::string(part) + name;
}

// A plate that is as wide as the text on it.
UIPicture& AddTextPlate(UIParent parent, std::string_view picture, const Edges& padding,
                        const TextStyle& style, std::string_view text) {
  UIPicture& plate = AddPicture(parent, picture);
  // Only the width follows the text. The height comes from the picture itself, so the plate isn't
  // stretched upwards.
  float height = plate.Shown()->box.Size().y;
  plate.Object().Add<Layout>(LayoutRule{.padding = padding});
  plate.Rect().FitContent(true, false).Height(height);
  AddText(plate, style, text).Rect().SetWish({.least = {0, -1}});
  return plate;
}

}  // namespace

// ---- signs and marks

UIPicture& AddSign(UIParent parent, std::string_view title, std::string_view sign) {
  UIPicture& plate = AddPicture(parent, sign).Width(580);
  // The brass sign takes ink letters, the other signs outlined ones of size 72. The text keeps its
  // margins when a caller widens the plate: at 580 it has 428 for itself, at 820 it has 668.
  bool brass = sign == "sign-title";
  AddText(plate, brass ? Style::Title : Style::Victory.Sized(72).Outlined(6, 4), title)
      .FillX(76, 76)
      .FillY(24, 16);
  return plate;
}

UIRect& AddSection(UIParent parent, std::string_view title) {
  UIRect& row = AddRow(parent, {.spacing = 20}).FillX();
  AddTextPlate(row, "sign-section", {36, 0, 74, 4}, Style::Title.In(Paint::Cream).Sized(44), title);
  AddDivider(row);
  return row;
}

UIPicture& AddDivider(UIParent parent) {
  return AddPicture(parent, "divider").FillAs(PictureFill::Tile).FillX();
}

UIPicture& AddTag(UIParent parent, TagColor color, std::string_view text, float letters) {
  // The pale plates take ink letters, while Red, Violet and Navy take white ones. A new colour
  // gets white unless it is listed here.
  bool light = color == TagColor::Green || color == TagColor::Teal || color == TagColor::Brass;
  // The smallest letters of the heaviest weight fill up in a small window.
  TextRole style = Style::Amount.Sized(letters)
                       .Weighing(letters < 36 ? FontWeight::ExtraBold : FontWeight::Black)
                       .In(light ? Paint::Ink : Paint::White);
  return AddTextPlate(parent, PictureOf("tag-", color), {20, 0, 20, 0}, style, text);
}

UIPicture& AddCheck(UIParent parent) { return AddPicture(parent, "badge-check"); }

UIPicture& AddDot(UIParent parent) {
  UIPicture& dot = AddPicture(parent, "badge-alert").Size({60, 60}).Scale(0.75f).Name("dot");
  // Keeps a layout on the parent from giving the dot a place of its own among the rows. The
  // negative distances below push it out over the corner.
  dot.Rect().SetWish({.ignored = true});
  return dot.Top(-20).Right(-18);
}

UIPicture& AddBubble(UIParent parent) {
  UIPicture& bubble = AddPicture(parent, "bubble");
  bubble.Object().Add<Layout>(
      LayoutRule{.kind = LayoutRule::Column, .spacing = 4, .padding = {40, 26, 40, 34}});
  bubble.Rect().FitContent();
  // The tail must be ignored by the column, or it would count as one more row and make the bubble
  // larger.
  AddPicture(bubble, "bubble-tail").Name("tail").Rect().SetWish({.ignored = true}).Bottom(-40);
  return bubble;
}

std::string_view PaperRow(size_t index, size_t count) {
  // A single row is first and last at once, so it has to be asked for before the others. Three
  // rows give top, middle, bottom; two give top and bottom.
  if (count == 1) return "row-single";
  return index == 0 ? "row-top" : index + 1 == count ? "row-bottom" : "row-middle";
}

// ---- values

UIPicture& AddCounter(UIParent parent, std::string_view icon, std::string_view amount) {
  UIPicture& counter = AddPicture(parent, "panel-counter").Width(212);
  AddText(counter, Style::Amount.Sized(36), amount).FillX(62, 20).FillY();
  AddPicture(counter, icon).Size({82, 82}).Left(-15);
  return counter;
}

UIPicture& AddValue(UIParent parent, std::string_view icon, std::string_view value) {
  UIPicture& well = AddPicture(parent, "panel-well").Size({264, 84});
  AddPicture(well, icon).Size({68, 68}).Left(10);
  // The icon covers 10 to 78 from the left, so the value begins at 82.
  AddText(well, Style::Amount, value).FillX(82, 22).FillY();
  return well;
}

UIRect& AddIconText(UIParent parent, std::string_view icon, const TextStyle& style, std::string_view text,
                    float iconSize) {
  UIRect& row = AddRow(parent, {.spacing = 16});
  AddPicture(row, icon).Size({iconSize, iconSize});
  AddText(row, style, text).Rect().SetWish({.least = {0, -1}});
  return row;
}

Slider& AddBar(UIParent parent, BarKind kind, float height, float covered) {
  Slider& bar = Engine::AddBar(parent, "bar-track", PictureOf("bar-fill-", kind)).FillX().Height(height);
  // The rim grows with the bar within limits: a height of 52 gives 5, 34 gives 3, and 20 would
  // give 2 but is held at 3.
  float track = std::clamp(std::round(height / 10), 3.0f, 5.0f);
  const float left = std::max(track, covered);
  // The filling sits in a parent that is inset by the rim, and further on the left if something
  // covers that end. The "rest" gets the same insets, so that both line up, and goes behind the
  // filling, so that only what reaches beyond it is seen.
  bar.Filling()->Object().Parent()->Get<UIRect>().Fill(track).FillX(left, track);
  // What MoveBar shows of the value before, or of the one to come.
  AddPicture(bar, "bar-fill-gain")
      .Name("rest")
      .FillAs(PictureFill::FromLeft, 0)
      .Fill(track)
      .FillX(left, track)
      .Object()
      .MoveFirst();
  return bar;
}

// ---- prizes and rarity

UIPicture& AddPips(UIParent parent, Rarity rarity) { return AddPicture(parent, PictureOf("pips-", rarity)); }

UIPicture& AddCardFrame(UIParent parent, Rarity rarity) {
  return AddPicture(parent, PictureOf("card-", rarity));
}

UIPicture& AddCardArt(UIParent parent, Rarity rarity) {
  UIPicture& art = AddPicture(parent, PictureOf("card-art-", rarity));
  // The rays reach 90 beyond the clip area on each side, which cuts them off 5 inside the frame.
  AddRays(AddClipArea(art).Fill(5), Paint::White.WithAlpha(0.3f), 12).Fill(-90);
  return art;
}

// Drawings have empty margins for their moving parts.
UIPicture& AddPortrait(UIParent parent, std::string_view name, Vec2 room) {
  constexpr float LargestScale = 2;
  UIPicture& portrait = AddPicture(parent, name);
  const Picture* picture = portrait.Shown();
  if (!picture) return portrait;
  // The scale fits the drawn part, not the whole box, so empty margins may stick out of the room.
  // A drawn part of 100 x 250 in a room of 200 x 200 gives the least of 2, 0.8 and 2: 0.8. The
  // offset then brings the middle of the drawn part, not of the box, to the middle of the parent.
  Vec2 drawn = picture->drawn.Size();
  float scale = std::min({room.x / drawn.x, room.y / drawn.y, LargestScale});
  return portrait.Size(picture->box.Size() * scale)
      .Center((picture->box.Center() - picture->drawn.Center()) * scale);
}

void ShowFace(SceneObject& figure, std::string_view face) {
  // The head hangs below the torso in figures that have one, else directly below the figure. Parts
  // without the "face-" prefix are left alone; a name that matches no face hides them all.
  SceneObject& head = PartOf(figure, figure.FindChild("torso") ? "torso/head" : "head");
  for (size_t i = 0; i < head.ChildCount(); ++i)
    if (SceneObject& part = head.Child(i); part.Name.starts_with("face-")) part.SetActive(part.Name == face);
}

UIPicture& AddPrize(UIParent parent, std::string_view icon, std::string_view amount, Vec2 size) {
  UIPicture& tile = AddPicture(parent, "panel-tile").Size(size);
  // Without an amount the picture fills the tile.
  Vec2 room = size * Vec2{0.78f, amount.empty() ? 0.8f : 0.535f};
  // For 276 x 228 the glow is about 192 wide and the letters are of size 44. The limits keep the
  // amount readable on small tiles and modest on large ones.
  float glow = std::min(size.x, size.y) * 0.84f, letters = std::clamp(size.y * 0.193f, 34.0f, 54.0f);
  AddGlow(tile, Paint::White.WithAlpha(0.3f)).Top().Size({glow, glow});
  AddPortrait(AddBox(tile, "icon").Size(room).Top(size.y * (amount.empty() ? 0.1f : 0.14f)), icon, room);
  AddText(tile, Style::Amount.Sized(letters).Outlined(), amount)
      .FillX(size.x * 0.055f, size.x * 0.055f)
      .Bottom(size.y * 0.06f);
  return tile;
}

}  // namespace Game::inline ViewSystem
