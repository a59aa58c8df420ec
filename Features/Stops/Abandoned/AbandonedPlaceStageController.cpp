/*
 * Runs a visit to a ruin from the arrival to its prize. StageFlow picks a place, drives there and
 * lets the panel ask who goes in. Search plays his way in and leads with luck to OfferFound;
 * without it StageFlow goes on to FightFlow, which enters a nested enemy stage. The battle model
 * holds the place's index, the cards' rarity and the mark of a running fight, so that a continued
 * run takes up the same visit at the cards or at the fight instead of asking again.
 */
#include "Features/Stops/Abandoned/AbandonedPlaceStageController.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/PlayerTower/Blocks/BlockSlotView.hpp"
#include "Features/Stops/Passengers/PassengerStopComponent.hpp"
#include "Features/Stops/Stage/IStagesFactory.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Stops {
namespace {

// Seconds.
constexpr float SearcherHesitates = 0.3f, SearcherFadesOut = 1, SearcherIsInside = 0.8f;
constexpr float SearcherFadesIn = 0.3f, SearcherShowsChest = 1, SearcherRunsBack = 0.7f;
constexpr int ChestOrder = 110;  // in front of the searcher

}  // namespace

// The template holds no drawing. ShowPlace adds it later, when the place has been picked.
const Template AbandonedPlaceTemplate{"stop-lost", [](SceneObject& root) {
                                        root.Add<SortingGroup>(OrderInLayerConstants::StopObject);
                                        root.Add<AbandonedPlaceStop>();
                                      }};

void AbandonedPlaceStop::ShowPlace(std::string_view drawing) {
  SceneObject& figure = AddStation(*this, drawing);
  passengerOnRoadRoot = AddPlaceAt(figure, "stand");
  wayIn = AddPlaceAt(figure, "way-in");
  SceneObject& found = AddPlaceAt(figure, "stand");
  // The chest starts from the same stand as the searcher, and the offset keeps it from lying right
  // on him. It has no picture until PlayerOnRoadExitEffect sets one.
  found.Move({-0.8f, 0.45f});
  chest = found.Add<SpriteRenderer>(nullptr, ChestOrder);
}

Task<> AbandonedPlaceStageController::StageFlow() {
  // GetPlace rolls an index into this list, so an empty one has to end the flow first.
  if (Config<AbandonedPlaceStageConfig>().placesList.empty())
    co_return Log::Gameplay::Warn("Abandoned place skipped because it has no places.");
  const AbandonedPlaceData& place = GetPlace();
  EnableStation();
  Stop<AbandonedPlaceStop>()->ShowPlace(place.placeSprite);
  co_await TowerMovingToPoint(0, true);
  _audioService->PlaySound(SoundType::BonusGhostHouse);

  if (IsFoundOfferPaid()) co_return co_await OfferFound();
  // A continued fight skips the panel and the search and goes on to FightFlow, just as an unlucky
  // search does.
  if (!_battleProgress->Model().AbandonedFightInProgress) {
    _passengerEmotionService->PlayTotalFearReaction();
    const AbandonedPlaceReturnData search = co_await _panel->ShowPanel(place);
    if (search.isSkip) co_return _passengerEmotionService->PlayPositiveReaction();
    co_await Search(search);
    if (search.isLuck) co_return;
  }
  co_await FightFlow();
}

// The player has rerolled the cards that were found, and was interrupted before he took one.
bool AbandonedPlaceStageController::IsFoundOfferPaid() const {
  return _battleProgress->Model().RerolledOffers.contains(int(CardChoicePoint::abandonedPlace));
}

// After an interruption it is the same place.
const AbandonedPlaceData& AbandonedPlaceStageController::GetPlace() {
  const auto& places = Config<AbandonedPlaceStageConfig>().placesList;
  BattleModel& battle = _battleProgress->Model();
  const bool isContinued = battle.AbandonedFightInProgress || IsFoundOfferPaid();
  // A saved index counts only for a continued visit. The cast turns a negative index into a huge
  // number, so -1 fails the bounds check just as 5 does in a list of 5, and a new place is rolled.
  if (!isContinued || size_t(battle.AbandonedPlaceIndex) >= places.size()) {
    battle.AbandonedPlaceIndex = World::Current().Dice().Index(places.size());
    _battleProgress->SaveData();
  }
  return places[size_t(battle.AbandonedPlaceIndex)];
}

// ---- the search

Task<> AbandonedPlaceStageController::Search(AbandonedPlaceReturnData search) {
  _passengerEmotionService->PlayTotalFearReaction();
  auto* seat = dynamic_cast<PassengerBlockSlotView*>(
      _towerViewService->GetSlot(_train->GetExistingSlotAddress(*search.chosenPassenger)));
  // Null when the slot is not a passenger's block or has no view; then the search goes on without
  // hiding anyone.
  Ref<BlockPassengerView> seated = seat ? seat->CurrentPassengerView : nullptr;
  if (seated) seated->DisableView();
  // Runs on every way out, also when the task is ended during a wait. After bad luck the passenger
  // is thus back in his seat before FightFlow begins.
  ScopeGuard returnPassengerToTower([seated] {
    if (!seated) return;
    seated->EnableView();
    PumpAnim::Pump(seated->Object(), PumpData::Smooth);
  });
  co_await PlayerOnRoadEnterEffect(*search.chosenPassenger);

  if (!search.isLuck) {
    _passengerEmotionService->PlayNegativeReaction();
    InGame<LevelNotificationPanelController>()->ShowUnluck();
    _audioService->PlaySound(SoundType::CoinLose);
    co_await Seconds(SearcherRunsBack);
    co_return;
  }
  _passengerEmotionService->PlayPositiveReaction();
  InGame<LevelNotificationPanelController>()->ShowLuck();
  _audioService->PlaySound(SoundType::CoinWin);
  co_await PlayerOnRoadExitEffect(*search.chosenPassenger, search.chestRarityIndex);
  // OfferFound reads the rarity from the model, because a continued run has no search result to
  // take it from.
  _battleProgress->Model().AbandonedCardsRarity = search.cardsRarityIndex;
  co_await OfferFound(search.chestRarityIndex);
}

