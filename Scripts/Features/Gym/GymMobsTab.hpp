/*
 * Declares the tab that picks and spawns mobs, along with the calls through which the panel's
 * quick bar and presets use it without touching its rows.
 */
#pragma once
#include "Scripts/Features/Gym/GymTab.hpp"

namespace Game::inline Gym {

// Picks an enemy or a boss, and sends it against the train.
class GymMobsTab final : public GymTab {
 public:
  using GymTab::GymTab;

  // Raised by a tap on a row, and not when Created restores the stored mob.
  Event<> OnPicked;

  static std::string SpawnSummary(std::string_view mob, int level, int stage, int countIndex);

  const std::string& SpawnLabel() const { return _primaryTitle->Text(); }
  bool CanSpawn() const { return _selected != nullptr; }
  void SpawnSelected();
  void SpawnDummySelected(bool withToast);
  void KillAll();

 protected:
  void Created() override;

 private:
  struct MobRow {
    std::string Key, Biome, Name, Details;
    // Exactly one of the two is set, and it points into the catalog.
    const GymEnemy* Enemy = nullptr;  // or
    const GymBoss* Boss = nullptr;
    Ref<GymElement> Button{};
  };

  void BuildChoices(UIParent pad);
  void BuildRows(UIParent list);
  void ApplyFilter();
  void Select(const MobRow* row);
  void UpdatePrimary();
  const MobRow* FirstEnemy() const;
  Task<> Spawn(const MobRow& row);
  Task<> SpawnDummy(const MobRow& row, bool withToast);
  Task<> ReportFailure(Task<> spawn);

  // Must not grow or shrink after BuildRows, as _selected and the buttons' handlers point into it.
  std::vector<MobRow> _rows;
  std::vector<std::pair<Ref<GymElement>, std::string>> _headers;  // with their groups
  const MobRow* _selected = nullptr;
  std::string _query;
  Ref<GymChips> _chips;
  Ref<GymElement> _stage, _spawnParams, _empty, _primary, _primaryTitle, _primarySub;
};

}  // namespace Game::inline Gym
