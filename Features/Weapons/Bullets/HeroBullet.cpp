/*
 * Colours the hero's bullet after the buffs of its gun. Created remembers the look that the
 * template gave it. ShowBuffs, called from Init when there is a weapon, puts on a buff's look or
 * goes back to the remembered one, since a pooled bullet may still wear the last.
 */
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Graphics/Trail.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

namespace Game::inline Weapons {
namespace {

constexpr Color Frost{0.87f, 0.95f, 0.96f, 0.85f}, Poison{0.73f, 0.82f, 0.4f, 0.85f};

}  // namespace

void HeroBullet::Created() {
  DefaultBullet::Created();
  _usualPicture = content->Get<SpriteRenderer>().Picture();
  _usualTrail = Object().Get<Trail>().Colors;
}

void HeroBullet::ShowBuffs(const std::set<WeaponBuffVisualType>& buffs) {
  auto look = [this](const Picture* picture, const Gradient& trail) {
    content->Get<SpriteRenderer>().SetPicture(picture);
    Object().Get<Trail>().Colors = trail;
  };
  // Poison is asked first, so it wins when both buffs are on.
  if (buffs.contains(WeaponBuffVisualType::Poison))
    look(&Pictures::Find("fx-shell.poison"), {{0, Poison}, {1, Poison.WithAlpha(0)}});
  else if (buffs.contains(WeaponBuffVisualType::Frozen))
    look(&Pictures::Find("fx-shell.frozen"), {{0, Frost}, {1, Frost.WithAlpha(0)}});
  else
    look(_usualPicture, _usualTrail);
}

}  // namespace Game::inline Weapons
