/*
 * Converts the sheets of five stops: abandoned chests, ad break, fortune wheel, flip coin and news
 * stand. Each parser starts from a table with its defaults, fills it row by row and shares no
 * state with the others; the functions at the end tie it to its sheets. Chests, wheel and coin log
 * an entry they don't recognise and carry on, so one bad row doesn't cost the whole table. The
 * news stand makes an entry of each row.
 */
#include "Engine/Core/Console.hpp"
#include "Features/Stops/Abandoned/AbandonedChestsBalanceConfig.hpp"
#include "Features/Stops/AdBreak/AdBreakBalanceConfig.hpp"
#include "Features/Stops/FlipCoin/FlipCoinBalanceConfig.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelBalanceConfig.hpp"
#include "Features/Stops/NewsStand/NewsStandBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

AbandonedChestsBalanceConfig ParseAbandonedChests(const Sheet& sheet) {
  AbandonedChestsBalanceConfig table;
  for (const SheetRow& row : sheet.Required()) {
    std::string rarity = row["cards_rarity"].Text;
    ChestRarityWeight chest{.cardsRarity = RarityParser::ParseToInt(rarity)};
    row.Read({{"chest_rarity", chest.chestRarity}, {"chance", chest.chance}});
    // A negative number marks a rarity that wasn't recognised. "None" is an accepted way to write
    // a row without a card rarity, so it is dropped silently, and other text is logged.
    if (chest.cardsRarity >= 0)
      table.rarities.push_back(chest);
    else if (rarity != "None")
      Console::Error("Unknown chest rarity card rarity: {}", rarity);
  }
  // The coefficient belongs to the whole table and not to a chest.
  table.coef = LastPositive(sheet, "coef");
  return table;
}

AdBreakBalanceConfig ParseAdBreak(const Sheet& reward, const Sheet& params) {
  AdBreakBalanceConfig table;
  if (!reward.HasText()) Log::Config::Error("[AdBreak] balance sheet returned empty CSV.");
  // Only the first row makes the reward; further rows aren't read. With no rows the table keeps
  // its default reward.
  if (!reward.Rows().empty()) table.Reward = RewardsIn(reward.Rows().front().Cells(), 1);

  if (!params.HasText()) Log::Config::Error("[AdBreak] params sheet returned empty CSV.");
  for (const SheetParam& param :
       ParamsOf(params, {.value = ParamRule::VersionedIfFilled, .endsAtEmptyName = true})) {
    // The value is checked before the name, so a param without a value is logged as missing even
    // if its name is unknown. `SetIn` tells by its result whether the name is in the list.
    if (!param.Value.Exists)
      Log::Config::Info("[AdBreak] missing value for param: {0}", param.Name);
    else if (!param.SetIn({{"ShowOnlyAfterStage", table.showOnlyAfterStage}}))
      Log::Config::Info("[AdBreak] unknown param: {0}", param.Name);
  }
  Log::Config::Info("[AdBreak] loaded reward: {0} entries, show only after stage {1}",
                    table.Reward.Rewards.size(), table.showOnlyAfterStage);
  return table;
}

FortuneWheelBalanceConfig ParseFortuneWheel(const Sheet& sheet) {
  FortuneWheelBalanceConfig table;
  if (!sheet.HasHeader()) Log::Config::Error("FortuneWheel: sheet has no header row");
  for (const SheetRow& row : sheet) {
    // Each positive value replaces the one before, so the last one counts: 0.5, empty, 0.8 gives
    // 0.8. It is read before the blank check, so it may stand on a row without a reward.
    if (float coef = row.Optional("coef").TryFloat(SheetCell::NoComma).value_or(0); coef > 0)
      table.coef = coef;
    // Without these two columns only reward cells remain, so a row that has just a weight or a
    // coef is skipped and not reported.
    std::vector<SheetCell> cells = row.Cells({"weight", "coef"});
    if (AreEmpty(cells)) continue;
    // Kept as an optional so that an unreadable weight isn't taken for 0: it drops the row with an
    // error.
    std::optional<float> weight = row.Find("weight", Lookup::Noted).TryFloat(SheetCell::NoComma);
    if (!weight)
      Log::Config::Error("FortuneWheel: row {0}: invalid or missing weight", row.RecordNumber());
    else if (RewardDataConfig reward = RewardsIn(cells, row.RecordNumber()); reward.Rewards.size() != 1)
      Log::Config::Error("FortuneWheel: row {0}: expected one reward, found {1}", row.RecordNumber(),
                         reward.Rewards.size());
    else
      table.rewards.push_back({.Reward = reward, .weight = *weight});
  }
  return table;
}

