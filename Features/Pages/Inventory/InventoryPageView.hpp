#pragma once
#include "Features/Global/UI/SharedControls/ChoiceControls.hpp"
#include "Features/Pages/Inventory/Skins/HeroSkinsPanel.hpp"

namespace Game::inline Pages {

// The card of one gun in the arsenal.
class PlayerWeaponItemUI final : public BaseButton {
 public:
  // As it is made, it stands for an empty place.
  struct Data {
    std::shared_ptr<RenderTexture> texture;
    Vec2 previewOffset;
    std::string name;
    int rank = 0;
    bool isOpen = false, isEquipped = false, isNew = false, hasUpgrade = false, hasRecyclableParts = false;
  };

  static PlayerWeaponItemUI& Add(UIParent parent);
  void SetData(const Data& data);

 private:
  void Build();

  Ref<UIPicture> _weaponPreview, _rankFrame;
  Ref<UIText> _weaponName;
  Ref<RankBadge> _rank;
  Ref<SceneObject> _weaponObject, _emptyObject, _lockObject, _activeObject;
  Ref<SceneObject> _equipObject, _newGroup, _upgradeAvailableObject, _notifyGroup;
  Inject<ILocalizationService> _localizationService;
  Inject<IIconService> _iconService;
};

// The hero at his workbench, above his guns or his skins.
class InventoryPageView final : public LocalizedWindow {
 public:
  static constexpr int WeaponItemSlotsCount = 6, ArsenalTabIndex = 0, SkinsTabIndex = 1;

  Ref<UIText> titleText, dmgText;
  std::array<Ref<PlayerWeaponItemUI>, WeaponItemSlotsCount> weaponItems;
  Ref<BaseButton> weaponTreeButton;
  Ref<UIPicture> playerWeaponImage;
  Ref<TabSwitcherView> tabSwitcher;
  Ref<SceneObject> arsenalTabNewBadge, skinsTabNewBadge, arsenalContent;
  Ref<HeroSkinsPanelView> skinsPanel;
  Ref<HeroLookPreviewView> heroPreview;

  void Build();
};

}  // namespace Game::inline Pages
