#pragma once
#include "Engine/Data/Enum.hpp"
#include "Features/Infrastructure/DropTable.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"

namespace Game::inline BlockSelection {

// Weights for drawing one kind of block out of several. They remember the draws since the game scene was
// loaded: what came too seldom weighs more.
template <class Kind>
class DropProbability {
 public:
  using Weights = OrderedMap<Kind, float>;

  void RecordDrop(Kind kind) {
    if (kind != Kind::None) ++_drops[kind];
  }

 protected:
  int Drops(Kind kind) const {
    const int* drops = _drops.Find(kind);
    return drops ? *drops : 0;
  }
  int Drops() const {
    int total = 0;
    for (auto& [kind, drops] : _drops) total += drops;
    return total;
  }

  // `k` says how much the past counts.
  Weights Balance(const Weights& baseWeights, int totalDrops, float k, std::string_view label,
                  std::string_view summary) const {
    Weights weights;
    std::vector<DropLine> lines;
    for (auto& [kind, base] : baseWeights) {
      float weight = GameplayTools::BalanceWeightByHistory(base, float(Drops(kind)), float(totalDrops), k);
      weights[kind] = weight;
      lines.push_back({EnumName(kind), base, Drops(kind), weight});
    }
    LogDropTable(label, summary, lines, totalDrops);
    return weights;
  }

 private:
  OrderedMap<Kind, int> _drops;
};

}  // namespace Game::inline BlockSelection
