#pragma once
#include "Engine/Scene/Template.hpp"
#include "Engine/UI/Build.hpp"
#include "Features/Levels/Carousel/LevelPreviewItemData.hpp"

namespace Game::inline Levels {

// The card of a level in the lobby.
class LevelPreviewItem final : public Component {
 public:
  static constexpr Vec2 Size{700, 476};
  static const Template CellTemplate;

  void Build();
  void UpdateContent(const LevelPreviewItemData& data);
  // So many cards from the middle: it grows smaller, darker, and loses its sign.
  void UpdatePosition(float position);

 private:
  void SetupView(bool isOpenLevel);

  Ref<UIPicture> _preview, _closePreview, _shade, _activeFrame;
  Ref<UIPicture> _mark;  // a lock, or a star for a level that was won
  Ref<SceneObject> _raiders;
  std::vector<Ref<UIPicture>> _zombiePreview;
  Ref<UIGroup> _sign, _result;
  Ref<UIText> _levelName, _bestResultText;
  Ref<Slider> _bestResult;
};

}  // namespace Game::inline Levels
