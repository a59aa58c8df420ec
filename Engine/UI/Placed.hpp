#pragma once
#include <string_view>

#include "Engine/Core/Math.hpp"

namespace Engine {

class UIRect;

// The words in which templates place an element inside its parent, in any order. Each is about one axis
// unless it says otherwise; what nobody says is in the middle. Lengths are layout pixels.
//
//   AddPicture(window, "sign-title").Top(-62).Size({580, 128});
//   AddText(row, Label, "Sound").Left(124).FillY();
//
// An element grows away from the edge that holds it, but turns and scales about its middle.
template <class Self>
class Placed {
 public:
  // This edge stands so far inside the parent's.
  Self& Left(float inside = 0) { return Hold(true, 0, inside); }
  Self& Right(float inside = 0) { return Hold(true, 1, -inside); }
  Self& Bottom(float inside = 0) { return Hold(false, 0, inside); }
  Self& Top(float inside = 0) { return Hold(false, 1, -inside); }
  // Its middle stands so far right of, or above, the parent's.
  Self& CenterX(float offset = 0) { return Hold(true, 0.5f, offset); }
  Self& CenterY(float offset = 0) { return Hold(false, 0.5f, offset); }
  Self& Center(Vec2 offset = {}) { return CenterX(offset.x), CenterY(offset.y); }

  // It grows with the parent.
  Self& FillX(float left = 0, float right = 0) { return Stretch(true, left, right); }
  Self& FillY(float bottom = 0, float top = 0) { return Stretch(false, bottom, top); }
  Self& Fill(float margin = 0) { return FillX(margin, margin), FillY(margin, margin); }

  // Without a size of its own an element is as large as its content.
  Self& Width(float width) { return SetLength(true, width); }
  Self& Height(float height) { return SetLength(false, height); }
  Self& Size(Vec2 size) { return Width(size.x), Height(size.y); }

  Self& Turn(float degrees) { return GetSelf().Object().SetLocalAngle(degrees), GetSelf(); }
  Self& Scale(float scale) { return GetSelf().Object().SetLocalScale(scale), GetSelf(); }
  Self& Name(std::string_view name) { return GetSelf().Object().Name = name, GetSelf(); }
  Self& Inactive() { return GetSelf().Object().SetActive(false), GetSelf(); }

 private:
  Self& GetSelf() { return static_cast<Self&>(*this); }
  auto& GetRect() { return GetSelf().Object().template Get<UIRect>(); }
  Self& Hold(bool horizontal, float anchor, float offset) {
    return GetRect().Hold(horizontal, anchor, offset), GetSelf();
  }
  Self& Stretch(bool horizontal, float low, float high) {
    return GetRect().Stretch(horizontal, low, high), GetSelf();
  }
  Self& SetLength(bool horizontal, float length) {
    return GetRect().SetLength(horizontal, length), GetSelf();
  }
};

}  // namespace Engine
