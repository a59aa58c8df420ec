/*
 * Regroups the triangles of a DrawList into fewer calls that give the same picture. The
 * constructor ranks the textures by use, then takes each call a few triangles at a time and looks
 * backwards through the batches for one alike, going no further than one that covers some of the
 * same screen. Parts remember which indices went where, and a last pass copies them batch by
 * batch. Vertices stay in place; where materials can share, looks tells for each vertex what its
 * own call would have given it.
 */
#include "Engine/Graphics/Batches.hpp"

#include <algorithm>
#include <array>
#include <optional>

#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {
namespace {

// The rows of a coarse grid on the screen, with a bit for each column.
constexpr int Columns = 64, Rows = 144;
using Covered = std::array<uint64_t, Rows>;

// What lies outside the screen counts as its edge.
struct Area {
  uint64_t columns;
  size_t firstRow, lastRow;

  explicit Area(const Bounds& onScreen) {
    auto place = [](float at, float count) {
      return size_t(std::min(std::max(0.0f, (at + 1) / 2 * count), count - 1));
    };
    const size_t left = place(onScreen.min.x, Columns), right = place(onScreen.max.x, Columns);
    // A run of ones from left to right. For x from -0.5 to 0, columns 16 to 32, the shift by 47
    // leaves 17 ones, which then move up by 16. Neither shift reaches 64, which would be
    // undefined.
    columns = ~uint64_t(0) >> (Columns - 1 - (right - left)) << left;
    firstRow = place(onScreen.min.y, Rows);
    lastRow = place(onScreen.max.y, Rows);
  }
  // Two shapes that meet in a cell but not in a pixel count as touching too. That may cost a call,
  // but not the drawing order.
  bool Touches(const Covered& covered) const {
    for (size_t row = firstRow; row <= lastRow; ++row)
      if (covered[row] & columns) return true;
    return false;
  }
  void AddTo(Covered& covered) const {
    for (size_t row = firstRow; row <= lastRow; ++row) covered[row] |= columns;
  }
};

// None for a material that shares no calls.
std::optional<Batches::Look> LookOf(const Material& material, bool isForTexture) {
  const bool isBody = material.Shader() == "Body", flashes = material.Shader() == "HitEffect";
  const bool adds = material.Blending() == Material::Blend::Add;
  if ((material.Shader() != "Plain" && !isBody && !flashes) || (adds && isForTexture)) return std::nullopt;
  return Batches::Look{
      .flash = flashes ? material.Number("_HitEffectBlend") : 0, .isBody = isBody, .adds = adds};
}

// Whether Mesa reads this triangle from its texture itself. With the bias of the renderer's shaders, smaller
// copies begin at 2.37 texels a pixel.
bool IsLarge(const DrawList& list, const DrawList::Call& call, uint32_t firstIndex, Vec2 pixels) {
  constexpr float MostTexels = 2.35f;
  if (!call.texture) return true;
  // Two sides of the triangle as a matrix. Those in texels times the inverse of those in pixels
  // give the texels passed for each pixel: 200 texels over 100 pixels are 2, which is large; over
  // 80 they are 2.5, which isn't.
  auto sides = [&](Vec2 DrawVertex::* place) {
    auto corner = [&](uint32_t i) { return list.Vertices()[list.Indices()[firstIndex + i]].*place; };
    const Vec2 a = corner(1) - corner(0), b = corner(2) - corner(0);
    return Affine{a.x, a.y, b.x, b.y};
  };
  const Affine toTexels{float(call.texture->Width()), 0, 0, float(call.texture->Height())};
  const Affine toPixels = Affine{pixels.x / 2, 0, 0, pixels.y / 2} * list.Views()[size_t(call.view)];
  const Affine texels =
      toTexels * sides(&DrawVertex::uv) * (toPixels * sides(&DrawVertex::position)).Inverse();
  return std::max(Vec2{texels.a, texels.b}.Length(), Vec2{texels.c, texels.d}.Length()) <= MostTexels;
}

// Indices of a list that go into the same batch.
struct Part {
  size_t batch;
  uint32_t first, count;
};

}  // namespace

