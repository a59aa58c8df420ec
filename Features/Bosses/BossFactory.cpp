/*
 * Makes the boss of a level: takes his values, loads his pictures, then builds him from his
 * template and fills him in. The values come first, so a missing row throws before any picture is
 * dropped or loaded. Init has to come before the saved health, which replaces the full one.
 */
#include "Features/Bosses/BossFactory.hpp"

#include "Features/Bosses/BossTemplate.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline Bosses {
namespace {
constexpr float BossHitFlash = 0.3f;  // he is hit all the time, and fills half the screen
}  // namespace

Task<BaseBoss*> BossFactory::CreateBoss(LevelData& levelData, int levelShowNumber,
                                        const BossViewConfig& viewConfig, bool isContinued) {
  float health = _bossBalanceService->GetHealth(levelShowNumber);
  float close = _bossBalanceService->GetCloseAttack(levelShowNumber);
  float distant = _bossBalanceService->GetDistantAttack(levelShowNumber);
  // The level may go away while the pictures load. The Ref shows that after the wait, and the work
  // ends with Cancelled.
  Ref level(levelData);
  // One boss is fought at a time, and not every level gets as far as his stage's clean-up.
  std::erase_if(_pictures, [&](auto& group) { return group.first != viewConfig.Drawing; });
  // A group that is already there is kept and awaited again, not replaced.
  co_await _pictures.try_emplace(viewConfig.Drawing, viewConfig.Drawing).first->second.Loaded();
  if (!level) throw Cancelled{};

  const Road& road = level->roads->GetRoadByType(RoadType::Middle);
  auto& boss =
      Instantiate<BaseBoss>(BossTemplate(viewConfig, road.EnemyLayerID),
                            {.Parent = &level->Object(), .Position = {0, road.SpawnYPoint}, .Active = false});
  boss.Init(viewConfig, health, close, distant);
  Log::Gameplay::Info("[BossDamage] spawn {0} (level {1}): hp {2:F0}, CLOSE_ATK {3:F1}, DISTANT_ATK {4:F1}",
                      boss.Object().Name, levelShowNumber, health, close, distant);
  boss.HealthView()->Construct(boss, std::make_shared<LegacyMaterialHandler>(BossHitFlash));
  // With 5000 full health a saved 1200 is taken over; a saved 0 or 6000 leaves him at 5000.
  if (float saved = _battleProgress->Model().LastBossSavedHp; isContinued && saved > 0 && saved < health) {
    boss.HealthComponent().SetHealth(saved);
    boss.HealthView()->FinEffect();
  }
  // The aims are given the full health, also when he himself goes on with less.
  boss.InitAims(health, std::make_shared<LegacyMaterialHandler>());
  boss.shadow->SetColor(level->shadowsPool->CurrentShadowColor);
  co_return &boss;
}

}  // namespace Game::inline Bosses
