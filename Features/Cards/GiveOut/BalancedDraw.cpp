/*
 * Corrects the weight of each option by how often it was shown, draws one at random and writes the
 * whole decision to the console. The statistic is only read here, so callers have to count the
 * pick themselves after the draw.
 */
#include "Features/Cards/GiveOut/BalancedDraw.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/TextFormat.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"

namespace Game::inline Cards {

size_t DrawBalanced(const std::vector<DrawOption>& options, const CardsGiveOutStatistic& shown, float coef,
                    const DrawLog& log, float leastShare) {
  auto total = float(shown.TotalCount());
  std::vector<float> weights;
  float sum = 0;
  for (const DrawOption& option : options) {
    float balanced =
        GameplayTools::BalanceWeightByHistory(option.weight, float(shown.Count(option.id)), total, coef);
    // The floor is a share of the option's own weight: with a weight of 40 and a `leastShare` of
    // 0.1 the final weight is at least 4.
    weights.push_back(std::max(balanced, option.weight * leastShare));
    sum += option.baseWeight;
  }
  auto picked = size_t(GameplayTools::GetRandomWeightedIndex(weights));

  auto line = [&](std::string_view format, size_t i) {
    const DrawOption& option = options[i];
    return FillText(format, option.id, option.name, option.taken, shown.Count(option.id), option.baseWeight,
                    option.weight, weights[i]);
  };
  std::string text = FillText(log.title, int(total), options.size(), sum);
  for (size_t i = 0; i < options.size(); ++i) text += "\n  " + line(log.option, i);
  Console::Message("{}\n  => PICKED{}", text, line(log.picked, picked));
  return picked;
}

}  // namespace Game::inline Cards
