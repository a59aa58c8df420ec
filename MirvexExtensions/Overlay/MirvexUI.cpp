/*
 * Builds the SDK's overlay windows in code and connects them to the SDK and its backends. MirvexUI
 * asks for consent at its start and again after a revocation, opens the account sheet when the
 * local backend wants a profile, and opens the developers' menu on request. It gets each window
 * from MirvexAssets by a bracketed name. The account button stands apart from these windows and
 * follows the login state and the remote configuration through events.
 */
#include "MirvexExtensions/Overlay/MirvexUI.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/Net/Browser.hpp"
#include "MirvexExtensions/Rii/RiiPopups.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline MirvexExtensions {
namespace {

using PublisherWords = Localization::Publisher;

// Of the buttons built here only OK hides the window, so the player leaves it with an answer,
// ticked or not.
class ConsentPopup final : public BaseWindow {
 public:
  void Build() {
    auto text = [this](std::string_view key) { return _mirvex->getLocalizedString(key); };
    holdsEscape = true;
    UIRect& panel = AddWindow(*this, text(PublisherWords::CONSENT_TITLE), false);
    AddParagraph(panel, text(PublisherWords::CONSENT_TEXT));
    UIPicture& board = AddPicture(panel, "panel-board").FillX().Height(132);
    UIPicture& box = AddPicture(board, "tick-box-off").Size({84, 84}).Left(32);
    AddText(board, Style::Label.Left(), text(PublisherWords::CONSENT_ACCEPT)).FillX(140, 24).FillY();
    // The whole board is the button, so a tap on the words turns the tick as well as one on the
    // box.
    MakeButton<StillButton>(board).OnClicked.Always([this] { _wasAccepted = !_wasAccepted, ShowBox(); });
    _box = box;

    UIRect& actions = AddActions(panel);
    // The link is copied into the handler because this variable ends with the if statement. With
    // an empty link there is no button.
    if (const std::string terms = _mirvex->GetPrivacyPolicyLink(); !terms.empty())
      AddButton(actions, ButtonKind::Neutral, text(PublisherWords::CONSENT_TERMS), 40)
          .OnClicked.Always([terms] { OpenPageOrMail(terms); });
    AddButton(actions, ButtonKind::Confirm, text(Localization::Common::OK)).FillX().OnClicked.Always([this] {
      // An unticked box is sent too, as false.
      _backend->SetConsent(_wasAccepted);
      _pause.End();
      Hide();
    });
    // Each showing starts unticked, so an earlier yes does not carry over to a new question. The
    // pause is kept in a member because it has to outlast this handler; the OK button ends it.
    OnShowing.Always([this] {
      _wasAccepted = false;
      _pause = GamePause(*_timeScale);
      ShowBox();
    });
  }

 private:
  void ShowBox() { _box->Show(_wasAccepted ? "tick-box-on" : "tick-box-off"); }

  Inject<Mirvex> _mirvex;
  Inject<MirvexBackend> _backend;
  Inject<TimeScaleService> _timeScale;
  Ref<UIPicture> _box;
  bool _wasAccepted = false;
  GamePause _pause;
};

class AccountSheet final : public BaseWindow {
 public:
  void Build() {
    UIRect& panel = AddWindow(*this, _mirvex->getLocalizedString(PublisherWords::ACCOUNT));
    AddNotice(panel, "icons/profile", _mirvex->getLocalizedString(PublisherWords::ACCOUNT_TEXT));
    AddButton(AddActions(panel), ButtonKind::Danger, _mirvex->getLocalizedString(PublisherWords::LOG_OUT))
        .OnClicked.Always([this] {
          _localBackend->SetLoggedIn(false);
          Hide();
        });
  }

 private:
  Inject<Mirvex> _mirvex;
  Inject<LocalBackend> _localBackend;
};

// For developers, so its words are not translated.
class PublisherMenu final : public BaseWindow {
 public:
  void Build();
  void AddCommand(const std::string& label, std::function<void()> action, bool folds = true);
  // Sheet and handle take turns: folding hides the sheet and leaves the small SDK button, which
  // unfolds it again. The menu itself stays shown, or the handle would vanish too. The event
  // carries the opposite of isFolded, since it tells whether the sheet is open.
  void Fold(bool isFolded) {
    _sheet->SetActive(!isFolded);
    _handle->Object().SetActive(isFolded);
    _ui->OnDebugMenu(!isFolded);
  }

 private:
  void AddSwitch(const char* label, bool DebugService::* flag);
  void ShowOffer(RCRiiRewardItemDTO reward, bool asIcon);

