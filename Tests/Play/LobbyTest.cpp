#include <gmock/gmock.h>

#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class LobbyTest : public testing::Test {
 protected:
  LobbyTest() {
    WaitForLobby(_player);
    _player.Wait(1);
  }
  KestrowPreLevelPanel& Panel() { return *InGame<IGameUIHolder>()->PreLevelPanel; }
  LevelScrollPanelController& Levels() { return *InGame<LevelScrollPanelController>(); }
  void Click(const Ref<BaseButton>& button) {
    button->Click();
    _player.Wait(0.6f);
  }

  Player _player;
};

TEST_F(LobbyTest, OnlyTheOwnLevelCanBeStartedUntilAllAreOpen) {
  Click(Panel().LevelScrollPanelView->rightButton);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 2);
  EXPECT_FALSE(_player.Sees("Start"));

  _player.Tap("Back to your route");
  _player.Wait(0.6f);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 1);
  EXPECT_TRUE(_player.Sees("Start"));

  Levels().SetLockLevels(false);
  Click(Panel().LevelScrollPanelView->rightButton);
  EXPECT_TRUE(_player.Sees("Start"));
  EXPECT_FALSE(_player.Sees("Back to your route"));
}

TEST_F(LobbyTest, LevelsHaveNoEnd) {
  for (int i = 0; i < 20; ++i) Click(Panel().LevelScrollPanelView->rightButton);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 21);
  EXPECT_TRUE(_player.Sees("21. Wasteland Carnival"));
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(LobbyTest, APageThatDoesNotExistChangesNothing) {
  EXPECT_THROW(Panel().OnPageSelected(PageId::Events), std::out_of_range);
  Panel().OnPageSelected(PageId::Store);
  EXPECT_EQ(Panel().CurrentPageId(), PageId::Battle);
  EXPECT_TRUE(_player.Sees("Start"));
}

}  // namespace
}  // namespace Game
