/*
 * Tells whether a new draw list would give the picture already shown, by comparing it with the
 * list kept from the last drawing. Keep notes the revisions of textures and materials, and Equals
 * compares them with the present ones, so a texture that was written to counts as a difference
 * even when the triangles are equal.
 */
#include "Engine/Graphics/LastPicture.hpp"

#include <algorithm>
#include <cstring>
#include <type_traits>

#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {
namespace {

// Compares bytes, so 0 and -0 differ; that costs no more than another drawing.
template <class T>
bool AreSame(const T& a, const T& b) {
  static_assert(std::is_trivially_copyable_v<T>);
  return std::memcmp(&a, &b, sizeof(T)) == 0;
}

bool HaveSameClip(const DrawList& a, int clipOfA, const DrawList& b, int clipOfB) {
  if (clipOfA < 0 || clipOfB < 0) return clipOfA == clipOfB;
  return AreSame(a.Clips()[size_t(clipOfA)], b.Clips()[size_t(clipOfB)]);
}

// Compares what two calls draw. It may stand at different places of the lists, since they also hold the
// triangles that an opaque page hides.
bool DrawSame(const DrawList& a, const DrawList::Call& callOfA, const DrawList& b,
              const DrawList::Call& callOfB) {
  if (callOfA.texture != callOfB.texture || callOfA.material != callOfB.material ||
      callOfA.indexCount != callOfB.indexCount || !HaveSameClip(a, callOfA.clip, b, callOfB.clip) ||
      !AreSame(a.Views()[size_t(callOfA.view)], b.Views()[size_t(callOfB.view)]) ||
      (callOfB.material->AsksForPlace() && !AreSame(callOfA.pictureUv, callOfB.pictureUv)))
    return false;
  // The same triangles may have other index numbers in the other list, so the vertices behind them
  // are compared. The counts were found equal above.
  const uint32_t* indexOfA = a.Indices().data() + callOfA.firstIndex;
  const uint32_t* indexOfB = b.Indices().data() + callOfB.firstIndex;
  return std::equal(indexOfA, indexOfA + callOfA.indexCount, indexOfB,
                    [&](uint32_t i, uint32_t j) { return AreSame(a.Vertices()[i], b.Vertices()[j]); });
}

uint64_t RevisionOf(const Texture* texture) { return texture ? texture->Revision() : 0; }

}  // namespace

bool LastPicture::Equals(const DrawList& list, const Color& ground) const {
  if (_ground != ground || _list.Pixels() != list.Pixels()) return false;
  // Two numbers a call, texture first, in the order in which Keep pushes them. When the first
  // differs the second is skipped, but then the comparison ends anyway.
  const uint64_t* revision = _revisions.data();
  return std::ranges::equal(_list.Calls(), list.Calls(), [&](const auto& shown, const auto& call) {
    return *revision++ == RevisionOf(call.texture) && *revision++ == call.material->Revision() &&
           DrawSame(_list, shown, list, call);
  });
}

// Swapping avoids a copy of the triangles.
void LastPicture::Keep(DrawList& list, const Color& ground) {
  _list.Swap(list);
  _ground = ground;
  _revisions.clear();
  for (const DrawList::Call& call : _list.Calls()) {
    _revisions.push_back(RevisionOf(call.texture));
    _revisions.push_back(call.material->Revision());
  }
}

}  // namespace Engine
