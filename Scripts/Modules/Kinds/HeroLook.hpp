#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Kinds {

// What the hero, or a passenger drawn like him, wears: ids of skins. A full skin replaces body and head.
struct HeroLook {
  std::string FullSkinId, BodyId, HeadId;

  bool operator==(const HeroLook&) const = default;
};
BOOST_DESCRIBE_STRUCT(HeroLook, (), (FullSkinId, BodyId, HeadId))

}  // namespace Game::inline Kinds
