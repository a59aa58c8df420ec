#pragma once

#include <map>

#include "Features/Shop/IShopService.hpp"
#include "Scripts/Features/Counters/CountersPanelView.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IViewStorage.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Counters {

// Decides which counters are there: those that the window in front asks for in its row of ViewConfig.cpp, and
// any other while icons fly to it and a moment longer.
class CountersPanelController final : public IInitializable {
 public:
  void Initialize() override;

  // In place of what the window's row says, until it is cleared.
  void OverrideCounters(ViewName viewName, std::vector<CurrencyType> currencies);
  void ClearCountersOverride(ViewName viewName);
  void SetCountersVisible(bool visible);
  void SetCountersTappable(bool tappable);

  // The counter stays until as many flights have ended as began. Nothing when the strip is gone.
  CounterUI* BeginFlight(CurrencyType type);
  void EndFlight(CurrencyType type);
  // Nothing while this currency has no counter on the screen.
  CounterUI* FindShown(CurrencyType type);

 private:
  struct Counter {
    Ref<CounterUI> view;
    bool isRequired = false;
    int flights = 0;
    Task<> leaving;
  };

  Counter& Get(CurrencyType type);
  const OpenedWindow* DecidingWindow() const;
  std::vector<CurrencyType> GetRequiredCurrencies(const OpenedWindow& window) const;
  SceneObject* ViewAround(const OpenedWindow& window) const;
  void Sync();
  Task<> Leave(Counter& counter);

  std::map<CurrencyType, Counter> _counters;
  std::map<ViewName, std::vector<CurrencyType>> _runtimeOverrides;
  Ref<CountersPanelView> _view;
  Connections _connections;
  Container& _container = *Container::Current();
  Inject<IViewService> _viewService;
  Inject<IViewStorage> _viewStorage;
  Inject<IUIFactory> _uiFactory;
  Inject<IShopService> _shopService;
  Inject<IWindowRegistry> _windowRegistry;
  Inject<IGameContextService> _gameContextService;
};

}  // namespace Game::inline Counters
