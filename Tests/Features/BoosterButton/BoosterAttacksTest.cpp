/*
 * Fires the boosters at raiders, a barricade, a boss and shields, and compares every hit with what
 * the balance table promises. The fixture fixes the table and the reactor levels; Stand puts a
 * raider before the train, Watch records the hits on a target, and Fire activates a booster and
 * lets time pass. Direct hits and poison are told apart by their damage alone. Further tests end a
 * level in the middle of attacks and check each booster's pictures and texts.
 */
#include <list>

#include "Engine/Graphics/Pictures.hpp"
#include "Features/BoosterButton/BoosterKinds.hpp"
#include "Features/BoosterButton/IBoosterActivator.hpp"
#include "Features/Bosses/BossFactory.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/EnemiesTowers/EnemyTowerFactory.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Sorting/GeneralSortingGroup.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"
#include "Tests/Silent.hpp"

namespace Game {

namespace {

struct BoosterAttacksTest : OnRoadTest {
  using enum BoosterType;
  // Far more than the boosters deal in a test, so that targets survive and go on recording.
  static constexpr float FullHealth = 10'000;

  struct Hits {
    std::vector<float> booster, poison;  // the damage of each
  };

  BoosterAttacksTest() {
    // The tables are changed before Sync, so the reactor's collection is brought up to date with
    // the fixed values.
    table.boosters = {{ghost, 100, {}},
                      {drones, 100, {7, 9, 2}},
                      {crystals, 0, {100, 0.5f, 3, 3}},
                      {plasmaRain, 0, {100, 0.5f, 2}}};
    FixReactorLevels(game);
    UnlockAllBoosters(game);
    Get<IReactorCollectionService>().Sync();
  }

  Hits& Watch(Healthable& target) {
    target.SetFullHealth(FullHealth);
    // The handler below keeps a reference to this entry. A std::list leaves it valid when more
    // targets are watched; a vector could move it.
    Hits& hits = watched.emplace_back();
    target.DamageComponent().OnDamageTaken.Always([this, &hits, &target](const DamagePtr&) {
      // Rounded, so that it can be compared exactly with poisonTick and the expected numbers.
      float damage = std::round(target.DamageComponent().LastDisplayDamage());
      (damage == poisonTick ? hits.poison : hits.booster).push_back(damage);
    });
    return hits;
  }
  MovableEnemy& Stand(RoadType road, EnemyBalanceType type = EnemyBalanceType::MiniMobAxe) {
    MovableEnemy& raider = AddRaider(type, Train().Object().Position().x + 3.4f, road, 0);
    world.Run(1);  // until its protection is over
    return raider;
  }
  void Fire(BoosterType type, float seconds = 8) {
    Get<IBoosterActivator>().Activate(type);
    world.Run(seconds);
  }
  void Pick(AllTowerBuffType buff, float percent) {
    // The card is made with index 0 and thus takes the value that was just written at 0.
    BuffValues(game, buff).at(0) = {percent};
    Get<ICardsService>().ApplyCard(CardDataFactory::CreateCard(CardType::AllTowerBuff, int(buff), 0));
  }
  bool IsAnyAttackOut() {
    // Attacks hang somewhere below permanent roots, so each root is searched with all that is
    // under it.
    return std::ranges::any_of(world.Scenes().Permanent().Roots(),
                               [](auto& root) { return root->template FindBelow<BaseAttackObject>(); });
  }
  void ClearRoad() {
    // The raiders go before their records, since their handlers write into them. Emptying the list
    // also makes raiders[0] the first raider of the next case.
    for (auto& raider : std::exchange(raiders, {})) raider->Object().Destroy();
    world.Frame();
    watched.clear();
  }

