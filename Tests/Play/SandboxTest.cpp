/*
 * Plays the game through a simulated player and checks the gym sandbox: that it can be entered and
 * left, that its panel does what it says, and that a visit leaves the saved progress as it was.
 * The main fixture starts a fresh player and waits for the lobby, so its tests begin there and
 * enter the sandbox themselves. Some steps tap the panel and others call the gym service, while
 * results are read from services or from the screen. Work that spans frames, such as a spawn, must
 * be waited for before its outcome is counted.
 */
#include <gmock/gmock.h>

#include "Engine/Data/Json.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Gym/GymPresetService.hpp"
#include "Features/Gym/GymService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Features/Gym/GymUi.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/GymGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

using testing::IsEmpty;

// The preferences are the saved data the player starts with, as JSON text, so a derived fixture
// can begin with old or damaged records.
struct SandboxTest : testing::Test {
  explicit SandboxTest(std::string_view preferences = {})
      : player({}, 500, preferences, Player::Kind::Developer) {
    WaitForLobby(player);
  }
  // Runs after each test of the fixture, so an error gathered by the player fails a test whose own
  // checks all held.
  void TearDown() override { EXPECT_THAT(player.Errors(), IsEmpty()); }

  template <class T>
  T& Get() {
    return player.Services().Get<T>();
  }
  // Resolved at each call and not kept, since a test may leave the sandbox and enter it again.
  GymService& Sandbox() { return *InGame<GymService>(); }
  // The task is taken by value and so lives until it is over, while the wait lets the game go on.
  // A count of targets taken before that could miss some of them.
  template <class T>
  void Finish(Task<T> task) {
    player.WaitFor("the end of a spawn", [&] { return task.IsOver(); });
  }
  void SpawnDummy() { Finish(Sandbox().SpawnDummy(Sandbox().Catalog().Enemies()[0], RoadType::Lower)); }
  // The first tap only turns the button into a question, and the second one acts.
  void Confirm(const std::string& button) {
    player.Tap(button);
    player.Tap("Sure?");
  }
  void Leave() {
    Confirm("Exit");
    WaitForLobby(player);
  }
  // Makes one pass over the wagons and adds one only while the given count is zero. With no free
  // gun slot, the first wagon that has one is tried; once it is on, the count is above zero and
  // the rest are passed over. Where there is room already, nothing is added. A refusal is not
  // reported here but shows in the caller's next step.
  void AddWagonsUntil(int (GymService::*room)() const) {
    // Any count other than that of the gun slots is taken for passenger seats.
    const BlockSlotType slot =
        room == &GymService::FreeWeaponSlots ? BlockSlotType::Weapon : BlockSlotType::Passenger;
    for (const BlockCachedConfig& wagon : Sandbox().GetWagonConfigs())
      if ((Sandbox().*room)() == 0 && std::ranges::count(wagon.BlockDataConfig.SlotType, slot) > 0)
        Sandbox().TryAddWagon(wagon);
  }
  // With a gun, a passenger and a buff.
  void BuildTrain() {
    // The wagon has to come before the gun, and again before the passenger, as each needs a free
    // place. The Try calls return the reason of a refusal, so an empty result means success.
    AddWagonsUntil(&GymService::FreeWeaponSlots);
    // The test of the fallen train relies on evolution 2 here.
    EXPECT_FALSE(Sandbox().TryAddWeapon(Sandbox().GetAllWeaponTypes()[0], 2));
    AddWagonsUntil(&GymService::FreePassengerSeats);
    EXPECT_FALSE(Sandbox().TryAddPassenger(Sandbox().GetSpecialPassengerConfigs()[0]));
    EXPECT_FALSE(Sandbox().TryGiveBuff(Sandbox().Buffs().GetBuffCatalog()[0], 0));
  }
  // Gives text that is equal for equal trains. Id and SavedAt are overwritten with one fixed
  // value, since they belong to a single capture and not to the train; the full health is added at
  // the end.
  std::string DescribeTrain() {
    GymPreset train = Get<GymPresetService>().Capture("", {}, false);
    train.Id = train.SavedAt = "";
    return ToJson(train) + fmt::format(" {}", Sandbox().GetTowerHp().second);
  }

