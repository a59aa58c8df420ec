#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"

namespace Game::inline Stops {

extern const Template DeathPointTemplate;

// The wreck of the train that was lost last. It gives back one of its blocks.
class DeathPointStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::deathPoint; }

 protected:
  Task<> StageFlow() override;

 private:
  Inject<StopPrompt> _prompt;
  Inject<IBlockConfigService> _blockConfigService;
};

}  // namespace Game::inline Stops
