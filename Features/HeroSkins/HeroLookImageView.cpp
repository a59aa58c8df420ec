/*
 * Fills a portrait box with either the seated figure, cropped to its bust, or one picture. Both
 * ways first remove the portrait that was there and then add a new object, so the box holds one at
 * a time. The box needs its size before a look is set, as the scale is taken from its height.
 */
#include "Features/HeroSkins/HeroLookImageView.hpp"

#include "Features/HeroSkins/HeroFigure.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline HeroSkins {
namespace {

// Of the seated figure, in layout pixels at its own size.
constexpr Vec2 BustMiddle{-14, 104};
constexpr float BustHeight = 148;

}  // namespace

void HeroLookImageView::SetLook(const ResolvedHeroLook& look) {
  Clear();
  // A box 74 high gives a scale of 0.5, and the stage then moves by (7, -52), which brings the
  // point BustMiddle of the scaled figure to the middle of the box.
  float scale = Object().Get<UIRect>().Size().y / BustHeight;
  _portrait = AddClipArea(Object()).Object();
  SceneObject& stage = AddStage(*_portrait, "figure");
  stage.Get<UIRect>().Center(BustMiddle * -scale);
  SceneObject& figure = AddHeroFigure(stage, look, HeroLookPose::InBlock);
  figure.SetLocalScale(scale);
  ShowFace(figure, "face-calm");
}

void HeroLookImageView::SetSingleSprite(std::string_view picture) {
  Clear();
  if (!picture.empty())
    _portrait = AddPicture(Object(), picture).FillAs(PictureFill::KeepAspect).Fill().Object();
}

void HeroLookImageView::SetPortrait(const std::optional<ResolvedHeroLook>& look, std::string_view picture) {
  look ? SetLook(*look) : SetSingleSprite(picture);
}

// Can be called when nothing is shown. The reference is reset so that an empty picture name leaves
// no trace of the destroyed object.
void HeroLookImageView::Clear() {
  if (_portrait) _portrait->Destroy();
  _portrait = nullptr;
}

UIRect& AddHeroLook(UIParent parent, float size) {
  UIRect& box = AddBox(parent, "portrait").Size({size, size});
  box.Object().Add<HeroLookImageView>();
  return box;
}

}  // namespace Game::inline HeroSkins