  Inject<Mirvex> _mirvex;
  Inject<MirvexUI> _ui;
  Inject<LocalBackend> _localBackend;
  Inject<MirvexAssets> _assets;
  Ref<SceneObject> _sheet, _commands;
  Ref<BaseButton> _handle;
};

void PublisherMenu::Build() {
  _handle = AddButton(*this, ButtonKind::Neutral, "SDK", 32).Size({132, 112}).Left(0).CenterY(-320);
  _handle->OnClicked.Always([this] { Fold(false); });
  _sheet = AddBox(*this, "sheet").Object();
  AddShade(*_sheet, Paint::Navy);
  AddText(*_sheet, Style::Name.Left(), "Publisher SDK").FillX(48, 200).Top(60).Height(104);
  escapeButton = AddIconButton(*_sheet, ButtonKind::Neutral, "icons/close", 108).Right(48).Top(56);
  escapeButton->OnClicked.Always([this] { Fold(true); });

  UIRect& column = AddColumn(*_sheet, {.spacing = 16}).FillX(48, 48).Top(210);
  // AddSwitch and AddCommand add to whatever _commands points at, so the order of these steps
  // makes the layout. The switches go into the column first.
  _commands = column.Object();
  AddSwitch("Rewarded off", &DebugService::RewardedDisabled);
  AddSwitch("Interstitial off", &DebugService::InterstitialDisabled);
  AddSwitch("Banner off", &DebugService::BannerDisabled);
  AddSwitch("Reload config", &DebugService::ReloadConfigEnabled);
  // From here on commands land in a grid of two columns, including the game's buttons that
  // ShowDebugMenu adds later.
  _commands = AddGrid(column, {.spacing = 16, .cell = {484, 124}, .columns = 2}).Object();

  // A copy taken while building, so the buttons that use it keep this reward even if the
  // configuration changes afterwards.
  const RCRiiRewardItemDTO usual = _localBackend->Config().OfferReward;
  AddCommand("Offer as icon", [this, usual] { ShowOffer(usual, true); });
  // One button for each member of the enum, so a new reward type gets its button without a change
  // here. Skip is offered with an amount of 2, the other types with 25, and each with a duration
  // of 600 seconds.
  for (const EnumMember& type : MembersOf<MVRiiRewardType>()) {
    const auto kind = MVRiiRewardType(type.value);
    const RCRiiRewardItemDTO reward{
        .type = kind, .amount = kind == MVRiiRewardType::Skip ? 2 : 25, .duration = 600};
    AddCommand(fmt::format("Offer: {}", type.name), [this, reward] { ShowOffer(reward, false); });
  }
  AddCommand("Reward notice", [this, usual] {
    MirvexRiiNotification::GetInstance(*_assets).Show(
        usual, RiiUiConfig(_mirvex->remoteConfig().game_settings).notif);
  });
  AddCommand("Skip notice", [this] { _mirvex->Ads().ShowRiiSkipNotification(); });
  AddCommand("Countdown", [this] {
    MirvexInterstitialCirclePopup::GetInstance(*_assets).ShowPopup("ad_interstitial", {}, 0);
  });
}

void PublisherMenu::AddCommand(const std::string& label, std::function<void()> action, bool folds) {
  AddButton(*_commands, ButtonKind::Neutral, label, 34).OnClicked.Always([this, action, folds] {
    // Folds before the action runs, so the sheet does not cover what the action opens.
    if (folds) Fold(true);
    action();
  });
}

// The pointer to member lets one method serve each of the flags. The handler keeps a reference to
// the toggle, which therefore has to live as long as its own click event.
void PublisherMenu::AddSwitch(const char* label, bool DebugService::* flag) {
  BaseButton& toggle = AddToggle(AddBoard(*_commands, "icons/ad", label, 124)).Right(32);
  for (auto& on : toggle.onStateObjects) on->SetActive(false);
  toggle.OnClicked.Always([this, &toggle, flag] {
    const bool isOn = _mirvex->Debug.*flag = !(_mirvex->Debug.*flag);
    for (auto& on : toggle.onStateObjects) on->SetActive(isOn);
    // Only switching the reload flag on loads the configuration at once; switching it off just
    // clears the flag.
    if (isOn && flag == &DebugService::ReloadConfigEnabled) _mirvex->ReloadConfig();
  });
}

// Shows an offer with borrowed settings: the local backend's configuration is changed in place,
// used for one call and put back. The offer has to be read before that call returns, because
// afterwards the usual settings stand again.
void PublisherMenu::ShowOffer(RCRiiRewardItemDTO reward, bool asIcon) {
  LocalBackendConfig& config = _localBackend->Config();
  // Has to be a full copy, since the reference above sees the changes made below.
  const LocalBackendConfig before = config;
  config.OfferReward = reward;
  config.OfferBeginsAsIcon = asIcon;
  _mirvex->Ads().ShowInterstitialOrRewarded("ad_interstitial", 0, {}, {}, false);
  config = before;
}

}  // namespace

