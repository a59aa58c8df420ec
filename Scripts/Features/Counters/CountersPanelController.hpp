#pragma once
#include <map>

#include "Scripts/Features/Counters/CountersConfig.hpp"
#include "Scripts/Features/Counters/CountersPanelView.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Counters {

// Decides which counters are there: those that the window in front asks for, and any other while icons fly to
// it and a moment longer.
class CountersPanelController final : public IInitializable {
 public:
  void Initialize() override;

  // The counter stays until as many flights have ended as began. Nothing when the strip is gone.
  CounterUI* BeginFlight(CurrencyType type);
  void EndFlight(CurrencyType type);

 private:
  struct Counter {
    Ref<CounterUI> view;
    bool isRequired = false;
    int flights = 0;
    Task<> leaving;
  };

  Counter& Get(CurrencyType type);
  std::vector<CurrencyType> RequiredCurrencies() const;
  void Sync();
  Task<> Leave(Counter& counter);

  std::map<CurrencyType, Counter> _counters;
  Ref<CountersPanelView> _view;
  Connections _connections;
  Container& _container = *Container::Current();
  Inject<IViewService> _viewService;
  Inject<CountersConfig> _config;
  Inject<IWindowRegistry> _windowRegistry;
  Inject<IGameContextService> _gameContextService;
};

}  // namespace Game::inline Counters
