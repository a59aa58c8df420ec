#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"

namespace Game::inline Counters {

// Which currencies stand at the top while a window is in front.
struct CountersConfigItem {
  std::vector<ViewName> ViewNames;
  std::vector<CurrencyType> Currencies;  // from left to right
};

// A window that is named nowhere hides all counters while it is in front.
struct CountersConfig {
  std::vector<CountersConfigItem> Items;
  std::vector<ViewName> IgnoredWindows;  // the window behind them decides
};

struct ShippedCountersConfig : CountersConfig {
  ShippedCountersConfig();
};

}  // namespace Game::inline Counters
