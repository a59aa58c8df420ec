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

  _links = AddRow(panel, {.spacing = 24}).FillX();
  SupportButton =
      AddButton(*_links, ButtonKind::Neutral, text(Localization::Common::SUPPORT), 40).FillX().Height(124);
  PrivacyPolicyButton =
      AddButton(*_links, ButtonKind::Neutral, text(Localization::Common::PRIVACY_POLICY), 40)
          .FillX()
          .Height(124);

  UIRect& actions = AddActions(panel);
  CloseButtons.push_back(
      AddButton(actions, ButtonKind::Confirm, text(Localization::Common::CONTINUE)).FillX());
}

void SettingsPopUp::SetLinks(bool hasSupport, bool hasPrivacyPolicy) {
  SupportButton->Object().SetActive(hasSupport);
  PrivacyPolicyButton->Object().SetActive(hasPrivacyPolicy);
  _links->Object().SetActive(hasSupport || hasPrivacyPolicy);
}

}  // namespace Game::inline Panels
