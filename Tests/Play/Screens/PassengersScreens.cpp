/*
 * Looks at passengers during a run: the train's stats, a discovery, the swap of a passenger, the
 * choice of an ability and cards about passengers. VisitPassengers starts the run and seats the
 * crew, then calls the three helpers one after another. Each helper opens its own choice and
 * finishes it before returning, so the next one starts with no panel left open.
 */
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelController.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {
namespace {

// The panel's task is kept in a variable while the looks are taken and is ended by hand, so the
// swap itself is never confirmed.
void LookAtSwap(Visit& visit) {
  Task<bool> swap = InGame<PassengerChoicePanelController>()->ShowPanel(
      {}, visit.Get<IPassengerHolder>().GetSpecial(PassengerType::ninja), {});
  visit.LookAt("passenger choice");
  auto& panel = *visit.Get<IViewService>().GetView<PassengerChoicePanelView>(ViewName::PassengerChoicePanel);
  panel.chosenItems[1]->Click();
  visit.LookAt("passenger swap");
  swap.End();
}

// Two abilities of thor are registered before the panel is shown, which gives it something to
// choose between. As in the swap, the choice is ended from here and not by a tap.
void LookAtAbilityChoice(Visit& visit) {
  for (auto type : {PassengerAbilityType::thorHammer, PassengerAbilityType::thorParalysis}) {
    auto ability = std::make_shared<AttackAbilityConfig>();
    ability->Construct(PassengerType::thor, type, {80, 10},
                       visit.Text(Localization::Passengers::SOCIAL_SKILL_DESCRIPTION));
    visit.Get<PassengerAbilityConfigService>().Add(ability);
  }
  auto choice = InGame<PassengerAbilityChoicePanelController>()->ShowPanel(
      *visit.Get<IPassengerHolder>().GetSpecial(PassengerType::thor));
  visit.LookAt("passenger ability");
  choice.End();
}

// The offer stays open only while the player is told not to take cards. Turning that back on lets
// the player pick one, which is what ends the choice; without it the last wait would not be met.
void LookAtPassengerCards(Visit& visit) {
  // The kind is a template parameter because the cards below pass values of different enums, each
  // turned into an int here.
  auto card = [](CardType type, auto kind, int rarity) {
    return CardDataFactory::CreateCard(type, int(kind), rarity);
  };
  visit.player.TakesCards = false;
  Result<bool> choice = InGame<ICardsRuntimeShowFlow>()->Offer(
      {.point = CardChoicePoint::expLevelUp,
       .cards = {card(CardType::PassengerBuff, PassengerType::gorgon, 0),
                 card(CardType::PassengerAbilityBuff, PassengerType::barman, 1),
                 card(CardType::AllTowerBuff, AllTowerBuffType::specialPassengerCooldown, 2)}});
  visit.LookAt("passenger cards", 2);
  visit.player.TakesCards = true;
  visit.player.WaitFor("the end of the choice", [&] { return choice.IsOver(); });
}

}  // namespace

void VisitPassengers(Visit& visit) {
  using enum PassengerType;
  visit.WaitForLobby();
  for (auto& [type, raider] : EditTable<EnemyBalanceConfig>(visit.player.Services()).DataByType)
    raider.StartHealth = 1e6f;  // no counter grows for loot while all is looked at
  visit.StartRun();
  visit.LookAtAndHide("train stats", visit.Open<PlayerStatsPanel>(ViewName::PlayerStatsPanel));
  // These two are known before they take their seats, so the discovery looked at comes from the
  // others in the wagons.
  for (PassengerType known : {barman, angel}) visit.Get<IPassengerCollectionService>().Unlock(known);
  SeatInNewWagon({barman, angel, shooter});
  SeatInNewWagon({medic, gorgon});
  visit.LookAt("passenger discovered");
  visit.player.Wait(1.2f);
  LookAtSwap(visit);
  LookAtAbilityChoice(visit);

  LookAtPassengerCards(visit);
}

}  // namespace Game
