#pragma once

#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/ShopOfferType.hpp"

namespace Game::inline Shop {

enum class ShopSection { None = 0, Gems = 1, Energy = 2, Offers = 3, Tickets = 4 };
enum class ShopPriceType { Money = 0, Gems = 1 };
enum class ShopLabelType { None = 0, MostPopular = 1, BestDeal = 2 };

struct ShopRewardEntry {
  enum CurrencyType CurrencyType = CurrencyType::None;
  int Amount = 0;
};
BOOST_DESCRIBE_STRUCT(ShopRewardEntry, (), (CurrencyType, Amount))

struct ShopProductConfig {
  std::string InternalId;  // offers and cascade nodes name it
  std::string ProductId;   // the store's, for money
  ShopSection Section = ShopSection::None;
  ShopPriceType PriceType = ShopPriceType::Money;
  float Price = 0, OldPrice = 0;  // gems or dollars; no old price is 0
  ShopLabelType Label = ShopLabelType::None;
  std::string SaleTag;
  std::vector<ShopRewardEntry> Rewards;
  std::string SkinId;

  int64_t GemsPrice() const { return std::llrint(Price); }  // halves go to the even number
  int AmountOf(CurrencyType type) const;
};
BOOST_DESCRIBE_STRUCT(ShopProductConfig, (),
                      (InternalId, ProductId, Section, PriceType, Price, OldPrice, Label, SaleTag, Rewards,
                       SkinId))

struct ShopOfferConfig {
  ShopOfferType Type = ShopOfferType::NoAds;
  std::string InternalId;  // its product, unless it is a cascade
  int UnlockLevel = 0;
  int DurationMinutes = 0, CooldownMinutes = 0;
  int ShowEveryLevels = 0;      // between two showings before a level
  int InterstitialsPeriod = 0;  // NoAds: so many interstitials push the offer
  int EffectHours = 0;          // NoAds: 0 is for ever
  std::string StartNode;        // of a cascade
  int StartDelayMinutes = 0;
};
BOOST_DESCRIBE_STRUCT(ShopOfferConfig, (),
                      (Type, InternalId, UnlockLevel, DurationMinutes, CooldownMinutes, ShowEveryLevels,
                       InterstitialsPeriod, EffectHours, StartNode, StartDelayMinutes))

struct ShopCascadeNodeConfig {
  static constexpr std::string_view RANDOM_NODE = "*", NEXT_NODE = "+";
  static bool IsPickedTransition(std::string_view target) {
    return target == RANDOM_NODE || target == NEXT_NODE;
  }

  ShopOfferType Offer = ShopOfferType::NoAds;
  std::string NodeId;
  std::string InternalId;
  int DurationMinutes = 0;
  // What follows: a node, a picked transition, or nothing for the end of the cascade.
  std::string IfBought;
  int BoughtDelayMinutes = 0;
  std::string IfNotBought;
  int NotBoughtDelayMinutes = 0;
};
BOOST_DESCRIBE_STRUCT(ShopCascadeNodeConfig, (),
                      (Offer, NodeId, InternalId, DurationMinutes, IfBought, BoughtDelayMinutes, IfNotBought,
                       NotBoughtDelayMinutes))

struct ShopConfig {
  int UnlockLevel = 0;
  int EnergyAdReward = 0, EnergyAdWatches = 0, EnergyAdCooldownMinutes = 0;
  int DailyPackReward = 0, DailyPackWatches = 0, DailyPackTutorialLevel = 0;
  std::vector<ShopProductConfig> Products;
  std::vector<ShopOfferConfig> Offers;
  std::vector<ShopCascadeNodeConfig> CascadeNodes;

  // The first that matches, or nothing. An empty id matches none.
  const ShopProductConfig* GetByInternalId(std::string_view id) const;
  const ShopProductConfig* GetByProductId(std::string_view id) const;
  const ShopOfferConfig* GetOffer(ShopOfferType type) const;
  const ShopProductConfig* GetOfferProduct(ShopOfferType type) const;
  const ShopCascadeNodeConfig* GetCascadeNode(ShopOfferType type, std::string_view nodeId) const;

  std::vector<const ShopProductConfig*> GetAll(ShopSection section) const;
  std::vector<const ShopCascadeNodeConfig*> GetCascadeNodes(ShopOfferType type) const;
  // The offer to which a purchase of this product is credited.
  std::optional<ShopOfferType> TryGetOfferType(const ShopProductConfig& product) const;
  bool IsCascade(ShopOfferType type) const;
  // The offer's row, or one of zeros.
  const ShopOfferConfig& Row(ShopOfferType type) const;
};
BOOST_DESCRIBE_STRUCT(ShopConfig, (),
                      (UnlockLevel, EnergyAdReward, EnergyAdWatches, EnergyAdCooldownMinutes, DailyPackReward,
                       DailyPackWatches, DailyPackTutorialLevel, Products, Offers, CascadeNodes))

// The ten currencies that a product may hold.
bool IsSoldInShop(CurrencyType type);
// Cross-checks products, cascade nodes and offers, and drops or mends what fails. Gives a line for each
// fault.
std::vector<std::string> CheckShopConfig(ShopConfig& config);

}  // namespace Game::inline Shop