  Player player;
};

TEST_F(SandboxTest, GameAndSandboxCanBeLeftWhileTheirSceneLoads) {
  auto& states = Get<MainStateMachine>();
  // The state is switched after a growing number of frames, taken as sixtieths of a second, to hit
  // different moments of the loading: 3 frames are 0.05 s, and 0 switches back at once.
  for (float frames : {0.0f, 1.0f, 2.0f, 3.0f, 5.0f, 30.0f}) {
    SCOPED_TRACE(frames);
    states.EnterState<GymGameState>();
    player.Wait(frames / 60);
    states.EnterState<ClassicGameState>();
    player.Wait(frames / 60);
  }
  // After all the broken-off switches the lobby must still come up, and an ordinary visit must
  // still work.
  WaitForLobby(player);
  EnterSandbox(player);
  Leave();
}

TEST_F(SandboxTest, EveryWagonGunAndPassengerCanBeHad) {
  EnterSandbox(player);
  GymService& gym = Sandbox();
  for (auto* wagons : {&gym.GetWagonConfigs(), &gym.GetPremiumWagonConfigs()})
    for (const BlockCachedConfig& wagon : *wagons) {
      // A full train would refuse the next wagon, so it is emptied first. The comma keeps the wait
      // under the same condition as the reset.
      if (gym.WagonsCount() == gym.MaxWagons()) gym.ResetTrainFull(), player.Wait(0.05f);
      EXPECT_EQ(gym.TryAddWagon(wagon), std::nullopt);
    }
  for (BlockWeaponType gun : gym.GetAllWeaponTypes()) {
    // Each gun starts on a bare train with the hero silent and the meter at zero, so that a hit
    // counted below can only be its own.
    gym.ResetTrainFull();
    gym.SetHeroFireEnabled(false);
    SpawnDummy();
    gym.DamageMeter()->Reset();
    // The upper bound is included: evolutions 0 to MaxWeaponEvo are all mounted, side by side on
    // one train.
    for (int evolution = 0; evolution <= GymService::MaxWeaponEvo; ++evolution) {
      AddWagonsUntil(&GymService::FreeWeaponSlots);
      EXPECT_EQ(gym.TryAddWeapon(gun, evolution), std::nullopt) << EnumName(gun);
      player.Wait(0.3f);
    }
    player.WaitFor("a hit of " + EnumName(gun), [&] { return gym.DamageMeter()->TotalDamage() > 0; });
  }
  gym.ResetTrainFull();
  SpawnDummy();
  for (const auto& passengers :
       {gym.GetCommonPassengerConfigs(), gym.GetSpecialPassengerConfigs(), gym.GetSocialPassengerConfigs()})
    for (const auto& passenger : passengers) {
      // The others are unseated before each newcomer, which also frees the seats. For this one
      // type they stay, because he needs somebody aboard to copy.
      if (passenger->ConfigData->passengerType != PassengerType::mysterious)
        gym.ResetPassengers();  // he copies
      AddWagonsUntil(&GymService::FreePassengerSeats);
      EXPECT_EQ(gym.TryAddPassenger(passenger), std::nullopt) << passenger->Id;
      player.Wait(0.3f);
    }
}

TEST_F(SandboxTest, AnExpandedSheetHasThePlaceOfTheDebugButton) {
  EnterSandbox(player);
  // The first tap unfolds the sheet and the second folds it. The debug button must be there
  // exactly when the sheet is not expanded, hence the unequal flags.
  for (bool isExpanded : {true, false}) {
    TapNamed(player, "Expanded");
    player.Wait(0.1f);
    EXPECT_NE(PlaceOfNamed("debug").has_value(), isExpanded);
  }

  TapDebugRow(player, "Build", "Publisher's menu");
  player.Press(Key::Back);
  TapNamed(player, "Expanded");
  player.Tap("SDK");
  player.Press(Key::Back);
  player.Wait(0.1f);
  // Closing the SDK window with Back must leave the sheet expanded, so the button is still absent.
  EXPECT_FALSE(PlaceOfNamed("debug"));
  Leave();
}

