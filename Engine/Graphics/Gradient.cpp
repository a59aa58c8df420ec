/*
 * Finds a gradient's colour at a time, and reads and writes gradients as data. Reading takes a
 * list of keys or a single colour; writing gives a list.
 */
#include "Engine/Graphics/Gradient.hpp"

#include "Engine/Data/JsonMath.hpp"

namespace Engine {

Color Gradient::At(float time) const {
  if (_keys.empty()) return {};
  for (size_t i = 0; i < _keys.size(); ++i) {
    if (time >= _keys[i].time) continue;
    if (i == 0) break;
    // `from` isn't later than `time` and `to` is, so the division is never by zero. With keys at 0
    // and 1, a time of 0.25 mixes a quarter of the way.
    const Key &from = _keys[i - 1], &to = _keys[i];
    return Lerp(from.color, to.color, (time - from.time) / (to.time - from.time));
  }
  return time < _keys.front().time ? _keys.front().color : _keys.back().color;
}

void ReadData(const DataReader& from, Gradient& gradient) {
  if (!from.IsList()) {
    Color color;
    ReadData(from, color);
    gradient = Gradient(color);
    return;
  }
  std::vector<Gradient::Key> keys(from.Count());
  for (size_t i = 0; i < keys.size(); ++i) {
    DataReader key = from[i];
    // A malformed key ends the reading here, and the gradient keeps its former value.
    if (!key.IsList() || key.Count() != 2) return key.Expected("a time and a colour");
    ReadData(key[0], keys[i].time);
    ReadData(key[1], keys[i].color);
  }
  gradient = Gradient(std::move(keys));
}

void WriteData(DataWriter& to, const Gradient& gradient) {
  to.text += '[';
  for (const Gradient::Key& key : gradient.Keys()) {
    to.text += &key == gradient.Keys().data() ? "[" : ",[";
    WriteData(to, key.time);
    to.text += ',';
    WriteData(to, key.color);
    to.text += ']';
  }
  to.text += ']';
}

}  // namespace Engine
