/*
 * Goes through a run as a player would meet it: battle, card choices, pause, notices, revive and
 * defeat, then a second run lost at once and a victory panel. Level-ups are prevented early on, so
 * that card choices open only where they are asked for. The victory is not played; its panel is
 * shown directly after rewards have been added.
 */
#include "Features/Cards/AttackMult/IAttackMultService.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Screens/Visit.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {

void VisitRoad(Visit& visit) {
  Player& player = visit.player;
  visit.StartRun();
  PreventLevelUps(player.Services());
  player.Wait(5);
  visit.LookAt("battle");
  visit.LookAtCards("card choice", {.point = CardChoicePoint::chest, .chestRarityIndex = 0});
  visit.LookAtCards("level-up", {.point = CardChoicePoint::expLevelUp});
  auto& progress = visit.Get<IGeneralProgressService>();
  progress.SetLevelShowNumber(3);  // the first at which one can take all cards
  visit.LookAtCards("cards with all their buttons", {.point = CardChoicePoint::chest, .chestRarityIndex = 0});
  // Set back to the first level, so the number raised for one look does not affect the rest.
  progress.SetLevelShowNumber(1);
  player.Press(Key::Back);
  visit.LookAt("pause");
  visit.Tap(Localization::Pause::LEAVE);
  visit.LookAt("leaving");
  visit.Tap(Localization::Common::CANCEL);
  visit.Tap(Localization::Pause::RESUME);

  visit.Get<LevelNotificationPanelController>().ShowLuck();
  visit.LookAt("notice");
  visit.Get<IAttackMultService>().ExecuteMult();
  visit.LookAt("multiplier");

  // Moved past the first stage, the run offers a revive after the deadly hit. The second run below
  // skips this step and ends in defeat without the offer.
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  HitTrainDeadly();
  player.Wait(3);
  visit.LookAt("revive");
  visit.Tap(Localization::Revive::REVIVE);
  visit.LookAt("film");
  // Leaving the film early brings back the revive window, where the offer can still be declined.
  player.Press(Key::Back);

  visit.Tap(Localization::Revive::NO_THANKS);
  player.Wait(2);
  visit.LookAt("defeat");
  visit.Tap(Localization::Common::CONFIRM);

  visit.StartRun();
  HitTrainDeadly();
  player.WaitFor("the curtain", [&] { return player.Sees(Localization::LevelResult::DEFEAT); });
  visit.LookAt("defeat in the first battle");
  // Nothing is tapped after this defeat; the game is expected to return to the lobby by itself.
  visit.WaitForLobby();

  auto& rewards = *InGame<LevelRunRewardsService>();
  for (auto [type, amount] : {std::pair(CurrencyType::SoftCurrency, 1240), {CurrencyType::Gem, 15}})
    rewards.Add(type, amount);
  // The result is kept so that the panel's flow lasts until the look has been taken.
  auto won = InGame<ILevelResultPanelProvider>()->Show(true);
  visit.LookAt("victory");
}

}  // namespace Game
