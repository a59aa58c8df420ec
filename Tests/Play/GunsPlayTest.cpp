/*
 * Plays battles with the guns of the wagons: which guns the cards offer, whether guns and chips
 * outlast a revive, what a finished run leaves behind and how a raider with a drop shows itself.
 * Start leads from the lobby to the first raider and comes before anything taken from the running
 * level. Arm follows it where a test needs a full train, and OfferedGuns reads the cards from the
 * screen as a player would.
 */
#include <gmock/gmock.h>

#include "Engine/UI/Seen.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Buffs/IBlockWeaponCardGiveOutService.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropFactory.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/Weapons/Arming.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class GunsPlayTest : public testing::Test {
 protected:
  // May be called again for a further run: it waits for the lobby first and adds energy each time,
  // so that a later run doesn't lack what the earlier ones used.
  void Start() {
    WaitForLobby(_player);
    _player.Services().Get<IEnergyService>().Add(5, true);
    _player.Tap(Localization::MainUI::PLAY);
    _player.WaitFor("a raider", [&] { return !Raiders().empty(); });
  }

  // This is the registry's own list, which changes as raiders come and die. Whoever kills them
  // must walk a copy.
  const std::vector<Ref<Healthable>>& Raiders() {
    return _player.Services().Get<IEnemyRuntimeRegistry>().AliveEnemies();
  }

  // With all their chips, against raiders who last.
  void Arm(std::span<const BlockWeaponType> guns) {
    for (int wagon : {4, 7, 9, 12})
      InGame<TowerBuilderService>()->CreateNewBlock(
          *InGame<ITowerHolder>()->Tower, *InGame<IBlockConfigService>()->GetBlockConfigByID(wagon), false);
    for (BlockWeaponType gun : guns) MountWithChips(gun);
    // Only the raiders present now become strong; those who come later keep their usual health.
    for (const Ref<Healthable>& raider : Raiders()) raider->SetFullHealth(1e5f);
  }

  // The guns on the cards that are seen, each with the place of its card.
  std::map<BlockWeaponType, Vec2> OfferedGuns() {
    // A card is known by its text, which must contain the gun's name in the current language.
    // Without cards on the screen the map is empty, so its size tells whether they have come.
    std::map<BlockWeaponType, Vec2> guns;
    for (const Tappable& button : FindTappable())
      for (BlockWeaponType gun : InGame<IBlockWeaponService>()->AllWeaponTypes())
        if (button.object->Name == "card" && button.text.find(InGame<ILocalizationService>()->Localize(
                                                 ToLocalizationKey(gun))) != std::string::npos)
          guns[gun] = button.place;
    return guns;
  }

  using enum BlockWeaponType;
  // The two lists share no gun, and neither has more than five, one for each wagon of the train
  // that Arm makes.
  static constexpr BlockWeaponType SomeGuns[] = {Rocket, Boomerang, Electrogun, FlameThrower, Laser};
  static constexpr BlockWeaponType OtherGuns[] = {Saw, CryoFlame, MachineGun, PlasmaGun};

  Player _player;
};

TEST_F(GunsPlayTest, TheFirstOfferDrawsFromAllButTheGunsOfLaterLevels) {
  // The test reads the cards itself, so the player must leave them alone.
  _player.TakesCards = false;
  Start();
  std::set<BlockWeaponType> seen;
  // Each seed makes another draw, and the guns are gathered over all twenty, because one panel
  // shows just a few of them.
  for (uint64_t seed = 1; seed <= 20; ++seed) {
    _player.World().Dice().Seed(seed);
    InGame<ICardChoicePanelController>()->ShowPanel(CardChoicePoint::expLevelUp);
    _player.Wait(1.2f);
    for (auto [gun, place] : OfferedGuns()) seen.insert(gun);
    InGame<ICardChoicePanelController>()->End();
  }
  // This checks both ways: a kind that is drawn must have come at least once, and one that isn't
  // drawn must not have come at all.
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    EXPECT_EQ(seen.contains(kind.BlockWeaponType), kind.isDrawn) << kind.name;
}

TEST_F(GunsPlayTest, TheOtherThreeComeWithTheFirstCardsOfTheirLevels) {
  _player.TakesCards = false;
  for (auto [level, gun] : {std::pair{4, Electrogun}, {6, Saw}, {8, Boomerang}}) {
    Start();
    // With a need of one point the first kills already bring the cards.
    EditTable<ExpLevelConfig>(_player.Services()).levels.at(0).needExp = 1;
    _player.Services().Get<IGeneralProgressService>().SetLevelShowNumber(level);
    _player.WaitFor("the first cards", [&] {
      // A copy is walked, since a kill may take the raider out of the list.
      for (const Ref<Healthable>& raider : std::vector(Raiders())) raider->ForceKill();
      return OfferedGuns().size() == 3;
    });
    // The cards get half a second to come to rest, and the place to tap is read afresh after it.
    _player.Wait(0.5f);
    ASSERT_TRUE(OfferedGuns().contains(gun)) << level;
    _player.TapAt(OfferedGuns()[gun]);
    _player.Wait(1);
    EXPECT_TRUE(InGame<IBlockWeaponService>()->GetBlockWeapon(gun));
    EXPECT_EQ(InGame<IBlockWeaponCardGiveOutService>()->AvailableChipsCount(), 3);
    // The level goes back before the run ends, so that each round starts from the same one.
    _player.Services().Get<IGeneralProgressService>().SetLevelShowNumber(1);
    GiveUp(_player);
    _player.WaitFor("the run's end", [&] {
      return _player.Sees(Localization::MainUI::PLAY) || _player.Sees(Localization::Common::CONFIRM);
    });
    _player.Wait(1);
    if (_player.Sees(Localization::Common::CONFIRM))
      _player.Tap(Localization::Common::CONFIRM);  // the short first battle may be won by now
  }
}

