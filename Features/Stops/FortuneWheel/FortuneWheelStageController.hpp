#pragma once
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelStopComponent.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Stops {

// A wheel of six prizes beside a passenger, who is one of them. It is spun once for free and once for an ad.
class FortuneWheelStageController final : public BaseStopController {
 public:
  static constexpr int AD_SPINS_COUNT = 1;

  enum StageType StageType() const override { return StageType::fortuneWheel; }

 protected:
  Task<> StageFlow() override;
  int MostPayments() const override { return 1 + AD_SPINS_COUNT; }

 private:
  void SpawnStopPassenger();
  std::shared_ptr<PassengerConfig> GetLowestLevelPassenger() const;
  void BuildRewards();
  // False when the player declines.
  Task<bool> SpinAndPay();

  Ref<FortuneWheelStopComponent> _wheel;
  FortuneWheelRewards _rewards;
  PassengerType _passenger = PassengerType::none;

  Inject<StopPrompt> _prompt;
  Inject<IConfigService> _configService;
  Inject<FortuneWheelRewardFactory> _rewardFactory;
  Inject<FortuneWheelWinnerSelector> _winnerSelector;
  Inject<IInGamePassengerSelector> _passengerSelector;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<PassengerDiscoveredController> _discoveredController;
};

}  // namespace Game::inline Stops
