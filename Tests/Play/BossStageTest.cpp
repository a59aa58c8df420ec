/*
 * Plays boss stages and barricade battles, mostly by forcing a moment such as a kill, a power cut
 * or a lost train and then checking what the stage, the purse and the save make of it. The fixture
 * starts a run, jumps to the boss, continues after a kill and finds its way back to the lobby. Its
 * helpers look up the running stage and boss anew on each call, because a restart replaces them. A
 * second fixture puts two bosses on one route, and the last tests use the first fixture for
 * ordinary battles.
 */
#include <gtest/gtest.h>

#include <gmock/gmock.h>
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/LevelHud/BossHealthUI.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelInfoBarView.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Bullets/BaseBullet.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/BossSteps.hpp"

namespace Game {
namespace {

using enum EnemyBalanceType;

// `bind` lets a derived fixture add services to the player's program. Errors collected by the
// player fail the test at its end.
struct BossStageTest : testing::Test {
  explicit BossStageTest(std::function<void(Container&)> bind = {}) : player(std::move(bind)) {}
  void TearDown() override { EXPECT_THAT(player.Errors(), testing::IsEmpty()); }

  static BossStageController& Stage() { return *RunningStage<BossStageController>(); }
  // Valid only while a boss stage is running, so wait for that stage before calling it.
  static BaseBoss& Boss() { return *Stage().Boss(); }
  static int StageIndex() { return InGame<ILevelProgressService>()->CurrentStageIndex(); }
  static int64_t Owned(CurrencyType type) { return InGame<ICurrencyWallet>()->TryGet(type)->Amount(); }
  static KestrowGamePanel& Hud() { return *InGame<IGameUIHolder>()->GamePanel; }

  // A given stage is put into the route in the lobby, before the run starts. Without one the usual
  // route is played.
  void Start(std::shared_ptr<const IStageConfig> first = nullptr) {
    WaitForLobby(player);
    if (first) BeginRouteWith(player, std::move(first));
    player.Tap(Localization::MainUI::PLAY);
    player.WaitFor("the first stage", [] { return RunningStage<StageController>(); });
  }
  void JumpToBoss() {
    Start();
    // The boss stands one before the last stage, which is the final stop.
    InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex() - 1);
  }
  void WaitForFight() {
    player.WaitFor("the boss", [] { return RunningStage<BossStageController>() && Boss().IsReady(); });
    player.Wait(0.1f);
  }
  // Kills the program without warning and accepts the offer to continue. It returns when the boss
  // is ready again, so it fits only runs cut off in his stage.
  void ContinueAfterPowerCut() {
    player.Kill();
    player.Tap(Localization::Common::CONFIRM);
    WaitForFight();
  }
  // Confirms what stands in the way, for at most ten rounds of 1.5 seconds.
  void BackToLobby() {
    for (int i = 0; i < 10 && !player.Sees(Localization::MainUI::PLAY); ++i) {
      player.Wait(1.5f);
      if (player.Sees(Localization::Common::CONFIRM)) player.Tap(Localization::Common::CONFIRM);
    }
  }
  // What the level itself pays in gems, apart from the boss. The reward must contain gems, as the
  // result of Find() is used unchecked.
  static int LevelGems() {
    const RewardData level = RewardCellParser::Parse(
        InGame<IConfigService>()->Get<LevelRewardConfig>().GetReward(1)->RewardConfig);
    return *level.GroupCurrency().Find(CurrencyType::Gem);
  }

