#pragma once
#include "Engine/UI/UIPicture.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Panels {

class BadConnectionPanel final : public LocalizedWindow {
 public:
  Ref<BaseButton> HideButton;
  int Users = 0;  // flows that need it open

  void Build();
  // The dimmed world behind the message.
  void SetBackgroundVisible(bool visible) { _background->Tint.a = visible ? _backgroundAlpha : 0; }
  // Cancelled when the panel is destroyed.
  Result<bool> WaitForHideClick() const { return _hideClick->Get(); }

 protected:
  void OnAwake() override;

 private:
  Ref<UIPicture> _background;
  float _backgroundAlpha = 0;
  std::unique_ptr<Promised<bool>> _hideClick = std::make_unique<Promised<bool>>();
};

}  // namespace Game::inline Panels
