/*
 * Runs two stops where passengers come aboard: the bus stop, with one special passenger or a
 * group, and the block on the road, where a passenger may bring a block for the train. Both choose
 * who waits, prepare the stop before the train arrives, handle the discovery of a special
 * passenger, and leave early when nothing can be offered. Then they ask the player, and
 * NotePayment marks a successful boarding. The look is rolled once and carried along, so the same
 * figure waits at the stop and rides on the train.
 */
#include "Features/Stops/Passengers/PassengerStageControllers.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Features/Stops/Passengers/SocialPassengerChoicePaneController.hpp"
#include "Features/Stops/Stage/IStopFactory.hpp"
#include "Features/Stops/StopStagesViewConfig.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Stops {
namespace {

constexpr float RoadBlockLeavingSeconds = 0.8f;  // to see the block slide in

}  // namespace

BoardingStageController::Entry BoardingStageController::RollSpecial(bool unlockedPassengersOnly) const {
  // This roll may give nothing, and the stages then skip themselves. The other one falls back to a
  // random special passenger.
  if (unlockedPassengersOnly) return _selector->RollUnlockedPassenger();
  Entry rolled = _selector->RollPassenger();
  return rolled ? rolled : _passengerHolder->GetRandomSpecial(false);
}

WaitingPassenger BoardingStageController::WithLook(Entry config) const {
  if (!UsesHeroSkinLook(config->ConfigData.get())) return {std::move(config), std::nullopt};
  return {std::move(config), _heroSkinService->RollRandomNpcLook()};
}

Task<bool> BoardingStageController::Discover(Entry config) {
  const bool isNewcomer = _discoveryService->TryDiscover(*config);
  // Holds the flow until the discovery is no longer showing, so that the offer doesn't open over
  // it.
  if (isNewcomer) co_await Until([this] { return !_discoveredController->IsShowing(); });
  co_return isNewcomer;
}

// ---- the bus stop

BoardingStageController::Entry PassengerStopStageController::ChooseSpecial(
    const PassengersStopStageConfig& config) const {
  // This mode outranks the others. Without the levels data, or with no skipped passenger due, it
  // rolls among the unlocked ones.
  if (config.unlockSkippedPassenger) {
    const auto* levels = _configService->Find<PassengerUnlockLevelsData>();
    auto isUnlocked = [this](PassengerType type) { return _collection->IsUnlocked(type); };
    auto due = levels ? levels->FirstSkipped(InGame<IGeneralProgressService>()->LevelShowNumber(), isUnlocked)
                      : std::nullopt;
    return due ? _passengerHolder->GetSpecial(*due) : _selector->RollUnlockedPassenger();
  }
  // Without `adaptive` the configured passenger always comes. With it he is certain only while he
  // is guaranteed and still locked; after that the roll decides.
  if (!config.adaptive || (config.guaranteedUntilUnlocked && !_collection->IsUnlocked(config.passengerType)))
    return _passengerHolder->GetSpecial(config.passengerType);
  return RollSpecial(config.unlockedPassengersOnly);
}

Task<> PassengerStopStageController::StageFlow() {
  const auto& config = Config<PassengersStopStageConfig>();
  // A special passenger becomes a list of one, so he and a group share the code below. Empty
  // entries are dropped, which can leave the list empty.
  std::vector<WaitingPassenger> passengers;
  for (const Entry& entry :
       config.specialPassenger ? std::vector{ChooseSpecial(config)} : _passengerHolder->GetSocialPassengers())
    if (entry) passengers.push_back(WithLook(entry));
  if (passengers.empty())
    co_return Log::Gameplay::Warn("Passenger stop skipped because no eligible passenger was found.");
  const PassengerType type = passengers[0].config->ConfigData->passengerType;
  // A stop that isn't there yet is made to fit the first passenger, so this has to come after the
  // choice.
  if (!Stop())
    _stageData->stageStopObject = InGame<IStopFactory>()->Create(
        *_levelContext->CurrentLevel, *InGame<StopStagesViewConfig>()->ResolvePassenger(type));

  EnableStation();
  auto& stop = *Stop<PassengerStopComponent>();
  stop.SetPassengers(passengers);
  co_await TowerMovingToPoint(0, true);
  _passengerEmotionService->PlayStopBeforePickupReaction();
  const bool isNewcomer = config.specialPassenger && co_await Discover(passengers[0].config);
  // Nobody is asked when the train has a single block or the selector rules the special passenger
  // out. That is no refusal, so there is no sad reaction.
  if (_train->BlocksCount() == 1 || (config.specialPassenger && !_selector->CanOffer(type))) co_return;
  if (!_train->HasPassengerSlots() && !_train->HasPassengers()) {  // nobody could get off for him
    InGame<LevelNotificationPanelController>()->ShowTrainIsFull();
    co_return React(&BlockPassengerAnimator::PlaySadEmotion);
  }

  AskToJoinPanelController::Offer offer{.isNewcomer = isNewcomer};
  if (config.specialPassenger) offer.passenger = passengers[0];
  // Handed down so that the payment is noted at the boarding itself, not after the animations that
  // follow it.
  std::function<void()> onBoarded = [this] { NotePayment(); };
  bool isTaken = co_await _askToJoin->Show(offer);
  // Accepting isn't enough on a full train: Board answers false when nobody makes room, which ends
  // in the same sad reaction as a refusal. The group's panel doesn't change the answer.
  if (isTaken && config.specialPassenger)
    isTaken = co_await _changeController->Board(passengers[0], stop, 0,
                                                _changeController->PassengersToRemove(), onBoarded);
  else if (isTaken)
    co_await InGame<SocialPassengerChoicePaneController>()->ShowPanel(passengers, stop, onBoarded);
  if (!isTaken) React(&BlockPassengerAnimator::PlaySadEmotion);
}

