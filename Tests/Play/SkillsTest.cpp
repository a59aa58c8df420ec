/*
 * Plays a level from the lobby and checks what the skills window lists and how it closes when
 * opened from the pause, over a card choice and on the victory screen. The fixture starts the
 * level, then each test arranges a train, opens the window by Escape or the info button, and
 * counts tiles or reads bubbles. Order matters throughout, because the same Escape opens the pause
 * or closes whatever lies on top.
 */
#include "Engine/UI/Seen.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/SkillsPopUp/SkillsPopUpController.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Tests/Features/Weapons/Arming.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

struct SkillsTest : InLobbyTest {
  SkillsTest() {
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(2);
  }

  SkillsPopUp& Window() {
    return *Get<IViewService>().GetView<SkillsPopUp>(*Container::Game(), ViewName::SkillsPopUp);
  }
  static std::vector<TileView*> Items(const Ref<UIRect>& group) {
    return group->Object().FindAllBelow<TileView>();
  }
  // The lambda searches the list captured by reference, so each poll refills that list before
  // searching it. The last successful poll leaves the match in place for the tap, and a missing
  // button ends in the wait rather than in a dereferenced end iterator.
  void TapSkillsButton() {
    std::vector<Tappable> buttons;
    auto find = [&] {
      return std::ranges::find_if(buttons, [](auto& button) { return button.path.ends_with("/skills"); });
    };
    player.WaitFor("the info button", [&] { return buttons = FindTappable(), find() != buttons.end(); });
    player.TapAt(find()->place);
    player.Wait(0.4f);
  }
};

TEST_F(SkillsTest, ThePauseListsTheTrainAndEscapeClosesABubbleFirst) {
  SeatInNewWagon({PassengerType::thor});
  Escape();
  EXPECT_EQ(Items(Window().carriagesGroup).size(), 2u);
  EXPECT_EQ(Items(Window().passengersGroup).size(), 4u);  // the hero, Thor and two free seats
  const TileView& mainBlock = *Items(Window().carriagesGroup)[0];
  Tap(mainBlock);
  EXPECT_TRUE(player.Sees(Localization::Skills::MY_TRAIN));
  Tap(mainBlock);
  EXPECT_TRUE(player.NoLongerSees(Localization::Skills::MY_TRAIN));
  // Tapping the tile again has just closed its bubble, so it must be reopened before each other
  // way of closing it is tried: a tap on the bubble itself, then Escape.
  Tap(mainBlock);
  Tap(*Window().skillTooltipPopUp);
  EXPECT_TRUE(player.NoLongerSees(Localization::Skills::MY_TRAIN));
  Tap(mainBlock);
  Escape();
  EXPECT_TRUE(Window().IsShown() && player.NoLongerSees(Localization::Skills::MY_TRAIN));

  Escape();
  EXPECT_FALSE(Window().IsShown());
  EXPECT_EQ(Get<TimeScaleService>().GetCurrentSpeed(), 1);
  // Opening the window a second time must not pile up tiles: still two carriages, not four.
  Escape();
  EXPECT_EQ(Items(Window().carriagesGroup).size(), 2u);
}

TEST_F(SkillsTest, EachGunsTileTellsItsOwnDamage) {
  constexpr int WithMount = 4;
  Get<TowerBuilderService>().CreateNewBlock(*Get<ITowerHolder>().Tower,
                                            *Get<IBlockConfigService>().GetBlockConfigByID(WithMount), false);
  for (auto [gun, damage] :
       {std::pair(BlockWeaponType::MachineGun, 111.0f), {BlockWeaponType::Rocket, 222.0f}})
    Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(gun)->Stats.AttackPower = Stat(damage);
  Escape();
  // Tiles are expected in the order the guns were attached, so tile 0 must show 111 and tile 1
  // must show 222. The numbers share no digits, so one gun's text can't pass for the other's.
  for (auto [tile, damage] : {std::pair(0, "111"), {1, "222"}}) {
    Tap(*Items(Window().weaponsGroup).at(size_t(tile)));
    const auto bubble = Window().skillTooltipPopUp->Object().FindAllBelow<UIText>();
    EXPECT_THAT(bubble.back()->Text(), testing::HasSubstr(damage));
  }
}

TEST_F(SkillsTest, AboveACardChoiceItClosesAloneOrWithTheChoice) {
  player.TakesCards = false;
  // Holding the wait lets the test tell a closed window from a finished choice: after Escape the
  // choice must still be running.
  Wait choice = Get<ICardsRuntimeShowFlow>().Show(CardChoicePoint::expLevelUp);
  TapSkillsButton();
  EXPECT_TRUE(Window().IsShown());
  Escape();
  EXPECT_TRUE(!Window().IsShown() && !choice.IsOver());
  TapSkillsButton();
  Get<ICardChoicePanelController>().End();
  EXPECT_FALSE(Window().IsShown());

  Escape();  // the pause, while it still fades
  player.Tap(Localization::Skills::SKILLS);
  EXPECT_EQ(Items(Window().passengerSkillsGroup).size(), 1u);  // the free tile
}

TEST_F(SkillsTest, TheVictoryListsTheRunThatHasJustEnded) {
  SeatInNewWagon({PassengerType::thor});
  MountWithChips(BlockWeaponType::Rocket);
  Get<ILevelStagesController>().ForcePassToStage(Get<ILevelProgressService>().LastStageIndex());
  player.Wait(8);
  player.WaitFor("the victory", [&] { return player.Sees(Localization::LevelResult::COMPLETE); });
  TapSkillsButton();
  EXPECT_EQ(Items(Window().carriagesGroup).size(), 2u);
  EXPECT_EQ(Items(Window().passengersGroup).size(), 4u);
  EXPECT_TRUE(player.Sees("100%"));
  player.Tap(Localization::Skills::SKILLS);
  // The expected count comes from the rocket's own chips, so it follows changes to that set.
  EXPECT_EQ(Items(Window().weaponSkillsGroup).size(), ChipsOf(BlockWeaponType::Rocket).size());
  Escape();
  EXPECT_TRUE(!Window().IsShown() && player.Sees(Localization::LevelResult::COMPLETE));
}

}  // namespace
}  // namespace Game
