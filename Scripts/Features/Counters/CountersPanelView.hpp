#pragma once

#include "Engine/UI/UIRect.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/Features/Counters/CounterUI.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/WindowCounters.hpp"

namespace Game::inline Counters {

// The strip of counters at the top. In a level it stands beside the pause button.
class CountersPanelView final : public BaseWindow {
 public:
  void Build();

  // For so many counters.
  void SetLayoutMode(const WindowCounters& window, bool isInGameplay, size_t count);
  // The strip follows this view into its holder and lies directly above it. Without one it lies in this
  // panel.
  void LieAbove(SceneObject* view);
  void SetStripVisible(bool visible) { _strip->Object().SetActive(visible); }
  void SetStripTappable(bool tappable) { _layer->Get<UIGroup>().BlocksHits = tappable; }

  // Hidden, until it is put somewhere.
  CounterUI& AddCounter(CurrencyType type);
  // Into the strip, at this place from the left. A plus is shown only where it leads to more.
  void PutInStrip(CounterUI& counter, size_t place, CounterViewMode mode);
  // Below it, clear of titles: it came for a flight only.
  void PutAside(CounterUI& counter);

 protected:
  void LateFrame() override { FollowView(); }
  void Destroyed() override;

 private:
  void Put(CounterUI& counter, UIRect& where, CounterViewMode mode);
  void FollowView();

  Ref<SceneObject> _layer, _followed;
  Ref<UIRect> _strip, _aside;
  float _counterWidth = 0;  // without a plus
  Inject<IIconService> _iconService;
  Inject<ICurrencyWallet> _currencyWallet;
  Inject<IEnergyService> _energyService;
};

}  // namespace Game::inline Counters
