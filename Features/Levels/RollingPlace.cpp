#include "Features/Levels/RollingPlace.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Levels {
namespace {

constexpr float LayerWidth = 18;  // units; a layer's picture goes on where it ends
constexpr float Speed = 5;        // units a second
constexpr Vec2 Road{0, -1.6f};     // its back edge, from which all layers are drawn

struct Layer {
  const char* picture;
  float speed;  // as a part of the road's
};
constexpr Layer Layers[] = {{"gulch-1-sky", 0.02f},  {"gulch-2-far", 0.12f}, {"gulch-3-middle", 0.35f},
                            {"gulch-4-near", 0.9f}, {"gulch-5-ground", 1}};

}  // namespace

void RollingPlace::Build() {
  int order = -20000;
  for (const Layer& layer : Layers) {
    _layers.push_back(&Object().AddChild(layer.picture));
    for (float x : {-LayerWidth, 0.0f, LayerWidth}) {
      SceneObject& copy = _layers.back()->AddChild("copy");
      copy.SetLocalPosition(Road + Vec2{x, 0});
      copy.Add<SpriteRenderer>(layer.picture, ++order);
    }
  }
}

void RollingPlace::EveryFrame() {
  if (_context->IsInGameplay()) _way += Speed * World::Current().Clock().FrameSeconds();
  for (size_t i = 0; i < _layers.size(); ++i)
    _layers[i]->SetLocalPosition({-std::fmod(_way * Layers[i].speed, LayerWidth), 0});
}

}  // namespace Game::inline Levels
