/*
 * Builds and runs the offer of a rewarded ad, the short notices and the ring that counts down to
 * an interstitial. Each Build makes a default template; for the offer and the notices, a layout
 * builder then applies the remote layout at every Show. In the offer, taps and the countdown end
 * in SetState, which alone switches the views, the pause and the escape flag, while the choices go
 * to the backend. The ring keeps its place and close callback from ShowPopup until HidePopUp,
 * which passes the callback to the interstitial or calls it.
 */
#include "MirvexExtensions/Rii/RiiPopups.hpp"

#include "Engine/World/Waits.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline MirvexExtensions {
namespace {

using Words = Localization::Publisher;

constexpr float DefaultDuration = 2;  // real seconds of a notice

// Layouts name the elements of these templates, so their names and their order stay: docs/online.md.

UIRect& AddLayoutRow(UIParent content, std::string_view name, float height) {
  return AddRow(content, {.spacing = 24}).Name(name).FillX().Height(height);
}

// The builder sits on the root, while the column and its rows belong to the background. So the
// whole view can be switched at the root, and ContentRoot is where the rows are.
RiiDynamicLayoutBuilder& AddBuilder(SceneObject& root, UIPicture& background, const LayoutRule& column) {
  background.Name("Content").Object().Add<Layout>(column);
  auto& builder = root.Add<RiiDynamicLayoutBuilder>();
  builder.ContentRoot = background.Object();
  return builder;
}

// Other rows hold a "Text" as well, so it is the name of the row that tells them apart.
void MakeCustomizable(UIText& text, std::string_view key) {
  auto& customizable = text.Name("Text").Object().Add<CustomizableText>();
  customizable.target = text;
  customizable.defaultKey = key;
}

// Takes no key, unlike MakeCustomizable: the words depend on the reward, which isn't known before
// Show.
void AddRewardText(UIParent row, const TextStyle& style) {
  UIText& text = AddText(row, style, "").Name("Text");
  auto& customizable = text.Object().Add<CustomizableRewardText>();
  customizable.target = text;
  customizable.defaults = DefaultRewardPatterns();
}

// The ad icon is a placeholder until a reward is bound. The result lets the caller set default
// pictures, as the full view does.
CustomizableRewardIcon& AddRewardIcon(UIParent row, Vec2 size) {
  return AddPicture(row, "icons/ad")
      .FillAs(PictureFill::KeepAspect)
      .Name("Icon")
      .Size(size)
      .Object()
      .Add<CustomizableRewardIcon>();
}

// Leaves the timer without a text; a caller that wants figures adds them, as the full view does.
CustomizableTimer& AddTimer(UIParent row, BarKind kind, float height) {
  Slider& bar = AddBar(row, kind, height).Name("Timer");
  auto& timer = bar.Object().Add<CustomizableTimer>();
  timer.background = bar.Object().Get<UIPicture>();
  timer.line = bar.Filling();
  return timer;
}

// The button itself gets no handler here. The action and ad type are stored on it, and reach
// OnButton through the callback given to BuildOrBind.
CustomizableAdButton& MakeAdButton(BaseButton& button, std::string_view name, AdButtonAction action,
                                   AdType adType) {
  auto& customizable = button.Name(name).Object().Add<CustomizableAdButton>();
  customizable.action = action;
  customizable.adType = adType;
  customizable.title = button.Object().FindBelow<UIText>(Search::WithInactive);
  // The search can end at the button's own picture. That one must not become iconMiddle, or an
  // icon from a layout would replace the face of the button.
  if (auto* icon = button.Object().Get<Button>().Content().FindBelow<UIPicture>(Search::WithInactive);
      icon && &icon->Object() != &button.Object())
    customizable.iconMiddle = icon;
  return customizable;
}

// `screen` is for the log alone; the event gets `where` and the text of the error.
void ReportLayoutError(MirvexBackend& backend, std::string_view screen, const char* where,
                       const std::exception& error) {
  MirvexDebug::LogError(fmt::format("RII {} UI setup failed: {}", screen, error.what()));
  backend.TrackEvent({.name = "mv_rii_error", .extra1 = where, .extra2 = error.what()});
}

// Differs from the skip notice in its text: this one is made from the reward, the other from a
// fixed key.
struct RewardNotification final : MirvexRiiNotification {
  void Build() { AddRewardText(BuildPlate(), Style::Amount.Sized(44).In(Paint::Teal)); }
};

struct SkipNotification final : MirvexRiiNotification {
  void Build() { MakeCustomizable(AddText(BuildPlate(), Style::Amount.Sized(44), ""), Words::AD_SKIPPED); }
};

}  // namespace

