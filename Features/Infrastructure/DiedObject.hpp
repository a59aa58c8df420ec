#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// What is left of somebody who died.
class DiedObject final : public Component {
 public:
  Ref<SpriteRenderer> shadowSprite;

  void SetShadow(std::string_view picture) { shadowSprite->SetPicture(picture); }
};

}  // namespace Game::inline Infrastructure
