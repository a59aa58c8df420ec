/*
 * Plays runs and lobby screens through a simulated player, to check that what was changed in the
 * lobby holds in the next battle and after a restart. The first test measures strength in one run,
 * changes upgrades, skin and dirt, and compares a second run with the first as ratios. The other
 * three pass a deal and a way to price its result to one helper, which restarts the program around
 * the saving frame and expects an unchanged total. Expected numbers mostly come from the balance
 * tables, so new balance needs few edits here.
 */
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

// What is bought in the lobby must reach the next run, and survive a power cut.
struct BetweenRunsTest : InLobbyTest {
  static constexpr auto Revolver = PlayerWeaponType::Revolver;

  // Absolute values of one run. They are compared only as ratios of two runs, so the base balance
  // cancels out.
  struct Strength {
    float health, defence, gun, hero;
  };

  // With a wagon and a gun that join on the way.
  Strength MeasureARun() {
    Open(PageId::Battle);
    Lobby().StartButton->Click();
    Ref<PassengerWeapon> hero;
    // The gun may not exist yet when the battle opens. The condition assigns on purpose and keeps
    // what it found.
    player.WaitFor("the hero's gun", [&] {
      return bool(hero = Get<ITowerHolder>().Tower->Object().FindBelow<PassengerWeapon>());
    });
    SeatInNewWagon({});
    // Created after the battle has begun, so its attack shows whether bonuses also reach guns that
    // join late.
    const BlockWeapon& gun =
        *Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(BlockWeaponType::Rocket);
    const HealthComponent& body = TrainBody().HealthComponent();
    // Plain copies, taken before the run is left, because the objects behind them belong to that
    // run.
    const Strength strength{body.FullHealth(), body.Def(), gun.Stats.AttackPower.Value(),
                            hero->Stats.AttackPower.Value()};
    player.Wait(0.5f);
    GiveUp(player);
    WaitForLobby(player);
    player.Wait(1);
    return strength;
  }

  // Kills before and after the end of the frame in which the deal is saved. `worth` prices money and goods
  // together.
  void KillDuring(const std::function<void()>& deal, const std::function<int64_t()>& worth) {
    // The deal runs once in each round, so it has to work again from the state the round before
    // left behind.
    for (int frames : {0, 1}) {
      SCOPED_TRACE(FillText("{0} frames after the click", frames));
      deal();
      // Taken after the deal, so this check alone would also pass if the deal did nothing. The
      // callers check that it took place.
      const int64_t before = worth();
      for (int frame = 0; frame < frames; ++frame) player.Wait(0.001f);
      Restart();
      EXPECT_EQ(worth(), before);
    }
  }

  InventoryPlayerWeaponPanelView& OpenGun() {
    Open(PageId::Inventory);
    Tap(*Get<InventoryPanelController>().View()->weaponItems[0]);
    return *Get<InventoryPlayerWeaponPanelController>().View();
  }
  // The cards must stand in the order of the enum, as its value is the index.
  BaseButton& Card(TowerStatType stat) {
    return *Get<TowerLevelingPanelController>().View()->cards[size_t(stat)];
  }
  IPlayerWeaponService& Guns() { return Get<IPlayerWeaponService>(); }
  ITowerLevelingService& Leveling() { return Get<ITowerLevelingService>(); }
  const TowerLevelingConfigRow& Band() { return Get<IConfigService>().Get<TowerLevelingConfig>().levels[0]; }
};

TEST_F(BetweenRunsTest, UpgradesSkinsAndDirtChangeTheNextRunByWhatTheirScreensSay) {
  LetGunsGetDirty();
  // Set before the first run, so both runs use the same table. Two different numbers keep damage
  // and health from being mistaken for each other.
  for (HeroSkinItemConfig& skin : EditTable<HeroSkinsConfig>(player.Services()).Items)
    skin.DamageBonusPercent = 2, skin.HealthBonusPercent = 3;
  const Strength bare = MeasureARun();
  // It is a divisor further down.
  ASSERT_GT(bare.defence, 0);

  // Exactly the price of the four taps below.
  Wallet(CurrencyType::SoftCurrency).SetAmount(4 * Band().price);
  Open(PageId::TowerUpgrade);
  for (TowerStatType stat :
       {TowerStatType::Attack, TowerStatType::Attack, TowerStatType::Defense, TowerStatType::Health})
    Tap(Card(stat));
  player.Wait(2);
  // Steps add up within one stat: if a step gave 5, two attack steps would make 110.
  const int attack = 100 + 2 * Band().atk, defence = 100 + Band().def, health = 100 + Band().hp;  // percent
  for (int percent : {attack, defence, health}) EXPECT_TRUE(player.Sees(FillText("{0}%", percent)));

  Get<IHeroSkinService>().Unlock("body_rank_2");  // it counts though it isn't worn
  Get<IToolbarService>().GoToInventorySkins(HeroSkinCategory::Body);
  player.Wait(0.3f);
  // Every skin got the same bonuses above, so the texts expected here don't depend on which skin
  // the second cell holds.
  Tap(Get<InventoryPanelController>()
          .View()
          ->skinsPanel->gridRoot->Content()
          .Object()
          .Child(1)
          .Get<BaseButton>());
  EXPECT_TRUE(player.Sees("+2%") && player.Sees("+3%"));
  Open(PageId::Battle);

  while (Guns().GetWeaponDirtiness(Revolver) > 30) Guns().ApplyBattlePollution();
  // The value falls as the gun gets dirtier, so the loop has just brought it to 30 or less, the
  // band that costs 20%.
  InventoryPlayerWeaponPanelView& panel = OpenGun();
  Tap(*panel.cleanupButton);
  Tap(*panel.playerWeaponCleanupPanel->InfoButton);
  EXPECT_TRUE(player.Sees("0-30%") &&
              player.Sees(WithColor("-20%", PlayerWeaponUIConst::PlayerWeaponStateNegativeColorHex)));
  Escape(), Escape(), Escape();

  // Upgrade and skin multiply: 110% health with a 3% skin gives 1.1 * 1.03 = 1.133. Defence has no
  // skin bonus, and the hero's gun changes by its dirt alone, to 0.8.
  const Strength grown = MeasureARun();
  EXPECT_NEAR(grown.health / bare.health, health / 100.0 * 1.03, 1e-4);
  EXPECT_NEAR(grown.defence / bare.defence, defence / 100.0, 1e-4);
  EXPECT_NEAR(grown.gun / bare.gun, attack / 100.0 * 1.02, 1e-4);
  EXPECT_NEAR(grown.hero / bare.hero, 0.8, 1e-4);
}

