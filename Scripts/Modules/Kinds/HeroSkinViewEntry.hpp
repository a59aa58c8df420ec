#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Kinds {

// The pictures of one skin, by name. An empty name is no picture.
struct HeroSkinViewEntry {
  std::string_view Id;
  std::string_view HeadSprite, BodySprite;
  std::string_view BodyInBlockSprite;  // of somebody on the train
  std::string_view CardHeadSprite, CardBodySprite;
  std::string_view PreviewHeadSprite, PreviewBodySprite;
  Color Tint = Color(1, 1, 1, 1);
  bool HideEyes = false, HideMouth = false;  // the head covers them
};

}  // namespace Game::inline Kinds
