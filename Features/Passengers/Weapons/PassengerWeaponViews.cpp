#include "Features/Passengers/Weapons/PassengerWeaponViews.hpp"

#include "Engine/Animation/FigureObjects.hpp"

namespace Game::inline Passengers {
namespace {

constexpr PassengerWeaponViewConfig Looks[] = {
    {PlayerWeaponType::Revolver, "gun-revolver", {"barrel", "magazine", "grip", "sight"}},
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
  for (size_t i = 0; i < look.parts.size(); ++i) pieces.Parts[i] = figure.FindChild(look.parts[i]);

  SceneObject& muzzle = *figure.FindChild("muzzle");
  view.attackSourcePoint = muzzle;
  view.EffectComponent = root.Add<WeaponEffectComponent>();
  view.EffectComponent->shotParticles = {AddEffect(muzzle, "muzzle", 5)};
  return view;
}

}  // namespace Game::inline Passengers
