#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"

namespace Game::inline HeroSkins {

enum class HeroLookPose { Standing, InBlock, Preview };  // the last is for HeroLookPreviewView

// The drawings of a look in a pose. Empty where the look has none.
std::string_view BodySpriteFor(const ResolvedHeroLook& look, HeroLookPose pose);
std::string_view HeadSpriteFor(const ResolvedHeroLook& look, HeroLookPose pose);

// Adds the figure of the hero, or of somebody drawn like him, in two skins: any head fits any body. What a
// skin lacks is that of the hero as drawn. The result is the object "figure" with the parts of the set
// "crew".
SceneObject& AddHeroFigure(SceneObject& parent, const ResolvedHeroLook& look, HeroLookPose pose);

// The hero at the wheel, in what she wears: whenever she changes, the figure below the object is a new one.
class DressedDriver : public Component {
 protected:
  void Created() override;
  virtual void OnDressed(SceneObject& figure) = 0;

 private:
  void Dress();

  InjectIfBound<IHeroSkinService> _skins;
  Connection _lookChanged;
};

}  // namespace Game::inline HeroSkins
