#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Stops/BaseStopController.hpp"

namespace Game::inline Stops {

extern const Template DepotTemplate;

// The depot, where the player picks a new block for the train.
class BlockStopStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::block; }

 protected:
  Task<> StageFlow() override;
};

}  // namespace Game::inline Stops
