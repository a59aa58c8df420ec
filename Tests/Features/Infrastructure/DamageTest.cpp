/*
 * Follows a hit through a Healthable: amplifiers raise it, armour lowers it and the health left
 * caps it, then a saviour may stop the death and listeners are told. Other tests cover changes of
 * full health, the search for victims in an area and the choice of damage numbers. Make builds a
 * target with health and armour, Hit the shared data of one blow. TakeDamage marks that data as
 * fatal or not, so the tests use a new one per blow.
 */
#include <gmock/gmock.h>

#include "Engine/Scene/Template.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Tests/Silent.hpp"

namespace Game {
namespace {

// Being a component on the target is enough to be asked; the hit itself knows nothing of it.
class Poisoned : public Component, public IDamageAmplifier {
 public:
  float Amplify(float damage, const DamageData&) const override { return damage * 1.5f; }
};

class DamageTest : public testing::Test {
 protected:
  DamageTest() { SetupGameLayers(world.Physics()); }

  Healthable& Make(float health, float def = 0, Vec2 place = {}) {
    Template made{"target", [&](SceneObject& root) {
                    Collider& collider = root.Add<Collider>();
                    collider.SetTrigger(true);
                    AddHealthCompanions(root, &collider);
                    root.Add<Healthable>();
                    root.Tag = "Enemy";
                    root.SetLayer("enemyOnLowerRoad");
                  }};
    Healthable& target = Instantiate<Healthable>(made, {.Position = place});
    target.SetFullHealth(health);
    target.HealthComponent().SetDef(def);
    return target;
  }
  static DamagePtr Hit(float damage, float penetration = 0) {
    auto hit = std::make_shared<DamageData>(damage, DamageType::DirectHit);
    hit->ArmorPenetrationPercent = penetration;
    return hit;
  }

