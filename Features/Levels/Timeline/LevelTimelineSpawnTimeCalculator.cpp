/*
 * Decides at each fixed step which groups are due and lets their raiders come one after another.
 * The constructor splits the groups into a queue that is served from its front and into dependent
 * groups that wait for a parent's death. A started group gets a SpawnRun task of its own, which
 * calls the spawn callback, while the battle's own lists tell who is still alive. _spawnGroups
 * joins the two sides: a group counts as killed only once its run has sent everybody, so one that
 * is half out is not taken for dead.
 */
#include "Features/Levels/Timeline/LevelTimelineSpawnTimeCalculator.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Levels {
namespace {

bool IsDependent(const EnemiesGroup& group) {
  return group.SpawnDelayType == SpawnDelayType::SpawnAfterParentDead;
}

}  // namespace

LevelTimelineSpawnTimeCalculator::LevelTimelineSpawnTimeCalculator(SpawnCallback spawn,
                                                                   const EnemySpawnConfig& config,
                                                                   const EnemiesByGroup& enemies)
    : _spawnCallback(std::move(spawn)), _enemiesByGroup(enemies), _groups(config.EnemiesGroups) {
  // This has to come first, because the split below and the walk in CountWaves rely on every
  // dependent chain ending at a group of the queue.
  CorrectParents();
  for (int i = 0; i < int(_groups.size()); ++i) {
    if (IsDependent(_groups[size_t(i)]))
      _pendingDependentGroups.push_back({i});
    else
      _linearGroupsQueue.push_back(i);
  }
  CountWaves();
}

// Each correction counts for the groups after it, so a circle is broken at its first group.
void LevelTimelineSpawnTimeCalculator::CorrectParents() {
  for (int i = 0; i < int(_groups.size()); ++i) {
    EnemiesGroup& group = _groups[size_t(i)];
    if (!IsDependent(group) || HasValidParentChain(i)) continue;
    Log::Gameplay::Error(
        "Enemies group {0} has an invalid parent chain (self reference, index out of range or a cycle), it "
        "will spawn in the common order instead",
        i);
    // If groups 1 and 2 name each other as parent, group 1 joins the queue here, and group 2 then
    // passes the check and goes on waiting for 1.
    group.SpawnDelayType = SpawnDelayType::DelayAfterPreviousSpawn;
  }
}

bool LevelTimelineSpawnTimeCalculator::HasValidParentChain(int group) const {
  // A chain without repeats has at most as many members as there are groups, so one that needs
  // more steps runs in a circle.
  for (size_t steps = 0; steps <= _groups.size(); ++steps) {
    if (group < 0 || group >= int(_groups.size())) return false;
    if (!IsDependent(_groups[size_t(group)])) return true;
    group = _groups[size_t(group)].ParentGroupIndex;
  }
  return false;
}

// ---- waves

void LevelTimelineSpawnTimeCalculator::CountWaves() {
  _waveByGroup.resize(_groups.size());
  for (int i : _linearGroupsQueue) {
    const EnemiesGroup& group = _groups[size_t(i)];
    // Only a group that waits for all to be dead opens a new wave, apart from the first in the
    // queue, which opens wave 1 whatever its type. Queued counts of 3, 2 and then 4 after all dead
    // give waves of 5 and 4.
    if (_enemiesPerWave.empty() || group.SpawnDelayType == SpawnDelayType::SpawnAfterAllDead)
      _enemiesPerWave.push_back(0);
    _enemiesPerWave.back() += group.Count;
    _waveByGroup[size_t(i)] = TotalWaves();
  }
  for (const PendingDependentGroup& pending : _pendingDependentGroups) {
    // The walk goes up to the queued group, since a parent that is itself dependent may not have
    // its wave yet.
    int ancestor = pending.GroupIndex;
    while (IsDependent(_groups[size_t(ancestor)])) ancestor = _groups[size_t(ancestor)].ParentGroupIndex;
    int wave = _waveByGroup[size_t(pending.GroupIndex)] = _waveByGroup[size_t(ancestor)];
    _enemiesPerWave[size_t(wave - 1)] += _groups[size_t(pending.GroupIndex)].Count;
  }
  _spawnedPerWave.resize(_enemiesPerWave.size());
}

int LevelTimelineSpawnTimeCalculator::InWave(const std::vector<int>& waves, int wave) {
  // Wave 1 lies at index 0, and a wave out of range, such as 0 before the first, gives 0.
  return wave >= 1 && wave <= int(waves.size()) ? waves[size_t(wave - 1)] : 0;
}

// ---- time

void LevelTimelineSpawnTimeCalculator::FixedUpdate() {
  if (_isPaused) return;
  float step = World::Current().Clock().StepSeconds();
  _timeSinceLastGroupSpawned += step;
  UpdateDependentGroups(step);
  UpdateLinearQueue();
}

void LevelTimelineSpawnTimeCalculator::Finish() {
  _isPaused = true;
  // The pause alone only keeps new groups from starting; runs that wait between two raiders are
  // ended by the token.
  _stop.Cancel();
}

