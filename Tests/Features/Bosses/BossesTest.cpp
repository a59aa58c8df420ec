/*
 * Puts the bosses of the view table, one at a time, in front of a train in a simulated world and
 * checks their attacks, sounds, weak points, saved health and the damage they take. The fixture
 * makes a boss through the factory and keeps him. Send places him and starts his entrance, Bring
 * also waits until he is ready, and Step or Watch then play the fight frame by frame. The helpers
 * that hit, listen or read health use the boss made last, so he has to exist before they are
 * called. The last two tests need no road and check the balance table alone.
 */
#include <gtest/gtest.h>

#include <gmock/gmock.h>
#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/Bosses/BossFactory.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/DamageNumbers/DamageNumberObject.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponPartCombatApplier.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Features/Weapons/Targeting/IWeaponTargetAssignmentService.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"
#include "Tests/Silent.hpp"

namespace Game {
namespace {

// Googletest builds a new fixture object for each test, so the road, the recorded console lines
// and the boss are shared by the helper calls of one test only.
struct BossesTest : testing::Test {
  // Plenty of health lets the train stand the blows of several bosses in a row within one test.
  BossesTest() { road.Train().TowerHealthable->SetFullHealth(100000); }

  const BossViewConfigList& Rows() { return road.Get<IBossFactory>().ViewConfigs(); }
  // Replaces the boss of the test. The old object is destroyed first, then frames run until the
  // creating task is over, since it can't finish while the world stands still. The reference holds
  // until the next Create, Send or Bring.
  BaseBoss& Create(const BossViewConfig& row) {
    if (boss) boss->Object().Destroy();
    Task<BaseBoss*> task =
        road.Get<IBossFactory>().CreateBoss(*road.Get<ILevelContext>().CurrentLevel, 1, row, true);
    while (!task.IsOver()) road.world.Frame();
    // A failure has to be looked at before the value is taken. Throwing it again here fails the
    // test with the task's own exception.
    if (task.Core()->Failure()) std::rethrow_exception(task.Core()->Failure());
    boss = task.Core()->value.value();
    return *boss;
  }
  // Doesn't wait for him: the caller's own frames play the entrance. He is placed, switched on and
  // given his target before Appearance starts.
  void Send(const BossViewConfig& row) {
    Create(row).Object().Move({6, 0});
    boss->Object().SetActive(true);
    boss->Target = road.Train().Object();
    boss->Appearance();
  }
  // Until he is ready, without an attack yet.
  BaseBoss& Bring(const BossViewConfig& row) {
    Send(row);
    // The limit of 600 frames turns a boss who never gets ready into a failed check instead of an
    // endless loop. AttackCheck isn't called here, while Step does call it.
    for (int frame = 0; frame < 600 && !boss->IsReady(); ++frame) boss->Move(), road.world.Frame();
    EXPECT_TRUE(boss->IsReady());
    road.world.Run(0.7f);
    return *boss;
  }
  BaseBoss& Bring(std::string_view name) { return Bring(Rows().Get(name)); }
  // One frame of the fight. He moves, on frames divisible by three he may start an attack, and
  // then world and sound go on by one frame. The sound has to be advanced by hand, or the places
  // of the voices would fall behind the game clock they are compared with.
  void Step() {
    boss->Move();
    if (road.world.Clock().Frame() % 3 == 0) boss->AttackCheck(road.Train().TowerHealthable.Get());
    road.world.Frame();
    road.audio.Advance(Clock::FrameLength);
  }
  // The damage is a share of the boss's full health, also when the target is one of his weak
  // points: with 1000 health, a part of 0.34 hits for 340. The short run afterwards gives the hit
  // a moment to take effect before the test looks.
  void Hit(Healthable& target, float part) {
    target.TakeDamage(std::make_shared<DamageData>(boss->HealthComponent().FullHealth() * part));
    road.world.Run(0.05f);
  }
  float Health() const { return boss->HealthComponent().HealthNormalized(); }
  // Index of the weak point that is open now, found by comparing pointers, or -1 if the visible
  // one isn't in the list.
  int OpenAim() const {
    auto found = std::ranges::find(boss->damageAims, boss->VisibleAim(), &Ref<AimHealthable>::Get);
    return found != boss->damageAims.end() ? int(found - boss->damageAims.begin()) : -1;
  }
  // Counts by rank, so kinds that stand after Error in the enum count too.
  int Errors() const {
    return int(
        std::ranges::count_if(console.Lines(), [](auto& line) { return line.kind >= ConsoleKind::Error; }));
  }

