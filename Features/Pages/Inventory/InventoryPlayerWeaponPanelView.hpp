#pragma once
#include "Features/Pages/Inventory/PartPopUps.hpp"
#include "Features/Pages/Inventory/WeaponStatePanels.hpp"

namespace Game::inline Pages {

// One of a gun's four slots, with the part that is in it.
class PlayerWeaponPartSlot final : public TileView {
 public:
  Ref<UIText> levelText;
  Ref<SceneObject> maxObject, lvlUpArrow, notifyGroup;

  static PlayerWeaponPartSlot& Add(UIParent parent, std::string_view maxText);
};

// The arrow that bobs where something can be levelled. No two move in step.
UIRect& AddUpgradeArrow(UIParent parent);

// One gun over the whole screen, with all its pop-ups.
class InventoryPlayerWeaponPanelView final : public LocalizedWindow {
 public:
  Ref<InventoryWeaponPartSlotPopUp> slotPopUp;
  Ref<InventoryWeaponPartChangePopUp> partChangePopUp;
  Ref<InventoryReplaceWeaponPartPopUp> replacePopUp;
  Ref<LevelUpPanel> levelUpPanel;
  Ref<PlayerWeaponCleanupPanel> playerWeaponCleanupPanel;
  Ref<PlayerWeaponStatePopup> statePopup;

  std::array<Ref<PlayerWeaponPartSlot>, 4> slots;
  Ref<RankBadge> rank;
  Ref<Slider> rankProgressFill;
  Ref<UIText> rankProgressText, WeaponNameText, DamageText, ReloadText, CritChanceText, CritDamageText;
  Ref<RaseRankButton> RaiseRankButton;
  Ref<BaseButton> recycleButton, EquipWeaponButton, EquipBestButton, MaxEnhanceButton, backButton;
  Ref<PlayerWeaponCleanButton> cleanupButton;
  Ref<SceneObject> recycleNotification;
  Ref<UIRect> tooltipRoot;

  void Build();
  void SetPreview(const std::shared_ptr<RenderTexture>& texture, Vec2 offset);

 private:
  void BuildStats(UIRect& sheet);
  void BuildButtons(UIRect& sheet);
  void BuildPopUps(UIRect& content);

  Ref<UIRect> _weaponPreviewRoot;
  Ref<UIPicture> _weaponPreview, _weaponShadow;
};

}  // namespace Game::inline Pages
