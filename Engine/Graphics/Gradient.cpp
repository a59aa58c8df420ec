#include "Engine/Graphics/Gradient.hpp"

namespace Engine {

Color Gradient::At(float time) const {
  if (_keys.empty()) return {};
  for (size_t i = 0; i < _keys.size(); ++i) {
    if (time >= _keys[i].time) continue;
    if (i == 0) break;
    const Key &from = _keys[i - 1], &to = _keys[i];
    return Lerp(from.color, to.color, (time - from.time) / (to.time - from.time));
  }
  return time < _keys.front().time ? _keys.front().color : _keys.back().color;
}

}  // namespace Engine
