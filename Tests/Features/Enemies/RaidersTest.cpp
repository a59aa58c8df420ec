#include "Engine/Data/Enum.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Tests/Features/Levels/LevelTest.hpp"

namespace Game {
namespace {

class RaidersTest : public LevelTest {
 protected:
  RaidersTest() { Train().TowerHealthable->SetFullHealth(100000); }

  MovableEnemy& Add(EnemyBalanceType type, float x, float speed = 2, RoadType road = RoadType::Middle) {
    EnemyCreateData data{.SpawnXPos = x};
    data.SpawnData.enemyType = type;
    data.SpawnData.roadType = road;
    data.SpawnData.speed = speed;
    return *raiders.emplace_back(Get<IEnemyFactory>().Create(data));
  }
  // Drives them as a battle does.
  void Fight(float seconds) {
    for (int frame = 0; frame < int(seconds * 60); ++frame) {
      AttackList train;
      if (Train().TowerHealthable->IsAlive()) train = {*Train().TowerHealthable};
      for (Ref<MovableEnemy>& raider : raiders) {
        if (!raider) continue;
        raider->Move();
        if (frame % 3 == 0) raider->AttackCheck(train);
      }
      world.Frame();
    }
  }
  static float X(const MovableEnemy& raider) { return raider.Object().Position().x; }

  std::vector<Ref<MovableEnemy>> raiders;
};

TEST_F(RaidersTest, EachKindComesHurtsTheTrainAndDies) {
  for (const EnemyConfig& kind : EnemyConfigList::Load().Enemies) {
    SCOPED_TRACE(EnumName(kind.EnemyType));
    Ref<MovableEnemy> raider = Add(kind.EnemyType, 4);
    float before = TrainHealth();
    Fight(4);
    EXPECT_LT(TrainHealth(), before);
    raider->ForceKill();
    Fight(kind.TimeToDestroyAfterDeath - 0.1f);
    EXPECT_TRUE(raider);
    Fight(0.2f);
    EXPECT_FALSE(raider);
  }
}

TEST_F(RaidersTest, WalksAtItsSpeedAndStopsWhileStunned) {
  MovableEnemy& raider = Add(EnemyBalanceType::MiniMobAxe, 20, 3);
  Fight(1);
  float x = X(raider);
  Fight(1);
  EXPECT_NEAR(x - X(raider), 3, 0.3f);
  raider.Mover().SetStun(true);
  x = X(raider);
  Fight(1);
  EXPECT_NEAR(X(raider), x, 0.05f);
  raider.Mover().SetStun(false);
  Fight(1);
  EXPECT_LT(X(raider), x - 2);
}

TEST_F(RaidersTest, CrowdPilesUpInFrontOfTheTrain) {
  for (int i = 0; i < 14; ++i) Add(EnemyBalanceType::MiniMobAxe, 4 + float(i) * 0.7f);
  Fight(10);
  float highest = 0, nearest = 100;
  for (Ref<MovableEnemy>& raider : raiders) {
    highest = std::max(highest, raider->Object().Position().y - raider->GroundY);
    nearest = std::min(nearest, X(*raider));
    EXPECT_GT(raider->Object().Position().y, raider->GroundY - 0.05f);
  }
  EXPECT_GT(highest, 0.9f);
  EXPECT_GT(nearest, Train().wallCollider->WorldBounds().max.x);
}

TEST_F(RaidersTest, TheDeadAreHitByNothingAndFallToTheRoad) {
  MovableEnemy& raider = Add(EnemyBalanceType::MediumMob, 6);
  raider.Object().Move({0, 2});
  Fight(0.1f);
  raider.ForceKill();
  Shape everywhere = Shape::Box(raider.Object().Position().XY(), {10, 10});
  std::vector<Collider*> found;
  world.Physics().Overlap(everywhere, ContactFilterSource::EnemyBase(), found);
  EXPECT_TRUE(found.empty());
  float x = X(raider);
  Fight(1);
  EXPECT_NEAR(raider.Object().Position().y, raider.GroundY, 0.01f);
  EXPECT_NEAR(X(raider), x, 0.01f);
}

TEST_F(RaidersTest, SwingerComesGoesAndComesAgain) {
  MovableEnemy& bull = Add(EnemyBalanceType::EliteBull, 5);
  std::vector<float> losses;  // of each second
  float nearest = 100, farthestAfter = 0;
  for (int second = 0; second < 14; ++second) {
    float before = TrainHealth();
    Fight(1);
    losses.push_back(before - TrainHealth());
    nearest = std::min(nearest, X(bull));
    if (losses.size() > 3) farthestAfter = std::max(farthestAfter, X(bull));
  }
  EXPECT_GT(farthestAfter, nearest + 1);
  // He strikes, rests, and strikes again.
  auto struck = [](float loss) { return loss > 0; };
  auto first = std::find_if(losses.begin(), losses.end(), struck);
  auto rest = std::find_if_not(first, losses.end(), struck);
  EXPECT_NE(std::find_if(rest, losses.end(), struck), losses.end());
}

TEST_F(RaidersTest, NumbersShowTheWholeHitAndLeaveItAsItWas) {
  MovableEnemy& raider = Add(EnemyBalanceType::MiniMobAxe, 6);
  Fight(0.5f);  // out of the protection of the first moment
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

TEST_F(RaidersTest, KindThatNobodyHasBuiltIsLoggedAndNotMade) {
  EnemyCreateData data;
  data.SpawnData.enemyType = EnemyBalanceType::None;
  EXPECT_EQ(Get<IEnemyFactory>().Create(data), nullptr);
}

}  // namespace
}  // namespace Game
