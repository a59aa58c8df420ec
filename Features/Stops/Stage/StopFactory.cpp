/*
 * Puts a station under the level's buildings, sorts it among the stops if it has a sorting group,
 * and leaves it inactive for its stage to place.
 */
#include "Features/Stops/Stage/StopFactory.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Stops {

StopComponent& StopFactory::Create(LevelData& levelData, const Template& station) {
  auto& stop = Instantiate<StopComponent>(station, {.Parent = levelData.buildingsParent.Get()});
  if (auto* group = stop.Object().Find<SortingGroup>()) group->SetOrder(OrderInLayerConstants::StopObject);
  stop.Object().SetActive(false);
  return stop;
}

}  // namespace Game::inline Stops
