/*
 * Plays the page where the train's stats are upgraded, through taps on a running game. The fixture
 * opens the page and offers short ways to its view, its service and the coins; each test sets the
 * coins it needs, buys, and compares levels, money and visible texts. Prices and bonuses are taken
 * from the first band of the config, so the expectations follow the table. Several tests depend on
 * short waits between taps, since they check what happens while an earlier purchase is still being
 * shown.
 */
#include "Engine/UI/Seen.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

struct TrainPageTest : InLobbyTest {
  TrainPageTest() { Open(PageId::TowerUpgrade); }

  // Fetched anew at each call, like the service and the wallet below, so the helpers still work
  // after Restart.
  TowerLevelingPageView& Page() { return *Get<TowerLevelingPanelController>().View(); }
  ITowerLevelingService& Leveling() { return Get<ITowerLevelingService>(); }
  BaseCurrencyService& Coins() { return Wallet(CurrencyType::SoftCurrency); }
  // The value of the stat is the index of its card, so the cards have to keep the order of the
  // enum. The wait follows the tap.
  void Buy(TowerStatType stat, float wait = 0.1f) { Tap(*Page().cards[size_t(stat)], wait); }
  const TowerLevelingConfigRow& Band() { return Get<IConfigService>().Get<TowerLevelingConfig>().levels[0]; }
  // The level starts at 1, so this counts purchases only from a new save.
  int Bought() { return Leveling().CurrentLevel() - 1; }
};

TEST_F(TrainPageTest, APurchaseIsAllOrNothingAndTheTotalEndsTrue) {
  Coins().SetAmount(5 * Band().price);
  player.Tap("x3");
  Buy(TowerStatType::Attack);
  EXPECT_EQ(Bought(), 3);
  EXPECT_EQ(Page().amountSelector->SelectedIndex(), 1);  // the last two of this stat can still be paid

  // Three more would cost three prices and only two are left, so nothing may be bought, not even
  // the two that could be paid.
  Buy(TowerStatType::Health, 0.4f);
  EXPECT_EQ(Bought(), 3);
  EXPECT_EQ(Coins().Amount(), 2 * Band().price);
  Escape();  // the offer of more coins

  player.Tap("x1");

  // No wait after the first tap, so the second purchase comes while the first is still fresh, and
  // the totals below must contain both.
  Buy(TowerStatType::Defense, 0);
  Buy(TowerStatType::Defense, 2);
  Escape();  // the first milestone's booster
  EXPECT_TRUE(player.Sees(FillText("{0}%", 100 + 3 * Band().atk)));
  EXPECT_TRUE(player.Sees(FillText("{0}%", 100 + 2 * Band().def)));
}

TEST_F(TrainPageTest, TheSecondHalfOfADoubleClickOpensNoOffer) {
  // Enough for exactly one upgrade, so the second tap of the pair can't be paid.
  Coins().SetAmount(Leveling().GetUpgradePrice(TowerStatType::Attack, 1));
  Buy(TowerStatType::Attack, 0);
  Buy(TowerStatType::Attack, 0.5f);
  EXPECT_EQ(Bought(), 1);
  EXPECT_FALSE(player.Sees(Localization::Shop::MORE_COINS));
  // Half a second later the same tap counts as a click of its own, and now the offer has to open.
  Buy(TowerStatType::Attack, 0.5f);
  EXPECT_TRUE(player.Sees(Localization::Shop::MORE_COINS));
}