void MirvexUI::Initialize() {
  _connections += _backend->OnConsentRevoked.Connect(this, &MirvexUI::AskForConsent);
  _connections += _localBackend->OnProfileWanted.Connect(
      [this] { _assets->Get<AccountSheet>("[MirvexAccount]").Show(); });
  // Asks straight away too, so the question does not wait for a revocation.
  AskForConsent();
}

// Does nothing where GDPR does not apply or consent is already given. The window is remembered for
// IsPopupShowed, which answers false until the first question.
void MirvexUI::AskForConsent() {
  if (!_backend->IsGdprApplicable() || _backend->Consent()) return;
  _consentPopup = _assets->Get<ConsentPopup>("[MirvexUI]");
  _consentPopup->Show();
}

void MirvexUI::ShowDebugMenu(std::vector<MenuButton> gameButtons) {
  auto& menu = _assets->Get<PublisherMenu>("[MirvexDebugMenu]");
  // Runs on each call, so a repeated call unfolds the existing menu and raises OnDebugMenu again.
  menu.Fold(false);
  // The exchange returns the old value: false on the first call, which goes on, and true on later
  // ones, which stop here. Buttons passed later are dropped, so none appears twice and the event
  // is tracked once.
  if (std::exchange(_debugMenuShown, true)) return;
  _backend->TrackEvent({.name = "show_debug_menu"});
  for (MenuButton& button : gameButtons) menu.AddCommand(button.label, std::move(button.action), false);
  menu.ShowImmediately();
}

// ---- the account's button

UIRect& AddMirvexAuthButton(UIParent parent) {
  // Both buttons fill the same box, and RefreshState leaves one of them active. They are assigned
  // after the component is added and have to be set before Created runs, which also gives them
  // their words.
  UIRect& box = AddBox(parent, "account").Size({432, 140});
  auto& buttons = box.Object().Add<MirvexAuthButton>();
  buttons.loginButton = AddPriceButton(box, ButtonKind::Neutral, "icons/profile", "", 46).Fill();
  buttons.profileButton = AddPriceButton(box, ButtonKind::Confirm, "icons/profile", "", 46).Fill();
  return box;
}

void MirvexAuthButton::Created() {
  // Leaves before anything is connected, so no event can bring RefreshState to a button that is
  // not there.
  if (!loginButton || !profileButton) {
    Console::Error("MirvexAuthButton.OnEnable: loginButton or profileButton is not assigned");
    return Object().SetActive(false);
  }
  TextOn(*loginButton).SetText(_mirvex->getLocalizedString(PublisherWords::LOG_IN));
  TextOn(*profileButton).SetText(_mirvex->getLocalizedString(PublisherWords::ACCOUNT));
  _connections += loginButton->OnClicked.Connect([this] { _mirvex->MirvAuthLogin(); });
  _connections += profileButton->OnClicked.Connect([this] { _mirvex->MirvAuthProfile(); });
  // The new state in the event is ignored, because RefreshState asks Mirvex itself and so serves
  // both events.
  _connections += _mirvex->config().onLogInStateChanged.Connect([this](bool) { RefreshState(); });
  _connections += _mirvex->config().remoteConfigUpdated.Connect([this] { RefreshState(); });
  RefreshState();
}

void MirvexAuthButton::RefreshState() {
  if (!_mirvex->isInitialized())
    Console::Error("[MirvAuth] Mirvex is not initialized! Please initialize Mirvex first.");
  // Before initialization the && stops short of reading the remote configuration, and the box is
  // hidden.
  Object().SetActive(_mirvex->isInitialized() && _mirvex->remoteConfig().runtime.mirv_auth == 1);
  // Set even while the box is hidden, so the right button is in place when it appears.
  loginButton->Object().SetActive(!_mirvex->IsMirvAuthLoggedIn());
  profileButton->Object().SetActive(_mirvex->IsMirvAuthLoggedIn());
}

}  // namespace Game::inline MirvexExtensions
