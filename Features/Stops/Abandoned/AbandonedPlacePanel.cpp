/*
 * Runs the visit to an abandoned place as two steps in one window: a preview with skip or explore,
 * then a choice between passengers who could search. ShowPanel is a coroutine that waits for a
 * click in each step and returns either a skip or the chosen passenger with the chest's rarities
 * and the result of the roll. The view holds both steps from the start and keeps one of them
 * active. The passenger cards are made anew for each visit.
 */
#include "Features/Stops/Abandoned/AbandonedPlacePanel.hpp"

#include "Features/Cards/Views/CardFace.hpp"
#include "Features/Global/UI/SharedControls/DynamicWidthContainer.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Stops {
namespace {

constexpr float PlacePlatformTop = 1614, SearchersPlatformTop = 1560;
// The lowest percentages for each colour: up to 50 is red, 51 to 75 brass, and 76 or more green.
constexpr int MediumLuck = 51, HighLuck = 76;  // percent

}  // namespace

Color PassengerForAbandonedPlace::GetColorByLuck(int luck) {
  return luck >= HighLuck ? Paint::Green : luck >= MediumLuck ? Paint::Brass : Paint::Red;
}

// The passenger must have its config, which is used here without a check; ShowPanel drops those
// without one beforehand.
PassengerForAbandonedPlace& PassengerForAbandonedPlace::Add(UIParent parent, const ChestRarityWeight& chest,
                                                            std::string_view chestIcon,
                                                            const PassengerRuntimeData& passenger) {
  Rarity rarity = CardRarity(chest.chestRarity);
  UIPicture& card = AddCardFrame(parent, rarity).Size({312, 448}).Name("searcher");
  AddPassengerPortrait(card, {256, 276})
      .Top(30)
      .Show(*passenger.PassengerConfig, passenger.passengerLook)
      .InRarity(chest.chestRarity);
  AddPips(card, rarity).Top(-14);
  // The fraction is cut off, not rounded, and the colour follows the number shown: 75.9 reads as
  // 75% and is brass.
  int luck = int(chest.chance);
  UIPicture& plate = AddPicture(card, "chance-plate").CenterX(44).Top(322).Size({176, 88});
  AddText(plate, Style::Amount.Sized(46).In(GetColorByLuck(luck)), std::to_string(luck) + "%")
      .FillX(48, 12)
      .FillY();
  AddPicture(card, chestIcon).CenterX(-66).Top(274).Size({144, 144});
  // ShowChoice finds the cards by this component, so a card without it would be neither sized nor
  // animated.
  card.Object().Add<DynamicWidthContainer>(360, 312, 360);
  return MakeButton<PassengerForAbandonedPlace>(card);
}

void AbandonedPlaceView::Build() {
  UIRect& sheet = AddSheet(*this);
  // Each step has a sign of its own. Collecting the texts here lets ShowPlace put the same name on
  // both.
  auto addStep = [&](float top) -> UIPicture& {
    UIPicture& platform = AddPlatform(sheet, top);
    _nameTexts.push_back(
        AddSign(platform, "").Width(640).Top(-32).Object().FindBelow<UIText>(Search::WithInactive));
    return platform;
  };

  UIPicture& place = addStep(PlacePlatformTop);
  _previewObject = place.Object();
  _preview = AddPicture(place, "lost-boot").FillAs(PictureFill::KeepAspect).Left(44).Top(82).Size({480, 480});
  AddPicture(place, "icons/danger").Left(564).Top(166).Size({112, 112});
  AddText(place, Style::Title.Sized(60).In(Paint::Red).Left(), Text(Localization::Stops::DANGER_LEVEL))
      .FillX(696, 48)
      .Top(180)
      .Height(90);
  AddText(place, Style::Running.Sized(40).Left().Top(),
          Text(Localization::Stops::ABANDONED_PLACE_DESCRIPTION))
      .FillX(568, 48)
      .Top(304)
      .Height(230);
  skipButton = AddButton(place, ButtonKind::Neutral, Text(Localization::Common::SKIP), 52)
                   .Left(48)
                   .Bottom(52)
                   .Size({336, 168});
  searchButton = AddButton(place, ButtonKind::Primary, Text(Localization::Stops::EXPLORE), 76)
                     .Right(48)
                     .Bottom(52)
                     .Size({624, 168});
  AddInactiveLook(*searchButton);

  UIPicture& choice = addStep(SearchersPlatformTop);
  _choiceObject = choice.Object();
  AddText(choice, Style::Running.Sized(38), Text(Localization::Stops::ABANDONED_PLACE_CHANCE))
      .FillX(48, 48)
      .Top(104)
      .Height(64);
  passengersRoot = AddRow(choice, {.spacing = 24}).Top(192).Height(448).Object();
  skipButtonWhileChoice =
      AddButton(choice, ButtonKind::Neutral, Text(Localization::Common::SKIP), 52).Bottom(32);
}

