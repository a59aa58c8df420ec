/*
 * Draws the large hero from three stacked pictures, body, head and hands, with an empty place for
 * a weapon between the last two. Build makes the layers once and has to run before SetLook, which
 * only changes their pictures, places and tints. The body's drawing supplies both the figure and
 * the hands, so that the two match.
 */
#include "Features/HeroSkins/HeroLookPreviewView.hpp"

#include "Engine/Graphics/Figures.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"

namespace Game::inline HeroSkins {
namespace {

constexpr std::string_view DefaultPreview = "game-look-hero";

// What a skin lacks is that of the hero as drawn, and keeps its colours.
void ShowLayer(UIPicture& image, const HeroSkinViewEntry* skin, std::string_view drawing,
               std::string_view name) {
  // The fallback works part by part: a drawing that has a figure but no hands still gets the hands
  // of the default drawing. The default must therefore contain each name asked for here, as it is
  // used without a test.
  const FigurePart* own = drawing.empty() ? nullptr : Figures::Find(drawing).Find(name);
  const FigurePart& part = own ? *own : *Figures::Find(DefaultPreview).Find(name);
  image.Show(part.picture).Size(part.picture->box.Size()).Center(part.position + part.picture->box.Center());
  // The skin is read only when its own part was found, so it may be null for a layer that falls
  // back.
  image.Tint = own ? skin->Tint : Paint::White;
}

}  // namespace

void HeroLookPreviewView::Build() {
  // The order of these calls is the order of drawing, so the hands have to be added after the
  // weapon's place to cover the grip.
  auto addLayer = [this](std::string_view name) { return &AddBox(*this, name).Object().Add<UIPicture>(); };
  _bodyImage = addLayer("body");
  _headImage = addLayer("head");
  _weaponPlace =
      AddBox(*this, "weapon").Size({0, 0}).Center(Figures::Find(DefaultPreview).Find("weapon")->position);
  _handsImage = addLayer("hands");
  SetLook({});
}

void HeroLookPreviewView::SetLook(const ResolvedHeroLook& look) {
  const std::string_view body = BodySpriteFor(look, HeroLookPose::Preview);
  ShowLayer(*_bodyImage, look.BodyView, body, "figure");
  ShowLayer(*_handsImage, look.BodyView, body, "hands");
  ShowLayer(*_headImage, look.HeadView, HeadSpriteFor(look, HeroLookPose::Preview), "head");
}

void SkinRewardItemView::SetData(std::string_view icon, const Color& tint, std::string_view rarityBack,
                                 std::string_view pips) {
  SetPreview(icon, {0.82f, 0.72f}, 6);
  if (preview) preview->Tint = tint;
  if (!rarityBack.empty()) SetBack(rarityBack, pips);
}

}  // namespace Game::inline HeroSkins
