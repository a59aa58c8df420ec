#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"

namespace Game::inline Pages {

// A train of three blocks that waits, with the hero in his look. Its object is a stage of the
// interface, with the road at its origin.
class TowerPicture final : public Component {
 public:
  void Build();
  void SetLook(const ResolvedHeroLook& look);

 private:
  Ref<SceneObject> _hero;
};

}  // namespace Game::inline Pages
