/*
 * Brings up the booster screens in turn and takes a named look at each: the reward for a new
 * booster, the reactor page with its cards, summon and levels, then the panel of a run and a
 * choice of booster cards. VisitBoosters is the way in and calls LookAtReactor before StartRun,
 * while the lobby is still there. Currencies, unlocks and balance tables are set directly, so
 * later looks rely on the state that earlier steps left behind.
 */
#include "Features/BoosterButton/BoosterRewardResult.hpp"
#include "Features/BoosterButton/BoostersPanelView.hpp"
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"
#include "Scripts/Modules/Tutorial/TutorialIDs.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

namespace {

void LookAtReactor(Visit& visit) {
  using enum BoosterType;
  auto& collection = visit.Get<IReactorCollectionService>();
  auto& page = visit.Get<ReactorPanelController>();
  auto& table = EditTable<BoosterBalanceConfig>(visit.player.Services());
  table.boosters[1].unlockedByDefault = table.boosters[2].unlockedByDefault = true;
  collection.Sync();
  // Only one booster is equipped before the first look; the second follows after it, so the two
  // looks show different slots.
  collection.TryEquipToFreeSlot(drones);
  collection.AddCards({{ghost, 9}});
  visit.Get<ICommonProgress>().Model().ReactorData.Abilities[crystals].IsNew = true;
  visit.Get<ReactorTokensCurrencyService>().SetAmount(60);
  page.Show();
  visit.LookAt("reactor");

  collection.TryEquipToFreeSlot(crystals);
  UnlockAllBoosters(visit.player.Services());
  collection.Sync();
  // The click needs a card that can still be equipped, hence the unlocking and the Sync just
  // before.
  page.TryGetFirstEquippableCard()->Button->Click();
  visit.LookAt("reactor card");
  visit.Tap(Localization::Common::EQUIP);
  visit.LookAt("reactor swap");
  visit.player.Press(Key::Back);

  // The balance is set to exactly the price of this option and the button is found by a label
  // filled with its count, so new numbers in the table need no change here.
  const ReactorSummonOption& many = EditTable<ReactorBalanceConfig>(visit.player.Services()).summonX10;
  visit.Get<ReactorTokensCurrencyService>().SetAmount(many.price);
  visit.player.Tap(FillText(visit.Text(Localization::Common::SUMMON_FORMAT), many.count));
  visit.LookAt("reactor summon", 2);
  visit.Tap(Localization::Common::CLAIM);
  visit.Tap(Localization::Reactor::ENHANCE_ALL);
  visit.LookAt("reactor levels");
  visit.player.Press(Key::Back);
  page.Hide();
}

}  // namespace

void VisitBoosters(Visit& visit) {
  visit.WaitForLobby();
  Run(visit.Get<BoosterRewardResultController>().Show(BoosterType::plasmaRain), "A new booster");
  visit.LookAt("new booster");
  visit.Tap(Localization::Common::CONTINUE);
  LookAtReactor(visit);

  visit.Get<PassedTutorials>().MarkPassed(TutorialIDs::FirstBattleBooster);
  visit.StartRun();
  auto& panel = visit.Get<IBoostersPanelController>();
  // Two boosters are used: the first tap is followed by 0.7 seconds of play, the second by none,
  // so the look comes right after it. Waiting in each round ensures that there is a button to
  // click.
  for (float seconds : {0.7f, 0.0f}) {
    visit.player.WaitFor("a booster", [&] { return panel.TryGetReadyButton(); });
    panel.TryGetReadyButton()->Click();
    visit.player.Wait(seconds);
  }
  visit.LookAt("boosters");

  visit.LookAtCards("booster cards",
                    {.point = CardChoicePoint::expLevelUp,
                     .cards = {CardDataFactory::CreateCard(CardType::Booster, int(BoosterType::crystals), 4),
                               CardDataFactory::CreateCard(CardType::Booster, int(BoosterType::ghost), 4),
                               CardDataFactory::CreateCard(CardType::AllTowerBuff,
                                                           int(AllTowerBuffType::plasmaRainCooldown), 2)}});
}

}  // namespace Game
