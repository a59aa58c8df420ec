/*
 * Shows a window in which the sheet version of each balance table can be typed.
 * ConfigurationService decides whether it opens, fills it from PrefsData and waits until it
 * closes. Each row then writes its number straight to Preferences, while Reset goes through
 * PrefsData and fills the rows anew. The window must have awoken first, since that sets the
 * Instance which Show and the rows use.
 */
#include "Scripts/Modules/ConfigSystem/ConfigurationService.hpp"

#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"
#include "Scripts/Modules/ConfigSystem/Sheet.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game::inline ConfigSystem {
namespace {

constexpr float ListHeight = 1240, RowHeight = 136, FieldWidth = 168;  // layout pixels
constexpr TextRole RowText = Style::Label.Sized(34).Left();
constexpr Color DefaultColor = Paint::Teal.WithAlpha(0), ChangeColor = Paint::Teal.WithAlpha(0.35f);

// Sound and vibration read the player's settings, which aren't loaded when the start shows the window.
class SilentButton final : public BaseButton {
 protected:
  void ClickSound() override {}
  void ClickVibration() override {}
};

}  // namespace

// ---- a row

void ConfigurationView::Initialize(const ConfigurationData& data) {
  _data = data;
  // The controls are made on the first call only; later calls, such as the one after a reset, just
  // put new values into them.
  if (!_inputField) {
    // The size of the literal counts its closing zero, so 5 - 1 = 4 characters go: "cfg_ab" is
    // shown as "ab".
    _text = AddText(Object(), RowText, data.Name.substr(std::size("cfg_") - 1))
                .FillX(32, FieldWidth + 32)
                .FillY();
    _inputField = AddTextField(Object()).Size({FieldWidth, 112}).Right(20);
    // Room for any 32-bit number: -2147483648 has 11 characters.
    _inputField->MostCharacters = 11;
    _inputField->OnChanged.Always([this](const std::string& text) { OnInputField(text); });
    // While the field has the keyboard, the window doesn't see Escape.
    _inputField->OnCancel.Always([] { ConfigurationComponent::Instance->CloseButtons.front()->Click(); });
    _inputFieldImage = AddShade(_inputField->Object(), DefaultColor).FillX(14, 14).FillY(14, 14);
    // The shade lies over the field, so it has to let touches through to it.
    _inputFieldImage->TakesHits = false;
  }
  _inputField->SetText(std::to_string(data.Value));
  SetInputFieldColor(data.Value);
}

void ConfigurationView::OnInputField(const std::string& text) {
  std::optional<int> version = ToWholeNumber(Trim(text));
  // While the text gives no number, the last stored version and its colour stay. Typing 12 stores
  // 1 first and then 12.
  if (!version) return;
  _preferences->SetInt(_data.Name, *version);
  SetInputFieldColor(*version);
}

void ConfigurationView::SetInputFieldColor(int value) {
  bool isChosen = value != ConfigEntry::NoSheet;
  _inputFieldImage->Tint = isChosen ? ChangeColor : DefaultColor;
  _text->SetStyle(RowText.In(isChosen ? Paint::Teal : Paint::Cream));
}

// ---- the window

Ref<ConfigurationComponent> ConfigurationComponent::Instance;

void ConfigurationComponent::Build() {
  holdsEscape = true;
  UIRect& panel = AddWindow(*this, "Configuration", false);
  _note = AddText(panel, Style::Caption, "").FillX().Height(48);
  _list = AddScrollList(panel, {.kind = LayoutRule::Column, .spacing = 12, .padding = {0, 0, 32, 0}})
              .FillX()
              .Height(ListHeight);

  UIRect& actions = AddActions(panel);
  auto addButton = [&](ButtonKind kind, std::string_view text, Event<>& event) -> BaseButton& {
    BaseButton& button = AddButton<SilentButton>(actions, kind, text, 44).Width(276);
    // The handler outlives this call, but the event it refers to is a member of the window, not a
    // local.
    button.OnClicked.Always([&event] { event(); });
    return button;
  };
  // Reset is kept out of CloseButtons, as the window stays open and shows the new values.
  addButton(ButtonKind::Danger, "Reset", OnReset);
  // Close has to stay first: a row's field clicks the front button when it is cancelled.
  CloseButtons = {addButton(ButtonKind::Neutral, "Close", OnClose),
                  addButton(ButtonKind::Primary, "Accept", OnAccept)};
}

void ConfigurationComponent::OnAwake() {
  BaseWindow::OnAwake();
  Instance = this;
  // The handlers are connected before HideImmediately, so they are in place for whatever it
  // raises.
  OnShowing.Always([this] { Object().SetActive(true); });
  OnHidden.Always([this] { Object().SetActive(false); });
  HideImmediately();
}

void ConfigurationComponent::Initialize(const std::vector<ConfigurationData>& rows) {
  Object().SetActive(true);
  for (size_t i = 0; i < rows.size(); ++i) {
    // Row i keeps view i between calls, and a view is added only when there are more rows than
    // before.
    if (i == _configItemViews.size())
      _configItemViews.push_back(AddPicture(_list->Content(), "panel-board")
                                     .FillX()
                                     .Height(RowHeight)
                                     .Object()
                                     .Add<ConfigurationView>());
    _configItemViews[i]->Initialize(rows[i]);
  }
}

void ConfigurationComponent::SayThatChangesWait(bool forNextStart) {
  _note->SetText(forNextStart ? "A change counts from the next start."
                              : "Sheet version of each table; -1 is its JSON.");
}

void ConfigurationComponent::SelfDestroy() {
  // Cleared first, so that a later Show finds no window and returns at once.
  Instance = nullptr;
  Object().Destroy();
}

// ---- the service

Task<> ConfigurationService::Show(bool isForce) {
  // A forced call skips the build's setting but still needs the window.
  if (!isForce && !BuildEnvironmentConfig::Instance().ShowConfiguration) co_return;
  if (!ConfigurationComponent::Instance) co_return;
  // One window serves all callers: a call made while it is open waits for the same task instead of
  // filling the rows again.
  if (_showing.IsOver()) _showing = KeepOpen(ConfigurationComponent::Instance);
  co_await Wait(_showing);
}

Task<> ConfigurationService::KeepOpen(Ref<ConfigurationComponent> window) {
  window->Initialize(_prefsData->Data());
  // Once the sheets have begun to load, a new version is too late for this run, and the note says
  // so.
  window->SayThatChangesWait(_sheets->HasBegun());
  window->Show();
  // The handler refers to this coroutine's window, so the connection is kept beside it in the same
  // frame. The rows don't follow the preferences by themselves and have to be filled again after a
  // reset.
  Connection reset = window->OnReset.Connect([&] {
    _prefsData->ResetConfiguration();
    window->Initialize(_prefsData->Data());
  });
  co_await window->UntilClosed();
}

}  // namespace Game::inline ConfigSystem
