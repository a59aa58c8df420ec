/*
 * Finds the attack value to show for a passenger. A shooter who stands on the tower with a gun
 * answers with the gun's own stat; for the others the value is computed from the data, the social
 * balance and the buffs in force.
 */
#include "Features/Passengers/PassengerDamageDisplayService.hpp"

#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Passengers {
namespace {

// Asked only for passengers with guns, so the special case concerns shooters whose type is neither
// hero nor shooter.
bool RaisesDamageOf(AllTowerBuffType buff, PassengerType type) {
  switch (buff) {
    case AllTowerBuffType::totalDamage:
    case AllTowerBuffType::defHpDmg:
      return true;
    case AllTowerBuffType::heroDmg:
      return type == PassengerType::mainHero;
    case AllTowerBuffType::socialPassengerDmg:
      return type == PassengerType::shooter;
    case AllTowerBuffType::specialPassengerDmg:
      return type != PassengerType::mainHero && type != PassengerType::shooter;
    default:
      return false;
  }
}

}  // namespace

float PassengerDamageDisplayService::GetDamage(const PassengerConfig& config) const {
  for (BlockPassengerView* view : _towerViewService->GetAllPassengerViews()) {
    auto* shooter = dynamic_cast<ShooterPassengerView*>(view);
    // Compares the data objects by address, so a clone with equal numbers does not match and gets
    // the preview.
    if (shooter && shooter->weapon &&
        shooter->PassengerRuntimeData->PassengerConfig->ConfigData == config.ConfigData)
      return shooter->weapon->Stats.AttackPower.Value();
  }
  return GetPreview(*config.ConfigData);
}

// The train's buffs raise guns only.
float PassengerDamageDisplayService::GetPreview(const PassengerConfigData& data) const {
  float damage = data.Power();
  if (!dynamic_cast<const ShooterPassengerConfigData*>(&data)) return damage;
  // The social balance comes first, so the buffs below raise the balanced damage, each on top of
  // the one before.
  if (dynamic_cast<const SocialPassengerConfigData*>(&data))
    damage = _socialBalanceService->GetFinalDamage(damage, _generalProgressService->LevelShowNumber());
  for (const BuffPtr& buff : _buffService->GetExistBuffs())
    if (buff->AllTower() && RaisesDamageOf(buff->AllTower()->allTowerBuffType, data.passengerType))
      damage = PlusPercent(damage, buff->RuntimeData->Value());
  return damage;
}

}  // namespace Game::inline Passengers
