/*
 * Holds what the shop has to remember between sessions: the time without ads, the starter pack,
 * timed offers, ad counters, offer cascades and granted purchases. Moments are int64_t UTC ticks,
 * so they compare as plain numbers, and the default 0 lies before any present time. Apart from
 * IsNoAdsActive the model is plain data, and its users apply the rules and save.
 */
#pragma once
#include "Scripts/Modules/Kinds/ShopOfferType.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

struct ShopTimedOfferData {
  int64_t activeUntilUtcTicks = 0;
  int64_t cooldownUntilUtcTicks = 0;
};
BOOST_DESCRIBE_STRUCT(ShopTimedOfferData, (), (activeUntilUtcTicks, cooldownUntilUtcTicks))

struct OfferCascadeData {
  // The default is a real offer, so an entry made without setting this passes for a NoAds cascade.
  ShopOfferType offer = ShopOfferType::NoAds;
  OfferCascadePhase phase = OfferCascadePhase::Pending;
  // Being optional, it tells no node at all from a node with an empty id.
  std::optional<std::string> nodeId;
  int64_t phaseStartUtcTicks = 0;
  int64_t phaseEndUtcTicks = 0;
  int lastShownLevel = 0;
  std::vector<std::string> cycleNodes;
  std::vector<std::string> boughtProducts;
};
BOOST_DESCRIBE_STRUCT(OfferCascadeData, (),
                      (offer, phase, nodeId, phaseStartUtcTicks, phaseEndUtcTicks, lastShownLevel, cycleNodes,
                       boughtProducts))

// Offers and what was bought. Ticks count 100 nanoseconds since the year 1.
struct ShopModel {
  // The record's key and its place in the upload queue follow from this value. It must be unique
  // among the models, since Find returns the first match.
  static constexpr auto Type = ProgressType::Shop;

  static constexpr int64_t ForEver = std::numeric_limits<int64_t>::max();  // nothing may be added to it

  int64_t noAdsUntilUtcTicks = 0;
  bool noAdsWithoutTickets = false;
  int interstitialsShown = 0;  // since the no-ads offer last came up
  bool noAdsPopupPending = false;
  bool noAdsOfferTriggered = false;
  bool starterPackPurchased = false;
  int64_t starterPackEndUtcTicks = 0;
  int starterPackLastShownLevel = 0;
  ShopTimedOfferData energyOffer;
  ShopTimedOfferData gemOffer;
  bool shopVisited = false;
  int energyAdWatchesUsed = 0;
  int64_t energyAdCooldownEndUtcTicks = 0;
  // Nothing in the model clears the daily fields when a day ends, so they keep their values until
  // a caller writes them.
  bool dailyPackFreeClaimed = false;
  int dailyPackWatchesUsed = 0;
  int64_t dailyPackDayUtcTicks = 0;
  int64_t shopTabAdsMutedDayUtcTicks = 0;
  std::vector<OfferCascadeData> cascades;
  bool ticketsShortageOfferShown = false;
  // The vector doesn't refuse a repeated id, so granting once depends on a search here first and
  // on saving the added id.
  std::vector<std::string> grantedTransactions;  // each purchase is granted once

  // The end is exclusive: with an end of 500, tick 499 is active and 500 is not. ForEver holds for
  // every tick below the maximum.
  bool IsNoAdsActive(int64_t utcTicks) const { return utcTicks < noAdsUntilUtcTicks; }
};
// A new saved field has to be added here too. Type and ForEver are constants, the same for every
// player, and stay out.
BOOST_DESCRIBE_STRUCT(ShopModel, (),
                      (noAdsUntilUtcTicks, noAdsWithoutTickets, interstitialsShown, noAdsPopupPending,
                       noAdsOfferTriggered, starterPackPurchased, starterPackEndUtcTicks,
                       starterPackLastShownLevel, energyOffer, gemOffer, shopVisited, energyAdWatchesUsed,
                       energyAdCooldownEndUtcTicks, dailyPackFreeClaimed, dailyPackWatchesUsed,
                       dailyPackDayUtcTicks, shopTabAdsMutedDayUtcTicks, cascades, ticketsShortageOfferShown,
                       grantedTransactions))

extern template class ProgressBase<ShopModel>;
using IShopProgress = ProgressBase<ShopModel>;

}  // namespace Game::inline Progress