Task<> AbandonedPlaceStageController::OfferFound(std::optional<int> chestRarityIndex) {
  co_await OfferCards(
      {.point = CardChoicePoint::abandonedPlace,
       .chestRarityIndex = chestRarityIndex,
       .chestPlace = Stop<AbandonedPlaceStop>()->passengerOnRoadRoot->Position() + Vec2{0, 0.5f},
       .cardsRarityIndex = _battleProgress->Model().AbandonedCardsRarity});
}

// Each call spawns a new figure at the stand, so the way in and the way out do not share one.
StopFigure& AbandonedPlaceStageController::SpawnSearcher(const PassengerRuntimeData& passenger) {
  SceneObject& root = *Stop<AbandonedPlaceStop>()->passengerOnRoadRoot;
  PumpAnim::Pump(root);
  return SpawnWaitingPassenger({passenger.PassengerConfig, passenger.passengerLook}, root);
}

Task<> AbandonedPlaceStageController::PlayerOnRoadEnterEffect(const PassengerRuntimeData& passenger) {
  StopFigure& figure = SpawnSearcher(passenger);
  // Mirrored for the way in. The figure of the way out keeps its scale, so he comes back facing
  // the other way.
  figure.Object().SetLocalScale({-1, 1});
  figure.PassengerAnimator->PlayFearEmotion();
  co_await Seconds(SearcherHesitates);
  // The walk and the wait both last 0.8 s but the fade takes 1 s, so its last 0.2 s are still to
  // come when this method returns.
  TweenMove(figure.Object(), Stop<AbandonedPlaceStop>()->wayIn->Position().XY(), SearcherIsInside)
      .Ease(Ease::InOutSine);
  figure.FadePassengerView(0, SearcherFadesOut);
  co_await Seconds(SearcherIsInside);
}

Task<> AbandonedPlaceStageController::PlayerOnRoadExitEffect(const PassengerRuntimeData& passenger,
                                                             int chestRarityIndex) {
  SpriteRenderer& chest = *Stop<AbandonedPlaceStop>()->chest;
  StopFigure& figure = SpawnSearcher(passenger);
  // Search hands the same index to OfferFound, so the chest shown here matches the one that is
  // opened there.
  chest.SetPicture(_iconService->GetEnemyDropIcon(EnemyDropType::chest, chestRarityIndex));
  PumpAnim::Pump(chest.Object());
  figure.FadePassengerViewFromZero(SearcherFadesIn);
  figure.PassengerAnimator->PlayCelebrateEmotion();
  co_await Seconds(SearcherShowsChest);
  // Nobody waits for this fade: the chest goes at once, and the offer can begin while the figure
  // is still fading for 0.3 s.
  figure.FadePassengerView(0, SearcherFadesIn);
  chest.Object().SetActive(false);
}

// ---- the fight

Task<> AbandonedPlaceStageController::FightFlow() {
  BattleModel& battle = _battleProgress->Model();
  std::shared_ptr<StageData> stage =
      InGame<IStagesFactory>()->CreateStageData(nullptr, Config<AbandonedPlaceStageConfig>().EnemyConfig);
  stage->skipStageRewards = stage->hideBattleFlag = true;
  // The train already stands at the place, so there is nothing left to drive.
  stage->overridenMovingDistance = 0;
  // Saved before the fight is entered, so that a run interrupted from here on comes back to the
  // fight without another search.
  battle.AbandonedFightInProgress = true;
  _battleProgress->SaveData();

  _fight = CreateStageController(StageType::enemy, _container);
  // Set up before Enter. The other way round, a completion signalled during Enter would find no
  // listener.
  Task<int> won = FirstOf({&_fight->OnStageCompleted});
  _fight->Enter(std::move(stage));
  co_await std::move(won);
  // Changed in memory only. NotePayment then saves this together with the payment, so the two
  // reach the disk in one write.
  battle.AbandonedFightInProgress = false;
  NotePayment();
}

// The base ends StageFlow first, and with it the wait for the fight's completion; then the fight
// itself is left.
void AbandonedPlaceStageController::Exit() {
  BaseStopController::Exit();
  if (_fight) _fight->Exit();
}

// Null until FightFlow makes it. A fight that has been won stays here and still gets these calls.
void AbandonedPlaceStageController::CleanUp() {
  if (_fight) _fight->CleanUp();
}

void AbandonedPlaceStageController::OnPlayerDied() {
  BaseStopController::OnPlayerDied();
  if (_fight) _fight->OnPlayerDied();
}

void AbandonedPlaceStageController::OnPlayerDeathPending() {
  if (_fight) _fight->OnPlayerDeathPending();
}

void AbandonedPlaceStageController::OnPlayerRevived() {
  if (_fight) _fight->OnPlayerRevived();
}

}  // namespace Game::inline Stops
