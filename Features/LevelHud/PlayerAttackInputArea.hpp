#pragma once
#include "Engine/Input/Input.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"

namespace Game::inline LevelHud {

// The part of the screen where taps choose a raider: everything that no button covers.
class PlayerAttackInputArea final : public Component {
 public:
  // True while the press that began here is held.
  bool PointerDownInArea() const { return _pointerDownInArea && _input && _input->IsHeld(); }
  // In the world.
  Vec2 MousePosition() const { return _cameraService->ScreenToWorldPoint(_input->Place()); }

 protected:
  void Created() override {
    auto& touch = Object().Add<Touchable>();
    touch.OnDown.Always([this](const PointerEvent&) { _pointerDownInArea = true; });
    touch.OnUp.Always([this](const PointerEvent&) { _pointerDownInArea = false; });
  }

 private:
  Inject<ICameraService> _cameraService;
  InjectIfBound<Input> _input;
  bool _pointerDownInArea = false;
};

}  // namespace Game::inline LevelHud
