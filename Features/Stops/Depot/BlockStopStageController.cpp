#include "Features/Stops/Depot/BlockStopStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"

namespace Game::inline Stops {
namespace {

constexpr float DepotArrivalSeconds = 0.4f;  // to see the depot before the cards cover it
constexpr float DepotLeavingSeconds = 0.8f;  // to see the new block slide in, or to read that none fits

}  // namespace

const Template DepotTemplate = PlainStation("stop-depot", "crew-gunsmith");

Task<> BlockStopStageController::StageFlow() {
  co_await DriveToStation();
  co_await Seconds(DepotArrivalSeconds);
  if (!SayIfTrainIsFull()) {
    co_await OfferCards({.point = CardChoicePoint::blocks, .type = CardType::Block});
    React(&BlockPassengerAnimator::PlayLovedEmotion);
  }
  co_await Seconds(DepotLeavingSeconds);
}

}  // namespace Game::inline Stops
