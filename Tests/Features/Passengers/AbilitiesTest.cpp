/*
 * Checks what passengers' abilities do on a real train: how much they hit for, how many objects
 * they throw, and what is left when they go. The fixture boards passengers, sets up raiders that
 * write each hit into one shared list, and steps the world while handing the living raiders to the
 * ability service. Most checks start the attack flow, pass some time, stop it, and then compare
 * the list and the count of thrown objects with the passenger's data. Two further checks measure a
 * full crew's battle under one seed and the guns of social passengers.
 */
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Passengers/Abilities/DroneAbility.hpp"
#include "Features/Passengers/Abilities/IPassengerAbilityService.hpp"
#include "Features/Passengers/Abilities/PassengersAbilityHolder.hpp"
#include "Features/Passengers/Abilities/ShurikenAttackObject.hpp"
#include "Features/Passengers/Abilities/SupportAbilities.hpp"
#include "Features/Passengers/Abilities/VolleyAbilities.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {
namespace {

struct AbilitiesTest : OnRoadTest {
  using enum PassengerType;
  // High against the powers of up to 180 in the table below, so that a target outlives many hits.
  static constexpr float Tough = 20'000;

  AbilitiesTest() {
    Task<> interface = Get<IUIFactory>().Initialize();
    while (!interface.IsOver()) world.Frame();
    Task<> effects = Get<IEffectsService>().Initialize();
    while (!effects.IsOver()) world.Frame();
    FixAbilities(game);
    BoardHero();
    AddWagon(33);
  }

  PassengerConfigData& Data(PassengerType kind) {
    return *Get<IPassengerHolder>().GetByType(kind)->ConfigData;
  }
  BlockPassengerView& Board(PassengerType kind, bool sitsLow = true, float bonus = 0) {
    return *Get<IPassengerService>().CreateNewPassenger(Get<IPassengerHolder>().GetByType(kind), sitsLow,
                                                        bonus);
  }
  void Leave(BlockPassengerView& figure) {
    Get<IPassengerService>().DestroyPassenger(figure.PassengerRuntimeData);
  }

  // They stand still, and note what each hit takes.
  MovableEnemy& AddTarget(float ahead) {
    MovableEnemy& raider = AddRaider(EnemyBalanceType::MediumMob, Train().Object().Position().x + ahead);
    raider.SetFullHealth(Tough);
    // Without defence the noted damage can be compared directly with the passenger's power.
    raider.HealthComponent().SetDef(0);
    raider.DamageComponent().OnDamageTaken.Always(
        [this](const DamagePtr& hit) { hits.push_back(hit->Damage); });
    return raider;
  }
  void AddCrowd() {
    for (float ahead : {3.0f, 4.4f, 5.8f}) AddTarget(ahead);
  }
  // Unlike FightOneFrame this moves no raider, lets none strike and gives the guns no targets,
  // which is why the raiders stand still. The end condition is asked before each frame, so no
  // frame runs if it already holds.
  void Pass(float seconds, const std::function<bool()>& isOver = {}) {
    for (int frame = 0; frame < int(seconds * 60) && !(isOver && isOver()); ++frame) {
      Targets alive;
      for (const Ref<MovableEnemy>& raider : raiders)
        if (raider && raider->IsAlive()) alive.push_back(raider);
      abilities.UpdateTargets(alive);
      world.Frame();
    }
  }
  // The first use comes within half a cooldown.
  void FightForOneUse(PassengerType kind) {
    Pass(0.1f);
    abilities.StartAttackFlow();
    // A cooldown of 10 s gives 7 s of attack flow here. A second use a full cooldown after the
    // first falls outside this time as long as the cooldown is above 4 s. The 3.5 s after the stop
    // let what was thrown land.
    Pass(Data(kind).Cooldown() / 2 + 2);
    abilities.StopAttackFlow();
    Pass(3.5f);
  }