  Player player;
};

TEST_F(BossStageTest, AContinuedRunMeetsHisHolesAndHisFallCountsOnce) {
  JumpToBoss();
  WaitForFight();
  Boss().VisibleAim()->ForceKill();
  player.Wait(0.2f);
  ContinueAfterPowerCut();
  // He has three weak points of a third each. The first stays destroyed after the restart, the
  // second is the one in view, and 2/3 of his health is left.
  EXPECT_TRUE(Boss().damageAims[0]->IsDisabled());
  EXPECT_EQ(Boss().VisibleAim(), Boss().damageAims[1].Get());
  EXPECT_NEAR(Boss().HealthComponent().HealthNormalized(), 2.0 / 3, 0.02);

  int64_t gems = Owned(CurrencyType::Gem);
  const int bossGems = InGame<IPassengerUpgradeBalanceService>()->GetBossReward();
  auto cleanliness = [] {
    return InGame<IPlayerWeaponService>()->GetWeaponDirtiness(PlayerWeaponType::Revolver);
  };
  const float clean = cleanliness();
  // The first cut comes before the payment and the second after it. Both times he returns nearly
  // dead and falls again, yet the reward must come once.
  for (float afterHisFall : {0.1f, 1.3f}) {  // he pays after a second
    Boss().ForceKill();
    player.Wait(afterHisFall);
    EXPECT_EQ(Owned(CurrencyType::Gem), gems + (afterHisFall > 1 ? bossGems : 0));
    ContinueAfterPowerCut();
    EXPECT_LE(Boss().HealthComponent().Health(), 1) << "the first shot fells him";
    // The gun gets dirty at the end of the level, not with each return to the fight.
    EXPECT_EQ(cleanliness(), clean);
  }
  // His third fall. If he was paid for the second one, this adds nothing, and the reward is listed
  // once.
  Boss().ForceKill();
  player.Wait(1.1f);
  EXPECT_EQ(std::ranges::count(player.Services().Get<IBattleProgress>().Model().ReceivedLevelRewards,
                               LevelRewardPart::Boss),
            1);
  player.WaitFor("the final stop", [] { return !RunningStage<BossStageController>(); });
  // The level's own gems come on top only here, at the final stop, together with the dirt on the
  // gun.
  EXPECT_EQ(Owned(CurrencyType::Gem), gems + bossGems + LevelGems());
  EXPECT_LT(cleanliness(), clean);
}

TEST_F(BossStageTest, HitsOnAWeakPointEatItsShareOfHisBar) {
  JumpToBoss();
  WaitForFight();
  HealthComponent& point = Boss().VisibleAim()->HealthComponent();
  // Half of one of three points is a sixth of the whole bar: if his own health stands at 1, the
  // brass fill must stand at 1 - 0.5 / 3 = 0.833.
  point.SetHealth(point.FullHealth() / 2);
  player.Wait(0.02f);
  auto bars = Hud().BossHealthUI->Object().FindAllBelow<UIPicture>();
  // Compares by the picture shown, as several pictures lie below the bar.
  auto yellow = std::ranges::find(bars, &Pictures::Find("bar-fill-brass"), &UIPicture::Shown);
  ASSERT_NE(yellow, bars.end());
  EXPECT_NEAR((*yellow)->Amount(), Boss().HealthComponent().HealthNormalized() - 0.5 / 3, 1e-3);
}

TEST_F(BossStageTest, ClosingTheProgramSavesHisHealth) {
  JumpToBoss();
  WaitForFight();
  Boss().TakeDamage(std::make_shared<DamageData>(Boss().HealthComponent().FullHealth() * 0.2f));
  EXPECT_FALSE(Boss().HealthView()->healthBar->Object().IsActive());  // only that of the screen
  // Announces the closing before the power is cut, so the wound has to be in the save by then: a
  // hit of 20% leaves 0.8.
  player.Services().Get<App>().OnQuit();
  player.Wait(0.05f);
  ContinueAfterPowerCut();
  EXPECT_NEAR(Boss().HealthComponent().HealthNormalized(), 0.8, 0.02);
}

TEST_F(BossStageTest, AFreshRunMeetsAWholeBossThoughTheLastOneWasClosedAtItsResult) {
  JumpToBoss();
  WaitForFight();
  Boss().VisibleAim()->ForceKill();
  TrainBody().ForceKill();
  // The run is over but its result is not confirmed when the program dies. His wound must not
  // reach the next run.
  player.WaitFor("the result", [&] { return player.Sees(Localization::Common::CONFIRM); });
  player.Kill();
  JumpToBoss();
  // Read without waiting for the fight, before the hero can have hurt him.
  EXPECT_EQ(Boss().HealthComponent().HealthNormalized(), 1);
}

TEST_F(BossStageTest, HeComesWhenTwoOfTheSwarmAreLeftAndTheyDieWithHim) {
  // One of the six is removed without being killed and three are shot, which leaves two. The boss
  // must stay away while five, four or three are left.
  Start(BossWithSwarm({{.EnemyType = MediumMob, .Count = 6, .Speed = 1.1f}}));
  player.WaitFor("the swarm", [] { return Stage().GetAllEnemiesList().size() == 6; });
  Stage().GetAllEnemiesList().front()->Object().Destroy();  // one is lost
  player.Wait(0.1f);
  // Keeps the hero from killing raiders on his own and spoiling the count.
  for (const Ref<Healthable>& raider : Stage().GetAllEnemiesList()) raider->SetFullHealth(1e6f);
  for (int kills = 0; kills < 3; ++kills) {
    EXPECT_FALSE(Boss().Object().IsActive());
    Stage().GetAllEnemiesList().front()->ForceKill();
    player.Wait(0.6f);
  }
  EXPECT_TRUE(Boss().Object().IsActive());
  Engine::Run(Stage().ForceKillBoss(), "The test's kill");
  player.WaitFor("his death", [] { return !Boss().IsAlive(); });
  // Three shot and two fallen with him. Neither the lost one nor the boss counts.
  EXPECT_EQ(Stage().KilledCount(), 5);
  player.WaitFor("the next stage", [] { return StageIndex() == 1; });
}

TEST_F(BossStageTest, WhoFallsWithHimGoesOnOnlyAfterARevive) {
  JumpToBoss();
  WaitForFight();
  // The train falls first and the boss right after it. For three seconds nothing may move on, and
  // the revive then leads to the final stop.
  HitTrainDeadly();
  Boss().ForceKill();
  player.Wait(3);
  ASSERT_TRUE(RunningStage<BossStageController>());
  player.Tap(Localization::Revive::REVIVE);
  player.WaitFor("the final stop", [] { return !RunningStage<BossStageController>(); });
}

TEST_F(BossStageTest, AfterAReviveInHisEntranceOrAVolleyTheFightGoesOn) {
  // Two moments for the train to fall: as soon as he appears, and during his attack number 2.
  const std::function<bool()> moments[] = {[] { return Boss().Object().IsActive(); },
                                           [] { return Boss().bossAnimator->IsAttackStateNow(2); }};
  WaitForLobby(player);
  // Written in the lobby, before the run that uses it. It stays in place for both rounds.
  const_cast<LocationConfig*>(InGame<ILevelContext>()->Location)->Boss = "boss-nutcracker";
  for (const auto& moment : moments) {
    Start(BossWithSwarm({}));
    InGame<ILevelProgressService>()->ChangeStageIndex(1);  // the first stage offers no revive
    player.WaitFor("the moment", moment);
    InGame<TapAimService>()->SetAim({});
    HitTrainDeadly();
    player.Wait(3);
    // No marker of a shot may hang on the screen while the revive is offered.
    EXPECT_FALSE(Boss().gun->IsMarkerShown());
    player.Tap(Localization::Revive::REVIVE);
    WaitForFight();
    // Afterwards both sides must fight again: he marks a new volley, his bar is up, and the hero's
    // shots take health from him.
    player.WaitFor("his next volley", [] { return Boss().gun->IsMarkerShown(); });
    EXPECT_TRUE(Hud().BossHealthUI->IsShown());
    float health = Boss().HealthComponent().Health();
    player.WaitFor("the hero's shots", [&] { return Boss().HealthComponent().Health() < health; });
    InGame<TapAimService>()->SetAim({});
    // With the aim cleared, the target must be his visible weak point again.
    EXPECT_EQ(InGame<TapAimService>()->Target(), Boss().VisibleAim());
    GiveUp(player);
    BackToLobby();
  }
}

TEST_F(BossStageTest, LeavingOrLosingAtAnyMomentLeavesNothingBehind) {
  auto isVolley = [] {
    return Boss().bossAnimator->CurrentAnimationNormalizedTime() > 0.3f &&
           Boss().bossAnimator->IsAttackStateNow(2);
  };
  // The last moment kills him itself once he is ready and then reports true, so the run ends while
  // he is dying.
  const std::function<bool()> moments[] = {[] { return Boss().Object().IsActive(); }, isVolley,
                                           [] { return Boss().IsReady() && (Boss().ForceKill(), true); }};
  WaitForLobby(player);
  const_cast<LocationConfig*>(InGame<ILevelContext>()->Location)->Boss = "boss-nutcracker";
  // Six runs for three moments and two endings: run / 2 picks the moment, and an odd run loses
  // while an even one leaves. Run 3, for example, loses during a volley.
  for (int run = 0; run < 6; ++run) {
    SCOPED_TRACE(run);
    // Keeps a lack of energy from stopping one of the six starts.
    player.Services().Get<IEnergyService>().Add(5, true);
    auto boss = BossWithSwarm({});
    Start(boss);
    // The experience bar is up and the boss bar is not, so the run before has left the display in
    // order.
    EXPECT_TRUE(Hud().expBarView->Object().IsActive());
    EXPECT_FALSE(Hud().BossHealthUI->IsShown());
    player.WaitFor("the moment", moments[run / 2]);
    // Held over the end of the run, to see that it turns empty when his body is destroyed.
    Ref<SceneObject> body = Boss().Object();
    run % 2 ? TrainBody().ForceKill() : GiveUp(player);
    BackToLobby();
    EXPECT_FALSE(body);
    EXPECT_FALSE(player.Sees(Localization::Bosses::BOSS));
    EXPECT_EQ(player.Services().Get<IBattleProgress>().Model().LastBossSavedHp, 0);
    // This scene outlives the run, so a bullet left in it would stay in the lobby.
    for (auto& root : player.World().Scenes().Permanent().Roots())
      EXPECT_FALSE(root->FindBelow<BaseBullet>());
  }
}

TEST_F(BossStageTest, AnUnknownBossIsNamed) {
  WaitForLobby(player);
  const_cast<LocationConfig*>(InGame<ILevelContext>()->Location)->Boss = "boss-teapot";
  Task<LevelData*> level = InGame<ILevelFactory>()->CreateLevel(1);
  Wait over = level;
  // Loading runs as a task, so its exception is kept there until it is thrown again below. The
  // message must name the unknown boss.
  player.WaitFor("the level", [&] { return over.IsOver(); });
  ASSERT_TRUE(level.Core()->Failure());
  EXPECT_THAT([&] { std::rethrow_exception(level.Core()->Failure()); },
              testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("boss-teapot")));
}

