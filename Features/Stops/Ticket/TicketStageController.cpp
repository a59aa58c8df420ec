/*
 * Runs the stop at the ticket booth as one coroutine: the train drives up, the booth opens, the
 * cards are offered, and the passenger reacts after the choice. The template supplies the clip
 * player that the flow looks up on its stop component.
 */
#include "Features/Stops/Ticket/TicketStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"

namespace Game::inline Stops {
namespace {

constexpr float OpenedShare = 0.7f;  // of the booth's clip, after which the cards come

}  // namespace

const Template TicketsTemplate{"stop-ticket", [](SceneObject& root) {
                                 auto& stop = root.Add<TicketStopComponent>();
                                 // This is the player that AddStation put on the figure, so the
                                 // idle clip and the opening share it.
                                 stop.showAnim =
                                     AddStation(stop, "stop-ticket", "crew-aviator").Get<ClipPlayer>();
                               }};

Task<> TicketStageController::StageFlow() {
  co_await DriveToStation();
  ClipPlayer& opening = *Stop<TicketStopComponent>()->showAnim;
  opening.Play("ticket-opens");
  _audioService->PlaySound(UISoundType::CollectTicketsHit);
  // A clip of 2 seconds lets the cards come after 1.4, while the booth is still opening.
  co_await Seconds(OpenedShare * opening.Length());
  co_await OfferCards({.point = CardChoicePoint::tickets, .scripted = GetScriptedOffers()});
  React(&BlockPassengerAnimator::PlayLovedEmotion);
  _passengerEmotionService->PlayPositiveReaction();
}

std::vector<ScriptedCardsOffer> TicketStageController::GetScriptedOffers() const {
  // A copy, so that the filter below leaves the config's own list whole.
  std::vector<ScriptedCardsOffer> offers = _configService->Get<CardsRarityBalanceConfig>().ticketsScripted;
  std::erase_if(offers,
                [level = _generalProgressService->LevelShowNumber(),
                 stage = _levelProgressService->CurrentStageIndex() + 1](const ScriptedCardsOffer& offer) {
                  // Offers count stages from one and the progress service from zero: an offer for
                  // stage 3 matches index 2. Both level and stage must agree, and often the list
                  // ends up empty.
                  return offer.level != level || offer.stage != stage;
                });
  return offers;
}

}  // namespace Game::inline Stops
