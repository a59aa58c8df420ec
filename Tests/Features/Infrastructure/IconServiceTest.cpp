/*
 * Asks the icon service for the picture of each member of many enums and checks that it is among
 * the drawn pictures. Names and values come from MembersOf, so a new enum member is tested without
 * a change here and fails until it has a picture. The other tests compare the icons of reward
 * cards with known names and ask for rarities outside the lists. The services come from the train
 * fixture, with the icon service bound on top.
 */
#include "Engine/Data/Enum.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Infrastructure/IconService.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct IconServiceTest : TrainTest {
  IconServiceTest() { container->Bind<IconService, IIconService>(); }

  IIconService& Icons() { return Get<IIconService>(); }
};

TEST_F(IconServiceTest, EverythingThatHasAPictureHasADrawnOne) {
  // An empty picture name is accepted only for the four members that stand for no thing of their
  // own. A name that isn't empty must exist as a picture, even for those four.
  auto expectDrawn = [](std::string_view what, std::string_view name, std::string_view picture) {
    const bool isThing = name != "None" && name != "none" && name != "Random" && name != "EvolveInstalled";
    EXPECT_TRUE(picture.empty() ? !isThing : Pictures::Has(picture))
        << what << " " << name << ": " << picture;
  };
  // The enum type is deduced from the method pointer, so one call is enough for each enum. This
  // works only for getters that take nothing but the enum and return a string_view.
  auto expectAll = [&]<class E>(std::string_view what, std::string_view (IIconService::*icon)(E) const) {
    for (auto& member : MembersOf<E>()) expectDrawn(what, member.name, (Icons().*icon)(E(member.value)));
  };
  expectAll("currency", &IIconService::GetCurrencyIconForReward);
  expectAll("block", &IIconService::GetBlockViewSprite);
  expectAll("gun", &IIconService::GetWeaponPreview);
  expectAll("chip", &IIconService::GetWeaponChip);
  expectAll("part's buff", &IIconService::GetPlayerWeaponStatsIcon);
  for (auto& member : MembersOf<PlayerWeaponType>())
    expectDrawn("hand gun", member.name, Icons().GetPlayerWeaponIcon(PlayerWeaponType(member.value)));
  for (const auto& part : Get<IConfigService>().Get<PlayerWeaponBalanceConfig>().Parts)
    for (auto& size : MembersOf<PlayerWeaponPartIconSize>())
      EXPECT_TRUE(Pictures::Has(Icons().GetPlayerWeaponPart(part.ID, PlayerWeaponPartIconSize(size.value))))
          << part.ID << " " << size.value;
  // Ranks have no enum to walk through, so a few are sampled; 1000 stands far above the others and
  // must still give a picture.
  for (int rank : {1, 4, 7, 1000})
    for (auto icon : {&IIconService::GetPlayerWeaponRankIcon, &IIconService::GetPlayerWeaponRankFrame,
                      &IIconService::GetPlayerWeaponRankWithOutline})
      EXPECT_TRUE(Pictures::Has((Icons().*icon)(rank))) << "rank " << rank;
  expectAll("passenger", &IIconService::GetPassengerFullIcon);
  expectAll("head", &IIconService::GetPassengerHeadIcon);
  expectAll("buff", &IIconService::GetAllTowerBuffPreview);
  expectAll("target", &IIconService::GetBuffTargetIcon);
  expectAll("stage", &IIconService::GetStageIcon);
  for (auto& member : MembersOf<EnemyDropType>())  // the others look like their reward
    if (auto type = EnemyDropType(member.value); !EnemyDropTypeExtensions::IsRewardSlot(type))
      expectDrawn("drop", member.name, Icons().GetEnemyDropIcon(type));
  // Rarities are plain numbers from 0 to 4 here. Each of their four pictures must be named and
  // drawn, since a number is never one of the names that may go without.
  for (int rarity = 0; rarity < 5; ++rarity) {
    const RarityColorConfig& look = *Icons().GetRarityColorConfig(rarity);
    for (auto picture : {look.rarityBack, look.tileBack, look.wideBack, look.topRarityIcon})
      expectDrawn("rarity", std::to_string(rarity), picture);
  }
}

TEST_F(IconServiceTest, CardsOfARewardAreShownAsWhatTheyGive) {
  struct {
    CardType type;
    int index;
    std::string_view picture;
  } cases[] = {
      {CardType::Currency, int(CurrencyType::Gem), "icons/gem"},
      {CardType::Block, 4, "wagon-truck"},
      {CardType::BlockWeapon, int(BlockWeaponType::MachineGun), "gun-machine"},
      {CardType::AllTowerBuff, int(AllTowerBuffType::def), "icons/buff-def"},
      {CardType::PremiumBlock, 25, ""},
  };
  for (auto& [type, index, picture] : cases)
    EXPECT_EQ(Icons().GetRewardIcon(*CardDataFactory::CreateCard(type, index, 0)), picture);
}

TEST_F(IconServiceTest, RaritiesBeyondAListMeanItsNearestEnd) {
  auto chest = [&](int rarity) { return Icons().GetEnemyDropIcon(EnemyDropType::chest, rarity); };
  EXPECT_EQ(chest(-1), chest(0));
  // Without this line a service that gave one chest for all rarities would pass the two
  // comparisons around it.
  EXPECT_NE(chest(0), chest(2));
  EXPECT_EQ(chest(5), chest(4));
  EXPECT_EQ(Icons().GetRarityColorConfig(-1), Icons().GetRarityColorConfig(0));
  EXPECT_EQ(Icons().GetRarityColorConfig(99), Icons().GetRarityColorConfig(4));
}

}  // namespace
}  // namespace Game
