/*
 * Builds the economy tables: currency rarities, coins for ads, energy, currency conversion and
 * daily rewards. The first three are plain reads of names or keys into a config. Conversion checks
 * each pair against those already accepted, and daily rewards merge rows of the same day before
 * the days are sorted. Rows that can't be used are mostly skipped, with or without a log line, so
 * that the rest of the table still loads.
 */
#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Infrastructure/CurrencyRarityConfig.hpp"
#include "Scripts/Features/CoinsForAds/CoinsForAdsConfig.hpp"
#include "Scripts/Features/Conversion/IConversionService.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

CurrencyRarityConfig ParseCurrencyRarities(const Sheet& sheet) {
  CurrencyRarityConfig table;
  for (const SheetRow& row : sheet) {
    auto currency = row["Name"].TryMember<CurrencyType>({.numbers = Spelling::OfMembers, .anyCase = true});
    SheetCell cell = row["Rarity"];
    // The rarity may be a number or a name. ParseToInt runs in both cases, since value_or
    // evaluates its argument first, but its result counts only if TryInt found no number.
    int rarity = cell.TryInt().value_or(RarityParser::ParseToInt(cell.Text));
    // An unknown currency or a negative rarity drops the row without a log line. Of two rows for
    // one currency the later wins.
    if (currency && rarity >= 0) table.Rarities[*currency] = rarity;
  }
  return table;
}

CoinsForAdsConfig ParseCoinsForAds(const Sheet& sheet) {
  // These defaults stand when the sheet has no text at all, because ReadKeys is then not called.
  CoinsForAdsConfig table{.CoinsPerWatch = 1000, .WatchesPerDay = 5};
  if (sheet.HasText()) ReadKeys(sheet, FieldsOf(table));
  return table;
}

EnergyConfig ParseEnergy(const Sheet& sheet) {
  EnergyConfig table;
  ReadKeys(sheet, FieldsOf(table));
  return table;
}

// ---- conversion

// None when the row is to be skipped.
CurrencyType ConvertedCurrencyIn(const SheetCell& cell) {
  std::optional<CurrencyType> currency = cell.TryMember<CurrencyType>();
  if (!currency) Log::Config::Error("[Conversion] unknown currency <{0}>, row skipped.", cell.Text);
  return currency.value_or(CurrencyType::None);
}

// Empty for a pair that may join the table.
std::string FaultOfPair(const ConversionPairConfig& pair, const ConversionConfig& table) {
  if (pair.TargetCurrency == pair.SourceCurrency) return "a currency cannot be converted into itself";
  // One target may have one source only: once A converts into B, a row from C into B is refused.
  // As the table holds accepted pairs alone, a faulty row doesn't block a later good one.
  if (std::ranges::count(table.Pairs, pair.TargetCurrency, &ConversionPairConfig::TargetCurrency))
    return EnumName(pair.TargetCurrency) + " already has a conversion";
  if (!pair.IsPositive()) return "MINIMUM and STEP must be >= 1, PRICE > 0";
  if (!pair.IsPriceInRange()) return "PRICE is out of range";
  if (ConversionPairService(pair).GetCost(pair.Minimum) <= 0) return "MINIMUM costs 0 after rounding down";
  return "";
}

ConversionConfig ParseConversion(const Sheet& sheet) {
  ConversionConfig table;
  for (const SheetRow& row :
       sheet.Required("[Conversion] sheet returned empty CSV.").With("TARGET_CURRENCY")) {
    ConversionPairConfig pair;
    // Both currencies are settled before the numbers are read, so a bad number can't matter in a
    // row skipped for its currency.
    if ((pair.TargetCurrency = ConvertedCurrencyIn(row["TARGET_CURRENCY"])) == CurrencyType::None) continue;
    if ((pair.SourceCurrency = ConvertedCurrencyIn(row["SOURCE_CURRENCY"])) == CurrencyType::None) continue;
    row.Read({{"MINIMUM", pair.Minimum}, {"STEP", pair.Step}, {"PRICE", pair.Price}});
    if (std::string fault = FaultOfPair(pair, table); fault.empty())
      table.Pairs.push_back(pair);
    else
      Log::Config::Error("[Conversion] <{0} -> {1}>: {2}, row skipped.", pair.SourceCurrency,
                         pair.TargetCurrency, fault);
  }
  Log::Config::Info("[Conversion] pairs = {0}", table.Pairs.size());
  return table;
}