void LevelTimelineSpawnTimeCalculator::UpdateDependentGroups(float step) {
  // Going backwards keeps the indices still to be visited valid when a group is erased.
  for (size_t i = _pendingDependentGroups.size(); i-- > 0;) {
    PendingDependentGroup& pending = _pendingDependentGroups[i];
    const EnemiesGroup& group = _groups[size_t(pending.GroupIndex)];
    if (pending.ParentDied) {
      // The step that notices the death only sets the delay. A delay of 1 with steps of 0.25
      // starts the group four steps later, and a delay of 0 starts it at once.
      pending.DelayLeft -= step;
    } else if (HasEmittedAll(group.ParentGroupIndex) && AreAllDead(group.ParentGroupIndex)) {
      pending.ParentDied = true;
      pending.DelayLeft = group.DelayAfterParentDeath;
    } else {
      continue;
    }
    if (pending.DelayLeft > 0) continue;
    // Copied because `pending` refers into the vector and is gone after the erase.
    int index = pending.GroupIndex;
    _pendingDependentGroups.erase(_pendingDependentGroups.begin() + ptrdiff_t(i));
    StartGroup(index);
  }
}

void LevelTimelineSpawnTimeCalculator::UpdateLinearQueue() {
  if (_nextLinearQueuePosition == _linearGroupsQueue.size()) return;
  int group = _linearGroupsQueue[_nextLinearQueuePosition];
  if (!IsDue(group)) return;
  ++_nextLinearQueuePosition;
  // Only queued groups restart this clock, so dependent ones do not put off the next in the queue.
  _timeSinceLastGroupSpawned = 0;
  StartGroup(group);
}

bool LevelTimelineSpawnTimeCalculator::IsDue(int index) const {
  const EnemiesGroup& group = _groups[size_t(index)];
  switch (group.SpawnDelayType) {
    case SpawnDelayType::SpawnAfterPreviousDead:
      return _nextLinearQueuePosition == 0 || IsGroupKilled(_linearGroupsQueue[_nextLinearQueuePosition - 1]);
    case SpawnDelayType::SpawnAfterAllDead:
      return IsEverybodyKilled();
    default:
      // The delay is cut short when nobody is left. That also holds before anything has started,
      // so with no raider alive the first group comes without waiting.
      return group.DelayAfterPreviousSpawn < _timeSinceLastGroupSpawned || IsEverybodyKilled();
  }
}

// ---- deaths

bool LevelTimelineSpawnTimeCalculator::AreAllDead(int group) const {
  auto found = _enemiesByGroup.find(group);
  // A group without an entry counts as dead too, which is why callers also ask whether its raiders
  // have been sent.
  return found == _enemiesByGroup.end() ||
         std::ranges::none_of(found->second, [](auto& enemy) { return enemy && enemy->IsAlive(); });
}

bool LevelTimelineSpawnTimeCalculator::HasEmittedAll(int group) const {
  auto found = _spawnGroups.find(group);
  return found != _spawnGroups.end() && found->second;
}

bool LevelTimelineSpawnTimeCalculator::HaveAllStartedEmitted() const {
  return std::ranges::all_of(_spawnGroups, [](auto& group) { return group.second; });
}

bool LevelTimelineSpawnTimeCalculator::IsGroupKilled(int group) const {
  // Every started run must be done, not just this group's, so a dependent group still coming in
  // holds the queue as well.
  return _spawnGroups.contains(group) && HaveAllStartedEmitted() && AreAllDead(group);
}

bool LevelTimelineSpawnTimeCalculator::IsEverybodyKilled() const {
  // A dependent group blocks once its parent has started. Before that it must not, as the parent
  // may itself be waiting in the queue for this very answer.
  for (const PendingDependentGroup& pending : _pendingDependentGroups)
    if (pending.ParentDied || _spawnGroups.contains(_groups[size_t(pending.GroupIndex)].ParentGroupIndex))
      return false;
  return HaveAllStartedEmitted() &&
         std::ranges::all_of(_enemiesByGroup, [this](auto& group) { return AreAllDead(group.first); });
}

// ---- raiders

void LevelTimelineSpawnTimeCalculator::StartGroup(int group) {
  // Set before the run, which turns it to true at its end: with a single raider the run never
  // waits, and a later false could overwrite that.
  _spawnGroups[group] = false;
  Run(SpawnRun(group), "Raiders");
  int wave = _waveByGroup[size_t(group)];
  // Further groups of the same wave stop here, so each wave is announced once.
  if (CurrentWave >= wave) return;
  CurrentWave = wave;
  OnWaveStarted(wave);
}

Task<> LevelTimelineSpawnTimeCalculator::SpawnRun(int index) {
  const EnemiesGroup& group = _groups[size_t(index)];
  for (int i = 0; i < group.Count; ++i) {
    // The first raider comes at once, so a group of 3 waits twice.
    if (i > 0) {
      co_await Seconds(group.DelayBetweenSpawns).With(_stop.Token());
      // The delay may run out during a pause, and the next raider is then held back until the
      // pause ends.
      if (_isPaused) co_await Until([this] { return !_isPaused; }).With(_stop.Token());
    }
    _spawnCallback({.enemyType = group.EnemyType,
                    .skin = group.Skin,
                    .spawnGroupIndex = index,
                    .aimData = {group.EnemyDropType, group.RewardIndex()},
                    .roadType = group.RoadType,
                    .distanceBeforeTower = group.DistanceBeforeTower,
                    .speed = group.Speed});
    ++_spawnedPerWave[size_t(_waveByGroup[size_t(index)] - 1)];
    OnEnemySpawned();
  }
  // A group with a Count of 0 gets here too and so counts as sent, which lets its dependents go
  // on.
  _spawnGroups[index] = true;
}

}  // namespace Game::inline Levels