  // State is the last one seen before he went back to idle. The time runs in game seconds from the
  // frame on which he was first seen out of idle, and stays 0 if nothing hit.
  struct Attack {
    std::string state;
    std::vector<float> hits;  // before armour
    double firstHitAfter = 0;
  };
  // The next attacks. One begins when he leaves his idle pose.
  std::vector<Attack> Watch(size_t count) {
    std::vector<Attack> attacks;
    double began = 0;
    Healthable& train = *road.Train().TowerHealthable;
    // A hit is booked on the newest attack, so one must have begun before the train is hurt.
    Connection hits = train.HealthComponent().OnDamage.Connect([&] {
      if (attacks.back().hits.empty()) attacks.back().firstHitAfter = road.world.Clock().GameTime() - began;
      attacks.back().hits.push_back(train.DamageComponent().LastDisplayDamage());
    });
    // Five seconds are allowed per attack, so Watch(2) gives up after ten and may return fewer
    // than asked. An idleSince of 0 or more means he was idle on the last look, -1 that an attack
    // is running.
    for (double idleSince = 0, end = road.world.Clock().GameTime() + 5.0 * double(count);
         road.world.Clock().GameTime() < end;) {
      Step();
      double now = road.world.Clock().GameTime();
      std::string_view state = boss->bossAnimator->StateNow();
      if (state == "idle") {
        if (idleSince < 0) idleSince = now;
        // One more second of idling lets late hits still be counted. If he attacks again within
        // it, the size no longer equals count and the watch goes on to its time limit, so the list
        // can also be longer than asked.
        if (attacks.size() == count && now > idleSince + 1) break;
        continue;
      }
      // Only the first frame after idle finds a value of 0 or more and opens an entry. The
      // exchange leaves -1, so later frames of the same attack just update its state.
      if (std::exchange(idleSince, -1) >= 0) attacks.emplace_back(), began = now;
      attacks.back().state = state;
    }
    return attacks;
  }
  // Attack flows win over the other two sources. Without them the sound config is used if it has
  // entries, and then it needs at least two, as the second one is taken.
  static SoundType BlowSound(const BossViewConfig& row) {
    if (!row.AttackFlows.empty()) return row.AttackFlows[0].SoundType;
    return row.AttackSoundConfig.empty() ? row.AttackSound.SoundType : row.AttackSoundConfig[1].SoundType;
  }
  // The sound of his blow, also while it waits.
  SoundController* Blow() {
    // Voices carry the enum name of their sound as key, so the type is turned into its name for
    // the search. The result is null when no such voice plays.
    std::string name = EnumName(BlowSound(boss->ViewConfig()));
    auto playing = road.Get<SfxPlayer>().Playing();
    auto found = std::ranges::find_if(
        playing, [&](SoundController* voice) { return voice->Key == name && voice->IsPlaying(); });
    return found != playing.end() ? *found : nullptr;
  }
  // Keeps the last character of each state name, so "attack0" followed by "attack1" gives "01".
  // Indexes therefore have to be single digits.
  std::string NextAttacks(size_t count) {
    std::string indexes;
    for (const Attack& attack : Watch(count)) indexes += attack.state.back();
    return indexes;
  }

