/*
 * Assembles a mounted gun and its stream as scene objects from the data of the gun's kind. The
 * gun's builder hangs a figure under the view's root, then wires sprites, animator, barrel and
 * muzzle into the view. The muzzle has to exist before the effects, since they hang on it. The
 * stream's builder is wrapped in a template and runs only when the template is given a root.
 */
#include "Features/Weapons/Block/BlockWeaponViews.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Weapons/Attack/AoEStream.hpp"
#include "Features/Weapons/Views/WeaponSprites.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float PixelsPerUnit = 120;
constexpr float JetOverhang = 1.15f;  // the drawings end in a faint glow
constexpr Vec2 PlaceInSlot{-4 / PixelsPerUnit, 4 / PixelsPerUnit};

}  // namespace

void BuildBlockWeaponView(WeaponView& view, const BlockWeaponKind& kind, int level) {
  SceneObject& root = view.Object();
  view.SortingGroup = root.Add<SortingGroup>(OrderInLayerConstants::Weapons);

  SceneObject& figure = AddFigure(root, BlockWeaponPicture(kind.BlockWeaponType, level));
  figure.SetLocalPosition(PlaceInSlot);
  view.Sprites = root.Add<WeaponSprites>();
  // Inactive sprites are included, so effects also reach parts that are shown later.
  for (SpriteRenderer* sprite : figure.FindAllBelow<SpriteRenderer>(Search::WithInactive))
    view.Sprites->AddSpriteForEffect(*sprite);
  view.weaponAnimator = root.Add<WeaponAnimator>(figure.Add<Animator>("gun"));
  view.weaponAnimator->KeepStateOnDisable();
  SceneObject* barrel = figure.FindChild("barrel");
  view.rotationRoot = barrel;
  view.recoiling = barrel;

  // Shots leave on the line through the axle, which is what gets aimed.
  SceneObject* drawn = barrel->FindChild("muzzle");
  SceneObject& muzzle = drawn ? *drawn : barrel->AddChild("muzzle");
  // Only x comes from the drawing; height 0 keeps the muzzle on the barrel's axis. Without a drawn
  // muzzle, a kind's value of 60 pixels gives 0.5 units.
  muzzle.SetLocalPosition(Vec2{drawn ? drawn->LocalPosition().x : kind.muzzle / PixelsPerUnit, 0});
  view.attackSourcePoint = muzzle;
  view.EffectComponent = root.Add<WeaponEffectComponent>();
  if (kind.stream) view.EffectComponent->floatingPivot = muzzle;
  if (kind.shotEffect) view.EffectComponent->shotParticles = {AddEffect(muzzle, kind.shotEffect, 5)};
}

static void BuildStream(SceneObject& root, const BlockWeaponKind& kind) {
  root.SetLayer("bullet");
  AoEStream& stream = root.Add<AoEStream>();
  stream.length = kind.streamLength;
  Collider& area = root.Add<Collider>();
  // The box is centred at half its length, so a length of 3 covers x from 0 to 3 ahead of the
  // root.
  area.SetShape(Shape::Box({kind.streamLength / 2, 0}, {kind.streamLength, kind.streamWidth}));
  area.SetTrigger(true);
  stream.attackCollider = area;

  SceneObject& look = root.AddChild("jet");
  look.SetActive(false);
  // The drawing is stretched to the length of the area.
  SceneObject& jet = look.AddChild("picture");
  SpriteRenderer& sprite = jet.Add<SpriteRenderer>(kind.stream, 4);
  sprite.SetAlpha(kind.streamAlpha);
  const Picture* picture = sprite.Picture();
  // A picture drawn up to 240 pixels spans 2 units. For a stream of 3 units it is scaled by 1.5,
  // and by 1.725 lengthwise with the overhang. An empty drawing keeps its scale, which avoids
  // dividing by zero.
  if (float drawn = picture->drawn.max.x / PixelsPerUnit; drawn > 0)
    jet.SetLocalScale(Vec2{JetOverhang, 1} * (kind.streamLength / drawn));
  stream.look = look;
  if (kind.streamParticles) stream.particles = AddEffect(root, kind.streamParticles, 5);
}

Template StreamTemplate(const BlockWeaponKind& kind) {
  // The kind is captured by reference, so it must outlive the template.
  return {"stream", [&kind](SceneObject& root) { BuildStream(root, kind); }};
}

}  // namespace Game::inline Weapons
