#pragma once

#include "Features/Shop/ShopConfig.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"

// The cards of the Store page and the kits. A binder calls Set on a card's own events, so each button has one
// action however often it is bound, and a lesson's listener on the button itself stays.
namespace Game::inline Shop {

// A box without size, so far right of the parent's middle and below its upper edge. Its children stand around
// it.
UIRect& AddSpot(UIParent parent, float x, float fromTop);
// A clock and the time that is left.
UIText& AddTimeLeft(UIParent parent, float letters);
// The former price, struck through, before the present one.
UIText& AddOldPrice(const UIText& price);

struct ShopLabelView {
  ShopLabelType Type;
  std::string_view Sprite, TextLocalizationKey;
  Color TextColor;
};
struct ShopLabelsViewConfig {
  static const ShopLabelView* TryGet(ShopLabelType type);
};

// Of the products of a section, in their order. Those beyond the last share its picture.
std::span<const std::string_view> ProductPictures(ShopSection section);

// One product of a section, 424 high.
class ShopProductView final : public Component {
 public:
  Event<> OnBuy;

  // Its picture is the larger the later it stands in its section.
  void Build(const ShopProductConfig& product, size_t place, float width);
  // `oldPrice` is empty when there was no other. One that can't be paid is red.
  void SetPrice(std::string_view price, std::string_view oldPrice, bool canPay);

 private:
  Ref<UIText> _priceText, _oldPriceText;
  Inject<ILocalizationService> _texts;
};

// The products of one section, three in a row.
class ShopProductList final : public Component, public Placed<ShopProductList> {
 public:
  explicit ShopProductList(float cardWidth) : _cardWidth(cardWidth) {}
  // Made on first use.
  ShopProductView& Card(const ShopProductConfig& product, size_t place);

 private:
  const float _cardWidth;
  std::vector<Ref<ShopProductView>> _cards;
};
ShopProductList& AddProductList(UIParent parent, float cardWidth, float gap);

// The daily pack, and energy for an ad: free, for an ad, or cooling down. 232 high.
class ShopFreeCardView final : public Component, public Placed<ShopFreeCardView> {
 public:
  struct Definition {
    std::string_view art, icon;
    std::string name;  // without one the art shows that it takes an ad
    const char* adKey;
  };
  enum class Look { Free, Ad, Cooldown };
  struct State {
    Look look;
    int amount, watchesLeft, watches;
    int64_t cooldownSeconds;
  };

  Event<> OnFree, OnAdRewarded;
  Ref<BaseButton> freeButton;  // outlives every Show, since a lesson points at it

  void Build(const Definition& definition);
  void Show(const State& state);

 private:
  Ref<RewardButton> _adButton;
  Ref<UIText> _countText, _cooldownText;
  Ref<SceneObject> _rays, _notifyRoot, _cooldownRoot;
  Inject<ILocalizationService> _texts;
};
ShopFreeCardView& AddFreeCard(UIParent parent, const ShopFreeCardView::Definition& definition);
ShopFreeCardView& AddEnergyAdCard(UIParent parent);

}  // namespace Game::inline Shop
