#include "Scripts/GeneralServices/Migrations/SlotMachineRewardMigration.hpp"

namespace Game::inline Migrations {
namespace {

// "coin_3" becomes "SoftCurrency_3", or "SoftCurrency" without its suffix.
std::string NewKey(const std::string& key, bool keepSuffix) {
  size_t end = std::min(key.find('_'), key.size());
  std::string name = key.substr(0, end);
  if (name == "coin") name = "SoftCurrency";
  if (name == "heal") name = "HP";
  return keepSuffix ? name + key.substr(end) : name;
}

// The counts of keys that become one are added. True when anything changed.
bool Rekey(OrderedMap<std::string, int>& counts, bool keepSuffix) {
  bool changed = false;
  for (auto& [key, count] : OrderedMap(counts)) {
    std::string newKey = NewKey(key, keepSuffix);
    if (newKey == key) continue;
    counts[newKey] += count;
    counts.erase(key);
    changed = true;
  }
  return changed;
}

}  // namespace

void SlotMachineRewardMigration::Apply() {
  SlotMachineStatsData& stats = _common->Model().SlotMachineStats;
  bool outcomes = Rekey(stats.outcomeDrops, true), rewards = Rekey(stats.rewardDrops, false);
  if (outcomes || rewards) _common->SaveData();
}

}  // namespace Game::inline Migrations
