/*
 * Seats passengers against a foe with a million health and recognises each attacker by the damage
 * that one of its hits displays. The parameterised test does this for a barricade and for a boss,
 * then gives the run up and looks for attacks left in the permanent scene. The other lets the
 * train be destroyed and checks that the attacks stop until the revive. Both unlock the passengers
 * and shorten their cooldowns before the route begins, and seat them once the stage is running.
 */
#include <gmock/gmock.h>
#include <set>
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Passengers/Abilities/IPassengerAbilityService.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/Crew.hpp"

namespace Game {
namespace {

enum class HeavyFoe { barricade, boss };

// What each attacker deals with one hit. A geyser deals its power in the course of its seconds.
std::set<float> FullHits() {
  using enum PassengerType;
  // One hit is the power divided by the seconds: a power of 30 over 3 seconds would give hits of
  // 10. Since this is a set, two attackers with equal hits would share one entry, so the tests can
  // tell them apart only while the values differ.
  std::set<float> hits{CatalogueData(diver).Power() / CatalogueData(diver).ValueAt(3)};
  for (PassengerType kind : {barman, thor, wizard, ninja, dronePilot})
    hits.insert(CatalogueData(kind).Power());
  return hits;
}

struct PassengersInBattleTest : testing::TestWithParam<HeavyFoe> {
  Player player;
};

// Neither has a mover, and neither comes to the cowcatcher.
TEST_P(PassengersInBattleTest, AllAttackersReachTheFoeAndLeaveNothingWhenTheRunIsGivenUp) {
  using enum PassengerType;
  WaitForLobby(player);
  for (PassengerType kind : {barman, thor, wizard, ninja, diver, dronePilot, gorgon}) {
    InGame<IPassengerCollectionService>()->Unlock(kind);
    // With shorter cooldowns everyone gets to strike within the 25 seconds allowed below.
    CatalogueData(kind).SetAbilityCooldownPercent(-70);
  }
  if (GetParam() == HeavyFoe::boss)
    BeginRouteWith(player, BossWithSwarm({}));
  else
    BeginRouteWith(
        player, std::make_shared<EnemyStageData>(BarricadeType::EnemyTowerWithShooter, EnemySpawnConfig{}));
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the stage", [] { return RunningStage<StageController>(); });
  // Six attackers fill two wagons of three. The gorgon is unlocked too, but seated only after the
  // hits have been counted.
  SeatInNewWagon({barman, thor, wizard});
  SeatInNewWagon({ninja, diver, dronePilot});
  // The train has to outlive the whole fight, as its destruction would stop the attacks.
  TrainBody().SetFullHealth(1e6f);

  Ref<Healthable> foe;
  // A boss counts only once it is ready. In the other case the first enemy on the list is taken,
  // as the stage has no raiders beside its barricade.
  player.WaitFor("the foe", [&] {
    if (auto* stage = RunningStage<BossStageController>())
      foe = stage->Boss() && stage->Boss()->IsReady() ? &*stage->Boss() : nullptr;
    else if (Targets all = RunningStage<EnemyStageController>()->GetAllEnemiesList(); !all.empty())
      foe = all[0];
    return bool(foe);
  });
  foe->SetFullHealth(1e6f);
  // Starts with every expected hit, and each one seen is struck off. The floats must match
  // exactly, so a weakened hit does not count.
  std::set<float> missing = FullHits();
  // The connection is held in a variable so that the handler stays attached while the fight goes
  // on.
  Connection hits = foe->DamageComponent().OnDamageTaken.Connect(
      [&](const DamagePtr&) { missing.erase(foe->DamageComponent().LastDisplayDamage()); });
  for (int second = 0; second < 25 && !missing.empty(); ++second) player.Wait(1);
  EXPECT_THAT(missing, testing::IsEmpty());

  SeatInNewWagon({gorgon, vampire, repairman});
  // Started by hand, so that her look comes now and not after a cooldown.
  InGame<IPassengerAbilityService>()->StartAttackFlow();
  player.WaitFor("her look", [&] { return foe->Object().Find<StunWithEffectComponent>(); });
  player.Wait(1);
  EXPECT_TRUE(foe->IsAlive());

  GiveUp(player);
  WaitForLobby(player);
  // The permanent scene remains when the run is over, so an attack that was not cleaned up would
  // still hang below one of its roots.
  for (const auto& root : player.World().Scenes().Permanent().Roots())
    EXPECT_FALSE(root->FindBelow<BaseAttackObject>()) << root->Name;
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(PassengersAtDeathTest, TheyRestWhileTheReviveIsOfferedAndFightOnAfterIt) {
  using enum PassengerType;
  Player player;
  // The ad that pays for the revive is then over at once.
  player.Services().Get<LocalBackend>().Config().RewardedAds = RewardedAds::instant;
  WaitForLobby(player);
  for (PassengerType kind : {barman, thor, wizard, ninja, diver, dronePilot}) {
    InGame<IPassengerCollectionService>()->Unlock(kind);
    CatalogueData(kind).SetAbilityCooldownPercent(-70);
  }
  BeginRouteWith(player,
                 std::make_shared<EnemyStageData>(BarricadeType::EnemyTowerWithShooter, EnemySpawnConfig{}));
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the stage", [] { return RunningStage<EnemyStageController>(); });
  SeatInNewWagon({barman, thor, wizard});
  SeatInNewWagon({ninja, diver, dronePilot});
  auto foes = [] { return RunningStage<EnemyStageController>()->GetAllEnemiesList(); };
  player.WaitFor("the foe", [&] { return !foes().empty(); });
  const Ref<Healthable> foe = foes()[0];
  foe->SetFullHealth(1e6f);
  // Collects hits instead of striking them off, because the same set is used for the silence
  // before the revive and for the fight after it.
  std::set<float> hits;
  Connection counting = foe->DamageComponent().OnDamageTaken.Connect(
      [&](const DamagePtr&) { hits.insert(foe->DamageComponent().LastDisplayDamage()); });
  // Proves that the fight is under way. Otherwise the silence checked later would mean nothing.
  player.WaitFor("a hammer", [&] { return hits.contains(CatalogueData(thor).Power()); });

  InGame<ILevelProgressService>()->ChangeStageIndex(2);  // far enough for a revive
  HitTrainDeadly();
  player.Wait(4);  // what was under way lands
  // Emptied only after the first four seconds, so that attacks launched before the end are not
  // taken for new ones.
  hits.clear();
  player.Wait(4);
  EXPECT_THAT(hits, testing::IsEmpty());

  player.Tap(Localization::Revive::REVIVE);
  TrainBody().SetFullHealth(1e6f);
  const std::set<float> all = FullHits();
  // std::ranges::includes needs both ranges sorted, which sets are.
  for (int second = 0; second < 25 && !std::ranges::includes(hits, all); ++second) player.Wait(1);
  EXPECT_THAT(hits, testing::IsSupersetOf(all));
  // Attacks from before the train's end that were never removed would raise this number.
  EXPECT_EQ(InGame<ITowerHolder>()->Tower->Object().FindAllBelow<BaseAttackObject>().size(),
            1u);  // the drone
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// The last argument names the variants, so that a failure reads ABoss or ABarricade instead of an
// index.
INSTANTIATE_TEST_SUITE_P(Against, PassengersInBattleTest,
                         testing::Values(HeavyFoe::barricade, HeavyFoe::boss), [](const auto& row) {
                           return row.param == HeavyFoe::boss ? "ABoss" : "ABarricade";
                         });

}  // namespace
}  // namespace Game
