/*
 * Finds the balance row of a kind and, for health and attack, sends its start value through the
 * growth table of that figure. A kind without a row throws before anything is scaled, so a gap in
 * the table never passes for a value of zero.
 */
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline Enemies {
namespace {

template <class Type, class Row>
const Row& GetRow(const OrderedMap<Type, Row>& rows, Type type) {
  // The reference points into the table itself, so it must not outlive the config.
  if (const Row* row = rows.Find(type)) return *row;
  throw std::out_of_range(EnumName(type) + " has no row in its balance table");
}

}  // namespace

const EnemyBalanceData& EnemyBalanceConfig::Get(EnemyBalanceType enemyType) const {
  return GetRow(DataByType, enemyType);
}

float EnemyBalanceConfig::GetHealth(int level, int levelsCount, int stageIndex,
                                    EnemyBalanceType enemyType) const {
  return GetScaledHealth(GetBaseHealth(enemyType), level, levelsCount, stageIndex);
}

float EnemyBalanceConfig::GetAttack(int level, int levelsCount, int stageIndex,
                                    EnemyBalanceType enemyType) const {
  return GetScaledDamage(GetBaseAttack(enemyType), level, levelsCount, stageIndex);
}

const BarricadeBalanceData& BarricadeBalanceConfig::Get(EnemyBarricadeType type) const {
  return GetRow(DataByType, type);
}

}  // namespace Game::inline Enemies