// ---- the offer

void MirvexRiiPopup::Build() {
  BuildFullView();
  BuildIcon();
}

void MirvexRiiPopup::BuildFullView() {
  SceneObject& root = AddBox(*this, "Popup").Object();
  AddShade(root, Paint::Navy.WithAlpha(0.85f));
  BaseButton& clickArea = AddTapArea(root);
  UIPicture& panel = AddPicture(root, "panel-window");
  // The tap area lies behind the panel. If the panel let hits through, a tap between the buttons
  // would count as a click on the background and close the full view.
  panel.TakesHits = true;
  popupDynamicLayoutBuilder =
      AddBuilder(root, panel, {.kind = LayoutRule::Column, .spacing = 16, .padding = {52, 96, 52, 72}});
  popupDynamicLayoutBuilder->clickArea = clickArea;
  // The width is fixed, so the height alone follows the rows, including those a layout adds or
  // hides.
  panel.Rect().FitContent(false, true).Width(984);

  UIRect& reward = AddLayoutRow(panel, "Reward", 340);
  // At 860 by 620 the rays are larger than their row, which is 340 high. Ignored by the row, they
  // spread around the icon and don't push it aside.
  AddRays(reward, Paint::Teal.WithAlpha(0.3f), 14)
      .Name("Rays")
      .Size({860, 620})
      .Rect()
      .SetWish({.ignored = true});
  auto& icon = AddRewardIcon(reward, {420, 330});
  icon.defaults.soft_icon = "coins-heap";
  icon.defaults.hard_icon = "gems-pouch";
  AddRewardText(AddLayoutRow(panel, "Amount", 90), Style::Amount.Sized(72).Outlined(7, 4));
  MakeCustomizable(AddText(AddLayoutRow(panel, "Hint", 56), Style::Caption.Sized(36), "").FillX(),
                   Words::OFFER_HINT);
  CustomizableTimer& timer = AddTimer(AddLayoutRow(panel, "Timer", 84), BarKind::Energy, 52);
  timer.text = AddText(timer, Style::Amount.Sized(36).Outlined(5, 0), "").Fill();
  timer.defaultKey = "ui/timer/seconds";
  timer.defaultPattern = "{1}{0}";

  UIRect& buttons = AddLayoutRow(panel, "Buttons", 180);
  BaseButton& decline =
      AddButton(buttons, ButtonKind::Neutral, _mirvex->getLocalizedString(Words::DECLINE), 44)
          .Size({360, 164});
  // Declining is a Watch too, but of the interstitial: OnButton turns this pair into
  // ChooseRegular.
  MakeAdButton(decline, "Decline", AdButtonAction::Watch, AdType::Interstitial);
  BaseButton& watch =
      AddPriceButton(buttons, ButtonKind::Primary, "icons/ad", _mirvex->getLocalizedString(Words::WATCH), 60)
          .Size({496, 164});
  MakeAdButton(watch, "Watch", AdButtonAction::Watch, AdType::Rewarded);

  // Ignored by the column, the title overhangs the top edge of the panel and adds nothing to its
  // height.
  UIPicture& sign =
      AddSign(AddLayoutRow(panel, "Title", 128).SetWish({.ignored = true}).Top(-62), "").Name("Sign");
  MakeCustomizable(*sign.Object().FindBelow<UIText>(Search::WithInactive), Words::OFFER_TITLE);
  UIRect& corner = AddRow(panel).Name("Corner").SetWish({.ignored = true}).Right(-24).Top(-40);
  escapeButton = AddIconButton(corner, ButtonKind::Danger, "icons/close", 108);
  // Does the same as a click beside the panel.
  MakeAdButton(*escapeButton, "Close", AdButtonAction::Close, AdType::None);
}

