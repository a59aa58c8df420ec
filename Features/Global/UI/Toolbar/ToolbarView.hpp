#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Pages/LobbyPages.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/Reactor/IReactorNotificationService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Pages {

class ToolbarButton final : public StillButton {};

// One tab of the toolbar.
class ToolbarItemBehaviour final : public Component {
 public:
  explicit ToolbarItemBehaviour(const LobbyPage& page) : Page(page) {}

  const LobbyPage& Page;

  void Build();
  bool IsSelected() const { return _isSelected; }
  bool IsLocked() const { return _isLocked; }
  void SetLocked(bool isLocked);
  bool HasNotification() const { return _notification->IsActive(); }
  // A locked tab keeps it to itself until it opens.
  void NotificationEnable(bool state);

  BaseButton& Button() const { return *_button; }
  UIRect& Rect() const { return Object().Get<UIRect>(); }
  UIRect& TabIconRect() const { return _tabIcon->Rect(); }
  std::string LocalizedName() const { return _localizationService->Localize(Page.nameKey); }

  void OnSelectedChanged(bool isSelected, float duration);
  void PlayHighlightAnimation();
  void CollapsedState(bool collapsed);
  void PlayUnlockParticles() { _unlockParticles->Play(); }

 protected:
  void Created() override;

 private:
  void SetStateVisual();
  void KillHighlightSequence();
  void CheckTowerUpgrade();

  Ref<BaseButton> _button;
  Ref<UIGroup> _content;
  Ref<UIPicture> _tabIcon, _lockIcon, _backImage, _iconGlow, _iconGlow2;
  Ref<UIText> _toolBarName;
  Ref<SceneObject> _notification, _iconPlace;
  Ref<ParticleSystem> _unlockParticles;
  Tween _highlightSequence, _selecting;
  bool _isSelected = false, _isLocked = false, _hasNews = false;
  Connections _connections;

  Inject<IAudioService> _audioService;
  Inject<ILocalizationService> _localizationService;
  Inject<ITowerLevelingService> _towerLevelingService;
  Inject<IReactorNotificationService> _reactorNotificationService;
  Inject<SoftCurrencyService> _softCurrencyService;
  Inject<IToolbarService> _toolbarService;
};

// The strip of tabs on the lower edge of the lobby. A call for a page without a tab does nothing.
class ToolbarView final : public Component {
 public:
  static constexpr float SlideSeconds = 0.15f;

  Event<PageId> OnItemClicked;  // never for a locked tab

  void Build();
  void Enable() { Object().SetActive(true); }
  void Disable() { Object().SetActive(false); }

  ToolbarItemBehaviour* GetItem(PageId page) const;
  BaseButton* GetButton(PageId page) const;
  UIRect* GetButtonTransform(PageId page) const;
  bool IsButtonAvailable(PageId page) const;

  // Selects the tab, which grows at the cost of the others.
  void OffsetSelector(PageId page, float transitionDuration);
  void SetLocked(PageId page, bool isLocked);
  void UpdateLockedState(const std::function<bool(PageId)>& isLocked);
  void SetNotification(PageId page, bool state);
  void OnPlayShake(PageId page);
  // Shows this tab alone and takes no presses, for something that flies to it. Afterwards the strip is
  // hidden.
  void FlightTargetState(PageId page, bool state, bool immediate);

 private:
  void SetFocus(PageId page, bool state);

  std::vector<Ref<ToolbarItemBehaviour>> _buttons;
  Ref<UIGroup> _canvasGroup;
};

}  // namespace Game::inline Pages
