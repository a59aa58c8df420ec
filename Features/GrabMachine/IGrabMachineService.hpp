#pragma once
#include <memory>

#include "Engine/Graphics/RenderTexture.hpp"
#include "Features/GrabMachine/GrabMachineEvents.hpp"

namespace Game::inline GrabMachine {

// The claw machine. Until it is initialized there is none, and nothing happens.
class IGrabMachineService : public GrabMachineEvents {
 public:
  virtual ~IGrabMachineService() = default;

  virtual void Initialize() = 0;

  // Fills the machine anew, during a run. Gives the picture of what is behind its glass.
  virtual std::shared_ptr<RenderTexture> StartSession() = 0;
  virtual void StopSession() = 0;
  // What has fallen into the chute since the session began.
  virtual const RewardData& SessionRewards() const = 0;

  virtual bool IsBusy() const = 0;
  virtual void TriggerDrop() = 0;  // ignored while busy
};

}  // namespace Game::inline GrabMachine