void AbandonedPlaceView::ShowPlace(const AbandonedPlaceData& place) {
  _preview->Show(place.placePreview);
  for (const auto& name : _nameTexts) name->SetText(Text(place.placeNameLocalizationKey));
  // Removes the cards of an earlier visit, which would otherwise stand beside the new ones.
  passengersRoot->DestroyChildren();
  _previewObject->SetActive(true);
  _choiceObject->SetActive(false);
}

void AbandonedPlaceView::ShowChoice() {
  _previewObject->SetActive(false);
  // Comes before the search for cards, which, unlike those in Build, does not ask for inactive
  // objects.
  _choiceObject->SetActive(true);
  auto cards = passengersRoot->FindAllBelow<DynamicWidthContainer>();
  for (size_t i = 0; i < cards.size(); ++i) {
    // The width depends on how many cards share the row, so all of them must have been added
    // before this runs.
    cards[i]->SetWidthByCount(int(cards.size()));
    PopIn(cards[i]->Object(), int(i));
  }
}

// The place is taken by value, so the coroutine has its own copy across its waits.
Task<AbandonedPlaceReturnData> AbandonedPlacePanelController::ShowPanel(AbandonedPlaceData place) {
  constexpr float DoubleTapSeconds = 0.3f;  // the second skip lies where "explore" was
  auto& view = *_viewService->GetView<AbandonedPlaceView>(ViewName::AbandonedPlace);
  view.ShowPlace(place);
  view.searchButton->SetActiveState(_train->HasPassengers());
  // This and the next local last until the coroutine ends, whichever co_return it leaves by.
  WindowShowing showing(view);
  RaisedRoad raised(&KestrowGamePanel::ProgressVisible);
  // FirstOf gives the position of the event that came first, so 0 is the skip button.
  if (co_await FirstOf({&view.skipButton->OnClicked, &view.searchButton->OnClicked}) == 0)
    co_return {.isSkip = true};

  _emotions->PlayTotalFearReaction();
  const auto& config = _configService->Get<AbandonedChestsBalanceConfig>();
  // The visit goes on even so: there are no pairs, and skipping is the only answer left.
  if (config.rarities.empty())
    Log::Gameplay::Error("[AbandonedChest] the table has no chests, so nobody can search");
  auto passengers = _train->GetCurrentPassengers(false);
  std::erase_if(passengers, [](auto& passenger) { return !passenger->PassengerConfig; });
  // PairWithChests prefers those who come first, so this shuffle decides who is offered when there
  // are more passengers than places. The order must not change afterwards, because the pairs refer
  // to passengers by position.
  Shuffle(passengers);
  std::vector<int> chestIndexes;
  for (const auto& passenger : passengers)
    chestIndexes.push_back(passenger->PassengerConfig->ConfigData->chestIndex);
  const std::vector<ChestSearcher> pairs = PairWithChests(chestIndexes, config);
  std::vector<Event<>*> answers;
  for (const ChestSearcher& pair : pairs)
    answers.push_back(&PassengerForAbandonedPlace::Add(
                           *view.passengersRoot, pair.chest,
                           _iconService->GetEnemyDropIcon(EnemyDropType::chest, pair.chest.chestRarity),
                           *passengers[pair.passenger])
                           .OnClicked);
  // Skip comes last, after the cards, so its position equals the number of pairs: with three cards
  // they are 0 to 2 and skip is 3.
  answers.push_back(&view.skipButtonWhileChoice->OnClicked);
  view.ShowChoice();
  // The answers are awaited only after this pause, so the second tap of a double tap on explore is
  // not taken as a skip.
  co_await RealSeconds(DoubleTapSeconds);

  auto index = size_t(co_await FirstOf(answers));
  if (index == pairs.size()) co_return {.isSkip = true};
  const ChestRarityWeight& chest = pairs[index].chest;
  // At maximum luck the roll is not made at all, so such a search leaves no trace in the
  // selector's statistics.
  co_return {.isLuck = _luckService->IsMaxLuck() ||
                       _luckSelector->RollLuck(chest.chestRarity, config, World::Current().Dice()),
             .chosenPassenger = passengers[pairs[index].passenger],
             .chestRarityIndex = chest.chestRarity,
             .cardsRarityIndex = chest.cardsRarity};
}

}  // namespace Game::inline Stops
