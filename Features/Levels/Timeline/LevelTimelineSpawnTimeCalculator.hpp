#pragma once
#include <map>

#include "Features/Enemies/EnemySpawnConfig.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IFixedUpdatableState.hpp"

namespace Game::inline Levels {

// Knows when each group of a battle's raiders is due. Groups come in the order of their list, except those
// that wait for the death of a certain group, their parent.
class LevelTimelineSpawnTimeCalculator final : public IFixedUpdatableState, public Living {
 public:
  using SpawnCallback = std::function<void(const SpawnData&)>;
  using EnemiesByGroup = std::map<int, std::vector<Ref<Healthable>>>;

  LevelTimelineSpawnTimeCalculator(SpawnCallback spawn, const EnemySpawnConfig& config,
                                   const EnemiesByGroup& enemies);

  Event<int> OnWaveStarted;
  Event<> OnEnemySpawned;
  int CurrentWave = 0;

  void FixedUpdate() override;
  void SetPaused(bool paused) { _isPaused = paused; }
  void Finish();  // nobody comes any more

  int TotalWaves() const { return int(_enemiesPerWave.size()); }
  int GetEnemiesInWave(int wave) const { return InWave(_enemiesPerWave, wave); }
  int GetSpawnedInWave(int wave) const { return InWave(_spawnedPerWave, wave); }

 private:
  struct PendingDependentGroup {
    int GroupIndex;
    bool ParentDied = false;
    float DelayLeft = 0;
  };

  static int InWave(const std::vector<int>& waves, int wave);
  void CorrectParents();
  bool HasValidParentChain(int group) const;
  void CountWaves();

  void UpdateDependentGroups(float step);
  void UpdateLinearQueue();
  bool IsDue(int group) const;
  bool IsEverybodyKilled() const;
  bool IsGroupKilled(int group) const;
  bool AreAllDead(int group) const;
  bool HasEmittedAll(int group) const;
  bool HaveAllStartedEmitted() const;

  void StartGroup(int group);
  Task<> SpawnRun(int group);

  const SpawnCallback _spawnCallback;
  const EnemiesByGroup& _enemiesByGroup;
  std::vector<EnemiesGroup> _groups;

  std::vector<int> _linearGroupsQueue;
  size_t _nextLinearQueuePosition = 0;
  std::vector<PendingDependentGroup> _pendingDependentGroups;
  std::map<int, bool> _spawnGroups;  // those that have started, and whether all their raiders have come
  std::vector<int> _enemiesPerWave, _spawnedPerWave, _waveByGroup;
  float _timeSinceLastGroupSpawned = 0;
  bool _isPaused = false;
  CancelSource _stop;
};

}  // namespace Game::inline Levels
