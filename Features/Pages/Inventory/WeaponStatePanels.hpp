#pragma once
#include "Features/Pages/Inventory/InventoryPieces.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"

// What the weapon panel has for dirt and ranks. A cleanliness runs from 0 to 100, which is clean.
namespace Game::inline Pages {

class PlayerWeaponCleanButton final : public BaseButton {
 public:
  static PlayerWeaponCleanButton& Add(UIParent parent, std::string_view text);
  void Refresh(float cleanliness, std::string_view badgeBack);

 private:
  Ref<UIText> _percentText;
  Ref<UIPicture> _badgeBack;
};

// It follows the player's Blueprints from SetCost on, until it is unbound or inactive.
class RaseRankButton final : public BaseButton {
 public:
  void SetCost(int64_t cost);
  void Unbind() { _onAmount.Disconnect(); }

 protected:
  void Disabled() override { Unbind(); }

 private:
  Connection _onAmount;
  Inject<BlueprintsCurrencyService> _blueprintsCurrencyService;
};

// The steps of dirt, and what each does to the damage.
class PlayerWeaponStatePopup final : public LocalizedWindow {
 public:
  void Build();
  void ShowSteps(const std::vector<PlayerWeaponDirtinessParam>& steps);

 private:
  Ref<UIRect> _rowsRoot;
};

class PlayerWeaponCleanupPanel final : public LocalizedWindow {
 public:
  Ref<UIText> PercentText;
  Ref<UIText> CurrentDamageText, AfterCleanDamageText;  // of the clean gun, and of the gun as it is
  Ref<SceneObject> AfterCleanDamagePaper;
  Ref<UIPicture> WeaponPreview, StatusBadge;
  Ref<BaseButton> CleanButton, InfoButton;

  void Build();
  void SetSegments(const std::vector<PlayerWeaponDirtinessParam>& steps);
  void SetCleanliness(float cleanliness);

 private:
  Ref<Slider> _progressFill;
  Ref<UIRect> _progressPointer;
  std::array<Ref<UIRect>, 3> _segments;
};

class PlayerWeaponCleanupPanelController final : InventoryController {
 public:
  Event<> RefreshListener;  // the gun has been cleaned

  void Initialize(PlayerWeaponCleanupPanel& view, PlayerWeaponStatePopup& statePopup);
  // Nothing happens while dirt is switched off.
  void Show(PlayerWeaponType weaponType);

 private:
  void Refresh();
  void Clean();

  Ref<PlayerWeaponCleanupPanel> _view;
  PlayerWeaponType _weaponType = PlayerWeaponType::None;
  LateRefresh _lateRefresh{[this] { Refresh(); }};
  Inject<IPlayerWeaponBalanceService> _balanceService;
  Inject<IPlayerWeaponPreviewService> _previewService;
  Inject<OilerCurrencyService> _oilerCurrencyService;
};

// A gun's new rank, with its damage before and after.
class LevelUpPanel final : public LocalizedWindow {
 public:
  void Build();
  // Over when the player has closed it.
  Wait ShowRank(int rank, float damageBefore, float damageAfter);

 private:
  Ref<RankBadge> _rank;
  Ref<UIText> _oldLevelText, _newLevelText;
  Inject<IIconService> _iconService;
};

}  // namespace Game::inline Pages
