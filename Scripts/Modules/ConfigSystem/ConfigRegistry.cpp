#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"

#include <algorithm>

#include "Engine/Data/Json.hpp"
#include "Features/AbTest/AbTestConfig.hpp"
#include "Features/BlockSelection/BlocksConfig.hpp"
#include "Features/BlockSelection/BlocksProbabilityConfig.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Bosses/BossBalance.hpp"
#include "Features/Buffs/BuffBalanceConfigList.hpp"
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropBalanceConfig.hpp"
#include "Features/Cards/GiveOut/RerollConfig.hpp"
#include "Features/Cards/TakeAllConfig.hpp"
#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Experience/ExpLevelConfig.hpp"
#include "Features/GrabMachine/GrabMachineBalanceConfig.hpp"
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Features/Infrastructure/CurrencyRarityConfig.hpp"
#include "Features/Levels/Sequence/LevelEnemiesConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceConfig.hpp"
#include "Features/Passengers/Balance/SocialPassengersBalanceConfig.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Features/Shop/ShopConfig.hpp"
#include "Features/Stops/AbandonedChestsBalanceConfig.hpp"
#include "Features/Stops/AdBreak/AdBreakBalanceConfig.hpp"
#include "Features/Stops/FlipCoin/FlipCoinBalanceConfig.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelBalanceConfig.hpp"
#include "Features/Stops/NewsStand/NewsStandBalanceConfig.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Features/Stops/SlotMachine/SlotMachineBalanceConfig.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Scripts/Features/CoinsForAds/CoinsForAdsConfig.hpp"
#include "Scripts/Features/Conversion/ConversionConfig.hpp"

namespace Game::inline ConfigSystem {
namespace {

using Config = MirvexGameConfig;

template <class T>
ConfigEntry Row(std::string Config::*json, bool nullWhenRemoteEmpty = false) {
  std::string name = TypeName(typeid(T));
  return {
      KeyOf<T>(),
      name.substr(name.rfind(':') + 1),
      json,
      nullWhenRemoteEmpty,
      []() -> ConfigEntry::Table { return std::make_shared<T>(); },
      [](std::string_view text) -> ConfigEntry::Table { return FromJsonStrictly<std::shared_ptr<T>>(text); }};
}

}  // namespace

const std::vector<ConfigEntry>& ConfigRegistry::All() {
  static const std::vector<ConfigEntry> rows = {
      Row<AbTestConfig>(&Config::ab_config),
      Row<AbandonedChestsBalanceConfig>(&Config::abandoned_chests_config),
      Row<FortuneWheelBalanceConfig>(&Config::fortune_wheel_balance_config),
      Row<FlipCoinBalanceConfig>(&Config::flip_coin_balance_config),
      Row<SlotMachineBalanceConfig>(&Config::slot_machine_balance_config),
      Row<NewsStandBalanceConfig>(&Config::news_stand_balance_config),
      Row<GrabMachineBalanceConfig>(&Config::grab_machine_balance_config),
      Row<GrabMachinePatternBalanceConfig>(&Config::grab_machine_pattern_balance_config),
      Row<AdBreakBalanceConfig>(&Config::ad_break_balance_config),
      Row<BarricadeBalanceConfig>(&Config::barricade_balance_config),
      Row<BossConfig>(&Config::boss_config),
      Row<BlocksConfig>(&Config::blocks_config),
      Row<BlocksProbabilityConfig>(&Config::blocks_probability_config),
      Row<BoosterBalanceConfig>(&Config::booster_balance_config),
      Row<BuffBalanceConfigList>(&Config::buff_balance_config),
      Row<CardsRarityBalanceConfig>(&Config::cards_rarity_balance_config),
      Row<CurrencyRarityConfig>(&Config::currency_rarity_config),
      Row<EnemyBalanceConfig>(&Config::enemy_balance_config),
      Row<EnergyConfig>(&Config::energy_config),
      Row<CoinsForAdsConfig>(&Config::coins_for_ads_config),
      Row<ShopConfig>(&Config::shop_config),
      Row<ExpLevelConfig>(&Config::exp_level_config),
      Row<EnemyDropBalanceConfig>(&Config::enemy_drop_balance_config),
      Row<HeroSkinsConfig>(&Config::hero_skins_config),
      Row<DailyRewardsConfig>(&Config::daily_rewards_config),
      Row<LevelEnemiesConfig>(&Config::level_enemies_config, true),
      Row<LevelRewardConfig>(&Config::level_reward_config),
      Row<LevelSequenceConfig>(&Config::level_sequence_config, true),
      Row<LevelStagesConfig>(&Config::level_stages_config, true),
      Row<PassengerBalanceConfig>(&Config::passenger_balance_config),
      Row<PassengerUnlockLevelsData>(&Config::passenger_unlock_levels_config, true),
      Row<PassengerUpgradeBalanceConfig>(&Config::passenger_upgrade_balance_config),
      Row<PlayerWeaponBalanceConfig>(&Config::player_weapon_balance_config),
      Row<ReactorBalanceConfig>(&Config::reactor_balance_config),
      Row<ConversionConfig>(&Config::conversion_config),
      Row<RerollConfig>(&Config::reroll_config),
      Row<SocialPassengersBalanceConfig>(&Config::social_passengers_balance_config),
      Row<TakeAllConfig>(&Config::take_all_config),
      Row<TowerLevelingConfig>(&Config::tower_leveling_config),
      Row<WeaponParamConfig>(&Config::weapon_param_config),
  };
  return rows;
}

const ConfigEntry& ConfigRegistry::Get(TypeKey type, const std::type_info& info) {
  auto row = std::find_if(All().begin(), All().end(), [&](auto& entry) { return entry.ConfigType == type; });
  if (row == All().end()) throw std::logic_error(TypeName(info) + " has no row in ConfigRegistry");
  return *row;
}

}  // namespace Game::inline ConfigSystem
