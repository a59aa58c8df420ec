/*
 * Lists the balance tables of the game as rows that hide each table's C++ type behind plain
 * functions, so that other code can default, parse, write and check a table without knowing that
 * type. The template Row builds an entry from the type and a member pointer into the config, and
 * takes the table's name from that member. All builds the rows once; ByName indexes them, and
 * TryGet and Get look them up by name and by type. The index and the returned references point
 * into that one vector, so it has to stay unchanged.
 */
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"

#include <algorithm>

#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Preferences.hpp"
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
#include "Features/Stops/Abandoned/AbandonedChestsBalanceConfig.hpp"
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

struct RowOptions {
  // A key given here replaces the derived one: level_reward_config would get "cfg_level_reward"
  // but uses "cfg_level_rewards". A chosen version is stored under this key, so a changed key no
  // longer finds it.
  std::string_view prefsKey;  // unless it is "cfg_" and the name without "_config"
  bool nullWhenRemoteEmpty = false, packed = false;
  // Gets a table of the row's own type with that type erased. Null means that a table which exists
  // passes unchecked.
  bool (*validator)(const void* table) = nullptr;
};

// Goes through the public members that Boost.Describe knows of the config and compares pointers,
// so a renamed field renames its table too. The field has to be in that description, or the name
// stays empty.
std::string NameOfField(std::string Config::* json) {
  std::string name;
  boost::mp11::mp_for_each<boost::describe::describe_members<Config, boost::describe::mod_public>>(
      [&](auto member) {
        // Members of other types can't be compared with a pointer to a string member, so they are
        // left out at compile time.
        if constexpr (requires { member.pointer == json; })
          if (member.pointer == json) name = member.name;
      });
  return name;
}

// T lives on only inside the three lambdas. They capture nothing, which lets them turn into the
// plain function pointers of ConfigEntry; what differs between rows of one type has to be a field
// instead. Write casts back to T unchecked, so it must get a table of the row's own type.
template <class T>
ConfigEntry Row(std::string Config::* json, std::string category, const RowOptions& options = {}) {
  // The part after the last colon is kept below: "Game::AbTestConfig" would give "AbTestConfig".
  // Without a colon, npos plus 1 is 0 and the whole name stays.
  std::string type = TypeName(typeid(T)), name = NameOfField(json);
  // The derived key drops the last underscore and what follows it: "boss_config" gives "cfg_boss",
  // "enemy_drop_balance_config" gives "cfg_enemy_drop_balance". The name is copied into Name, not
  // moved, because PrefsKey is made from it afterwards.
  return {.ConfigType = KeyOf<T>(),
          .TypeName = type.substr(type.rfind(':') + 1),
          .Name = name,
          .PrefsKey = options.prefsKey.empty() ? "cfg_" + name.substr(0, name.rfind('_'))
                                               : std::string(options.prefsKey),
          .Category = std::move(category),
          .RemoteJson = json,
          .NullWhenRemoteEmpty = options.nullWhenRemoteEmpty,
          .Packed = options.packed,
          .Default = []() -> ConfigEntry::Table { return std::make_shared<T>(); },
          .Parse = [](std::string_view text) -> ConfigEntry::Table {
            // Parsing into a shared_ptr rather than a T lets a JSON null come out as an empty
            // pointer, distinct from a table of defaults.
            return FromJsonStrictly<std::shared_ptr<T>>(text);
          },
          .Write = [](const void* table) { return ToJson(*static_cast<const T*>(table)); },
          .Validator = options.validator};
}

// IsValid calls this through the row's Validator. The reason is logged here because the caller
// learns only true or false.
bool IsBoosterBalanceConfigured(const void* table) {
  bool isConfigured = static_cast<const BoosterBalanceConfig*>(table)->HasConfiguredBoosters();
  if (!isConfigured) Log::Config::Error("Booster balance config is empty.");
  return isConfigured;
}

}  // namespace

// A key that was never stored reads as NoSheet, so a table uses no sheet until a version is
// chosen.
int ConfigEntry::Version(const Preferences& preferences) const {
  return int(preferences.GetInt(PrefsKey, NoSheet));
}

// Writes the key that Version reads. Storing NoSheet reads back the same as no choice at all.
void ConfigEntry::SetVersion(Preferences& preferences, int version) const {
  preferences.SetInt(PrefsKey, version);
}

