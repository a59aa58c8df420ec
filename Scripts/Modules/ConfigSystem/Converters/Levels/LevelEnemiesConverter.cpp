/*
 * Turns the flat enemy_waves sheet into levels, their stages and the enemy groups of each stage. A
 * row names its level and stage; without a count it sets the barricade of the stage, with one it
 * adds a group. WaveRow wraps the row so that its readers can log a problem with the record number
 * and hand back a usable value. Links between groups are checked only after the last row, because
 * a parent may stand further down than its child.
 */
#include "Features/Levels/Sequence/LevelEnemiesConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// The titles and keywords of this sheet are Russian.
namespace WaveColumn {
constexpr std::string_view Level = "Уровень", Stage = "Стейдж", Mob = "Моб", Count = "Кол-во", Skin = "Скин",
                           Road = "Дорога", Speed = "Скорость", Delay = "Задержка", Distance = "Дистанция",
                           When = "Когда", Parent = "Родитель", ParentDelay = "Задержка после родителя",
                           Drop = "Дроп", Interval = "Интервал", Reward = "Награда";
}

// Keys must be in lower case, since the cell text is lowered before the lookup. The empty key
// gives a blank cell the same meaning as "через".
const OrderedMap<std::string_view, SpawnDelayType> SpawnDelayTypes = {
    {"", SpawnDelayType::DelayAfterPreviousSpawn},
    {"через", SpawnDelayType::DelayAfterPreviousSpawn},
    {"после предыдущего", SpawnDelayType::SpawnAfterPreviousDead},
    {"после всех", SpawnDelayType::SpawnAfterAllDead},
    {"после родителя", SpawnDelayType::SpawnAfterParentDead},
};

// No cell of the waves fails the table: a bad one is reported and replaced.
struct WaveRow {
  const SheetRow& row;

  SheetCell Get(std::string_view column) const { return row.Exact(column); }
  // Returns nullopt so that a parser can log and give up in one statement.
  std::nullopt_t Error(std::string_view format, const auto&... values) const {
    Log::Config::Error("Enemy waves: row {0}: {1}", row.RecordNumber(), FillText(format, values...));
    return std::nullopt;
  }
  float Float(std::string_view column) const {
    SheetCell cell = Get(column);
    // An empty cell is 0 and causes no message. Unreadable text becomes -1 and so shares the check
    // for negatives: "abc" and "-2" are both logged and both give 0.
    float number = cell.IsEmpty() ? 0 : cell.TryFloat().value_or(-1);
    if (number < 0) Error("{0} <{1}> must be a non-negative number", column, cell.Text);
    return std::max(number, 0.f);
  }
  template <class E>
  E Enum(std::string_view column, E fallback) const {
    SheetCell cell = Get(column);
    // No member comes back for a blank cell as well as for an unknown word, but only the unknown
    // word is worth a message. Both end in the fallback.
    std::optional<E> member = cell.TryMember<E>({.anyCase = true});
    if (!member && !cell.IsEmpty()) Error("{0} <{1}> is unknown, {2} is used", column, cell.Text, fallback);
    return member.value_or(fallback);
  }
  // Stays silent on an unknown name, because in a row without a count this column holds a
  // barricade. The callers decide whether None is an error.
  EnemyBalanceType Mob() const {
    return Get(WaveColumn::Mob)
        .TryMember<EnemyBalanceType>({.anyCase = true})
        .value_or(EnemyBalanceType::None);
  }
};

// A known mob in a row without a count is reported and leaves the barricade as it was. Otherwise
// the cell is read as a barricade, and a later header row of the same stage overwrites the earlier
// one, also with None when its cell is blank.
void ParseStageHeader(const WaveRow& row, LevelEnemyStage& stage) {
  if (row.Mob() != EnemyBalanceType::None)
    row.Error("mob <{0}> has no count", row.Get(WaveColumn::Mob).Text);
  else
    stage.Barricade = row.Enum(WaveColumn::Mob, BarricadeType::None);
}

