/*
 * Lays out the settings: three switches, the publisher's links and a button to go on. The switches
 * have no behaviour here; the controller connects them and sets their state.
 */
#include "Scripts/Features/Panels/Settings/SettingsPopUp.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void SettingsPopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Settings::TITLE));
  _title = TitleOf(panel);

  auto addSwitch = [&](std::string_view icon, std::string_view label) -> BaseButton& {
    return AddToggle(AddBoard(panel, icon, Text(label))).Right(36);
  };
  SoundButton = addSwitch("icons/sound", Localization::Settings::SOUND);
  MusicButton = addSwitch("icons/music", Localization::Settings::MUSIC);
  VibrationButton = addSwitch("icons/vibration", Localization::Settings::VIBRATION);
  // Hides the whole board by way of the switch's parent. The button still has to exist, because
  // the controller connects and refreshes it like the others.
  VibrationButton->Object().Parent()->SetActive(false);  // no desktop can vibrate

  Links = PublisherLinks::Add(*this, panel);

  UIRect& actions = AddActions(panel);
  CloseButtons.push_back(
      AddButton(actions, ButtonKind::Confirm, Text(Localization::Common::CONTINUE)).FillX());
}

}  // namespace Game::inline Panels
