#pragma once
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"
#include "Features/Levels/StartButton.hpp"
#include "Features/Pages/IToolbarService.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Levels {

// The lobby: what the player sees between runs, with the train behind it. It has one page so far.
class KestrowPreLevelPanel final : public BaseWindow {
 public:
  Ref<class StartButton> StartButton;
  Ref<class LevelScrollPanelView> LevelScrollPanelView;

  PageId CurrentPageId() const { return _currentPageId; }

  void Build();
  // Once, when the services of the game's scene are there.
  Task<> Initialize();

  void ResetPage() { OnPageSelected(PageId::Battle); }
  // A page that isn't built yet leaves everything as it is.
  void OnPageSelected(PageId id);

 private:
  void ShowSettings();

  Inject<ILocalizationService> _localizationService;
  Inject<ISettingsPopUpProvider> _settingsPopUpProvider;
  Inject<IToolbarService> _toolbarService;
  Inject<IToolbarHandler> _toolbarHandler;
  Ref<SceneObject> _battlePage;
  PageId _currentPageId = PageId::Battle;
  Connection _onNavigation;
};

}  // namespace Game::inline Levels
