#pragma once
#include "Features/Pages/Inventory/Stats/PlayerWeaponStats.hpp"

// The three pop-ups of the weapon panel about one slot: levelling it, choosing another part, and comparing
// the two.
namespace Game::inline Pages {

// ---- one slot

class InventoryWeaponPartSlotPopUp final : public LocalizedWindow {
 public:
  Ref<UIText> slotLvlNum, partName, slotRarityName, gearsForUpgrade;
  Ref<UIPicture> rarityImage;
  Ref<UIRect> previewRoot, statsRoot, tooltipRoot;
  Ref<BaseButton> quickUpgradeButton, fullUpgradeButton, changeButton;
  Ref<SceneObject> notifyGroup;

  void Build();
};

class InventoryWeaponPartSlotPopUpController final : InventoryController {
 public:
  Event<> RefreshListener;  // the slot has a new level
  Event<const WeaponPart&> ChangeRequestedListener;

  void Initialize(InventoryWeaponPartSlotPopUp& view);
  // Also for another part while it is open.
  void Show(const WeaponPart& part);
  // Any other way of hiding it takes the notes along.
  void HideKeepingTooltips();

 private:
  void Refresh();
  void Upgrade(bool asFarAsPossible);

  Ref<InventoryWeaponPartSlotPopUp> _view;
  WeaponPart _currentConfig;
  LateRefresh _lateRefresh{[this] { Refresh(); }};
  Inject<GearsCurrencyService> _gearsCurrencyService;
  Inject<IPlayerWeaponPartViewFactory> _partsViewFactory;
  Inject<IPlayerWeaponStatsViewFactory> _statsViewFactory;
  Inject<IPlayerWeaponStatsTooltipService> _statsTooltipService;
};

// ---- all parts that fit it

class InventoryWeaponPartChangePopUp final : public LocalizedWindow {
 public:
  Ref<ScrollView> partsRoot;
  Ref<BaseButton> showOnlyPowerfulToggle, equipBestButton, changeButton;
  Ref<SceneObject> notifyGroup;

  void Build();
};

class InventoryWeaponPartChangePopUpController final : InventoryController {
 public:
  Event<PlayerWeaponPartType> RefreshListener;  // the best part has been put on
  Event<const WeaponPart&> ConfirmRequestedListener;

  void Initialize(InventoryWeaponPartChangePopUp& view);
  void Show(const WeaponPart& slotPart);

 private:
  void RenderParts(bool onlyPowerful);
  void Select(WeaponPartPreview* card);
  void EquipBest();

  Ref<InventoryWeaponPartChangePopUp> _view;
  Ref<WeaponPartPreview> _selectedItem;
  PlayerWeaponType _weaponType = PlayerWeaponType::None;
  PlayerWeaponPartType _partType = PlayerWeaponPartType::Part1;
  Inject<IPlayerWeaponPartViewFactory> _partsViewFactory;
};

// ---- the old part beside the new one

class InventoryReplaceWeaponPartPopUp final : public LocalizedWindow {
 public:
  struct Side {
    Ref<UIRect> root;
    Ref<UIText> rarityName;
  };
  Side oldPart, newPart;
  Ref<UIRect> statsRoot;
  Ref<BaseButton> replaceButton;

  void Build();
};

class InventoryReplaceWeaponPartPopUpController final : InventoryController {
 public:
  Event<PlayerWeaponPartType> RefreshListener;  // the new part has been put on

  void Initialize(InventoryReplaceWeaponPartPopUp& view);
  void Show(const WeaponPart& newPart);

 private:
  void ShowSide(const InventoryReplaceWeaponPartPopUp::Side& side, const WeaponPart* part);

  Ref<InventoryReplaceWeaponPartPopUp> _view;
  WeaponPart _newPart;
  Inject<IPlayerWeaponPartViewFactory> _partsViewFactory;
  Inject<IPlayerWeaponStatsViewFactory> _statsViewFactory;
};

}  // namespace Game::inline Pages
