#pragma once
#include "Engine/UI/Choices.hpp"
#include "Engine/UI/ScrollView.hpp"
#include "Scripts/Modules/Kinds/SkillsPopUpTab.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline SkillsPopUps {

// The health and defence that a block adds, on one line of paper.
class BlockInfoView final : public Component {
 public:
  void Build();
  void Setup(float health, float defence);

 private:
  Inject<ILocalizationService> _localizationService;
  Ref<UIText> _hpText, _defText;
  Ref<SceneObject> _defRoot;
};

// A bubble above an item. Asked for the same item again, it closes.
class SkillTooltipPopUp final : public Component {
 public:
  void Build();
  void ShowTooltip(const UIRect& target, std::string_view name, std::string_view description);
  void ShowBlockTooltip(const UIRect& target, std::string_view name, float health, float defence);
  void Hide() { Object().SetActive(false); }

 private:
  void Toggle(const UIRect& target, std::string_view name, bool isBlock);

  Ref<UIText> _skillName, _skillDescription;
  Ref<BlockInfoView> _blockInfoView;
  Ref<const UIRect> _lastTarget;
};

class SkillsPopUp final : public LocalizedWindow {
 public:
  static constexpr Vec2 ItemSize{192, 184}, WeaponSize{192, 212}, BlockSize{404, 204};

  // Grids for items, each below its title.
  Ref<UIRect> passengerSkillsGroup, weaponSkillsGroup, generalSkillsGroup;
  Ref<UIRect> carriagesGroup, weaponsGroup, passengersGroup;
  Ref<UIText> dmgText, defText, hpText, hpPercentsText;
  Ref<Slider> hpImage;
  Ref<SkillTooltipPopUp> skillTooltipPopUp;

  void Build();
  void SetCloseButton(bool isShown);
  void SelectTab(SkillsPopUpTab tab);
  void Clear();

 private:
  UIRect& AddGroup(ScrollView& list, std::string_view titleKey, Vec2 cell, int columns);
  void AddStatLine(UIParent parent);

  Ref<Tabs> _tabs;
  std::array<Ref<ScrollView>, 2> _lists;  // by tab
  std::vector<Ref<UIRect>> _groups;
};

}  // namespace Game::inline SkillsPopUps
