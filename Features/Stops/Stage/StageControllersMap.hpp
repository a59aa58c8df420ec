#pragma once
#include <memory>

#include "Features/Stops/Stage/StageController.hpp"

namespace Game::inline Stops {

// Knows which class runs which kind of stage.
class StageControllersMap final {
 public:
  // A new one for each stage. Nothing, and a line in the log, for a kind without a class.
  std::unique_ptr<StageController> GetController(StageType type) const;

 private:
  Container* const _container = Container::Current();
};

}  // namespace Game::inline Stops
