#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Features/Rewards/Views/RewardItem.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Rewards {

// Says what windows show of a reward.
class GameRewardsFactory final {
 public:
  // Currencies, passengers, and cards of the run, in this order. Skins have a window of their own.
  RewardItems ItemsOf(const RewardData& reward) const;
  // What a run has earned: currencies, parts of guns, skins.
  RewardItems ItemsOf(const LevelRunRewardsService& run) const;

  RewardItem ItemOf(CurrencyType type, int64_t count) const;
  // A weapon part that is still to be drawn shows its rarity, where that is fixed.
  RewardItem ItemOf(const CurrencyReward& reward) const;
  // Nothing for an unknown id.
  std::optional<RewardItem> ItemOfWeaponPart(const std::string& id, int count = 1) const;
  std::optional<RewardItem> ItemOfSkin(const std::string& id) const;
  // The item on the colour of its rarity, without frame and studs: for small tiles and bright banners.
  RewardItem OnPlainGround(RewardItem item) const;

 private:
  using Grades = OrderedMap<BlockWeaponType, int>;  // that guns have after the cards so far

  std::optional<RewardItem> ItemOf(CardData& card, Grades& grades) const;
  void ShowWeapon(RewardItem& item, const BlockWeaponCardData& card, Grades& grades) const;
  std::string TextOf(const BuffInstance& buff) const;
  void SetRarity(RewardItem& item, int rarityIndex) const;

  Inject<IIconService> _iconService;
  Inject<ILocalizationService> _localizationService;
  Inject<ICardsService> _cardsService;
  Inject<IBlockConfigService> _blockConfigService;
  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<IPlayerWeaponPartBalanceService> _partBalanceService;
  Inject<IBlockWeaponEvoService> _evolutions;
  Inject<IPassengerUpgradeBalanceService> _passengerBalance;
  Inject<IHeroSkinService> _heroSkinService;
};

}  // namespace Game::inline Rewards
