#include <gmock/gmock.h>

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

// The program is closed in the third battle of a run, with a damaged train.
class ContinueTest : public testing::Test {
 protected:
  ContinueTest() {
    _player.Tap("Start");
    _player.Wait(1);
    InGame<ILevelProgressService>()->ChangeStageIndex(2);
    Health().SetHealth(150);
    _player.Services().Get<IReviveService>().SaveReviveCheckpoint();
    _guns = Guns();
    _player.Restart();
  }
  HealthComponent& Health() { return InGame<ITowerHolder>()->Tower->TowerHealthable->HealthComponent(); }
  size_t Guns() { return InGame<ITowerPersistentDataService>()->GetAllBlockWeapons().size(); }

  Player _player;
  size_t _guns = 0;
};

TEST_F(ContinueTest, YesGivesTheSameTrainStageAndHealth) {
  _player.Tap("Confirm");
  _player.Wait(0.2f);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 2);
  EXPECT_EQ(Health().Health().Value(), 150);
  EXPECT_EQ(Guns(), _guns);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(ContinueTest, NoGivesAFreshRun) {
  _player.Tap("Cancel");
  _player.Tap("Start");
  _player.Wait(0.2f);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 0);
  EXPECT_EQ(Health().HealthPercent(), 100);
  _player.Restart();
  _player.WaitFor("the lobby", [&] { return _player.Sees("Start"); });
  EXPECT_FALSE(_player.Sees("Cancel"));
}

}  // namespace
}  // namespace Game
