#pragma once
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Stops/BaseStopController.hpp"

namespace Game::inline Stops {

// The end of the route: the gate opens, and the train rolls out of the picture.
class FinalStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::final; }

 protected:
  Task<> StageFlow() override;

 private:
  Inject<CameraFollowService> _cameraFollowService;
};

}  // namespace Game::inline Stops