TEST_F(TrainPageTest, MilestonesPayOnceAndARankIsShown) {
  const std::string skin = "head_rank_3";
  TowerLevelingConfigRow& band = EditTable<TowerLevelingConfig>(player.Services()).levels[0];
  band.firstMilestoneRewardBooster = BoosterType::none;
  band.firstMilestoneRewardSkin = skin;
  band.secondMilestoneRewardSkin = skin;  // who has it gets coins
  Coins().SetAmount(10000);
  Leveling().Upgrade(TowerStatType::Attack, 5);
  player.Wait(1);
  Escape();  // the window of the skin
  // Read after the first five upgrades and their reward, so only the next purchase counts in the
  // comparison below.
  const int64_t before = Coins().Amount();
  player.Tap(Localization::Common::MAX);
  Buy(TowerStatType::Defense, 1);
  // The skin is already owned from the first milestone, so the second pays its coins instead,
  // against five prices spent.
  EXPECT_EQ(Coins().Amount(), before - 5 * Band().price + Band().secondMilestoneRewardCoins);
  EXPECT_TRUE(player.Sees("Stoker-2"));
  EXPECT_FALSE(player.Sees("+0"));
  Buy(TowerStatType::Defense, 0.3f);
  EXPECT_TRUE(player.Sees(Localization::Common::MAX_LEVEL_REACHED));

  // The last five upgrades complete the rank, and the tap on the toolbar follows at once to try to
  // leave before the window opens.
  Buy(TowerStatType::Health);
  Tap(*Lobby().toolbarGroup->GetButton(PageId::Battle), 0.9f);
  EXPECT_EQ(Lobby().CurrentPageId(), PageId::TowerUpgrade) << "left before the rank was shown";
  EXPECT_TRUE(player.Sees(Localization::Common::NEW_RANK));
  EXPECT_TRUE(std::ranges::any_of(Get<SfxPlayer>().Playing(),
                                  [](SoundController* voice) { return voice->Key == "CharacterLevelUp"; }));
  const int64_t coins = Coins().Amount();
  // Coins that stay the same after a restart show that the milestones aren't paid a second time.
  Restart();
  EXPECT_EQ(Leveling().CurrentRank(), 2);
  EXPECT_EQ(Coins().Amount(), coins);
  EXPECT_TRUE(Get<IHeroSkinService>().IsOwned(skin));
}

TEST_F(TrainPageTest, TheNoteOfAPurchaseLiesOnNoNews) {
  // Goes by the object's path, because the words of the note depend on the purchase.
  auto isNoteSeen = [] {
    return std::ranges::any_of(FindVisibleTexts(), [](const VisibleText& text) {
      return text.path.find("InfoTooltipPanel") != std::string::npos;
    });
  };
  Coins().SetAmount(100'000);
  Buy(TowerStatType::Attack);
  EXPECT_TRUE(isNoteSeen());
  for (std::string_view news : {Localization::Boosters::NEW_ABILITY, Localization::Common::NEW_RANK}) {
    SCOPED_TRACE(news);
    // Buys the stats in turn and looks every 0.05 seconds, for up to 1.5 seconds a purchase, so
    // that the check comes as soon as the news appears, when a note could still be lying there.
    for (int purchase = 0; purchase < 15 && !player.Sees(news); ++purchase) {
      Buy(TowerStatType(purchase % 3), 0.05f);
      for (int look = 0; look < 30 && !player.Sees(news); ++look) player.Wait(0.05f);
    }
    ASSERT_TRUE(player.Sees(news));
    EXPECT_FALSE(isNoteSeen());
    player.Wait(1);
    Escape();
  }
}

TEST_F(TrainPageTest, TheWindowOfARankNeverOpensOverARun) {
  Coins().SetAmount(10000);
  // Upgrades through the service earn the rank without a tap, and the run is started before its
  // window has had time to open.
  for (const TowerStatLook& look : TowerStatLooks) Leveling().Upgrade(look.stat, 5);
  Lobby().ResetPage();
  Lobby().StartButton->Click();
  player.Wait(1.5f);
  EXPECT_FALSE(player.Sees(Localization::Common::NEW_RANK));
}

TEST_F(TrainPageTest, TheDragOfTheSelectorChoosesTheNearestAmount) {
  UpgradeAmountSelector& selector = *Page().amountSelector;
  const Vec2 first = selector.TabButton(0).ButtonRect().AreaInWindow().Center();
  const Vec2 step = selector.TabButton(1).ButtonRect().AreaInWindow().Center() - first;
  // 0.4 of a step is nearer to the first tab. The 2.9 steps further down reach beyond the third,
  // so the choice has to stop at index 2.
  player.Drag(first, first + step * 0.4f);
  EXPECT_EQ(selector.SelectedIndex(), 0);
  player.Wait(0.3f);
  player.Drag(first, first + step * 2.9f);
  EXPECT_EQ(selector.SelectedIndex(), 2);

  DesignItemUI& item = DesignItemUI::Add(Page());
  item.SetData(TowerLevelingIconConfig::GetConfig(BlockLevelingMilestoneType::HP).Sprite, 17, false);
  EXPECT_TRUE(player.Sees("17") && !item.IsActiveState());
  EXPECT_THROW(TowerLevelingIconConfig::GetConfig(BlockLevelingMilestoneType::None), std::out_of_range);
}

}  // namespace
}  // namespace Game