// The developers' window lists the tables in this order.
const std::vector<ConfigEntry>& ConfigRegistry::All() {
  // Built on the first call, so it doesn't depend on the order in which globals start, and const
  // from then on, so pointers to rows stay good. Each type needs a single row, as Get stops at the
  // first match, and each row its own key, as two tables with one key would share a version.
  static const std::vector<ConfigEntry> rows = {
      Row<AbTestConfig>(&Config::ab_config, "global"),
      Row<EnemyBalanceConfig>(&Config::enemy_balance_config, "enemies", {.prefsKey = "cfg_enemies"}),
      Row<EnemyDropBalanceConfig>(&Config::enemy_drop_balance_config, "enemies"),
      Row<BarricadeBalanceConfig>(&Config::barricade_balance_config, "enemies"),
      Row<BossConfig>(&Config::boss_config, "enemies"),
      Row<PassengerBalanceConfig>(&Config::passenger_balance_config, "passengers"),
      Row<PassengerUnlockLevelsData>(&Config::passenger_unlock_levels_config, "passengers",
                                     {.nullWhenRemoteEmpty = true}),
      Row<PassengerUpgradeBalanceConfig>(&Config::passenger_upgrade_balance_config, "passengers"),
      Row<SocialPassengersBalanceConfig>(&Config::social_passengers_balance_config, "passengers"),
      Row<PlayerWeaponBalanceConfig>(&Config::player_weapon_balance_config, "weapons"),
      Row<WeaponParamConfig>(&Config::weapon_param_config, "weapons"),
      Row<LevelRewardConfig>(&Config::level_reward_config, "progression", {.prefsKey = "cfg_level_rewards"}),
      Row<ExpLevelConfig>(&Config::exp_level_config, "progression"),
      Row<TowerLevelingConfig>(&Config::tower_leveling_config, "progression"),
      Row<LevelSequenceConfig>(&Config::level_sequence_config, "progression"),
      Row<LevelStagesConfig>(&Config::level_stages_config, "progression"),
      Row<LevelEnemiesConfig>(&Config::level_enemies_config, "progression",
                              {.nullWhenRemoteEmpty = true, .packed = true}),
      Row<BoosterBalanceConfig>(&Config::booster_balance_config, "boosters",
                                {.validator = IsBoosterBalanceConfigured}),
      Row<BuffBalanceConfigList>(&Config::buff_balance_config, "boosters"),
      Row<BlocksConfig>(&Config::blocks_config, "blocks", {.prefsKey = "cfg_blocks_presets"}),
      Row<BlocksProbabilityConfig>(&Config::blocks_probability_config, "blocks"),
      Row<CardsRarityBalanceConfig>(&Config::cards_rarity_balance_config, "stops"),
      Row<CurrencyRarityConfig>(&Config::currency_rarity_config, "stops"),
      Row<AbandonedChestsBalanceConfig>(&Config::abandoned_chests_config, "stops"),
      Row<FortuneWheelBalanceConfig>(&Config::fortune_wheel_balance_config, "stops"),
      Row<FlipCoinBalanceConfig>(&Config::flip_coin_balance_config, "stops"),
      Row<RerollConfig>(&Config::reroll_config, "stops"),
      Row<TakeAllConfig>(&Config::take_all_config, "stops"),
      Row<SlotMachineBalanceConfig>(&Config::slot_machine_balance_config, "stops"),
      Row<GrabMachineBalanceConfig>(&Config::grab_machine_balance_config, "stops"),
      Row<GrabMachinePatternBalanceConfig>(&Config::grab_machine_pattern_balance_config, "stops"),
      Row<NewsStandBalanceConfig>(&Config::news_stand_balance_config, "stops"),
      Row<AdBreakBalanceConfig>(&Config::ad_break_balance_config, "stops"),
      Row<EnergyConfig>(&Config::energy_config, "economy"),
      Row<CoinsForAdsConfig>(&Config::coins_for_ads_config, "economy"),
      Row<ShopConfig>(&Config::shop_config, "economy"),
      Row<HeroSkinsConfig>(&Config::hero_skins_config, "economy"),
      Row<DailyRewardsConfig>(&Config::daily_rewards_config, "economy"),
      Row<ReactorBalanceConfig>(&Config::reactor_balance_config, "economy"),
      Row<ConversionConfig>(&Config::conversion_config, "economy"),
  };
  return rows;
}

const OrderedMap<std::string, const ConfigEntry*>& ConfigRegistry::ByName() {
  static const auto byName = [] {
    OrderedMap<std::string, const ConfigEntry*> entries;
    // The map holds pointers into the vector of All, not copies. If two rows had one name, the
    // later would replace the earlier.
    for (const ConfigEntry& entry : All()) entries[entry.Name] = &entry;
    return entries;
  }();
  return byName;
}

const ConfigEntry* ConfigRegistry::TryGet(std::string_view name) {
  // Find gives a pointer to the stored pointer, hence the two stars. The outer one is null for an
  // unknown name and is checked before it is followed.
  const ConfigEntry* const* entry = ByName().Find(name);
  return entry ? *entry : nullptr;
}

const ConfigEntry& ConfigRegistry::Get(TypeKey type, const std::type_info& info) {
  // Compares the keys row by row; info serves only to name the type in the error.
  auto row = std::find_if(All().begin(), All().end(), [&](auto& entry) { return entry.ConfigType == type; });
  if (row == All().end()) throw std::logic_error(TypeName(info) + " has no row in ConfigRegistry");
  return *row;
}

}  // namespace Game::inline ConfigSystem
