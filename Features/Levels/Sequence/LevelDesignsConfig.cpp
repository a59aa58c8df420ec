#include "Features/Levels/Sequence/LevelDesignsConfig.hpp"

namespace Game::inline Levels {

// One line for each stop: Add(StageKey::ticket, std::make_shared<TicketStageConfig>());
LevelDesignsConfig::LevelDesignsConfig() = default;

LevelDesignsConfig::Stage LevelDesignsConfig::GetStage(StageKey key) const {
  auto found = _stages.find(key);
  return found != _stages.end() ? found->second : nullptr;
}

}  // namespace Game::inline Levels
