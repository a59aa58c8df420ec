/*
 * Begins a route whose boss comes with a swarm of two mobs, then looks at the swarm's notice and
 * at the boss itself. These two wait for the game to get there, while the boss's own notice is
 * opened by hand at the end and given its title.
 */
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitBosses(Visit& visit) {
  Player& player = visit.player;
  visit.WaitForLobby();
  BeginRouteWith(player, BossWithSwarm({{.EnemyType = EnemyBalanceType::MiniMobAxe, .Count = 2}}));
  visit.Tap(Localization::MainUI::PLAY);
  auto isShown = [&](ViewName name) {
    return visit.Get<IViewService>().GetView<BossComingView>(name)->IsShown();
  };
  player.WaitFor("the swarm", [&] { return isShown(ViewName::SwarmIsComingPanel); });
  visit.LookAt("swarm is coming", 0.6f);
  // Stage and boss are fetched anew at each check; the running stage must already be the boss's.
  player.WaitFor("the boss", [] { return RunningStage<BossStageController>()->Boss()->IsReady(); });
  visit.LookAt("boss");

  auto& coming = visit.Open<BossComingView>(ViewName::BossIsComingPanel);
  coming.TitleText->SetText(visit.Text(Localization::Bosses::BOSS));
  coming.ShowAnimation();
  visit.LookAt("boss is coming", 0.6f);
}

}  // namespace Game
