/*
 * Checks how the saved train is filled with crew and guns, and how a damaged save is cleaned up.
 * No scene is involved: blocks, seats and mounts are plain data behind the persistent data
 * service. Restarting builds the services anew over the same preferences, so what is read
 * afterwards has passed through the save. The clean-up is tried on hand-written JSON that replaces
 * the stored blocks.
 */
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct TowerPersistentDataTest : TrainTest {
  ITowerPersistentDataService& Train() { return Get<ITowerPersistentDataService>(); }
  IBlockConfigService& Catalogue() { return Get<IBlockConfigService>(); }

  void AddMainBlock() { Add(Catalogue().GetMainBlockConfig(), true); }
  void AddWagon(int id) { Add(*Catalogue().GetBlockConfigByID(id), false); }
  // Creating the data alone doesn't couple the block; saving it puts it at the end of the train,
  // so the order of calls gives the block numbers in the addresses below.
  void Add(const BlockCachedConfig& config, bool isMain) {
    Train().SaveBlockData(Train().CreateBlockData(config, isMain));
  }

  std::shared_ptr<PassengerRuntimeData> Passenger(PassengerType type) {
    auto passenger = std::make_shared<PassengerRuntimeData>();
    passenger->passengerType = type;
    return passenger;
  }
  std::shared_ptr<BlockWeaponData> Gun(BlockWeaponType type) {
    auto gun = std::make_shared<BlockWeaponData>();
    gun->BlockWeaponType = type;
    return gun;
  }
};

TEST_F(TowerPersistentDataTest, ATrainIsFilledAndComesBackAsItWas) {
  AddMainBlock();
  AddWagon(33);  // three seats
  AddWagon(4);   // a seat and a gun mount
  auto medic = Passenger(PassengerType::medic);
  EXPECT_EQ(Train().AttachNew(Passenger(PassengerType::mainHero), false), (SlotAddress{0, 0}));
  EXPECT_EQ(Train().AttachNew(Passenger(PassengerType::shooter), false), (SlotAddress{1, 2}));
  EXPECT_EQ(Train().AttachNew(medic, false), (SlotAddress{1, 0}));
  // With true the last wagon is taken, although seat 1 of the wagon before is still free. The saw
  // likewise passes over the mount of the main block, which the laser gets with false.
  EXPECT_EQ(Train().AttachNew(Passenger(PassengerType::angel), true), (SlotAddress{2, 0}));
  EXPECT_EQ(Train().AttachNew(Gun(BlockWeaponType::Saw), true), (SlotAddress{2, 1}));
  EXPECT_EQ(Train().AttachNew(Gun(BlockWeaponType::Laser), false), (SlotAddress{0, 1}));
  EXPECT_EQ(Train().GetExistingSlotAddress(*medic), (SlotAddress{1, 0}));
  Train().ClearSlot(*medic);
  std::string saved = Get<IBlocksProgress>().Write();

  Restart();
  EXPECT_TRUE(Train().RemoveUnbuildableBlocks());
  EXPECT_EQ(Get<IBlocksProgress>().Write(), saved);
  EXPECT_EQ(Train().PassengersCount(), 2);
  EXPECT_EQ(Train().GetCurrentPassengers(true).size(), 3u);
  // This counts free seats: of 1 + 3 + 1, the hero, the shooter and the angel hold three, and the
  // medic's was cleared.
  EXPECT_EQ(Train().PassengerSlotsCount(), 2);
  EXPECT_FALSE(Train().HasWeaponSlots());
  // The order is that of the blocks, not of attaching: the laser came last but stands in block 0.
  EXPECT_EQ(Train().GetCurrentBlockWeaponTypes(),
            (std::vector{BlockWeaponType::Laser, BlockWeaponType::Saw}));
  EXPECT_EQ(Train().GetFirstPassengerByType(PassengerType::medic), nullptr);
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);

  // A default address means that no slot was found.
  EXPECT_EQ(Train().AttachNew(Gun(BlockWeaponType::Rocket), false), SlotAddress());
  EXPECT_TRUE(console.Has("Tower is full!"));
  EXPECT_EQ(Train().GetExistingSlotAddress(*medic), SlotAddress());  // a like one is there, but not this one
}

TEST_F(TowerPersistentDataTest, UnbuildableBlocksGoAndTheOthersStay) {
  // Slot type 2 is a seat and 1 a gun mount.
  std::string main = R"({"isMain":true,"blockSlots":[{"blockSlotType":2}]})";
  std::string truck = R"({"blockID":4,"blockSlots":[{"blockSlotType":2},{"blockSlotType":1}]})";
  // Errors count one for each block thrown out and one more if no main block is left. Seven blocks
  // lose two to the limit of five; a null in the list itself vanishes without an error.
  struct {
    std::string blocks;
    bool hasMain;
    int left, errors;
  } cases[] = {
      {main + "," + truck, true, 2, 0},
      {main + R"(,{"blockID":99,"blockSlots":[{"blockSlotType":2}]},)" + truck, true, 2, 1},
      {main + R"(,{"blockID":4,"blockSlots":[{"blockSlotType":7}]},)" + truck, true, 2, 1},
      {main + R"(,{"blockID":4,"blockSlots":[null]},null)", true, 1, 1},
      {main + "," + truck + "," + truck + "," + truck + "," + truck + "," + truck + "," + truck, true, 5, 2},
      {main + "," + main, true, 1, 1},
      {main + R"(,{"blockID":4,"blockSlots":[{"blockSlotType":2},{"blockSlotType":1},{"blockSlotType":1}]})",
       true, 1, 1},
      {truck + "," + truck, false, 2, 1},
      {R"({"isMain":true,"blockSlots":[{"blockSlotType":1}]},)" + truck, false, 1,
       2},  // the hero has no seat
      {"", false, 0, 1},
  };
  for (auto& [blocks, hasMain, left, errors] : cases) {
    preferences.SetText("Blocks", R"({"BlocksClassic":{"list":[)" + blocks + "]}}");
    Restart();
    // Errors from loading are wiped, so that the count below belongs to the clean-up alone.
    console.Clear();
    EXPECT_THAT(Train().Blocks(), testing::Each(testing::NotNull()));
    EXPECT_EQ(Train().RemoveUnbuildableBlocks(), hasMain) << blocks;
    EXPECT_EQ(Train().BlocksCount(), left) << blocks;
    EXPECT_EQ(console.Count(ConsoleKind::Error), errors) << blocks;
    // The second start proves that the shortened train was saved and not just trimmed in memory.
    Restart();
    EXPECT_EQ(Train().BlocksCount(), left) << blocks;
  }
}

}  // namespace
}  // namespace Game