  // Declared before the road, so errors written while the road is being built are counted as well.
  ConsoleRecorder console;
  // One test binds this object into the road's container. Members are destroyed in reverse order,
  // so it outlives the road that refers to it.
  AbFlags withoutTaps{AbFeature::NoTapAim};
  TrainOnRoad road;
  // Empty until the first Create, which checks it before destroying the old boss.
  Ref<BaseBoss> boss;
};

// Runs against the bare train first and then with four wagons more. A boss who picks at random is
// watched for four attacks instead of two, which gives both kinds a better chance to appear.
TEST_F(BossesTest, EachAttackWarnsAndEachBlowIsOneHit) {
  for (int wagons : {0, 4}) {
    for (int i = 0; i < wagons; ++i) road.AddWagon(2);
    road.world.Run(1);
    for (const BossViewConfig& row : Rows().Bosses) {
      Bring(row);
      std::vector<Attack> attacks = Watch(row.AttackFlowMode == AttackFlowMode::Random ? 4 : 2);
      ASSERT_GE(attacks.size(), 2u) << row.Drawing;
      for (const Attack& attack : attacks) {
        SCOPED_TRACE(fmt::format("{} {} against {} blocks", row.Drawing, attack.state, wagons + 1));
        bool isMilitary = row.Class == BossClass::MilitaryBoss;
        // Comparing whole vectors checks the number and the strength of the hits at once. The
        // close blow is one hit, and it is attack1 for the military boss but attack0 for the
        // others. Any other attack is a salvo of four equal hits from him, or three from the
        // others.
        if (attack.state == (isMilitary ? "attack1" : "attack0"))
          EXPECT_EQ(attack.hits, std::vector{boss->attacker->CloseAttackPower});
        else
          EXPECT_EQ(attack.hits, std::vector(isMilitary ? 4 : 3, boss->attacker->DistantAttackPower));
        // An attack that never hit has 0 here and fails too.
        EXPECT_GE(attack.firstHitAfter, 0.8);
      }
      EXPECT_FALSE(boss->gun && boss->gun->IsMarkerShown());
    }
  }
  EXPECT_EQ(Errors(), 0);
}

// The loudest moment of a clip, in seconds from its start.
double StrikeOf(SoundData& sound) {
  ClipReader reader(sound.AudioClip.Get(), 0);
  // A window of a hundredth of a second: at a rate of 48000 that is 480 frames.
  const int window = reader.Clip().Rate() / 100;
  std::vector<StereoFrame> frames(static_cast<size_t>(window));
  double strike = 0;
  // Reading ends at the first window that isn't filled, so a shorter rest at the end is left out.
  for (float loudest = 0; reader.Read(frames.data(), window, false) == window;) {
    float power = 0;
    for (StereoFrame frame : frames) power += frame.left * frame.left + frame.right * frame.right;
    // Place already stands behind the window just read, so its length is taken off: at a rate of
    // 48000, a place of 48480 gives a strike at 1.0 seconds. Of equally loud windows the first one
    // wins.
    if (power > loudest) loudest = power, strike = double(reader.Place() - window) / reader.Clip().Rate();
  }
  return strike;
}

TEST_F(BossesTest, EachBlowIsHeardWhenItLands) {
  road.AddWagon(2);
  double hit = 0;
  TowerHealthable& train = *road.Train().TowerHealthable;
  // Only hits as strong as the close blow set the time, so salvos in between are ignored.
  Connection hits = train.HealthComponent().OnDamage.Connect([&] {
    if (train.DamageComponent().LastDisplayDamage() == boss->attacker->CloseAttackPower)
      hit = road.world.Clock().GameTime();
  });
  for (const BossViewConfig& row : Rows().Bosses) {
    Send(row);
    // The crab's row says when his sound begins, the others wait for the strike in it.
    double strike =
        row.AttackSound.Delay > 0 ? 0 : StrikeOf(*road.Get<ISoundConfigProvider>().Get(BlowSound(row)));
    for (std::string_view blow : {"first", "second"}) {
      SCOPED_TRACE(fmt::format("{} {}", row.Drawing, blow));
      hit = 0;
      // Waits up to 3600 frames for the next close blow, as hit was just set back to 0. The six
      // frames after it let a sound that begins with the hit get going.
      for (int frame = 0; frame < 60 * 60 && hit == 0; ++frame) Step();
      for (int frame = 0; frame < 6; ++frame) Step();
      ASSERT_TRUE(Blow());
      // Counts back to when the clip began. A voice one second into its clip at pitch 2 has played
      // for half a second. A clip begun at 10.0 with its strike at 0.4 must meet a hit at 10.4,
      // give or take 0.05.
      double began = road.world.Clock().GameTime() - Blow()->Place() / Blow()->Pitch;
      EXPECT_NEAR(began + strike, hit, 0.05);
    }
  }
}

TEST_F(BossesTest, ABlowThatIsBrokenOffIsNotHeard) {
  road.AddWagon(2);
  for (const BossViewConfig& row : Rows().Bosses) {
    // A damage of 1.0 takes his full health, 0.51 a little more than half of it.
    for (float damage : {1.0f, 0.51f}) {
      if (damage < 1 && row.AttackFlows.empty()) continue;  // no weak point breaks his attacks
      SCOPED_TRACE(fmt::format("{} {}", row.Drawing, damage));
      Send(row);
      for (int frame = 0; frame < 60 * 60 && !Blow(); ++frame) Step();
      for (int frame = 0; frame < 20; ++frame) Step();
      ASSERT_TRUE(Blow());
      // The voice exists but is still at its start 20 frames later, so it is waiting and hasn't
      // been heard yet. Without this the test could break off a blow that already sounds.
      ASSERT_EQ(Blow()->Place(), 0);
      Hit(*boss, damage);
      EXPECT_FALSE(Blow());
    }
  }
}

TEST_F(BossesTest, EachPlaceHasOneWhoseWeakPointsLieInThePictureAndKillHim) {
  for (const LocationConfig& place : LocationsConfig::Load().Locations)
    EXPECT_NO_THROW(Rows().Get(place.Boss));
  for (const BossViewConfig& row : Rows().Bosses) {
    SCOPED_TRACE(row.Drawing);
    Bring(row);
    // Weak points open in the order of the row, and each one broken costs an equal share of
    // health. With three of them his health is 1, then 0.667, then 0.333 before each hit, and the
    // last one kills him.
    for (int index = 0; index < int(row.WeakPoints.size()); ++index) {
      ASSERT_EQ(OpenAim(), index);
      EXPECT_NEAR(Health(), 1 - float(index) / float(row.WeakPoints.size()), 1e-4);
      EXPECT_LT(boss->VisibleAim()->Object().Position().x, 7);
      // A hit for 10.1% of his full health breaks the point, yet he loses a whole share. The pause
      // gives the next point time to open before the following round asks for it.
      Hit(*boss->VisibleAim(), 0.101f);
      road.world.Run(0.8f);
    }
    EXPECT_FALSE(boss->IsAlive());
    EXPECT_TRUE(boss->bossAnimator->IsInDeathStateNow());
  }
  EXPECT_EQ(Errors(), 0);
}

TEST_F(BossesTest, HeCanCallForRaidersInAnySkin) {
  Create(Rows().Get("boss-satellite"));
  EXPECT_EQ(boss->attacker->SpawnEnemiesManually(2, {9, 0}), nullptr);  // nobody listens
  std::vector<std::tuple<int, float, int>> calls;
  boss->SetCallbackForEnemiesSpawner([&](int level, Vec3 place, int skin) -> MovableEnemy* {
    calls.emplace_back(level, place.x, skin);
    return nullptr;
  });
  // The listener gets level and place as they were given, and -1 as the skin. It may answer with
  // null, as it does here.
  boss->attacker->SpawnEnemiesManually(2, {9, 0});
  EXPECT_THAT(calls, testing::ElementsAre(std::tuple(2, 9.0f, -1)));
}

TEST_F(BossesTest, AWeakPointThatOtherDamageHasPassedPaysNothing) {
  Bring("boss-satellite");
  // This boss has three weak points worth a third each. Losing 0.7 at once passes the marks at
  // 0.333 and 0.667, so the third is open. Health stays at 0.3 because the two that were passed
  // take nothing more.
  Hit(*boss, 0.7f);
  EXPECT_EQ(OpenAim(), 2);
  EXPECT_NEAR(Health(), 0.3, 1e-4);
  EXPECT_TRUE(boss->damageAims[0]->IsDisabled() && boss->damageAims[1]->IsDisabled());
}

TEST_F(BossesTest, ASavedHealthBringsHisHolesAndHisLaterAttacks) {
  float& saved = road.Get<IBattleProgress>().Model().LastBossSavedHp;
  // Saved in points of health, not as a share, and set before Bring because a new boss starts from
  // it. A fifth is less than the last third, so he comes with his first two points gone.
  saved = road.Get<IBossBalanceService>().GetHealth(1) * 0.2f;
  Bring("boss-flask");
  EXPECT_EQ(OpenAim(), 2);
  EXPECT_TRUE(boss->damageAims[0]->IsDisabled() && boss->damageAims[1]->IsDisabled());
  EXPECT_EQ(NextAttacks(2), "11");
  // A saved health above his full one is cut down to it.
  saved = 1e9f;
  EXPECT_EQ(Create(Rows().Get("boss-flask")).HealthComponent().HealthNormalized(), 1);
}

TEST_F(BossesTest, EveryTapGoesToTheWeakPointWhichPaysOnce) {
  auto& aim = road.Get<TapAimService>();
  Bring("boss-satellite");
  MovableEnemy& raider = road.AddRaider(EnemyBalanceType::MiniMobAxe, 3);
  aim.UpdateTargets({raider});
  aim.SetAim(raider.DamageColliderComponent().DamageableTransform().Position().XY());
  // The boss joins the targets while the raider is still aimed at. Then the tap lands far from
  // both and the raider dies, and the aim must still end on the open weak point.
  aim.UpdateTargets({raider, *boss});
  aim.SetAim({-50, 50});
  raider.ForceKill();
  ASSERT_EQ(aim.Target(), boss->VisibleAim());
  aim.ResetAim();  // a revive
  aim.SetAim({});
  // The hit is larger than the 0.101 that breaks a point elsewhere, but exactly one third is paid.
  // The aim is then empty until another point opens.
  Hit(*aim.Target(), 0.2f);
  EXPECT_NEAR(Health(), 2.0 / 3, 1e-4);
  EXPECT_FALSE(aim.Target());
}

TEST_F(BossesTest, TheFlaskLoopsAndANewWeakPointBreaksOnlyTheRunningAttack) {
  Bring("boss-flask");
  EXPECT_EQ(NextAttacks(2), "01");
  // Each hit of 0.34 is slightly more than a third, so the first passes the mark at 0.333 and the
  // second, with 0.68 in sum, the one at 0.667. The first comes while he idles, so the next attack
  // must still land its three hits.
  Hit(*boss, 0.34f);  // between two attacks
  std::vector<Attack> attacks = Watch(1);
  EXPECT_EQ(attacks.at(0).hits.size(), 3u);
  while (!boss->bossAnimator->IsAttackStateNow(1)) Step();
  // Taken after the attack has started but before he is hit, so equal health 110 frames later
  // means that none of its blows landed.
  float health = road.TrainHealth();
  Hit(*boss, 0.34f);
  EXPECT_FALSE(boss->gun->IsMarkerShown());
  for (int frame = 0; frame < 110; ++frame) Step();
  EXPECT_EQ(road.TrainHealth(), health);
}

TEST_F(BossesTest, TheNutcrackerChoosesByTheTrainAndHisWeakPoint) {
  Bring("boss-nutcracker");
  EXPECT_EQ(NextAttacks(2), "20");
  road.AddWagon(2);
  EXPECT_EQ(NextAttacks(3), "010");
  // If the pattern 0, 1, 0 simply went on, 1 would come next. The 0 shows that the lost health
  // changed his choice.
  Hit(*boss, 0.7f);
  EXPECT_EQ(NextAttacks(1), "0");
}

TEST_F(BossesTest, AMissingClipIsToldOnceAndTheOtherAttacksGoOn) {
  // A copy, so the shared table keeps its own row.
  BossViewConfig row = Rows().Get("boss-flask");
  row.AttackFlows[1].AttackIndex = 7;
  Bring(row);
  // Only the first three are compared, because Watch may return a different number than four. The
  // broken entry comes up again in the loop, but only one error is written.
  EXPECT_EQ(NextAttacks(4).substr(0, 3), "000");
  EXPECT_EQ(Errors(), 1);
}

TEST_F(BossesTest, WithoutTapsGunsShootThroughHimAtHisWeakPoints) {
  road.game.BindExisting<AbFlags, IAbTestService>(withoutTaps);
  road.Get<IBlockWeaponService>()
      .CreateNewBlockWeaponAndAttach(BlockWeaponType::MachineGun)
      ->Stats.AttackPower = Stat(100);
  auto& guns = road.Get<IWeaponsRuntimeController>();
  for (const BossViewConfig& row : Rows().Bosses) {
    // With a million health, guns of 100 attack power would need about 10000 plain hits.
    Bring(row).HealthComponent().SetFullHealth(1e6f);  // only weak points can bring him down
    guns.StartAttackFlow();
    for (int frame = 0; frame < 20 * 60 && boss->IsAlive(); ++frame) {
      // Guns and assignment get the target anew on each frame, before Step lets the world run.
      guns.UpdateAvailableTargets({*boss});
      road.Get<IWeaponTargetAssignmentService>().Tick({*boss});
      Step();
    }
    guns.EndAttackFlow();
    EXPECT_FALSE(boss->IsAlive()) << row.Drawing;
  }
}

TEST_F(BossesTest, ABuffAgainstBossesRaisesHitsOnHimAndHisWeakPointsButNotTheirShare) {
  // Changes the first rarity to 10 percent before the card, which asks for rarity 0, is applied.
  BuffValues(road.game, AllTowerBuffType::dmgToBoss).at(0) = {10};
  road.Get<ICardsService>().ApplyCard(
      CardDataFactory::CreateCard(CardType::AllTowerBuff, int(AllTowerBuffType::dmgToBoss), 0));
  Bring("boss-reel");
  // 0.1 becomes 0.11, which leaves 0.89. On the weak point 0.095 becomes 0.1045 and breaks it, and
  // this boss's share of one half is taken as it is: 0.89 - 0.5 = 0.39. A raised share of 0.55
  // would leave 0.34.
  Hit(*boss, 0.1f);
  EXPECT_NEAR(Health(), 0.89, 1e-4);
  Hit(*boss->VisibleAim(), 0.095f);
  EXPECT_NEAR(Health(), 0.39, 1e-4);
}

TEST_F(BossesTest, TheEdgeOfThePictureCutsNoNumberOnItsWay) {
  const ICameraService& camera = road.Get<ICameraService>();
  SceneObject& object = road.Train().Object().AddChild("number");
  auto& number = object.Add<DamageNumberObject>();
  number.text = object.Add<DrawnNumber>();
  // Starts numbers of different widths right on the left and the right edge. PlaceIn gives their
  // bounds for a later moment without running the world.
  for (float edge : {camera.MinWorldXPos(), camera.MaxWorldXPos()})
    for (auto [damage, type] : {std::pair(7.0f, DamageType::AimBoss),
                                {123456789.0f, DamageType::AimBoss},
                                {48.0f, DamageType::DamageMult},
                                {48.0f, DamageType::None}}) {
      DamageData hit(damage, type);
      hit.IsCritical = true;
      hit.DamagePosition = {edge, 0};
      number.Play(hit);
      for (float seconds : {0.0f, 0.5f, 2.0f}) {
        const Bounds place = number.PlaceIn(seconds);
        EXPECT_GE(place.min.x, camera.MinWorldXPos() - 0.01f) << damage << " after " << seconds;
        EXPECT_LE(place.max.x, camera.MaxWorldXPos() + 0.01f) << damage << " after " << seconds;
      }
    }
}

TEST_F(BossesTest, AWeakPointsShareShowsAsALargeNumberThatStaysLonger) {
  Bring("boss-reel");
  std::vector<Ref<DamageNumberObject>> numbers;
  // Takes over the making of numbers so that the test can keep them. The text has to be set before
  // Play is called.
  boss->DamageNumberEffect.OnDamageTaken = [&](const DamagePtr& hit) {
    SceneObject& object = boss->Object().AddChild("number");
    numbers.push_back(object.Add<DamageNumberObject>());
    numbers.back()->text = object.Add<DrawnNumber>();
    numbers.back()->Play(*hit);
  };
  Hit(*boss, 0.01f);
  Hit(*boss->VisibleAim(), 0.101f);  // too soon for an ordinary number
  ASSERT_EQ(numbers.size(), 2u);
  EXPECT_FLOAT_EQ(numbers[1]->text->Height, 2 * numbers[0]->text->Height);
  // The numbers are now about 0.9 and 0.85 seconds old, so their small difference in age doesn't
  // explain why only the second is still shown. It is gone at about 1.85.
  road.world.Run(0.8f);
  EXPECT_FALSE(numbers[0]->Object().IsActive());
  EXPECT_TRUE(numbers[1]->Object().IsActive());
  road.world.Run(1);
  EXPECT_FALSE(numbers[1]->Object().IsActive());
}

TEST_F(BossesTest, APartOfTheHerosGunAddsAHitOnBossesOnly) {
  auto& hero = road.Get<IPlayerOnTowerService>();
  hero.CreateNew();
  auto& gun = dynamic_cast<PassengerWeapon&>(*hero.CurrentMainPlayerOnTower->weapon);
  PlayerWeaponPartBalanceConfig part;
  part.Bufs = {{PlayerWeaponPartBufType::BossDamage, {50}}};
  PlayerWeaponPartCombatApplier::Apply(gun, {&part});
  MovableEnemy& raider = road.AddRaider(EnemyBalanceType::MiniMobAxe, 7);
  Bring("boss-reel");
  // Calls only the gun's extra effects on the target, without a shot, so the loss is the added hit
  // alone.
  auto lossOf = [&](Healthable& target) {
    float before = target.HealthComponent().Health();
    gun.ApplyBuffTo(target);
    return before - target.HealthComponent().Health();
  };
  // Fifty percent of the gun's attack power: a gun of 20 would add 10. Weak points and raiders
  // lose nothing.
  EXPECT_NEAR(lossOf(*boss), gun.Stats.AttackPower.Value() / 2, 0.01);
  EXPECT_EQ(lossOf(*boss->VisibleAim()), 0);
  EXPECT_EQ(lossOf(raider), 0);
}

TEST(BossBalanceTest, CycledRowsGrowAndAGapTakesTheRowBelow) {
  ConsoleRecorder console;
  FakeBackend backend;
  MirvexGameConfig& json = backend.document.game_settings;
  // The backend's texts are filled in before the services that read them are created. Boss rows
  // exist for levels 2 and 4 only, and the last one is cycled.
  json.level_sequence_config =
      R"({"Locations":["SandRuins"],"LevelDesigns":[{"Id":1},{"Id":1},{"Id":1},{"Id":1,"IsLoop":true}]})";
  json.level_stages_config = R"({"Stages":[{"Id":1,"Stages":["boss"]}]})";
  json.level_enemies_config = R"({"Levels":[]})";
  json.boss_config =
      R"({"BossBalanceConfig":{"BossBalanceData":[{"Level":2,"Hp":7},{"Level":4,"IsCycled":true,"Hp":1000}],
                         "BossBalanceLevelUpData":[{"LevelToUp":1,"HpK1":0.5,"HpK2":1.1}]}})";
  Container container("test");
  container.BindExisting<FakeBackend, MirvexBackend>(backend);
  container.Bind<Mirvex>();
  container.Bind<RemoteConfigService, IConfigService>();
  container.Bind<LevelSequenceService>();
  container.Bind<BossConfigService, IBossConfigService>();
  container.Bind<BossBalanceService>();
  auto& balance = container.Get<BossBalanceService>();
  // The expected value equals 1000 * (1 + 0.5 * 10 + 1.1^10), that is 1000 * (1 + 5 + 2.5937),
  // with 10 being 11 - 1.
  EXPECT_NEAR(balance.GetHealth(11), 8593.7, 0.1);
  // Level 3 has no row and takes the 7 of level 2. Asking twice writes one error only. Level 1 has
  // no row below it either, so it throws.
  EXPECT_EQ(balance.GetHealth(3), 7);
  EXPECT_EQ(balance.GetHealth(3), 7);
  EXPECT_EQ(std::ranges::count(console.Lines(), ConsoleKind::Error, &ConsoleLine::kind), 1);
  EXPECT_THROW(balance.GetHealth(1), std::runtime_error);
}

TEST(BossBalanceTest, RowsAreChosenByDesignAndLevel) {
  BossBalanceConfig table{{{.Level = 1}, {.Level = 2, .IsCycled = true}, {.Level = 4}},
                          {{.LevelToUp = 20}, {.LevelToUp = 5}, {.LevelToUp = 20, .HpK1 = 1}}};
  // Level 4 has its own row, 9 lies past the last one and gets the cycled row, and 3 lies in a gap
  // and gets none.
  EXPECT_EQ(table.GetBossBalanceData(4)->Level, 4);
  EXPECT_EQ(table.GetBossBalanceData(9)->Level, 2);
  EXPECT_FALSE(table.GetBossBalanceData(3));
  // Level 3 gets the row up to 5 although one up to 20 stands before it. Level 25 is above them
  // all and gets the first of the two rows for 20; comparing addresses tells these two apart.
  EXPECT_EQ(table.GetLevelUpDataForLevel(3)->LevelToUp, 5);
  EXPECT_EQ(table.GetLevelUpDataForLevel(25), &table.BossBalanceLevelUpData[0]);
}

}  // namespace

}  // namespace Game
