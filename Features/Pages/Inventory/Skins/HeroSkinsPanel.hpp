#pragma once
#include "Engine/Input/Input.hpp"
#include "Features/HeroSkins/HeroLookPreviewView.hpp"
#include "Features/Pages/Inventory/InventoryPieces.hpp"
#include "Features/Shop/IShopOffersService.hpp"

namespace Game::inline Pages {

class HeroSkinItemCardView final : public SkinRewardItemView {
 public:
  struct Marks {
    bool isOwned, isSelected, isEquipped, isNew;
  };
  // A head alone, or the whole hero. Nothing for a skin without pictures.
  void ShowSkin(const HeroSkinViewEntry* skin, HeroSkinCategory category);
  void SetMarks(const Marks& marks);

 private:
  Inject<ILocalizationService> _localizationService;
};

// What owning one skin gives the train.
class HeroSkinBonusPanelView final : public Component {
 public:
  void Build();
  // It is hidden when neither is above 0.
  void SetBonuses(float damagePercent, float healthPercent);

 protected:
  void LateFrame() override;
  void Disabled() override { _infoBubble->SetActive(false); }

 private:
  struct Bonus {
    Ref<SceneObject> row;
    Ref<UIText> value;
  };
  Bonus AddBonus(UIParent parent, std::string_view icon, std::string_view labelKey);

  Bonus _dmgBonus, _hpBonus;
  Ref<SceneObject> _infoBubble;  // any press takes it away
  bool _isClosing = false;       // the press on its button has done so
  Inject<Input> _input;
  Inject<ILocalizationService> _localizationService;
};

// The skins tab of the hero's page. It stands on the page's sheet.
class HeroSkinsPanelView final : public Component {
 public:
  struct CategoryTab {
    HeroSkinCategory Category;
    Ref<BaseButton> Button;
    Ref<SceneObject> Notify;
  };

  std::vector<CategoryTab> categoryTabs;
  Ref<ScrollView> gridRoot;
  Ref<HeroSkinBonusPanelView> bonusPanel;
  Ref<BaseButton> saveButton;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

// The player tries skins on, owned or not. That draft becomes the hero's look only when he saves it.
class HeroSkinsPanelController final : InventoryController {
 public:
  Event<> OnCategoryChanged;

  void Initialize(HeroSkinsPanelView& panel, HeroLookPreviewView& heroPreview);
  // These drop the draft.
  void Show(std::optional<HeroSkinCategory> category);
  void Hide();
  void SelectCategory(HeroSkinCategory category);
  void DiscardDraft();

  void Save();
  bool HasUnsavedChanges() const { return _draft != _heroSkinService->GetEquippedLook(); }
  bool IsDraftOwned() const;
  bool HasInactiveCategoryNotifications() const;

 private:
  // What a look has in the present category; empty for none.
  const std::string& IdIn(const HeroLook& look) const;
  bool Wears(const HeroLook& look, const std::string& id) const;
  void TryOn(std::string id);
  void Refresh();
  void AddCard(const std::string& id);

  Ref<HeroSkinsPanelView> _panel;
  Ref<HeroLookPreviewView> _heroPreview;
  HeroSkinCategory _currentCategory = HeroSkinCategory::Head;
  HeroLook _draft;
  bool _isShown = false;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IShopOffersService> _shopOffersService;
};

}  // namespace Game::inline Pages