TEST_F(SandboxTest, BeginsWithTheChosenSpeed) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  for (const char* pausedBy : {"the player", "the menu"}) {
    SCOPED_TRACE(pausedBy);
    TapDebugRow(player, "Stages", "×2");
    // One side has to be a std::string: two plain character pointers would be compared by address
    // and not by text.
    if (pausedBy == std::string("the menu"))
      player.Tap("Pause");
    else
      player.Press(Key::Back), player.Press(Key::Back);
    player.Wait(0.5f);
    // The pause is checked first, as otherwise the next check would not show that the chosen speed
    // survives it.
    EXPECT_TRUE(Get<TimeScaleService>().IsGamePaused());
    EnterSandbox(player);
    EXPECT_EQ(Get<TimeScaleService>().GetCurrentSpeed(), 2);
    Leave();
    // Leaving ended in the lobby, so the second way of pausing needs a new run.
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(1);
  }
}

TEST_F(SandboxTest, EveryBuffBoosterEnemyAndBossCanBeHad) {
  EnterSandbox(player);
  GymService& gym = Sandbox();
  // Keeps the train standing among strong enemies for the whole test.
  gym.SetGodMode(true);
  BuildTrain();
  for (const GymEnemy& enemy : gym.Catalog().Enemies()) {
    // With the former enemy gone, a count of 1 can only mean that this one has appeared.
    gym.KillAllTargets();
    Finish(gym.SpawnEnemy(enemy, 9999, 99, RoadType::Fly, 1));
    EXPECT_EQ(gym.AliveTargets(), 1) << enemy.Key;
    player.Wait(0.05f);
  }
  gym.KillAllTargets();
  // The bosses must outlast every buff and booster, so that after 8 seconds their number still
  // equals the length of the catalog.
  gym.SetTargetsInvulnerable(true);
  for (const GymBoss& boss : gym.Catalog().Bosses()) Finish(gym.SpawnBoss(*boss.View, 3));
  for (const GymBuffEntry& buff : gym.Buffs().GetBuffCatalog())
    EXPECT_EQ(gym.TryGiveBuff(buff, buff.Rarities.at(0)), std::nullopt) << buff.DisplayName;
  player.Tap("Buffs");
  for (BoosterType booster : GymBoosterService::Available) player.Tap(EnumName(booster));
  player.Wait(8);
  EXPECT_EQ(gym.AliveTargets(), int(gym.Catalog().Bosses().size()));
  // The reset takes the targets away too, even invulnerable ones, and the wait gives it time to
  // finish.
  gym.ResetBuffs();
  player.Wait(4);
  EXPECT_EQ(gym.AliveTargets(), 0);
  EXPECT_THAT(gym.Buffs().GetActiveBuffs(), IsEmpty());
  Leave();
}

