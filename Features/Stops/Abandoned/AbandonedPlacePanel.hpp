#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/Effects/LuckService.hpp"
#include "Features/Passengers/Views/IPassengerEmotionService.hpp"
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Stops/Abandoned/AbandonedChests.hpp"
#include "Features/Stops/StopStageConfigs.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// Who may go in, the chest that he can find there, and how likely that is.
class PassengerForAbandonedPlace final : public BaseButton {
 public:
  static PassengerForAbandonedPlace& Add(UIParent parent, const ChestRarityWeight& chest,
                                         std::string_view chestIcon, const PassengerRuntimeData& passenger);
  static Color GetColorByLuck(int luck);
};

// First the place and the question whether to explore it, then the passengers who could.
class AbandonedPlaceView final : public LocalizedWindow {
 public:
  Ref<BaseButton> skipButton, skipButtonWhileChoice, searchButton;
  Ref<SceneObject> passengersRoot;

  void Build();
  void ShowPlace(const AbandonedPlaceData& place);
  void ShowChoice();

 private:
  Ref<UIPicture> _preview;
  Ref<SceneObject> _previewObject, _choiceObject;
  std::vector<Ref<UIText>> _nameTexts;
};

struct AbandonedPlaceReturnData {
  bool isLuck = false, isSkip = false;
  std::shared_ptr<PassengerRuntimeData> chosenPassenger;
  int chestRarityIndex = 0, cardsRarityIndex = 0;
};

// A service of the game's scene.
class AbandonedPlacePanelController final {
 public:
  Task<AbandonedPlaceReturnData> ShowPanel(AbandonedPlaceData place);

 private:
  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  Inject<IConfigService> _configService;
  Inject<ITowerPersistentDataService> _train;
  Inject<IPassengerEmotionService> _emotions;
  Inject<LuckService> _luckService;
  Inject<AbandonedChestLuckSelector> _luckSelector;
};

}  // namespace Game::inline Stops
