#pragma once
#include "Features/Levels/Timeline/LevelTimelineSpawnTimeCalculator.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"

namespace Game::inline Levels {

// Lets the raiders of one battle come, group by group. Made for it, started when the train has arrived, and
// finished when the battle is over.
class LevelTimelineHandler final {
 public:
  using SpawnCallback = LevelTimelineSpawnTimeCalculator::SpawnCallback;
  using EnemiesByGroup = LevelTimelineSpawnTimeCalculator::EnemiesByGroup;

  // `enemies` belongs to the battle, which adds each raider that it makes under SpawnData::spawnGroupIndex.
  LevelTimelineHandler(SpawnCallback spawn, IUpdateRunnerService& updateRunner,
                       const EnemySpawnConfig& config, const EnemiesByGroup& enemies);
  ~LevelTimelineHandler() { FinishUpdate(); }

  void StartStage();  // during a pause it begins with the pause's end
  void PauseUpdate();
  void ResumeUpdate();
  void FinishUpdate();  // for good

  // Waves count from 1; of others there are none.
  int TotalWaves() const { return _calculator.TotalWaves(); }
  int CurrentWave() const { return _calculator.CurrentWave; }  // 0 before the first
  int GetEnemiesInWave(int wave) const { return _calculator.GetEnemiesInWave(wave); }
  int GetSpawnedInWave(int wave) const { return _calculator.GetSpawnedInWave(wave); }
  Event<int>& OnWaveStarted() { return _calculator.OnWaveStarted; }
  Event<>& OnEnemySpawned() { return _calculator.OnEnemySpawned; }

 private:
  void SetTicked(bool ticked);

  IUpdateRunnerService& _updateRunner;
  LevelTimelineSpawnTimeCalculator _calculator;
  bool _onPause = false;
  bool _isStarted = false, _isTicked = false, _isFinished = false;
};

}  // namespace Game::inline Levels
