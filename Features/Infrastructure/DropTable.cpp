/*
 * Writes a table of weights and past drops to the gameplay log, and skips the formatting when
 * debug messages are off.
 */
#include "Features/Infrastructure/DropTable.hpp"

#include <fmt/format.h>

namespace Game::inline Infrastructure {

void LogDropTable(std::string_view label, std::string_view summary, const std::vector<DropLine>& lines,
                  int totalDrops) {
  if (!Log::Gameplay::IsEnabled(LogLevel::Debug)) return;
  float sum = 0;
  for (const DropLine& line : lines) sum += line.weight;

  std::string rule = fmt::format("  {:─<63}\n", "");
  std::string text = fmt::format("═══ {} {:═<43}\n{}\n{}", label, "", summary, rule);
  // Ratio is the share of past drops, chance the share of the final weights: 3 of 12 drops give
  // 25%, a weight of 30 in 120 also 25%. Totals of 0 print as 0%.
  for (auto& [kind, base, drops, weight] : lines)
    text += fmt::format(
        "  {:<16}  base={:>4.0f}  drops={:>3}  ratio={:>4.0f}%  final={:>7.1f}  chance={:>5.1f}%\n", kind,
        base, drops, 100.0f * float(drops) / float(std::max(totalDrops, 1)), weight,
        sum > 0 ? weight / sum * 100 : 0);
  text += rule + fmt::format("  {:<16}{:36}final={:>7.1f}", "Total", "", sum);
  Log::Gameplay::Debug(text);
}

}  // namespace Game::inline Infrastructure
