#pragma once
#include <map>

#include "Features/Energy/IEnergyService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Debug/DebugMenuController.hpp"

namespace Game::inline DebugTools {

// A row for each currency, which shows its balance and changes it. Gains are granted as any reward is.
class DebugGiveoutPagePresenter final : public DebugPagePresenterBase {
 public:
  void InitializeOnStart() override;
  void RefreshView() override;

 private:
  struct Grant;
  void AddResourcesTool(const Grant& grant);
  int64_t GetCurrentValue(CurrencyType type) const;
  void AddResourcesAction(CurrencyType type, int amount);  // spends what is negative
  void ChangeResources(CurrencyType type, int target);
  void ShowBalance(CurrencyType type);
  void OnResetEnergy();
  void OnResetCurrency();

  Inject<ICurrencyWallet> _wallet;
  Inject<IEnergyService> _energyService;
  InGame<IGlobalRewardsService> _rewards;
  std::map<CurrencyType, Ref<TextField>> _fields;
  int _resourceAmount = 0;  // of the last request
};

}  // namespace Game::inline DebugTools
