#include "Engine/Text/LetterQuads.hpp"

#include "Engine/Graphics/DrawList.hpp"

namespace Engine {
namespace {

bool IsAbout(float a, float b, float tolerance) { return std::abs(a - b) <= tolerance; }

// Whether two places turn and scale alike, up to a share of their scale.
bool HaveSameShape(const Affine& a, const Affine& b, float share) {
  float tolerance = share * (std::abs(a.a) + std::abs(a.b));
  return IsAbout(a.a, b.a, tolerance) && IsAbout(a.b, b.b, tolerance) && IsAbout(a.c, b.c, tolerance) &&
         IsAbout(a.d, b.d, tolerance);
}

float ScaleOf(const Affine& place) { return std::sqrt(std::abs(place.Determinant())); }

// Small letters stand at quarters or halves of a pixel, so that their distances look even.
float StepsPerPixel(float size) { return size < 20 ? 4 : size < 40 ? 2 : 1; }

constexpr float SlowestGrowth = 1e-4f;      // in a frame; below it a text rests
constexpr float VisibleDifference = 1e-3f;  // of two scales

}  // namespace

void LetterQuads::Draw(DrawList& list, const Affine& place, Vec2 origin,
                       std::span<const PlacedLetter> letters, const Look& look) {
  GlyphAtlas::Shared().BeginFrame(list.Frame());
  Vec2 half = list.Pixels() / 2;
  Affine screen = Affine{half.x, 0, 0, half.y, half.x, half.y} * list.View(), toPixels = screen * place;
  if (!(ScaleOf(toPixels) > VisibleDifference)) return;

  float scale = PickScale(screen, toPixels);
  if (!IsAbout(scale, _scale, scale * VisibleDifference)) _scale = scale, _isBuilt = false;
  if (!_isBuilt || _atlasVersion != GlyphAtlas::Shared().Version()) Build(letters, look);
  if (StandsUpright(toPixels)) {
    Vec2 pixel = toPixels.Point(origin);
    origin += Vec2{std::round(pixel.x) - pixel.x, std::round(pixel.y) - pixel.y} / _scale;
  }
  _lastPlace = toPixels;

  Affine quads = place * Affine{1 / _scale, 0, 0, 1 / _scale, origin.x, origin.y};
  std::span<const Quad> grown = look.outline > 0 ? _outlines : _letters;
  if (look.shadow > 0) {
    float lower = std::max(std::round(look.shadow * _scale), 1.0f);
    Add(list, quads * Affine{1, 0, 0, 1, 0, -lower}, grown, look.outlineColors);
  }
  if (look.outline > 0) Add(list, quads, grown, look.outlineColors);
  Add(list, quads, _letters, look.colors);
}

// A text that grows keeps its letters until it rests, unless they become too coarse.
float LetterQuads::PickScale(const Affine& screen, const Affine& toPixels) const {
  float scale = ScaleOf(toPixels);
  if (_lastPlace) {
    bool rests = HaveSameShape(toPixels, *_lastPlace, SlowestGrowth);
    return rests || scale > _scale * 1.5f || scale < _scale * 0.5f ? scale : _scale;
  }
  // What appears while it grows or shrinks by a little will rest at the size of the layout.
  float resting = ScaleOf(screen);
  return scale > resting * 0.75f && scale < resting * 1.3f ? resting : scale;
}

// Whether the letters can be put on whole pixels without a jump that would be seen.
bool LetterQuads::StandsUpright(const Affine& toPixels) const {
  if (!HaveSameShape(toPixels, {_scale, 0, 0, _scale}, VisibleDifference)) return false;
  return !_lastPlace ||
         (HaveSameShape(toPixels, *_lastPlace, SlowestGrowth) &&
          IsAbout(toPixels.tx, _lastPlace->tx, 0.01f) && IsAbout(toPixels.ty, _lastPlace->ty, 0.01f));
}

void LetterQuads::Build(std::span<const PlacedLetter> letters, const Look& look) {
  GlyphAtlas& atlas = GlyphAtlas::Shared();
  _letters.clear(), _outlines.clear();
  _isBuilt = true;
  _atlasVersion = atlas.Version();  // if these letters push out one another, the next frame mends it
  float size = look.size * _scale, steps = StepsPerPixel(size);
  for (const PlacedLetter& letter : letters) {
    float x = std::round(letter.pen.x * _scale * steps) / steps;
    Vec2 pen{std::floor(x), std::round(letter.pen.y * _scale)};
    auto add = [&](std::vector<Quad>& quads, float outline) {
      auto glyph = atlas.Find(*letter.face, letter.glyph, size * letter.size, outline, int((x - pen.x) * 4));
      if (glyph.texture) quads.push_back({glyph, pen, letter.color});
    };
    add(_letters, 0);
    if (look.outline > 0) add(_outlines, look.outline * _scale);
  }
}

void LetterQuads::Add(DrawList& list, const Affine& place, std::span<const Quad> quads,
                      std::span<const uint32_t> colors) {
  static std::vector<DrawVertex> vertices;
  static std::vector<uint32_t> indices;
  while (!quads.empty()) {
    // Those of one texture at a time. There is seldom more than one.
    size_t count = 1;
    while (count < quads.size() && quads[count].glyph.texture == quads[0].glyph.texture) ++count;
    vertices.resize(count * 4);
    DrawVertex* corner = vertices.data();
    for (const Quad& quad : quads.first(count)) {
      uint32_t color = colors[colors.size() == 1 ? 0 : quad.color];
      const Bounds &box = quad.glyph.box, &uv = quad.glyph.uv;
      Vec2 size = box.Size(), low = place.Point(quad.pen + box.min);
      Vec2 right = place.Direction({size.x, 0}), up = place.Direction({0, size.y});
      *corner++ = {low, uv.min, color};
      *corner++ = {low + right, {uv.max.x, uv.min.y}, color};
      *corner++ = {low + right + up, uv.max, color};
      *corner++ = {low + up, {uv.min.x, uv.max.y}, color};
    }
    for (uint32_t i = uint32_t(indices.size() / 6 * 4); i < vertices.size(); i += 4)
      indices.insert(indices.end(), {i, i + 1, i + 2, i, i + 2, i + 3});
    list.Triangles(quads[0].glyph.texture, nullptr, vertices, std::span(indices).first(count * 6));
    quads = quads.subspan(count);
  }
}

}  // namespace Engine