Batches::Batches(const DrawList& list, bool isForTexture, bool shares, Vec2 pixels)
    : looks(list.Vertices().size()) {
  // PushClip adds a new entry each time, so clips are compared by their corners too.
  auto sameClip = [&](int a, int b) {
    return a == b ||
           (a >= 0 && b >= 0 && list.Clips()[size_t(a)].Corners() == list.Clips()[size_t(b)].Corners());
  };
  auto areEqual = [](const DrawList::Call& a, const DrawList::Call& b) {
    return a.texture == b.texture && a.material == b.material &&
           (!a.material->AsksForPlace() || a.pictureUv.Corners() == b.pictureUv.Corners());
  };
  // Each texture has one place for the whole list, so that parts of a call may go into different batches. The
  // most used ones meet in none.
  std::vector<std::pair<uint32_t, const Texture*>> known;  // with their indices
  for (const DrawList::Call& call : list.Calls()) {
    if (!call.texture) continue;
    auto row = std::ranges::find(known, call.texture, &std::pair<uint32_t, const Texture*>::second);
    if (row == known.end()) row = known.insert(row, {0, call.texture});
    row->first += call.indexCount;
  }
  std::ranges::stable_sort(known, std::greater(), &std::pair<uint32_t, const Texture*>::first);
  auto placeOf = [&](const Texture* texture) {
    if (!texture) return Look::Filled;
    auto row = std::ranges::find(known, texture, &std::pair<uint32_t, const Texture*>::second);
    // The eight most used textures get places of their own; the ninth gets 8 % 8 = 0 and can't
    // share a call with the first.
    return uint8_t(size_t(row - known.begin()) % MostTextures);
  };

  constexpr uint32_t Together = 6;  // two triangles at a time: nearly all are halves of a rectangle
  std::vector<Covered> covered;
  std::vector<Part> parts;
  for (const DrawList::Call& call : list.Calls()) {
    std::optional<Look> look;
    if (shares) look = LookOf(*call.material, isForTexture);
    if (look) look->texture = placeOf(call.texture);
    bool isLarge = false;
    auto isAlike = [&](const Call& earlier) {
      if (earlier.isLarge && !isLarge) return false;  // a large one may join the others: it only takes longer
      if (earlier.view != call.view || !sameClip(earlier.clip, call.clip)) return false;
      if (!look || !earlier.canShare) return areEqual(earlier, call);
      // Filled would lie beyond the end of textures, so a call without a texture must be let
      // through first.
      return !call.texture || !earlier.textures[look->texture] ||
             earlier.textures[look->texture] == call.texture;
    };
    const Affine& view = list.Views()[size_t(call.view)];
    const uint32_t end = call.firstIndex + call.indexCount;
    for (uint32_t first = call.firstIndex, count; first < end; first += count) {
      count = std::min(Together, end - first);
      Bounds bounds;
      for (uint32_t i = first; i < first + count; ++i) {
        const uint32_t vertex = list.Indices()[i];
        bounds.Add(view.Point(list.Vertices()[vertex].position));
        if (look) looks[vertex] = *look;
      }
      const Area area(bounds);
      isLarge = !shares;
      for (uint32_t i = first; isLarge && i < first + count; i += 3) isLarge = IsLarge(list, call, i, pixels);

      size_t batch = calls.size();
      // From the latest batch back. One that overlaps may still be joined, as its triangles come
      // before these, but nothing earlier, or these would slip beneath it. An alike batch that
      // differs in isLarge is kept in mind while the search goes on for a better one.
      for (size_t i = calls.size(); i-- > 0;) {
        if (isAlike(calls[i])) batch = i;
        if ((batch == i && calls[i].isLarge == isLarge) || area.Touches(covered[i])) break;
      }
      if (batch == calls.size()) {
        // A copy of the call, whose firstIndex is set once all counts are known.
        calls.push_back({call, look.has_value(), false, isLarge});
        calls.back().indexCount = 0;
        covered.emplace_back();
      }
      Call& joined = calls[batch];
      joined.indexCount += count;
      joined.isShared |= !areEqual(joined, call);
      if (look && call.texture) joined.textures[look->texture] = call.texture;
      area.AddTo(covered[batch]);
      if (parts.empty() || parts.back().batch != batch) parts.push_back({batch, first, 0});
      parts.back().count += count;
    }
  }

  std::vector<uint32_t> next;
  // Counts of 6, 12 and 6 make the calls begin at 0, 6 and 18.
  for (uint32_t first = 0; Call & call : calls) {
    next.push_back(call.firstIndex = first);
    first += call.indexCount;
  }
  indices.resize(list.Indices().size());
  // In the order of the list, so that triangles within a batch keep theirs. Where the list has
  // dropped calls, the last indices stay 0 and belong to no call.
  for (const Part& part : parts) {
    std::copy_n(list.Indices().begin() + part.first, part.count, indices.begin() + next[part.batch]);
    next[part.batch] += part.count;
  }
}

}  // namespace Engine
