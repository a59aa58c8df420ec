#pragma once
#include "Engine/UI/UIRect.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/Features/Counters/CounterUI.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Counters {

// The strip above every screen. In a level it stands beside the pause button.
class CountersPanelView final : public BaseWindow {
 public:
  void Build();
  void SetGameplay(bool isInGameplay);

  // Hidden, until it is put somewhere.
  CounterUI& AddCounter(CurrencyType type);
  // Into the strip, at this place from the left.
  void PutInStrip(CounterUI& counter, size_t place);
  // Below it, at the edge of the screen: it came for a flight only.
  void PutAside(CounterUI& counter);

 private:
  void Put(CounterUI& counter, UIRect& where);

  Ref<UIRect> _strip, _aside;
  float _counterWidth = 212;
  Inject<IIconService> _iconService;
  Inject<ICurrencyWallet> _currencyWallet;
  Inject<IEnergyService> _energyService;
};

}  // namespace Game::inline Counters
