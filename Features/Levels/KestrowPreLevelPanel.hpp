#pragma once
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Global/UI/Toolbar/ToolbarView.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"
#include "Features/Levels/StartButton.hpp"
#include "MirvexExtensions/Promo/CrossPromo.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Scripts/Features/Profile/IPlayerProfileProvider.hpp"
#include "Scripts/Features/Shop/IShopTabBadgeService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Levels {

// The lobby: what the player sees between runs. It holds the toolbar and the battle page, with the train
// behind it. The other pages are windows of their own, which lie behind the lobby and are shown only with it.
class KestrowPreLevelPanel final : public LocalizedWindow {
 public:
  Ref<class StartButton> StartButton;
  Ref<class LevelScrollPanelView> LevelScrollPanelView;
  Ref<ToolbarView> toolbarGroup;
  Ref<BaseButton> ProfileButton;

  PageId CurrentPageId() const { return _currentPageId; }

  void Build();
  // Once, when the services of the game's scene are there.
  Task<> Initialize();

  Wait ShowAsync() override;
  Wait HideAsync() override;
  void ShowImmediately() override;
  void HideImmediately() override;

  void ResetPage() { OnPageSelected(PageId::Battle); }
  // A page without a controller leaves everything as it is.
  void OnPageSelected(PageId id);
  void UpdateButtonsLockedState();
  // A sign above the levels that says that a run goes on.
  void ContinueViewState(bool state) { _continueView->SetActive(state); }

 private:
  void BuildBattlePage();
  void FollowPassengers();
  void RefreshPassengersNotification();
  void HandleNavigationRequest(PageNavigationRequest request);
  void PageVisible(PageId id, bool state);
  void ShowSettings();
  void RefreshShopNotification() {
    toolbarGroup->SetNotification(PageId::Store, _shopTabBadgeService->IsLit());
  }

  Container& _container = *Container::Current();
  Inject<ISettingsPopUpProvider> _settingsPopUpProvider;
  Inject<IPlayerProfileProvider> _playerProfileProvider;
  Inject<IToolbarService> _toolbarService;
  Inject<IToolbarHandler> _toolbarHandler;
  Inject<IShopTabBadgeService> _shopTabBadgeService;
  Ref<SceneObject> _battlePage, _continueView;
  Ref<CrossPromo> _promotion;
  PageId _currentPageId = PageId::Battle;
  Connections _connections;
};

}  // namespace Game::inline Levels
