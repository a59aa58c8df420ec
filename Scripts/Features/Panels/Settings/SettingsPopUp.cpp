#include "Scripts/Features/Panels/Settings/SettingsPopUp.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void SettingsPopUp::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Settings::TITLE));
  _title = TitleOf(panel);

  auto addSwitch = [&](std::string_view icon, std::string_view label) -> BaseButton& {
    return AddToggle(AddBoard(panel, icon, text(label))).Right(36);
  };
  SoundButton = addSwitch("icons/sound", Localization::Settings::SOUND);
  MusicButton = addSwitch("icons/music", Localization::Settings::MUSIC);
  VibrationButton = addSwitch("icons/vibration", Localization::Settings::VIBRATION);

  Links = PublisherLinks::Add(*this, panel);

  UIRect& actions = AddActions(panel);
  CloseButtons.push_back(
      AddButton(actions, ButtonKind::Confirm, text(Localization::Common::CONTINUE)).FillX());
}

}  // namespace Game::inline Panels
