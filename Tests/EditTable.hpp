#pragma once

#include "Features/Buffs/BuffBalanceConfigList.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Experience/ExpLevelConfig.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceConfig.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Shop/ShopConfigService.hpp"
#include "Scripts/Features/Conversion/ConversionConfig.hpp"

namespace Game {

// A table that these services have read. A test that relies on a number which designers may tune sets it
// here, or takes it from here.
template <class Table>
Table& EditTable(Container& services) {
  return const_cast<Table&>(services.Get<IConfigService>().Get<Table>());
}

// The shop reads its table once. This is what it has read.
inline ShopConfig& EditShop(Container& services) {
  return const_cast<ShopConfig&>(services.Get<ShopConfigService>().Config());
}

// What the cards of this buff bring, by their rarity.
inline std::vector<std::vector<float>>& BuffValues(Container& services, AllTowerBuffType type) {
  auto& rows = EditTable<BuffBalanceConfigList>(services).TowerBuffs;
  return std::ranges::find(rows, type, &AllTowerBuffBalanceConfig::allTowerBuffType)->valuesPerLevel;
}

// The functions named Fix... set numbers that many tests count with, whatever designers make of them. Another
// start reads the tables anew.

// What cards make of a passenger's ability, for all who have one.
inline void FixAbilities(Container& services) {
  for (auto& special : services.Get<IPassengerHolder>().GetAllSpecials())
    if (PassengerConfigData& data = *special->ConfigData; !data.AbilityValues().empty())
      data.SetAbilityValues(
          {{1, 2, 0.25f, 75, 1}, {2, 3, 0.25f, 65, 3}, {3, 4, 0.25f, 60, 6}, {4, 5, 0.25f, 60, 10}});
}

// What the first levels of a run need, and what all raiders bring for them.
inline void FixExperience(Container& services) {
  EditTable<ExpLevelConfig>(services).levels = {{1, 10}, {2, 14}, {3, 19}, {-1, 5, true}};
  for (auto& [type, raider] : EditTable<EnemyBalanceConfig>(services).DataByType) raider.Exp = 2;
}

// So that no cards come by themselves in this run.
inline void PreventLevelUps(Container& services) {
  for (ExpLevelData& row : EditTable<ExpLevelConfig>(services).levels) row.needExp = 10'000;
}

// What gems buy of the other currencies.
inline void FixExchange(Container& services) {
  for (ConversionPairConfig& pair : EditTable<ConversionConfig>(services).Pairs) {
    const int units = pair.TargetCurrency == CurrencyType::Oiler ? 2 : 4;  // for a gem
    pair.Minimum = 2 * units, pair.Step = units, pair.Price = 1 / float(units);
  }
}

// What a passenger's next levels cost, and a summon.
inline void FixPassengerPrices(Container& services) {
  auto& table = EditTable<PassengerUpgradeBalanceConfig>(services);
  table.singleParams = {.summonX1Count = 1,
                        .summonX10Count = 10,
                        .freeSummonsPerDay = 1,
                        .summonX1Price = 50,
                        .summonX10Price = 450,
                        .summonX1PriceGems = 13,
                        .summonX10PriceGems = 115,
                        .probabilityK = 1.5f,
                        .bossReward = 5};
  constexpr int Cards[] = {1, 2, 4, 6, 10, 14, 18, 22, 26, 30};
  constexpr int Coins[] = {50, 150, 300, 500, 800, 1100, 1400, 1700, 2000, 2300};
  for (size_t i = 0; i < std::size(Cards); ++i)
    table.levels.at(i).cards = Cards[i], table.levels[i].coins = Coins[i];
}

// What films, gifts and gems bring in the shop, and how long its offers last.
inline void FixShop(ShopConfig& shop) {
  shop.EnergyAdReward = 5, shop.EnergyAdWatches = 3, shop.EnergyAdCooldownMinutes = 30;
  shop.DailyPackReward = 10, shop.DailyPackWatches = 2;
  shop.UnlockLevel = shop.DailyPackTutorialLevel = 4;
  for (auto [id, amount, price] : {std::tuple("gems_40", 40, 0.99f),
                                   {"energy_10", 10, 10.0f},
                                   {"energy_30", 30, 27.0f},
                                   {"tickets_5", 5, 10.0f},
                                   {"tickets_20", 20, 36.0f},
                                   {"tickets_50", 50, 80.0f},
                                   {"tickets_offer_small", 50, 0.99f}}) {
    ShopProductConfig& product = *std::ranges::find(shop.Products, id, &ShopProductConfig::InternalId);
    product.Price = price, product.Rewards.at(0).Amount = amount;
  }
  using enum ShopOfferType;
  for (auto [type, level, minutes, cooldown, delay] : {std::tuple(StarterPack, 6, 1440, 0, 0),
                                                       {GemOffer, 4, 90, 1440, 0},
                                                       {EnergyOffer, 4, 240, 720, 0},
                                                       {NoAds, 4, 0, 0, 0},
                                                       {TicketsOffer, 4, 0, 0, 60},
                                                       {SkinOffer, 7, 0, 0, 0}}) {
    ShopOfferConfig& offer = *std::ranges::find(shop.Offers, type, &ShopOfferConfig::Type);
    offer.UnlockLevel = level, offer.DurationMinutes = minutes;
    offer.CooldownMinutes = cooldown, offer.StartDelayMinutes = delay;
  }
  for (ShopCascadeNodeConfig& node : shop.CascadeNodes) {
    const bool isSkin = node.Offer == SkinOffer;
    node.DurationMinutes = isSkin ? 1440 : 720;
    node.BoughtDelayMinutes = 1440, node.NotBoughtDelayMinutes = isSkin ? 4320 : 1440;
  }
}

}  // namespace Game
