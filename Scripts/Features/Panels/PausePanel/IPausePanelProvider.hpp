#pragma once
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"

namespace Game::inline PausePanels {

class IPausePanelProvider {
 public:
  virtual ~IPausePanelProvider() = default;

  // Pauses the run. Over as soon as the panel has been opened.
  virtual Task<> Show() = 0;
};

// For windows that cover the button of the road: while the object is active, Escape pauses the run there too.
inline void PauseOnEscape(SceneObject& object) {
  object.Add<ClosesOnEscape>([] { Run(InGame<IPausePanelProvider>()->Show(), "Pausing the run"); });
}

}  // namespace Game::inline PausePanels
