#pragma once
#include <memory>

#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Stops {

// How level designs set up their stops. A design finds them by key in LevelDesignsConfig.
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
  enum PassengerType PassengerType = PassengerType::none;
};

struct StageRewardData {
  enum CurrencyType CurrencyType = CurrencyType::None;
  int Amount = 0;
};

struct AbandonedPlaceData {
  std::string placeNameLocalizationKey;
  std::string placeSprite;
};

struct AbandonedPlaceStageConfig final : StopStageConfig<StageType::abandonedPlace> {
  std::shared_ptr<const IEnemyStageConfig> EnemyConfig;  // who lies in wait there
  std::vector<AbandonedPlaceData> placesList;
  std::vector<StageRewardData> StageCurrencyRewards;
};

enum class AdaptiveStageType { abandonedPlace_or_flipCoin = 0 };

// A stop that is decided when the train gets there.
struct AdaptiveStageConfig final : StopStageConfig<StageType::adaptiveStopPoint> {
  enum AdaptiveStageType AdaptiveStageType = AdaptiveStageType::abandonedPlace_or_flipCoin;
  std::vector<std::shared_ptr<const IStageConfig>> Stages;  // to choose from
};

}  // namespace Game::inline Stops
