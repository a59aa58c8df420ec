#pragma once
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// A short text in the world's own drawn letters: digits, K M B T Q, and . ! + - and # for a small grey
// shield. A teal rim around all of it keeps it apart from a number beside it.
class DrawnNumber final : public Drawable {
 public:
  explicit DrawnNumber(int order = 0) : Drawable(order) {}

  // White, to be coloured by the tint, or of brass. Centred on the object.
  void SetText(std::string_view text, bool brass);
  float Height = 0.37f;  // units, of a digit
  Vec2 Size() const;     // units, with the outlines
  Color Tint;

  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;

 private:
  struct Letter {
    const Picture *picture, *rim;
    float x;        // of its middle, in pixels of the drawing
    bool isShield;  // keeps its colour
  };
  std::vector<Letter> _letters;
  float _width = 0;
};

}  // namespace Game::inline Infrastructure
