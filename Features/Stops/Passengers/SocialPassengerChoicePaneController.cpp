/*
 * Lets the player take passengers out of a group, one card at a time. ShowPanel makes a card for
 * each, then waits in a loop for a card or one of the two buttons, and hands a chosen passenger to
 * the change controller to board. After each boarding it draws the free seats again, because the
 * train has changed. The loop ends when nobody is left or a button is pressed.
 */
#include "Features/Stops/Passengers/SocialPassengerChoicePaneController.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Cards/Choice/PlayerStatsPanelController.hpp"
#include "Features/PlayerTower/Blocks/BlockSlotView.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Stops {
namespace {

constexpr float SocialCardSeconds = 0.3f;
constexpr int FramesBetweenSocialCards = 3;

}  // namespace

Task<> SocialPassengerChoicePaneController::ShowPanel(std::vector<WaitingPassenger> passengers,
                                                      PassengerStopComponent& stop,
                                                      std::function<void()> onBoarded) {
  auto& view = *_viewService->GetView<SocialPassengerChoicePanelView>(_container,
                                                                      ViewName::SocialPassengerChoicePanel);
  auto& stats = _container.Get<IPlayerStatsPanelController>();
  // Taken once, before anybody boards, and passed unchanged to each boarding of this showing.
  const PassengerChangeController::Entries passengersToRemove = _changeController->PassengersToRemove();
  view.skipButton->Object().SetActive(true);
  view.confirmButton->Object().SetActive(false);
  view.ShowChoice(true);
  view.root->DestroyChildren();
  Cards cards;
  std::vector<Event<>*> answers;
  for (const WaitingPassenger& passenger : passengers) {
    SocialPassengerCard* card = _cardFactory->GetSocialCard(*view.root, *passenger.config, passenger.look);
    if (!card) throw std::invalid_argument("somebody in a group isn't a social passenger");
    cards.push_back(card);
    answers.push_back(&card->OnClicked);
  }
  // The buttons come after the cards, so the index of an answer tells what was pressed. With three
  // cards, 0 to 2 are passengers, 3 is skip and 4 is confirm.
  answers.insert(answers.end(), {&view.skipButton->OnClicked, &view.confirmButton->OnClicked});
  view.levelProgress->Initialize();
  WindowShowing showing(view);
  stats.SetPlayerStats(true);
  // Runs on each way out of the coroutine, also when a boarding throws, so the stats don't stay on
  // the screen.
  const ScopeGuard hidingStats([&stats] { stats.SetPlayerStats(false); });
  RaisedRoad raised(&KestrowGamePanel::TopUIVisible);
  ShowSeats(view, cards);
  SayIfTrainIsFull(view);
  co_await AnimateCards(cards);

  // Only `left` shrinks. The cards stay in their vector after boarding, since an index must keep
  // meaning the same card, passenger and place at the stop.
  for (size_t left = cards.size(); left > 0;) {
    auto index = size_t(co_await FirstOf(answers));
    if (index >= cards.size()) break;
    view.skipButton->Object().SetActive(false);
    view.confirmButton->Object().SetActive(true);
    SayIfTrainIsFull(view);
    view.ShowChoice(_train->HasPassengerSlots());
    // The callback does the counting, so a Board that ends without calling it leaves the card in
    // play and the loop asks again. It captures locals by reference, which holds because Board is
    // awaited before they go.
    co_await _changeController->Board(passengers[index], stop, int(index), passengersToRemove, [&] {
      --left;
      cards[index]->HideImmediately();
      onBoarded();
    });
    view.ShowChoice(true);
    ShowSeats(view, cards);
    stats.Refresh();
  }
}

Task<> SocialPassengerChoicePaneController::AnimateCards(Cards cards) {
  // All cards shrink to nothing before the first one grows, or the later ones would stand there in
  // full size while they wait. Each starts three frames after the one before, so the third starts
  // six frames after the first.
  for (const auto& card : cards) card->Scale(0);
  for (const auto& card : cards) {
    TweenScale(card->Object(), 1, SocialCardSeconds).Ease(Ease::OutBack).Unscaled();
    _audioService->PlaySound(SoundType::TrainNewPassengerCard);
    _vibrationService->VibratePreset(HapticPreset::SoftImpact);
    for (int frame = 0; frame < FramesBetweenSocialCards; ++frame) co_await NextFrame();
  }
}

void SocialPassengerChoicePaneController::ShowSeats(SocialPassengerChoicePanelView& view,
                                                    const Cards& cards) {
  std::vector<SlotAddress> seats;
  for (const auto& seat : _train->GetUnusedSlotsOfType(BlockSlotType::Passenger))
    seats.push_back(_train->GetExistingSlotAddress(*seat));
  // In the order in which travellers fill them: from the back of each wagon.
  std::ranges::sort(seats, {},
                    [](const SlotAddress& seat) { return std::pair(seat.blockDataIndex, -seat.slotIndex); });
  for (const auto& card : cards) card->replaceObject->SetActive(seats.empty());
  auto waiting = size_t(std::ranges::count_if(cards, [](auto& card) { return card->IsShown(); }));
  view.framesRoot->DestroyChildren();
  // No more frames than passengers still to choose: five free seats and two shown cards give two
  // frames. A seat without a view on the tower gets none.
  for (size_t i = 0; i < std::min(seats.size(), waiting); ++i)
    if (BlockSlotView* seat = _towerViewService->GetSlot(seats[i])) view.AddSeatFrame(seat->Object());
}

void SocialPassengerChoicePaneController::SayIfTrainIsFull(const SocialPassengerChoicePanelView& view) {
  if (_train->HasPassengerSlots()) return;
  _tooltips->ShowInfoTooltipAbove(_localizationService->Localize(Localization::Stops::TRAIN_IS_FULL),
                                  view.buttonsObject->Get<UIRect>());
  _tooltips->KeepTooltips();  // it explains the question that follows
}

}  // namespace Game::inline Stops
