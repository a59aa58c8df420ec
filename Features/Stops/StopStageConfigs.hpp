#pragma once
#include <memory>

#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Stops {

// How level designs set up their stops. Their keys stand in StageKinds.cpp.
template <StageType Type>
struct StopStageConfig : IStageConfig {
  enum StageType StageType() const override { return Type; }
};

// ---- without settings of their own
using BlockStageConfig = StopStageConfig<StageType::block>;
using DeathPointStageConfig = StopStageConfig<StageType::deathPoint>;
using TicketStageConfig = StopStageConfig<StageType::ticketStop>;
using FlipCoinStageConfig = StopStageConfig<StageType::flipCoinStop>;
using FortuneWheelStageConfig = StopStageConfig<StageType::fortuneWheel>;
using GrabMachineStageConfig = StopStageConfig<StageType::grabMachine>;
using NewsStandStageConfig = StopStageConfig<StageType::newsStand>;
using SlotMachineStageConfig = StopStageConfig<StageType::slotMachine>;

struct BlockOnRoadStageConfig final : StopStageConfig<StageType::blockOnRoad> {
  bool unlockedPassengersOnly = false;
};

struct PassengersStopStageConfig final : StopStageConfig<StageType::passengersStop> {
  bool specialPassenger = false;  // one with an ability, instead of several without
  bool adaptive = false;          // who it is depends on the run
  bool unlockSkippedPassenger = false;
  bool unlockedPassengersOnly = false;
  bool guaranteedUntilUnlocked = false;
  PassengerType passengerType = PassengerType::none;  // the fixed one, or the guaranteed one

  // Which members count.
  bool NeedShowType() const {
    return specialPassenger && !unlockSkippedPassenger && (!adaptive || guaranteedUntilUnlocked);
  }
  bool NeedShowSkipOption() const { return specialPassenger; }
  bool NeedShowAdaptiveOptions() const { return specialPassenger && adaptive && !unlockSkippedPassenger; }
  // The level is built without the station, and the controller makes it.
  bool IsChosenOnArrival() const { return adaptive || (specialPassenger && unlockSkippedPassenger); }
};

struct AbandonedPlaceData {
  std::string placeNameLocalizationKey;
  std::string placeSprite;   // the drawing beside the road
  std::string placePreview;  // and the picture in the window
};

struct AbandonedPlaceStageConfig final : StopStageConfig<StageType::abandonedPlace> {
  std::shared_ptr<const IEnemyStageConfig> EnemyConfig;  // who lies in wait there
  std::vector<AbandonedPlaceData> placesList;

  bool CanBringRaiders() const override { return EnemyConfig != nullptr; }
};

enum class AdaptiveStageType { abandonedPlace_or_flipCoin = 0 };

// A stop that is decided when the train gets there.
struct AdaptiveStageConfig final : StopStageConfig<StageType::adaptiveStopPoint> {
  enum AdaptiveStageType AdaptiveStageType = AdaptiveStageType::abandonedPlace_or_flipCoin;
  std::vector<std::shared_ptr<const IStageConfig>> Stages;  // to choose from

  bool CanBringRaiders() const override {
    return std::ranges::any_of(Stages, [](auto& stage) { return stage->CanBringRaiders(); });
  }
};

}  // namespace Game::inline Stops
