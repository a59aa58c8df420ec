/*
 * Throws bottles, hammers, meteors and their variants at three raiders in front of the train and
 * checks damage, side effects and the return of each object. Losses measures the damage and
 * refills the raiders, so one crowd serves several throws in a row. Some throws go through the
 * attack pool, while Drop creates an object directly and leaves it to the case to start it.
 * Geysers, the effects on a gun's material and the conversion of attack types are checked as well.
 */
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"
#include "Features/Passengers/Abilities/ThrownAttacks.hpp"
#include "Features/Weapons/Views/WeaponSprites.hpp"
#include "Features/Weapons/WeaponBoostersConverter.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {

namespace {

struct ThrownAttacksTest : OnRoadTest {
  // One on each road, walked up to the cowcatcher.
  void AddCrowd() {
    for (RoadType road : {RoadType::Lower, RoadType::Middle, RoadType::Upper})
      AddRaider(EnemyBalanceType::MiniMobAxe, Ahead(3.2f).x, road, 0).SetFullHealth(1000);
    // Gives the raiders time to take their places before the first throw.
    world.Run(0.2f);
  }
  Vec2 Ahead(float x, float y = 0) { return Train().Object().Position().XY() + Vec2{x, y}; }
  // What each of the crowd has lost since the last call.
  std::vector<float> Losses() {
    // One entry per raider, in the order they were added. Restoring the health makes each call
    // independent of the damage before it.
    std::vector<float> losses;
    for (auto& raider : raiders) {
      losses.push_back(1000 - raider->HealthComponent().Health());
      raider->SetFullHealth(1000);
    }
    return losses;
  }
  template <class T>
  T& Drop(const Template& made, float height = 1) {
    T& thrown = Instantiate<T>(made, {.Services = &game, .Position = Ahead(3, height)});
    // Takes the place of the pool: the wish to be destroyed is only counted, so a second one from
    // the same throw would show.
    thrown.OnWantDestroy = [this](BaseAttackObject&) { ++handBacks; };
    // The power is 10, which is the loss most cases expect for a single hit.
    thrown.Init(10, {}, AttackType::None, {});
    return thrown;
  }
  void ThrowHammer(Vec2 seat) {
    auto& hammer = pool.Get<ThorHammerAttackObjectTween>(AttackType::ThorHammer);
    hammer.Object().SetPosition(seat);
    // The hammer itself does no damage. The lightning at its landing place does, so it is placed
    // before the hammer goes back to the pool. The handler has to be set before the throw.
    hammer.OnHit = [this](ThorHammerAttackObjectTween& landed) {
      EffectPlayer& lightning = *Get<IEffectsService>().GetEffect(EffectName::ThorLightning);
      lightning.Object().SetPosition(landed.Object().Position());
      ThorLightningBlow::On(lightning).Init(std::make_shared<DamageData>(10, DamageType::AOE));
      pool.Release(AttackType::ThorHammer, landed);
    };
    hammer.Throw(4.5f);
  }
  // Counts the attack objects in the permanent scene. One that has gone back to the pool must no
  // longer be found.
  size_t InFlight() {
    size_t count = 0;
    for (auto& root : world.Scenes().Permanent().Roots())
      count += root->FindAllBelow<BaseAttackObject>().size();
    return count;
  }
  static std::vector<float> Each(float loss) { return {loss, loss, loss}; }

