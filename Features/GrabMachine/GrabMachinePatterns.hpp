#pragma once
#include <span>

#include "Features/GrabMachine/GrabMachineBalanceConfig.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"

namespace Game::inline GrabMachine {

struct SpawnPreset {
  std::string_view point;  // a part of the machine's drawing
  int priority = 4;        // chooses the list of prizes
  bool isTrash = false;
};

// A pattern: how the balls lie when a session starts.
struct SpawnPresetGroup {
  std::string_view name;
  std::vector<SpawnPreset> points;

  // Of the points that hold a prize, in their order.
  std::vector<int> Priorities() const;
};

std::span<const SpawnPresetGroup> SpawnPresetGroups();

// Names count without their case and the blanks around them.
struct GrabMachinePatternSelector {
  using Counts = OrderedMap<std::string, int>;  // sessions by pattern

  static std::string NormalizeName(std::string_view name);
  static Counts NormalizeCounts(const Counts& counts);
  // One for each of SpawnPresetGroups().
  static std::vector<float> CalculateFinalWeights(const GrabMachinePatternBalanceConfig& table,
                                                  const Counts& counts);
  // Without any weight each is as likely as the others.
  static const SpawnPresetGroup& SelectPattern(const GrabMachinePatternBalanceConfig& table,
                                               const Counts& counts, const RollFn& roll);
};

}  // namespace Game::inline GrabMachine
