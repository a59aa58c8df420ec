/*
 * Lets the player search the wreck and offers him a card for one random block among those that the
 * battle model lists. The list is emptied at the end of the flow, whether he searched, declined or
 * had no room, so it serves a single visit.
 */
#include "Features/Stops/DeathPoint/DeathPointStageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Stops {
namespace {

constexpr float WreckLeavingSeconds = 0.8f;  // to see what the search has brought

}  // namespace

const Template DeathPointTemplate = PlainStation("stop-death");

Task<> DeathPointStageController::StageFlow() {
  co_await DriveToStation();
  bool explores = co_await _prompt->Ask(ViewName::DeathPoint);
  if (explores && !SayIfTrainIsFull()) {
    std::vector<int> ids = _battleProgress->Model().DeathBlockIds;
    // Drops from the copy the ids that the block config does not have. Nothing may be left after
    // that, and GetRandom needs something to pick from.
    std::erase_if(ids, [this](int id) { return !_blockConfigService->HasBlock(id); });
    if (ids.empty()) {
      InGame<LevelNotificationPanelController>()->ShowUnluck();
    } else {
      const BlockDataConfig& block = _blockConfigService->GetBlockConfigByID(GetRandom(ids))->BlockDataConfig;
      co_await OfferCards(
          {.point = CardChoicePoint::deathPoint,
           .cards = {CardDataFactory::CreateCard(CardType::Block, block.ID, int(block.RarityType) - 1)}});
    }
  }
  _battleProgress->Model().DeathBlockIds.clear();
  _battleProgress->SaveData();
  if (explores) co_await Seconds(WreckLeavingSeconds);
}

}  // namespace Game::inline Stops
