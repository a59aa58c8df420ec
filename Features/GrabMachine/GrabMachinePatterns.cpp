/*
 * Chooses how the balls lie at the start of a session, by a weighted draw that takes earlier
 * sessions into account. The layouts are fixed in a static table; the config gives their base
 * weights and the counts tell how often each was played, both matched by normalized name.
 * CalculateFinalWeights joins the two into one weight per layout, and SelectPattern logs and draws
 * from them. The results refer to the static table, so they stay valid.
 */
#include "Features/GrabMachine/GrabMachinePatterns.hpp"

#include <numeric>

#include <algorithm>
#include <cctype>

#include "packages/logging/Log.hpp"

namespace Game::inline GrabMachine {
namespace {

float BaseWeightOf(const SpawnPresetGroup& group, const GrabMachinePatternBalanceConfig& table) {
  // Only the config's name is normalized here, so the names in SpawnPresetGroups() must be lower
  // case without outer blanks. Of two rows with one name the first counts, and a layout without a
  // row weighs 0.
  auto row = std::ranges::find(table.patterns, group.name,
                               [](auto& one) { return GrabMachinePatternSelector::NormalizeName(one.Name); });
  return row == table.patterns.end() ? 0 : row->weight;
}

}  // namespace

// Trash is left out, so the result is shorter than points: "heap" has 10 points and gives 4, 4, 4,
// 4, 4, 1, 1. Whoever deals rewards to the points must skip trash in the same way.
std::vector<int> SpawnPresetGroup::Priorities() const {
  std::vector<int> priorities;
  for (const SpawnPreset& preset : points)
    if (!preset.isTrash) priorities.push_back(preset.priority);
  return priorities;
}

std::span<const SpawnPresetGroup> SpawnPresetGroups() {
  auto trash = [](std::string_view point) { return SpawnPreset{.point = point, .isTrash = true}; };
  // clang-format off
  static const SpawnPresetGroup groups[] = {
      {"heap", {{"spawn-a-1"}, trash("spawn-a-2"), {"spawn-a-3"}, {"spawn-a-4"}, trash("spawn-a-5"),
                {"spawn-a-6"}, trash("spawn-a-7"), {"spawn-a-8"}, {"spawn-a-9", 1}, {"spawn-a-10", 1}}},
      {"valley", {trash("spawn-b-1"), {"spawn-b-2"}, {"spawn-b-3"}, trash("spawn-b-4"), {"spawn-b-5"},
                  trash("spawn-b-6"), {"spawn-b-7"}, {"spawn-b-8", 1}, {"spawn-b-9"}, {"spawn-b-10", 1}}},
  };
  // clang-format on
  return groups;
}

std::string GrabMachinePatternSelector::NormalizeName(std::string_view name) {
  constexpr std::string_view Blanks = " \t\r\n";
  // For a name of blanks alone the search gives npos; the minimum turns that into the whole
  // length, and below npos + 1 wraps to 0, so the result is empty.
  name.remove_prefix(std::min(name.find_first_not_of(Blanks), name.size()));
  std::string normal(name.substr(0, name.find_last_not_of(Blanks) + 1));
  // tolower is undefined for negative values, which a plain char can have.
  for (char& letter : normal) letter = char(std::tolower(static_cast<unsigned char>(letter)));
  return normal;
}

GrabMachinePatternSelector::Counts GrabMachinePatternSelector::NormalizeCounts(const Counts& counts) {
  Counts normal;
  // Spellings of one name are added up: "Heap" with 2 and "heap " with 3 give "heap" with 5.
  // Negative counts are taken as 0.
  for (const auto& [name, count] : counts)
    if (std::string key = NormalizeName(name); !key.empty()) normal[key] += std::max(0, count);
  return normal;
}

std::vector<float> GrabMachinePatternSelector::CalculateFinalWeights(
    const GrabMachinePatternBalanceConfig& table, const Counts& counts) {
  Counts normal = NormalizeCounts(counts);
  std::vector<float> weights, played;
  float whole = 0, total = 0;
  for (const SpawnPresetGroup& group : SpawnPresetGroups()) {
    whole += weights.emplace_back(std::max(0.0f, BaseWeightOf(group, table)));
    // Names in the counts that match no layout do not enter the total.
    total += played.emplace_back(float(normal[std::string(group.name)]));
  }
  // A second loop, because each balance needs the sums over all layouts.
  for (size_t i = 0; i < weights.size(); ++i)
    weights[i] = GameplayTools::BalanceWeightByHistory(weights[i], played[i], total, table._k, whole);
  return weights;
}

const SpawnPresetGroup& GrabMachinePatternSelector::SelectPattern(
    const GrabMachinePatternBalanceConfig& table, const Counts& counts, const RollFn& roll) {
  std::vector<float> weights = CalculateFinalWeights(table, counts);
  const std::span<const SpawnPresetGroup> groups = SpawnPresetGroups();
  const float sum = std::accumulate(weights.begin(), weights.end(), 0.0f);
  Counts played = NormalizeCounts(counts);
  for (size_t i = 0; i < groups.size() && !table.patterns.empty(); ++i)
    Log::Rewards::Info(
        "[GrabMachine.Pattern] '{0}': baseWeight={1}, drops={2}, k={3}, finalWeight={4}, finalWeightSum={5}",
        groups[i].name, BaseWeightOf(groups[i], table), played[std::string(groups[i].name)], table._k,
        weights[i], sum);

  // The sum keeps its old value, so the check below can still tell this even draw from a weighted
  // one.
  if (sum <= 0) std::ranges::fill(weights, 1.0f);
  const auto picked = size_t(GameplayTools::Pick(weights, roll));
  if (sum <= 0)
    Log::Rewards::Info("[GrabMachine.Pattern] {0}. Uniform fallback: '{1}'. Weights are not used.",
                       table.patterns.empty() ? "Missing config or presets" : "No positive final weights",
                       groups[picked].name);
  else
    Log::Rewards::Info("[GrabMachine.Pattern] Selected '{0}': finalWeight={1}, chance={2:F2} %",
                       groups[picked].name, weights[picked], 100 * weights[picked] / sum);
  return groups[picked];
}

}  // namespace Game::inline GrabMachine