  template <class T>
  std::vector<T*> All(Search search) {
    std::vector<T*> all;
    for (Scene* scene : {&world.Scenes().Permanent(), &Train().Object().GetScene()})
      for (const auto& root : scene->Roots())
        for (T* one : root->FindAllBelow<T>(search)) all.push_back(one);
    return all;
  }
  size_t InFlight() {
    return All<BaseAttackObject>(Search::ActiveOnly).size() + All<GeyserBlow>(Search::ActiveOnly).size();
  }
  // A pooled object is active once when it is made.
  int Thrown() {
    // Pooled objects are used again, so counting objects would miss throws. One that was made and
    // then thrown twice has 3 activations and counts as 2. The sum runs from the start of the
    // game, so callers take the difference of two calls.
    int uses = 0;
    for (auto* attack : All<BaseAttackObject>(Search::WithInactive))
      uses += int(attack->Object().Activations()) - 1;
    for (auto* geyser : All<GeyserBlow>(Search::WithInactive))
      uses += int(geyser->Object().Activations()) - 1;
    return uses;
  }

  IPassengerAbilityService& abilities = Get<IPassengerAbilityService>();
  std::vector<float> hits;
  ConsoleRecorder console;
};

struct Attacker {
  PassengerType kind;
  std::vector<float> values;        // his row in the table
  std::vector<float> shares = {1};  // of its number, that its hits have
  // Thrown objects for each shot of the level: 3 for the ninja, 0 for the drone pilot, whose shots
  // Thrown() does not count.
  int objectsAShot = 1;
};

struct AttackersTest : AbilitiesTest, testing::WithParamInterface<Attacker> {};

TEST_P(AttackersTest, DealTheirNumberTimesTheShareOfTheirLevelFromAnySeat) {
  const auto& [kind, values, shares, objectsAShot] = GetParam();
  Data(kind).values = values;
  for (int i = 0; i < 3; ++i) AddWagon(33);
  AddCrowd();
  // Higher levels shoot more often with a smaller share each. For a power of 100, level 0 gives
  // one hit of 100, level 1 two of 75 and level 4 five of 60. A copy bonus of 50 raises the single
  // hit to 150.
  struct {
    int level, count;
    float share;
    bool sitsLow;
    float copyBonus = 0;
  } cases[] = {{0, 1, 1, true},     {0, 1, 1, false},    {0, 1, 1.5f, true, 50}, {1, 2, 0.75f, false},
               {2, 3, 0.65f, true}, {3, 4, 0.6f, false}, {4, 5, 0.6f, true}};
  for (auto [level, count, share, sitsLow, copyBonus] : cases) {
    SCOPED_TRACE(fmt::format("level {}, low {}, bonus {}", level, sitsLow, copyBonus));
    Data(kind).SetAbilityLevel(level);
    BlockPassengerView& figure = Board(kind, sitsLow, copyBonus);
    const int before = Thrown();
    hits.clear();
    FightForOneUse(kind);

    EXPECT_EQ(Thrown() - before, count * objectsAShot);
    EXPECT_FALSE(hits.empty());
    // A hit may match any of the shares: at level 0 a ninja with a power of 110 may deal 110 or
    // 55. His hits may be off by up to half a point, those of the others by 0.01.
    const float number = Data(kind).Power() * share;
    for (float hit : hits)
      ASSERT_TRUE(std::ranges::any_of(
          shares,
          [&](float part) { return std::abs(hit - number * part) <= (kind == ninja ? 0.5f : 0.01f); }))
          << hit << " of " << number;
    Leave(figure);
    EXPECT_EQ(InFlight(), 0u);
  }
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
}

// Each moment of a use in turn.
TEST_P(AttackersTest, LeaveNothingBehindWhenTheyGoOrTheRunEnds) {
  const PassengerType kind = GetParam().kind;
  AddCrowd();
  Data(kind).SetAbilityLevel(4);
  Data(kind).SetAbilityCooldownPercent(-97);
  for (float moment : {0.05f, 0.3f, 0.6f, 1.3f})
    for (bool endsRun : {false, true}) {
      SCOPED_TRACE(fmt::format("after {} s, end of the run {}", moment, endsRun));
      BlockPassengerView& figure = Board(kind);
      Pass(0.05f);
      abilities.StartAttackFlow();
      Pass(moment);
      // The run ends while the passenger is still on board. The pool is set up again after its
      // cleanup, because the next round throws from it. In the other case the flow stays on, and
      // the passenger leaves in the middle of it.
      if (endsRun) {
        abilities.StopAttackFlow();
        Get<IPassengerResolver>().CleanUp();
        Get<IAttackPoolService>().Cleanup();
        Get<IAttackPoolService>().Setup();
      }
      Leave(figure);
      Pass(6, [&] { return InFlight() == 0; });
      EXPECT_EQ(InFlight(), 0u);
    }
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
}

// The diver's hits are expected at half his power, 32.5 for a power of 65.
INSTANTIATE_TEST_SUITE_P(All, AttackersTest,
                         testing::Values(Attacker{PassengerType::barman, {130, 9, 10}},
                                         Attacker{PassengerType::thor, {145, 10, 10}},
                                         Attacker{PassengerType::wizard, {180, 11, 10}},
                                         Attacker{PassengerType::ninja, {110, 5, 10, 50}, {1, 0.5f}, 3},
                                         Attacker{PassengerType::diver, {65, 10, 10, 2}, {0.5f}},
                                         Attacker{PassengerType::dronePilot, {22, -1, 10}, {1}, 0}),
                         [](const auto& row) { return EnumName(row.param.kind); });

TEST_F(AbilitiesTest, OnlyThorAndBarmanStillFireWhenTheBattleEndsInTheWindUp) {
  AddCrowd();
  // At level 2 a whole use has 3 shots, as in the cases above. Stopped with no frame in between,
  // thor and barman still get one out, the others none.
  for (auto [kind, shots] : {std::pair(thor, 1), {barman, 1}, {ninja, 0}, {wizard, 0}, {diver, 0}}) {
    Data(kind).SetAbilityLevel(2);
    Data(kind).SetAbilityCooldownPercent(-100);  // no first wait
    BlockPassengerView& figure = Board(kind);
    Pass(0.05f);
    const int before = Thrown();
    abilities.StartAttackFlow();
    abilities.StopAttackFlow();
    Pass(2);
    EXPECT_EQ(Thrown() - before, shots) << EnumName(kind);
    Leave(figure);
  }
}

TEST_F(AbilitiesTest, AShurikenFindsAnotherTargetOrGivesUp) {
  MovableEnemy& near = AddTarget(6);
  MovableEnemy& far = AddTarget(8);
  Board(ninja);
  auto throwAndDestroy = [&](MovableEnemy& target) {
    Pass(0.1f);
    abilities.StartAttackFlow();
    // Stops at the first frame with something in flight, so that the target vanishes before it is
    // reached.
    Pass(3, [&] { return InFlight() > 0; });
    abilities.StopAttackFlow();
    target.Object().Destroy();
    Pass(2);
    // Holds after both throws, as the list is not cleared between them: the first goes on to the
    // far raider and hits once at full power, the second finds nobody and adds nothing.
    EXPECT_EQ(hits, std::vector{Data(ninja).Power()});
    EXPECT_EQ(InFlight(), 0u);
  };
  throwAndDestroy(near);
  throwAndDestroy(far);
}

TEST_F(AbilitiesTest, ADroneFiresRowsOfItsLevelAndFurtherOnesRestApart) {
  AddTarget(6);
  BlockPassengerView& pilot = Board(dronePilot);
  abilities.StartAttackFlow();
  Pass(4);
  hits.clear();
  Pass(2);
  // About 6 hits a second at level 0 and twice that at level 1. The margin covers shots that land
  // just inside or outside the two seconds.
  EXPECT_NEAR(hits.size(), 12, 1);
  Data(dronePilot).SetAbilityLevel(1);
  Pass(1);
  hits.clear();
  Pass(2);
  EXPECT_NEAR(hits.size(), 24, 2);

  Board(dronePilot);
  abilities.StopAttackFlow();
  Pass(7);
  std::vector<Drone*> drones = All<Drone>(Search::ActiveOnly);
  ASSERT_EQ(drones.size(), 2u);
  // The resting places are one unit apart, at 2.4 and 3.4.
  for (int i : {0, 1}) EXPECT_NEAR(drones[size_t(i)]->Object().LocalPosition().x, 2.4f + float(i), 0.01f);
  Leave(pilot);
  RebuildTrain();
  drones = All<Drone>(Search::ActiveOnly);
  ASSERT_EQ(drones.size(), 1u);
  // The drone that is left takes index 0 once the first pilot is gone and the train is rebuilt.
  EXPECT_EQ(drones[0]->DroneIndex, 0);
}

TEST_F(AbilitiesTest, TheGorgonPetrifiesAllWhoAreStillThere) {
  for (float ahead : {4.5f, 6.0f, 7.5f}) AddTarget(ahead);  // who touches the train would shatter
  Data(gorgon).values = {30, 18, 10, 3};
  Board(gorgon);
  auto isStone = [&](size_t raider) {
    return raiders[raider]->Object().Find<StunWithEffectComponent>() != nullptr;
  };
  abilities.StartAttackFlow();
  Pass(10, [&] { return isStone(0); });
  // Stone does not reach everyone at once: the third raider is still free when the first has
  // turned, which leaves time to destroy the second in between.
  EXPECT_FALSE(isStone(2));
  raiders[1]->Object().Destroy();
  Pass(0.2f);
  raiders[2]->TakeDamage(std::make_shared<DamageData>(100));
  // Stone adds 30 %, the first of the gorgon's values, so 100 becomes 130. This also proves that
  // the third raider was reached, and that turning to stone noted no hit of its own.
  EXPECT_THAT(hits, testing::ElementsAre(testing::FloatEq(130)));
  Pass(3.1f);
  EXPECT_FALSE(isStone(0) || isStone(2));
}

TEST_F(AbilitiesTest, RepairmanAndVampireMendTheTrain) {
  Health().SetHealth(100);
  BlockPassengerView& mechanic = Board(repairman);
  FightForOneUse(repairman);
  EXPECT_FLOAT_EQ(Health().Health(), 100 + Health().FullHealth() * Data(repairman).Power() / 100);
  Leave(mechanic);

  Health().SetHealth(100);
  Data(vampire).values = {2};
  Board(vampire);
  AddTarget(4).HealthComponent().SetDef(50);
  AddTarget(6).SetFullHealth(50);
  auto hitAll = [&] {
    auto hit = std::make_shared<BlockWeaponDamageData>(BlockWeaponType::MachineGun);
    // Defence of 50 halves this to 200 for the first raider, and the second has just 50 to lose.
    // The train gets 4 + 1 health back.
    hit->Damage = 400;
    for (const Ref<MovableEnemy>& raider : raiders)
      if (raider) raider->TakeDamage(hit);
  };
  abilities.StartAttackFlow();
  Pass(0.5f);
  hitAll();
  Pass(1);
  EXPECT_FLOAT_EQ(Health().Health(), 105);  // 2 % of 200 behind armour, and of the 50 that the other had
  // This hit is followed at once by a stop and a new start, and its healing is dropped. Otherwise
  // the first raider alone would bring the train to 109.
  hitAll();
  abilities.StopAttackFlow();
  abilities.StartAttackFlow();
  Pass(2);
  EXPECT_FLOAT_EQ(Health().Health(), 105);
}

TEST_F(AbilitiesTest, CowboyAndDefenderKnowWhenTheyGuard) {
  BlockPassengerView& figure = Board(medic);
  auto data = std::make_shared<DefenderPassengerConfigData>();
  data->Construct({10, 0, 40}, "", 0, "");
  for (PassengerType kind : {cowboy, defender}) Get<PassengersAbilityHolder>().AddAbility(kind, figure, data);
  auto guards = [&] {
    return std::pair(figure.Object().Get<BossDamageIgnoreAbility>().IsGuarding(),
                     figure.Object().Get<DamageAfterThresholdAbility>().IsGuarding());
  };
  Get<ILevelProgressService>().OnStageStarted({.stageType = StageType::boss});
  EXPECT_EQ(guards(), std::pair(true, false));
  // Just below the 40 in the defender's values, so his guard comes up while the end of the boss
  // stage takes the other one down.
  Health().SetHealth(Health().FullHealth() * 0.39f);
  Get<ILevelProgressService>().OnStageCompleted({.stageType = StageType::boss});
  EXPECT_EQ(guards(), std::pair(false, true));
}

// The health that a full train's crew leaves to a crowd, after what only looks different has drawn so often.
float HealthAfterBattle(int drawsForLooks) {
  using enum PassengerType;
  TrainOnRoad road;
  // The level has taken any number of frames to load, and raiders strike in every third.
  while (road.world.Clock().Frame() % 3 != 0) road.world.Frame();
  // Seeded after loading and after the wait for the right frame, so that draws made until then
  // cannot change the battle.
  road.world.Seed(3);
  road.world.Clock().ForgiveNextFrame();
  // Looks have dice of their own. If anything in the battle drew from them, these extra draws
  // would change the result.
  for (int i = 0; i < drawsForLooks; ++i) road.world.LooksDice().Bits();
  for (int i = 0; i < 4; ++i) road.AddWagon(33);
  for (PassengerType kind : {barman, thor, wizard, ninja, diver, dronePilot, gorgon, repairman, vampire,
                             ninja, dronePilot, thor}) {
    auto entry = road.Get<IPassengerHolder>().GetByType(kind);
    entry->ConfigData->SetAbilityLevel(4);
    road.Get<IPassengerService>().CreateNewPassenger(entry);
  }
  road.Train().TowerHealthable->SetFullHealth(1e6f);
  Targets crowd;
  for (int i = 0; i < 12; ++i)
    crowd.emplace_back(road.AddRaider(EnemyBalanceType::MiniMobAxe, 5 + float(i) / 2))->SetFullHealth(9000);
  road.Get<IPassengerAbilityService>().StartAttackFlow();
  for (int frame = 0; frame < 7 * 60; ++frame) {
    road.Get<IPassengerAbilityService>().UpdateTargets(crowd);
    road.FightOneFrame();
  }
  float health = 0;
  for (const Ref<Healthable>& raider : crowd)
    health += raider ? raider->HealthComponent().Health().Value() : 0;
  return health;
}

TEST(FullCrewTest, OneSeedGivesOneBattle) {
  const float left = HealthAfterBattle(0);
  // The crowd starts with 108,000 in all, and the crew must take more than 2,000 of it. Otherwise
  // two battles in which nothing happened would count as equal.
  EXPECT_LT(left, 12 * 9000 - 2000);
  EXPECT_EQ(HealthAfterBattle(7), left);
}

TEST_F(AbilitiesTest, SocialPassengersDealWhatTheirGunsPromise) {
  AddTarget(5).HealthComponent().SetBlockChance(0);
  // The hero leaves first, so that the list holds the hits of one gun at a time.
  Get<IPassengerService>().DestroyPassenger(Hero()->PassengerRuntimeData);
  for (const char* gun : {"revolver", "shotgun", "uzi", "sniper", "assaultRifle"}) {
    BlockPassengerView& social = *Get<IPassengerService>().CreateNewPassenger(
        Get<IPassengerHolder>().GetById("social/" + std::string(gun)), true);
    // An estimate of 20 a second promises 1,200 for the minute, and a sum from 1,080 to 1,320
    // passes. The cast to a reference throws if the passenger is not a shooter.
    const float promised = dynamic_cast<ShooterPassengerView&>(social).weapon->EstimateDps() * 60;
    hits.clear();
    Get<IWeaponsRuntimeController>().StartAttackFlow();
    for (int frame = 0; frame < 60 * 60; ++frame) {
      Get<IWeaponsRuntimeController>().UpdateAvailableTargets({raiders[0]});
      world.Frame();
    }
    Get<IWeaponsRuntimeController>().EndAttackFlow();
    EXPECT_NEAR(std::accumulate(hits.begin(), hits.end(), 0.0f), promised, promised / 10) << gun;
    Leave(social);
  }
}

}  // namespace
}  // namespace Game
