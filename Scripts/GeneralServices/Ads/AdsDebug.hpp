#pragma once
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"

namespace Game::inline Ads {

// The developers' switch: rewards come at once, and no ticket is spent.
class AdsDebug {
 public:
  bool Disabled() const { return DataUtility::Get(*_preferences, DebugConst::AdsState, false); }

 private:
  Inject<Preferences> _preferences;
};

}  // namespace Game::inline Ads
