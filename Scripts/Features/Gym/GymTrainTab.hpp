#pragma once
#include <array>

#include "Scripts/Features/Gym/GymTab.hpp"

namespace Game::inline Gym {

// Builds the train by hand, and sets its health.
class GymTrainTab final : public GymTab {
 public:
  using GymTab::GymTab;

  void Refresh() override;

 protected:
  void Created() override;

 private:
  struct WagonRow {
    Ref<GymElement> button;
    std::string rarity;
    bool isPremium;
  };
  // A gun or a passenger; `describe` says how many of them are on the train, and is empty for none.
  struct Cell {
    Ref<GymElement> button, info;
    std::function<std::string()> describe;
  };

  void BuildHeader(UIParent pad);
  void BuildWagons(UIParent section);
  void AddWagonRow(UIParent list, const BlockCachedConfig& config, bool isPremium);
  void BuildGuns(UIParent list);
  void BuildPassengers(UIParent list);
  void AddCell(UIParent grid, std::string_view title, std::function<void()> onClick,
               std::function<std::string()> describe);
  void BuildHealth(UIParent list);
  void BuildResets();

  void ShowSection(GymTrainSection section);
  void ApplyWagonFilter();
  void RefreshTrain();
  void ReportNoRoom(const std::string& refusal, std::string_view advice);
  int Evo() const { return std::clamp(_prefs.Evo, 0, GymService::MaxWeaponEvo); }

  Ref<GymElement> _wagonsValue, _slotsValue, _seatsValue, _hpText;
  Ref<GymSegmented> _sections;
  std::array<Ref<GymElement>, 4> _sectionRoots;
  std::vector<WagonRow> _wagonRows;
  std::vector<Cell> _cells;
  Ref<GymChips> _wagonChips;
  Ref<Slider> _hpFill;
  Connection _trainChanged;
};

}  // namespace Game::inline Gym
