#pragma once

#include <vector>

#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline ViewSystem {

// Horizontal is the row in the middle of the top edge, Vertical the place beside the pause button. By default
// the first serves the menus and the second a run.
enum class CounterLayoutMode { Default = 0, Horizontal = 1, Vertical = 2 };

enum class CounterViewMode {
  Default = 0,
  Refillable = 1,  // with a plus, and a tap leads to more, if there is a way to it
};

// What a window's row says about the counters while the window is in front. They lie directly above the
// window that decides them. A row that says nothing shows none.
struct WindowCounters {
  enum Source {
    Listed,
    Behind,       // the window behind decides, as it does for every window without a row
    SelfManaged,  // the window is an ICountersSource
  };

  Source From = Listed;
  std::vector<CurrencyType> Currencies;  // from left to right
  CounterLayoutMode LayoutMode = CounterLayoutMode::Default;
  CounterViewMode ViewMode = CounterViewMode::Refillable;
  // No title lies below the row, so what comes for a flight stands there.
  bool HasRoomBelow = false;
};

inline WindowCounters ShowsCounters(std::vector<CurrencyType> currencies) {
  return {.Currencies = std::move(currencies)};
}
inline WindowCounters LeavesCounters() { return {.From = WindowCounters::Behind}; }
inline WindowCounters NamesItsCounters() { return {.From = WindowCounters::SelfManaged}; }

// A window whose counters depend on what it shows. It knows them before it is shown.
class ICountersSource {
 public:
  virtual ~ICountersSource() = default;
  virtual std::vector<CurrencyType> CounterCurrencies() const = 0;
};

}  // namespace Game::inline ViewSystem
