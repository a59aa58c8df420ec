#include "Features/LevelCamera/ParallaxController.hpp"

#include "Engine/World/World.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline LevelCamera {
namespace {

constexpr float ShakeRoom = 1;  // units that a layer reaches beyond the left edge of the window

}  // namespace

CameraTarget* ParallaxController::CameraTarget() const {
  const Ref<Tower>& tower = _gameplayHolderService->Tower;
  return tower ? tower->Mover.Get() : nullptr;
}

void ParallaxController::StartMoveParallax() {
  SetEnabled(true);
  if (auto* target = CameraTarget()) _startOffset = target->Pos().x;
}

void ParallaxController::LateFrame() {
  auto* target = CameraTarget();
  if (!target) return;
  float x = target->Pos().x;
  float moved = x - std::exchange(_lastX, x).value_or(x);
  float seconds = World::Current().Clock().FrameSeconds();
  Vec3 place = levelContent->Position();
  levelContent->SetPosition({x - _startOffset, place.y});
  for (const Ref<ParallaxLayerLabel>& layer : parallaxLayers)
    if (layer) Move(*layer, layer->speed * moved + layer->drift * seconds);
}

// When the second picture reaches the left edge, the first one takes its place, and nobody sees it. In a
// window that became wider, the first one steps back.
void ParallaxController::Move(ParallaxLayerLabel& layer, float by) const {
  SceneObject& object = layer.Object();
  Vec3 place = object.LocalPosition();
  place.x -= by;
  if (layer.firstSpriteRenderer && layer.repeatedFirstSpriteRenderer) {
    const float first = layer.firstSpriteRenderer->WorldBounds().min.x;
    const float period = layer.repeatedFirstSpriteRenderer->WorldBounds().min.x - first;
    const float hidden = _cameraService->ScreenToWorldPoint({}).x - ShakeRoom;
    if (first + period - by < hidden) place.x += period;
    if (first - by > hidden) place.x -= period;
  }
  object.SetLocalPosition(place);
}

}  // namespace Game::inline LevelCamera
