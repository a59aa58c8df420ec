#pragma once
#include "Engine/Input/Input.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Features/Profile/IPlayerProfileProvider.hpp"
#include "Scripts/Features/Profile/PlayerProfilePopUp.hpp"
#include "Scripts/Features/Profile/PlayerService.hpp"
#include "Scripts/Modules/Backend/DeviceIdService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Profile {

// The first new name is free, each later one costs an ad.
class InputUsernameController final {
 public:
  void Show(ProfileChangeNamePanel& view);

 private:
  void Bind(ProfileChangeNamePanel& view);
  bool OnValidateInput(char32_t letter);
  void OnInputEndEdit(const std::string& text);
  bool Validate();
  bool CanConfirm() { return _refusedPress.IsOver() && Validate(); }
  void OnConfirmClicked();

  Ref<ProfileChangeNamePanel> _view;
  std::string _initialName, _currentName;  // the second is that of the last edit which was long enough
  Wait _refusedPress;  // it has ended the typing of a name that is too short, and confirms nothing
  Connections _connections;
  Inject<Input> _input;
  Inject<IPlayerService> _playerService;
  Inject<ILocalizationService> _localizationService;
};

class PlayerProfileController final : public IPlayerProfileProvider {
 public:
  void Show() override;

 private:
  void Bind(PlayerProfilePopUp& view);
  std::string GetBuildVersion() const;

  Ref<PlayerProfilePopUp> _view;
  Connections _connections;
  Inject<IViewService> _viewService;
  Inject<IPlayerService> _playerService;
  Inject<IDeviceIdService> _deviceIdService;
  Inject<IInfoTooltipService> _infoTooltipService;
  Inject<ILocalizationService> _localizationService;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<InputUsernameController> _inputUsernameController;
  Inject<Mirvex> _mirvex;
};

}  // namespace Game::inline Profile