void MirvexRiiPopup::BuildIcon() {
  SceneObject& root = AddBox(*this, "Icon").Right(48).CenterY(100).Size({152, 172}).Object();
  UIPicture& plate = AddPicture(root, "panel-tile-selected").Fill();
  iconDynamicLayoutBuilder =
      AddBuilder(root, plate, {.kind = LayoutRule::Column, .spacing = 6, .padding = {16, 14, 16, 16}});
  AddRewardIcon(AddLayoutRow(plate, "Reward", 108), {108, 108});
  AddTimer(AddLayoutRow(plate, "Timer", 28), BarKind::Brass, 28);
  // Added after the plate and as large as the root, so it covers the icon and a tap anywhere on it
  // opens the full view.
  iconDynamicLayoutBuilder->clickArea = AddTapArea(root).Fill();
}

bool MirvexRiiPopup::Show(Offer offer) {
  // The comma drops the result of the log call and returns false. The offer that is showing stays
  // untouched.
  if (IsShowing()) return MirvexDebug::LogWarning("RII popup show skipped: popup is already showing."), false;
  _offer = std::move(offer);
  _countdown.Start(_offer.remainingTime);
  try {
    auto onButton = [this](AdButtonAction action, AdType adType) { OnButton(action, adType); };
    // Both views are active while they are bound; SetState below leaves one of them on.
    for (auto& builder : {popupDynamicLayoutBuilder, iconDynamicLayoutBuilder})
      builder->Object().SetActive(true);
    popupDynamicLayoutBuilder->BuildOrBind(_offer.uiConfig.popup, _offer.reward, onButton);
    iconDynamicLayoutBuilder->BuildOrBind(_offer.uiConfig.icon, _offer.reward, onButton);
    // Sets the timers before the view appears, so they don't show the values of the previous offer
    // for a frame.
    ShowTime();
  } catch (const std::exception& error) {
    ReportLayoutError(*_backend, "popup", "popup", error);
    // The state is still Closed here, so onStateChanged isn't called and a later Show can try
    // again.
    return false;
  }
  popupDynamicLayoutBuilder->SetClickAreaCallback([this] { OnBackgroundClick(); });
  iconDynamicLayoutBuilder->SetClickAreaCallback([this] { OpenFullView(); });
  // An offer from an interstitial starts in full even with popupFirst false, since it has no icon.
  // Any other with popupFirst false starts as the icon.
  SetState(_offer.popupFirst || _offer.fromInter ? MVRiiPopupState::Full : MVRiiPopupState::Minified);
  return true;
}

void MirvexRiiPopup::SetState(MVRiiPopupState state) {
  // Stores the new state and compares the old one. A repeated state ends here, so a second Hide
  // neither calls back nor touches the pause. IsShowing below already answers for the new state.
  if (std::exchange(_state, state) == state) return;
  holdsEscape = state == MVRiiPopupState::Full;
  popupDynamicLayoutBuilder->Object().SetActive(state == MVRiiPopupState::Full);
  iconDynamicLayoutBuilder->Object().SetActive(state == MVRiiPopupState::Minified);
  IsShowing() ? ShowImmediately() : HideImmediately();
  // Each change of state replaces the pause: a real one in full view if the layout asks for it, an
  // empty one otherwise.
  _pause =
      state == MVRiiPopupState::Full && ShouldPauseGameWhenPopupFull() ? GamePause(*_timeScale) : GamePause();
  // Comes last and runs on a copy: the callback may show another offer, which would overwrite
  // _offer and the function inside it.
  if (auto onStateChanged = _offer.onStateChanged) onStateChanged(state);
}