TEST_F(BetweenRunsTest, APowerCutKeepsPriceUpgradeAndMilestoneTogether) {
  constexpr int MilestoneLevel = 11;  // the second one, which pays coins
  const int price = Band().price;
  KillDuring(
      [&] {
        // The second round needs the low level again.
        Leveling().ResetTowerLeveling();
        Wallet(CurrencyType::SoftCurrency).SetAmount(10 * price);
        // Five steps, four more and the click below use up the ten prices in the wallet and lead
        // from level 1 to 11.
        Leveling().Upgrade(TowerStatType::Attack, 5);
        Leveling().Upgrade(TowerStatType::Health, 4);
        Get<IToolbarService>().GoTo(PageId::TowerUpgrade);
        player.Wait(0.3f);
        Card(TowerStatType::Health).Click();
        ASSERT_EQ(Leveling().CurrentLevel(), MilestoneLevel);
      },
      [&] {
        // Adds back the price of each level and takes off the milestone's coins. At a price of 100
        // and a reward of 300, level 10 with 100 coins is worth 1100, and so is level 11 with 300
        // coins. If only a part of the deal were saved, the sum would differ.
        const int level = Leveling().CurrentLevel();
        return Wallet(CurrencyType::SoftCurrency).Amount() + level * price -
               (level >= MilestoneLevel ? Band().secondMilestoneRewardCoins : 0);
      });
  // A deal undone as a whole would have the same worth, so the level is checked too.
  EXPECT_EQ(Leveling().CurrentLevel(), MilestoneLevel);
}

TEST_F(BetweenRunsTest, APowerCutKeepsRecycledPartsOrTheirGears) {
  auto stored = [&] { return int64_t(Guns().GetNotAppliedWeaponParts(Revolver).size()); };
  // A stored part counts as the gears it yields: at 5 gears, one part and 20 gears equal no part
  // and 25 gears.
  KillDuring(
      [&] {
        Guns().AddWeaponPart("revolver_2_common");
        Tap(*OpenGun().recycleButton);
        RecyclePopUp& recycling = Get<RecyclePopUpController>().View();
        Tap(*recycling.recycleAllButton);
        recycling.confirmRecyclePopUp->confirmButton->Click();
      },
      [&] { return Wallet(CurrencyType::Gears).Amount() + stored() * Guns().GetPartRecycleGears(0); });
  EXPECT_EQ(stored(), 0);
}

TEST_F(BetweenRunsTest, APowerCutKeepsARankOrItsBlueprints) {
  // Filled by the deal and read by the pricing. An unrecorded rank makes at() throw instead of
  // counting as free.
  std::map<int, int64_t> spentUpTo{{1, 0}};  // by rank
  Wallet(CurrencyType::Gears).SetAmount(10'000'000);
  Wallet(CurrencyType::Blueprints).SetAmount(10'000);
  KillDuring(
      [&] {
        InventoryPlayerWeaponPanelView& panel = OpenGun();
        // The slots are brought to their maximum before the rank is raised. Nothing resets the
        // rank, so the second round climbs from where the first one ended.
        if (!Guns().AreAllSlotsMaxLevel(Revolver)) Tap(*panel.MaxEnhanceButton);
        const int rank = Guns().GetWeaponRank(Revolver);
        // Asked before the click, while the cost still belongs to the old rank.
        spentUpTo[rank + 1] = spentUpTo.at(rank) + Guns().GetRankUpgradeCost(Revolver);
        panel.RaiseRankButton->Click();
        ASSERT_EQ(Guns().GetWeaponRank(Revolver), rank + 1);
      },
      [&] {
        const int rank = Guns().GetWeaponRank(Revolver);
        // Runs with each pricing, so the shotgun must agree with the rank both before and after
        // the restart.
        EXPECT_EQ(Guns().IsWeaponOpen(PlayerWeaponType::Shotgun),
                  rank >= Guns().GetWeaponToOpenRank(Revolver));
        return Wallet(CurrencyType::Blueprints).Amount() + spentUpTo.at(rank);
      });
}

}  // namespace
}  // namespace Game
