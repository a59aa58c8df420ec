#pragma once
#include "Engine/Input/Input.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game {

// Brings the keys to the interface.
class EventSystemComponent final : public Component {
 protected:
  void EveryFrame() override {
    if (_input->WentDown(Key::Back)) _windows->CloseLast();
  }

 private:
  Inject<Input> _input;
  Inject<IWindowRegistry> _windows;
};

}  // namespace Game
