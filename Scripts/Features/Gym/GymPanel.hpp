#pragma once
#include <array>

#include "Scripts/Features/Gym/GymMobsTab.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"

namespace Game::inline Gym {

enum class GymSheetMode { Normal = 0, Expanded = 1, Collapsed = 2 };

// The sandbox's interface, on its canvas: the readout with the modes at the top, a sheet with four tabs at
// the bottom, and the toast. Beside their controls and the sheet, taps reach the road.
class GymPanel final : public Component {
 protected:
  void Created() override;
  void LateFrame() override;
  void Destroyed() override;

 private:
  struct Toggle {
    Ref<GymElement> button;
    bool (GymService::*isOn)() const;
  };

  void BuildHud();
  void AddToggle(UIParent row, const char* label, bool (GymService::*isOn)() const,
                 void (GymService::*set)(bool));
  void BuildSheet();
  void BuildQuickBar();
  void Refresh();

  GymTab& GetTab(GymTabId id);
  GymMobsTab& GetMobsTab() { return static_cast<GymMobsTab&>(GetTab(GymTabId::Mobs)); }
  GymTab& CreateTab(GymTabId id, SceneObject& root);
  void ShowTab(GymTabId id);
  void ResetTab(GymTabId id);

  void SetSheet(GymSheetMode mode);
  void FitSheet();
  void ApplyPreset(const GymPreset& preset, bool isAutoload);
  void ActivateBooster(BoosterType type);

  Inject<Preferences> _preferences;
  Inject<GymService> _gym;
  Inject<GymBoosterService> _boosterService;
  Inject<GymPresetService> _presetService;
  Inject<IInGameDebugService> _debug;
  GymPanelPrefs _prefs;
  GymSheetMode _sheetMode = GymSheetMode::Normal;
  std::array<Ref<GymTab>, 4> _tabs;  // each from its first use on
  std::vector<Ref<GymElement>> _tabButtons;
  std::vector<Toggle> _toggles;
  Ref<GymElement> _dps, _total, _targets;
  Ref<GymElement> _sheet, _body, _quickBar, _quickSpawn, _expand, _collapse;
  Ref<GymToast> _toast;
  double _nextRefresh = 0;  // in real time
  float _fittedHeight = 0;  // of the canvas
};

}  // namespace Game::inline Gym
