/*
 * Lets the Back key close one thing at a time: the last window is closed only if HideDebug returns
 * false.
 */
#pragma once
#include "Engine/Input/Input.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game {

// Brings the keys to the interface.
class EventSystemComponent final : public Component {
 protected:
  void EveryFrame() override {
    if (_input->WentDown(Key::Back) && !_debug->HideDebug()) _windows->CloseLast();
  }

 private:
  Inject<Input> _input;
  Inject<IInGameDebugService> _debug;
  Inject<IWindowRegistry> _windows;
};

}  // namespace Game
