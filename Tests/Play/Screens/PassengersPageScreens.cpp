/*
 * Fills the passenger collection with chosen levels and cards, then looks at the page, both
 * summons, several states of a passenger's window and an upgrade. The cards are addressed by their
 * place in the list, so the levels, cards and seen marks set at the start decide which passenger
 * each click opens.
 */
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitPassengersPage(Visit& visit) {
  using enum PassengerType;
  visit.WaitForLobby();
  auto& table = EditTable<PassengerUpgradeBalanceConfig>(visit.player.Services());
  FixPassengerPrices(visit.player.Services());
  auto& collection = visit.Get<IPassengerCollectionService>();
  auto& page = *InGame<PassengersPageController>();
  auto& views = visit.Get<IViewService>();
  visit.Get<IToolbarService>().UnlockSilently({PageId::Passengers});
  // Each entry holds kind, level and cards: the ninja has level 11 and 14 cards, the angel has 3
  // cards but level 0. The first names the tuple type and the others are converted to it.
  for (auto [kind, level, cards] : {std::tuple(barman, 1, 1),
                                    {repairman, 0, 0},
                                    {diver, 3, 2},
                                    {thor, 0, 0},
                                    {ninja, 11, 14},
                                    {angel, 0, 3},
                                    {leprechaun, 0, 0}}) {
    collection.SetLevel(kind, level);
    collection.AddCards(kind, cards);
  }
  for (PassengerType seen : {barman, diver, ninja, angel}) collection.MarkPassengerAsSeen(seen);
  visit.Get<PassengerTokensCurrencyService>().SetAmount(520);
  visit.Get<SoftCurrencyService>().SetAmount(12'400);
  visit.Get<IToolbarService>().GoTo(PageId::Passengers);
  visit.LookAt("passengers");

  auto& view = *views.GetView<PassengersPageView>(ViewName::PassengersPage);
  // Looks the child up at every call, so it follows the list when its contents change.
  auto card = [&](size_t place) -> BaseButton& {
    return view.cardsScroll->Content().Object().Child(place).Get<BaseButton>();
  };
  card(2).Click();
  visit.LookAt("unknown passenger");
  // The summon of ten goes first; comparing pointers tells which name the look gets. CLAIM must be
  // tapped each time before the next button can be reached.
  for (BaseButton* summon : {view.summons.x10.button.Get(), page.SummonX1Button()}) {
    summon->Click();
    visit.LookAt(summon == page.SummonX1Button() ? "one summon" : "ten summons", 1.5f);
    visit.Tap(Localization::Common::CLAIM);
    visit.player.Wait(0.5f);
  }

  card(7).Click();
  auto& info = *views.GetView<PassengerInfoPopUp>(ViewName::PassengerInfoPopUp);
  visit.LookAt("passenger at the train's limit");
  // Hidden at once, with no closing animation to wait for, so the next card can be clicked
  // straight away.
  info.HideImmediately();
  card(8).Click();
  visit.LookAt("passenger without ability cards");
  info.HideImmediately();
  card(9).Click();
  visit.LookAt("passenger without numbers");
  info.HideImmediately();

  // Drops the train's level demanded by this entry and adds a card for the barman, so that his
  // upgrade further down is not held back.
  table.levels[2].towerLevel = 0;
  FixAbilities(visit.player.Services());
  collection.AddCards(barman, 1);
  card(0).Click();
  visit.LookAt("passenger info");
  info.abilityUnlocksRoot->Child(2).Get<BaseButton>().Click();
  visit.LookAt("locked ability card", 0.3f);
  // The bubble is put away before the upgrade, or it would stay over the next look.
  info.abilityUnlockBubble->Hide();
  page.UpgradeButton()->Click();
  visit.LookAt("new ability card");
  visit.Tap(Localization::Common::CLAIM);
}

}  // namespace Game
