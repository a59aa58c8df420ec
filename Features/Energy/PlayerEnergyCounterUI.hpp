#pragma once
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/Features/Counters/CounterUI.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game::inline Energy {

// Also says how much there can be, and below itself when the next point comes.
class PlayerEnergyCounterUI final : public CounterUI {
 public:
  explicit PlayerEnergyCounterUI(IEnergyService& energy)
      : CounterUI(CurrencyType::Energy, energy), _energyService(energy) {}

 protected:
  void Created() override;
  void EveryFrame() override;
  std::string FormatAmount(int64_t amount) const override;

 private:
  IEnergyService& _energyService;
  Inject<ILocalizationService> _localizationService;
  Ref<UIText> _refillTimeText;
  int _lastRefillSeconds = -1;
};

}  // namespace Game::inline Energy
