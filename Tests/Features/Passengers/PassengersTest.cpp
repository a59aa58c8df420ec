/*
 * Puts passengers on a train and checks what they change there: stats, weapons, abilities, the
 * panel, the saved records and the views. The fixture boards the hero first, so he is on the train
 * in every case and shows up in the counts of views and weapons. Others board through the
 * passenger service, which creates a view and a runtime record. Most effects need simulated time,
 * so the cases let the world run between an action and its check.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Features/Passengers/Abilities/PassengerAbilityService.hpp"
#include "Features/Passengers/Effects/LuckService.hpp"
#include "Features/Passengers/Effects/PassengersResolver.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/Weapons/PassengerWeaponFactory.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Features/Weapons/Views/GameplayWeaponPartsView.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {
namespace {

struct PassengersTest : OnRoadTest {
  PassengersTest() { BoardHero(); }

  // Returns null when the service refuses the passenger, so callers check the result wherever a
  // refusal is possible.
  BlockPassengerView* Board(PassengerType type) {
    return Get<IPassengerService>().CreateNewPassenger(Get<IPassengerHolder>().GetByType(type));
  }
  // This is the config the holder itself hands out, so a change made through it also counts for
  // passengers who board later.
  PassengerConfigData& Data(PassengerType type) {
    return *Get<IPassengerHolder>().GetByType(type)->ConfigData;
  }
  void Leave(BlockPassengerView& view) {
    Get<IPassengerService>().DestroyPassenger(view.PassengerRuntimeData);
  }

  ConsoleRecorder console;
};

TEST_F(PassengersTest, TheHeroEmptiesHisMagazinesAndReloads) {
  const PassengerWeaponBaseParams& revolver =
      EditTable<PlayerWeaponBalanceConfig>(game).Weapons.at(0).BaseParams;
  // Each of the four common parts adds SlotLevelCoef percent of the base damage. The percentages
  // are summed, not compounded: a coefficient of 5 would give a factor of 1.2.
  const float withFourCommonParts = revolver.Damage * (1 + 4 * revolver.SlotLevelCoef / 100);
  EXPECT_NEAR(HeroGun().Stats.AttackPower.Value(), withFourCommonParts, 0.001f);
  Get<IWeaponsRuntimeController>().StartAttackFlow();
  const int shotsBeforeReload = revolver.BaseBulletCount;
  // A round is one emptied magazine plus the reload. With 6 bullets, 0.5 s between them and a
  // reload of 2 s it would take 5 s.
  const float round = float(shotsBeforeReload) * revolver.BaseTimeBetweenBullets + revolver.BaseReloadTime;
  world.Run(10 * round + 1);
  // The tolerance of 3 covers the extra second and shots that fall on the edge of a frame.
  EXPECT_NEAR(HeroGun().Stats.ShotCount, 10 * shotsBeforeReload, 3);
  Get<IWeaponsRuntimeController>().EndAttackFlow();
  // Read after the end of the attack, so that the next 5 seconds must not add a single shot.
  int shots = HeroGun().Stats.ShotCount;
  world.Run(5);
  EXPECT_EQ(HeroGun().Stats.ShotCount, shots);
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
}

TEST_F(PassengersTest, TheHeroChangesHisClothesWithTheGunInHisHand) {
  auto& skins = Get<IHeroSkinService>();
  skins.Unlock("full_boss_2");
  // A Ref can be tested for whether its weapon still exists, which is what the change of clothes
  // puts at risk.
  Ref<Weapon> gun = HeroGun();
  SceneObject& hero = Hero()->Object();
  // Looks up the path on each call, so it sees the figure worn at that moment. Pictures are
  // compared by address, not by content.
  auto wears = [&](std::string_view drawing) {
    return hero.FindChild("body/figure/torso/body")->Get<SpriteRenderer>().Picture() ==
           &Pictures::Find(std::string(drawing) + ".body");
  };
  EXPECT_TRUE(wears("crew-hero"));
  skins.EquipLook({.FullSkinId = "full_boss_2"});
  world.Run(0.5f);
  EXPECT_TRUE(wears("hero-full-boss-2"));
  ASSERT_TRUE(gun);
  EXPECT_TRUE(gun->Object().IsActiveInScene());
  EXPECT_TRUE(gun->Object().IsBelow(hero));
}

// What each of them does for the train, and that nothing of it stays behind.
TEST_F(PassengersTest, PassengersHelpWhileTheyAreOnBoard) {
  AddWagon(33);
  Mount(BlockWeaponType::MachineGun);
  struct Numbers {
    float health, defence, crit, coins;
    bool isLucky;
    // Compares the floats exactly. The expected numbers must therefore be calculated in the same
    // way as the game does it, and whatever a passenger leaves behind shows, however small.
    bool operator==(const Numbers&) const = default;
  };
  auto read = [&] {
    return Numbers{Health().FullHealth(), Health().Def(), HeroGun().Stats.CritChance.Value(),
                   Get<InLevelCurrencyService>().CoinsProfitPercent.Value(), Get<LuckService>().IsMaxLuck()};
  };
  for (auto [type, percent] : {std::pair(PassengerType::gunsmith, 5.0f),
                               {PassengerType::medic, 10.0f},
                               {PassengerType::armored, 10.0f},
                               {PassengerType::aviator, 10.0f}})
    Data(type).values = {percent};
  // Must be read after the percentages are set and before anybody boards, because all expectations
  // build on it.
  const Numbers alone = read();
  // Crit and coins gain percentage points, while health and defence are multiplied: 10 percent
  // makes them 1.1 times as large. The leprechaun only switches the luck flag.
  struct {
    PassengerType type;
    Numbers onBoard;
  } cases[] = {
      {PassengerType::gunsmith, {alone.health, alone.defence, alone.crit + 5, alone.coins, false}},
      {PassengerType::medic, {alone.health * 1.1f, alone.defence, alone.crit, alone.coins, false}},
      {PassengerType::armored, {alone.health, alone.defence * 1.1f, alone.crit, alone.coins, false}},
      {PassengerType::aviator, {alone.health, alone.defence, alone.crit, alone.coins + 10, false}},
      {PassengerType::leprechaun, {alone.health, alone.defence, alone.crit, alone.coins, true}},
  };
  for (auto& [type, onBoard] : cases) {
    SCOPED_TRACE(EnumName(type));
    BlockPassengerView* passenger = Board(type);
    ASSERT_TRUE(passenger);
    EXPECT_EQ(read(), onBoard);
    // There are two ways to lose a bonus: the passenger leaves, or the resolver cleans up while he
    // is still on board.
    Leave(*passenger);
    EXPECT_EQ(read(), alone);
    Board(type);
    Get<IPassengerResolver>().CleanUp();
    EXPECT_EQ(read(), alone);
    world.Run(0.1f);
    // He leaves after his bonus has already been cleaned up. If it were taken away a second time,
    // the next case would start from wrong numbers. The newest view is the last one in the list.
    Leave(*Get<ITowerViewService>().GetAllPassengerViews().back());
    world.Run(0.1f);
  }
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
}

TEST_F(PassengersTest, AnAngelSavesTheTrainOnce) {
  Task<> windows = Get<IUIFactory>().Initialize();  // one tells about it
  while (!windows.IsOver()) world.Frame();
  AddWagon(8);
  ASSERT_TRUE(Board(PassengerType::angel));
  // Taken with the angel on board and before the blow, since the revived health is a share of it.
  float full = Health().FullHealth();
  // Far more than the train's health, so that without the angel this one hit would end the run.
  Train().TowerHealthable->TakeDamage(std::make_shared<DamageData>(1e6f, DamageType::DirectHit));
  EXPECT_TRUE(Train().TowerHealthable->IsAlive());
  EXPECT_NEAR(Health().Health(), full * Data(PassengerType::angel).ReviveHpPercent() / 100, 1);
  // The angel's record is gone at once, while his view may take a little longer. The hero does not
  // count as a passenger here.
  EXPECT_FALSE(Get<ITowerPersistentDataService>().HasPassengers());
  world.Run(3);
  // Only the hero's view is left.
  EXPECT_EQ(Get<ITowerViewService>().GetAllPassengerViews().size(), 1u);
  Train().TowerHealthable->TakeDamage(std::make_shared<DamageData>(1e6f, DamageType::DirectHit));
  EXPECT_FALSE(Train().TowerHealthable->IsAlive());
}

TEST_F(PassengersTest, AStrangerCopiesSomebodyAndTheCopyComesBackFromTheSave) {
  AddWagon(33);
  // With nobody but the hero on board there is no one to copy, so the stranger is refused.
  EXPECT_EQ(Board(PassengerType::mysterious), nullptr);
  Board(PassengerType::medic);
  for (int i = 0; i < 2; ++i) ASSERT_TRUE(Board(PassengerType::mysterious));
  // Copies are stored under the type they copied, so the medic and both strangers are found
  // together, in the order of boarding.
  auto passengers = Get<ITowerPersistentDataService>().GetAllPassengerByType(PassengerType::medic);
  ASSERT_EQ(passengers.size(), 3u);
  EXPECT_EQ(passengers[1]->mysteriousDamageBonusPercent, Data(PassengerType::mysterious).Power());
  // Both are kept for comparison with the rebuilt train.
  float bonus = passengers[2]->mysteriousDamageBonusPercent, health = Health().FullHealth();
  EXPECT_EQ(Board(PassengerType::medic), nullptr);  // the train is full

  Get<IPassengerResolver>().CleanUp();
  // Leaves only the plain data in the records, as after loading. The rebuild has to find the
  // config again by type and put the copy's bonus back into it.
  for (auto& passenger : passengers) passenger->PassengerConfig = nullptr;
  RebuildTrain();
  // The medic, his two copies and the hero.
  EXPECT_EQ(Get<ITowerViewService>().GetAllPassengerViews().size(), 4u);
  EXPECT_EQ(passengers[2]->PassengerConfig->ConfigData->MysteriousDamageBonusPercent(), bonus);
  EXPECT_NEAR(Health().FullHealth(), health, health * 0.02f);
  EXPECT_TRUE(Hero());
}

TEST_F(PassengersTest, ACopyStaysInItsSmokeThoughItsSeatIsReady) {
  AddWagon(33);
  Board(PassengerType::medic);
  BlockPassengerView& copy = *Board(PassengerType::mysterious);
  copy.DisableView();  // until a swap has emptied the seat
  world.Run(0.3f);
  copy.EnableView();
  // Hidden means that no sprite renderer is found below the view.
  auto isSeen = [&copy] { return copy.Object().FindBelow<SpriteRenderer>() != nullptr; };
  // Enabling the view is not enough to show the copy while its smoke lasts. It appears somewhere
  // between 0.3 and 1.1 seconds after boarding.
  EXPECT_FALSE(isSeen());
  world.Run(0.8f);
  EXPECT_TRUE(isSeen());
}

TEST_F(PassengersTest, ASavedPassengerWhomNobodyKnowsIsNotCopiedAndCanLeave) {
  AddWagon(33);
  // The record has a type but no config, and the rebuild finds none for it.
  auto unknown = std::make_shared<PassengerRuntimeData>();
  unknown->passengerType = PassengerType::gangster;
  Get<ITowerPersistentDataService>().AttachNew(unknown, false);
  RebuildTrain();

  EXPECT_EQ(Board(PassengerType::mysterious), nullptr);
  // There is no config to upgrade here, and the call has to cope with that.
  Get<IPassengerService>().UpgradePassengers(PassengerType::gangster);
  Get<IPassengerService>().DestroyPassenger(unknown);
  EXPECT_FALSE(Get<ITowerPersistentDataService>().HasPassengers());
}

TEST_F(PassengersTest, AnUnreadableTrainIsReplacedByOneWithItsHero) {
  // Without its saved progress the train cannot be restored, so the rebuild has to start a new
  // one.
  Get<ITowerPersistentDataService>().ClearProgress();
  RebuildTrain();
  world.Run(0.1f);
  ASSERT_TRUE(Hero());
  EXPECT_TRUE(Hero()->Object().IsBelow(Train().Object()));
  EXPECT_EQ(console.Count(ConsoleKind::Error), 1);  // about the save
}

TEST_F(PassengersTest, ShootersBringTheirOwnGun) {
  AddWagon(33);
  Get<IGeneralProgressService>().SetLevelShowNumber(5);
  // The only row starts at level 1, so it also applies to level 5. It has to be in place before
  // the social passenger boards, as his damage depends on it.
  EditTable<SocialPassengersBalanceConfig>(game).Levels = {{1, 50, 0}};
  Weapon* shooter = BoardShooter();
  EXPECT_EQ(shooter->Stats.AttackPower.Value(), 20);
  Weapon* social = BoardShooter<SocialPassengerConfigData>();
  EXPECT_EQ(social->Stats.AttackPower.Value(), 40);  // he keeps up with the game
  // The hero's gun and one for each of the two shooters.
  EXPECT_EQ(Train().AllWeapons().size(), 3u);
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);

  // What is no gun leaves him unarmed.
  AddWagon(8);
  EXPECT_FALSE(BoardShooter(PlayerWeaponType::None));
}

TEST_F(PassengersTest, WhoWaitsHoldsTheVeryGunThatHeBrings) {
  ShooterPassengerConfigData data;
  data.PlayerWeaponType = PlayerWeaponType::Revolver;
  // The first part exists and the second does not, to show that an unknown id leaves its slot
  // without a picture and does not disturb the others.
  data.WeaponPartIDs = {"revolver_1_epic", "nobody_knows_it"};
  SceneObject& hand = Train().Object().AddChild("hand");
  // The second weapon takes the place of the first in the same hand. The frame after each call
  // gives the old one time to disappear before the children are counted.
  for (int i = 0; i < 2; ++i) {
    Get<PassengerWeaponFactory>().SpawnDisplayWeapon(hand, data);
    world.Frame();
  }
  ASSERT_EQ(hand.ChildCount(), 1u);
  const auto& parts = hand.FindBelow<GameplayWeaponPartsView>()->Parts;
  EXPECT_EQ(parts[0]->Picture(), &Pictures::Find("gun-revolver-2.barrel"));
  EXPECT_EQ(parts[1]->Picture(), nullptr);
}

TEST_F(PassengersTest, ThePanelFramesWhoNeedsNoTimeAndFillsTheOthers) {
  Task<> windows = Get<IUIFactory>().Initialize();
  while (!windows.IsOver()) world.Frame();
  auto& panel = *Get<IViewService>().GetView<KestrowGamePanel>(game, ViewName::KestrowGamePanel);
  // The ability panel belongs to this game panel, so it is made known before anybody boards or
  // attacks.
  Get<IGameUIHolder>().GamePanel = panel;
  AddWagon(8);
  ASSERT_TRUE(Board(PassengerType::repairman));
  Get<IPassengerAbilityService>().StartAttackFlow();
  // A quarter of the cooldown has to fill a quarter of the repairman's picture, whatever the
  // balance says.
  world.Run(Get<IPassengerHolder>().GetByType(PassengerType::repairman)->ConfigData->Cooldown() / 4);
  // Inactive items are included, so the count of two also rules out hidden spare ones.
  auto items = panel.Object().FindAllBelow<PassengersAbilityItem>(Search::WithInactive);
  ASSERT_EQ(items.size(), 2u);
  // The hero comes first. He waits for nothing, so he has the frame and a full picture.
  EXPECT_TRUE(items[0]->frame->Object().IsActive());
  EXPECT_EQ(items[0]->preview->Amount(), 1);
  EXPECT_FALSE(items[1]->frame->Object().IsActive());
  EXPECT_NEAR(items[1]->preview->Amount(), 0.25f, 0.02f);
}

TEST_F(PassengersTest, NobodyBoardsWithoutSomethingToDo) {
  AddWagon(8);
  auto gangster = std::make_shared<PassengerConfig>(*Get<IPassengerHolder>().GetByType(PassengerType::medic));
  // Copying the config copies only the pointer to its data. Without the clone, the next line would
  // change the type of the medic in the holder.
  gangster->ConfigData = gangster->ConfigData->Clone();
  gangster->ConfigData->passengerType = PassengerType::gangster;
  // No ability belongs to this type. The refusal must come before a record is kept, and the
  // message names the type.
  EXPECT_EQ(Get<IPassengerService>().CreateNewPassenger(gangster), nullptr);
  EXPECT_FALSE(Get<ITowerPersistentDataService>().HasPassengers());
  EXPECT_TRUE(console.Has("gangster"));
}

// Counts its uses.
struct Whistle final : BaseFightStageAbility {
  // Static because the ability holder creates the instances and the test has no access to them.
  // Every measurement has to reset the count.
  static inline int uses = 0;
  static inline float cooldown = 0;

 protected:
  float Cooldown() const override { return cooldown; }
  Task<> InvokeAbility(CancelToken) override {
    // Counts first and throws on every third use, so the expected numbers hold only if a failed
    // use does not end the series.
    if (++uses % 3 == 0) throw std::runtime_error("the whistle is hoarse");
    co_return;
  }
};

TEST_F(PassengersTest, AbilitiesComeOnceACooldownWhileThereIsABattle) {
  AddWagon(8);
  // Has to happen before boarding, as a type without an ability is refused.
  Get<PassengersAbilityHolder>().Register<Whistle>(PassengerType::thor);
  auto thor = std::make_shared<PassengerConfig>(*Get<IPassengerHolder>().GetByType(PassengerType::medic));
  thor->ConfigData = thor->ConfigData->Clone();
  thor->ConfigData->passengerType = PassengerType::thor;
  ASSERT_TRUE(Get<IPassengerService>().CreateNewPassenger(thor));
  auto& abilities = Get<IPassengerAbilityService>();

  // Returns the uses during the battle and checks that 3 more seconds after its end add none.
  auto usesIn = [&](float cooldown, float seconds, int starts = 1) {
    Whistle::cooldown = cooldown;
    Whistle::uses = 0;
    for (int i = 0; i < starts; ++i) abilities.StartAttackFlow();
    world.Run(seconds);
    abilities.StopAttackFlow();
    int uses = Whistle::uses;
    world.Run(3);
    EXPECT_EQ(Whistle::uses, uses);
    return uses;
  };
  // 20 seconds at a cooldown of 2 make about 10 uses. Starting three times must not set up three
  // series, which would make about 30.
  EXPECT_NEAR(usesIn(2, 20), 10, 1);
  EXPECT_NEAR(usesIn(2, 20, 3), 10, 1);
  // A negative cooldown means one use per battle. A cooldown of 0 means one use per frame, about
  // 60 in a second, and not an endless loop within one frame.
  EXPECT_EQ(usesIn(-1, 5), 1);
  EXPECT_NEAR(usesIn(0, 1), 60, 2);
  // After this the service has forgotten the passenger's ability, and a new start finds nothing to
  // run.
  abilities.CleanUp();
  EXPECT_EQ(usesIn(1, 5), 0);
}

}  // namespace
}  // namespace Game