TEST_F(GunsPlayTest, AContinuedRunHasTheSameGunsAndChips) {
  Start();
  Arm(SomeGuns);
  // Gives a line for each gun that is mounted and, last, the number of buffs. With all five guns
  // that is six lines, with none just one, so the number of lines tells below when the guns are
  // back.
  auto describe = [] {
    std::vector<std::string> guns;
    for (BlockWeaponType type : SomeGuns)
      if (BlockWeapon* gun = InGame<IBlockWeaponService>()->GetBlockWeapon(type))
        guns.push_back(
            fmt::format("{:.2f} x {}", gun->Stats.AttackPower.Value(), gun->Stats.FireCounts.Value()));
    guns.push_back(std::to_string(InGame<IBuffService>()->GetExistBuffs().size()));
    return guns;
  };
  const std::vector<std::string> before = describe();
  // The stage is changed before the checkpoint is saved, so the run continues from there.
  InGame<ILevelProgressService>()->ChangeStageIndex(2);
  _player.Services().Get<IReviveService>().SaveReviveCheckpoint();
  _player.Kill();
  _player.Tap(Localization::Common::CONFIRM);
  _player.WaitFor("the guns", [&] { return describe().size() == before.size(); });
  EXPECT_EQ(describe(), before);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

// Guns are built anew, the train falls and the level is left while everything flies and burns.
TEST_F(GunsPlayTest, RunsWithAllGunsLeaveNothing) {
  std::vector<std::vector<int>> left;
  // Eight runs go twice through the four cases: run % 2 chooses the guns and run % 4 the end. Runs
  // 0 and 1 are given up, in 2 and 3 the train falls.
  for (int run = 0; run < 8; ++run) {
    Start();
    // The same seed in each run keeps their results comparable.
    _player.World().Dice().Seed(3);
    Arm(run % 2 ? std::span<const BlockWeaponType>(OtherGuns) : SomeGuns);
    _player.Wait(2.1f);
    for (BlockWeaponType gun : InGame<ITowerPersistentDataService>()->GetCurrentBlockWeaponTypes())
      InGame<IBlockWeaponService>()->UpgradeWeapon(gun);
    _player.Wait(1.1f);
    if (run % 4 < 2)
      GiveUp(_player);
    else
      TrainBody().ForceKill();
    WaitForLobby(_player);
    _player.Wait(2);
    int inUse = 0;
    // FindAllBelow passes over inactive objects unless told otherwise, so things that lie unused
    // in their pool don't count. The interface is left out because the lobby is using it at this
    // moment.
    for (auto& root : _player.World().Scenes().Permanent().Roots())
      inUse += int(root->Name == "Interface" ? 0 : root->FindAllBelow<IPooledObject>().size());
    auto loops = std::ranges::count_if(_player.Services().Get<SfxPlayer>().Playing(), &SoundController::Loop);
    left.push_back({inUse, int(loops), _player.World().Waits().Count()});
  }
  // The lobby may have sounds and waits of its own, so these must only be equal after all runs.
  // Pooled objects must be gone altogether.
  EXPECT_THAT(left, testing::Each(left[1]));
  EXPECT_EQ(left[1][0], 0);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(GunsPlayTest, ACarrierGlowsUntilItIsTapped) {
  Start();
  auto& raider = dynamic_cast<BaseEnemy&>(*Raiders().front());
  // The guns must not kill the raider before the end, as the test holds a reference to it.
  raider.SetFullHealth(1e5f);
  _player.Wait(2);
  // Counts the pixels of exactly one colour. Some may be there without the glow, so the checks
  // compare with a count taken before the drop, and their margins of 30 and 15 leave room for a
  // moving scene.
  auto countBrass = [&] {
    return std::ranges::count_if(_player.TakePicture().pixels,
                                 [](uint32_t pixel) { return pixel == 0xFFA0E9FF; });
  };
  const auto plain = countBrass();
  _player.Services().Get<EnemyDropFactory>().TryCreateDrop(raider, {EnemyDropType::Slot_2, 1});
  EXPECT_GT(countBrass(), plain + 30);
  // The raider moves, so its place on the screen is reckoned at the moment of the tap.
  _player.TapAt(_player.Services().Get<ICameraService>().WorldToScreenPoint(
      raider.DamageColliderComponent().DamageableTransform().Position().XY()));
  _player.Wait(0.1f);
  EXPECT_LT(countBrass(), plain + 15);
}

}  // namespace
}  // namespace Game
