/*
 * Looks at the window of skills from every place it can be opened here: the pause, a card choice,
 * a defeat and a victory. The first looks show a bare train, then passengers, a gun and buffs are
 * added to fill the window. The defeat ends that run, and a second one with a single passenger is
 * taken to its last stage for the victory.
 */
#include "Engine/UI/Seen.hpp"
#include "Features/Cards/Choice/CardChoicePanelController.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/SkillsPopUp/SkillsPopUpController.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Tests/Features/Weapons/Arming.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Screens/Visit.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {

void VisitSkills(Visit& visit) {
  visit.StartRun();
  auto escape = [&] { visit.player.Press(Key::Back), visit.player.Wait(0.3f); };
  // The button is found by the end of its path, and every match is tapped. With no match nothing
  // happens, so the look that follows would show the screen unchanged.
  auto tapInfo = [&] {
    for (const Tappable& button : FindTappable())
      if (button.path.ends_with("/skills")) visit.player.TapAt(button.place);
  };
  // Goes through the parser of reward cells, so a buff is written as a column name and an amount,
  // such as "maxHp_AllTowerBuffCard" and "1".
  auto grant = [](std::string_view column, std::string_view cell) {
    RewardData reward;
    RewardCellParser::TryParse(column, cell, reward);
    InGame<IGlobalRewardsService>()->ApplyReward(reward);
  };
  // Back during a run opens the pause, where the button for the skills is.
  escape();
  visit.LookAt("bare train");
  visit.Tap(Localization::Skills::SKILLS);
  visit.LookAt("no skills");
  escape();

  // Keeps the player from taking a card while the info button is looked at; the choice is ended by
  // hand and the habit restored after it.
  visit.player.TakesCards = false;
  InGame<ICardChoicePanelController>()->ShowPanel(CardChoicePoint::tickets);
  visit.LookAt("cards with their info button", 2);
  tapInfo();
  visit.LookAt("above the cards");
  InGame<ICardChoicePanelController>()->End();
  visit.player.TakesCards = true;

  SeatInNewWagon({PassengerType::thor, PassengerType::barman});
  SeatInNewWagon({PassengerType::diver});
  MountWithChips(BlockWeaponType::Rocket);
  for (const char* buff : {"maxHp", "def", "dodge", "heroDmg", "aimDMG"})
    grant(std::string(buff) + "_AllTowerBuffCard", "1");
  escape();
  auto& window = *visit.Get<IViewService>().GetView<SkillsPopUp>(ViewName::SkillsPopUp);
  // Opens the last tile of the train here, and the first of the general skills further down, so
  // both groups are seen with a tile chosen.
  window.carriagesGroup->Object().FindAllBelow<TileView>().back()->Click();
  visit.LookAt("full train");
  visit.Tap(Localization::Skills::SKILLS);
  window.generalSkillsGroup->Object().FindAllBelow<TileView>().front()->Click();
  visit.LookAt("skills");
  escape(), escape();

  InGame<ILevelProgressService>()->ChangeStageIndex(2);
  // Stops as soon as the offer to revive can be declined and gives up after five hits, when the
  // tap below would fail to find its button.
  for (int hit = 0; hit < 5 && !visit.player.Sees(Localization::Revive::NO_THANKS); ++hit) {  // some miss
    HitTrainDeadly();
    visit.player.Wait(1);
  }
  visit.Tap(Localization::Revive::NO_THANKS);
  visit.player.WaitFor("the result", [&] { return visit.player.Sees(Localization::LevelResult::DEFEAT); });
  visit.LookAt("defeat with its info button");
  tapInfo();
  visit.LookAt("fallen train");
  // One Back for the skills and one for the result beneath them, so that a new run can start.
  escape(), escape();

  visit.StartRun();
  SeatInNewWagon({PassengerType::thor});
  // Asks for the last index instead of naming it, so the jump holds for a level of any length.
  InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
  visit.player.Wait(8);
  visit.player.WaitFor("the result", [&] { return visit.player.Sees(Localization::LevelResult::COMPLETE); });
  visit.player.Wait(1);
  tapInfo();
  visit.LookAt("train that has won");
}

}  // namespace Game
