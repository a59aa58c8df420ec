/*
 * Declares the controller that other screens use to open the panel of one gun. After Initialize,
 * Show picks the gun, Hide leaves it, and RefreshListener tells the owner that it was left. View
 * and GetPartSlot hand out live pieces of the view, while the private methods split into
 * connecting, redrawing and acting, all on the gun in _weapon.
 */
#pragma once
#include "Features/Pages/Inventory/InventoryPlayerWeaponPanelView.hpp"
#include "Features/Pages/Inventory/RecyclePopUp.hpp"
#include "Features/Pages/WeaponTree/WeaponTreePage.hpp"

namespace Game::inline Pages {

class InventoryPlayerWeaponPanelController final : InventoryController {
 public:
  Event<> RefreshListener;  // the panel has been left, whoever hid it

  void Initialize();
  void Show(PlayerWeaponType weapon);
  // Also hides its pop-ups and the recycling, and ends their flows.
  void Hide() { _view->HideImmediately(); }

  // Nothing before Initialize.
  InventoryPlayerWeaponPanelView* View() const { return _view.Get(); }
  // Of the gun that is shown. Nothing when no part is in that slot.
  PlayerWeaponPartSlot* GetPartSlot(PlayerWeaponPartType type) const;

 private:
  void ConnectButtons();
  void ConnectPopUps();
  bool IsCarried() const { return _weapon == _playerWeaponService->CurrentWeaponType(); }
  // Asks the service on each call, so hold the result in a local when indexes or iterators must
  // match.
  PlayerWeaponParts AppliedParts() const { return _playerWeaponService->GetAppliedWeaponParts(_weapon); }

  void RefreshData();
  void RefreshSlots();
  void RefreshNumbers();
  void RefreshButtons();

  void EquipWeapon();
  void EquipBest();
  void MaxEnhance();
  void UpgradeRank();
  Task<> Celebrate(float damageBefore, PlayerWeaponType opened);
  void OnPartChanged(PlayerWeaponPartType type);
  Task<> PlayShines(std::vector<PlayerWeaponPartType> slots);

  Ref<InventoryPlayerWeaponPanelView> _view;
  PlayerWeaponType _weapon = PlayerWeaponType::None;
  // Filled when the slot's pop-up asks for a change and read in OnPartChanged.
  PlayerWeaponStats _statsBeforePartChange;
  // Held as members so that hiding the panel can end them.
  Task<> _celebration, _shines;
  // Gears affect only the arrows on the slots and the buttons, so the costlier render of the gun
  // is left out. The view is checked because a frame passes before this runs.
  LateRefresh _gearsRefresh{[this] {
    if (_view && _view->IsShown()) RefreshSlots(), RefreshButtons();
  }};

  Inject<GearsCurrencyService> _gearsCurrencyService;
  Inject<IPlayerWeaponPreviewService> _previewService;
  Inject<IPlayerWeaponStatsTooltipService> _statsTooltipService;
  Inject<InventoryWeaponPartSlotPopUpController> _slotPopUpController;
  Inject<InventoryWeaponPartChangePopUpController> _partChangePopUpController;
  Inject<InventoryReplaceWeaponPartPopUpController> _replacePopUpController;
  Inject<PlayerWeaponCleanupPanelController> _cleanupPanelController;
  Inject<RecyclePopUpController> _recyclePopUpController;
  Inject<WeaponTreePageController> _weaponTreePageController;
};

}  // namespace Game::inline Pages
