/*
 * Gathers the triangles of a frame together with the state they are drawn in. Draw and DrawSized
 * turn pictures into quads; Quad and Triangles first drop calls that they hide, then take or begin
 * a call and add their vertices and indices. CallFor records where the indices end, so it must
 * come before they are added. View, clip, opacity and picture place hold for what follows, while
 * views and clips stay in their lists because calls refer to them by index.
 */
#include "Engine/Graphics/DrawList.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Picture.hpp"

namespace Engine {
namespace {

constexpr float MostTiles = 1000;  // along one axis; beyond it the tile is too small to be meant
constexpr Bounds Screen{{-1, -1}, {1, 1}};

bool Covers(const Bounds& whole, const Bounds& part) {
  constexpr float Rounding = 1e-5f;  // far less than a pixel
  return whole.min.x <= part.min.x + Rounding && whole.min.y <= part.min.y + Rounding &&
         whole.max.x >= part.max.x - Rounding && whole.max.y >= part.max.y - Rounding;
}

// No material shows anything of a colour without alpha.
bool AreClear(std::span<const DrawVertex> vertices) {
  return std::ranges::all_of(vertices, [](const DrawVertex& vertex) { return vertex.color >> 24 == 0; });
}

}  // namespace

uint32_t PackColor(const Color& color) {
  auto byte = [](float channel) {
    // 0.5 becomes 128. Without the limits a channel could spill into its neighbours.
    return uint32_t(int(std::min(std::max(channel, 0.0f), 1.0f) * 255.0f + 0.5f));
  };
  return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

void DrawList::Clear() {
  ++_frame;
  _calls.clear();
  _vertices.clear();
  _indices.clear();
  // View() reads the last entry, so there must be one.
  _views.assign(1, Affine{});
  _clips.clear();
  _clipStack.clear();
  _opacity = 1;
  _pictureUv = {{0, 0}, {1, 1}};
}

void DrawList::Swap(DrawList& other) {
  // This exchanges the frame numbers as well, so the second swap gives them back.
  std::swap(*this, other);
  std::swap(_frame, other._frame);
}

void DrawList::SetView(const Affine& toScreen) { _views.push_back(toScreen); }

void DrawList::PushClip(const Bounds& bounds) {
  Bounds onScreen = View().Around(bounds);
  // The clip on top has already been cut by those around it, so one is enough. After
  // PushWholeScreen it is -1 and cuts nothing.
  if (!_clipStack.empty() && _clipStack.back() >= 0)
    onScreen = onScreen.Common(_clips[size_t(_clipStack.back())]);
  _clipStack.push_back(int(_clips.size()));
  _clips.push_back(onScreen);
}

void DrawList::PopClip() {
  if (_clipStack.empty()) throw std::logic_error("no clip to take back");
  _clipStack.pop_back();
}

DrawList::Call& DrawList::CallFor(const Texture* texture, const Material* material) {
  if (!material) material = Material::Plain().get();
  int view = int(_views.size()) - 1, clip = _clipStack.empty() ? -1 : _clipStack.back();
  if (!_calls.empty()) {
    Call& last = _calls.back();
    // After DropHiddenBy the last call may end before the last index; if it grew, it would take in
    // the indices of dropped calls.
    if (last.firstIndex + last.indexCount == _indices.size() && last.texture == texture &&
        last.material == material && last.view == view && last.clip == clip &&
        (!material->AsksForPlace() || last.pictureUv.Corners() == _pictureUv.Corners()))
      return last;
  }
  return _calls.emplace_back(Call{texture, material, view, clip, uint32_t(_indices.size()), 0, _pictureUv});
}

void DrawList::DropHiddenBy(std::span<const DrawVertex> corners, const Texture* texture,
                            const Material* material) {
  // A texture, another material or a lower opacity could let something beneath show through.
  if (texture || (material && material != Material::Plain().get()) || _opacity != 1 || corners.size() != 4 ||
      _calls.empty())
    return;
  Bounds filled;
  for (const DrawVertex& corner : corners) {
    if (corner.color >> 24 != 0xFF) return;
    filled.Add(View().Point(corner.position));
  }
  auto seenThrough = [this](int clip) { return clip < 0 ? Screen : _clips[size_t(clip)].Common(Screen); };
  const Bounds seen = seenThrough(_clipStack.empty() ? -1 : _clipStack.back());
  const Vec2 a = corners[0].position, b = corners[1].position, c = corners[2].position,
             d = corners[3].position;
  // For an upright rectangle the box around its corners is just what it fills; for a turned one
  // the box is larger.
  const bool isUpright =
      View().b == 0 && View().c == 0 && a.y == b.y && b.x == c.x && c.y == d.y && d.x == a.x;
  if (!isUpright || seen.IsEmpty() || !Covers(filled, seen)) return;
  // A call whose clip reaches beyond the covered part may show there and stays. Vertices and
  // indices of dropped calls remain, unused.
  std::erase_if(_calls, [&](const Call& call) { return Covers(seen, seenThrough(call.clip)); });
}

void DrawList::FadeSince(uint32_t vertex) {
  for (size_t i = vertex; i < _vertices.size(); ++i) {
    uint32_t& color = _vertices[i].color;
    // 255 at an opacity of 0.5 becomes 128. The opacity must not exceed 1, or the result may not
    // fit the byte.
    color = (color & 0xFFFFFF) | uint32_t(float(color >> 24) * _opacity + 0.5f) << 24;
  }
}

void DrawList::Triangles(const Texture* texture, const Material* material,
                         std::span<const DrawVertex> vertices, std::span<const uint32_t> indices) {
  if (indices.empty() || AreClear(vertices)) return;
  // Before CallFor: the call that it returns has the present clip and would be dropped with the
  // others.
  DropHiddenBy(vertices, texture, material);
  CallFor(texture, material).indexCount += uint32_t(indices.size());
  uint32_t first = uint32_t(_vertices.size());
  _vertices.insert(_vertices.end(), vertices.begin(), vertices.end());
  for (uint32_t index : indices) _indices.push_back(first + index);
  if (_opacity != 1) FadeSince(first);
}

void DrawList::Quad(const Texture* texture, const Material* material, const DrawVertex (&corners)[4]) {
  if (AreClear(corners)) return;
  DropHiddenBy(corners, texture, material);
  CallFor(texture, material).indexCount += 6;
  uint32_t first = uint32_t(_vertices.size());
  for (const DrawVertex& corner : corners) _vertices.push_back(corner);
  for (uint32_t index : {0, 1, 2, 0, 2, 3}) _indices.push_back(first + index);
  if (_opacity != 1) FadeSince(first);
}

void DrawList::Draw(const Picture& picture, const Affine& place, float pixelSize, const Color& color,
                    const Material* material) {
  if (picture.drawn.IsEmpty()) return;
  // The corners are made from one point and two directions, so the quad follows a turn or slant of
  // the place.
  Vec2 size = picture.drawn.Size() * pixelSize, low = place.Point(picture.drawn.min * pixelSize);
  Vec2 right = place.Direction({size.x, 0}), up = place.Direction({0, size.y});
  const Bounds& uv = _pictureUv = picture.uv;
  uint32_t packed = PackColor(color);
  Quad(picture.texture, material,
       {{low, uv.min, packed},
        {low + right, {uv.max.x, uv.min.y}, packed},
        {low + right + up, uv.max, packed},
        {low + up, {uv.min.x, uv.max.y}, packed}});
}

// One axis of a picture that is drawn at a size of its own.
struct DrawList::Axis {
  float from, to;            // the whole picture in its pixels
  float seenFrom, seenTo;    // the part of it that isn't empty
  float lowEdge, highEdge;   // lengths of the corners in its pixels
  float drawnFrom, drawnTo;  // where it goes
};

// Splits an axis into low corner, middle and high corner. A picture 100 long with edges of 20,
// stretched to 200 at a corner scale of 1, gives 0-20 at 0-20, 20-80 at 20-180 and 80-100 at
// 180-200.
void DrawList::Cut(std::vector<Piece>& pieces, const Axis& axis, float cornerScale, Fill fill) {
  pieces.clear();
  auto add = [&](float from, float to, float drawnFrom, float drawnTo) {
    float seenFrom = std::max(from, axis.seenFrom), seenTo = std::min(to, axis.seenTo);
    if (seenFrom > seenTo) return;
    // Corners that meet leave a line between them, which is stretched like anything else.
    float scale = to > from ? (drawnTo - drawnFrom) / (to - from) : 0;
    // Empty borders aren't drawn but keep their room: if that picture is seen from 5 on, its first
    // piece is drawn from 5 too.
    if (seenFrom > from) drawnFrom += (seenFrom - from) * scale;
    if (seenTo < to) drawnTo -= (to - seenTo) * scale;
    if (drawnFrom < drawnTo) pieces.push_back({seenFrom, seenTo, drawnFrom, drawnTo});
  };
  float from = axis.from + axis.lowEdge, to = axis.to - axis.highEdge;
  float drawnFrom = axis.drawnFrom + axis.lowEdge * cornerScale;
  // Corners that fill the room leave a middle of length 0, not less.
  float drawnTo = std::max(axis.drawnTo - axis.highEdge * cornerScale, drawnFrom);
  add(axis.from, from, axis.drawnFrom, drawnFrom);
  float tile = (to - from) * cornerScale;
  // A tile of length 0 with room to fill ends up here too; the loop below would never get past it.
  if (fill == Fill::Stretch || tile * MostTiles < drawnTo - drawnFrom) {
    add(from, to, drawnFrom, drawnTo);
  } else {
    // The last one is cut where the room ends.
    for (float at = drawnFrom; at < drawnTo; at += tile) {
      float end = std::min(at + tile, drawnTo);
      // Tiles of 60 in a room of 160 end at 60, 120 and 160; at a scale of 1 the last shows the
      // first 40 pixels.
      add(from, from + (end - at) / cornerScale, at, end);
    }
  }
  add(to, axis.to, drawnTo, axis.drawnTo);
}

void DrawList::DrawSized(const Picture& picture, const Affine& place, const Bounds& bounds, float pixelSize,
                         const Color& color, const Material* material, Fill fill) {
  if (picture.drawn.IsEmpty() || bounds.IsEmpty()) return;
  const auto& [left, top, right, bottom] = picture.slice;
  // Too little room shrinks all corners alike.
  Vec2 size = bounds.Size(), corners = Vec2{left + right, top + bottom} * pixelSize;
  // Corners of 40 in a room of 30 give 0.75, for both axes. An axis without corners gives 1, which
  // also avoids a division by 0.
  float shrink =
      std::min({1.0f, corners.x > 0 ? size.x / corners.x : 1, corners.y > 0 ? size.y / corners.y : 1});
  float scale = pixelSize * shrink;

  const Bounds &box = picture.box, &seen = picture.drawn;
  Cut(_columns, {box.min.x, box.max.x, seen.min.x, seen.max.x, left, right, bounds.min.x, bounds.max.x},
      scale, fill);
  // Rows go upwards, so the bottom edge is the low one.
  Cut(_rows, {box.min.y, box.max.y, seen.min.y, seen.max.y, bottom, top, bounds.min.y, bounds.max.y}, scale,
      fill);

  _pictureUv = picture.uv;
  // The uv bounds span just the part that isn't empty, so places are measured from seen.min.
  Vec2 perPixel{picture.uv.Size().x / seen.Size().x, picture.uv.Size().y / seen.Size().y};
  uint32_t packed = PackColor(color);
  auto corner = [&](float x, float y, float drawnX, float drawnY) {
    return DrawVertex{place.Point({drawnX, drawnY}), picture.uv.min + (Vec2{x, y} - seen.min) * perPixel,
                      packed};
  };
  for (const Piece& row : _rows)
    for (const Piece& column : _columns)
      Quad(picture.texture, material,
           {corner(column.from, row.from, column.drawnFrom, row.drawnFrom),
            corner(column.to, row.from, column.drawnTo, row.drawnFrom),
            corner(column.to, row.to, column.drawnTo, row.drawnTo),
            corner(column.from, row.to, column.drawnFrom, row.drawnTo)});
}

}  // namespace Engine
