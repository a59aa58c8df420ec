/*
 * Makes the tower of a level under the level's own object, at the height where the lower road
 * spawns. Once it stands, its shadow, drawing order, health view and rescue from death are wired
 * up here.
 */
#include "Features/Levels/TowerFactory.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/Passengers/Effects/PreventDeathService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

namespace Game::inline Levels {
namespace {

constexpr float FlashPower = 0.2f;  // raiders strike it all the time

}  // namespace

Tower& TowerFactory::CreateTower(LevelData& level) {
  const Road& road = level.roads->GetRoadByType(RoadType::Lower);
  Tower& tower =
      Instantiate<Tower>(TowerTemplate, {.Parent = &level.Object(), .Position = {0, road.SpawnYPoint}});
  // The colour is read once, as the pool has it when the tower is made.
  tower.View->CastShadow(level.shadowsPool->CurrentShadowColor);
  tower.View->Chassis->SetOrder(OrderInLayerConstants::TowerChassis);
  tower.View->Wheels->SetOrder(OrderInLayerConstants::TowerWheels);
  TowerHealthable& health = *tower.TowerHealthable;
  // A placeholder of 1 is set before the health view is constructed on it.
  health.SetFullHealth(1);  // the blocks bring the rest
  health.HealthView()->Construct(health, std::make_shared<DefaultMaterialHandler>(FlashPower));
  // The service is looked up once, when the handler is made, and kept in it for every later event.
  health.DamageComponent().OnPreventDeath.Always(
      [saviours = InGame<PreventDeathService>()](PreventDeathSource source) { saviours->Resolve(source); });
  health.HealthView()->healthBar->SetSortingOrder(OrderInLayerConstants::TowerHealthBar);
  return tower;
}

}  // namespace Game::inline Levels
