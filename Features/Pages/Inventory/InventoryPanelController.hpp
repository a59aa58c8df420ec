#pragma once
#include "Features/Pages/Inventory/InventoryPageView.hpp"
#include "Features/Pages/Inventory/InventoryPlayerWeaponPanelController.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"
#include "Scripts/Modules/ViewSystem/IPageController.hpp"

namespace Game::inline Pages {

// The hero's page. While it is hidden it only works out the dot of its tab.
class InventoryPanelController final : public IPageController, InventoryController {
 public:
  // A part that a lesson can have changed and enhanced.
  struct TutorialTarget {
    PlayerWeaponType weapon;
    PlayerWeaponPartType part;
    Ref<PlayerWeaponItemUI> card;
  };

  Event<bool> OnUpgradeAvailableChanged;  // whether something here waits for the player

  Task<> Initialize() override;
  void Show() override;  // always on the arsenal
  // Also hides the windows over the page.
  void Hide() override;
  void RefreshNotifications();

  void OpenSkinsTab(std::optional<HeroSkinCategory> category) { ApplyTabState(true, true, category); }
  void SelectTab(bool skins);
  void ShowWeaponPanel(PlayerWeaponType weapon) { _weaponPanel->Show(weapon); }
  void ShowRecyclePopUp() { _recyclePopUp->Show(PlayerWeaponType::None); }

  // ---- for lessons. The buttons last as long as the page, and are nothing before Initialize.
  InventoryPageView* View() const { return _page.Get(); }
  // Of the gun that the hero carries, if it can be enhanced now.
  std::optional<TutorialTarget> TryGetFirstTutorialTarget() const;
  bool IsTutorialTargetAvailable(PlayerWeaponType weapon, PlayerWeaponPartType part) const;
  BaseButton* GetWeaponPartSlot(PlayerWeaponPartType part) const { return _weaponPanel->GetPartSlot(part); }
  BaseButton* PartChangeButton() const;
  BaseButton* PartEquipBestButton() const;
  BaseButton* EnhanceButton() const;

 private:
  using WeaponList = std::array<PlayerWeaponType, InventoryPageView::WeaponItemSlotsCount>;

  WeaponList GetDisplayList() const;
  void ApplyTabState(bool skins, bool instant, std::optional<HeroSkinCategory> category = {});
  void RefreshView();
  void BindCards();
  void OnCardClicked(size_t index);

  Ref<InventoryPageView> _page;
  bool _isSkinsTabActive = false;
  LateRefresh _flagRefresh{[this] {
    BindCards();
    RefreshNotifications();
  }};

  Inject<GearsCurrencyService> _gearsCurrencyService;
  Inject<BlueprintsCurrencyService> _blueprintsCurrencyService;
  Inject<IPlayerWeaponPreviewService> _previewService;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IPlayerStuffProgress> _playerStuff;
  Inject<IGameContextService> _gameContextService;
  Inject<CountersPanelController> _countersPanelController;
  Inject<RecyclePopUpController> _recyclePopUp;
  Inject<InventoryPlayerWeaponPanelController> _weaponPanel;
  Inject<WeaponTreePageController> _weaponTree;
  Inject<HeroSkinsPanelController> _heroSkinsPanel;
};

}  // namespace Game::inline Pages