void MirvexRiiPopup::EveryFrame() {
  if (!IsShowing()) return;
  // It would lie over the ad, and could be tapped there.
  iconDynamicLayoutBuilder->Object().SetActive(_state == MVRiiPopupState::Minified && !_backend->IsAdShown());
  _countdown.Step();
  ShowTime();
  // Last, as it closes the popup and the backend may react at once.
  if (_countdown.IsOver()) HideAndSend(MVRiiAction::Timeout);
}

void MirvexRiiPopup::ShowTime() {
  // Inactive ones count too, so the hidden view has the right time when it opens. One countdown
  // serves both views.
  for (auto* timer : Object().FindAllBelow<CustomizableTimer>(Search::WithInactive))
    timer->SetRemainingTime(_countdown.Remaining(), _countdown.Duration());
}

void MirvexRiiPopup::OpenFullView() {
  // Expand is reported just for the way from the icon. A PopUp button in the full view sends
  // nothing, and SetState then returns early.
  if (_state == MVRiiPopupState::Minified)
    _backend->HandleRewardInsteadInterstitialAction(MVRiiAction::Expand);
  SetState(MVRiiPopupState::Full);
}

void MirvexRiiPopup::OnButton(AdButtonAction action, AdType adType) {
  // A tap that arrives after the offer has closed must not send a second choice.
  if (!IsShowing()) return;
  if (action == AdButtonAction::Watch && adType == AdType::Interstitial) ChooseRegular();
  if (action == AdButtonAction::Watch && adType == AdType::Rewarded) HideAndSend(MVRiiAction::Rewarded);
  if (action == AdButtonAction::Close) OnBackgroundClick();
  if (action == AdButtonAction::PopUp) OpenFullView();
}

// An ordinary offer shrinks to its icon and its countdown goes on, though the backend already
// hears Interstitial. One that replaces an interstitial has no icon, so it ends here.
void MirvexRiiPopup::OnBackgroundClick() {
  if (_offer.fromInter) return ChooseRegular();
  SetState(MVRiiPopupState::Minified);
  _backend->HandleRewardInsteadInterstitialAction(MVRiiAction::Interstitial);
}

// An ordinary offer hides and sends Interstitial once. One from an interstitial sends Interstitial
// while still open, then hides and sends Timeout.
void MirvexRiiPopup::ChooseRegular() {
  if (!_offer.fromInter) return HideAndSend(MVRiiAction::Interstitial);
  _backend->HandleRewardInsteadInterstitialAction(MVRiiAction::Interstitial);
  HideAndSend(MVRiiAction::Timeout);
}

void MirvexRiiPopup::HideAndSend(MVRiiAction action) {
  // Hidden first, so that the backend finds the offer closed and its pause replaced when it
  // handles the action.
  Hide();
  _backend->HandleRewardInsteadInterstitialAction(action);
}

// ---- notices

MirvexRiiNotification& MirvexRiiNotification::GetInstance(MirvexAssets& assets) {
  return assets.Get<RewardNotification>("[MirvexRiiNotification]");
}

// Has its own type and name, so a skip notice and a reward notice each keep their own layout and
// timing.
MirvexRiiNotification& MirvexRiiNotification::GetSkipInstance(MirvexAssets& assets) {
  return assets.Get<SkipNotification>("[MirvexRiiSkipNotification]");
}

UIRect& MirvexRiiNotification::BuildPlate() {
  showDuration = hideDuration = 0.14f;
  UIPicture& plate = AddPicture(*this, "toast").Top(300).Size({700, 120});
  dynamicLayoutBuilder = AddBuilder(Object(), plate, {.kind = LayoutRule::Column, .padding = {32, 0, 32, 0}});
  UIRect& row = AddLayoutRow(plate, "Line", 80);
  AddRewardIcon(row, {64, 64});
  return row;
}

