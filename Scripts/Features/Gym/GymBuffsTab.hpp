#pragma once
#include "Scripts/Features/Gym/GymTab.hpp"

namespace Game::inline Gym {

// Gives any buff at any of its rarities, shows those that are active, and sets off boosters.
class GymBuffsTab final : public GymTab {
 public:
  struct Description {
    std::string Title, Sub, Filter;
  };
  static Description Describe(const GymBuffEntry& entry);

  GymBuffsTab(GymToast& toast, GymPanelPrefs& prefs, std::function<void(BoosterType)> activateBooster)
      : GymTab(toast, prefs), _activateBooster(std::move(activateBooster)) {}

  void Refresh() override;

 protected:
  void Created() override;

 private:
  struct BuffRow : Description {
    const GymBuffEntry* Entry;
    Ref<GymElement> Root{}, Warning{}, Count{};
  };

  void BuildRows();
  void ApplyFilter();
  void ShowActive(bool show);
  void RebuildActive(const std::vector<BuffPtr>& active);
  void Give(const BuffRow& row, int rarity);
  void GiveAllTower();

  const std::function<void(BoosterType)> _activateBooster;
  std::vector<BuffRow> _rows;
  Ref<GymChips> _chips;
  Ref<ScrollView> _catalogList, _activeList;
  Ref<GymElement> _empty, _activeToggle;
  std::string _query;
  bool _showActive = false;
  std::optional<size_t> _shownActiveCount;  // that the active list was built for
};

}  // namespace Game::inline Gym
