/*
 * Builds the shop table from five sheets: products, rewards, offers, settings and an optional
 * cascade. Products and cascade nodes are read first because offers refer to them, and
 * CheckShopConfig then removes the rows that don't hold together. Rewards are attached after that,
 * so they reach surviving products only. While rows are being read, RowsThatPass tries the same
 * check on a copy to learn whether a row is worth reading in full.
 */
#include "Features/Shop/ShopConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// Rows are read as they stand. CheckShopConfig then drops those whose references lead nowhere. Of a row that
// it will drop for its keys alone nothing else is read, so that its numbers can't fail the table.
ShopConfig RowsThatPass(ShopConfig table) {
  CheckShopConfig(table);
  return table;
}

void ParseShopProducts(const Sheet& sheet, ShopConfig& table) {
  for (const SheetRow& row : sheet.With("INTERNAL_ID")) {
    std::string id = row["INTERNAL_ID"].Text;
    // Asked before the row is added, or the row would find itself.
    bool isTaken = RowsThatPass(table).GetByInternalId(id) != nullptr;
    // A row with a taken id is added all the same, with its id alone, so that the final check sees
    // it and can report it. The reference holds until the next emplace_back.
    ShopProductConfig& product = table.Products.emplace_back();
    product.InternalId = id;
    if (isTaken) continue;
    row.Read({{"PRODUCT_ID", product.ProductId},
              {"SECTION", product.Section},
              {"PRICE_TYPE", product.PriceType},
              {"PRICE", product.Price},
              {"OLD_PRICE", product.OldPrice},
              {"SALE_TAG", product.SaleTag}});
    SheetCell label = row["LABEL"];
    // A bad label costs the product its label but not its place in the shop.
    if (auto known = label.TryMember<ShopLabelType>({.numbers = Spelling::OfMembers}))
      product.Label = *known;
    else if (!label.IsEmpty())
      Log::Config::Error("[Shop] product <{0}>: unknown label <{1}>, shown without a label.",
                         product.InternalId, label.Text);
  }
}

void ParseCascadeNodes(const Sheet& sheet, ShopConfig& table) {
  for (const SheetRow& row : sheet.With("OFFER")) {
    SheetCell offer = row["OFFER"], id = row["NODE"];
    if (id.IsEmpty()) continue;
    std::optional<ShopOfferType> type = offer.TryMember<ShopOfferType>();
    if (!type) {
      Log::Config::Error("[Shop] cascade node <{0}>: unknown offer <{1}>, skipped.", id.Text, offer.Text);
      continue;
    }
    // A node id needs to be unique within its offer only, so two offers may both have a node of
    // the same name.
    bool isTaken = RowsThatPass(table).GetCascadeNode(*type, id.Text) != nullptr;
    auto& node = table.CascadeNodes.emplace_back(ShopCascadeNodeConfig{.Offer = *type, .NodeId = id.Text});
    // The node is already in the table with its keys, for the final check to judge. Its numbers
    // are read only if the id is free and isn't one that IsPickedTransition claims.
    if (isTaken || ShopCascadeNodeConfig::IsPickedTransition(node.NodeId)) continue;
    row.Read({{"INTERNAL_ID", node.InternalId},
              {"DURATION_MINUTES", node.DurationMinutes},
              {"IF_BOUGHT", node.IfBought},
              {"BOUGHT_DELAY_MINUTES", node.BoughtDelayMinutes},
              {"IF_NOT_BOUGHT", node.IfNotBought},
              {"NOT_BOUGHT_DELAY_MINUTES", node.NotBoughtDelayMinutes}});
  }
}

void ParseShopOffers(const Sheet& sheet, ShopConfig& table) {
  for (const SheetRow& row : sheet.With("OFFER")) {
    std::optional<ShopOfferType> type = row["OFFER"].TryMember<ShopOfferType>();
    if (!type) {
      Log::Config::Error("[Shop] unknown offer <{0}>, skipped.", row["OFFER"].Text);
      continue;
    }
    // Whether the keys pass is found by counting: with 2 passing offers before the row is added, 3
    // afterwards means it passes and its numbers are read, while 2 means it will be dropped.
    size_t passedBefore = RowsThatPass(table).Offers.size();
    auto& offer = table.Offers.emplace_back(ShopOfferConfig{.Type = *type});
    offer.StartNode = row.Optional("START_NODE").Text;
    // A start node takes precedence: INTERNAL_ID is read only for an offer without one.
    if (offer.StartNode.empty()) offer.InternalId = row["INTERNAL_ID"].Text;
    if (RowsThatPass(table).Offers.size() == passedBefore) continue;
    row.Optional("START_DELAY_MINUTES").ReadInto(offer.StartDelayMinutes);
    row.Read({{"UNLOCK_LEVEL", offer.UnlockLevel},
              {"DURATION_MINUTES", offer.DurationMinutes},
              {"COOLDOWN_MINUTES", offer.CooldownMinutes},
              {"SHOW_EVERY_LEVELS", offer.ShowEveryLevels},
              {"INTERSTITIALS_PERIOD", offer.InterstitialsPeriod},
              {"EFFECT_HOURS", offer.EffectHours}});
  }
}

