// Texts with tags: translations, and names that players give themselves. The first byte is the room they
// have.
#include "Engine/Text/TextBlock.hpp"
#include "Tests/Fuzz/Fuzz.hpp"

// Lays out arbitrary text in a box of arbitrary width. First the parsed RichText is checked for
// agreement between its characters, colours and palette, then a TextBlock is measured, once plain
// and once with wrapping and capitals together.
void TryOne(std::string_view text) {
  using namespace Engine;
  if (text.empty()) return;
  // Through uint8_t, since a plain char may be negative: byte 200 gives the width 400, and the
  // range is 0 to 510.
  float width = float(uint8_t(text[0])) * 2;
  text.remove_prefix(1);

  RichText rich(text);
  Promise(rich.characters.size() == rich.colors.size(), "each character has a colour");
  for (uint8_t color : rich.colors) Promise(color <= rich.palette.size(), "each colour is in the palette");
  std::string plain = EncodeUtf8(rich.characters);
  Promise(DecodeUtf8(plain) == rich.characters, "characters can be written and read");

  for (bool wrap : {false, true}) {
    TextBlock block(std::string(text), {.wrap = wrap, .capitals = wrap});
    block.SetBox(Bounds::Around({0, 0}, {width, 100}));
    Vec2 size = block.Size(), wanted = block.WantedSize(width);
    // One infinite or undefined part spoils the sum, so one check does for four numbers.
    Promise(std::isfinite(size.x + size.y + wanted.x + wanted.y), "a text has a size");
    Promise(size.x >= 0 && block.LineCount() > 0 && block.LetterSize() > 0, "a text can be seen");
  }
}
