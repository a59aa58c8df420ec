#include "Engine/Graphics/Batches.hpp"

#include <algorithm>
#include <array>

#include "Engine/Graphics/Material.hpp"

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
    columns = ~uint64_t(0) >> (Columns - 1 - (right - left)) << left;
    firstRow = place(onScreen.min.y, Rows);
    lastRow = place(onScreen.max.y, Rows);
  }
  bool Touches(const Covered& covered) const {
    for (size_t row = firstRow; row <= lastRow; ++row)
      if (covered[row] & columns) return true;
    return false;
  }
  void AddTo(Covered& covered) const {
    for (size_t row = firstRow; row <= lastRow; ++row) covered[row] |= columns;
  }
};

// Indices of a list that go into the same batch.
struct Part {
  size_t batch;
  uint32_t first, count;
};

}  // namespace

Batches::Batches(const DrawList& list) {
  auto sameClip = [&](int a, int b) {
    return a == b ||
           (a >= 0 && b >= 0 && list.Clips()[size_t(a)].Corners() == list.Clips()[size_t(b)].Corners());
  };
  auto areAlike = [&](const DrawList::Call& a, const DrawList::Call& b) {
    return a.texture == b.texture && a.material == b.material && a.view == b.view &&
           sameClip(a.clip, b.clip) &&
           (!a.material->AsksForPlace() || a.pictureUv.Corners() == b.pictureUv.Corners());
  };

  constexpr uint32_t Together = 6;  // two triangles at a time: nearly all are halves of a rectangle
  std::vector<Covered> covered;
  std::vector<Part> parts;
  for (const DrawList::Call& call : list.Calls()) {
    const Affine& view = list.Views()[size_t(call.view)];
    const uint32_t end = call.firstIndex + call.indexCount;
    for (uint32_t first = call.firstIndex, count; first < end; first += count) {
      count = std::min(Together, end - first);
      Bounds bounds;
      for (uint32_t i = first; i < first + count; ++i)
        bounds.Add(view.Point(list.Vertices()[list.Indices()[i]].position));
      const Area area(bounds);

      size_t batch = calls.size();
      for (size_t i = calls.size(); i-- > 0;) {
        if (areAlike(calls[i], call)) batch = i;
        if (batch == i || area.Touches(covered[i])) break;
      }
      if (batch == calls.size()) {
        calls.push_back(call);
        calls.back().indexCount = 0;
        covered.emplace_back();
      }
      calls[batch].indexCount += count;
      area.AddTo(covered[batch]);
      if (parts.empty() || parts.back().batch != batch) parts.push_back({batch, first, 0});
      parts.back().count += count;
    }
  }

  std::vector<uint32_t> next;
  for (uint32_t first = 0; DrawList::Call & call : calls) {
    next.push_back(call.firstIndex = first);
    first += call.indexCount;
  }
  indices.resize(list.Indices().size());
  for (const Part& part : parts) {
    std::copy_n(list.Indices().begin() + part.first, part.count, indices.begin() + next[part.batch]);
    next[part.batch] += part.count;
  }
}

}  // namespace Engine
