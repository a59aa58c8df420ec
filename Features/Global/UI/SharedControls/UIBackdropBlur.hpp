#pragma once
#include "Engine/Graphics/Material.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// On a picture with a material of its own: tells it where the picture lies on a backdrop, from 0 to 1, as
// _BackdropX, _BackdropY, _BackdropWidth and _BackdropHeight.
class UIBackdropBlur final : public Component {
 public:
  Ref<UIRect> Backdrop;

 protected:
  void LateFrame() override {
    auto& picture = Object().Get<UIPicture>();
    Material* material = picture.GetMaterial().get();
    if (!Backdrop || !material) return;
    Bounds own = picture.Rect().AreaInWindow(), behind = Backdrop->AreaInWindow();
    Vec2 whole = behind.Size();
    if (whole.x <= 0 || whole.y <= 0) return;
    material->SetNumber("_BackdropX", (own.min.x - behind.min.x) / whole.x);
    material->SetNumber("_BackdropY", (own.min.y - behind.min.y) / whole.y);
    material->SetNumber("_BackdropWidth", own.Size().x / whole.x);
    material->SetNumber("_BackdropHeight", own.Size().y / whole.y);
  }
};

}  // namespace Game::inline SharedControls
