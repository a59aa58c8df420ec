/*
 * Holds what the panel needs between frames: the progress entries, each with its icons, and the
 * loop that advances them.
 */
#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/PassengerDamageDisplayService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"

namespace Game {
// Names are enough here, as this header only refers to the two classes.
inline namespace LevelHud {
class PassengersAbilityItem;
class PassengersAbilityPanel;
}  // namespace LevelHud

inline namespace Passengers {

class PassengersAbilityInfoService final : public IPassengersAbilityInfoService {
 public:
  void RefreshView(bool animLastAdded) override;
  void StartUpdateProgressView() override;
  // The entries keep their progress, so the next start goes on from there unless RefreshView came
  // in between.
  void StopUpdateProgressView() override { _progressLoop.End(); }
  void RemoveAbilityView(PassengerType type) override;

 private:
  // Passengers who share their numbers get ready together.
  struct Progress {
    std::shared_ptr<PassengerConfig> passenger;
    // Never empty while the entry is listed. An icon may be destroyed earlier, so each is tested
    // before use.
    std::vector<Ref<PassengersAbilityItem>> items;
    // From 0 to 1. A new entry begins full, so a long cooldown drops to 0 in its first frame and a
    // short one shows as ready.
    float progress = 1;
  };

  // Null while there is no game panel.
  PassengersAbilityPanel* Panel() const;
  Progress& ProgressOf(const std::shared_ptr<PassengerConfig>& passenger);
  Task<> UpdateProgress();
  static void Advance(Progress& one);
  void OnClick(const PassengerRuntimeData& passenger, const PassengersAbilityItem& item) const;

  std::vector<Progress> _progress;
  Task<> _progressLoop;

  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<IPassengerDamageDisplayService> _damageDisplayService;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IIconService> _iconService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Passengers
}  // namespace Game
