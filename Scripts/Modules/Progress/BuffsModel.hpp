/*
 * Holds the saved form of the run's buffs: a list of entries that name a buff by id, type and
 * indices, and two lists of gathered numbers beside it.
 */
#pragma once
#include "Scripts/Modules/Kinds/BuffType.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

struct BuffSavedData {
  // Each pair is a member's name and another key for it, so LevelIndex goes with "_levelIndex".
  // Whoever renames a member has to change the first name of its pair too.
  static constexpr const char* StoredKeys[][2] = {{"Id", "_id"},
                                                  {"BuffType", "_buffType"},
                                                  {"inTypeIndex", "_inTypeIndex"},
                                                  {"LevelIndex", "_levelIndex"}};

  std::optional<std::string> Id;
  // The default is a real kind of buff, not an empty value, so a new entry needs its type set.
  enum BuffType BuffType = BuffType::allTower;
  int inTypeIndex = 0;
  int LevelIndex = 0;
};
BOOST_DESCRIBE_STRUCT(BuffSavedData, (), (Id, BuffType, inTypeIndex, LevelIndex))

// The buffs of the run, and what those that grow have gathered.
struct BuffsModel {
  static constexpr auto Type = ProgressType::Buffs;

  std::vector<BuffSavedData> currentLevelBuffs;
  std::vector<float> defHpDmgAccrued;
  std::vector<float> maxHpHeartAccrued;
};
BOOST_DESCRIBE_STRUCT(BuffsModel, (), (currentLevelBuffs, defHpDmgAccrued, maxHpHeartAccrued))

extern template class ProgressBase<BuffsModel>;
using IBuffsProgress = ProgressBase<BuffsModel>;

}  // namespace Game::inline Progress
