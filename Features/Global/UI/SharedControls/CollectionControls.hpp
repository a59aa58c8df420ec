#pragma once

#include <string>
#include <string_view>

#include "Engine/UI/Build.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline SharedControls {

// Of a price that can't be paid.
inline constexpr Color NotEnoughColor{1, 0.361f, 0.361f, 1};

// What the pages of passengers and reactor have in common: cards are summoned there, and raise a level.

// A summon with its price. It can be pressed however it looks. Brass means tokens and green gems, so that
// nobody spends gems unawares when his tokens have run out.
struct SummonButtonView {
  struct Offer {
    std::string label;
    int64_t price = 0;
    CurrencyType currency = CurrencyType::Gem;
    bool canPay = true;  // otherwise the price is red
    bool isActive = true;
    bool hasDot = false;
  };

  Ref<BaseButton> button;
  Ref<UIText> labelText, priceText;
  Ref<UIPicture> currencyIcon;
  Ref<SceneObject> notify;

  void Show(const Offer& offer) const;
};

// A row of 984 x 184. The paid ones fill it while the free one is inactive.
struct SummonButtons {
  Ref<UIRect> row;
  Ref<RerollButton> free;  // for an ad
  SummonButtonView x1, x10;
};
SummonButtons AddSummonButtons(UIParent parent);

// Where an item of a summon's result stands, from the middle of all. Rows hold 3 and 4 in turn.
Vec2 SummonPlace(size_t index, size_t count, Vec2 step);

// Cards that are held towards the next level: blue, and green once they suffice.
class CardsBar final : public Component, public Placed<CardsBar> {
 public:
  Ref<Slider> bar;
  Ref<UIText> progressText;
  Ref<SceneObject> upgradeArrow;

  void SetCards(int held, int needed, bool canUpgrade);
  void SetMax(std::string_view text);  // no card is needed any more
};
// As wide as its parent until it is told otherwise.
CardsBar& AddCardsBar(UIParent parent, float height = 48);

// A stat as it is, and as it will be at the next level.
class StatRowView final : public Component, public Placed<StatRowView> {
 public:
  Ref<UIPicture> statIcon;
  Ref<UIText> statNameText, valueText, nextValueText;

  // With `animate` a value that has changed is punched. A next value that reads like this one is no gain.
  void SetData(std::string_view name, std::string_view value, std::string_view nextValue,
               std::string_view icon, bool animate);

 protected:
  void Disabled() override;

 private:
  Tween _valueTween, _nextValueTween;
};
// Both are as wide as their parent.
StatRowView& AddStatRow(UIParent parent);
UIRect& AddStatsHeading(UIParent parent, std::string_view title, std::string_view now, std::string_view then);

}  // namespace Game::inline SharedControls
