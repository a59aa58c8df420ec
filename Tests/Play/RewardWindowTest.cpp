/*
 * Tests the windows that show rewards: the general one, which grants when the player claims, and
 * the panel of a stop. The tests wait for the lobby, call the controllers directly and then let
 * the player pass time, tap and read the screen. A window's showing is a task that the test holds
 * on to; it is over when the window is done, and for the general window its value tells whether
 * the reward was granted. What was really given is read from the wallet and the saved tower.
 */
#include <gmock/gmock.h>

#include <set>

#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"
#include "Features/Rewards/Window/StopRewardsPanel.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class RewardWindowTest : public testing::Test {
 protected:
  RewardWindowTest() { WaitForLobby(_player); }
  int64_t Gems() { return InGame<ICurrencyWallet>()->TryGet(CurrencyType::Gem)->Amount(); }

  Player _player;
};

TEST_F(RewardWindowTest, TilesOfTheLastShowingDelayNoNewOne) {
  SceneObject& tiles = InGame<ITowerHolder>()->Tower->Object().AddChild("tiles");
  // Ten tiles of an earlier showing. If they still counted when the tiles appear one after
  // another, the new one would be eleventh in line and not at full size after a quarter of a
  // second.
  for (int i = 0; i < 10; ++i) tiles.AddChild("old");
  tiles.DestroyChildren();
  SceneObject& tile = tiles.AddChild("new");
  InGame<GameRewardsShowAnimHandler>()->Play(tiles);
  _player.Wait(0.25f);
  EXPECT_FLOAT_EQ(tile.LocalScale().x, 1);
}

TEST_F(RewardWindowTest, ListsWhatThereIsAndGivesItWhenItIsConfirmed) {
  // The buff cards below carry the numbers 2 and 0, which pick these entries. That is where "+20%"
  // and "-8%" come from, whatever the real tables say.
  BuffValues(_player.Services(), AllTowerBuffType::maxHp).at(2) = {20};
  BuffValues(_player.Services(), AllTowerBuffType::blockWeaponCooldown).at(0) = {-8};
  RewardData reward = RewardCellParser::Parse({{{"Gem", "5"},
                                                {"HP", "25"},
                                                {"maxHp_AllTowerBuffCard", "2"},
                                                {"blockWeaponCooldown_AllTowerBuffCard", "0"},
                                                {"MachineGun_WeaponCard", "0"},
                                                {"RandomBlock", "1"}}});
  RewardItems items = InGame<GameRewardsFactory>()->ItemsOf(reward);
  std::vector<std::string> amounts;
  // Amount and mark are joined, so that one list checks both for every item.
  for (const RewardItem& item : items) amounts.push_back(item.amount + item.mark);
  EXPECT_THAT(amounts, testing::ElementsAre("5", "+25%", "+20%", "-8%", "NEW!", ""));
  // The last item is the random wagon, which has no amount but shows its slots.
  EXPECT_FALSE(items.back().slots.empty());

  // The wagon that was shown is the one that comes.
  int wagon = reward.CardsRewards.back()->inTypeIndex;
  // Nothing is granted yet: the task goes on until the player claims.
  Task<bool> shown = InGame<GeneralRewardWindowController>()->ShowAndGrant(reward);
  _player.Wait(0.3f);
  EXPECT_FALSE(_player.Sees(Localization::Common::CLAIM));  // it waits until all has been seen
  // Tap itself waits until the button has appeared.
  _player.Tap(Localization::Common::CLAIM);
  _player.Wait(0.3f);
  // An unfinished task has no value to read, so the test must stop here if it isn't over.
  ASSERT_TRUE(shown.IsOver());
  EXPECT_EQ(shown.Core()->value, true);
  EXPECT_EQ(Gems(), 5);
  // The random wagon was settled before the window opened. Drawing it again when granting could
  // give another than the one shown.
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->Blocks().back()->blockID, wagon);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(RewardWindowTest, GivesNothingWhenItsOwnerHasGone) {
  // The owner goes once when the window has long been open, and once when it has hardly begun to
  // appear. In both cases the task ends with false and no gems are given.
  for (float patience : {2.0f, 0.05f}) {
    CancelSource owner;
    Task<bool> shown = InGame<GeneralRewardWindowController>()->ShowAndGrant(
        {.CurrencyRewards = {{CurrencyType::Gem, 5}}}, owner.Token());
    _player.Wait(patience);
    owner.Cancel();
    _player.Wait(0.3f);
    ASSERT_TRUE(shown.IsOver());
    EXPECT_EQ(shown.Core()->value, false);
    EXPECT_TRUE(_player.NoLongerSees(Localization::Common::REWARD));
    EXPECT_EQ(Gems(), 0);
  }
}

