#pragma once

#include <vector>

#include "Engine/UI/ScrollView.hpp"
#include "Features/Global/UI/SharedControls/CollectionControls.hpp"
#include "Features/Infrastructure/BoosterButtonViewConfig.hpp"
#include "Features/Reactor/ReactorSlotsAnimation.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Reactor {

// A booster's picture on a plate of its colour. The lower 120 pixels are free.
struct ReactorCardFace {
  Ref<UIPicture> background, icon;

  static ReactorCardFace Add(UIParent parent, Vec2 size);
  void Show(const BoosterViewData* view) const;
};

// One slot of the page.
struct ReactorAbilityView {
  Ref<BaseButton> button;
  Ref<UIPicture> abilityIcon;
  Ref<Graphic> light;
  Ref<SceneObject> emptySlot, swapHighlight;
};

// One card of the page.
struct ReactorAbilityCardView {
  Ref<BaseButton> button;
  Ref<SceneObject> contentRoot, emptyRoot;  // the one for a booster that is owned, the other for the rest
  ReactorCardFace face;
  Ref<UIText> levelText;
  Ref<CardsBar> progress;
  Ref<SceneObject> equippedRoot, newNotify, equipNotify;
};

class ReactorPageView final : public LocalizedWindow {
 public:
  std::vector<ReactorAbilityView> equippedSlots;
  Ref<ReactorSlotsAnimation> slotsAnimation;
  Ref<ScrollView> cardsScroll;
  SummonButtons summons;
  Ref<BaseButton> enhanceAllButton;
  Ref<SceneObject> enhanceAllNotify;
  Ref<BaseButton> swapCancelArea;  // dims all but the slots in swap mode; Escape presses it

  void Build();
  ReactorAbilityCardView AddCard();

 private:
  void BuildMachine(UIRect& sheet, UIRect& slots);
};

// One booster in detail.
class ReactorAbilityCardPopupView final : public LocalizedWindow {
 public:
  Ref<UIText> titleText, levelText, descriptionText;
  Ref<UIPicture> headerImage;
  ReactorCardFace face;
  Ref<CardsBar> progress;
  Ref<StatRowView> damageRow;
  Ref<BaseButton> equipButton, upgradeButton;
  Ref<SceneObject> equipNotify;

  void Build();
};

// What a summon has drawn.
class ReactorAbilityResultPanelView final : public LocalizedWindow {
 public:
  Ref<BaseButton> claimButton;

  void Build();
  // In place of the last ones. Gives their parent.
  SceneObject& SetItems(const std::vector<const BoosterViewData*>& boosters);

 private:
  Ref<SceneObject> _itemsRoot;
};

// The boosters that have risen in level.
class ReactorLevelUpPanelView final : public LocalizedWindow {
 public:
  struct Item {
    const BoosterViewData* view;
    std::string name, oldLevel, newLevel;
  };

  void Build();
  // In place of the last ones. Gives their parent.
  SceneObject& SetItems(const std::vector<Item>& items);

 private:
  Ref<SceneObject> _box, _itemsRoot, _cardParticle;
};

// A booster's icon in a brass ring.
UIPicture& AddBoosterBadge(UIParent parent, const BoosterViewData* view, float size);

}  // namespace Game::inline Reactor
