/*
 * Builds a hero's figure from a resolved look: a body picture, a head taken from a second figure,
 * tints, and legs that show only when standing. A missing picture falls back to the default
 * figure. DressedDriver does this for its own object, at creation and again when the equipped look
 * changes.
 */
#include "Features/HeroSkins/HeroFigure.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"

namespace Game::inline HeroSkins {
namespace {

constexpr std::string_view DefaultFigure = "crew-hero";
constexpr int HeadOrder = 50;  // in front of every part of a body

std::string_view OrDefault(std::string_view picture) { return picture.empty() ? DefaultFigure : picture; }

void Tint(SceneObject& parts, const Color& color) {
  for (SpriteRenderer* sprite : parts.FindAllBelow<SpriteRenderer>(Search::WithInactive))
    sprite->SetColor(color);
}

void PutOnHead(SceneObject& figure, const HeroSkinViewEntry* skin) {
  // The head comes from a whole second figure, of which the rest is thrown away. The donor may be
  // destroyed only after its head has moved out, or the head would go with it.
  SceneObject& donor = AddFigure(*figure.Parent(), OrDefault(skin ? skin->HeadSprite : ""), "crew");
  if (SceneObject* own = figure.FindChild("torso/head")) own->Destroy();
  SceneObject& head = PartOf(donor, "torso/head");
  head.SetParent(&PartOf(figure, "torso"), Keep::LocalPlace);
  donor.Destroy();

  // Adding the same number keeps the order within the head: parts at 3 and 7 become 53 and 57.
  for (SpriteRenderer* sprite : head.FindAllBelow<SpriteRenderer>(Search::WithInactive))
    sprite->SetOrder(sprite->Order() + HeadOrder);
  if (!skin) return;
  // A skin without a head picture of its own shows the default head, which stays white and doesn't
  // take the skin's tint.
  Tint(head, skin->HeadSprite.empty() ? Color(1, 1, 1, 1) : skin->Tint);
  for (size_t i = 0; skin->HideEyes && i < head.ChildCount(); ++i)
    if (head.Child(i).Name.starts_with("face-")) head.Child(i).Destroy();
}

}  // namespace

std::string_view BodySpriteFor(const ResolvedHeroLook& look, HeroLookPose pose) {
  if (!look.BodyView) return {};
  if (pose == HeroLookPose::Preview) return look.BodyView->PreviewBodySprite;
  return pose == HeroLookPose::InBlock ? look.BodyView->BodyInBlockSprite : look.BodyView->BodySprite;
}

std::string_view HeadSpriteFor(const ResolvedHeroLook& look, HeroLookPose pose) {
  if (!look.HeadView) return {};
  return pose == HeroLookPose::Preview ? look.HeadView->PreviewHeadSprite : look.HeadView->HeadSprite;
}

SceneObject& AddHeroFigure(SceneObject& parent, const ResolvedHeroLook& look, HeroLookPose pose) {
  const std::string_view drawing = BodySpriteFor(look, pose);
  SceneObject& figure = AddFigure(parent, OrDefault(drawing), "crew");
  // A drawing that isn't empty implies a BodyView, so the access holds; the default body keeps its
  // own colours.
  if (!drawing.empty()) Tint(figure, look.BodyView->Tint);
  PutOnHead(figure, look.HeadView);
  PartOf(figure, "legs").SetActive(pose == HeroLookPose::Standing);
  return figure;
}

void DressedDriver::Created() {
  if (_skins) _lookChanged = _skins->OnLookChanged.Connect(this, &DressedDriver::Dress);
  Dress();
}

void DressedDriver::Dress() {
  // Each change builds the figure anew, so references to parts of the old one don't outlast it;
  // OnDressed hands over the new one.
  Object().DestroyChildren();
  OnDressed(AddHeroFigure(Object(), _skins ? _skins->Resolve(_skins->GetEquippedLook()) : ResolvedHeroLook(),
                          HeroLookPose::InBlock));
}

}  // namespace Game::inline HeroSkins
