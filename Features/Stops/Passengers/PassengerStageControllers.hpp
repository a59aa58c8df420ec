#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/Collection/PassengerCollection.hpp"
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/Passengers/AskToJoinPanel.hpp"
#include "Features/Stops/Passengers/PassengerChangeController.hpp"
#include "Features/Stops/StopStageConfigs.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Stops {

// What the two stops with passengers have in common.
class BoardingStageController : public BaseStopController {
 protected:
  using Entry = std::shared_ptr<PassengerConfig>;

  Entry RollSpecial(bool unlockedPassengersOnly) const;
  WaitingPassenger WithLook(Entry config) const;
  // True for a kind that is new: it joins the collection. Over when its window is closed.
  Task<bool> Discover(Entry config);

  Inject<IPassengerHolder> _passengerHolder;
  Inject<IInGamePassengerSelector> _selector;
  Inject<AskToJoinPanelController> _askToJoin;
  Inject<PassengerChangeController> _changeController;
  Inject<ITowerPersistentDataService> _train;

 private:
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IPassengerDiscoveryService> _discoveryService;
  Inject<PassengerDiscoveredController> _discoveredController;
};

// A bus stop with one special passenger, or a group of social ones.
class PassengerStopStageController final : public BoardingStageController {
 public:
  enum StageType StageType() const override { return StageType::passengersStop; }

 protected:
  Task<> StageFlow() override;

 private:
  Entry ChooseSpecial(const PassengersStopStageConfig& config) const;

  Inject<IConfigService> _configService;
  Inject<IPassengerCollectionService> _collection;
};

// A special passenger who brings a block along, for an ad.
class BlockOnRoadStageController final : public BoardingStageController {
 public:
  enum StageType StageType() const override { return StageType::blockOnRoad; }

 protected:
  Task<> StageFlow() override;

 private:
  // Nothing for a train that takes no further block.
  const BlockCachedConfig* ChooseBlock(PassengerType type) const;

  Inject<IBlockConfigService> _blockConfigService;
  Inject<IIconService> _iconService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Stops
