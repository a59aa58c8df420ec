/*
 * Holds the table of the boosters that can be fired, one row for each: its view, its timing, its
 * sound and smoke, and the function that starts it. Find picks the row for a type, and the row's
 * fire function reads its numbers from the balance config in the shot and starts the attack. The
 * same rows also fill the view config, so a booster added here gets its pictures and texts along
 * with its effect.
 */
#include "Features/BoosterButton/BoosterKinds.hpp"

#include "Features/BoosterButton/Attacks/CrystalLine.hpp"
#include "Features/BoosterButton/Attacks/GhostTower.hpp"
#include "Features/BoosterButton/Attacks/PlasmaRain.hpp"
#include "Features/BoosterButton/BoosterActivator.hpp"
#include "Features/BoosterButton/TowerPipeWeaponComponent.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline BoosterButton {

namespace {

// The ghost is told how many blocks the tower has at the moment of firing, and gets the plain
// value of its row rather than a record.
void FireGhost(const BoosterShot& shot) {
  shot.attacks.Get<GhostTower>(AttackType::Ghost)
      .Run(shot.train.Object(), int(shot.train.Blocks->List.size()),
           shot.balance.GetValue(BoosterType::ghost));
}

// The drones don't come from the attack pool as the other three do. The weapon component on the
// tower's main block starts them, so both have to be there.
void FireDrones(const BoosterShot& shot) {
  shot.train.MainBlock->TowerPipeWeaponComponent->StartDroneSwarm(shot.balance.GetDronesParams());
}

void FireCrystals(const BoosterShot& shot) {
  shot.attacks.Get<CrystalLine>(AttackType::CrystalLine)
      .Run(shot.train.Object(), shot.balance.GetCrystalsParams());
}

void FirePlasmaRain(const BoosterShot& shot) {
  shot.attacks.Get<PlasmaRain>(AttackType::PlasmaRain).Run(shot.train, shot.balance.GetPlasmaRainParams());
}

// Fields that a row leaves out keep their defaults: the ghost has no smoke, crystals and plasma
// rain have no sound. Whoever reads a row must therefore expect a null smoke and SoundType::None.
// Designated initializers have to stay in the order in which the fields are declared, or the table
// doesn't compile.
constexpr BoosterKind BoosterKinds[] = {
    {.view = {.boosterType = BoosterType::ghost,
              .boosterPreview = "icons/booster-ghost",
              .nameLocalizationKey = "ui/boosters/ghostName",
              .descriptionLocalizationKey = "ui/boosters/ghostDescription",
              .reactorCard = "power-ghost",
              .reactorHeader = "power-ghost-header",
              .reactorPlateColor = Color::Hex(0x34CDBE),
              .choiceCardPreview = "power-ghost"},
     .effectSeconds = 0.5f,
     .sound = SoundType::AbilityGhostTrain,
     .fire = FireGhost},
    {.view = {.boosterType = BoosterType::drones,
              .boosterPreview = "icons/booster-drones",
              .nameLocalizationKey = "ui/boosters/dronesName",
              .descriptionLocalizationKey = "ui/boosters/dronesDescription",
              .reactorCard = "power-drones",
              .reactorHeader = "power-drones-header",
              .reactorPlateColor = Color::Hex(0xFF9F55),
              .choiceCardPreview = "power-drones"},
     .effectSeconds = 1.6f,
     .sound = SoundType::AbilityFpvDronesActivation,
     .smoke = &MainBlockEffectComponent::StartReactorSmoke,
     .fire = FireDrones},
    {.view = {.boosterType = BoosterType::crystals,
              .boosterPreview = "icons/booster-crystals",
              .nameLocalizationKey = "ui/boosters/crystalsName",
              .descriptionLocalizationKey = "ui/boosters/crystalsDescription",
              .reactorCard = "power-crystals",
              .reactorHeader = "power-crystals-header",
              .reactorPlateColor = Color::Hex(0x6FBEFA),
              .choiceCardPreview = "power-crystals"},
     .effectSeconds = 2,
     .smoke = &MainBlockEffectComponent::StartReactorFrozenSmoke,
     .fire = FireCrystals},
    {.view = {.boosterType = BoosterType::plasmaRain,
              .boosterPreview = "icons/booster-plasma-rain",
              .nameLocalizationKey = "ui/boosters/plasmaRainName",
              .descriptionLocalizationKey = "ui/boosters/plasmaRainDescription",
              .reactorCard = "power-plasma-rain",
              .reactorHeader = "power-plasma-rain-header",
              .reactorPlateColor = Color::Hex(0xC98CF5),
              .choiceCardPreview = "power-plasma-rain"},
     .effectSeconds = 2,
     .smoke = &MainBlockEffectComponent::StartReactorPlasmaRainSmoke,
     .fire = FirePlasmaRain},
};

}  // namespace

// The span, like the pointers from Find, leads into a constant table that lives as long as the
// program, so both may be kept.
std::span<const BoosterKind> BoosterKind::All() { return BoosterKinds; }

const BoosterKind* BoosterKind::Find(BoosterType type) {
  for (const BoosterKind& kind : BoosterKinds)
    if (kind.view.boosterType == type) return &kind;
  return nullptr;
}

// Copies the views in table order, so a later change to this list doesn't reach the table.
ShippedBoosterViews::ShippedBoosterViews() {
  for (const BoosterKind& kind : BoosterKinds) BoosterViewList.push_back(kind.view);
}

}  // namespace Game::inline BoosterButton
