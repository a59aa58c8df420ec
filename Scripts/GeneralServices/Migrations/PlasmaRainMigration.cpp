/*
 * Gives a player who has plasma rain unlocked the ability level and cards that the migration
 * tables hold for the level reached. The ability is lifted through ReactorMigration::RaiseAbility,
 * the crafted count is brought into line with the new level, bonus cards are added, and one save
 * ends it. It works directly on the live common model, so the test for empty tables comes before
 * the first change.
 */
#include "Scripts/GeneralServices/Migrations/PlasmaRainMigration.hpp"

#include <algorithm>

#include "Engine/Core/Console.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Scripts/GeneralServices/Migrations/ReactorMigration.hpp"

namespace Game::inline Migrations {
namespace {

constexpr auto PlasmaRain = BoosterType::plasmaRain;

// Only warns, and the migration goes on. Emptiness is tested apart, since all_of is true for an
// empty range.
void CheckColumn(std::string_view table, const auto& rows, auto column) {
  bool isComplete = !rows.empty() && std::all_of(rows.begin(), rows.end(), [&](auto& row) {
    return (row.*column).contains(PlasmaRain);
  });
  if (!isComplete) Console::Warning("{} has no complete PlasmaRain column.", table);
}

}  // namespace

void PlasmaRainMigration::Apply() {
  if (!_boosters->IsUnlocked(PlasmaRain)) return;
  const auto& balance = _configs->Get<ReactorBalanceConfig>();
  const ReactorMigrationData& migration = balance.migration;
  CheckColumn("reactor_migration_levels", migration.levels, &ReactorMigrationLevelRow::boosterLevels);
  if (migration.IsEmpty()) throw std::runtime_error("reactor_balance_config has no migration tables.");
  CheckColumn("reactor_migration_rewards", migration.rewards, &ReactorMigrationRewardRow::cards);

  int level = _battle->Model().LevelShowNumber;
  ReactorData& reactor = _common->Model().ReactorData;
  // Looked up before RaiseAbility, which adds a missing ability; one that was missing is logged
  // with the default level.
  const ReactorAbilityData* before = reactor.Abilities.Find(PlasmaRain);
  int oldLevel = before ? before->Level : ReactorAbilityData().Level;
  ReactorAbilityData& ability = ReactorMigration::RaiseAbility(reactor, PlasmaRain, level, *_configs);

  int& crafted = reactor.CraftCounts[PlasmaRain];
  // Never lowers the count: if GetSpentCards gives 5, a count of 3 becomes 5 and a count of 8
  // stays.
  crafted = std::max(crafted, balance.GetSpentCards(ability.Level + 1));

  const ReactorMigrationRewardRow* rewards = migration.GetRewards(level);
  const int* cards = rewards ? rewards->cards.Find(PlasmaRain) : nullptr;
  // A missing row, a missing card entry and a negative count all give a bonus of 0.
  int bonus = cards ? std::max(*cards, 0) : 0;
  // Added, not set, so a second run on the same record would give the cards again.
  ability.Cards += bonus;
  _common->SaveData();
  Log::Progress::Info("[Migration] PlasmaRain: reached level {0}, ability level {1} -> {2}, cards +{3}",
                      level, oldLevel, ability.Level, bonus);
}

}  // namespace Game::inline Migrations