  IAttackPoolService& pool = Get<IAttackPoolService>();
  int handBacks = 0;
};

TEST_F(ThrownAttacksTest, EachHitsTheCrowdAtTheCowcatcherOnceAndGoesBack) {
  auto bottle = [this](Vec2 seat) {
    pool.Throw(AttackType::Molotov, {.Position = seat, .Power = 10, .Direction = {0.5f, 0.5f}});
  };
  // Low and high seats differ in where the flight begins, yet the hit has to reach the crowd from
  // both.
  const std::pair<const char*, std::function<void()>> throws[] = {
      {"bottle, low seat", [&] { bottle(Ahead(-0.7f, 1.8f)); }},
      {"bottle, high seat", [&] { bottle(Ahead(0.3f, 6.3f)); }},
      {"hammer, low seat", [&] { ThrowHammer(Ahead(-0.7f, 1.8f)); }},
      {"hammer, high seat", [&] { ThrowHammer(Ahead(1.2f, 6.3f)); }},
      {"meteor",
       [&] {
         pool.Throw(AttackType::Meteor, {.Position = {Ahead(3).x, 12}, .Power = 10, .Direction = {0.1f, -1}});
       }},
  };
  AddCrowd();
  for (auto& [name, start] : throws) {
    start();
    EXPECT_EQ(InFlight(), 1u) << name;
    world.Run(2);
    // Exactly 10 for each raider: 0 would be a miss and 20 a double hit. This call also refills
    // the crowd for the next throw.
    EXPECT_EQ(Losses(), Each(10)) << name;
    EXPECT_EQ(InFlight(), 0u) << name;
  }
}

TEST_F(ThrownAttacksTest, AThrowEndsOnceWhereverItsLifetimeRunsOut) {
  AddCrowd();
  auto& meteor = Drop<MeteorAttackObject>(MeteorTemplate);
  meteor._timeToDestroy = 0.6f;  // in the half second after its impact
  Engine::Run(meteor.ThrowBooster(), "meteor");
  // Starts at height 9 with a tenth of a second to live, so its time runs out in the air, far
  // above the crowd.
  auto& bottle = Drop<MolotovAttackObject>(MolotovTemplate, 9);
  bottle._timeToDestroy = 0.1f;
  Engine::Run(bottle.ThrowBooster(), "bottle");
  world.Run(2);
  // One hit of 10 in all, and one hand-back for each of the two throws, although the lifetime and
  // the impact could both end the meteor.
  EXPECT_EQ(Losses(), Each(10));
  EXPECT_EQ(handBacks, 2);
}

TEST_F(ThrownAttacksTest, VariantsDifferInTheirImpact) {
  AddCrowd();
  // Starts the throw, waits for its impact and returns the damage, which leaves the crowd at full
  // health for the next variant.
  auto land = [this](AttackObject& thrown) {
    Engine::Run(thrown.ThrowBooster(), "variant");
    world.Run(0.7f);
    return Losses();
  };
  auto& flask = Drop<AlchemistAttackObject>(AlchemistTemplate);
  flask.SetHealPercent(25);
  // The percentage is taken from the full health, so 25 percent of 1000 is 250, and the power of
  // 10 plays no part.
  EXPECT_EQ(land(flask), Each(250));

  int strikes = 0;
  auto& hammer = Drop<ThorHammerAttackObject>(PhysicsHammerTemplate);
  // This hammer only reports where it lands. The damage is left to whoever listens.
  hammer.OnHit.Always([&](auto&) { ++strikes; });
  EXPECT_EQ(land(hammer), Each(0));
  EXPECT_EQ(strikes, 1);

  // Held by a Ref because the blob is gone at the end, and the last check has to ask for it
  // without touching a destroyed object.
  Ref<PlasmaGunAttackObject> blob = Drop<PlasmaGunAttackObject>(PlasmaBlobTemplate, 2);
  blob->attackArea->SetShape(Shape::Circle({}, 0.6f));
  int stuns = 0;
  blob->SetBuffs({{BuffIdentifiers::PlasmaGunStunBuffIdentifier, [&](Healthable&) { ++stuns; }}});
  Engine::Run(blob->ThrowBooster(), "blob");
  world.Run(2);
  EXPECT_EQ(Losses(), Each(20)) << "on the way, and by the bubble";
  // Both hits on each of the three raiders carry the buff.
  EXPECT_EQ(stuns, 6);
  EXPECT_FALSE(blob);

  auto& meteor = Drop<StunMeteorAttackObject>(StunMeteorTemplate);
  meteor.InitStun(1);
  EXPECT_EQ(land(meteor), Each(0));
  auto showsStars = [](const EffectPlayer* effect) { return effect->Object().Name == "EnemyStun"; };
  for (auto& raider : raiders)
    EXPECT_TRUE(std::ranges::any_of(raider->Object().FindAllBelow<EffectPlayer>(), showsStars));

  auto& frost = Drop<FrostMolotovAttackObject>(FrostMolotovTemplate);
  // Longer than the 0.7 seconds that land waits, so the raiders are still frozen when they are
  // checked.
  frost.SetDuration(3);
  EXPECT_EQ(land(frost), Each(0));
  for (auto& raider : raiders) EXPECT_TRUE(raider->Object().Get<StunWithEffectComponent>().IsFrozen());
}

TEST_F(ThrownAttacksTest, AGeyserHitsEachHalfSecondAndStunsOnlyAtFirst) {
  AddCrowd();
  // A tick comes every half second and a started one counts in full: 2.0 gives 4, 1.2 gives 2.4
  // and so 3, and 0.1 gives 1.
  for (auto [duration, ticks] : {std::pair{2.0f, 4}, {1.2f, 3}, {0.1f, 1}}) {
    EffectPlayer& effect = *Get<IEffectsService>().GetEffect(EffectName::DiverGeyser);
    effect.Object().SetPosition({Ahead(3).x, MiddleRoadHeight});
    int eruptions = 0, stuns = 0;
    // This geyser is replaced before it erupts. If anything of it survived, its huge damage or a
    // second eruption would show below.
    GeyserBlow::On(effect).Play(999, 9, [&] { ++eruptions; }, nullptr);
    world.Run(0.5f);
    GeyserBlow::On(effect).Play(20, duration, [&] { ++eruptions; }, [&](Healthable&) { ++stuns; });
    world.Run(0.6f);
    // The eruption is announced first, so nobody is hurt 0.6 seconds after the start.
    EXPECT_EQ(Losses(), Each(0));
    world.Run(duration + 1.7f);
    // A damage of 20 per second makes 10 per tick. The stun comes with the first tick only, so
    // there are 3 in all and not 3 per tick.
    EXPECT_EQ(Losses(), Each(10 * float(ticks))) << duration;
    EXPECT_EQ(eruptions, 1);
    EXPECT_EQ(stuns, 3);
    EXPECT_FALSE(effect.IsActive());
  }
}

TEST_F(ThrownAttacksTest, AGunEndsEachEffectWithItsOwnMaterial) {
  WeaponView& view = *Mount(BlockWeaponType::MachineGun)->View;
  SpriteRenderer& sprite = *view.Object().FindBelow<SpriteRenderer>();
  // Read before any effect starts, since every effect has to end with this very material.
  auto own = sprite.Material();
  for (auto glow : {&WeaponSprites::ChipEffect, &WeaponSprites::SynergyEffect}) {
    (*view.Sprites.*glow)();
    world.Run(0.4f);
    EXPECT_GT(sprite.Material()->Number("_Glow"), 0.5f);
    // Interrupts the glow while it is still running. The upgrade must not take the glowing
    // material for the gun's own and bring that back at the end.
    view.Sprites->UpgradeEffect();
    world.Run(0.4f);
    // Half done after 0.4 seconds, so it is over after about 0.8.
    EXPECT_NEAR(sprite.Material()->Number("_ShineProgress"), 0.5f, 0.1f);
    world.Run(0.4f);
    EXPECT_EQ(sprite.Material(), own);
  }
}

TEST(WeaponBoostersConverterTest, TypesWithoutACounterpartThrow) {
  using Converter = WeaponBoostersConverter;
  EXPECT_EQ(Converter::ToDistanceType(AttackType::Grenade), WeaponDistanceType::close);
  // Goes from the attack to its weapon type and from there to the distance, which uses both
  // overloads.
  EXPECT_EQ(Converter::ToDistanceType(Converter::ToWeaponType(AttackType::Laser)),
            WeaponDistanceType::medium);
  EXPECT_EQ(Converter::ToDistanceType(AttackType::Shotgun), WeaponDistanceType::far);
  EXPECT_THROW(Converter::ToDistanceType(AttackType::ClusterGrenade), std::out_of_range);
  EXPECT_THROW(Converter::ToWeaponType(AttackType::Uzi), std::out_of_range);
  EXPECT_EQ(Converter::ToPassengerType(AttackType::Molotov), PassengerType::mainHero);
}

}  // namespace

}  // namespace Game
