/*
 * Lays out a short text as a row of pictures centred on 0 and draws it with a rim. SetText works
 * in pixels of the drawings, and Height is applied when drawing or measuring, so it may change
 * later without a new layout.
 */
#include "Features/Infrastructure/DamageNumbers/DrawnNumber.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"

namespace Game::inline Infrastructure {
namespace {

// In pixels of the drawings.
constexpr float DigitHeight = 50, Advance = 45, Gap = 15;

// The gap is taken off here and added again between letters by SetText.
float WidthOf(char letter) {
  switch (letter) {
    case '1':
      return 30 - Gap;
    case '!':
    case '.':
      return 25 - Gap;
    case 'M':
    case '#':
      return 48 - Gap;
    default:
      return Advance - Gap;
  }
}

std::string NameOf(char letter) {
  switch (letter) {
    case '+':
      return "plus";
    case '-':
      return "minus";
    case '!':
      return "bang";
    case '.':
      return "dot";
    case '#':
      return "shield";
    default:
      return {letter};
  }
}

}  // namespace

void DrawnNumber::SetText(std::string_view text, bool brass) {
  std::string kit = brass ? "fx-digits.n" : "fx-digits-white.n";
  _letters.clear();
  float pen = 0;
  for (char letter : text) {
    float width = WidthOf(letter);
    const bool isShield = letter == '#';
    // The shield comes from the white kit even in a brass text.
    const std::string drawing = (isShield ? "fx-digits-white.n" : kit) + NameOf(letter);
    const Picture& rim = Pictures::Find("fx-digits-rim.n" + NameOf(letter));
    _letters.push_back({&Pictures::Find(drawing), &rim, pen + width / 2, isShield});
    pen += width + Gap;
  }
  // The last letter has no gap after it, and an empty text stays at 0. For "11" the pen ends at
  // 60, the width is 45 and the letters stand at -15 and 15.
  _width = std::max(pen - Gap, 0.0f);
  for (Letter& letter : _letters) letter.x -= _width / 2;
}

void DrawnNumber::Draw(DrawList& list) {
  const float scale = Height / DigitHeight;
  auto draw = [&](const Letter& letter, const Picture& picture, const Color& color) {
    list.Draw(picture, Object().World() * Affine::Make({letter.x * scale, 0}, 0, {scale, scale}), 1, color);
  };
  // The shield ignores the colour of the tint but fades with it.
  const Color untinted = Color().WithAlpha(Tint.a);
  // The rim fades first, or it would shine through the letters and colour them.
  const Color rim = Color().WithAlpha(Tint.a * Tint.a * Tint.a);
  // All rims go below all letters, so that no rim covers the letter beside it.
  for (const Letter& letter : _letters) draw(letter, *letter.rim, rim);
  for (const Letter& letter : _letters) draw(letter, *letter.picture, letter.isShield ? untinted : Tint);
}

Vec2 DrawnNumber::Size() const {
  // A gap on either side leaves room for the rim: "11" at a Height of 0.5 takes 0.75 by 0.8 units.
  return Vec2{_width + 2 * Gap, DigitHeight + 2 * Gap} * (Height / DigitHeight);
}

Bounds DrawnNumber::WorldBounds() const {
  Vec2 size = Size() * Object().WorldScale();
  float reach = std::max(size.x, size.y);  // however it is turned
  return Bounds::Around(Object().Position().XY(), {reach, reach});
}

}  // namespace Game::inline Infrastructure
