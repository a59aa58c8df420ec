/*
 * Holds the list of converters and finds the one for a config entry. Download asks
 * SheetConverter::Of for the converter whose ConfigType equals the entry's, then hands it to the
 * downloader with the version. The list is built once, on first use, and isn't changed afterwards.
 */
#include "Scripts/Modules/ConfigSystem/ConfigSheetDownloader.hpp"

namespace Game::inline ConfigSystem {

// One line a table. Each function stands in the folder of its feature, beside this file.
const SheetConverter& SheetConverter::Of(const ConfigEntry& entry) {
  static const std::vector<SheetConverter> all = [] {
    std::vector<SheetConverter> converters;
// The extern declaration saves a header for each converter, but it names a function of this same
// namespace. A converter must therefore stand outside the anonymous namespace of its file, and a
// misspelt name shows up at link time, not at compile time.
#define CONVERTER(name)         \
  extern SheetConverter name(); \
  converters.push_back(name())
    CONVERTER(AbTestConfigConverter);
    CONVERTER(EnemyBalanceConverter);
    CONVERTER(EnemyDropBalanceConverter);
    CONVERTER(BarricadeBalanceConverter);
    CONVERTER(BossConverter);
    CONVERTER(PassengerBalanceConverter);
    CONVERTER(PassengerUnlockLevelsConverter);
    CONVERTER(PassengerUpgradeBalanceConverter);
    CONVERTER(SocialPassengersBalanceConverter);
    CONVERTER(PlayerWeaponBalanceConverter);
    CONVERTER(WeaponParamConverter);
    CONVERTER(LevelRewardConverter);
    CONVERTER(ExpLevelConverter);
    CONVERTER(TowerLevelingConverter);
    CONVERTER(LevelSequenceConverter);
    CONVERTER(LevelStagesConverter);
    CONVERTER(LevelEnemiesConverter);
    CONVERTER(BoosterBalanceConverter);
    CONVERTER(BuffConverter);
    CONVERTER(BlocksBalanceConverter);
    CONVERTER(BlocksProbabilityConverter);
    CONVERTER(CardsRarityBalanceConverter);
    CONVERTER(CurrencyRarityConfigConverter);
    CONVERTER(AbandonedChestsBalanceConverter);
    CONVERTER(FortuneWheelBalanceConverter);
    CONVERTER(FlipCoinBalanceConverter);
    CONVERTER(RerollConverter);
    CONVERTER(TakeAllConverter);
    CONVERTER(SlotMachineBalanceConverter);
    CONVERTER(GrabMachineBalanceConverter);
    CONVERTER(GrabMachinePatternBalanceConverter);
    CONVERTER(NewsStandBalanceConverter);
    CONVERTER(AdBreakBalanceConverter);
    CONVERTER(EnergyConverter);
    CONVERTER(CoinsForAdsConverter);
    CONVERTER(ShopConverter);
    CONVERTER(HeroSkinsConverter);
    CONVERTER(DailyRewardsConverter);
    CONVERTER(ReactorBalanceConverter);
    CONVERTER(ConversionConverter);
#undef CONVERTER
    return converters;
  }();
  // The first match wins, so two converters for one config type would leave the later one
  // unreachable.
  auto found = std::ranges::find(all, entry.ConfigType, &SheetConverter::ConfigType);
  if (found == all.end()) throw std::logic_error(entry.Name + " has no converter");
  // The reference points into the static list, so callers may keep it.
  return *found;
}

// Not a coroutine itself: if the entry has no converter, the exception leaves this call directly
// and not through the Task.
Task<ConfigEntry::Table> ConfigEntry::Download(ConfigSheetDownloader& downloader, int version) const {
  return downloader.GetConfig(SheetConverter::Of(*this), version);
}

}  // namespace Game::inline ConfigSystem