  SilentServices silent;
  World world;
};

TEST_F(DamageTest, ArmourPenetrationAndTheCapDecideWhatIsLost) {
  // The losses follow hit * 50 / (50 + def). Armour 50 halves a hit of 100; with 50 percent
  // pierced, 25 is left and 100 * 50 / 75 = 66.667. Penetration of 150 acts like 100 and -20 like
  // 0. The last row is capped by the 30 health there is.
  struct Case {
    float health, def, hit, penetration, lost;
  } cases[] = {
      {200, 0, 30, 0, 30},      {200, 50, 100, 0, 50},   {200, 50, 100, 50, 66.667f},
      {200, 50, 100, 150, 100}, {200, 50, 100, -20, 50}, {30, 0, 100, 0, 30},
  };
  for (const Case& c : cases) {
    Healthable& target = Make(c.health, c.def);
    float told = -1;
    Connection heard =
        target.DamageComponent().OnDamageTaken.Connect([&](const DamagePtr& hit) { told = hit->Damage; });
    DamagePtr hit = Hit(c.hit, c.penetration);
    target.TakeDamage(hit);
    EXPECT_NEAR(c.health - target.HealthComponent().Health(), c.lost, 0.01f);
    EXPECT_NEAR(told, c.lost, 0.01f);
    // Fatal means that all the health went, as in the last row.
    EXPECT_EQ(hit->IsFatalDamage, c.lost == c.health);
  }
}

TEST_F(DamageTest, DiesOnceAndStaysDead) {
  Healthable& target = Make(30);
  int deaths = 0, hits = 0;
  Connection died = target.OnDied.Connect([&] { ++deaths; });
  Connection hit = target.DamageComponent().OnDamageTaken.Connect([&](const DamagePtr&) { ++hits; });
  target.TakeDamage(Hit(30));
  // The dead take no more hits: neither listener is called again, and healing below does not bring
  // the target back.
  target.TakeDamage(Hit(30));
  EXPECT_EQ(deaths, 1);
  EXPECT_EQ(hits, 1);
  target.HealthComponent().HealWithValue(10, false);
  EXPECT_FALSE(target.IsAlive());
}

TEST_F(DamageTest, OnlyForcedKillsPassInvulnerabilityAndArmour) {
  Healthable& target = Make(100, 500);
  target.DamageComponent().Invulnerability().StartInvulnerability(1);
  target.TakeDamage(Hit(1000));
  EXPECT_EQ(target.HealthComponent().Health(), 100);
  // Outlasts the one second of invulnerability, so the next hit meets the armour alone: 110 * 50 /
  // 550 = 10.
  world.Run(1.1f);
  target.TakeDamage(Hit(110));
  EXPECT_NEAR(target.HealthComponent().Health(), 90, 0.1f);
  target.DamageComponent().Invulnerability().StartInvulnerability();
  target.ForceKill();
  EXPECT_FALSE(target.IsAlive());
}

TEST_F(DamageTest, SavioursStopDeadlyHitsOnly) {
  Healthable& target = Make(100);
  DamageComponent& damage = target.DamageComponent();
  damage.AddPreventDeathSource(PreventDeathSource::Angel);
  int saved = 0;
  Connection heard = damage.OnPreventDeath.Connect([&](PreventDeathSource source) {
    ++saved;
    // The saviour stays until it is removed, so the listener uses it up; otherwise it would stop
    // the next deadly hit too.
    damage.RemovePreventDeathSource(source);
  });
  target.TakeDamage(Hit(40));
  // The first hit leaves 60 and does not touch the saviour. This one would kill, is stopped and
  // costs nothing, so the health is still 60.
  target.TakeDamage(Hit(60));
  EXPECT_EQ(saved, 1);
  EXPECT_EQ(target.HealthComponent().Health(), 60);
  // Grants two more rescues, raising saved from 1 to 3, and refuses the third, so the last hit
  // kills.
  damage.DeathPendingRequest = [&] { return saved < 3 && ++saved; };
  target.TakeDamage(Hit(60));
  target.TakeDamage(Hit(60));
  EXPECT_TRUE(target.IsAlive());
  target.TakeDamage(Hit(60));
  EXPECT_FALSE(target.IsAlive());
}

TEST_F(DamageTest, StatesRaiseTheHitAndItsOriginIsKept) {
  Healthable& target = Make(100);
  target.Object().Add<Poisoned>();
  DamagePtr told;
  Connection heard =
      target.DamageComponent().OnDamageTaken.Connect([&](const DamagePtr& hit) { told = hit; });
  auto hit = std::make_shared<BlockWeaponDamageData>(BlockWeaponType::MachineGun);
  hit->Damage = 10;
  target.TakeDamage(hit);
  EXPECT_EQ(target.HealthComponent().Health(), 85);
  // Listeners get the very object that was passed in, so its weapon type is still there. The state
  // costs 15 instead of 10, yet Damage reads 10 again afterwards.
  EXPECT_EQ(told, hit);
  EXPECT_EQ(told->Damage, 10);
}

TEST_F(DamageTest, ModifiersOfFullHealthMoveTheHealth) {
  struct Case {
    float health, percent;
    bool keepPercent;
    float after;
  } cases[] = {{100, 50, false, 150}, {20, 50, true, 30}, {20, -60, false, 1}, {20, -60, true, 8}};
  for (const Case& c : cases) {
    HealthComponent& health = Make(100).HealthComponent();
    health.SetHealth(c.health);
    health.AddFullHealth(std::make_shared<PercentModifier>(c.percent), false, c.keepPercent);
    EXPECT_NEAR(health.Health(), c.after, 0.01f);
  }
}

// However the sums are rounded.
TEST_F(DamageTest, WhoIsUnhurtStaysSoWhenHisFullHealthChanges) {
  // Tries many pairs of percentages, because a rounding error shows up with some of them and not
  // with others.
  for (float first = 3; first < 60; first += 7)
    for (float second = 1; second < 60; second += 6) {
      HealthComponent& health = Make(1900).HealthComponent();
      for (float percent : {first, second})
        health.AddFullHealth(std::make_shared<PercentModifier>(percent), false, false);
      // Compared exactly on purpose: a share just under 100 would make an unhurt target count as
      // hurt.
      EXPECT_EQ(health.HealthPercent(), 100) << first << " and " << second;
    }
}

TEST_F(DamageTest, VictimsAreFoundThroughTheirOwnColliderAndMayVanish) {
  Healthable& first = Make(10);
  Healthable& second = Make(10, 0, {0.2f, 0});
  // A collider in the same layers that is not the target's own. The search finds it, making three,
  // but it must not make the first target a victim twice.
  first.Object().AddChild("shield").Add<Collider>();
  std::vector<Collider*> found;
  ContactFilterSource filter(WeaponLayersType::onlyEnemy);
  world.Physics().Overlap(Shape::Circle({}, 1), filter.Layers, found);
  EXPECT_EQ(found.size(), 3u);
  std::vector<Healthable*> hit;
  ForEachVictim(found, {.tag = filter.Tag, .livingOnly = true}, [&](Healthable& victim) {
    hit.push_back(&victim);
    // Kills the other target while the victims are being visited. Whether one is alive has to be
    // checked when its turn comes, not beforehand.
    second.ForceKill();
  });
  EXPECT_THAT(hit, testing::ElementsAre(&first));
  EXPECT_TRUE(ContactFilterSource(WeaponLayersType::playerOnly).Layers == LayerMask{"PlayerTower"});
}

TEST_F(DamageTest, NumbersComeEveryFewFramesButAimedOnesAlways) {
  Healthable& target = Make(1000);
  DamageNumberEffect numbers;
  numbers.Init(target, 4);
  int shown = 0;
  numbers.OnDamageTaken = [&](const DamagePtr&) { ++shown; };
  // The second number decides here: a loss of 0.9 shows nothing, although the hit itself holds 9.
  numbers.Handle(*Hit(9), 0.9f);
  EXPECT_EQ(shown, 0);
  // One hit per frame for eight frames, with one number in four frames, shows two. The frames are
  // counted by hand, as the world does not run.
  for (int frame = 0; frame < 8; ++frame) numbers.Handle(*Hit(5), 5), numbers.AddFrame();
  EXPECT_EQ(shown, 2);
  numbers.Handle(DamageData(5, DamageType::AimDefault), 5);
  EXPECT_EQ(shown, 3);
}

}  // namespace
}  // namespace Game
