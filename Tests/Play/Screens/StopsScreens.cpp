#include "Features/GrabMachine/GrabMachineBalanceConfig.hpp"
#include "Features/GrabMachine/IGrabMachineService.hpp"
#include "Features/Passengers/Effects/LuckService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Stops/Abandoned/AbandonedChests.hpp"
#include "Features/Stops/AdBreak/IAdBreakService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Screens/Visit.hpp"
#include "Tests/Play/Stops.hpp"

namespace Game {
namespace {

using StopTexts = Localization::Stops;

void ArriveAt(Visit& visit, StageKey key, const std::string& screen) {
  DriveToStop(key);
  visit.player.Wait(1);
  visit.player.WaitFor("the question of the stop",
                       [&] { return visit.player.Sees(Localization::Common::SKIP); });
  visit.LookAt(screen, 0.9f);
}

void TapFirst(Visit& visit, std::string_view name) {
  for (const Tappable& button : FindTappable())
    if (button.object->Name == name) return visit.player.TapAt(button.place);
  throw std::runtime_error("there is no " + std::string(name) + " to tap");
}

void LookAtStations(Visit& visit) {
  visit.player.TakesCards = false;
  for (auto [key, name] : {std::pair(StageKey::block, "depot"), {StageKey::ticket, "ticket booth"}}) {
    DriveToStop(key);
    visit.LookAt(name, 3.9f);
    visit.LookAt(std::string(name) + " cards", 6);
  }
  visit.Get<IBattleProgress>().Model().DeathBlockIds = {7};
  ArriveAt(visit, StageKey::death_point, "death point");
  visit.Tap(StopTexts::EXPLORE);
  visit.LookAt("death point card", 1.5f);
}

void LookAtBoarding(Visit& visit) {
  DriveToStop(StageKey::passenger_gorgon);
  visit.player.AtStops = StopManner::Skips;  // closes the news of each passenger
  visit.player.Wait(3);
  visit.player.WaitFor("the offer", [&] { return visit.player.Sees(StopTexts::PICKUP); });
  visit.player.AtStops.reset();
  visit.LookAt("bus stop", 0.6f);
  ArriveAt(visit, StageKey::block_on_road_unlocked, "block on road");
}

// First without a free seat, and then with the longest train.
void LookAtStation(Visit& visit) {
  InGame<ITowerPersistentDataService> train;
  while (train->HasPassengerSlots())
    InGame<IPassengerService>()->CreateNewPassenger(
        InGame<IPassengerHolder>()->GetByType(PassengerType::barman));
  ArriveAt(visit, StageKey::social_passengers, "group at the bus stop");
  visit.Tap(StopTexts::PICKUP);
  visit.LookAt("station with a full train", 0.6f);
  while (!train->IsMaxBlocksCount()) SeatInNewWagon({});
  ArriveAt(visit, StageKey::social_passengers, "group before the longest train");
  visit.Tap(StopTexts::PICKUP);
  visit.LookAt("station");
}

void LookAtGames(Visit& visit) {
  ArriveAt(visit, StageKey::flip_coin, "coin prompt");
  visit.Tap(Localization::MainUI::PLAY);
  visit.LookAt("coin");
  visit.Tap(StopTexts::TAILS);
  visit.LookAt("coin result", 2.8f);
  visit.LookAt("coin reward", 2);

  ArriveAt(visit, StageKey::slot_machine, "reels prompt");
  visit.Tap(Localization::MainUI::PLAY);
  visit.LookAt("reels", 2);
  visit.LookAt("reels result", 3.5f);

  ArriveAt(visit, StageKey::news_stand, "news stand");
  visit.Tap(StopTexts::EXPLORE);
  for (int i = 0; i < 4; ++i) visit.player.Wait(0.6f), TapFirst(visit, "cell");
  visit.LookAt("scratch card", 0.15f);
  while (std::ranges::any_of(FindTappable(), [](auto& one) { return one.object->Name == "cell"; }))
    TapFirst(visit, "cell");
  visit.LookAt("scratch card won");

  EditTable<GrabMachineBalanceConfig>(visit.player.Services()).singleParams = {.StartTokensGrant = 2};
  ArriveAt(visit, StageKey::grab_machine, "claw prompt");
  visit.Tap(Localization::MainUI::PLAY);
  visit.LookAt("claw", 1);
  visit.player.AtStops = StopManner::Plays;
  visit.player.WaitFor("a grab", [&] { return visit.Get<IGrabMachineService>().IsBusy(); });
  visit.player.AtStops.reset();
  visit.LookAt("claw grabs", 1);
  visit.LookAt("claw carries", 1.2f);
  visit.LookAt("claw prize", 1.2f);
  visit.player.Wait(2);
  visit.Tap(StopTexts::GRAB);
  visit.LookAt("claw without tokens", 6);

  ArriveAt(visit, StageKey::fortune_wheel, "wheel");
  visit.Tap(Localization::BoostLoot::ROLL);
  visit.LookAt("wheel result", 4.7f);
  visit.LookAt("wheel prize", 1.5f);
}

void LookAtAbandonedPlace(Visit& visit) {
  ArriveAt(visit, StageKey::abandoned_place, "abandoned place");
  visit.Tap(StopTexts::EXPLORE);
  visit.LookAt("abandoned place searchers");
  TapFirst(visit, "searcher");
  visit.LookAt("abandoned place chest", 1.7f);
}

}  // namespace

void VisitStops(Visit& visit) {
  visit.player.AtStops.reset();
  visit.StartRun();
  LookAtStations(visit);
  DriveToStop(StageKey::death_point);  // closes the cards
  SeatInNewWagon({PassengerType::barman, PassengerType::ninja, PassengerType::leprechaun});
  SeatInNewWagon({});
  visit.player.TakesCards = true;
  LookAtBoarding(visit);
  LookAtGames(visit);
  LookAtStation(visit);
  LookAtAbandonedPlace(visit);

  visit.Get<LocalBackend>().Config().Interstitials = true;
  visit.Get<ICommonProgress>().Model().IsRateUsShown = true;
  InGame<ILevelStagesController>()->ForcePassToStage(4);
  Run(InGame<IAdBreakService>()->TryShow(), "An ad break");
  visit.LookAt("ad break", 3);
}

}  // namespace Game
