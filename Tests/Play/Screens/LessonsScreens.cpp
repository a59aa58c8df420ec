/*
 * Plays the lessons by tapping wherever the tutorial's hand points, first three groups in the
 * lobby and then two lessons in a run. For each group beginInLobby or LeaveLessons sets which
 * lessons remain, follow taps through them and closeWindows returns to the battle tab for the next
 * group.
 */
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Tutorial/ITutorialService.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/LessonSteps.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitLessons(Visit& visit) {
  Player& player = visit.player;
  // Each string stands for one tap, and an empty one is tapped without a look. The first list
  // below thus makes ten taps and eight looks. A lesson that gains or loses a step needs its list
  // changed to match.
  auto follow = [&](std::initializer_list<const char*> steps) {
    for (std::string step : steps) {
      WaitForHand(player, visit.Text(Localization::Common::CLAIM));
      if (!step.empty()) visit.LookAt("lesson " + step, 0.5f);
      player.TapAt(*LessonFingertip());
    }
    player.Wait(1);
  };
  auto beginInLobby = [&](const std::vector<std::string_view>& ids) {
    LeaveLessons(player.Services(), ids);
    Run(visit.Get<ITutorialService>().CheckPreLevelTutor(), "The lessons");
  };
  auto closeWindows = [&](int count) {
    for (int i = 0; i < count; ++i) player.Press(Key::Back), player.Wait(0.6f);
    visit.Get<IToolbarService>().GoTo(PageId::Battle);
    player.Wait(0.5f);
  };

  visit.WaitForLobby();
  player.Wait(1);
  AffordLessons(player.Services());
  beginInLobby({TutorialIDs::TowerUpgradeTutor, TutorialIDs::InventoryPageTutor});
  follow({"tab", "upgrade", "", "", "hero's tab", "weapon", "slot", "change", "best part", "enhance"});
  closeWindows(2);
  beginInLobby({TutorialIDs::PassengerPageTutor});
  follow({"", "summon", "passenger", "passenger's upgrade"});
  closeWindows(2);
  UnlockAllBoosters(player.Services());
  beginInLobby({TutorialIDs::ReactorEquipTutor, TutorialIDs::ReactorUpgradeTutor});
  follow({"", "reactor", "ability", "equip", "", "enhance all"});
  closeWindows(2);

  LeaveLessons(player.Services(), {TutorialIDs::FirstBattleTap, TutorialIDs::FirstBattleBooster});
  visit.StartRun();
  follow({"aim"});
  // Jumps ahead to the stage where the booster's lesson is awaited, instead of playing up to it.
  InGame<ILevelStagesController>()->ForcePassToStage(5);
  follow({"booster"});
}

}  // namespace Game