  float poisonTick = 200;  // tells its hits from the others
  std::list<Hits> watched;
  BoosterBalanceConfig& table = EditTable<BoosterBalanceConfig>(game);
};

TEST_F(BoosterAttacksTest, EachDealsWhatTableLevelAndBuffsPromiseOnAllRoads) {
  // 100 * 2.2 * 2.1 = 462. The two buffs are added, 1 + 0.5 + 0.6 = 2.1, and not multiplied, which
  // would give 2.4.
  constexpr float Power = 100 * 2.2f * 2.1f;  // level 3, and 50 % for all with 60 % for itself
  const struct {
    BoosterType type;
    AllTowerBuffType buff;
    std::vector<float> hits;
  } cases[] = {
      {ghost, AllTowerBuffType::ghostDmg, {Power}},
      {drones, AllTowerBuffType::dronesDmg, {Power, Power, Power}},  // two drones are three
      {crystals, AllTowerBuffType::crystalsDmg, {Power, 300, 300, 300}},
      {plasmaRain, AllTowerBuffType::plasmaRainDmg, {Power}},
  };
  // Picked once, before the loop, and in force for all cases; the booster's own buff is added
  // inside.
  Pick(AllTowerBuffType::reactorDMGAbility, 50);
  for (auto [type, buff, expected] : cases) {
    SCOPED_TRACE(EnumName(type));
    Get<ICommonProgress>().Model().ReactorData.Abilities[type].Level = 3;
    Pick(buff, 60);
    for (RoadType road : {RoadType::Lower, RoadType::Middle, RoadType::Upper}) Watch(Stand(road));
    // Stops after one second, while the crystals' freeze still lasts. The 7 seconds below complete
    // the usual 8.
    Fire(type, 1);
    if (type == crystals) EXPECT_TRUE(raiders[0]->Object().Get<StunWithEffectComponent>().IsFrozen());
    world.Run(7);
    // Works on the loop's own copy of the numbers and matches the rounding done in Watch.
    for (float& hit : expected) hit = std::round(hit);
    // One record for each road, so a raider that was missed shows as an empty list.
    for (const Hits& hits : watched) {
      EXPECT_EQ(hits.booster, expected);
      // Twice a second from the first drop on, also when the rain is over.
      EXPECT_NEAR(double(hits.poison.size()), type == plasmaRain ? 14 : 0, type == plasmaRain);
    }
    // After 8 seconds the attacks must be gone, or they could hit the raiders of the next case.
    EXPECT_FALSE(IsAnyAttackOut());
    ClearRoad();
  }
}

TEST_F(BoosterAttacksTest, ShieldsBarricadesAndBossesAreHitButNeitherPoisonedNorShattered) {
  LevelData& level = *Get<ILevelContext>().CurrentLevel;
  // Moves the target until the left edge of its collider is `ahead` of the train's position. With
  // the train at 10, an edge at 14 and 2.3 ahead, it moves by 10 + 2.3 - 14 = -1.7.
  auto bringTo = [&](Healthable& target, float ahead) {
    target.Object().SetActive(true);
    float left = target.DamageColliderComponent().DamageCollider->WorldBounds().min.x;
    target.Object().Move({Train().Object().Position().x + ahead - left, 0});
  };
  Healthable& barricade =
      Get<IEnemyTowerFactory>().CreateTower(level, *BarricadeTemplates().begin()->second, 1, 1);
  barricade.Object().SetPosition(Train().Object().Position());
  bringTo(barricade, 2.3f);  // it touches the cowcatcher

  Task<BaseBoss*> created = Get<IBossFactory>().CreateBoss(
      level, 1, Get<IBossFactory>().ViewConfigs().Get("boss-satellite"), false);
  while (!created.IsOver()) world.Frame();
  BaseBoss& boss = *created.Core()->value.value();
  bringTo(boss, 6);
  boss.Target = Train().Object();
  boss.Appearance();
  // Lets the boss make its entrance, for 600 frames at most so that the test cannot hang. Its
  // moves change its place, so it is put in position again afterwards.
  for (int frame = 0; frame < 600 && !boss.IsReady(); ++frame) boss.Move(), world.Frame();
  bringTo(boss, 3.5f);

  MovableEnemy& elite = Stand(RoadType::Middle, EnemyBalanceType::EliteSwatShield);
  bringTo(elite, 3.2f);  // frozen at the cowcatcher he would shatter
  elite.SetFullHealth(FullHealth);
  world.Run(1);
  // The barricade has to be watched first, because the message below knows it as watched.front().
  Watch(barricade), Watch(boss);
  Hits& shield = Watch(*elite.AimHealthable);
  for (const BoosterKind& kind : BoosterKind::All()) Fire(kind.view.boosterType);

  // The hits of all boosters in the order of BoosterKind::All(): four of 100 from ghost and
  // drones, then 100 and three of 300 from the crystals, then 100 from the rain. No card was
  // picked, so nothing is raised.
  const std::vector<float> expected{100, 100, 100, 100, 100, 300, 300, 300, 100};
  for (const Hits& hits : watched) {
    EXPECT_EQ(hits.booster, expected) << (&hits == &shield            ? "shield"
                                          : &hits == &watched.front() ? "barricade"
                                                                      : "boss");
    EXPECT_TRUE(hits.poison.empty());
  }
}

// An area finds the open shield and its bearer, who passes hits on to it.
TEST_F(BoosterAttacksTest, AShieldThatIsOpenWithoutATapIsHitOnceEachTime) {
  // Bound before the raider is made, and kept in a local that lives as long as the test uses it.
  AbFlags switches{AbFeature::NoTapAim};
  game.BindExisting<AbFlags, IAbTestService>(switches);
  MovableEnemy& elite = Stand(RoadType::Middle, EnemyBalanceType::EliteSwatShield);
  elite.Object().Move({1, 0});  // frozen at the cowcatcher he would shatter
  elite.SetFullHealth(FullHealth);
  world.Run(1);
  const Hits& shield = Watch(*elite.AimHealthable);
  for (const BoosterKind& kind : BoosterKind::All()) Fire(kind.view.boosterType);
  // The same nine hits as with a closed shield. Counting both the shield and its bearer would give
  // more.
  EXPECT_EQ(shield.booster, (std::vector<float>{100, 100, 100, 100, 100, 300, 300, 300, 100}));
}

TEST_F(BoosterAttacksTest, RowsThatAreTooShortFallBack) {
  table.boosters = {{drones, 12, {}}, {crystals, 0, {1, 2, 3}}, {plasmaRain, 0, {1, 0, 3}}};
  // Hits that round to 0 go to the poison list here, which leaves the direct hits in the other.
  poisonTick = 0;
  Hits& hits = Watch(Stand(RoadType::Middle));
  Fire(crystals);
  Fire(plasmaRain);
  // The crystals deal 50 and the rain 80, numbers that do not stand in their rows.
  EXPECT_EQ(hits.booster, (std::vector<float>{50, 80}));
  Fire(drones);
  // Drones without further values still deal the 12 of their row.
  EXPECT_EQ(hits.booster.back(), 12);
  // heal has no row in this table, and activating it throws.
  EXPECT_THROW(Fire(heal), std::out_of_range);
}

TEST_F(BoosterAttacksTest, TheEndOfALevelInAnyPhaseLeavesNothingBehind) {
  auto& pool = Get<IAttackPoolService>();
  Hits& hits = Watch(Stand(RoadType::Middle));
  // Seconds after the start, so that the level ends with attacks in different stages. All boosters
  // are started together, with no time passing between them.
  for (float phase : {0.0f, 0.15f, 0.6f, 1.1f, 2.0f}) {
    for (const BoosterKind& kind : BoosterKind::All()) Fire(kind.view.boosterType, 0);
    world.Run(phase);
    pool.Cleanup();
    // Counted after the cleanup and compared 2.5 seconds later: an attack that survived would add
    // a hit by then.
    size_t hitsSoFar = hits.booster.size();
    pool.Setup();
    world.Run(2.5f);
    EXPECT_EQ(hits.booster.size(), hitsSoFar) << phase;
    EXPECT_FALSE(IsAnyAttackOut()) << phase;
    // The same raider serves all phases, and the damage would otherwise add up.
    raiders[0]->SetFullHealth(FullHealth);
  }
}

TEST_F(BoosterAttacksTest, EachBoosterHasOneRowWithPicturesAndTexts) {
  auto& texts = Get<ILocalizationService>();
  for (const BoosterKind& kind : BoosterKind::All()) {
    const BoosterViewData& view = kind.view;
    // Compares addresses: Find must return the very entry that All() lists, not an equal copy.
    EXPECT_EQ(BoosterKind::Find(view.boosterType), &kind);
    for (auto picture :
         {view.boosterPreview, view.ReactorCardSprite(), view.reactorHeader, view.ChoiceCardSprite()})
      EXPECT_TRUE(Pictures::Has(picture)) << picture;
    // A text counts as present when Localize returns something other than the key.
    for (auto key : {view.nameLocalizationKey, view.descriptionLocalizationKey})
      EXPECT_NE(texts.Localize(key), key);
  }
}

TEST_F(BoosterAttacksTest, AGeneralSortingGroupIsOffUntilItIsWanted) {
  // Just the GeneralSortingGroup is added here; the SortingGroup that is checked comes along with
  // it.
  SceneObject& object = Instantiate({"sorted", [](SceneObject& root) { root.Add<GeneralSortingGroup>(); }});
  EXPECT_FALSE(object.Get<SortingGroup>().IsActive());
  object.Get<GeneralSortingGroup>().Enable();
  EXPECT_TRUE(object.Get<SortingGroup>().IsActive());
}

}  // namespace

}  // namespace Game