TEST_F(SandboxTest, TheTrainTabBuildsFillsAndHurtsTheTrain) {
  EnterSandbox(player);
  GymService& gym = Sandbox();
  player.Tap("Train");
  player.Tap("Guns");
  player.Tap("Evo 2");
  // The loop is led by the service's count and not by the number of taps, so it fits any starting
  // train. The tap after it finds no slot and must be answered with a message.
  const BlockWeaponType gun = gym.GetAllWeaponTypes()[0];
  while (gym.FreeWeaponSlots() > 0) player.Tap(EnumName(gun));
  player.Tap(EnumName(gun));
  EXPECT_TRUE(player.Sees("No free gun slot"));
  player.Tap("+ Wagon");
  player.Tap("Legendary");
  while (gym.WagonsCount() < gym.MaxWagons()) TapNamed(player, "gym-item");
  TapNamed(player, "gym-item");
  EXPECT_TRUE(player.Sees(fmt::format("No room: all {} wagons are taken", gym.MaxWagons())));
  TapNamed(player, "gym-toast__close");

  // The new wagons bring free slots. The evolution picked at the start must still hold after other
  // pages were opened, so the gun comes as 2.
  player.Tap("Guns");
  player.Tap(EnumName(gun));
  EXPECT_GT(gym.GetInstalledWeaponCount(gun), 0);
  EXPECT_EQ(gym.GetWeaponEvo(gun), 2);
  player.Tap("Passengers");
  // The count is kept as a base: one cell takes one seat, and unseating gives back exactly that
  // number.
  const int seats = gym.FreePassengerSeats();
  TapNamed(player, "gym-cell");
  EXPECT_EQ(gym.FreePassengerSeats(), seats - 1);
  Confirm("Unseat all");
  EXPECT_EQ(gym.FreePassengerSeats(), seats);

  player.Tap("HP");
  // Current health divided by full health, so 25% reads as 0.25 whatever the train's maximum is.
  auto health = [&] { return gym.GetTowerHp().first / gym.GetTowerHp().second; };
  player.Tap("25%");
  EXPECT_NEAR(health(), 0.25f, 0.01f);
  // The same blow is tried twice. Under god mode it is refused with a message; without it the
  // health must be exactly 0, which also shows that it stops there and does not go below.
  player.Tap("God mode");
  player.Tap("-100K");
  EXPECT_TRUE(player.Sees("God mode is on"));
  player.Tap("Full heal");
  EXPECT_EQ(health(), 1);
  player.Tap("God mode");
  player.Tap("-100K");
  EXPECT_EQ(health(), 0);
}

TEST_F(SandboxTest, TheMobsTabSendsWhatItSaysAlsoWhenFolded) {
  EnterSandbox(player);
  GymService& gym = Sandbox();
  // Both are switches. With the hero silent and the mobs frozen, the counts of 3 and then 4 can't
  // change through a fight.
  player.Tap("Hero fire");
  player.Tap("Freeze mobs");
  // Fields are addressed by their order: 0 is the level, 1 the stage and 2 the search. The stage
  // 250 is beyond the limit and must appear as S99 in the summary, while the level 12 stays as
  // typed.
  FillField(player, 0, "12");
  FillField(player, 1, "250");
  player.Tap("×3");
  player.Tap("Low");
  EXPECT_TRUE(player.Sees(gym.Catalog().Enemies()[0].Name + " · L12 S99 · Low"));
  player.Tap("Spawn ×3");
  player.WaitFor("three enemies", [&] { return gym.AliveTargets() == 3; });

  FillField(player, 2, "nobody of this name");
  EXPECT_TRUE(player.Sees("Nothing found"));
  const GymBoss& boss = gym.Catalog().Bosses()[1];
  // The leading space must not spoil the search. As the list is narrowed to this boss, the first
  // item can be tapped.
  FillField(player, 2, " " + boss.Name);
  player.Tap("Bosses");
  TapNamed(player, "gym-item");
  EXPECT_TRUE(player.Sees(boss.Name + " · L12 (stage and count ignored)"));
  // The choice has to survive the folding: the button still sends the boss, who joins the three
  // enemies.
  TapNamed(player, "Collapsed");
  player.Tap("Spawn boss");
  player.WaitFor("the boss", [&] { return gym.AliveTargets() == 4; });
  player.Tap(EnumName(GymBoosterService::Available[0]));
  EXPECT_TRUE(player.Sees("No unlock, no cooldown"));
  player.Tap("Kill all");
  EXPECT_EQ(gym.AliveTargets(), 0);
}

