#pragma once
#include "Engine/Core/Random.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Cards/GiveOut/CardsGiveOutStatistic.hpp"
#include "Features/Passengers/Effects/LuckService.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/FlipCoin/FlipCoinBalanceConfig.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Stops {

extern const Template FlipCoinTemplate;

// Heads or tails. It lives as long as the program, since earlier tosses count.
class FlipCoinPanelController final {
 public:
  // What a won toss is to pay, once the player has claimed it. Nothing when it was lost or skipped.
  Task<std::optional<RewardData>> ShowPanel();

  // Draws a row of the table and counts it in `stats`. Without rows the toss is fair.
  static bool RollWin(const FlipCoinBalanceConfig& config, CardsGiveOutStatistic& stats, Random& dice);

 private:
  CardsGiveOutStatistic _stats;

  Inject<StopPrompt> _prompt;
  Inject<IViewService> _viewService;
  Inject<IConfigService> _configService;
  Inject<IAudioService> _audioService;
  InGame<LuckService> _luckService;
};

class FlipCoinStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::flipCoinStop; }

 protected:
  Task<> StageFlow() override;

 private:
  PictureGroup _pictures{"games"};
  Inject<FlipCoinPanelController> _panel;
};

}  // namespace Game::inline Stops
