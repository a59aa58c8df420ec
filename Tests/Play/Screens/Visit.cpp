#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

// One line a feature, sorted. NAME stands for `void VisitNAME(Visit&)` in NAMEScreens.cpp.
const std::vector<FeatureVisit>& AllVisits() {
  static const std::vector<FeatureVisit> all = [] {
    std::vector<FeatureVisit> visits;
#define VISIT(name)         \
  void Visit##name(Visit&); \
  visits.push_back({#name, Visit##name})
    VISIT(Boosters);
    VISIT(Bosses);
    VISIT(Debug);
    VISIT(Guns);
    VISIT(Gym);
    VISIT(HeroPage);
    VISIT(Lessons);
    VISIT(Lobby);
    VISIT(Passengers);
    VISIT(PassengersPage);
    VISIT(Publisher);
    VISIT(Profile);
    VISIT(Road);
    VISIT(Shop);
    VISIT(Stops);
    VISIT(Skills);
    VISIT(TrainPage);
    VISIT(Windows);
#undef VISIT
    return visits;
  }();
  return all;
}

void Visit::LookAt(const std::string& screen, float after) {
  player.Wait(after);
  look(screen);
}

void Visit::LookAtAndHide(const std::string& screen, BaseWindow& window) {
  LookAt(screen);
  window.HideImmediately();
}

void Visit::LookAtCards(const std::string& screen, CardsOffer offer) {
  player.TakesCards = false;
  Wait choice = InGame<ICardsRuntimeShowFlow>()->Offer(std::move(offer));
  LookAt(screen, 2);
  player.TakesCards = true;
  player.WaitFor("the end of the choice", [&] { return choice.IsOver(); });
}

void Visit::WaitForLobby() {
  player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
}

void Visit::StartRun() {
  WaitForLobby();
  Tap(Localization::MainUI::PLAY);
  player.Wait(3);
}

}  // namespace Game
