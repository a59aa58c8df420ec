#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline LevelCamera {

// A layer of the scenery: a picture that joins itself, several times in a row.
class ParallaxLayerLabel final : public Component {
 public:
  float speed = 1;  // 1 stays behind like the road, 0 goes along with the train like the sky
  float drift = 0;  // units a second that it goes by itself, like clouds
  Ref<SpriteRenderer> firstSpriteRenderer;
  Ref<SpriteRenderer> repeatedFirstSpriteRenderer;  // the next one to the right
};

}  // namespace Game::inline LevelCamera
