#pragma once
#include <map>
#include <span>

#include "Features/GrabMachine/GrabMachineBalanceConfig.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/RewardSystem/CardType.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline GrabMachine {

// Fills the balls. It works during a run only.
class GrabMachineRewardsService final {
 public:
  // The kind of a prize, as far as earlier balls make it less likely: a currency, or a type of card.
  using Kind = std::pair<CurrencyType, std::optional<CardType>>;
  using KindCounts = std::map<Kind, int>;

  // One prize for each priority, with nothing left open; an empty one where there is none. The train has room
  // and use for all of them together.
  std::vector<RewardData> RollBallRewards(std::span<const int> priorities) const;

  // Draws a kind, and then one of its prizes. Without any weight it is -1.
  static int PickRewardIndex(std::span<const Kind> kinds, std::span<const float> weights, float k,
                             const KindCounts& counts, const RollFn& roll);

 private:
  Inject<IConfigService> _configService;
};

}  // namespace Game::inline GrabMachine
