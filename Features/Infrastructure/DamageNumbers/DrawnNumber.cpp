#include "Features/Infrastructure/DamageNumbers/DrawnNumber.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"

namespace Game::inline Infrastructure {
namespace {

// In pixels of the drawings.
constexpr float DigitHeight = 50, Advance = 45, Gap = 15;

float WidthOf(char letter) {
  switch (letter) {
    case '1':
      return 30 - Gap;
    case '!':
    case '.':
      return 25 - Gap;
    case 'M':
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
    _letters.push_back({&Pictures::Find(kit + NameOf(letter)), pen + width / 2});
    pen += width + Gap;
  }
  _width = std::max(pen - Gap, 0.0f);
  for (Letter& letter : _letters) letter.x -= _width / 2;
}

void DrawnNumber::Draw(DrawList& list) {
  float scale = Height / DigitHeight;
  for (const Letter& letter : _letters)
    list.Draw(*letter.picture, Object().World() * Affine::Make({letter.x * scale, 0}, 0, {scale, scale}), 1,
              Tint);
}

Bounds DrawnNumber::WorldBounds() const {
  float scale = Height / DigitHeight;
  Vec2 size = Vec2{_width + 2 * Gap, DigitHeight + 2 * Gap} * scale * Object().WorldScale();
  float reach = std::max(size.x, size.y);  // however it is turned
  return Bounds::Around(Object().Position().XY(), {reach, reach});
}

}  // namespace Game::inline Infrastructure
