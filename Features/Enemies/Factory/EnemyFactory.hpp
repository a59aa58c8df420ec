#pragma once
#include "Features/Cards/EnemyDrops/EnemyDropFactory.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/Configs/FactionSkinsConfig.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Factory/LevelAreaService.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Enemies {

class WarriorVariant;

class EnemyFactory final : public IEnemyFactory {
 public:
  explicit EnemyFactory(EnemyConfigList kinds = EnemyConfigList::Load())
      : _enemyConfigList(std::move(kinds)) {}

  MovableEnemy* Create(const EnemyCreateData& data) override;
  void CreateAim(BaseEnemy& enemy) override;

 private:
  struct Strength {
    float attack, health;
  };
  // Throws for what the table lacks, so it is asked before anybody stands on the road.
  Strength StrengthOf(EnemyBalanceType type, int level) const;
  // Brings the raider and his look together.
  void Dress(MovableEnemy& enemy, WarriorVariant& look, const Road& road, const EnemyCreateData& data) const;
  static void Arm(MovableEnemy& enemy, WarriorVariant& look, Strength strength);
  void StartMover(MovableEnemy& enemy, WarriorVariant& look, const EnemyCreateData& data) const;
  // The x at which an enemy halts who bumps into nothing. The place is taken until the enemy dies or is lost.
  float TakeStopPosition(MovableEnemy& enemy, float distanceBeforeTower) const;
  static void CreateMark(MovableEnemy& enemy, bool isMarked);
  void PayForKill(MovableEnemy& enemy);

  const EnemyConfigList _enemyConfigList;
  const FactionSkinsConfig _factionSkinsConfig = FactionSkinsConfig::Load();
  Inject<IConfigService> _configService;
  Inject<ILevelContext> _levelContext;
  Inject<ITowerHolder> _towerHolder;
  Inject<LevelAreaService> _levelAreaService;
  InjectIfBound<ILevelProgressService> _levelProgressService;
  InjectIfBound<LevelSequenceService> _levelSequenceService;
  InjectIfBound<IEnemyDropCurrency> _enemyDropCurrency;
  InjectIfBound<EnemyDropFactory> _enemyDropFactory;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Enemies