TEST_F(SandboxTest, FrozenRaidersHaltInTheMiddleOfASwingAndComeAgainWhenLetGo) {
  EnterSandbox(player);
  Sandbox().SetHeroFireEnabled(false);
  // Only enemies with these two kinds of swing are called, since a swing is what the freeze has to
  // interrupt.
  for (const GymEnemy& enemy : Sandbox().Catalog().Enemies())
    if (enemy.Config->EnemyBehaviour == EnemyBehaviour::SwingsByEvent ||
        enemy.Config->EnemyBehaviour == EnemyBehaviour::SwingsByFrame)
      Finish(Sandbox().SpawnEnemy(enemy, 1, 1, RoadType::Lower, 1));
  const auto raiders = InGame<ILevelContext>()->CurrentLevel->Object().FindAllBelow<MovableEnemy>();
  // Both comparisons below would hold for an empty list, so the test stops here if too few raiders
  // came.
  ASSERT_GE(raiders.size(), 2u);
  // Lets time pass and then notes each raider's x, in the same order at each call, so two results
  // can be compared pair by pair.
  auto placesAfter = [&](float seconds) {
    player.Wait(seconds);
    std::vector<float> places;
    for (MovableEnemy* raider : raiders) places.push_back(raider->Object().Position().x);
    return places;
  };
  player.Wait(0.5f);
  player.Tap("Freeze mobs");
  // The short wait lets the freeze take hold before the places are noted as the reference.
  const std::vector<float> frozen = placesAfter(0.1f);
  // In 5 seconds nobody may move by more than 0.01.
  EXPECT_THAT(placesAfter(5), testing::Pointwise(testing::FloatNear(0.01f), frozen));
  player.Tap("Freeze mobs");
  // The raiders come towards smaller x, so each must now be below his frozen place: one held at
  // 4.0 has to be under 4.0.
  EXPECT_THAT(placesAfter(1), testing::Pointwise(testing::Lt(), frozen));
}

TEST_F(SandboxTest, AWoundedBossShowsHisHealth) {
  EnterSandbox(player);
  Sandbox().SetGodMode(true);
  for (const GymBoss& row : Sandbox().Catalog().Bosses()) {
    SCOPED_TRACE(row.Name);
    Finish(Sandbox().SpawnBoss(*row.View, 1));
    BaseBoss& boss = *InGame<ILevelContext>()->CurrentLevel->Object().FindBelow<BaseBoss>();
    const HealthBarView& bar = *boss.HealthView()->healthBar;
    // The bar is hidden while the health is full, appears with the first wound and goes at death,
    // before the boss himself is removed.
    EXPECT_FALSE(bar.Object().IsActive());
    player.WaitFor("a wound", [&] { return boss.HealthComponent().HealthNormalized() < 1; });
    EXPECT_TRUE(bar.Object().IsActive());
    Sandbox().KillAllTargets();
    EXPECT_FALSE(bar.Object().IsActive());
    // The boss must be gone before the next pass, which looks for the first boss below the level.
    // The tracking reference can be asked after his end, unlike the plain one.
    player.WaitFor("his end", [there = Ref(boss)] { return !there; });
  }
}

TEST_F(SandboxTest, BuffsAreGivenByTheirTabAndComeBackWithAPreset) {
  EnterSandbox(player);
  const GymBuffs& buffs = Sandbox().Buffs();
  player.Tap("Buffs");
  player.Tap("Guns");
  TapNamed(player, "gym-rarity");
  // A buff for a gun that is not aboard is accepted and counted all the same; the player is only
  // warned.
  EXPECT_TRUE(player.Sees("The gun is not on the train — no visible effect"));
  EXPECT_EQ(buffs.GivenBuffs().size(), 1u);
  player.Tap("All tower buffs");
  // Remembered so that the preset can be measured against it after the reset.
  const size_t given = buffs.GivenBuffs().size();
  EXPECT_GT(given, 2u);
  player.Tap("Active");
  EXPECT_TRUE(player.Sees("Active buffs"));
  player.Tap("Back to catalog");

  player.Tap("Presets");
  player.Tap("+ Save current setup");
  // Cancelling must leave the form usable, so it is opened a second time.
  player.Tap("Cancel");
  player.Tap("+ Save current setup");
  TapNamed(player, "gym-check");  // without the dummy
  // The spaces around the name are dropped, as the message after applying shows.
  FillField(player, 0, "  All of them ");
  player.Tap("Save preset");
  // Without the reset the buffs would still be there, and applying the preset would prove nothing.
  Sandbox().ResetBuffs();
  EXPECT_THAT(buffs.GivenBuffs(), IsEmpty());
  player.Tap("Apply");
  EXPECT_TRUE(player.Sees("«All of them» applied"));
  EXPECT_EQ(buffs.GivenBuffs().size(), given);
  EXPECT_EQ(Sandbox().AliveTargets(), 0);
}

