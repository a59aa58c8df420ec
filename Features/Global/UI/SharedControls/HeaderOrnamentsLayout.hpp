#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// On a text: keeps two ornaments, which are its children, beside what is written.
class HeaderOrnamentsLayout final : public Component {
 public:
  Ref<UIRect> Left, Right;
  float Spacing = 24;

 protected:
  void LateFrame() override {
    auto& text = Object().Get<UIText>();
    if (text.Text().empty()) return;
    float half = text.WrittenSize().x / 2, slack = text.Rect().Size().x / 2 - half;
    TextAlign align = text.Style().align;
    float middle = align == TextAlign::Left ? -slack : align == TextAlign::Right ? slack : 0;
    if (Left) Left->Center({middle - half - Spacing - Left->Size().x / 2, 0});
    if (Right) Right->Center({middle + half + Spacing + Right->Size().x / 2, 0});
  }
};

}  // namespace Game::inline SharedControls
