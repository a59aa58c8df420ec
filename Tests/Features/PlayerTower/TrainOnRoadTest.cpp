/*
 * Drives, damages, repairs and rebuilds a train in a running world and looks at what a player
 * would see: positions, fires, shakes, effects and the shield. A typical test changes the train or
 * its health through a service, lets the world run for a while and then reads the scene objects.
 * The time between is part of the test, since wagons slide, effects fade and drives end over
 * several frames. Two tests put a saved train in place of the present one; references to the old
 * train must not be used after that.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Features/PlayerTower/Blocks/BlockWear.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/PlayerTower/Health/TowerShield.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Features/Stops/Revive/IReviveShieldService.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {
namespace {

struct TrainOnRoadTest : OnRoadTest {};

// Whatever interrupts a drive: the train never rolls back, and an undisturbed drive ends at its very
// distance.
TEST_F(TrainOnRoadTest, AnyDriveGoesForwardsAndEndsWhereItShould) {
  TowerMover& mover = *Train().Mover;
  SceneObject& train = Train().Object();
  const Body& body = train.Get<Body>();
  // The fixed seed makes the same turns come again, so a failing turn can be repeated.
  Random dice(7);
  CancelSource impatience;
  Task<> drive;
  float start = 0, distance = 0;
  for (int turn = 0; turn < 400; ++turn) {
    // This has to be asked before the switch, as a new drive changes the movement type.
    bool isFresh = mover.CurrentMovementType() == MovementType::none;
    switch (dice.Whole(0, 4)) {
      case 0:
        // A stopped drive has no set end, so distance 0 turns off the check below.
        mover.Stop();
        distance = 0;
        break;
      case 1:
        impatience.Renew();
        break;  // ends only the wait
      default:
        start = body.Position().x;
        // Half of the drives are under half a unit long, too short for an ordinary run between
        // setting off and braking.
        distance = dice.Coin() ? dice.Number(0, 40) : dice.Number(0, 0.5f);
        drive = mover.CustomMove(distance, impatience.Token());
        // A drive that takes over from a moving one is checked for its direction but not for its
        // length.
        if (!isFresh) distance = -1;  // taken over in full run
    }
    // Short waits let the next turn interrupt the drive midway, long ones give it time to finish.
    int frames = dice.Coin() ? dice.Whole(0, 20) : dice.Whole(100, 600);
    for (int i = 0; i < frames; ++i) {
      float before = train.Position().x;
      world.Frame();
      ASSERT_GE(train.Position().x, before - 1e-3f) << "turn " << turn;
    }
    // A drive still under way keeps its distance and is measured in a later turn, even if its wait
    // was cancelled meanwhile. Once measured, it is set to 0, so that standing still isn't checked
    // again.
    if (mover.CurrentMovementType() == MovementType::none && distance > 0) {
      EXPECT_NEAR(body.Position().x - start, distance, 2e-3f) << "turn " << turn;
      distance = 0;
    }
  }
}

TEST_F(TrainOnRoadTest, OnlyWagonsSlideOntoTheChassis) {
  // The frame comes first because a new wagon takes its starting place in the world's update; the
  // result is the block's offset along the road from the train.
  auto aside = [&](const Ref<Block>& block) {
    world.Frame();
    return block->Object().Position().x - Train().Object().Position().x;
  };
  EXPECT_NEAR(aside(Train().Blocks->List[0]), 0, 0.01f);
  AddWagon(4);
  // One frame after coupling, the wagon is still more than 3 units behind and on its way in, while
  // the main block hasn't moved.
  EXPECT_LT(aside(Train().Blocks->List[1]), -3);
  EXPECT_NEAR(aside(Train().Blocks->List[0]), 0, 0.01f);
}

TEST_F(TrainOnRoadTest, HealthFollowsWagonsBonusesAndHits) {
  auto& service = Get<TowerHealthService>();
  // Without defence a hit takes its full amount, which the exact halves below rely on.
  Health().SetDef(0);
  float full = Health().FullHealth();
  ASSERT_GT(full, 0);
  EXPECT_EQ(Health().Health(), full);

  Train().TowerHealthable->TakeDamage(std::make_shared<DamageData>(full / 2));
  EXPECT_FLOAT_EQ(Health().Health(), full / 2);
  AddWagon(4);
  float wagon = Health().FullHealth() - full;
  EXPECT_GT(wagon, 0);
  EXPECT_FLOAT_EQ(Health().Health(), full / 2 + wagon);  // a wagon brings its own

  auto bonus = std::make_shared<AddValueModifier>(100.0f);
  service.AddMaxHpModifier(bonus, false);
  // The bonus raises the present health together with the full health, just as the wagon did.
  EXPECT_FLOAT_EQ(Health().Health(), full / 2 + wagon + 100);
  service.SetHealthPercent(1);
  // True takes the same modifier off again. Its 100 leave the present health too, but at least 1
  // remains.
  service.AddMaxHpModifier(bonus, true);
  EXPECT_GE(Health().Health(), 1);  // whoever lives stays alive
  EXPECT_TRUE(Health().IsAlive());
  service.FullHeal();
  EXPECT_FLOAT_EQ(Health().Health(), full + wagon);
}

TEST_F(TrainOnRoadTest, ABeatenTrainShowsItUntilItIsRepaired) {
  AddWagon(4);
  // The fires need a moment to follow the health, hence the short run before counting.
  auto burning = [&] {
    world.Run(0.1f);
    return std::ranges::count_if(Train().Blocks->List,
                                 [](const Ref<Block>& block) { return block->wear->fire->IsEmitting(); });
  };
  EXPECT_EQ(burning(), 0);
  Health().SetHealth(Health().FullHealth() * 0.1f);
  EXPECT_EQ(burning(), 2);
  AddWagon(8);  // brings health, but not enough
  // The new wagon has lifted the train's share of health, so it is lowered to a tenth again. Then
  // the fire count equals the number of blocks, the newcomer included.
  Health().SetHealth(Health().FullHealth() * 0.1f);
  EXPECT_EQ(burning(), 3);
  Get<TowerHealthService>().FullHeal();
  EXPECT_EQ(burning(), 0);
}

// Setting off and halting lean the train, and neither may end the shake of a hit.
TEST_F(TrainOnRoadTest, AHitShowsAlsoAfterAHaltDuringTheOneBefore) {
  // A tenth of a second after the hit the shake is under way, and a scale other than 1 gives it
  // away.
  auto hit = [&] {
    Train().TowerHealthable->TakeDamage(std::make_shared<DamageData>(1.0f));
    world.Run(0.1f);
    return Train().TowerHealthable->HealthView()->content->LocalScale() != Vec2{1, 1};
  };
  EXPECT_TRUE(hit());
  // The halt falls into the first shake. That shake must still run out to a scale of exactly 1, or
  // the next hit would start from a bent train or not show at all.
  Train().View->SetStartState(false);
  world.Run(2);
  EXPECT_EQ(Train().TowerHealthable->HealthView()->content->LocalScale(), Vec2(1, 1));
  EXPECT_TRUE(hit());
}

TEST_F(TrainOnRoadTest, ARepairShowsAtItsPlaceInTheDrawingOrder) {
  Get<TowerHealthService>().FullHeal();
  // The repair hangs its effect below the train, so it is looked for there.
  auto* effect = Train().Object().FindBelow<EffectPlayer>();
  ASSERT_TRUE(effect);
  EXPECT_EQ(effect->Object().FindBelow<SortingGroup>()->Order(), OrderInLayerConstants::EnemyDiedEffect);
}

// A card may repair with each kill, and a booster fells a dozen raiders at once.
TEST_F(TrainOnRoadTest, RepairsInARowDontBuryTheCrew) {
  for (int kill = 0; kill < 14; ++kill) {
    Get<TowerHealthService>().FullHeal();
    world.Run(0.05f);
  }
  int signs = 0;
  for (EffectPlayer* effect : Train().Object().FindAllBelow<EffectPlayer>())
    for (ParticleSystem* part : effect->Object().FindAllBelow<ParticleSystem>()) signs += part->Count();
  // Fourteen repairs within 0.7 seconds must leave something to see, but if two signs stayed from
  // each there would be 28, beyond the limit.
  EXPECT_THAT(signs, testing::AllOf(testing::Gt(3), testing::Lt(20)));
}

// What stands in a saved train: "MachineGun at 1.0, 3.2".
std::vector<std::string> Describe(TrainOnRoad& road) {
  std::vector<std::string> lines;
  // Places are taken relative to the train and rounded to a tenth, so that where it stands on the
  // road makes no difference.
  Vec2 train = road.Train().Object().Position().XY();
  for (const Ref<Weapon>& weapon : road.Train().AllWeapons()) {
    // The cast gives null for a weapon that isn't mounted on a block, such as the hero's gun, and
    // it is listed as crew.
    auto* gun = dynamic_cast<BlockWeapon*>(weapon.Get());
    Vec2 place = weapon->Object().Position().XY() - train;
    lines.push_back(fmt::format("{} at {:.1f}, {:.1f}",
                                gun ? EnumName(gun->BlockWeaponData->BlockWeaponType) : "crew", place.x,
                                place.y));
  }
  lines.push_back(fmt::format("{} blocks, {:.0f} health", road.Train().Blocks->List.size(),
                              road.Train().TowerHealthable->HealthComponent().FullHealth()));
  return lines;
}

TEST_F(TrainOnRoadTest, ASavedTrainIsBuiltAgainAsItWas) {
  BoardHero();
  for (int id : {4, 8, 7}) AddWagon(id);
  for (auto type : {BlockWeaponType::MachineGun, BlockWeaponType::PlasmaGun}) Mount(type);
  // The wagons must have slid into place before their guns are measured; the rebuilt train gets
  // the same two seconds.
  world.Run(2);
  std::vector<std::string> before = Describe(*this);

  RebuildTrain();
  world.Run(2);
  EXPECT_EQ(Describe(*this), before);
  EXPECT_TRUE(Hero());
}

TEST_F(TrainOnRoadTest, ADamagedSaveStillGivesATrainThatDrives) {
  const std::string main = R"({"isMain":true,"blockSlots":[{"blockSlotType":2}]})",
                    truck = R"({"blockID":4,"blockSlots":[{"blockSlotType":2},{"blockSlotType":1}]})";
  // An unknown block or slot type costs just that block, and six blocks are cut to five. A save
  // without a main block is given up for a fresh train of one block, even if it holds a sound
  // truck.
  struct {
    std::string blocks;
    size_t built;
  } cases[] = {
      {main + R"(,{"blockID":99,"blockSlots":[]},)" + truck, 2},
      {main + R"(,{"blockID":4,"blockSlots":[{"blockSlotType":7}]})", 1},
      {main + "," + truck + "," + truck + "," + truck + "," + truck + "," + truck, 5},
      {truck, 1},  // a fresh one
      {"", 1},
  };
  for (auto& [blocks, built] : cases) {
    // The save is read straight into the running services; the rebuild then takes its blocks from
    // there.
    Get<IBlocksProgress>().Read(R"({"BlocksClassic":{"list":[)" + blocks + "]}}");
    RebuildTrain();
    Tower& again = Train();
    EXPECT_EQ(again.Blocks->List.size(), built) << blocks;
    float start = again.Object().Position().x;
    Task<> drive = again.Mover->CustomMove(5, {});
    world.Run(3);
    EXPECT_NEAR(again.Object().Position().x - start, 5, 0.01f) << blocks;
    EXPECT_TRUE(again.TowerHealthable->IsAlive());
  }
}

TEST_F(TrainOnRoadTest, TheShieldStandsAsLongAsNothingCanHurtTheTrain) {
  AddRaider(EnemyBalanceType::MiniMobAxe, 3);
  // The raider needs time to reach the train. The loss measured next proves that he strikes,
  // without which the zeros under the shield would mean nothing.
  Fight(2);
  SceneObject& wall = Train().TowerShield->Object();
  auto lossIn = [&](float seconds) {
    float before = TrainHealth();
    Fight(seconds);
    return before - TrainHealth();
  };
  EXPECT_GT(lossIn(0.5f), 0);
  EXPECT_FALSE(wall.IsActive());
  auto& shield = Get<IReviveShieldService>();
  shield.Activate(2);
  EXPECT_EQ(lossIn(1), 0);
  // Invulnerability is taken away while the first shield still has a second to run, so the second
  // activation has to bring it back.
  Train().TowerHealthable->DamageComponent().Invulnerability().ResetInvulnerability();
  shield.Activate(2);  // anew
  // The first shield's time would be up one second into this stretch. That its end does no harm
  // shows that the two seconds count from the second activation; the loss after it begins once
  // they are over.
  EXPECT_EQ(lossIn(1.9f), 0);
  EXPECT_TRUE(wall.IsActive());
  EXPECT_GT(lossIn(1), 0);
  EXPECT_FALSE(wall.IsActive());
}

TEST_F(TrainOnRoadTest, ADriveOfNoLengthLeavesTheTrainUpright) {
  AddWagon(4);
  Task<> drive = Train().Mover->CustomMove(0, {});
  world.Run(3);
  EXPECT_NEAR(Train().View->towerRoot->LocalAngle(), 0, 0.01f);
}

}  // namespace
}  // namespace Game
