#pragma once
#include <algorithm>
#include <optional>
#include <vector>

namespace Game::inline Infrastructure {

// The row of a level in a table without end: each level beyond the last row adds the next cycle row to the
// one before it. `add(sum, step, times)` adds a cycle row so many times. A level that is missing inside the
// table has the last row, and an empty table has none.
template <class Row, class Add>
std::optional<Row> CycledLevelRow(const std::vector<Row>& levels, const std::vector<Row>& cycleRows,
                                  int level, Add add) {
  if (levels.empty()) return std::nullopt;
  if (auto own = std::ranges::find(levels, level, &Row::level); own != levels.end()) return *own;
  Row row = levels.back();
  if (level <= row.level || cycleRows.empty()) return row;
  const int steps = level - row.level, cycle = int(cycleRows.size());
  for (int i = 0; i < std::min(steps, cycle); ++i)
    add(row, cycleRows[size_t(i)], steps / cycle + (i < steps % cycle));
  row.level = level;
  return row;
}

}  // namespace Game::inline Infrastructure
