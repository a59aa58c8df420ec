/*
 * Declares the tab that stores the gym's set-up as presets and offers them again, with the static
 * descriptions of a preset that need no tab to exist.
 */
#pragma once
#include "Scripts/Features/Gym/GymTab.hpp"

namespace Game::inline Gym {

// Saves the present set-up, and lists what was saved as cards.
class GymPresetsTab final : public GymTab {
 public:
  struct Fact {
    std::string text;
    // A view without an owner, so it must point at text that outlives the fact, as the string
    // literals in Describe do.
    std::string_view slotClass{};  // of a gun or a passenger
  };
  static std::vector<Fact> Describe(const GymPreset& preset);
  static std::string PassengerName(std::string_view id);

  GymPresetsTab(GymToast& toast, GymPanelPrefs& prefs, std::function<void(const GymPreset&)> apply)
      : GymTab(toast, prefs), _apply(std::move(apply)) {}

 protected:
  void Created() override;

 private:
  void BuildEditor();
  void OpenEditor();
  void ShowEditor(bool show);
  void SetDummy(bool spawnDummy);
  void SavePreset();

  void Rebuild();
  void Card(const GymPreset& preset);
  void ToggleAutoload(const GymPreset& preset);
  void Overwrite(const GymPreset& preset);
  void Delete(const GymPreset& preset);

  const std::function<void(const GymPreset&)> _apply;
  Inject<GymPresetService> _presets;
  Ref<GymElement> _openEditor, _editor, _summary, _dummyBox;
  Ref<TextField> _nameField;
  Ref<UIRect> _list;
  // Change it through SetDummy, which keeps the check box in step.
  bool _spawnDummy = true;
};

}  // namespace Game::inline Gym
