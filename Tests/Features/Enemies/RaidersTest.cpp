/*
 * Plays whole fights between raiders and the train and checks walking, crowding, striking,
 * shields, tapped aims and death. A test adds raiders to the road, lets seconds of battle pass
 * with Fight, and compares positions or health before and after. The train is given so much health
 * that it outlasts the fights. Raiders are often held by Ref, which turns false once the object is
 * destroyed, so a test can tell a dead raider from one that is gone.
 */
#include <gtest/gtest.h>
#include "Features/Aim/TapAimService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"
#include "Tests/Silent.hpp"

namespace Game {
namespace {

class RaidersTest : public testing::Test {
 protected:
  RaidersTest() { road.Train().TowerHealthable->SetFullHealth(100000); }

  static float X(const MovableEnemy& raider) { return raider.Object().Position().x; }

  // Declared before road, so it is there while the road is built and is destroyed after it.
  ConsoleRecorder console;
  TrainOnRoad road;
};

TEST_F(RaidersTest, EachKindComesHurtsTheTrainAndDies) {
  for (const EnemyConfig& kind : EnemyConfigList::Load().Enemies) {
    SCOPED_TRACE(EnumName(kind.EnemyType));
    Ref<MovableEnemy> raider = road.AddRaider(kind.EnemyType, 4);
    // The loss is measured from here, because the kinds before this one have already hurt the same
    // train.
    float before = road.TrainHealth();
    road.Fight(4);
    EXPECT_LT(road.TrainHealth(), before);
    raider->ForceKill();
    // The body must stay until TimeToDestroyAfterDeath: it is looked for 0.1 seconds before that
    // moment and 0.1 seconds after it.
    road.Fight(kind.TimeToDestroyAfterDeath - 0.1f);
    EXPECT_TRUE(raider);
    road.Fight(0.2f);
    EXPECT_FALSE(raider);
  }
}

TEST_F(RaidersTest, OneWhomTheTableDoesNotCoverLeavesNothingOnTheRoad) {
  // Creation fails with an exception for level 0, and the count shows that no half-built enemy
  // stays in the scenes.
  int objects = road.world.Scenes().ObjectCount();
  EnemyCreateData beforeTheFirstLevel{.LevelShowNumber = 0,
                                      .SpawnData = {.enemyType = EnemyBalanceType::MiniMobAxe}};
  EXPECT_THROW(road.Get<IEnemyFactory>().Create(beforeTheFirstLevel), std::runtime_error);
  EXPECT_EQ(road.world.Scenes().ObjectCount(), objects);
}

TEST_F(RaidersTest, WalksAtItsSpeedAndStopsWhileStunned) {
  MovableEnemy& raider = road.AddRaider(EnemyBalanceType::MiniMobAxe, 20, RoadType::Middle, 3);
  road.Fight(1);
  float x = X(raider);
  road.Fight(1);
  // The last argument of AddRaider is the speed, so one second brings him about 3 nearer. The
  // first second is left out of the measure.
  EXPECT_NEAR(x - X(raider), 3, 0.3f);
  raider.Mover().SetStun(true);
  x = X(raider);
  road.Fight(1);
  EXPECT_NEAR(X(raider), x, 0.05f);
  raider.Mover().SetStun(false);
  road.Fight(1);
  EXPECT_LT(X(raider), x - 2);
}

// Fourteen raiders start 0.7 apart, from 4 to 13.1, and press toward the train. Height is taken
// from each one's own GroundY, so more than 0.9 means that somebody stands on others, while the
// wall's right edge must hold back even the nearest.
TEST_F(RaidersTest, CrowdPilesUpInFrontOfTheTrain) {
  for (int i = 0; i < 14; ++i)
    road.AddRaider(EnemyBalanceType::MiniMobAxe, 4 + float(i) * 0.7f, RoadType::Middle, 3.5f);
  road.Fight(10);
  float highest = 0, nearest = 100;
  for (Ref<MovableEnemy>& raider : road.raiders) {
    highest = std::max(highest, raider->Object().Position().y - raider->GroundY);
    nearest = std::min(nearest, X(*raider));
    EXPECT_GT(raider->Object().Position().y, raider->GroundY - 0.05f);
  }
  EXPECT_GT(highest, 0.9f);
  EXPECT_GT(nearest, road.Train().wallCollider->WorldBounds().max.x);
}

TEST_F(RaidersTest, TheDeadAreHitByNothingAndFallToTheRoad) {
  MovableEnemy& raider = road.AddRaider(EnemyBalanceType::MediumMob, 6);
  // He is lifted first, so that he dies in the air and has a way to fall.
  raider.Object().Move({0, 2});
  road.Fight(0.1f);
  raider.ForceKill();
  Shape everywhere = Shape::Box(raider.Object().Position().XY(), {10, 10});
  std::vector<Collider*> found;
  // The search runs right after the kill with no frame between, so the dead must drop out of the
  // enemy filter within ForceKill itself.
  road.world.Physics().Overlap(everywhere, ContactFilterSource::EnemyBase(), found);
  EXPECT_TRUE(found.empty());
  float x = X(raider);
  road.Fight(1);
  EXPECT_NEAR(raider.Object().Position().y, raider.GroundY, 0.01f);
  // He falls straight down: the dead neither walk on nor slide.
  EXPECT_NEAR(X(raider), x, 0.01f);
}

TEST_F(RaidersTest, SwingerComesGoesAndComesAgain) {
  MovableEnemy& bull = road.AddRaider(EnemyBalanceType::EliteBull, 5);
  std::vector<float> losses;  // of each second
  float nearest = 100, farthestAfter = 0;
  for (int second = 0; second < 14; ++second) {
    float before = road.TrainHealth();
    road.Fight(1);
    losses.push_back(before - road.TrainHealth());
    nearest = std::min(nearest, X(bull));
    // The first three seconds are left out, or his start at 5 could pass for a retreat. From the
    // fourth on, being more than 1 beyond his nearest point means that he went back.
    if (losses.size() > 3) farthestAfter = std::max(farthestAfter, X(bull));
  }
  EXPECT_GT(farthestAfter, nearest + 1);
  // He strikes, rests, and strikes again.
  auto struck = [](float loss) { return loss > 0; };
  // Looks for a second with a loss, then one without, then one with a loss again. If a step finds
  // nothing it yields the end, the later ones do too, and the check fails.
  auto first = std::find_if(losses.begin(), losses.end(), struck);
  auto rest = std::find_if_not(first, losses.end(), struck);
  EXPECT_NE(std::find_if(rest, losses.end(), struck), losses.end());
}

TEST_F(RaidersTest, NumbersShowTheWholeHitAndLeaveItAsItWas) {
  MovableEnemy& raider = road.AddRaider(EnemyBalanceType::MiniMobAxe, 6);
  road.Fight(0.5f);  // out of the protection of the first moment
  // A defence of 50 halves the hit: 10 is shown, while health falls by 5. The hit is shared by
  // pointer, so its Damage must still be 10 after the raider has taken it.
  raider.HealthComponent().SetDef(50);
  float shown = 0;
  raider.DamageNumberEffect.OnDamageTaken = [&](const DamagePtr& hit) { shown = hit->Damage; };
  auto hit = std::make_shared<DamageData>(10.0f, DamageType::DirectHit);
  float before = raider.HealthComponent().Health();
  raider.TakeDamage(hit);
  EXPECT_EQ(shown, 10);
  EXPECT_EQ(hit->Damage, 10);
  EXPECT_NEAR(before - raider.HealthComponent().Health(), 5, 0.01f);
}

TEST_F(RaidersTest, ShieldStandsInForItsOwner) {
  MovableEnemy& elite = road.AddRaider(EnemyBalanceType::EliteSwatShield, 20);
  float full = elite.HealthComponent().FullHealth();
  road.Fight(1.2f);
  ASSERT_TRUE(elite.AimHealthable);
  // Gives the total the shield has lost so far, not the loss of this hit. It is measured from the
  // owner's full health, which works because the shield starts with the same amount, as the first
  // check below confirms.
  auto hit = [&](bool booster) {
    auto data = std::make_shared<DamageData>(10.0f, DamageType::DirectHit);
    data->IsBoosterDamage = booster;
    elite.TakeDamage(data);
    return full - elite.AimHealthable->HealthComponent().Health();
  };
  EXPECT_EQ(hit(false), 0);  // he can't be hurt, and no tap has opened the shield
  EXPECT_EQ(hit(true), 10);  // boosters reach it anyway
  EXPECT_EQ(elite.HealthComponent().Health(), full);
  elite.AimHealthable->ForceKill();
  // The result is of no use here; with the shield dead, the same ordinary hit now reaches the
  // owner.
  hit(false);
  EXPECT_EQ(elite.HealthComponent().Health(), full - 10);
  elite.ForceKill();
  EXPECT_FALSE(elite.IsAlive());
}

TEST_F(RaidersTest, ATapLetsTheGunsBreakAShield) {
  road.Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(BlockWeaponType::MachineGun);
  MovableEnemy& elite = road.AddRaider(EnemyBalanceType::EliteSwatShield, 8);
  road.Fight(1.5f);
  Ref<AimHealthable> shield = elite.AimHealthable;
  ASSERT_TRUE(shield);
  auto& aim = road.Get<TapAimService>();
  // The targets must be known before SetAim, which picks one of them by the tapped point. The
  // point is the owner's, yet the target turns out to be his shield.
  aim.UpdateTargets({elite});
  aim.SetAim(elite.DamageColliderComponent().DamageableTransform().Position().XY());
  ASSERT_EQ(aim.Target(), shield.Get());
  float full = elite.HealthComponent().FullHealth();
  road.Fight(10);
  // In ten seconds the shield may be dead or already destroyed, so the Ref is tested before it is
  // used.
  EXPECT_FALSE(shield && shield->IsAlive());
  EXPECT_FALSE(aim.Target());
  EXPECT_LT(elite.HealthComponent().Health(), full);  // now he can be hurt
}

TEST_F(RaidersTest, ATappedRaiderWearsAMarkUntilTheRoadIsTapped) {
  MovableEnemy& raider = road.AddRaider(EnemyBalanceType::MiniMobAxe, 8);
  const SceneObject& mark = raider.AimOnEnemy->View->Object();
  auto& aim = road.Get<TapAimService>();
  aim.UpdateTargets({raider});
  aim.SetAim(raider.DamageColliderComponent().DamageableTransform().Position().XY());
  EXPECT_TRUE(mark.IsActive());
  aim.SetAim({});
  // The mark appears within the call that sets the aim, but has 0.3 seconds to go away.
  road.world.Run(0.3f);
  EXPECT_FALSE(mark.IsActive());
}

TEST_F(RaidersTest, TheHandThatAsksForATapGoesWithTheBattle) {
  auto isHandSeen = [&] {
    return std::ranges::any_of(road.world.Scenes().Permanent().Roots(),
                               [](auto& root) { return root->Name == "AimPointer" && root->IsActive(); });
  };
  MovableEnemy& carrier = road.AddRaider(EnemyBalanceType::MiniMobAxe, 20);
  carrier.DropType = EnemyDropType::blow;
  auto& aim = road.Get<TapAimService>();
  aim.SetAttackFlowFlag(true);
  aim.UpdateTargets({carrier});
  // Nothing in this test's loop but the explicit call updates the aim, so it is called by hand
  // after each of the 720 frames. The hand must show by the end of them.
  for (int frame = 0; frame < 12 * 60; ++frame) road.world.Frame(), aim.Update();
  ASSERT_TRUE(isHandSeen());
  aim.SetAttackFlowFlag(false);
  EXPECT_FALSE(isHandSeen());
}

TEST_F(RaidersTest, KindThatNobodyHasBuiltIsLoggedAndNotMade) {
  EnemyCreateData data;
  data.SpawnData.enemyType = EnemyBalanceType::None;
  // A kind with no configuration yields null, unlike a level missing from the table, which throws.
  EXPECT_EQ(road.Get<IEnemyFactory>().Create(data), nullptr);
}

TEST(RaidersSoundTest, EachBlowIsHeardWhenItLands) {
  struct Listener final : NoAudio {
    // Counts the sounds whose name equals blow and ignores the rest, so steps or deaths don't
    // disturb the comparison.
    void PlaySound(SoundName sound, float, bool, MixerType, std::optional<float>) override {
      heard += sound.Text() == blow;
    }
    std::string blow;
    int heard = 0;
  } listener;
  ConsoleRecorder console;
  TrainOnRoad road;
  road.Train().TowerHealthable->SetFullHealth(100000);
  // Bound before the first raider is made, and declared before road so that it outlives those who
  // play through it.
  road.game.BindExisting<Listener, IAudioService>(listener);
  for (const EnemyConfig& kind : EnemyConfigList::Load().Enemies) {
    // Kinds with a bullet are skipped: the test concerns the strike sound of those who hit with
    // their own hands.
    if (!kind.Shot.Bullet.empty()) continue;
    SCOPED_TRACE(EnumName(kind.EnemyType));
    listener.blow = EnumName(kind.StrikeSound);
    listener.heard = 0;
    int seen = 0;
    MovableEnemy& raider = road.AddRaider(kind.EnemyType, 4);
    raider.EnemyAnimator().Anim->On("AttackEvent", [&] { ++seen; });
    for (int frame = 0; frame < 240; ++frame) {
      road.FightOneFrame();
      // Compared after every frame, so a sound that comes a frame early or late fails even if the
      // totals agree in the end.
      ASSERT_EQ(listener.heard, seen);
    }
    // Without this, a raider who never struck would pass with 0 equal to 0.
    EXPECT_GT(seen, 0);
    // The callback refers to seen, which ends with this pass of the loop, so the raider goes too.
    raider.Object().Destroy();
  }
}

}  // namespace
}  // namespace Game
