#pragma once

#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Shop/Views/ShopCards.hpp"

namespace Game::inline Shop {

// How one of the six offers looks.
struct ShopOfferLook {
  ShopOfferType type;
  std::string_view titleKey;  // a skin has its own
  std::string_view banner, art;
  Color light;
  std::string_view hubIcon, hubGround;  // a skin is its own icon
  bool isTall;                          // as a pop-up

  static const ShopOfferLook& Of(ShopOfferType type);
};

// Where there are no interstitials the no-ads offer is a pack of tickets, and is called so.
std::string OfferTitle(ShopOfferType type, const ShopProductConfig& product, bool hasInterstitials,
                       ILocalizationService& texts);

// The card of any offer, on the Store page or as a pop-up. It takes the height that its offer needs.
class ShopOfferView final : public Component, public Placed<ShopOfferView> {
 public:
  enum class Place { Page, PopUp };
  struct Content {
    ShopOfferType type = ShopOfferType::NoAds;
    const ShopProductConfig* product = nullptr;
    std::string price, oldPrice;
    bool hasInterstitials = false, isOwned = false, showsTickets = false;  // of the no-ads offer
    bool isInRun = false;                                                  // where goods lie on grey ground

    bool operator==(const Content&) const = default;
  };

  explicit ShopOfferView(Place place) : _place(place) {}

  Event<> OnBuy;

  // Builds the card anew, unless it shows just this.
  void Show(const Content& content);
  // Of the offer, or of an owned ad freedom. Nothing stands for ever.
  void SetTimeLeft(std::optional<int64_t> seconds);

 private:
  void BuildWide(float height);
  void BuildTall();
  void BuildLowNoAds();

  UIRect& AddCard(float height, float headroom, Vec2 art, float artScale);
  void AddSkinFigure(UIRect& spot, float scale);
  void AddTitle(UIRect& card);
  void AddSaleTag(UIRect& spot);
  void AddTimer(UIRect& spot);
  void AddBuyButton(UIRect& spot, Vec2 size, float letters);
  void AddGoods(UIRect& spot, Vec2 tile, float gap, float room);
  void AddGoodsTable(UIRect& spot);
  void AddOnlyGood(UIRect& spot);
  void AddSkinBonuses(UIRect& spot, Vec2 row);
  void AddTickets(UIRect& spot, float letters);
  RewardItems Goods() const;
  std::string Title() const {
    return OfferTitle(_content.type, *_content.product, _content.hasInterstitials, *_texts);
  }
  std::string NoAdsDescription() const;

  const Place _place;
  Content _content;
  Ref<UIRect> _card;
  Ref<UIText> _timerText;
  Ref<SceneObject> _ownedText, _remainingGroup;
  Inject<ILocalizationService> _texts;
  Inject<IHeroSkinService> _skins;
  InGame<GameRewardsFactory> _rewardsFactory;
};

// 984 wide.
ShopOfferView& AddOfferCard(UIParent parent, ShopOfferView::Place place);

}  // namespace Game::inline Shop
