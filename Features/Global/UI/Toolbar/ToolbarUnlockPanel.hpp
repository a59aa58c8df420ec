#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Pages {

// Presents a page that has just been unlocked. It serves one page, and is destroyed then.
class ToolbarUnlockPanel final : public LocalizedWindow {
 public:
  Ref<BaseButton> SkipButton;
  Ref<UIPicture> Icon;

  void Build();
  void Setup(std::string_view icon, std::string_view title);
  // Over when the icon has arrived.
  Wait ShowAsync() override;
  // All but the icon, which is about to fly.
  void HideBackground();
  // The entrance jumps to its end, and the icon stands still.
  void KillTweens();

 private:
  Ref<UIText> _title;
  Ref<UIPicture> _background;
  Ref<SceneObject> _content, _newLabel, _stars;
  Tween _showSequence, _iconIdleTween;
};

}  // namespace Game::inline Pages
