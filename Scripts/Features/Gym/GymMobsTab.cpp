/*
 * Lets the user pick an enemy or a boss with a level, stage, count and road, and spawns it through
 * the sandbox's service. The choices are written straight into the shared preferences, from which
 * UpdatePrimary words the main button and Spawn takes its numbers. Created builds the choices,
 * then the rows, then the buttons, and restores the stored mob last, since Select needs all of
 * them. Spawns run as tasks wrapped in ReportFailure, which turns an exception into a toast.
 */
#include "Scripts/Features/Gym/GymMobsTab.hpp"

#include <fmt/format.h>
#include <set>

#include "packages/logging/Log.hpp"

namespace Game::inline Gym {
namespace {

// The short label goes on the choice and the main button, the longer name into the toast after a
// spawn.
struct GymRoad {
  RoadType type;
  const char *label, *name;
};
// The preferences store an index into this table and into Counts, so a new order would change what
// a stored choice means.
constexpr GymRoad Roads[] = {{RoadType::Random, "Rand", "random road"},
                             {RoadType::Lower, "Low", "lower road"},
                             {RoadType::Middle, "Mid", "middle road"},
                             {RoadType::Upper, "Top", "upper road"},
                             {RoadType::Fly, "Air", "air"}};
constexpr int Counts[] = {1, 3, 5, 10, 20};
constexpr const char* BossFilter = "boss";
constexpr const char* SceneIsFull = "Enemy limit on the scene is reached — kill some first";

// Both tables have five entries, so 4 is the last index, and a change to the length of either has
// to be matched here. A stored 9 is read as 4, which is ×20 or the air road.
int ChoiceIndex(int stored) { return std::clamp(stored, 0, 4); }
int CountAt(int stored) { return Counts[ChoiceIndex(stored)]; }
const GymRoad& RoadAt(int stored) { return Roads[ChoiceIndex(stored)]; }

}  // namespace

void GymMobsTab::Created() {
  // Comes before BuildRows, which adds its chips to the _chips made here.
  BuildChoices(GymUi::Box(Object(), {"gym-pad"}));
  UIRect& list = GymUi::VerticalList(Object()).Content();
  BuildRows(list);
  _empty = GymUi::Text(list, "Nothing found", {"gym-empty"});

  GymElement& actions = GymUi::Box(Object(), {"gym-actions"});
  GymUi::Btn(actions, "Dummy", [this] { SpawnDummySelected(true); }, {"gym-btn"});
  GymUi::Btn(actions, "Kill all", [this] { KillAll(); }, {"gym-btn", "gym-btn--danger"});
  _primary = GymUi::Btn(actions, "", [this] { SpawnSelected(); }, {"gym-btn", "gym-btn--primary"});
  _primaryTitle = GymUi::Text(*_primary, "", {"gym-btn__title"});
  _primarySub = GymUi::Text(*_primary, "", {"gym-btn__sub"});

  _chips->Select(_prefs.MobFilter, false);
  // A stored key that is no longer in the catalog gives way to the first enemy, and Select then
  // writes that one's key into the preferences.
  auto stored = std::ranges::find(_rows, _prefs.Mob, &MobRow::Key);
  Select(stored != _rows.end() ? &*stored : FirstEnemy());
  ApplyFilter();
}

void GymMobsTab::BuildChoices(UIParent pad) {
  GymElement& steppers = GymUi::Box(pad, {"gym-row"});
  GymStepper::Add(steppers, "Level", _prefs.Level, 1, 9999, [this] { UpdatePrimary(); });
  _stage = GymStepper::Add(steppers, "Stage", _prefs.Stage, 1, 99, [this] { UpdatePrimary(); });

  _spawnParams = GymUi::Box(pad, {"gym-row"});
  std::vector<std::string> counts, roads;
  for (int count : Counts) counts.push_back(fmt::format("×{}", count));
  for (const GymRoad& road : Roads) roads.push_back(road.label);
  auto addChoice = [this](const std::vector<std::string>& labels, int& stored) -> GymSegmented& {
    // The reference captured here leads to the field in _prefs, not to this function's parameter,
    // so it stays valid after BuildChoices returns.
    return GymSegmented::Add(*_spawnParams, labels, ChoiceIndex(stored), [this, &stored](int index) {
      stored = index;
      UpdatePrimary();
    });
  };
  addChoice(counts, _prefs.CountIndex).Root().AddClasses({"gym-seg--count"});
  addChoice(roads, _prefs.RoadIndex);

  GymElement& filters = GymUi::Box(pad, {"gym-row"});
  GymUi::Search(filters, "Search", [this](std::string query) { _query = std::move(query), ApplyFilter(); });
  _chips = GymChips::Add(filters, [this](const std::string& id) { _prefs.MobFilter = id, ApplyFilter(); });
}

void GymMobsTab::BuildRows(UIParent list) {
  // Enemies go in before bosses, which FirstEnemy relies on. All rows are in place before the
  // first button, because the handlers and _selected hold their addresses.
  for (const GymEnemy& enemy : _gym->Catalog().Enemies())
    _rows.push_back(
        {enemy.Key, enemy.Group, enemy.Name, enemy.SkinId.empty() ? "default skin" : enemy.SkinId, &enemy});
  for (const GymBoss& boss : _gym->Catalog().Bosses())
    _rows.push_back({boss.Key, boss.Group, boss.Name, fmt::format("{}", fmt::join(boss.Locations, ", ")),
                     nullptr, &boss});

  std::vector<std::string> groups;
  for (const MobRow& row : _rows)
    if (std::ranges::count(groups, row.Biome) == 0) groups.push_back(row.Biome);
  // Moves the common group to the end and leaves the others in the order they were first met:
  // common, A, B becomes A, B, common.
  std::ranges::stable_partition(
      groups, [](const std::string& group) { return group != GymCatalogService::COMMON_GROUP; });

  _chips->AddChip(GymChips::All, "All", _rows.size());
  _chips->AddChip(BossFilter, "Bosses", _gym->Catalog().Bosses().size());
  for (const std::string& group : groups) {
    _chips->AddChip(group, group, size_t(std::ranges::count(_rows, group, &MobRow::Biome)));
    _headers.emplace_back(GymUi::Text(list, group, {"gym-group"}), group);
    // Buttons are made group by group under their header, while _rows keeps the catalog's order.
    // Each row's biome is among the groups, so each row gets the Button that ApplyFilter and
    // Select use without a check.
    for (MobRow& row : _rows) {
      if (row.Biome != group) continue;
      row.Button = GymUi::Btn(list, "", [this, &row] { Select(&row), OnPicked(); }, {"gym-item"});
      GymUi::Texts(*row.Button, row.Name, row.Details);
      if (row.Boss) GymUi::Text(*row.Button, "BOSS", {"gym-tag", "gym-tag--boss"});
    }
  }
}

void GymMobsTab::ApplyFilter() {
  const std::string& filter = _chips->Selected();
  std::set<std::string_view> shownGroups;
  for (const MobRow& row : _rows) {
    // A group's chip lets its bosses through as well, while the boss chip takes them from all
    // groups.
    const bool passes =
        filter == GymChips::All || (filter == BossFilter ? row.Boss != nullptr : filter == row.Biome);
    const bool visible =
        passes &&
        GymUi::Lower(row.Name + " " + row.Biome + " " + row.Details).find(_query) != std::string::npos;
    row.Button->SetVisible(visible);
    if (visible) shownGroups.insert(row.Biome);
  }
  // A header stays only while at least one row of its group is visible.
  for (const auto& [header, group] : _headers) header->SetVisible(shownGroups.contains(group));
  _empty->SetVisible(shownGroups.empty());
}

const GymMobsTab::MobRow* GymMobsTab::FirstEnemy() const {
  // If the first row is a boss there are no enemies at all, and the result is null.
  return !_rows.empty() && _rows.front().Enemy ? &_rows.front() : nullptr;
}

void GymMobsTab::Select(const MobRow* row) {
  // The old mark goes before the new one is set, so picking the selected row again leaves it
  // marked. A null row clears the selection and the stored key.
  if (_selected) _selected->Button->SetClass(GymUi::On, false);
  _selected = row;
  if (row) row->Button->SetClass(GymUi::On, true);
  _prefs.Mob = row ? row->Key : "";
  // A boss is spawned by level alone, so stage, count and road are dimmed for it.
  for (const Ref<GymElement>& ignored : {_stage, _spawnParams})
    ignored->SetClass("gym-dim", row && row->Boss);
  UpdatePrimary();
}

void GymMobsTab::UpdatePrimary() {
  auto show = [this](std::string_view title, std::string_view sub) {
    _primaryTitle->SetText(title), _primarySub->SetText(sub);
  };
  _primary->SetAvailable(CanSpawn());
  if (!_selected)
    show("Pick a mob", "in the list above");
  else if (_selected->Boss)
    show("Spawn boss", fmt::format("{} · L{} (stage and count ignored)", _selected->Name, _prefs.Level));
  else
    show(fmt::format("Spawn ×{}", CountAt(_prefs.CountIndex)),
         fmt::format("{} · L{} S{} · {}", _selected->Name, _prefs.Level, _prefs.Stage,
                     RoadAt(_prefs.RoadIndex).label));
}

// Takes a stored key instead of a row, so it needs no tab. An empty key at level 5 and stage 2
// gives "L5 S2"; an enemy's key "A" with count index 2 gives "A ×5 · L5 S2"; a boss loses its key
// prefix and its stage.
std::string GymMobsTab::SpawnSummary(std::string_view mob, int level, int stage, int countIndex) {
  if (mob.empty()) return fmt::format("L{} S{}", level, stage);
  if (mob.starts_with(GymBoss::KEY_PREFIX))
    return fmt::format("{} · L{}", mob.substr(GymBoss::KEY_PREFIX.size()), level);
  return fmt::format("{} ×{} · L{} S{}", mob, CountAt(countIndex), level, stage);
}

// ---- spawns. Those that still wait end with the tab.

void GymMobsTab::SpawnSelected() {
  if (_selected) Run(ReportFailure(Spawn(*_selected)), "A spawn in the sandbox");
}

void GymMobsTab::SpawnDummySelected(bool withToast) {
  // A dummy is always made from an enemy: with a boss or nothing selected the first enemy stands
  // in, and without enemies nothing happens.
  if (const MobRow* row = _selected && _selected->Enemy ? _selected : FirstEnemy())
    Run(ReportFailure(SpawnDummy(*row, withToast)), "The sandbox's dummy");
}

Task<> GymMobsTab::ReportFailure(Task<> spawn) {
  try {
    co_await spawn;
  } catch (const std::exception& error) {
    Log::Gameplay::Error("[Gym] a spawn failed: {0}", error.what());
    _toast.Error("Spawn failed", error.what());
  }
}

Task<> GymMobsTab::Spawn(const MobRow& row) {
  // Copied before the first wait, so that the toast reports what was asked for even if the choices
  // change in the meantime.
  const int level = _prefs.Level, stage = _prefs.Stage, count = CountAt(_prefs.CountIndex);
  const GymRoad& road = RoadAt(_prefs.RoadIndex);
  if (row.Boss) {
    co_await _gym->SpawnBoss(*row.Boss->View, level);
    co_return _toast.Ok(row.Name, fmt::format("{} · level {}", row.Biome, level));
  }
  const int spawned = co_await _gym->SpawnEnemy(*row.Enemy, level, stage, road.type, count);
  // Fewer than asked counts as an error: 7 out of 10 gives "Spawned 7 of 10", and the seven
  // remain.
  if (spawned == count)
    _toast.Ok(fmt::format("{} ×{}", row.Name, count), fmt::format("L{} · S{} · {}", level, stage, road.name));
  else
    _toast.Error(fmt::format("Spawned {} of {}", spawned, count), SceneIsFull);
}

Task<> GymMobsTab::SpawnDummy(const MobRow& row, bool withToast) {
  // A failure is reported even without withToast, which silences only the success.
  if (!co_await _gym->SpawnDummy(*row.Enemy, RoadAt(_prefs.RoadIndex).type))
    _toast.Error("No dummy", SceneIsFull);
  else if (withToast)
    _toast.Ok("Dummy: " + row.Name, "Stands still, doesn't attack, doesn't die — for DPS checks");
}

void GymMobsTab::KillAll() {
  _gym->KillAllTargets();
  _toast.Ok("All targets killed", "Dummies too");
}

}  // namespace Game::inline Gym
