#pragma once

#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/Bosses/BossComingView.hpp"
#include "Features/Bosses/BossFactory.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Battle {

// The end of a level: a boss, and before him the swarm of the stage's config, if it has one. His health is
// saved, so that a run that is continued meets him as it left him.
class BossStageController final : public BaseEnemyStageController {
 public:
  bool InstantBossOnEnter = false;  // without the drive, the announcement and the swarm

  // Makes him appear before the train.
  static void SendAgainst(BaseBoss& boss, Tower& train);
  static void UpdateDamageNumbers(BaseBoss& boss, EnemiesDamageNumbersService& numbers);

  enum StageType StageType() const override { return StageType::boss; }
  void Enter(std::shared_ptr<StageData> stageData) override;
  void Exit() override;
  void CleanUp() override;
  void OnPlayerDied() override;

  BaseBoss* Boss() const { return _bossEnemy.Get(); }
  // As soon as he is ready.
  Task<> ForceKillBoss();

  void Move() override;
  void AttackCheck() override;
  Targets GetAllEnemiesList() const override;
  void UpdateDamageNumbersEffects() override;

 private:
  Task<> StageFlow();
  Task<> FightSwarm(const EnemySpawnConfig& swarm);
  void Announce(ViewName view, std::string_view titleKey);
  void SpawnBoss();
  Task<> BeginBossFight();
  void SetHpUI();
  void OnDamageTaken();
  Task<> OnBossDied();
  void EndFight();

  Ref<BaseBoss> _bossEnemy;
  Ref<BossComingView> _comingView;
  Connections _bossEvents;

  Container& _container = *Container::Current();
  Inject<IBossFactory> _bossFactory;
  Inject<IBattleProgress> _battleProgress;
  Inject<IViewService> _viewService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Battle