// ---- a route with two of them

struct TwoBosses final : IInitializable {
  // Rewrites the routes while the program starts, so a continued run has the same stages as the
  // one cut off.
  void Initialize() override {
    using enum StageKey;
    // The bosses stand at indices 1 and 3, which the test below relies on.
    for (LevelStages& design : EditTable<LevelStagesConfig>(services).Stages)
      design.Stages = {enemy, boss, ticket, boss};
  }
  // Taken from the container that is current when this object is built.
  Container& services = *Container::Current();
};

struct TwoBossesTest : BossStageTest {
  // Passes the binding to the base fixture, whose player sets up the program with it.
  TwoBossesTest() : BossStageTest([](Container& services) { services.Bind<TwoBosses, IInitializable>(); }) {}
};

TEST_F(TwoBossesTest, OnlyTheWoundedIsHurtAndEachPaysOnce) {
  for (int attempt = 1; attempt <= 2; ++attempt) {
    SCOPED_TRACE(attempt);
    Start();
    // Skips the battle at index 0.
    InGame<ILevelStagesController>()->ForcePassToStage(1);
    for (int stage : {1, 3}) {
      SCOPED_TRACE(stage);
      player.WaitFor("his stage", [&] { return StageIndex() == stage; });
      WaitForFight();
      // Cut before he is wounded. At stage 3 this also shows that the first boss's wound and death
      // don't carry over to the second.
      ContinueAfterPowerCut();
      EXPECT_NEAR(Boss().HealthComponent().HealthNormalized(), 1, 0.02);
      Boss().VisibleAim()->ForceKill();
      player.Wait(0.2f);
      ContinueAfterPowerCut();
      // One of three weak points is gone. The margin leaves room for a few shots of the hero.
      EXPECT_NEAR(Boss().HealthComponent().HealthNormalized(), 2.0 / 3, 0.02);
      Boss().ForceKill();
    }
    player.WaitFor("the final stop", [] { return InGame<ILevelProgressService>()->IsLastStageNow(); });
    // The same total is expected after both attempts, so the second one must not pile its gems on
    // top of the first.
    EXPECT_EQ(Owned(CurrencyType::Gem),
              LevelGems() + 2 * InGame<IPassengerUpgradeBalanceService>()->GetBossReward());
    player.Kill();
    // Declines to continue, so that the next attempt is a new run.
    player.Tap(Localization::Common::CANCEL);
  }
}

