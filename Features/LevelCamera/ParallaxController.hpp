#pragma once
#include "Features/LevelCamera/ParallaxLayerLabel.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace PlayerTower {
class CameraTarget;
}

inline namespace LevelCamera {

// Takes the scenery along with the train and lets its layers fall behind, each at its own speed.
class ParallaxController final : public Component {
 public:
  Ref<SceneObject> levelContent;  // set by the template

  void SetParallaxLayers(ParallaxLayerLabel& layer) { parallaxLayers.push_back(layer); }
  void StartMoveParallax();
  void StopParallax() { SetEnabled(false); }
  PlayerTower::CameraTarget* CameraTarget() const;  // the train, if there is one

 protected:
  void Created() override { SetEnabled(false); }
  void LateFrame() override;

 private:
  void Move(ParallaxLayerLabel& layer, float by) const;

  Inject<ICameraService> _cameraService;
  Inject<ITowerHolder> _gameplayHolderService;
  std::vector<Ref<ParallaxLayerLabel>> parallaxLayers;
  std::optional<float> _lastX;
  float _startOffset = 0;
};

}  // namespace LevelCamera
}  // namespace Game
