#pragma once
#include "Features/Cards/CardChoicePoint.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

struct RerollPointSetting {
  CardChoicePoint point = CardChoicePoint::none;
  bool rerollEnabled = false;
};
BOOST_DESCRIBE_STRUCT(RerollPointSetting, (), (point, rerollEnabled))

// Where other cards can be asked for, and how often in one level.
struct RerollConfig {
  static constexpr int DefaultLimitPerLevel = 3;

  std::vector<RerollPointSetting> points;
  int limitPerLevel = DefaultLimitPerLevel;

  int LimitPerLevel() const { return limitPerLevel < 1 ? DefaultLimitPerLevel : limitPerLevel; }
  // Without a table only for wagons.
  bool IsRerollEnabled(CardChoicePoint point) const {
    if (points.empty()) return point == CardChoicePoint::blocks;
    auto setting = std::ranges::find(points, point, &RerollPointSetting::point);
    return setting != points.end() && setting->rerollEnabled;
  }
};
BOOST_DESCRIBE_STRUCT(RerollConfig, (), (points, limitPerLevel))

}  // namespace Game::inline Cards
