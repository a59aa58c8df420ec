/*
 * Builds the lobby's tabs and shows their state. ToolbarView makes a tab for each lobby page,
 * shares the strip's width among them through their anchors, and passes calls on by page id. A tab
 * keeps flags for selected, locked and news, and SetStateVisual works out from them what can be
 * seen. A press on an open tab first moves the selection and then raises OnItemClicked.
 * FlightTargetState reuses that layout to show a single tab as a target.
 */
#include "Features/Global/UI/Toolbar/ToolbarView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

namespace Game::inline Pages {
namespace {

constexpr float SelectedTabWidth = 1.5f, SelectedTabHeight = 1.05f;  // of an even share
constexpr float SelectedIconScale = 1.1f;
constexpr float FocusFadeSeconds = 0.2f;
// Layout pixels.
constexpr float TabIconSize = 124, TabIconMiddle = 90, SelectedIconLift = 70, CollapsedTabHeight = -122;

}  // namespace

// ---- a tab

void ToolbarItemBehaviour::Build() {
  UIPicture& area = Object().Add<UIPicture>();
  // The picture is there to be pressed, not to be seen.
  area.Tint.a = 0;
  _button = MakeButton<ToolbarButton>(area);
  UIRect& content = AddBox(*this, "content");
  _content = content.Object().Add<UIGroup>();
  _backImage = AddPicture(content, "tab-active").FillX(10, 10).FillY(0, -36);
  _backImage->Tint.a = 0;

  UIRect& foot = AddBox(content, "foot").Size({0, 0}).Bottom(TabIconMiddle);
  // The foot stays where it is while this box moves and grows inside it, so a local Y of 0 is the
  // resting place to which OnSelectedChanged returns.
  _iconPlace = AddBox(foot, "icon").Size({TabIconSize, TabIconSize}).Object();
  _iconGlow2 = AddPicture(*_iconPlace, "tab-glow").Scale(0);
  _iconGlow = AddPicture(*_iconPlace, "tab-glow").Size({512, 512}).Scale(0);
  _iconGlow->Tint.a = 0;
  _tabIcon = AddPicture(*_iconPlace, Page.icon).Size({TabIconSize, TabIconSize});
  _lockIcon = AddPicture(*_iconPlace, "icons/lock").Size({80, 80});
  _lockIcon->Tint.a = 0.8f;
  _notification = AddDot(*_iconPlace).Top(-10).Right(-22).Inactive().Object();
  _unlockParticles = AddEffect(AddStage(*_iconPlace, "sparks"), "reward");
  _toolBarName = AddText(content, Style::Amount.Sized(40).In(Paint::Ink), LocalizedName()).Size({244, 56});
  _toolBarName->Bottom(22);
  // Switches the dot, the icons and the name, so it has to come after all of them are built.
  SetStateVisual();
}

void ToolbarItemBehaviour::Created() {
  // Needs the button that Build makes. The strip's own handler returns early for a locked tab, so
  // the sound is the only answer to such a press.
  _connections += _button->OnClicked.Connect([this] {
    if (_isLocked) _audioService->PlaySound(UISoundType::LockedElement);
  });
  // Only this tab watches for the moment of its own unlock.
  if (Page.id != PageId::TowerUpgrade) return;
  // Takes any arguments and ignores them, so that one function fits all these events.
  auto check = [this](auto...) { CheckTowerUpgrade(); };
  _connections += _softCurrencyService->OnAmountUpdated.Connect(check);
  _connections += _softCurrencyService->OnVisualAmountAdded.Connect(check);
  _connections += _towerLevelingService->OnTowerLevelingUpgraded.Connect(check);
  _connections += _reactorNotificationService->OnChanged.Connect(check);
  // An upgrade may be possible already, before the first event comes.
  CheckTowerUpgrade();
}

void ToolbarItemBehaviour::CheckTowerUpgrade() {
  bool canUpgrade = false;
  for (TowerStatType stat : {TowerStatType::Attack, TowerStatType::Defense, TowerStatType::Health})
    canUpgrade = canUpgrade || _towerLevelingService->CanUpgrade(stat);
  // Unlock skips an open page, so this may run at each event. The first time it queues an
  // animation, and the tab keeps its lock until that is over. When upgrades run out, the page
  // stays open and only the dot may go.
  if (canUpgrade) {
    _toolbarService->Unlock({Page.id});
    SetLocked(_toolbarService->IsPageLockedOnToolbar(Page.id));
  }
  NotificationEnable(canUpgrade || _reactorNotificationService->HasAttention());
}

void ToolbarItemBehaviour::SetLocked(bool isLocked) {
  // The exchange stores the new flag and gives back the former one, so nothing is redrawn without
  // a change.
  if (std::exchange(_isLocked, isLocked) != isLocked) SetStateVisual();
}

void ToolbarItemBehaviour::NotificationEnable(bool state) {
  _hasNews = state;
  SetStateVisual();
}

// The lock wins: it hides icon, dot and name even on a selected tab with news. The other flags are
// kept, so the right parts appear once it opens.
void ToolbarItemBehaviour::SetStateVisual() {
  _notification->SetActive(_hasNews && !_isLocked);
  _tabIcon->Object().SetActive(!_isLocked);
  _lockIcon->Object().SetActive(_isLocked);
  _toolBarName->Object().SetActive(_isSelected && !_isLocked);
}

void ToolbarItemBehaviour::OnSelectedChanged(bool isSelected, float duration) {
  KillHighlightSequence();
  // Killed and not completed, so that the new tweens go on from where the icon is now.
  _selecting.Kill();
  _isSelected = isSelected;
  SetStateVisual();
  float scale = isSelected ? SelectedIconScale : 1;
  Sequence change(*this);
  for (Tween step :
       {TweenScale(*_iconPlace, scale, duration), TweenScale(_toolBarName->Object(), scale, duration),
        TweenMoveLocalY(*_iconPlace, isSelected ? SelectedIconLift : 0, duration)})
    change.Insert(0, step.Ease(Ease::InOutSine));
  _selecting = change.Unscaled();
  // With no duration the end state has to hold when this call returns, as SetFocus relies on it.
  if (duration <= 0) _selecting.Complete();
  // The flag turns into an alpha of 1 or 0, so the back changes at once while the icon slides.
  _backImage->Tint.a = isSelected;
}

void ToolbarItemBehaviour::PlayHighlightAnimation() {
  // The shake starts when the growth of 0.22 seconds is over and lasts 1.2 seconds: 0.22 + 1.2 =
  // 1.42.
  constexpr float Shakes = 0.22f, Ends = 1.42f;  // seconds since the start
  KillHighlightSequence();
  // The highlight scales the inner icon and the selection scales _iconPlace around it, so the two
  // don't overwrite each other.
  SceneObject& icon = _tabIcon->Object();
  _highlightSequence =
      Sequence(*this)
          .Insert(0, TweenScale(icon, 1.13f, 0.22f))
          .Insert(0, TweenScale(_iconGlow->Object(), 0.62f, 0.35f))
          .Insert(0, TweenAlpha(*_iconGlow, 1, 0.2f))
          .Insert(0, TweenScale(_iconGlow2->Object(), 1, 0.35f))
          .Insert(Shakes, TweenShakeAngle(icon, {.strength = {6, 0}, .seconds = 1.2f, .vibrato = 8}))
          .Interval(0.4f)
          .Insert(Ends, TweenScale(_iconGlow->Object(), 0, 0.2f))
          .Insert(Ends, TweenAlpha(*_iconGlow, 0, 0.2f))
          .Insert(Ends, TweenScale(_iconGlow2->Object(), 0, 0.2f))
          .Insert(Ends, TweenScale(icon, 1, 0.2f))
          .Unscaled();
}

// At its end, so that no glow stays behind.
void ToolbarItemBehaviour::KillHighlightSequence() { _highlightSequence.Complete(); }

void ToolbarItemBehaviour::CollapsedState(bool collapsed) {
  // The size delta is added to the height that the anchors give, so -122 lowers the tab by that
  // much and 0 restores it.
  Rect().SetSizeDelta({Rect().SizeDelta().x, collapsed ? CollapsedTabHeight : 0});
  _content->Alpha = !collapsed;
}

// ---- the strip

void ToolbarView::Build() {
  _canvasGroup = Object().Add<UIGroup>();
  Object().Get<UIRect>().FillX().Bottom().Height(ToolbarHeight);
  AddDock(*this, ToolbarHeight).TakesHits = true;
  for (const LobbyPage& page : LobbyPage::All()) {
    auto& tab = AddBox(*this, "tab " + EnumName(page.id)).Object().Add<ToolbarItemBehaviour>(page);
    tab.Build();
    tab.Button().OnClicked.Always([this, &tab] {
      if (tab.IsLocked()) return;
      // The selection moves first, so handlers of OnItemClicked find IsSelected up to date.
      OffsetSelector(tab.Page.id, SlideSeconds);
      OnItemClicked(tab.Page.id);
    });
    _buttons.push_back(tab);
  }
}

ToolbarItemBehaviour* ToolbarView::GetItem(PageId page) const {
  auto tab = std::ranges::find(_buttons, page, [](auto& tab) { return tab->Page.id; });
  return tab != _buttons.end() ? tab->Get() : nullptr;
}

BaseButton* ToolbarView::GetButton(PageId page) const {
  ToolbarItemBehaviour* tab = GetItem(page);
  return tab ? &tab->Button() : nullptr;
}

UIRect* ToolbarView::GetButtonTransform(PageId page) const {
  ToolbarItemBehaviour* tab = GetItem(page);
  return tab ? &tab->Rect() : nullptr;
}

bool ToolbarView::IsButtonAvailable(PageId page) const {
  ToolbarItemBehaviour* tab = GetItem(page);
  return tab && !tab->IsLocked() && tab->Button().IsVisibleAndInteractable();
}

void ToolbarView::OffsetSelector(PageId page, float transitionDuration) {
  const auto count = float(_buttons.size());
  ToolbarItemBehaviour* selected = GetItem(page);
  const float selectedAt =
      selected ? float(std::ranges::find(_buttons, Ref(selected)) - _buttons.begin()) : -1;
  // What is left to each other tab, in even shares, when the selected one takes 1.5. With six tabs
  // it is 4.5 / 5 = 0.9, and 1.5 + 5 * 0.9 fills the six shares.
  const float narrowest = (count - SelectedTabWidth) / (count - 1);
  float x = 0, at = 0;
  for (auto& tab : _buttons) {
    tab->OnSelectedChanged(tab == selected, transitionDuration);
    float distance = std::abs(at++ - selectedAt);
    // One step away the falling width is 1.5 - 0.625 = 0.875, so with six tabs the lower bound of
    // 0.9 already holds for the neighbours.
    float factor = std::max(narrowest, SelectedTabWidth - 1.25f * (SelectedTabWidth - 1) * distance);
    UIRect& rect = tab->Rect();
    Bounds from{rect.AnchorMin(), rect.AnchorMax()};
    // Each tab begins where the last one ended. With six tabs the selected one spans 1.5 / 6 =
    // 0.25 of the strip and the others 0.15. The clamp gives them a height of 1, and the selected
    // tab 1.05.
    Bounds to{{x, 0}, {x + factor / count, std::clamp(factor, 1.0f, SelectedTabHeight)}};
    x = to.max.x;

    // Stops an earlier slide of this tab; the new one starts from the anchors it had reached.
    KillTweens(rect);
    // Holds copies of both bounds, because the tween runs on after this pass of the loop has
    // ended.
    auto place = [&rect, from, to](float t) {
      rect.SetAnchors(Lerp(from.min, to.min, t), Lerp(from.max, to.max, t));
    };
    if (transitionDuration > 0)
      TweenValue(0, 1, transitionDuration, place).Ease(Ease::InOutSine).Target(rect).Unscaled();
    else
      place(1);
  }
}

void ToolbarView::SetLocked(PageId page, bool isLocked) {
  if (ToolbarItemBehaviour* tab = GetItem(page)) tab->SetLocked(isLocked);
}

void ToolbarView::UpdateLockedState(const std::function<bool(PageId)>& isLocked) {
  for (auto& tab : _buttons) tab->SetLocked(isLocked(tab->Page.id));
}

void ToolbarView::SetNotification(PageId page, bool state) {
  if (ToolbarItemBehaviour* tab = GetItem(page)) tab->NotificationEnable(state);
}

void ToolbarView::OnPlayShake(PageId page) {
  if (ToolbarItemBehaviour* tab = GetItem(page)) tab->PlayHighlightAnimation();
}

void ToolbarView::FlightTargetState(PageId page, bool state, bool immediate) {
  // Stops a fade that still runs, or its OnDone could hide the strip after a new flight has shown
  // it.
  KillTweens(*_canvasGroup);
  if (state || immediate) return SetFocus(page, state);
  // The tabs get their normal look back only when the strip has faded out, so the change isn't
  // seen.
  TweenAlpha(*_canvasGroup, 0, FocusFadeSeconds).Unscaled().OnDone([this, page] { SetFocus(page, false); });
}

// Serves both ways. With true the other tabs collapse and no button takes presses; with false both
// are undone, but the strip stays inactive until Enable or the next flight.
void ToolbarView::SetFocus(PageId page, bool state) {
  OffsetSelector(page, 0);
  Object().SetActive(state);
  for (auto& tab : _buttons) {
    tab->CollapsedState(state && tab->Page.id != page);
    tab->Button().Button->SetInteractable(!state);
  }
  // Takes back the fade, or the strip would still be transparent when it is next activated.
  _canvasGroup->Alpha = 1;
}

}  // namespace Game::inline Pages