TEST_F(SandboxTest, AGunOnTheDummyDealsWhatItsRowPromises) {
  EnterSandbox(player);
  player.Tap("Hero fire");
  AddWagonsUntil(&GymService::FreeWeaponSlots);
  player.Tap("Dummy");
  // With the hero silent and no gun the meter must stay at 0, so all damage counted later is the
  // gun's.
  player.Wait(3);
  EXPECT_EQ(Sandbox().DamageMeter()->TotalDamage(), 0);
  Sandbox().TryAddWeapon(BlockWeaponType::MachineGun, 0);
  // Long enough to even out the bursts and reloads in the measured rate.
  player.Wait(20);
  const WeaponUpgradeAttackConfig& row =
      EditTable<WeaponParamConfig>(player.Services()).Data.at(0).AttackConfig;
  // Damage per second of fire, times the share of time spent firing. A power of 10 at 5 shots a
  // second, with 3 s of fire and 1 s of reloading, would give 50 × 3/4 = 37.5, and the check would
  // allow 7.5 either way.
  const double promised =
      row.StartAttackPower * row.AttacksPerSecond * row.AttackTime / (row.AttackTime + row.ReloadTime);
  EXPECT_NEAR(Sandbox().DamageMeter()->Dps(), promised, promised / 5);
}

TEST_F(SandboxTest, AFallenTrainStaysDownUntilItIsBuiltAnew) {
  EnterSandbox(player);
  BuildTrain();
  const int wagons = Sandbox().WagonsCount();
  player.Tap("Spawn");
  player.Tap("Train");
  player.Tap("HP");
  // Far more than the train can bear. Once it is down, healing must be refused, as only a reset
  // raises it.
  Sandbox().DamageTower(1e6f);
  player.Wait(4);
  player.Tap("Full heal");
  player.WaitFor("the refusal", [&] { return player.Sees("The train has fallen: reset it first"); });
  // Despite its name this button also rebuilds the train: the wagons, the gun with its evolution
  // and the passengers return, at full health.
  Confirm("Reset buffs");
  EXPECT_EQ(Sandbox().WagonsCount(), wagons);
  EXPECT_EQ(Sandbox().GetWeaponEvo(Sandbox().GetAllWeaponTypes()[0]), 2);
  EXPECT_EQ(Sandbox().GetTowerHp().first, Sandbox().GetTowerHp().second);
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->GetCurrentPassengers(true).size(), 2);
}

TEST_F(SandboxTest, AStarredPresetSurvivesAKillAfterWhichTheTrainIsFresh) {
  EnterSandbox(player);
  BuildTrain();
  // Switched before both the description and the saving, so the two see the same state.
  player.Tap("God mode");
  const std::string train = DescribeTrain();
  player.Tap("Presets");
  player.Tap("+ Save current setup");
  player.Tap("Save preset");
  // The star makes the preset load by itself at the next entry; nothing is applied by hand after
  // the restart.
  TapNamed(player, "gym-star");
  player.Wait(0.5f);
  player.Kill();
  WaitForLobby(player);
  // Outside the sandbox the train has a single block and no buffs, so the starred preset must not
  // reach the ordinary game.
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->BlocksCount(), 1);
  EXPECT_THAT(InGame<IBuffService>()->GetExistBuffs(), IsEmpty());
  EnterSandbox(player);
  EXPECT_EQ(DescribeTrain(), train);
}

