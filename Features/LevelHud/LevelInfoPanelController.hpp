#pragma once
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace Infrastructure {
class HealthComponent;
}

inline namespace LevelHud {

class LevelInfoBarView;
class LevelInfoPanelView;

// Keeps the figures of the train at the top of the road true. Whoever changes one of them calls its refresh;
// without a panel or a train it does nothing.
class LevelInfoPanelController final {
 public:
  // ---- called by the run: health is followed between the two
  void Subscribe();
  void Unsubscribe() { _health.Clear(); }
  void RefreshAllInfo();

  // `pump` draws the eye to the figure, `changeEffect` shows an arrow up or down.
  void RefreshAttackInfo(bool pump = false, std::optional<bool> changeEffect = {});
  void RefreshDefInfo(bool pump = false, std::optional<bool> changeEffect = {});
  void RefreshHealthInfo();

  // Hits count so many times, or as usual again.
  void SetDmgMultEffectState(bool state, int mult);

 private:
  LevelInfoPanelView* View() const;
  const HealthComponent* Health() const;
  void Localize();
  static void ShowChange(LevelInfoBarView& bar, bool pump, std::optional<bool> changeEffect);

  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ITowerHolder> _towerHolder;
  Inject<ILocalizationService> _localizationService;
  Inject<OutcomeDamageBonusHolder> _outcomeDamageBonusHolder;
  Inject<IPlayerDeathPendingService> _playerDeathPendingService;
  Connections _health;
};

}  // namespace LevelHud
}  // namespace Game
