/*
 * Turns a chosen card into a new gun or a stronger one. ApplyWeapon either upgrades or mounts;
 * both write the evolution level first, then have the weapon service act, and show sound and
 * effects if a gun comes back. A buff card takes a shorter way, without that show.
 */
#include "Features/Cards/BlockWeaponChoiceResolver.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Features/Weapons/Views/WeaponSprites.hpp"

namespace Game::inline Cards {
namespace {

constexpr float UPGRADE_EFFECT_PARTICLE_DELAY = 0.33f;  // seconds

}  // namespace

void BlockWeaponChoiceResolver::ApplyWeapon(const BlockWeaponCardData& card) {
  BlockWeaponType type = card.blockWeaponType();
  if (!FindBlockWeaponKind(type))
    Log::Gameplay::Error("block weapon type is none");
  else if (_weapons->IsOnlyUpgradeState(type))
    Upgrade(type);
  else if (_train->HasWeaponSlots())
    Mount(type, card.rarityIndex);
  else
    Log::Gameplay::Error("no free weapons slot");
}

// A gun not yet on the train comes with the card's rarity; one that is there goes up by one, up to
// the highest level: from 1 to 2, but from the highest to the same.
int BlockWeaponChoiceResolver::GradeWith(const BlockWeaponCardData& card) const {
  if (!_train->HasWeapon(card.blockWeaponType())) return card.rarityIndex;
  return std::min(_evolutions->GetWeaponEvoLevelIndex(card.blockWeaponType()) + 1,
                  IBlockWeaponEvoService::MaxEvoLevelIndex);
}

void BlockWeaponChoiceResolver::ApplyBlockWeaponEvoBuff(const BuffCardData& card) {
  _evolutions->UpWeaponEvoLevelIndex(BlockWeaponType(card.inTypeIndex));
  // The level has gone up by now even if the card has no chip; only the gun is then left as it is.
  if (auto* chip = card.buffInstance ? card.buffInstance->Chip() : nullptr)
    _weapons->UpgradeWeapon(chip->blockWeaponType);
}

void BlockWeaponChoiceResolver::Upgrade(BlockWeaponType type) {
  _evolutions->UpWeaponEvoLevelIndex(type);
  if (BlockWeapon* weapon = _weapons->UpgradeWeapon(type)) Run(ShowUpgrade(*weapon), "A gun gets stronger");
}

void BlockWeaponChoiceResolver::Mount(BlockWeaponType type, int evoLevel) {
  // A negative level is stored as 0. It is set before the gun is made, and stays set if none is.
  _evolutions->SetEvoLevelIndex(type, std::max(0, evoLevel));
  BlockWeapon* weapon = _weapons->CreateNewBlockWeaponAndAttach(type);
  if (!weapon) return;
  _audio->PlaySound(UISoundType::EquipGun);
  weapon->WeaponEffectsComponent->PlayAttachNewWeaponEffect();
  weapon->View->Sprites->UpgradeEffect();
  ShowEffect(*weapon, EffectName::WeaponAttach);
}

// Holds a Ref, as the gun may be gone after the wait; it is asked again before the effect is hung
// on it.
Task<> BlockWeaponChoiceResolver::ShowUpgrade(Ref<BlockWeapon> weapon) {
  _audio->PlaySound(UISoundType::WeaponUpgrade);
  weapon->WeaponEffectsComponent->PlayUpgradeWeaponEffect();
  weapon->View->Sprites->UpgradeEffect();
  co_await Seconds(UPGRADE_EFFECT_PARTICLE_DELAY);
  if (!weapon) co_return;
  // Levels count from zero and arrows from one: index 2 shows 3 arrows. It is read after the wait,
  // so two quick upgrades both show the later level.
  int level = _evolutions->GetWeaponEvoLevelIndex(weapon->BlockWeaponData->BlockWeaponType) + 1;
  ShowEffect(*weapon, EffectName::WeaponUpgrade, level);
}

void BlockWeaponChoiceResolver::ShowEffect(BlockWeapon& weapon, EffectName name, int arrows) {
  EffectPlayer* effect = _effects->GetEffect(name);
  if (!effect) return;
  weapon.WeaponEffectsComponent->AttachEffect(*effect);
  // The arrows are set before the effect plays; zero leaves it as it came.
  if (arrows > 0) BlockWeaponUpgradeEffectComponent::Upgrade(*effect, arrows);
  effect->Play();
}

}  // namespace Game::inline Cards