// ---- daily rewards

// Amounts of one name add up.
void AddDailyReward(DailyRewardDayConfig& day, const std::string& name, const std::string& value) {
  // The lookup creates an empty text for a new name, and the empty text is what marks it as new.
  // Later amounts are summed in 64 bits and capped at the int maximum: 2000000000 twice gives
  // 2147483647. If either value is no whole number, the first one stays and the second is
  // reported.
  std::string& stored = day.Rewards.Rewards[name];
  if (stored.empty())
    stored = value;
  else if (auto first = ToWholeNumber(stored), second = ToWholeNumber(value); first && second)
    stored = std::to_string(std::min<int64_t>(int64_t(*first) + *second, std::numeric_limits<int>::max()));
  else
    Log::Config::Error("DailyRewards day {0}: duplicate non-numeric reward '{1}', skipped.", day.Day, name);
}

DailyRewardsConfig ParseDailyRewards(const Sheet& rewards, const Sheet& settings) {
  for (const Sheet* sheet : {&rewards, &settings})
    sheet->Required("DailyRewards: one of the sheets returned empty CSV.");
  DailyRewardsConfig table;
  for (const SheetRow& row : rewards) {
    int day = row["DAY"].As<int>();
    // Days count from 1, and rows below that are left out silently before their reward is read.
    if (day < 1) continue;
    RewardDataConfig reward = RewardsIn({row["Reward"], row["Value"]}, row.RecordNumber());
    // FindOrAdd stands inside the loop, so a row without rewards doesn't create an empty day.
    for (const auto& [name, value] : reward.Rewards)
      AddDailyReward(FindOrAdd(table.Days, &DailyRewardDayConfig::Day, day), name, value);
  }
  // Rows may come in any order, and days are added as they are first met. Gaps stay: days 5 and 2
  // become 2 and 5.
  std::ranges::sort(table.Days, {}, &DailyRewardDayConfig::Day);
  for (const SheetParam& param : ParamsOf(settings, {ParamRule::VersionedIfFilled, Lookup::Required}))
    if (!param.SetIn({{"UNLOCK_LEVEL", table.UnlockLevel}}))
      Log::Config::Info("DailyRewards: unknown settings param <{0}>, ignored.", param.Name);

  for (const DailyRewardDayConfig& day : table.Days)
    Log::Config::Info(
        "DailyRewards day {0}: {1}", day.Day,
        JoinTexts(day.Rewards.Rewards, ", ", [](auto& cell) { return cell.first + " x" + cell.second; }));
  Log::Config::Info("DailyRewards unlock level = {0}, days = {1}", table.UnlockLevel, table.Days.size());
  return table;
}

}  // namespace

SheetConverter CurrencyRarityConfigConverter() {
  return {ParseCurrencyRarities, {{"currency_rarity", SheetConst::FEATURE}}};
}
SheetConverter CoinsForAdsConverter() { return {ParseCoinsForAds, {{"coins_for_ads", SheetConst::FEATURE}}}; }
SheetConverter EnergyConverter() { return {ParseEnergy, {{"energy", SheetConst::FEATURE}}}; }
SheetConverter ConversionConverter() {
  return {ParseConversion, {{"conversion", SheetConst::FEATURE, SheetKind::Versioned}}};
}
// The first source must be the rewards and the second the settings, as in ParseDailyRewards.
SheetConverter DailyRewardsConverter() {
  return {
      ParseDailyRewards,
      {{"daily_rewards", SheetConst::DAILY_REWARDS}, {"daily_rewards_settings", SheetConst::DAILY_REWARDS}},
      SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
