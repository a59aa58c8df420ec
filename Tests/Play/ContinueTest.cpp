#include <gmock/gmock.h>

#include "Features/Buffs/IAllTowerBuffGiveOutService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/CardData.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

// The program is closed in the third battle of a run, with a damaged train, an evolved gun and two buffs.
class ContinueTest : public testing::Test {
 protected:
  ContinueTest() {
    _player.Tap("Start");
    _player.Wait(1);
    InGame<ILevelProgressService>()->ChangeStageIndex(2);
    _fresh = Read();
    for (AllTowerBuffType type : {AllTowerBuffType::maxHp, AllTowerBuffType::blockWeaponDmg}) {
      AllTowerBuffCardData card;
      card.inTypeIndex = int(type);
      card.rarityIndex = 2;
      InGame<IBuffService>()->ApplySingleBuff(InGame<IAllTowerBuffGiveOutService>()->GetBuff(card));
    }
    InGame<IBlockWeaponEvoService>()->UpWeaponEvoLevelIndex(BlockWeaponType::MachineGun);
    InGame<IBlockWeaponService>()->UpgradeWeapon(BlockWeaponType::MachineGun);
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
  EXPECT_NE(_closed, _fresh);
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
