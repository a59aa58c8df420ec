#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"

namespace Game::inline HeroSkins {

// A portrait in a window: somebody in two skins, or the picture of somebody who wears none.
class HeroLookImageView final : public Component {
 public:
  void SetLook(const ResolvedHeroLook& look);
  void SetSingleSprite(std::string_view picture);  // an empty name shows nobody
  // The look if there is one, else the picture.
  void SetPortrait(const std::optional<ResolvedHeroLook>& look, std::string_view picture);

 private:
  void Clear();

  Ref<SceneObject> _portrait;
};

UIRect& AddHeroLook(UIParent parent, float size);

}  // namespace Game::inline HeroSkins
