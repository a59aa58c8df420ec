#pragma once
#include <optional>
#include <vector>

#include "Engine/Graphics/DrawList.hpp"

namespace Engine {

// What a window or a texture shows, so that an equal picture needn't be drawn again.
class LastPicture {
 public:
  // Whether the list would look as the one before, with its textures and materials as they are now. It ends
  // at the first difference, so it costs nothing while the picture moves.
  bool Equals(const DrawList& list, const Color& ground) const;
  // Takes the triangles of a list that has just been drawn, and leaves it some to clear.
  void Keep(DrawList& list, const Color& ground);

 private:
  DrawList _list;
  std::vector<uint64_t> _revisions;  // of its textures and materials, call by call
  std::optional<Color> _ground;      // none before the first picture
};

}  // namespace Engine
