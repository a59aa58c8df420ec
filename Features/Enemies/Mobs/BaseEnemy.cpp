#include "Features/Enemies/Mobs/BaseEnemy.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"

namespace Game::inline Enemies {

void BaseEnemy::SetSpritesHighlightLayer(bool state) {
  _isHighlightNow = state;
  for (SpriteRenderer* sprite : Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    if (sprite->Object().Tag != "Unflashable")
      sprite->Object().SetLayer(state ? "enemyHighlighted" : "Default");
}

}  // namespace Game::inline Enemies