// ---- battles

using BarricadeTest = BossStageTest;

TEST_F(BarricadeTest, TheBattleEndsOnlyAfterItsFallAndItsLootComesOnce) {
  // No raiders are spawned, so the tower is the only enemy, at index 0.
  Start(std::make_shared<EnemyStageData>(BarricadeType::EnemyTowerWithShooter, EnemySpawnConfig{}));
  auto& battle = *RunningStage<EnemyStageController>();
  auto& tower = dynamic_cast<EnemyTower&>(*battle.GetAllEnemiesList().at(0));
  // The hero can't fell it before it has shot.
  tower.SetFullHealth(1e6f);
  int64_t gears = Owned(CurrencyType::Gears), blueprints = Owned(CurrencyType::Blueprints);
  player.WaitFor("the halt", [&] { return battle.State() == EnemyStageState::battle; });
  // It must not shoot until the train has halted.
  EXPECT_EQ(TrainBody().HealthComponent().HealthNormalized(), 1);
  player.WaitFor("its shot", [] { return TrainBody().HealthComponent().HealthNormalized() < 1; });
  EXPECT_EQ(StageIndex(), 0);
  EXPECT_NEAR(tower.Object().Position().x, TrainBody().Object().Position().x, 0.05);
  // The tower is not counted as a kill at this point. Its loot arrives a little later.
  tower.ForceKill();
  EXPECT_EQ(battle.KilledCount(), 0);
  player.WaitFor("the loot", [&] {
    return Owned(CurrencyType::Gears) > gears && Owned(CurrencyType::Blueprints) > blueprints;
  });
  GiveUp(player);
  BackToLobby();
  const BarricadeBalanceData& loot =
      InGame<IConfigService>()->Get<BarricadeBalanceConfig>().Get(EnemyBarricadeType::BarricadeShooter);
  // Exactly one portion: leaving the run must neither add a second nor take the first away.
  EXPECT_EQ(Owned(CurrencyType::Gears), gears + loot.Gears);
  EXPECT_EQ(Owned(CurrencyType::Blueprints), blueprints + loot.Blueprints);
}