// Into the products that passed the check. Here an amount of 0 is nothing.
void ParseShopRewards(const Sheet& sheet, ShopConfig& table) {
  // Titles are matched to currencies once, before the rows. An unsupported column is thus reported
  // once and not for each row.
  OrderedMap<std::string, CurrencyType> columns;
  for (const std::string& title : sheet.Titles()) {
    if (!CsvUtility::HoldsData(title) || title == "INTERNAL_ID" || title == "SKIN") continue;
    if (auto currency = FindMember<CurrencyType>(title, {.numbers = Spelling::OfMembers});
        currency && IsSoldInShop(*currency))
      columns[title] = *currency;
    else
      Log::Config::Error("[Shop] rewards column <{0}> is not a supported currency, ignored.", title);
  }
  for (const SheetRow& row : sheet.With("INTERNAL_ID")) {
    std::string id = row["INTERNAL_ID"].Text;
    // Dropped products are gone by now, so their reward rows also end up in the error below.
    auto product = std::ranges::find(table.Products, id, &ShopProductConfig::InternalId);
    if (product == table.Products.end()) {
      Log::Config::Error("[Shop] rewards row <{0}> has no matching product, skipped.", id);
      continue;
    }
    // Rows for the same product add to its list and aren't summed: 5 in one row and 5 in another
    // give two entries of 5.
    for (const auto& [title, currency] : columns)
      if (int amount = row.Exact(title).As<int>(); amount >= 1)
        product->Rewards.push_back({currency, amount});
    // The present skin is the fallback, so a later row without one doesn't erase it.
    product->SkinId = row.Optional("SKIN").AsOr(product->SkinId);
  }
}

void ParseShopSettings(const Sheet& sheet, ShopConfig& table) {
  const SheetFields fields = {{"SHOP_UNLOCK_LEVEL", table.UnlockLevel},
                              {"ENERGY_AD_REWARD", table.EnergyAdReward},
                              {"ENERGY_AD_WATCHES", table.EnergyAdWatches},
                              {"ENERGY_AD_COOLDOWN_MINUTES", table.EnergyAdCooldownMinutes},
                              {"DAILY_PACK_REWARD", table.DailyPackReward},
                              {"DAILY_PACK_WATCHES", table.DailyPackWatches},
                              {"DAILY_PACK_TUTORIAL_LEVEL", table.DailyPackTutorialLevel}};
  for (const SheetParam& param : ParamsOf(sheet, {ParamRule::VersionedIfFilled, Lookup::Required})) {
    if (param.SetIn(fields)) continue;
    param.Value.As<int>();  // a bad value fails under any name
    Log::Config::Info("[Shop] unknown settings param <{0}>, ignored.", param.Name);
  }
}

ShopConfig ParseShop(const Sheet& products, const Sheet& rewards, const Sheet& offers, const Sheet& settings,
                     const Sheet& cascade) {
  // The cascade is left out because its source is optional: a shop may have no cascade at all.
  for (const Sheet* sheet : {&products, &rewards, &offers, &settings})
    sheet->Required("[Shop] one of the sheets returned empty CSV.");
  ShopConfig table;
  ParseShopProducts(products, table);
  ParseCascadeNodes(cascade, table);
  ParseShopOffers(offers, table);
  // This call works on the real table: it removes the rows that fail and returns the reasons. It
  // must come after all three kinds of rows are in and before the rewards look for their products.
  for (const std::string& fault : CheckShopConfig(table)) Log::Config::Error("{0}", fault);
  // Run on the offers that survived. It only reports, and the offer stays in the shop.
  for (const ShopOfferConfig& offer : table.Offers)
    if (offer.Type == ShopOfferType::NoAds && offer.EffectHours < 1)
      Log::Config::Error("[Shop] NoAds has no EFFECT_HOURS: the purchase will last forever.");
  ParseShopRewards(rewards, table);
  ParseShopSettings(settings, table);
  Log::Config::Info("[Shop] products = {0}, offers = {1}, cascade nodes = {2}, unlock level = {3}",
                    table.Products.size(), table.Offers.size(), table.CascadeNodes.size(), table.UnlockLevel);
  return table;
}

}  // namespace

// The sources stand in the order of ParseShop's parameters, which all have the same type, so the
// compiler won't notice a swap.
SheetConverter ShopConverter() {
  return {ParseShop,
          {{"shop_products", SheetConst::SHOP},
           {"shop_rewards", SheetConst::SHOP},
           {"shop_offers", SheetConst::SHOP},
           {"shop_settings", SheetConst::SHOP},
           {"shop_cascade", SheetConst::SHOP, SheetKind::Optional}},
          SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
