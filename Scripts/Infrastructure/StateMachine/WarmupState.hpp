#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game {

// Prepares what would make the first battle stutter.
class WarmupState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<IViewService> _iViewService;
  PictureGroup _figures;  // for all runs
};

}  // namespace Game
