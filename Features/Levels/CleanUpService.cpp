#include "Features/Levels/CleanUpService.hpp"

namespace Game::inline Levels {

void CleanUpService::CleanUp() { DestroyLevel(); }

void CleanUpService::DestroyLevel() { _levelFinishProgressHandler->StopGameLogic(); }

}  // namespace Game::inline Levels
