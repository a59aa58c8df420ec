/*
 * Makes the controller for a kind of stage inside a scope of the container that was current when
 * the map was made; a kind without a case is logged and gives null, so callers must check.
 */
#include "Features/Stops/Stage/StageControllersMap.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Stops/Final/FinalStageController.hpp"

namespace Game::inline Stops {

std::unique_ptr<StageController> StageControllersMap::GetController(enum StageType type) const {
  Container::Scope scope(_container);
  switch (type) {
    case StageType::enemy:
      return std::make_unique<EnemyStageController>();
    case StageType::final:
      return std::make_unique<FinalStageController>();
    default:
      Log::Gameplay::Error("Unknown stage type: {0}", EnumName(type));
      return nullptr;
  }
}

}  // namespace Game::inline Stops
