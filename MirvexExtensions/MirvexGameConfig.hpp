/*
 * Holds the balance tables of the remote configuration as raw text, one string for each table, and
 * describes the struct to Boost.Describe so that generic code can walk its members by name.
 * Nothing here parses or checks a table. The member list stands twice, in the struct and in the
 * description below it, and the two have to change together.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

// The game's own part of the remote configuration. Each text is the JSON of one balance table, see
// ConfigRegistry; an empty one is missing. Some tables have no reader.
struct MirvexGameConfig {
  // Starts at zero, so a struct that nobody has filled leaves the menu off.
  int debug_enabled = 0;  // anything else starts the developers' menu
  // The description passes these names on exactly as spelled, the capital in cards_giveOut_config
  // included, so renaming a member also changes the name that generic code sees.
  std::string game_config, boss_config, enemy_balance_config, enemy_drop_balance_config,
      barricade_balance_config, passenger_balance_config, passenger_unlock_levels_config,
      passenger_upgrade_balance_config, passenger_ability_balance_config, social_passengers_balance_config,
      player_weapon_balance_config, weapon_param_config, level_reward_config, exp_balance_config,
      exp_level_config, tower_leveling_config, booster_balance_config, ab_config, buff_balance_config,
      blocks_config, blocks_probability_config, cards_giveOut_config, cards_rarity_balance_config,
      currency_rarity_config, abandoned_chests_config, fortune_wheel_balance_config, flip_coin_balance_config,
      reroll_config, take_all_config, slot_machine_balance_config, grab_machine_balance_config,
      grab_machine_pattern_balance_config, news_stand_balance_config, ad_break_balance_config, energy_config,
      coins_for_ads_config, shop_config, hero_skins_config, daily_rewards_config, reactor_balance_config,
      conversion_config, level_sequence_config, level_stages_config, level_enemies_config;
};
// The empty parentheses mean no base classes. A member missing from this list still compiles but
// is invisible to code that works through the description, while a name that the struct lacks does
// not compile. The macro has to stay in the struct's own namespace.
BOOST_DESCRIBE_STRUCT(
    MirvexGameConfig, (),
    (debug_enabled, game_config, boss_config, enemy_balance_config, enemy_drop_balance_config,
     barricade_balance_config, passenger_balance_config, passenger_unlock_levels_config,
     passenger_upgrade_balance_config, passenger_ability_balance_config, social_passengers_balance_config,
     player_weapon_balance_config, weapon_param_config, level_reward_config, exp_balance_config,
     exp_level_config, tower_leveling_config, booster_balance_config, ab_config, buff_balance_config,
     blocks_config, blocks_probability_config, cards_giveOut_config, cards_rarity_balance_config,
     currency_rarity_config, abandoned_chests_config, fortune_wheel_balance_config, flip_coin_balance_config,
     reroll_config, take_all_config, slot_machine_balance_config, grab_machine_balance_config,
     grab_machine_pattern_balance_config, news_stand_balance_config, ad_break_balance_config, energy_config,
     coins_for_ads_config, shop_config, hero_skins_config, daily_rewards_config, reactor_balance_config,
     conversion_config, level_sequence_config, level_stages_config, level_enemies_config))

}  // namespace Game::inline MirvexExtensions
