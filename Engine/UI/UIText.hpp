#pragma once
#include <string_view>

#include "Engine/Text/TextBlock.hpp"
#include "Engine/UI/Graphic.hpp"

namespace Engine {

// A text in its rectangle. Its style says where it stands there and whether it wraps.
class UIText final : public Graphic, public Placed<UIText> {
 public:
  const std::string& Text() const { return _block.Text(); }
  void SetText(std::string_view text);
  const TextStyle& Style() const { return _block.Style(); }
  void SetStyle(const TextStyle& style);
  // What <sprite=0>, <sprite=1> and so on stand for.
  void SetSprites(std::vector<const Picture*> sprites) { _block.SetSprites(std::move(sprites)); }

  // As it stands in its rectangle now.
  Vec2 WrittenSize() { return Measured().Size(); }
  int LineCount() { return Measured().LineCount(); }
  std::vector<std::string> Lines() { return Measured().Lines(); }
  float LetterSize() { return Measured().LetterSize(); }
  std::vector<float> CharacterEdges() { return Measured().CharacterEdges(); }

  void Draw(DrawList& list, const Affine& place) override;
  Vec2 ContentSize(float width) const override;

 private:
  TextBlock& Measured();

  mutable TextBlock _block;
};

}  // namespace Engine
