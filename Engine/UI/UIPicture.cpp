/*
 * Draws a picture or a plain coloured rectangle into a draw list. Draw paints once with the
 * element's own material and, while it is lit, a second time with the glow material. Paint sends a
 * whole fill straight to the list; a partial one may first go into a scratch list and be cut along
 * lines from there. Show swaps what is drawn and tells the rectangle that its content has changed.
 */
#include "Engine/UI/UIPicture.hpp"

#include <array>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/RenderTexture.hpp"
#include "Engine/UI/CutPicture.hpp"

namespace Engine {
namespace {

void DrawPlain(DrawList& list, const Affine& place, const Bounds& area, uint32_t color,
               const Material* material) {
  list.SetPictureUv({{0, 0}, {1, 1}});
  list.Quad(nullptr, material,
            {{place.Point(area.min), {0, 0}, color},
             {place.Point({area.max.x, area.min.y}), {1, 0}, color},
             {place.Point(area.max), {1, 1}, color},
             {place.Point({area.min.x, area.max.y}), {0, 1}, color}});
}

void DrawTiles(DrawList& list, const Affine& place, const Bounds& area, const Picture& picture, Vec2 shift,
               const Color& tint, const Material* material) {
  if (shift == Vec2{}) return list.DrawSized(picture, place, area, 1, tint, material, Fill::Tile);
  // One tile more on the lower left, and only what lies inside is seen.
  Vec2 tile = picture.box.Size();
  // Brings the shift into the range above -tile up to 0, so that the extra tile covers the gap.
  // With 32 pixel tiles a shift of 40 becomes -24, and -40 becomes -8.
  Vec2 part{shift.x - tile.x * std::ceil(shift.x / tile.x), shift.y - tile.y * std::ceil(shift.y / tile.y)};
  list.PushClip(place.Around(area));
  list.DrawSized(picture, place, {area.min + part, area.max}, 1, tint, material, Fill::Tile);
  list.PopClip();
}

// As large as fits into the area, in its middle.
void DrawWhole(DrawList& list, const Affine& place, const Bounds& area, const Picture& picture,
               const Color& tint, const Material* material) {
  Vec2 size = picture.box.Size();
  if (size.x <= 0 || size.y <= 0) return;
  float scale = std::min(area.Size().x / size.x, area.Size().y / size.y);
  // The box need not lie around the picture's origin, so its scaled centre is taken off.
  Vec2 middle = area.Center() - picture.box.Center() * scale;
  list.Draw(picture, place * Affine::Make(middle, 0, {1, 1}), scale, tint, material);
}

}  // namespace

UIPicture& UIPicture::Show(const Picture* picture) {
  if (picture == _picture) return *this;
  _picture = picture;
  _rendered = nullptr;
  if (UIRect* rect = Object().Find<UIRect>()) rect->ContentChanged();
  return *this;
}

UIPicture& UIPicture::Show(std::string_view name) { return Show(&Pictures::Find(name)); }

UIPicture& UIPicture::Show(std::shared_ptr<RenderTexture> texture) {
  Show(texture ? &texture->Picture() : nullptr);
  // Stored after Show, which lets go of the texture held before whenever the picture changes.
  _rendered = std::move(texture);
  return *this;
}

UIPicture& UIPicture::FillAs(PictureFill way, float amount) {
  _way = way;
  SetAmount(amount);
  return *this;
}

Vec2 UIPicture::ContentSize(float) const { return _picture ? _picture->box.Size() : Vec2{}; }

void UIPicture::Draw(DrawList& list, const Affine& place) {
  Paint(list, place, Tint, _material.get());
  if (Light > 0) Paint(list, place, Tint.WithAlpha(Tint.a * Light), Material::Glow().get());
}

void UIPicture::Paint(DrawList& list, const Affine& place, const Color& tint,
                      const Material* material) const {
  Bounds area = Rect().Area();
  if (area.Size().x <= 0 || area.Size().y <= 0) return;
  // Relies on the order of the enum: FromLeft and what follows it heed the amount, the fills
  // before it ignore it.
  bool cut = _way >= PictureFill::FromLeft;
  if (cut && _amount <= 0) return;

  auto draw = [&](DrawList& to, const Affine& where, const Bounds& what) {
    if (_picture)
      to.DrawSized(*_picture, where, what, 1, tint, material);
    else
      DrawPlain(to, where, what, PackColor(tint), material);
  };
  if (!cut || _amount >= 1) {
    if (_picture && _way == PictureFill::Tile)
      DrawTiles(list, place, area, *_picture, Shift, tint, material);
    else if (_picture && _way == PictureFill::KeepAspect)
      DrawWhole(list, place, area, *_picture, tint, material);
    else
      draw(list, place, area);
    return;
  }

  // One list shared by all pictures, so it is cleared before each use, and two threads must not
  // paint at once.
  static DrawList whole;
  whole.Clear();
  if (_way == PictureFill::Circle) {
    draw(whole, {}, area);
    // Up to half a turn is what lies between two lines. More than that is a half and the rest.
    float angle = Pi / 2 - _amount * 2 * Pi;
    Vec2 middle = area.Center();
    // What lies to the left of a line's direction stays. An amount of 0.25 gives angle 0, so the
    // last line points right and the upper right quarter remains; 0.75 gives -Pi, which adds the
    // lower left quarter to the right half.
    CutLine up{middle, {0, -1}}, down{middle, {0, 1}}, last{middle, {std::cos(angle), std::sin(angle)}};
    if (_amount <= 0.5f) return DrawCut(list, whole, place, std::array{up, last});
    DrawCut(list, whole, place, std::array{up});
    return DrawCut(list, whole, place, std::array{down, last});
  }

  // A nine-slice keeps its end, as long as there is room for its corners.
  bool horizontal = _way == PictureFill::FromLeft || _way == PictureFill::FromRight;
  bool fromHigh = _way == PictureFill::FromRight || _way == PictureFill::FromTop;
  auto edges = _picture ? _picture->slice : Picture::Edges{};
  float length = horizontal ? area.Size().x : area.Size().y, seen = length * _amount;
  float corners = horizontal ? edges.left + edges.right : edges.top + edges.bottom;
  // With length 100, corners 30 and amount 0.2 it draws 30 and cuts at 20, so the corners aren't
  // squeezed; at 0.5 it draws 50 and needs no cut. Without corners the full length is drawn and
  // then cut.
  float drawn = corners > 0 ? std::min(std::max(seen, corners), length) : length;
  auto part = [&](float size) {
    Bounds bounds = area;
    float& edge =
        horizontal ? (fromHigh ? bounds.min.x : bounds.max.x) : (fromHigh ? bounds.min.y : bounds.max.y);
    edge += (fromHigh ? 1.0f : -1.0f) * (length - size);
    return bounds;
  };
  if (drawn <= seen) return draw(list, place, part(drawn));
  draw(whole, {}, part(drawn));
  Bounds rest = part(seen);
  Vec2 along = horizontal ? Vec2{0, 1} : Vec2{-1, 0};
  DrawCut(list, whole, place, std::array{CutLine{fromHigh ? rest.min : rest.max, fromHigh ? -along : along}});
}

}  // namespace Engine
