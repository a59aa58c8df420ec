#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Text/LetterQuads.hpp"
#include "Engine/Text/ShapedText.hpp"
#include "Engine/Text/TextStyle.hpp"

namespace Engine {

class DrawList;
struct Picture;

// A text in a box. It is laid out when it is first measured or drawn after a change, and again by itself when
// the fonts change with the language.
//
//   TextBlock text("Take <color=#94DC62>all</color>", {.size = 44, .weight = FontWeight::Black});
//   text.SetBox(Bounds::Around({0, 0}, {300, 96}));
//   text.Draw(list, place);
//
// Texts may hold these tags. A wrong one is shown as it stands.
//   <color=#RRGGBB> or <color=red> ... </color>, <br>
//   <size=125%> ... </size>
//   <mspace=0.5em> ... </mspace>       every letter takes this width, so that a timer stands still
//   <sprite=icons/coin> or <sprite=0>  a picture among the letters, by its name or out of SetSprites
class TextBlock {
 public:
  TextBlock() = default;
  explicit TextBlock(std::string text, const TextStyle& style = {}) : _text(std::move(text)), _style(style) {}

  const std::string& Text() const { return _text; }
  void SetText(std::string_view text);
  const TextStyle& Style() const { return _style; }
  void SetStyle(const TextStyle& style);  // other colours alone cost nothing

  void SetSprites(std::vector<const Picture*> sprites) {
    _spriteSet = std::move(sprites), _isArranged = false;
  }

  // Where the text goes, y up. A side of length 0 leaves it all the room it wants around that line.
  const Bounds& Box() const { return _box; }
  void SetBox(const Bounds& box);

  // The text as it stands in its box: what it covers, its lines, and how large its letters have become.
  // Texts side by side look alike when all of them take the smallest LetterSize.
  Vec2 Size();
  int LineCount();
  std::vector<std::string> Lines();  // without the spaces at their ends
  float LetterSize();

  // For a caret in a text of one line: how far from its start each character begins, and the last one ends.
  std::vector<float> CharacterEdges();

  // The room that the text wants in letters of full size; broken into lines at a width when its style wraps.
  Vec2 WantedSize(float width = 0);

  // Adds its triangles. The tint colours everything, also the outline; its alpha fades the text.
  void Draw(DrawList& list, const Affine& place, const Color& tint = {});

 private:
  // Each does what is still to be done, and what stands above it.
  void Read();
  void Arrange();

  bool Fits(FontWidth width, float size);
  void Shrink();
  void PlaceLetters();
  const Picture* FindSprite(std::string_view name) const;
  Vec2 Origin() const;

  std::string _text;
  TextStyle _style;
  Bounds _box{{0, 0}, {0, 0}};

  bool _isRead = false, _isArranged = false;
  uint32_t _fontsVersion = 0;
  RichText _rich;
  float _wantedFor = -1;  // the last question and its answer
  Vec2 _wanted;

  ShapedText _shaped;
  FontWidth _width{};     // of the shaped letters
  float _letterSize = 0;  // after fitting
  std::vector<ShapedText::Line> _lines;
  std::vector<PlacedLetter> _letters;
  std::vector<const Picture*> _spriteSet;
  std::vector<std::pair<const Picture*, Bounds>> _sprites;  // seen from the origin
  LetterQuads _quads;
};

}  // namespace Engine