TEST_F(SandboxTest, APresetIsChangedAndDeletedOnlyByASecondTap) {
  // A reference to the live list, so each check below sees its present state.
  const std::vector<GymPreset>& presets = Get<GymPresetService>().Presets();
  EnterSandbox(player);
  player.Tap("Presets");
  player.Tap("+ Save current setup");
  player.Tap("Save preset");
  ASSERT_THAT(presets, testing::SizeIs(1));
  // Saved while the train is bare, so the later overwriting can be seen by its wagons.
  EXPECT_THAT(presets[0].Wagons, IsEmpty());
  BuildTrain();
  player.Tap("Update from current");
  EXPECT_THAT(presets[0].Wagons, IsEmpty());
  player.Tap("Overwrite? Tap again");
  EXPECT_THAT(presets[0].Wagons, testing::Not(IsEmpty()));
  player.Tap("Delete");
  EXPECT_THAT(presets, testing::SizeIs(1));
  player.Tap("Sure? Tap again");
  EXPECT_THAT(presets, IsEmpty());
}

TEST_F(SandboxTest, VisitsPayNothingAndLeaveNothingBehind) {
  // Progress and currency as text, so that a change in any written field shows in one comparison.
  auto saves = [&] {
    return ToJson(Get<IBattleProgress>().Model()) + ToJson(Get<ICurrencyProgress>().Model());
  };
  const std::string before = saves();
  std::vector<std::vector<int>> left;  // objects, waiting tasks and sounds without an end
  for (int visit = 0; visit < 10; ++visit) {
    EnterSandbox(player);
    BuildTrain();
    Finish(Sandbox().SpawnEnemy(Sandbox().Catalog().Enemies()[0], 1, 40, RoadType::Lower, 3));
    Finish(Sandbox().SpawnBoss(*Sandbox().Catalog().Bosses()[0].View, 1));
    player.Wait(5);
    // The fight must give no experience, and the passenger seated by BuildTrain must not become
    // unlocked by the ride.
    EXPECT_EQ(InGame<IExpService>()->LevelIndex(), 0);
    const PassengerType guest = Sandbox().GetSpecialPassengerConfigs()[0]->ConfigData->passengerType;
    EXPECT_FALSE(Get<IPassengerCollectionService>().IsUnlocked(guest));
    Leave();
    player.Wait(2);
    // Only looping sounds are counted, since the others end by themselves and would make the
    // number waver.
    auto loops = std::ranges::count_if(Get<SfxPlayer>().Playing(), &SoundController::Loop);
    // The first visit may create things that rightly stay, so it is not recorded: ten visits give
    // nine rows. A leak of one object a visit would make the rows grow and differ from the first.
    if (visit > 0)
      left.push_back(
          {player.World().Scenes().ObjectCount(), int(player.World().Waits().Count()), int(loops)});
  }
  EXPECT_THAT(left, testing::Each(left.front()));
  EXPECT_EQ(saves(), before);
}

TEST_F(SandboxTest, ItEndsARunWithItsWindowsAndTheMenuWorksInItAndAfterIt) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  // Otherwise the player would pick a card himself. The open offer is what the sandbox has to
  // clear away, together with its pause.
  player.TakesCards = false;
  Wait offer = InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
  player.Wait(1);
  EnterSandbox(player);
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());
  PressEveryDebugRow(player);
  player.Press(Key::Back);
  Leave();
  PressEveryDebugRow(player);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(3);
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());
}

TEST_F(SandboxTest, ThePublishersWindowsOutliveEachScene) {
  TapDebugRow(player, "Build", "Publisher's menu");
  player.Press(Key::Back);
  EnterSandbox(player);
  Leave();
  TapDebugRow(player, "Build", "Publisher's menu");
  EXPECT_TRUE(player.Sees("Publisher SDK"));
  player.Press(Key::Back);

  // With consent revoked its window stands in the way of the sandbox. The debug row is therefore
  // tapped directly, and the window is answered before the panel is awaited.
  Get<LocalBackend>().Config().AsksForConsent = true;
  Get<Mirvex>().revokeGdprConsent();
  TapDebugRow(player, "Stages", "Enter GYM");
  player.Wait(3);
  player.Tap(Localization::Common::OK);
  player.WaitFor("the sandbox", [&] { return player.Sees("DPS"); });
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());
}

