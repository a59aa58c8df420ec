/*
 * Builds one slot machine table from three sheets: weighted outcomes, weighted rewards and the
 * spins scripted for a level and stage. Each parser fills its own members of the shared table and
 * needs nothing from the other two. Values for a whole sheet stand in its first row, beside the
 * first entry. An outcomes or rewards sheet without text is logged, and parsing goes on with the
 * defaults.
 */
#include "Features/Stops/SlotMachine/SlotMachineBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

void ParseSlotOutcomes(const Sheet& sheet, SlotMachineBalanceConfig& table) {
  if (!sheet.HasText()) Log::Config::Error("[SlotMachine] outcomes sheet returned empty CSV.");
  for (const SheetRow& row : sheet) {
    // Read before the reward is checked, so the first row can carry these values without an
    // outcome of its own.
    if (row.Index == 0) row.Read({{"k", table.outcomeK}, {"game_count_param", table.gameCountParam}});
    if (row["reward"].IsEmpty()) continue;
    SlotMachineOutcomeWeight& it = table.outcomes.emplace_back();
    row.Read({{"reward", it.reward},
              {"match_count", it.matchCount},
              {"weight", it.weight},
              {"count_param", it.countParam}});
    Log::Config::Info("[SlotMachine] outcome {0} x{1}: weight {2}, count param {3}", it.reward, it.matchCount,
                      it.weight, it.countParam);
  }
  Log::Config::Info("[SlotMachine] outcomes k = {0}, game count param = {1}", table.outcomeK,
                    table.gameCountParam);
}

void ParseSlotRewards(const Sheet& sheet, SlotMachineBalanceConfig& table) {
  if (!sheet.HasText()) Log::Config::Error("[SlotMachine] rewards sheet returned empty CSV.");
  for (const SheetRow& row : sheet) {
    if (row.Index == 0) row.Optional("m").ReadInto(table.rewardM);
    // The columns left out here are settings, and the other cells are read as rewards. The number
    // passed counts the rewards kept so far: after two kept rows the next gets 3, however many
    // blank rows lie between.
    SlotMachineRewardWeight it{
        .reward = RewardsIn(row.Cells({"m", "weight", "jackpot_mult"}), int(table.rewards.size()) + 1)};
    // Must stay ahead of the log below, which takes the first reward without asking whether there
    // is one.
    if (it.reward.Rewards.empty()) continue;
    row.Read({{"weight", it.weight}, {"jackpot_mult", it.jackpotMult}});
    table.rewards.push_back(it);
    Log::Config::Info("[SlotMachine] reward {0}: weight {1}, jackpot mult {2}",
                      it.reward.Rewards.begin()->first, it.weight, it.jackpotMult);
  }
  Log::Config::Info("[SlotMachine] rewards m = {0}", table.rewardM);
}

void ParseScriptedSpins(const Sheet& sheet, SlotMachineBalanceConfig& table) {
  for (const SheetRow& row : sheet) {
    // A missing column already shows at the first row, so the return leaves `scriptedSpins` empty.
    if (!row.Find("level", Lookup::Noted).Exists || !row.Find("stage", Lookup::Noted).Exists)
      return Log::Config::Error("Slot machine: scripted spins sheet needs 'level' and 'stage' columns");
    SlotMachineScriptedSpin it;
    row.Read({{"level", it.level}, {"stage", it.stage}});
    // Levels and stages count from 1, and a row below that in either is skipped without a log.
    if (it.level < 1 || it.stage < 1) continue;
    // Spins count from 1 too: 0 is raised to 1, while 3 stays 3.
    it.spin = std::max(row.Optional("spin").As<int>(), 1);
    for (size_t i = 0; i < row.Texts().size(); ++i)  // by position, since reels may share a title
      if (SheetCell cell = row.At(i); !cell.IsEmpty() && CsvUtility::ToLower(cell.Column).starts_with("reel"))
        it.reels.push_back(cell.Text);
    table.scriptedSpins.push_back(it);
    Log::Config::Info("Slot machine: scripted level {0} stage {1} spin {2}: {3}", it.level, it.stage, it.spin,
                      JoinTexts(it.reels, ", ", std::identity()));
  }
}

SlotMachineBalanceConfig ParseSlotMachine(const Sheet& outcomes, const Sheet& rewards, const Sheet& spins) {
  SlotMachineBalanceConfig table;
  ParseSlotOutcomes(outcomes, table);
  ParseSlotRewards(rewards, table);
  ParseScriptedSpins(spins, table);
  return table;
}

}  // namespace

SheetConverter SlotMachineBalanceConverter() {
  return {ParseSlotMachine,
          {{"slot_machine_outcomes", SheetConst::SLOT_MACHINE},
           {"slot_machine_rewards", SheetConst::SLOT_MACHINE},
           {"slot_machine_scripted_spins", SheetConst::SLOT_MACHINE, SheetKind::Optional}},
          SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
