/*
 * Runs the profile window and the dialog for changing the name. Both controllers connect a view
 * once and fill it anew at each opening. In the dialog, letters are filtered as they are typed,
 * the length is checked when editing ends, and a confirmed name goes to the player service. The
 * profile follows the service's change signal, so the dialog needn't know about it.
 */
#include "Scripts/Features/Profile/PlayerProfileController.hpp"

#include "Engine/Input/Clipboard.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game::inline Profile {
namespace {

// Compared with a size in bytes, which equals the number of letters for the plain ones that the
// field accepts.
constexpr size_t MinNameLength = 3;

}  // namespace

// ---- the dialog

void InputUsernameController::Show(ProfileChangeNamePanel& view) {
  // The connections outlast a closing, so connecting the same view again would make each click
  // count twice.
  if (_view != &view) Bind(view);
  view.SetRenameForReward(_playerService->WasRenamed());
  view.Show();
  // Both start as the present name; the first stays for comparison, the second follows the edits.
  _initialName = _currentName = _playerService->DisplayName();
  view.InputField->SetText(_currentName);
  view.InputField->SetPlaceholder(_currentName);
}

void InputUsernameController::Bind(ProfileChangeNamePanel& view) {
  _view = view;
  // Drops the connections to an earlier view, which must no longer act on this state.
  _connections.Clear();
  TextField& field = *view.InputField;
  field.Accepts = [this](char32_t letter) { return OnValidateInput(letter); };
  _connections += view.OnShown.Connect([&field] { field.Focus(); });
  _connections += field.OnFocus.Connect([this](bool hasFocus) {
    if (hasFocus) Validate();
  });
  _connections += field.OnEndEdit.Connect(this, &InputUsernameController::OnInputEndEdit);
  _connections += field.OnSubmit.Connect([this](const std::string&) {
    // Enter takes the way of a click on the button that applies, so a later name can't get round
    // the ad.
    _playerService->WasRenamed() ? _view->ConfirmButtonReward->Click() : _view->ConfirmButtonFree->Click();
  });

  _connections += view.ConfirmButtonFree->OnClicked.Connect([this] { OnConfirmClicked(); });
  _connections += view.ConfirmButtonReward->OnRewardReceived.Connect([this] { OnConfirmClicked(); });
  // The reward button asks this by itself, and OnConfirmClicked checks again once the reward has
  // come.
  view.ConfirmButtonReward->Validate = [this] { return CanConfirm(); };
  view.ConfirmButtonReward->NameWasChanged = [this] { return _currentName != _initialName; };
}

bool InputUsernameController::OnValidateInput(char32_t letter) {
  // Digits and plain Latin letters pass; a space, a hyphen or an accented letter is refused with a
  // warning.
  const bool isSupported = (letter >= '0' && letter <= '9') || (letter >= 'A' && letter <= 'Z') ||
                           (letter >= 'a' && letter <= 'z');
  if (!isSupported)
    _view->ShowWarning(_localizationService->Localize(Localization::Settings::SYMBOL_NOT_SUPPORTED_WARNING));
  return isSupported;
}

void InputUsernameController::OnInputEndEdit(const std::string& text) {
  if (Validate()) return _view->InputField->SetPlaceholder(_currentName = text);
  // Puts back the last good name: after "Anna", typing "ab" brings "Anna" back. The field is valid
  // again then, so the press that ended the edit would confirm the old name if _refusedPress
  // didn't hold it off.
  _view->InputField->SetText(_currentName);
  // The first question comes at once. Enter's click comes after it, though nothing is held then.
  _refusedPress = Until([input = &*_input, isAsked = false]() mutable {
    // The exchange returns false at the first question, so the wait goes on whatever is held. From
    // the second on it is over once nothing is held.
    return std::exchange(isAsked, true) && !input->IsHeld();
  });
}

bool InputUsernameController::Validate() {
  if (_view->InputField->Text().size() >= MinNameLength) return true;
  _view->ShowWarning(_localizationService->Localize(Localization::Settings::MIN_SYMBOLS_WARNING));
  return false;
}

void InputUsernameController::OnConfirmClicked() {
  if (!CanConfirm()) return;
  // Takes the name of the last valid edit, not the raw text of the field.
  _playerService->SetDisplayName(_currentName);
  _view->Hide();
}

// ---- the profile

void PlayerProfileController::Show() {
  auto& view = *_viewService->GetView<PlayerProfilePopUp>(ViewName::PlayerProfilePopUp);
  if (_view != &view) Bind(view);
  auto& texts = *_localizationService;
  view.versionText->SetText(
      FillText(texts.Localize(Localization::Profile::VERSION_FORMAT), GetBuildVersion()));
  view.playerId->SetText(
      FillText(texts.Localize(Localization::Profile::ID_FORMAT), _deviceIdService->GetId()));
  view.username->SetText(_playerService->DisplayName());
  view.portrait->SetLook(_heroSkinService->Resolve(_heroSkinService->GetEquippedLook()));
  // The profile opens without the name dialog, even if that was left open before.
  view.ProfileChangeNamePanel->HideImmediately();
  view.Show();
}

void PlayerProfileController::Bind(PlayerProfilePopUp& view) {
  _view = view;
  _connections.Clear();
  _connections += view.NameAreaButton->OnClicked.Connect([this] {
    // A tooltip such as the one about the copied id would otherwise remain over the dialog.
    _infoTooltipService->ClearTooltips();
    _inputUsernameController->Show(*_view->ProfileChangeNamePanel);
  });
  _connections += view.CopyIdButton->OnClicked.Connect([this] {
    Clipboard::SetText(_deviceIdService->GetId());
    _infoTooltipService->ShowInfoTooltipAbove(
        _localizationService->Localize(Localization::Settings::ID_COPIED), _view->CopyIdButton->ButtonRect());
  });
  _connections += _playerService->OnDisplayNameChanged.Connect([this](const std::string& name) {
    // The signal comes from the service and may arrive when the window no longer exists.
    if (_view) _view->username->SetText(name);
  });
}

std::string PlayerProfileController::GetBuildVersion() const {
  std::string version = _mirvex->BuildVersion();
  // The version in the build's own settings stands in when the SDK gives none.
  return version.empty() ? BuildInfoConfig::Instance().BuildAppVersion : version;
}

}  // namespace Game::inline Profile
