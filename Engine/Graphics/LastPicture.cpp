#include "Engine/Graphics/LastPicture.hpp"

#include <cstring>
#include <type_traits>

#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {
namespace {

template <class T>
bool AreSame(const std::vector<T>& a, const std::vector<T>& b) {
  static_assert(std::is_trivially_copyable_v<T>);
  return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size() * sizeof(T)) == 0);
}

uint64_t RevisionOf(const Texture* texture) { return texture ? texture->Revision() : 0; }

}  // namespace

bool LastPicture::Equals(const DrawList& list, const Color& ground) const {
  if (_ground != ground || _list.Pixels() != list.Pixels() || !AreSame(_list.Calls(), list.Calls()) ||
      !AreSame(_list.Vertices(), list.Vertices()) || !AreSame(_list.Indices(), list.Indices()) ||
      !AreSame(_list.Views(), list.Views()) || !AreSame(_list.Clips(), list.Clips()))
    return false;
  const uint64_t* revision = _revisions.data();
  for (const DrawList::Call& call : list.Calls())
    if (*revision++ != RevisionOf(call.texture) || *revision++ != call.material->Revision()) return false;
  return true;
}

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
