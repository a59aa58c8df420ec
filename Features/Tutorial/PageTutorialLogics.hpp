#pragma once

#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Scripts/Modules/Tutorial/Lesson.hpp"

// The lessons that lead from a tab of the lobby to a purchase.
namespace Game::inline Tutorial {

// The step on a page's tab. False at once without a lobby.
Task<bool> LeadToTab(Lesson& lesson, PageId page);

// One upgrade of each of the train's stats, as far as the coins reach.
class TowerUpgradeTutorialLogic final : public TutorialLogic {
 public:
  Task<bool> TutorialFlow() override;

 private:
  std::optional<TowerStatType> TryGetFirstAvailableStat(
      const std::vector<TowerStatType>& excludedStats = {}) const;

  Inject<PassedTutorials> _passed;
  Inject<ITowerLevelingService> _towerLevelingService;
  InGame<TowerLevelingPanelController> _page;
};

// A better part for the hero's weapon, and a level for its slot.
class InventoryTutorialLogic final : public TutorialLogic {
 public:
  Task<bool> TutorialFlow() override;

 private:
  int GetSlotLevelsSum(PlayerWeaponType weapon) const;

  Inject<PassedTutorials> _passed;
  Inject<IPlayerWeaponService> _weapons;
  Inject<IToolbarService> _toolbarService;
  InGame<InventoryPanelController> _page;
};

// One summon, and the upgrade that it makes possible.
class PassengerTutorialLogic final : public TutorialLogic {
 public:
  static constexpr int SummonCount = 1;

  Task<bool> TutorialFlow() override;

 private:
  Inject<PassedTutorials> _passed;
  Inject<IToolbarService> _toolbarService;
  Inject<IPassengerCollectionService> _collection;
  Inject<IPassengerSummonService> _summonService;
  InGame<PassengersPageController> _page;
};

}  // namespace Game::inline Tutorial