// Holds panel settings out of range and a preset that loads by itself but names things that don't
// exist. One wagon, one gun, one passenger and one buff can't be used, which makes the 4 skipped
// in the message; the unknown mob is not counted. God mode is valid and must still be applied.
struct OldPresetTest : SandboxTest {
  OldPresetTest()
      : SandboxTest(R"({"gym_panel_prefs": "{\"Tab\": 9, \"Level\": -4, \"RoadIndex\": 77, \"Mob\": null}",
          "gym_presets": "{\"AutoloadId\": \"a\", \"Presets\": [{\"Id\": \"a\", \"Name\": \"Old\", \"Wagons\": [-5], \"Guns\": [{\"Type\": 987}], \"Passengers\": [\"nobody\"], \"Buffs\": [{\"Kind\": 44}], \"GodMode\": true, \"Mob\": \"gone\"}]}"})") {
  }
};

TEST_F(OldPresetTest, IsAppliedAsFarAsItGoes) {
  EnterSandbox(player);
  player.WaitFor("the toast", [&] { return player.Sees("Autoloaded «Old», 4 skipped"); });
  EXPECT_TRUE(Sandbox().GodMode());
  // The saved mob can't be found, yet the button must still send somebody.
  player.Tap("Spawn");
  player.WaitFor("an enemy", [&] { return Sandbox().AliveTargets() == 1; });
  player.Tap("Presets");
}

// The outer text is sound, but neither record is: one is no JSON at all, the other an array
// holding a number where presets are expected.
struct DamagedSandboxKeysTest : SandboxTest {
  DamagedSandboxKeysTest() : SandboxTest(R"({"gym_panel_prefs": "{{", "gym_presets": "[1]"})") {}
};

TEST_F(DamagedSandboxKeysTest, GiveTheDefaults) {
  EnterSandbox(player);
  EXPECT_THAT(Get<GymPresetService>().Presets(), IsEmpty());
}

// Bound as an initializable, so it raises the flag while the services start. The configuration is
// handed out as const, hence the cast.
struct RemoteDebugFlag final : IInitializable {
  void Initialize() override { const_cast<MirvexGameConfig&>(mirvex->gameConfig()).debug_enabled = 1; }
  Inject<Mirvex> mirvex;
};

// The player here is not of the developer kind, so the debug menu is opened by the flag alone. The
// row must then neither enter the sandbox nor touch the saved stage.
TEST(ShippedSandboxTest, ItsButtonLosesNoRun) {
  Player player([](Container& services) { services.Bind<RemoteDebugFlag, IInitializable>(); });
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  InGame<ILevelStagesController>()->ForcePassToStage(2);
  player.Wait(1);
  const BattleModel& battle = player.Services().Get<IBattleProgress>().Model();
  const int saved = battle.SavedTrueStageIndex;
  // With nothing saved, the comparison at the end would hold even if the run were lost.
  ASSERT_GT(saved, 0);
  TapDebugRow(player, "Stages", "Enter GYM");
  player.Wait(3);
  EXPECT_FALSE(player.Sees("DPS"));
  EXPECT_EQ(battle.SavedTrueStageIndex, saved);
  // This test has no fixture to look at the errors for it.
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// The first two cases lie exactly on a half: rounding to even would give 1,234,566 and 1.2K.
// Thousands are shown with one decimal and millions with two.
TEST(SandboxNumbersTest, HalvesAreRoundedAwayFromZero) {
  EXPECT_EQ(GymUi::Number(1'234'566.5), "1,234,567");
  EXPECT_EQ(GymUi::Short(1250), "1.3K");
  EXPECT_EQ(GymUi::Short(2.5e6), "2.50M");
}

}  // namespace
}  // namespace Game