// The try covers the whole body: a layout that fails is reported, and the caller gets no
// exception.
void MirvexRiiNotification::Show(const RCRiiRewardItemDTO& reward,
                                 const RCRiiUiCustomizationDTO& layout) try {
  dynamicLayoutBuilder->BuildOrBind(layout, reward);
  BaseUIItem::Show();
  // Ends the wait of an earlier notice. Otherwise a notice shown 1.5 seconds after another would
  // be hidden by the first wait, after half a second.
  _hiding.End();
  Run(_hiding = HideSoon(), "The end of a notice");
} catch (const std::exception& error) {
  ReportLayoutError(*_backend, "notification", "notif_icon", error);
}

Task<> MirvexRiiNotification::HideSoon() {
  co_await RealSeconds(DefaultDuration);
  Hide();
}

// ---- the countdown

void MirvexInterstitialCirclePopup::Build() {
  UIPicture& ring = AddPicture(*this, "countdown-ring").Size({200, 200}).Top(480);
  _progressBar = AddPicture(ring, "countdown-fill").FillAs(PictureFill::Circle).Fill();
  _timerText = AddText(ring, Style::Amount.Sized(84), "").Fill(40);
}

// More than a question: each call while the ring shows sends an event, with the refused place
// first and the one being counted down second.
bool MirvexInterstitialCirclePopup::IsBusyFor(const std::string& place) {
  if (IsShown())
    _backend->TrackEvent({.name = "mv_interstitial_popup_skip", .extra1 = place, .extra2 = _place});
  return IsShown();
}

void MirvexInterstitialCirclePopup::ShowPopup(const std::string& place, std::function<void()> onClose,
                                              int countdown) {
  if (IsBusyFor(place)) return;
  _place = place;
  _interstitialCloseCallback = std::move(onClose);
  // With `countdown` 5 the ring runs for 5 seconds; with 0 it takes the remote delay.
  _countdown.Start(
      float(countdown > 0 ? countdown : _mirvex->remoteConfig().ads_settings.mv_interstitial_popup_delay));
  // Carries `countdown` as it was passed, so 0 stays 0 in the event even when the remote delay is
  // used.
  _backend->TrackEvent({.name = "mv_interstitial_popup_show", .numbers = {0, countdown}, .extra1 = place});
  ShowImmediately();
  // Fills in the ring before its first frame. A countdown that is already over ends here, which is
  // why the place and callback are stored before.
  ShowTime();
}

void MirvexInterstitialCirclePopup::EveryFrame() {
  if (!IsShown()) return;
  _countdown.Step();
  ShowTime();
}

void MirvexInterstitialCirclePopup::ShowTime() {
  // Rounded up: 2.1 seconds left shows 3, and 0 appears just at the end.
  _timerText->SetText(std::to_string(int(std::ceil(_countdown.Remaining()))));
  // The check for the end also keeps a duration of 0 out of the division.
  _progressBar->SetAmount(_countdown.IsOver() ? 0 : _countdown.Remaining() / _countdown.Duration());
  // Must stay last: the close callback may start a new countdown, and anything after it would work
  // on that one.
  if (_countdown.IsOver()) HidePopUp("mv_interstitial_popup_hide");
}

void MirvexInterstitialCirclePopup::HidePopUp(const std::string& eventName, bool force,
                                              const std::string& rewardedPlacement) {
  // Hidden before anything is called, so a callback can show the ring again without being refused
  // as busy.
  HideImmediately();
  _backend->TrackEvent(
      {.name = eventName,
       .extra1 = _place,
       .extra2 = rewardedPlacement.empty() ? "" : "rewarded_placement: " + rewardedPlacement});
  // Taken out of the field before it can run, so it isn't called twice, and a callback stored by a
  // new ShowPopup isn't lost.
  const std::function<void()> onClose = std::exchange(_interstitialCloseCallback, {});
  // With force the interstitial isn't even asked for, and onClose runs here. Without it, onClose
  // goes to the interstitial, and runs here just if that one returns false. An empty callback is
  // skipped.
  if ((force || !_mirvex->Ads().ShowInterstitial(_place, onClose)) && onClose) onClose();
}

}  // namespace Game::inline MirvexExtensions