TEST_F(RewardWindowTest, EmptyPlacesStandApartForWhoeverFillsThem) {
  auto& panel = *_player.Services().Get<IViewService>().GetView<StopRewardsPanel>(ViewName::StopRewardsPanel);
  panel.Show();
  auto& grid = *panel.Object().FindBelow<RewardsViewLayoutComponent>();
  // The smaller count comes second, so places left over from the first seven would show up in the
  // child count.
  for (int count : {7, 2}) {
    const std::vector<Ref<SceneObject>> places = grid.SetupEmptyElements(count);
    _player.Wait(0.1f);
    // Equal corners fall together in a set, so it reaches the full count only if no two places lie
    // on each other.
    std::set<std::pair<float, float>> corners;
    for (const auto& place : places) {
      const Vec2 corner = place->Get<UIRect>().AreaInWindow().min;
      corners.emplace(corner.x, corner.y);
    }
    EXPECT_EQ(corners.size(), size_t(count));
    EXPECT_EQ(grid.Object().ChildCount(), size_t(count));
  }
}

TEST_F(RewardWindowTest, WholeCardsLieBesideTheGridAndCannotBeTaken) {
  auto& panel = *_player.Services().Get<IViewService>().GetView<StopRewardsPanel>(ViewName::StopRewardsPanel);
  panel.Show();
  auto& grid = *panel.Object().FindBelow<RewardsViewLayoutComponent>();
  // One empty place stands in the grid first; its position is the measure for whether the cards
  // push it aside.
  const Ref<SceneObject> place = grid.SetupEmptyElements(1).front();
  _player.Wait(0.1f);
  const Vec2 alone = place->Position().XY();
  grid.CreateCardsReward({CardDataFactory::CreateCard(CardType::Block, 7, 0),
                          CardDataFactory::CreateCard(CardType::AllTowerBuff, -1, 0)});  // no such buff
  _player.Wait(0.1f);
  EXPECT_EQ(place->Position().XY(), alone);
  // The place and the wagon's card. The buff with index -1 doesn't exist and is left out instead
  // of leaving a gap.
  ASSERT_EQ(grid.Object().ChildCount(), 2u);
  EXPECT_FALSE(grid.Object().Child(1).Get<Button>().IsInteractable());
}

TEST_F(RewardWindowTest, AStopTellsWhetherItHasBroughtLuck) {
  auto& panel = *_player.Services().Get<IViewService>().GetView<StopRewardsPanel>(ViewName::StopRewardsPanel);
  // What the stop is given, and the title and amount that must then be readable.
  struct Case {
    bool isLuck;
    size_t gems;  // each on its own
    std::string_view title, amount;
    std::optional<ChestType> chest = ChestType::Rare;
    bool needsGroups = false;
  };
  // With a chest, 15 single gems stay apart as "1", while 16 are joined into one tile "16".
  // Without a chest even 16 stay apart, unless groups are asked for: then two are already joined
  // into "2".
  for (const Case& c : {Case{true, 15, Localization::Stops::JACKPOT_TITLE, "1"},
                        {true, 16, Localization::Stops::JACKPOT_TITLE, "16"},
                        {false, 1, Localization::Stops::BAD_LUCK, "1"},
                        {true, 16, Localization::Stops::JACKPOT_TITLE, "1", {}},
                        {true, 2, Localization::Stops::JACKPOT_TITLE, "2", {}, true}}) {
    RewardData reward;
    // As many separate rewards of one gem each, not one reward of that many.
    reward.CurrencyRewards.assign(c.gems, {CurrencyType::Gem, 1});
    Task<> shown = panel.ShowRewards(c.isLuck, reward, c.chest, c.needsGroups);
    _player.WaitFor("the end of the show",
                    [&] { return _player.Sees(Localization::MainUI::TAP_TO_CONTINUE); });
    EXPECT_TRUE(_player.Sees(c.title));
    EXPECT_TRUE(_player.Sees(c.amount)) << c.gems;
    _player.Tap(Localization::MainUI::TAP_TO_CONTINUE);
    _player.Wait(0.3f);
    // The tap is what ends the showing, so the task has to be over soon afterwards.
    EXPECT_TRUE(shown.IsOver());
  }
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