// ---- the block on the road

const BlockCachedConfig* BlockOnRoadStageController::ChooseBlock(PassengerType type) const {
  // Null means that the passenger comes without a block; StageFlow then needs a free seat on the
  // train.
  if (_train->IsMaxBlocksCount()) return nullptr;
  std::vector<int> ids;
  if (ToBlockType(type) != BlockType::None)
    ids = _blockConfigService->GetSpecialBlockIDsWithAny(ToBlockType(type));
  // With no block for his own type, one with a passenger slot is taken.
  if (ids.empty()) ids = _blockConfigService->GetBlockIDsWithAny(BlockSlotType::Passenger);
  return ids.empty() ? nullptr : _blockConfigService->GetBlockConfigByID(GetRandom(ids));
}

Task<> BlockOnRoadStageController::StageFlow() {
  Entry entry = RollSpecial(Config<BlockOnRoadStageConfig>().unlockedPassengersOnly);
  if (!entry)
    co_return Log::Gameplay::Warn("Block on road stage skipped because no eligible passenger was found.");
  const WaitingPassenger passenger = WithLook(entry);
  const PassengerType type = entry->ConfigData->passengerType;
  const BlockCachedConfig* block = ChooseBlock(type);

  EnableStation();
  auto& stop = *Stop<BlockOnRoadStop>();
  stop.Character = SpawnWaitingPassenger(passenger, *stop.passengerRoot);
  stop.passengerAbilitySprite->SetPicture(_iconService->GetPassengerAbilityIcon(type));
  stop.blockPreview->SetBlockSpritesUI(block);
  stop.straps->SetActive(block);
  co_await TowerMovingToPoint(0, true);
  _passengerEmotionService->PlayStopBeforePickupReaction();
  const bool isNewcomer = co_await Discover(entry);
  if (!_selector->CanOffer(type)) co_return;
  if (!block && !_train->HasPassengerSlots()) {  // no ad is watched for nothing
    SayIfTrainIsFull();
    co_return React(&BlockPassengerAnimator::PlaySadEmotion);
  }

  AskToJoinPanelController::Offer offer{.passenger = passenger, .isForAd = true, .isNewcomer = isNewcomer};
  if (block)
    offer.block = {_localizationService->Number(block->BlockDataConfig.Health, "0.##"),
                   _localizationService->Number(block->BlockDataConfig.Def, "0.##")};
  // The pickup button is hidden for this offer, so true means that the ad's reward was received.
  // Nothing is awaited from here to NotePayment, so the block, the passenger and the payment
  // belong to one frame.
  if (!co_await _askToJoin->Show(offer)) co_return React(&BlockPassengerAnimator::PlaySadEmotion);

  for (const auto& gone :
       {Ref(stop.blockPreview->Object()), stop.straps, stop.passengerRoot, stop.passengerInfo})
    gone->SetActive(false);
  // The block goes on first, because on a full train the passenger depends on the seat that it
  // brings.
  if (block) {
    InGame<TowerBuilderService>()->CreateNewBlock(*_towerHolder->Tower, *block, false);
    _audioService->PlaySound(SoundType::TrainWagonInstall);
  }
  BlockPassengerView* view = InGame<IPassengerService>()->CreateNewPassenger(entry, true, 0, passenger.look);
  NotePayment();
  co_await _changeController->Welcome(type, view);
  co_await Seconds(RoadBlockLeavingSeconds);
}

}  // namespace Game::inline Stops
