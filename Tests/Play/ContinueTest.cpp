#include <gmock/gmock.h>

#include "Features/Cards/GiveOut/CardsRerollService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

// The program is closed in the third battle of a run, with a damaged train, some cards and a reroll.
class ContinueTest : public testing::Test {
 protected:
  ContinueTest() {
    _player.Tap("Start");
    _player.Wait(1);
    InGame<ILevelProgressService>()->ChangeStageIndex(2);
    _fresh = Read();
    InGame<IExpService>()->LevelUp();
    auto take = [](CardType type, auto which, int rarity) {
      InGame<ICardsService>()->ApplyCard(CardDataFactory::CreateCard(type, int(which), rarity));
    };
    take(CardType::BlockWeapon, BlockWeaponType::MachineGun, 0);
    take(CardType::Block, 4, 0);
    take(CardType::BlockWeapon, BlockWeaponType::MachineGun, 1);
    take(CardType::BlockWeapon, BlockWeaponType::PlasmaGun, 0);
    take(CardType::AllTowerBuff, AllTowerBuffType::maxHp, 2);
    take(CardType::AllTowerBuff, AllTowerBuffType::blockWeaponDmg, 2);
    InGame<CardsRerollService>()->TryUse();
    InGame<ICardsService>()->SaveState();
    Health().SetHealth(150);
    _player.Services().Get<IReviveService>().SaveReviveCheckpoint();
    _closed = Read();
    _player.Restart();
  }
  HealthComponent& Health() { return InGame<ITowerHolder>()->Tower->TowerHealthable->HealthComponent(); }
  // Full health, and the power of each gun.
  std::vector<float> Read() {
    std::vector<float> numbers{Health().FullHealth()};
    for (const Ref<Weapon>& weapon : InGame<ITowerHolder>()->Tower->AllWeapons())
      numbers.push_back(weapon->Stats.AttackPower.Value());
    return numbers;
  }

  Player _player;
  std::vector<float> _fresh, _closed;
};

TEST_F(ContinueTest, YesGivesTheSameTrainStageAndHealth) {
  _player.Tap("Confirm");
  _player.Wait(0.2f);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 2);
  EXPECT_EQ(Health().Health().Value(), 150);
  EXPECT_EQ(_closed.size(), _fresh.size() + 2);
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->BlocksCount(), 2);
  EXPECT_EQ(InGame<IExpService>()->LevelIndex(), 1);
  EXPECT_EQ(InGame<CardsRerollService>()->Used(), 1);
  EXPECT_THAT(Read(), testing::Pointwise(testing::FloatEq(), _closed));
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(ContinueTest, NoGivesAFreshRun) {
  _player.Tap("Cancel");
  _player.Tap("Start");
  _player.Wait(0.2f);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 0);
  EXPECT_EQ(Health().HealthPercent(), 100);
  EXPECT_EQ(Read(), _fresh);
  _player.Restart();
  _player.WaitFor("the lobby", [&] { return _player.Sees("Start"); });
  EXPECT_FALSE(_player.Sees("Cancel"));
}

}  // namespace
}  // namespace Game
