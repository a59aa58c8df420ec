#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/PlayerCharacteristic/IModifier.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace Infrastructure {
class HealthComponent;
}

inline namespace PlayerTower {

// The one place that changes the train's health and defence, but for hits. A new modifier of the full health
// moves the present health by the same amount.
class TowerHealthService final {
 public:
  void AddBaseBlockHp(const BlockData& block);
  void AddBaseMainBlockDef(const BlockData& block);

  void AddHpValue(float value);
  void AddHpPercent(float percent);
  void AddMaxHpPercentKeepRatio(float percent);
  void AddMaxHpModifier(const std::shared_ptr<IModifier>& modifier, bool isDelete);

  void AddDefValue(float value);
  void AddDefPercent(float percent);
  void AddDefModifier(const std::shared_ptr<IModifier>& modifier, bool isDelete);

  void FullHeal() { HealWithPercent(100, true); }
  void HealWithPercent(float healPercent, bool withEffect);  // of the full health
  void HealWithValue(float healValue, bool withEffect);
  void SetHealthPercent(float healthPercent);  // at least 1 point

 private:
  HealthComponent& Health() const;

  Inject<IBlockConfigService> _blockConfigService;
  Inject<ITowerHolder> _towerHolder;
  InjectIfBound<LevelInfoPanelController> _levelInfoPanelController;
};

}  // namespace PlayerTower
}  // namespace Game
