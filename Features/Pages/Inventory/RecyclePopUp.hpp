/*
 * Declares the windows for recycling weapon parts and the controller that runs them. The windows
 * hold just their widgets and a Build that fills them in; the behaviour lies in the controller,
 * which reaches into those public references. It keeps the cards on show, the chosen ones and the
 * running flow as its state, and tells its owner through one event when parts have been removed.
 */
#pragma once
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/Global/UI/SharedControls/ChoiceControls.hpp"
#include "Features/Pages/Inventory/InventoryPieces.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"

namespace Game::inline Pages {

class ConfirmRecyclePopUp final : public LocalizedWindow {
 public:
  Ref<BaseButton> confirmButton;
  Ref<ScrollView> contentRoot;

  void Build();
};

class RecyclePopUp final : public LocalizedWindow {
 public:
  Ref<BaseButton> recycleAllButton, recycleButton, infoButton, excludePowerfulToggle;
  Ref<UIText> rewardText, emptyText;
  Ref<ScrollView> contentRoot;
  Ref<CustomDropdown> partTypeDropdown;
  Ref<UIRect> tooltipRoot;
  Ref<BaseWindow> infoPopUp;
  Ref<ConfirmRecyclePopUp> confirmRecyclePopUp;

  void Build();
};

class InventoryRewardPanel final : public LocalizedWindow {
 public:
  Ref<RewardsViewLayoutComponent> RewardsRoot;

  void Build();
};

// Turns the stored parts of one gun into Gears.
class RecyclePopUpController final : InventoryController {
 public:
  // Raised once the Gears are credited and the list is rebuilt, but before the reward panel opens.
  Event<> RefreshListener;  // parts are gone

  void Initialize();
  // None is the gun that the hero carries.
  void Show(PlayerWeaponType weaponType);
  // The clean-up hangs on the pop-up's own OnHidden event, so it needs no call here.
  void Hide() { _popUp->HideImmediately(); }
  RecyclePopUp& View() const { return *_popUp; }

 private:
  void OnHidden();
  void RebuildList();
  void RemovePowerful(PlayerWeaponParts& parts) const;
  void Toggle(WeaponPartPreview& item);
  void Select(const std::vector<Ref<WeaponPartPreview>>& items);
  int GetRecycleResult() const;
  void UpdateTotal();

  void Recycle();
  // The parts come by value: a coroutine keeps its parameters across waits, while a reference
  // could outlive the caller's list.
  Task<> ConfirmFlow(std::vector<WeaponPart> parts, int count);
  Task<> Pay(int count);

  Ref<RecyclePopUp> _popUp;
  Ref<InventoryRewardPanel> _inventoryRewardPanel;
  // The selected cards are a subset of the listed ones, in the order of clicking. Both lists must
  // be emptied whenever the cards are destroyed.
  std::vector<Ref<WeaponPartPreview>> _allItems, _selectedItems;
  PlayerWeaponType _weaponType = PlayerWeaponType::None;
  std::vector<PlayerWeaponPartType> _dropdownPartTypes;  // of the options after "all"
  // Holds the coroutine between waits; Recycle starts a new one only when this is over.
  Task<> _flow;

  Inject<IPlayerWeaponPartBalanceService> _partBalanceService;
  Inject<IPlayerWeaponPartViewFactory> _partsViewFactory;
  Inject<IGlobalRewardsService> _globalRewardsService;
  Inject<GameRewardsFactory> _rewardsFactory;
  Inject<ICurrencyFlightService> _currencyFlightService;
  Inject<GearsCurrencyService> _gearsCurrencyService;
  Inject<TimeScaleService> _timeScaleService;
};

}  // namespace Game::inline Pages
