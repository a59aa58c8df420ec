#pragma once
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/MirvexAssets.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline MirvexExtensions {

// The SDK's own overlay: the question for consent, the sheet of the local account, and the publisher's debug
// menu.
class MirvexUI final : public IInitializable {
 public:
  struct MenuButton {
    std::string label;
    std::function<void()> action;
  };

  Event<bool> OnDebugMenu;  // whether its sheet is open now

  void Initialize() override;

  bool IsPopupShowed() const { return _consentPopup && _consentPopup->IsShown(); }
  // It is made once a process, with the game's own buttons; from then on it is only folded and unfolded.
  void ShowDebugMenu(std::vector<MenuButton> gameButtons = {});

 private:
  void AskForConsent();

  Inject<MirvexBackend> _backend;
  Inject<LocalBackend> _localBackend;
  Inject<MirvexAssets> _assets;
  Ref<BaseWindow> _consentPopup;
  bool _debugMenuShown = false;
  Connections _connections;
};

// Logs in to the publisher's account, or opens its profile. It shows only while the remote `mirv_auth` is 1.
class MirvexAuthButton final : public Component {
 public:
  Ref<BaseButton> loginButton, profileButton;

  void RefreshState();

 protected:
  void Created() override;

 private:
  Inject<Mirvex> _mirvex;
  Connections _connections;
};

UIRect& AddMirvexAuthButton(UIParent parent);

}  // namespace Game::inline MirvexExtensions
