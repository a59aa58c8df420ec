#pragma once
#include "Features/Gym/GymPresetService.hpp"
#include "Scripts/Features/Gym/GymControls.hpp"

namespace Game::inline Gym {

// One of the panel's four tabs. It stands on a column that fills the sheet's body and builds itself there.
class GymTab : public Component {
 public:
  GymTab(GymToast& toast, GymPanelPrefs& prefs) : _toast(toast), _prefs(prefs) {}

  virtual void Refresh() {}  // when it is shown, and four times a second while it is

 protected:
  Inject<GymService> _gym;
  GymToast& _toast;
  GymPanelPrefs& _prefs;
};

}  // namespace Game::inline Gym
