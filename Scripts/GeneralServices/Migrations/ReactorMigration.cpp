/*
 * Moves booster progress into the reactor: unlocked boosters get abilities at the level the tables
 * give for the player's level, then cards and tokens are paid and the slots filled. Apply changes
 * a copy of the reactor data and puts it back near the end, so an exception before that leaves the
 * model's reactor as it was. RaiseAbility is shared with PlasmaRainMigration; it changes the data
 * it is handed and leaves saving to the caller.
 */
#include "Scripts/GeneralServices/Migrations/ReactorMigration.hpp"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Migrations {
namespace {

constexpr size_t Slots = ReactorData::SlotCount;

// One slot stays free for the player's own choice.
void FillSlots(ReactorData& reactor, const std::vector<BoosterType>& unlocked) {
  // Slots that are already set up stay as they are, but a list of the wrong size is filled anew
  // even when the flag is set.
  if (reactor.EquippedInitialized && reactor.Equipped.size() == Slots) return;
  // If Slots were 3, five unlocked boosters would fill 2 slots and two would fill 1. A single
  // booster is still put in, and with none all slots stay at none.
  size_t count = unlocked.size() < 2 ? unlocked.size() : std::min(unlocked.size() - 1, Slots - 1);
  reactor.Equipped.assign(Slots, BoosterType::none);
  std::copy_n(unlocked.begin(), count, reactor.Equipped.begin());
  reactor.EquippedInitialized = true;
}

}  // namespace

ReactorAbilityData& ReactorMigration::RaiseAbility(ReactorData& reactor, BoosterType type, int playerLevel,
                                                   IConfigService& configs) {
  // Asked before operator[], which adds the ability if it is missing.
  bool isOwned = reactor.Abilities.contains(type);
  ReactorAbilityData& ability = reactor.Abilities[type];
  // A default booster isn't marked as new. For an ability already owned the mark stays as it was.
  if (!isOwned) ability.IsNew = !Contains(configs.Get<BoosterBalanceConfig>().GetDefaultBoosters(), type);
  int level = configs.Get<ReactorBalanceConfig>().migration.GetBoosterLevel(type, playerLevel);
  // Never lowers: if the table says 2, an ability at 4 stays at 4 and one at 1 becomes 2.
  ability.Level = std::max(ability.Level, level);
  return ability;
}

void ReactorMigration::Apply() {
  const ReactorMigrationData& migration = _configs->Get<ReactorBalanceConfig>().migration;
  if (migration.IsEmpty()) throw std::runtime_error("reactor_balance_config has no migration tables.");

  int level = _battle->Model().LevelShowNumber;
  ReactorData reactor = _common->Model().ReactorData;
  std::vector<BoosterType> unlocked = _boosters->UnlockedBoosters();
  std::vector<std::string> abilities, slots;
  // Must run before the rewards, because cards go only to abilities that are already there.
  for (BoosterType type : unlocked)
    abilities.push_back(EnumName(type) + "=" +
                        std::to_string(RaiseAbility(reactor, type, level, *_configs).Level));

  int64_t tokens = 0;
  // Without a row for this level there are no tokens or cards, but levels and slots are still set.
  if (const ReactorMigrationRewardRow* rewards = migration.GetRewards(level)) {
    tokens = rewards->reactorTokens;
    for (auto& [type, cards] : rewards->cards)  // plasma rain came later, with a migration of its own
      if (type != BoosterType::plasmaRain && cards > 0 && reactor.Abilities.contains(type))
        reactor.Abilities[type].Cards += cards;
  }
  FillSlots(reactor, unlocked);
  for (BoosterType type : reactor.Equipped) slots.push_back(EnumName(type));

  if (tokens > 0) _tokens->AddWithoutVisual(tokens, false);
  _common->Model().ReactorData = std::move(reactor);
  _common->SaveData();
  Log::Progress::Info("[Migration] Reactor: level {0}, abilities {1}, tokens +{2}, slots [{3}]", level,
                      fmt::format("{}", fmt::join(abilities, ", ")), tokens,
                      fmt::format("{}", fmt::join(slots, ", ")));
}

}  // namespace Game::inline Migrations