// Mob, count, spawn condition and, where needed, the parent number decide whether the group
// exists: a bad one is logged and the group is dropped. Bad values in the later fields are only
// logged, and the group is kept with a replacement.
std::optional<EnemiesGroup> TryParseGroup(const WaveRow& row) {
  EnemiesGroup group;
  group.EnemyType = row.Mob();
  if (group.EnemyType == EnemyBalanceType::None)
    return row.Error("unknown mob <{0}>", row.Get(WaveColumn::Mob).Text);

  SheetCell count = row.Get(WaveColumn::Count);
  group.Count = count.TryInt().value_or(0);
  if (group.Count < 1) return row.Error("count <{0}> must be a positive number", count.Text);

  SheetCell when = row.Get(WaveColumn::When);
  const SpawnDelayType* condition = SpawnDelayTypes.Find(CsvUtility::ToLower(when.Text));
  if (!condition) return row.Error("unknown spawn condition <{0}>", when.Text);
  group.SpawnDelayType = *condition;

  if (group.SpawnDelayType == SpawnDelayType::SpawnAfterParentDead) {
    SheetCell parent = row.Get(WaveColumn::Parent);
    // Blank and unreadable cells become 0 and fail the same check as a number below 1. The sheet
    // counts groups from 1 and the table from 0, so parent 3 is stored as 2.
    int number = parent.TryInt().value_or(0);
    if (number < 1) return row.Error("parent <{0}> must be a group number starting from 1", parent.Text);
    group.ParentGroupIndex = number - 1;
    group.DelayAfterParentDeath = row.Float(WaveColumn::ParentDelay);
  }
  group.Skin = row.Get(WaveColumn::Skin).Text;
  group.RoadType = row.Enum(WaveColumn::Road, RoadType::Random);
  group.Speed = row.Float(WaveColumn::Speed);
  group.DelayAfterPreviousSpawn = row.Float(WaveColumn::Delay);
  group.DistanceBeforeTower = row.Float(WaveColumn::Distance);
  group.EnemyDropType = row.Enum(WaveColumn::Drop, EnemyDropType::none);
  group.DelayBetweenSpawns = row.Float(WaveColumn::Interval);

  SheetCell reward = row.Get(WaveColumn::Reward);
  // The index is stored plus one, so reward 0 becomes 1 and a blank cell leaves the field at its
  // default. The upper bound keeps index + 1 from overflowing.
  if (int index = reward.TryInt().value_or(-1); index >= 0 && index < std::numeric_limits<int>::max())
    group._rewardIndexPlusOne = index + 1;
  else if (!reward.IsEmpty())
    row.Error("reward <{0}> must be a non-negative number", reward.Text);
  return group;
}

// Reports a group that waits for itself or for a group past the end of the stage, but leaves it in
// the table. With 3 groups, parent 4 of the sheet is index 3 and is logged. A negative index can't
// occur, as TryParseGroup refuses numbers below 1.
void ValidateParents(int design, const LevelEnemyStage& stage) {
  for (int i = 0, count = int(stage.Groups.size()); i < count; ++i)
    if (const EnemiesGroup& group = stage.Groups[i];
        group.SpawnDelayType == SpawnDelayType::SpawnAfterParentDead &&
        (group.ParentGroupIndex == i || group.ParentGroupIndex >= count))
      Log::Config::Error("Enemy waves: level {0}, stage {1}, group {2}: parent {3} is invalid", design,
                         stage.Stage, i + 1, group.ParentGroupIndex + 1);
}

LevelEnemiesConfig ParseWaves(const Sheet& sheet) {
  if (!sheet.HasText()) sheet.Fail("Enemy waves sheet returned empty CSV");
  std::vector missing = {WaveColumn::Level, WaveColumn::Stage, WaveColumn::Mob, WaveColumn::Count};
  // The list starts with every needed column and loses those that are present, so one message can
  // name all the absent ones.
  std::erase_if(missing, [&](std::string_view column) { return sheet.HasColumn(column, Lookup::Exact); });
  if (!missing.empty()) {
    Log::Config::Error("Enemy waves: columns {0} are missing", JoinTexts(missing, ", ", std::identity()));
    for (std::string_view column : missing) sheet.NoteMissing(column);
    return {};
  }

  LevelEnemiesConfig table;
  for (const SheetRow& record : sheet) {
    WaveRow row{record};
    SheetCell design = row.Get(WaveColumn::Level), number = row.Get(WaveColumn::Stage);
    // A row with both cells blank is a spacer and is passed over in silence. If only one is blank,
    // the row goes on to the number check.
    if (design.IsEmpty() && number.IsEmpty()) continue;
    if (!design.TryInt() || !number.TryInt()) {
      row.Error("level <{0}> or stage <{1}> is not a number", design.Text, number.Text);
      continue;
    }
    // Level and stage are looked up by number, so rows of one stage needn't be adjacent. Both
    // exist from here on, even if the group in this row is then refused.
    LevelEnemies& level = FindOrAdd(table.Levels, &LevelEnemies::Id, *design.TryInt());
    LevelEnemyStage& stage = FindOrAdd(level.Stages, &LevelEnemyStage::Stage, *number.TryInt());
    if (row.Get(WaveColumn::Count).IsEmpty())
      ParseStageHeader(row, stage);
    else if (std::optional<EnemiesGroup> group = TryParseGroup(row))
      stage.Groups.push_back(*group);
  }

  size_t stages = 0;
  for (const LevelEnemies& level : table.Levels) {
    stages += level.Stages.size();
    for (const LevelEnemyStage& stage : level.Stages) ValidateParents(level.Id, stage);
  }
  Log::Config::Info("Enemy waves: levels = {0}, stages = {1}", table.Levels.size(), stages);
  return table;
}

}  // namespace

SheetConverter LevelEnemiesConverter() {
  return {ParseWaves, {{"enemy_waves", SheetConst::LEVEL_BALANCE, SheetKind::Versioned}}};
}

}  // namespace Game::inline ConfigSystem