FlipCoinBalanceConfig ParseFlipCoin(const Sheet& sheet) {
  FlipCoinBalanceConfig table;
  for (const SheetRow& row : sheet.Required()) {
    SheetCell result = row["result"];
    // An unknown result becomes `none`, which the check below uses as its mark. A cell that says
    // "none" itself is therefore reported as unknown too.
    FlipCoinResultWeight toss{.result = result.TryMember<FlipCoinResult>().value_or(FlipCoinResult::none),
                              .weight = row["weight"].As<float>()};
    RewardDataConfig reward = RewardsIn(row.Cells(), row.RecordNumber());
    // The coin has one reward for the whole table, merged from all rows. A name may be repeated
    // with the same text; if it comes back with another, the first stays. With 100, 100, 200 for
    // one name, the table keeps 100 and the third row is logged. Rows with an unknown result are
    // merged as well, since that check comes later.
    for (const auto& [name, text] : reward.Rewards) {
      if (const std::string* first = table.reward.Rewards.Find(name); !first)
        table.reward.Rewards[name] = text;
      else if (*first != text)
        Console::Error("[FlipCoin] row {}: conflicting value for reward '{}'.", row.RecordNumber(), name);
    }
    if (toss.result != FlipCoinResult::none)
      table.results.push_back(toss);
    else
      Console::Error("Unknown flip coin result: {}", result.Text);
  }
  table.coef = LastPositive(sheet, "coef");
  return table;
}

NewsStandBalanceConfig ParseNewsStand(const Sheet& rewards, const Sheet& counts) {
  NewsStandBalanceConfig table;
  if (!rewards.HasText()) Log::Config::Error("[NewsStand] rewards sheet returned empty CSV.");
  for (const SheetRow& row : rewards) {
    // K applies to the whole list, so only the first row's cell is read.
    if (row.Index == 0) row["K"].ReadInto(table.rewardsK);
    // The reference points into the vector, and the next `emplace_back` may move the entries.
    // Don't keep it beyond this pass of the loop.
    NewsStandRewardWeight& prize = table.rewards.emplace_back();
    // NOTES is left out with the settings so that its free text isn't read as a reward. The row
    // number passed counts from 1.
    prize.reward = RewardsIn(row.Cells({"K", "WEIGHT", "WEIGHT_SCRATCH", "NOTES"}), row.Index + 1);
    row.Read({{"WEIGHT", prize.weight}, {"WEIGHT_SCRATCH", prize.scratchWeight}});
    Log::Config::Info(
        "[NewsStand] reward {0}: weight {1}, scratch weight {2}",
        JoinTexts(prize.reward.Rewards, ",", [](auto& cell) { return cell.first + "=" + cell.second; }),
        prize.weight, prize.scratchWeight);
  }
  Log::Config::Info("[NewsStand] rewards k = {0}", table.rewardsK);

  if (!counts.HasText()) Log::Config::Error("[NewsStand] scratch counts sheet returned empty CSV.");
  for (const SheetRow& row : counts) {
    // The counts sheet has its own K, separate from that of the rewards.
    if (row.Index == 0) row["K"].ReadInto(table.scratchCountsK);
    NewsStandScratchCountWeight& scratches = table.scratchCounts.emplace_back();
    row.Read({{"COUNT", scratches.count}, {"WEIGHT", scratches.weight}});
    Log::Config::Info("[NewsStand] scratch count {0}: weight {1}", scratches.count, scratches.weight);
  }
  Log::Config::Info("[NewsStand] scratch counts k = {0}", table.scratchCountsK);
  return table;
}

}  // namespace

SheetConverter AbandonedChestsBalanceConverter() {
  return {ParseAbandonedChests, {{"abandoned_chests", SheetConst::CARDS_GIVEOUT}}};
}
// The reward and params sheets must stay in the order of the parser's parameters.
SheetConverter AdBreakBalanceConverter() {
  return {ParseAdBreak,
          {{"ad_break_reward", SheetConst::FEATURE}, {"ad_break_params", SheetConst::FEATURE}},
          SheetConverter::Together};
}
SheetConverter FortuneWheelBalanceConverter() {
  return {ParseFortuneWheel, {{"fortune_wheel", SheetConst::MINI_GAMES}}};
}
SheetConverter FlipCoinBalanceConverter() { return {ParseFlipCoin, {{"flip_coin", SheetConst::MINI_GAMES}}}; }
SheetConverter NewsStandBalanceConverter() {
  return {
      ParseNewsStand,
      {{"news_stand_rewards", SheetConst::MINI_GAMES}, {"news_stand_scratch_counts", SheetConst::MINI_GAMES}},
      SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
