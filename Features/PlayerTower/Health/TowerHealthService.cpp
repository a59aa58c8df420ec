/*
 * Turns requests about the train's health and defence into modifiers and healing calls on the
 * tower's one HealthComponent. Plain values and percents are wrapped in new modifiers and mostly
 * pass through AddMaxHpModifier or AddDefModifier. The service keeps no health of its own and asks
 * the holder for the component on each use, so the tower must exist before health or defence is
 * changed.
 */
#include "Features/PlayerTower/Health/TowerHealthService.hpp"

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"

namespace Game::inline PlayerTower {

HealthComponent& TowerHealthService::Health() const {
  return _towerHolder->Tower->TowerHealthable->HealthComponent();
}

// ---- blocks

void TowerHealthService::AddBaseBlockHp(const BlockData& block) {
  // A block without a config adds nothing.
  if (auto* config = _blockConfigService->GetBlockConfig(block)) AddHpValue(config->BlockDataConfig.Health);
}

void TowerHealthService::AddBaseMainBlockDef(const BlockData& block) {
  if (auto* config = _blockConfigService->GetBlockConfig(block)) AddDefValue(config->BlockDataConfig.Def);
  if (_levelInfoPanelController) _levelInfoPanelController->RefreshDefInfo();
}

// ---- full health

void TowerHealthService::AddHpValue(float value) {
  // The new modifier isn't handed back. A caller who needs to hold on to it makes one and uses
  // AddMaxHpModifier.
  AddMaxHpModifier(std::make_shared<AddValueModifier>(value), false);
}

void TowerHealthService::AddHpPercent(float percent) {
  AddMaxHpModifier(std::make_shared<PercentModifier>(percent), false);
}

void TowerHealthService::AddMaxHpPercentKeepRatio(float percent) {
  // Differs from AddHpPercent only in the last argument, which asks for the ratio to be kept.
  Health().AddFullHealth(std::make_shared<PercentModifier>(percent), false, true);
}

void TowerHealthService::AddMaxHpModifier(const std::shared_ptr<IModifier>& modifier, bool isDelete) {
  Health().AddFullHealth(modifier, isDelete, false);
}

// ---- defence

void TowerHealthService::AddDefValue(float value) {
  AddDefModifier(std::make_shared<AddValueModifier>(value), false);
}

void TowerHealthService::AddDefPercent(float percent) {
  AddDefModifier(std::make_shared<PercentModifier>(percent), false);
}

void TowerHealthService::AddDefModifier(const std::shared_ptr<IModifier>& modifier, bool isDelete) {
  Health().AddDef(modifier, isDelete);
}

// ---- present health

void TowerHealthService::HealWithPercent(float healPercent, bool withEffect) {
  HealWithValue(healPercent / 100 * Health().FullHealth(), withEffect);
}

void TowerHealthService::HealWithValue(float healValue, bool withEffect) {
  Health().HealWithValue(healValue, withEffect);
  if (withEffect) _towerHolder->Tower->View->TowerEffectsComponent->PlayHealEffect();
}

void TowerHealthService::SetHealthPercent(float healthPercent) {
  // Below 1 percent, also for zero and negative input, counts as 1 percent; above 100 counts as
  // 100.
  float part = healthPercent < 1 ? 0.01f : std::min(healthPercent, 100.0f) / 100;
  float full = Health().FullHealth();
  // With a full health of 50, 1 percent is 0.5 and is raised to 1 point. The outer limit comes
  // last, so a full health below 1 still isn't exceeded.
  Health().SetHealth(std::min(std::max(part * full, 1.0f), full));
}

}  // namespace Game::inline PlayerTower
