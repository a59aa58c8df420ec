/*
 * Maps gun types to drawings and builds the visible gun from one: sorted root, drawing,
 * replaceable pieces, muzzle and shot effect. The view that comes back has its attack point and
 * effect filled in; the rotation root is left to the caller.
 */
#include "Features/Passengers/Weapons/PassengerWeaponViews.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Infrastructure/PlayerWeaponIcons.hpp"

namespace Game::inline Passengers {
namespace {

// A type that isn't listed makes Find return null, and then no gun is made.
constexpr PassengerWeaponViewConfig Looks[] = {
    {PlayerWeaponType::Revolver, "gun-revolver"},
    {PlayerWeaponType::Shotgun, "gun-shotgun"},
    {PlayerWeaponType::Uzi, "gun-uzi"},
    {PlayerWeaponType::Sniper, "gun-sniper"},
    {PlayerWeaponType::AssaultRifle, "gun-assault"},
};

}  // namespace

const PassengerWeaponViewConfig* PassengerWeaponViewConfig::Find(enum PlayerWeaponType type) {
  auto* look = std::ranges::find(Looks, type, &PassengerWeaponViewConfig::PlayerWeaponType);
  return look != std::end(Looks) ? look : nullptr;
}

WeaponView& AddPassengerWeaponView(SceneObject& weapon, const PassengerWeaponViewConfig& look) {
  SceneObject& root = weapon.AddChild("view");
  root.Add<SortingGroup>();  // behind the fist that holds it
  WeaponView& view = root.Add<WeaponView>();
  SceneObject& figure = AddFigure(root, look.drawing);
  auto& pieces = root.Add<GameplayWeaponPartsView>();
  // Parts and Slots share their index, so each drawing needs a sprite under each slot's name.
  for (size_t i = 0; i < pieces.Parts.size(); ++i)
    pieces.Parts[i] = PartOf(figure, PlayerWeaponPartsIconConfig::Slots[i]).Get<SpriteRenderer>();

  // Each drawing needs a muzzle too, as the result is used unchecked. Bullets take their place and
  // direction from it.
  SceneObject& muzzle = *figure.FindChild("muzzle");
  view.attackSourcePoint = muzzle;
  view.EffectComponent = root.Add<WeaponEffectComponent>();
  view.EffectComponent->shotParticles = {AddEffect(muzzle, "muzzle", 5)};
  return view;
}

}  // namespace Game::inline Passengers