TEST_F(BarricadeTest, RaidersPassBetweenAFrontWallAndItsTower) {
  WaitForLobby(player);
  BeginRouteWith(player, std::make_shared<EnemyStageData>(BarricadeType::EnemyTower, EnemySpawnConfig{}));
  // The stop already stands in the lobby, so the wall can be added before the run begins.
  SceneObject& tower = InGame<ILevelContext>()->CurrentLevelStages[0]->stageStopObject->Object();
  SceneObject& wall = tower.AddChild("front-wall");
  wall.Add<FrontWall>();
  auto& front = wall.Add<SortingGroup>();
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the battle", [] { return RunningStage<EnemyStageController>(); });
  // The wall gets a layer of its own while the tower takes that of the back wall, which leaves
  // room for raiders between them.
  EXPECT_EQ(front.Order(), OrderInLayerConstants::FrontWall);
  EXPECT_EQ(tower.Get<SortingGroupComponent>().GetSortingOrder(), OrderInLayerConstants::BackWall);
}

TEST_F(BarricadeTest, ThirtyShootersLeaveNoBattleHangingForAFlamethrowerAndTheHero) {
  // Four kinds of seven and two with shields make thirty.
  std::vector<EnemiesGroup> groups;
  for (EnemyBalanceType kind : {ShooterBow, ShooterSpear, ShooterGun, FlyingShooter})
    groups.push_back({.EnemyType = kind, .Count = 7});
  groups.push_back({.EnemyType = EliteShooterShield, .Count = 2});
  Start(std::make_shared<EnemyStageData>(BarricadeType::None, EnemySpawnConfig{groups}));
  // Strong enough to outlast the shooters, so a stuck battle would show as a timeout and not as a
  // defeat.
  TrainBody().SetFullHealth(1e6f);
  InGame<IEnemyDropCurrency>()->SetEnabled(false);  // no cards
  InGame<IBlockWeaponService>()->CreateNewBlockWeaponAndAttach(BlockWeaponType::FlameThrower);
  // 77 marks the test's own hits, so that numbers from the hero and the flamethrower don't count.
  int shieldNumbers = 0;
  Connection numbers = InGame<EnemiesDamageNumbersService>()->OnNumberEffectCalled.Connect(
      [&](const DamagePtr& hit) { shieldNumbers += hit->Damage == 77; });
  // Ends when the stage changes, or after 90 seconds if someone is left whom neither weapon can
  // reach.
  for (int second = 0; second < 90 && StageIndex() == 0; ++second) {
    player.Wait(1);
    for (const Ref<Healthable>& target : Targets(InGame<TapAimService>()->AllEnemies()))
      if (auto* elite = dynamic_cast<BaseEnemy*>(target.Get()); elite && elite->HasUntappedShield())
        elite->AimHealthable->TakeDamage(std::make_shared<DamageData>(77.0f));
  }
  EXPECT_EQ(StageIndex(), 1);
  // Hits on an untapped shield must show their number too.
  EXPECT_GT(shieldNumbers, 0);
}

}  // namespace

}  // namespace Game
